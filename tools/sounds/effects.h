#pragma once

#include "sound.h"

#include <span>

namespace mj {

struct Effect {
    const char* name; // below "assets.sounds."
    double decibels;  // how loud; what is heard all the time is softer
    Sound (*make)();
};

std::span<const Effect> effects();

/// The effect as it is written: made, cleaned and brought to its loudness.
Sound finished(const Effect& effect);

} // namespace mj
