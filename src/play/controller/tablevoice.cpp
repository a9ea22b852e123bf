/*
 * Chooses and plays the sounds of the table, provided isOn is set. Each playback runs inside
 * sounding(), which turns an exception into a notification, so the caller's move goes on. Spoken
 * words need the player's gender, which is looked up inside that guard, so a failed lookup is
 * reported too.
 */
#include "play/controller/tablevoice.h"

#include "models/requests/qelerrormessage.h"
#include "play/controller/qelgamemediator.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

namespace {

void sounding(const char* operation, const QString& details, const std::function<void()>& play)
{
    try {
        play();
    } catch (const std::exception& e) {
        Notifier::notify(NotifConst::ERRORS::EXCEPTION,
                         QelErrorMessage(QelGameMediator::NAME.str() + operation,
                                         QelErrorMessage::ErrorTypes::TRY, QString::fromUtf8(e.what()),
                                         details));
    }
}

int genderOf(int playerId)
{
    return Notifier::need<GameProxy>()->getPlayerByID(playerId)->gender();
}

}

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
    if (isOn) sounding("", "at playSound() -- soundId=" + soundId, [&] { AudioManager::playSound(soundId); });
}

void TableVoice::playVoiceTileCombinations(int playerId, const QString& move, bool inJapanese) const
{
    using namespace MoveTypes::GAME;
    const bool isSet = move == CHOW || move == PUNG || move == QIUNT || move == SEXTET;
    if (!isOn || !(isSet || isKong(move) || isMahjong(move))) return;
    // All four kong moves are spoken as the one word KONG; other moves are their own word.
    const QString word = isKong(move) ? KONG.str() : move;
    sounding(".playVoiceTileCombinations", QString("player=%1 move=%2").arg(playerId).arg(move), [&] {
        const int gender = genderOf(playerId);
        if (inJapanese) return AudioManager::playTileCombJapanese(gender, word);
        // The win sound has a guard of its own, so if it fails the word is still spoken. The
        // Japanese branch has returned before it.
        if (isMahjong(move)) playSound(Audio::Sounds::Main::WIN);
        AudioManager::playTileComb(gender, word);
    });
}

void TableVoice::playVoiceTileNames(int playerId, int fullId) const
{
    constexpr int joker = 81;
    // The last two digits name the tile: 135 is spoken as 35. A remainder of 82 or more has no
    // name to speak and stays silent, while 81 is still spoken.
    if (!isOn || fullId % 100 > joker) return;
    sounding(".playVoiceTileNames", QString("player=%1 tile=%2").arg(playerId).arg(fullId),
             [&] { AudioManager::playTileName(genderOf(playerId), fullId % 100); });
}

}
