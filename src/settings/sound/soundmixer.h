#pragma once

#include "settings/sound/soundclip.h"

#include <QIODevice>
#include <QMutex>

namespace mj {

/// The sum of all sounds that are playing, as an endless stream of 16-bit frames. The device may read it from
/// a thread of its own.
class SoundMixer : public QIODevice
{
    Q_OBJECT
public:
    SoundMixer(int rate, int channels);

    void add(std::shared_ptr<const SoundClip> clip, double volume);
    bool isSilent() const;

    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override;

Q_SIGNALS:
    /// Nothing has played for a while.
    void fellSilent();

protected:
    qint64 readData(char* data, qint64 size) override;
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    struct Playing {
        std::shared_ptr<const SoundClip> clip;
        double volume;
        size_t position;
    };

    mutable QMutex m_mutex;
    std::vector<Playing> m_playing;
    std::vector<float> m_sum;
    const int m_channels;
    const qint64 m_patience;
    qint64 m_silentFrames = 0;
};

}
