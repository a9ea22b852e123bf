#pragma once

#include "settings/sound/soundoutput.h"

#include <memory>

namespace mj {

/// Plays effects and voices as the user's settings allow. Silent until they have arrived.
class AudioManager
{
public:
    AudioManager() = delete;

    /// The master switch.
    static inline bool isMuted = false;
    static inline bool isSound = false;
    static inline bool isVoiceChat = false;
    static inline bool isTileName = false;
    static inline bool isTileComb = false;
    /// From 0 to 1, for the sounds that start from now on.
    static void setVolume(double volume);

    /// Takes a full sound name, one of those in Audio::Sounds.
    static void playSound(const QString& name);
    static void playVoice(int gender, int phraseId);
    static void playTileName(int gender, int tileKind);
    static void playTileComb(int gender, const QString& claim);
    static void playTileCombJapanese(int gender, const QString& claim);

    /// Replaces the speaker; null restores it.
    static void setOutput(std::unique_ptr<SoundOutput> output);

private:
    static void playSoundById(const QString& name);

    static inline double s_volume = 0.5;
    static std::unique_ptr<SoundOutput> s_output;
};

}
