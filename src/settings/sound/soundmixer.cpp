/*
 * Adds up the playing clips whenever the device asks for data, and fills with silence when there
 * are none. add() may run on another thread than readData(), so the mutex guards the list and the
 * silence counter. Once silence has lasted for the patience, fellSilent() is emitted, a single
 * time until a new sound restarts the count.
 */
#include "settings/sound/soundmixer.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace mj {

namespace {

/// Opening the device takes a moment, so it stays open between the sounds of a running game.
constexpr int PatienceSeconds = 4;

/// Rounds off what is too loud when many sounds meet.
float rounded(float sample)
{
    constexpr float Knee = 0.75f;
    const float over = std::abs(sample) - Knee;
    if (over <= 0) return sample;
    // Bends smoothly from the knee and never passes 1, so the result fits 16 bits: 1.0 becomes
    // about 0.94.
    return std::copysign(Knee + (1 - Knee) * std::tanh(over / (1 - Knee)), sample);
}

}

SoundMixer::SoundMixer(int rate, int channels)
    : m_channels(channels)
    , m_patience(qint64(rate) * PatienceSeconds)
{
    // Unbuffered, as reading ahead would mix blocks early and delay sounds added afterwards.
    open(QIODevice::ReadOnly | QIODevice::Unbuffered);
}

void SoundMixer::add(std::shared_ptr<const SoundClip> clip, double volume)
{
    const QMutexLocker lock(&m_mutex);
    m_playing.push_back({std::move(clip), volume, 0});
    m_silentFrames = 0;
}

bool SoundMixer::isSilent() const
{
    const QMutexLocker lock(&m_mutex);
    return m_playing.empty();
}

qint64 SoundMixer::bytesAvailable() const
{
    // There is always more; devices ask for it before they read.
    return 1 << 20;
}

qint64 SoundMixer::readData(char* data, qint64 size)
{
    const qint64 frameBytes = 2 * qint64(m_channels);
    // Only whole frames are written: in stereo, 4098 bytes hold 1024 frames and 4096 is returned.
    const size_t frames = size_t(size / frameBytes);
    bool enough = false;
    {
        const QMutexLocker lock(&m_mutex);
        m_sum.assign(frames, 0.f);
        for (Playing& sound : m_playing) {
            const size_t count = std::min(frames, sound.clip->size() - sound.position);
            const float gain = float(sound.volume / 32768);
            for (size_t i = 0; i < count; ++i)
                m_sum[i] += gain * float((*sound.clip)[sound.position + i]);
            sound.position += count;
        }
        const qint64 before = m_silentFrames;
        m_silentFrames = m_playing.empty() ? before + qint64(frames) : 0;
        // True only in the block that crosses the limit. At 48000 Hz that is 192000 frames, so
        // 4800-frame blocks signal on the 40th silent one.
        enough = before < m_patience && m_silentFrames >= m_patience;
        std::erase_if(m_playing, [](const Playing& sound) { return sound.position >= sound.clip->size(); });
    }
    for (size_t i = 0; i < frames; ++i) {
        const qint16 sample = qint16(std::lround(rounded(m_sum[i]) * 32767));
        for (qint64 channel = 0; channel < m_channels; ++channel)
            std::memcpy(data + qint64(i) * frameBytes + 2 * channel, &sample, 2);
    }
    // Emitted after unlocking, since a directly connected slot that calls isSilent() would
    // otherwise lock up.
    if (enough) Q_EMIT fellSilent();
    return qint64(frames) * frameBytes;
}

}
