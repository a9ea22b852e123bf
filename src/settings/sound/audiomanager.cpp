/*
 * Decides whether a sound may be heard and hands its file to the output. The public play methods
 * check the switches and build a full name; playSoundById() then checks whether the game is in
 * sight, finds the file and passes it on with the current volume. The output is shared by all
 * calls and made when the first sound needs it.
 */
#include "settings/sound/audiomanager.h"

#include "base/log.h"
#include "settings/device/platform.h"
#include "settings/sound/audio.h"
#include "settings/sound/soundcatalogue.h"
#include "settings/sound/speaker.h"
#include "settings/vocabulary/enum.h"

#include <QCoreApplication>

#include <typeinfo>

namespace mj {

namespace {

const QString Category = "AudioManager";

/// They call him back from wherever he looks.
bool isCall(const QString& name)
{
    // Full names are compared, so spoken sounds never match and stay silent while the game is out
    // of sight.
    return name == Audio::Sounds::Main::INVITE || name == Audio::Sounds::Game::SECONDS_TIMER ||
           name == Audio::Sounds::Game::SECONDS_TB;
}

int voiceOf(int gender)
{
    // Any value other than Female falls back to the male voice, so an unset gender still speaks.
    return gender == Enum::Gender::Female ? gender : Enum::Gender::Male;
}

QString tileVoice(int gender, const QString& what)
{
    // Tile 5 gives "assets.sounds.voices.g", the gender's number, then ".tile5".
    return Audio::Voices.Tiles + ("g" + QString::number(voiceOf(gender)) + '.' + what);
}

}

std::unique_ptr<SoundOutput> AudioManager::s_output;

void AudioManager::setVolume(double volume)
{
    s_volume = qBound(0.0, volume, 1.0);
}

void AudioManager::playSound(const QString& name)
{
    if (!isMuted && isSound) playSoundById(name);
}

void AudioManager::playVoice(int gender, int phraseId)
{
    if (!isMuted && isVoiceChat) playSoundById(Audio::Voices.getMessageId(voiceOf(gender), phraseId));
}

void AudioManager::playTileName(int gender, int tileKind)
{
    if (!isMuted && isTileName) playSoundById(tileVoice(gender, "tile" + QString::number(tileKind)));
}

void AudioManager::playTileComb(int gender, const QString& claim)
{
    if (!isMuted && isTileComb) playSoundById(tileVoice(gender, claim));
}

void AudioManager::playTileCombJapanese(int gender, const QString& claim)
{
    // The isTileComb switch is checked in playTileComb(), so it holds here too.
    playTileComb(gender, claim + "_J");
}

void AudioManager::setOutput(std::unique_ptr<SoundOutput> output)
{
    s_output = std::move(output);
}

void AudioManager::playSoundById(const QString& name)
{
    if (Platform::instance().isOutOfSight() && !isCall(name)) return;
    try {
        const QString file = soundFile(name);
        if (file.isEmpty()) {
            Log::warn(Category, "playSoundById(): no sound with requested id=" + name);
            return;
        }
        // Also reached after setOutput() was given null, which is how the speaker comes back.
        if (!s_output) {
            s_output = std::make_unique<Speaker>();
            // Its thread must end before the application object does.
            qAddPostRoutine([] { s_output.reset(); });
        }
        s_output->play(file, s_volume);
    } catch (const std::exception& e) {
        Log::error(Category, "Catch playSoundById(): {0}\nMessage: {1}\nDetails: {2}",
                   {name, QString::fromUtf8(e.what()), typeid(e).name()});
    }
}

}
