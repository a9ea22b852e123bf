#pragma once

#include <QString>

namespace mj {

/// What plays sounds: the speaker of the machine, or a test's own record.
class SoundOutput
{
public:
    virtual ~SoundOutput() = default;
    /// Plays a sound file once from its start, beside those that play already. Returns at once.
    virtual void play(const QString& file, double volume) = 0;
};

}
