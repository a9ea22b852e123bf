/*
 * Builds the sound names of chat phrases with a switch generated from MJ_VOICE_PHRASES, so a new
 * phrase needs no change here.
 */
#include "settings/sound/voicesconst.h"

namespace mj {

namespace {

QString phraseName(int id)
{
    switch (id) {
#define MJ_CASE(id, name, text)                                                                              \
    case id:                                                                                                 \
        return VoicesConst::msg##id;
        MJ_VOICE_PHRASES(MJ_CASE)
#undef MJ_CASE
    }
    // Unlisted ids such as 412 leave the name ending in a dot.
    return {};
}

}

QString VoicesConst::getMessageId(int gender, int phraseId)
{
    return "assets.sounds.voiceChat.g" + QString::number(gender) + '.' + phraseName(phraseId);
}

}
