#pragma once

#include <QString>

#include <memory>
#include <vector>

namespace mj {

/// A sound ready to be mixed: one channel at the rate of the device.
using SoundClip = std::vector<qint16>;

/// Reads a WAV file with one channel of 16 bits; none when it is anything else.
std::shared_ptr<const SoundClip> loadSoundClip(const QString& file, int rate);

}
