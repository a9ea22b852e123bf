/*
 * Computes sounds from nothing but numbers: ringing bodies, plucked strings and gliding noise.
 * Each generator starts from silence() at the default rate and fills it sample by sample.
 * Randomness comes from the caller's generator through between(), so the same seed gives the same
 * sounds as long as the calls keep their order. The results are not brought to a common loudness
 * here.
 */
#include "synthesis.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace mj {

using std::numbers::pi;

// The generator yields 32 bits, so the quotient runs from 0 up to, but not including, 1.
double between(Random& random, double low, double high)
{
    // Not std::uniform_real_distribution, whose values differ between libraries.
    return low + (high - low) * (random() / 4294967296.);
}

// The body is taken by value, so the caller's own stays as it is; decay times and gains are kept.
Body scaled(Body body, double factor)
{
    for (Mode& mode : body)
        mode.frequency *= factor;
    return body;
}

Sound strike(const Body& body, double softness, double grit, Random& random)
{
    double longest = 0;
    for (const Mode& mode : body)
        longest = std::max(longest, mode.decay);
    // The first mode sets the length of the blow, so the body must not be empty and should begin
    // with its lowest tone. A softness of 0.5 at 500 Hz gives 1 ms, or 44 samples.
    const double contact = softness / body.front().frequency;
    Sound result = silence(longest * 1.1 + contact);

    const int width = std::max(2, result.at(contact));
    std::vector<double> blow;
    for (int i = 0; i < width; ++i) {
        // A smooth hump whose values add up to 1 before the grit, so a longer blow is softer in
        // tone but not stronger.
        const double force = (1 - std::cos(2 * pi * (i + 0.5) / width)) / width;
        blow.push_back(force * (1 + 3 * grit * between(random, -1, 1)));
    }

    for (const Mode& mode : body) {
        const double w = 2 * pi * mode.frequency / result.rate;
        // The factor per sample that makes the mode 60 dB softer after `decay` seconds.
        const double r = std::pow(10, -3 / (mode.decay * result.rate));
        // The sine makes up for the resonator's own gain, so that a single unit impulse rings with
        // about the amplitude mode.gain.
        const double gain = mode.gain * std::sin(w), a1 = 2 * r * std::cos(w), a2 = r * r;
        double y1 = 0, y2 = 0;
        for (size_t i = 0; i < result.samples.size(); ++i) {
            const double y = (i < blow.size() ? gain * blow[i] : 0) + a1 * y1 - a2 * y2;
            y2 = y1, y1 = y;
            result.samples[i] += float(y);
        }
    }
    return result;
}

Sound pluck(double frequency, double seconds, double softness, Random& random)
{
    Sound result = silence(seconds);
    // The averaging of neighbours below delays the wave by half a sample, which is taken off here.
    // At 441 Hz the 100 samples become 99.5: a string of 100 points and a part of 0.5.
    const double period = result.rate / frequency - 0.5;
    const size_t length = size_t(period);
    const double part = period - double(length);
    std::vector<double> string(length + 1);
    double dull = 0, mean = 0;
    for (double& point : string) {
        // Softness 0 keeps the raw noise; at 1 each point moves just a tenth of the way to the
        // next random value.
        dull += (1 - 0.9 * softness) * (between(random, -1, 1) - dull);
        point = dull;
        mean += dull / double(string.size());
    }
    // The averaging lets a constant offset pass, so it would linger in the string and shift the
    // whole sound.
    for (double& point : string)
        point -= mean;

    const double loss = std::pow(10, -3 / (seconds * frequency));
    double last = 0;
    for (size_t i = 0, at = 0; i < result.samples.size(); ++i) {
        const size_t next = (at + 1) % string.size();
        // Blends the two oldest points, so that the string can have a length between whole samples
        // and stays in tune.
        const double now = part * string[at] + (1 - part) * string[next];
        result.samples[i] = float(now);
        string[at] = loss * (now + last) / 2;
        last = now;
        at = next;
    }
    return result;
}

Sound sweep(double from, double to, double width, double seconds, double summit, Random& random)
{
    Sound result = silence(seconds);
    double low = 0, band = 0;
    for (size_t i = 0; i < result.samples.size(); ++i) {
        const double part = double(i) / double(result.samples.size());
        // Glides by equal ratios, as pitch is heard: from 200 to 800 it is at 400 halfway. Both
        // ends must be above 0.
        const double frequency = from * std::pow(to / from, part);
        const double f = 2 * std::sin(pi * frequency / result.rate);
        const double high = between(random, -1, 1) - low - width * band;
        // The low part uses the band just updated; this order belongs to the filter.
        band += f * high;
        low += f * band;
        // A summit of 0 or 1 is fine, as the branch that would divide by zero is then not taken.
        const double way = part < summit ? part / summit : (1 - part) / (1 - summit);
        const double swell = 0.5 - 0.5 * std::cos(pi * way);
        // A narrow band resonates more strongly, which the factor `width` evens out.
        result.samples[i] = float(width * band * swell);
    }
    lowPass(result, 2 * std::max(from, to));
    return result;
}

} // namespace mj
