#pragma once

#include "sound.h"

#include <random>
#include <vector>

namespace mj {

/// One way in which a struck body rings. `decay`: seconds until it is 60 dB softer.
struct Mode {
    double frequency;
    double decay;
    double gain;
};

using Body = std::vector<Mode>;
using Random = std::mt19937;

double between(Random& random, double low, double high);

/// The same body larger or smaller: its tones are moved by the factor.
Body scaled(Body body, double factor);

/// A body struck once. `softness`: how long the blow lasts, in periods of the body's lowest tone (0.3 is
/// hard, 0.9 a soft mallet); `grit`: how rough the touch is, from 0 to 1.
Sound strike(const Body& body, double softness, double grit, Random& random);

/// A plucked string; `softness` from 0 (bright) to 1.
Sound pluck(double frequency, double seconds, double softness, Random& random);

/// Air or felt in motion: noise around a tone that glides from one frequency to the other and swells at
/// `summit` (0 to 1) of its time.
Sound sweep(double from, double to, double width, double seconds, double summit, Random& random);

} // namespace mj
