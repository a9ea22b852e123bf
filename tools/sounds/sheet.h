#pragma once

#include "sound.h"

#include <QImage>
#include <QString>

#include <utility>
#include <vector>

namespace mj {

/// A picture of all sounds: wave form and spectrum of each, with its name, length, peak and loudness.
QImage contactSheet(const std::vector<std::pair<QString, Sound>>& sounds);

} // namespace mj
