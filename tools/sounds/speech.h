#pragma once

#include "sound.h"

#include <QString>

#include <vector>

namespace mj {

/// Something that a voice says, and the sound's name below "assets.sounds.".
struct Line {
    QString name;
    QString text;
    int gender;
    bool japanese = false;
};

/// All phrases, tile names and claims in both voices.
std::vector<Line> lines();

/// Empty when the speech program failed.
Sound spoken(const Line& line, const QString& program);

} // namespace mj
