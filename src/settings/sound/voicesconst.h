#pragma once

#include "base/name.h"
#include "settings/sound/voicephrases.h"

namespace mj {

/// The names of spoken sounds. msg100, msg101 ...: the phrases of the voice chat by their id.
struct VoicesConst {
    /// Begins the names of spoken tiles and claims.
    static constexpr Name Tiles{u"assets.sounds.voices."};

#define MJ_CONSTANT(id, name, text) static constexpr Name msg##id{u##name};
    MJ_VOICE_PHRASES(MJ_CONSTANT)
#undef MJ_CONSTANT

    /// The sound of a phrase in the voice of a gender. An unknown phrase gets a name that no sound has.
    static QString getMessageId(int gender, int phraseId);
};

}
