#include "play/controller/tablevoice.h"

#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

bool TableVoice::isKong(const QString& move)
{
    using namespace MoveTypes::GAME;
    return move == KONG || move == KONG_SELF || move == KONG_SELF_CONCEALED || move == KONG_SELF_PROMOTED;
}

bool TableVoice::isMahjong(const QString& move)
{
    return move == MoveTypes::GAME::MAHJONG || move == MoveTypes::GAME::MAHJONG_SELF;
}

void TableVoice::playSound(const QString& soundId) const
{
    if (isOn) AudioManager::playSound(soundId);
}

void TableVoice::playVoiceTileCombinations(int gender, const QString& move, bool inJapanese) const
{
    using namespace MoveTypes::GAME;
    const bool isSet = move == CHOW || move == PUNG || move == QIUNT || move == SEXTET;
    if (!isOn || !(isSet || isKong(move) || isMahjong(move))) return;
    const QString word = isKong(move) ? KONG.str() : move;
    if (inJapanese) return AudioManager::playTileCombJapanese(gender, word);
    if (isMahjong(move)) playSound(Audio::Sounds::Main::WIN);
    AudioManager::playTileComb(gender, word);
}

void TableVoice::playVoiceTileNames(int gender, int fullId) const
{
    constexpr int joker = 81;
    if (isOn && fullId % 100 <= joker) AudioManager::playTileName(gender, fullId % 100);
}

}
