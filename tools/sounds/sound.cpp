/*
 * Shapes and measures single-channel sample buffers and writes them out as 16-bit WAV. The
 * filters, room(), trim() and level() change the sound they are given, while loudness() filters a
 * copy, so measuring leaves its argument alone. Frequencies are in hertz and are turned into
 * coefficients with the sound's own rate. trim() and level() judge a sound relative to its peak(),
 * so their result depends on what was done to it before, and levelling belongs at the end of a
 * chain.
 */
#include "sound.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QtEndian>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace mj {

namespace {

// A fraction of the sound's own peak, which is 60 dB below it.
constexpr double Inaudible = 0.001;
constexpr double Ceiling = 0.8;

struct Biquad {
    double b0, b1, b2, a1, a2;

    // The history starts at zero on every call, so a sound has to be passed whole; filtering it in
    // pieces would leave a jump at each seam.
    void run(std::vector<float>& samples) const
    {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (float& sample : samples) {
            const double x = sample;
            const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            // The older values move first; setting x1 or y1 earlier would lose what x2 and y2
            // need.
            x2 = x1, x1 = x, y2 = y1, y1 = y;
            sample = float(y);
        }
    }
};

/// A Butterworth filter of second order: low-pass for sign 1, high-pass for sign -1.
Biquad butterworth(double frequency, int rate, int sign)
{
    // Keeps the corner below half the sample rate, where the formula breaks down. At a rate of
    // 16000, a wish for 9000 Hz becomes 7200 Hz.
    const double w = 2 * std::numbers::pi * std::min(frequency, 0.45 * rate) / rate;
    const double alpha = std::sin(w) / std::numbers::sqrt2;
    const double a0 = 1 + alpha;
    // With sign 1 the three input weights add up to a gain of 1 for a constant signal; with sign
    // -1 they are b, -2b, b and cancel it out.
    const double b = (1 - sign * std::cos(w)) / 2 / a0;
    return {b, sign * 2 * b, b, -2 * std::cos(w) / a0, (1 - alpha) / a0};
}

} // namespace

Sound silence(double seconds, int rate)
{
    return {rate, std::vector<float>(size_t(seconds * rate), 0.f)};
}

void mix(Sound& into, const Sound& sound, double atSeconds, double gain)
{
    // The time must not be negative, as the index becomes unsigned. Nothing is resampled, so both
    // sounds need the same rate.
    const size_t start = size_t(into.at(atSeconds));
    // New room is filled with zeros, so a gap before the added sound stays silent: 100 samples put
    // at index 50 of a sound of 120 make it 150 long.
    if (into.samples.size() < start + sound.samples.size()) into.samples.resize(start + sound.samples.size());
    for (size_t i = 0; i < sound.samples.size(); ++i)
        into.samples[start + i] += float(gain * sound.samples[i]);
}

void highPass(Sound& sound, double frequency)
{
    butterworth(frequency, sound.rate, -1).run(sound.samples);
}

void lowPass(Sound& sound, double frequency)
{
    butterworth(frequency, sound.rate, 1).run(sound.samples);
}

void room(Sound& sound, double level, double seconds)
{
    // Four delay lines that feed each other, each a little duller at every round.
    constexpr std::array<double, 4> Delays{0.0113, 0.0157, 0.0199, 0.0241};
    // Ring buffers: the value at the position is the oldest one, which is read and then
    // overwritten in the same round.
    std::array<std::vector<double>, 4> lines;
    std::array<size_t, 4> position{};
    std::array<double, 4> feedback{}, dull{};
    for (size_t i = 0; i < 4; ++i) {
        lines[i].assign(size_t(Delays[i] * sound.rate), 0.);
        // The loss for one pass, chosen so that all passes within `seconds` add up to 60 dB. For
        // 0.0113 s and a time of 0.22 s the factor is about 0.70.
        feedback[i] = std::pow(10, -3 * Delays[i] / seconds);
    }
    // Lengthened before the loop, so that the reflections can ring on after the sound itself has
    // ended.
    sound.samples.resize(sound.samples.size() + size_t(seconds * sound.rate));
    for (float& sample : sound.samples) {
        std::array<double, 4> out{};
        double sum = 0;
        for (size_t i = 0; i < 4; ++i) {
            dull[i] += 0.55 * (lines[i][position[i]] - dull[i]);
            out[i] = dull[i] * feedback[i];
            sum += out[i];
        }
        for (size_t i = 0; i < 4; ++i) {
            // Taking half the sum from every line mixes them without adding energy: outputs 1, 0,
            // 0, 0 go back as 0.5, -0.5, -0.5, -0.5, whose squares still add up to 1. The line
            // takes in the dry sample, so this has to come before the reflections are added to it.
            lines[i][position[i]] = sample + out[i] - sum / 2;
            position[i] = (position[i] + 1) % lines[i].size();
        }
        sample += float(level * (out[0] - out[1] + out[2] - out[3]));
    }
}

void trim(Sound& sound, double fadeIn, double fadeOut)
{
    auto& samples = sound.samples;
    // The comparison below is strict, so a silent sound, with a threshold of 0, is cut down to
    // nothing.
    const double threshold = Inaudible * peak(sound);
    const auto audible = [&](float sample) { return std::abs(sample) > threshold; };
    // base() turns the reverse iterator into the place just behind the last audible sample, which
    // is therefore kept.
    const auto last = std::find_if(samples.rbegin(), samples.rend(), audible).base();
    samples.erase(last, samples.end());
    samples.erase(samples.begin(), std::find_if(samples.begin(), samples.end(), audible));

    const auto ramp = [](double part) {
        return float(0.5 - 0.5 * std::cos(std::numbers::pi * std::min(part, 1.)));
    };
    // The outermost samples are multiplied by 0 and the ramps reach 1 after the given times. Both
    // times must be above 0, or the ends would divide 0 by 0.
    const size_t count = samples.size();
    for (size_t i = 0; i < count; ++i)
        samples[i] *= ramp(i / (fadeIn * sound.rate)) * ramp((count - 1 - i) / (fadeOut * sound.rate));
}

double loudness(const Sound& sound)
{
    Sound heard = sound;
    highPass(heard, 250);
    lowPass(heard, 9000);
    const size_t window = size_t(heard.at(0.1));
    double sum = 0, loudest = 0;
    for (size_t i = 0; i < heard.samples.size(); ++i) {
        sum += double(heard.samples[i]) * heard.samples[i];
        // Keeps a running sum over the window by dropping the sample that has just left it,
        // instead of adding up the window anew at each step.
        if (i >= window) sum -= double(heard.samples[i - window]) * heard.samples[i - window];
        loudest = std::max(loudest, sum);
    }
    // A sound shorter than the window is still divided by its full length and so counts as softer.
    // The tiny addend keeps the logarithm finite: silence gives -120 dB.
    return 10 * std::log10(loudest / double(window) + 1e-12);
}

double peak(const Sound& sound)
{
    double result = 0;
    for (float sample : sound.samples)
        result = std::max(result, double(std::abs(sample)));
    return result;
}

void level(Sound& sound, double decibels)
{
    // Rounding takes some loudness away again, hence the second round.
    for (int round = 0; round < 2; ++round) {
        // From -26 dB to a wanted -20 dB the gain is about 2.
        const double gain = std::pow(10, (decibels - loudness(sound)) / 20);
        // Decided once per round, so that all samples go through the same curve. The curve stays
        // below the ceiling: an amplified 0.8 comes out as about 0.61.
        const bool spiky = gain * peak(sound) > Ceiling;
        for (float& sample : sound.samples)
            sample = float(spiky ? Ceiling * std::tanh(gain * sample / Ceiling) : gain * sample);
    }
}

bool writeWav(const Sound& sound, const QString& path)
{
    const quint32 bytes = quint32(sound.samples.size() * 2);
    QByteArray wav;
    // The argument's type decides how many bytes are written, hence the casts at the calls.
    const auto put = [&wav](auto value) {
        value = qToLittleEndian(value);
        wav.append(reinterpret_cast<const char*>(&value), sizeof value);
    };
    wav += "RIFF";
    // This size leaves out the first eight bytes of the 44-byte header.
    put(quint32(36 + bytes));
    wav += "WAVEfmt ";
    put(quint32(16));
    put(quint16(1));
    put(quint16(1));
    put(quint32(sound.rate));
    put(quint32(sound.rate * 2));
    put(quint16(2));
    put(quint16(16));
    wav += "data";
    put(bytes);
    // Clamping comes before scaling, as a sample of 1.5 would not fit into 16 bits.
    for (float sample : sound.samples)
        put(qint16(std::lround(std::clamp(sample, -1.f, 1.f) * 32767)));

    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    return file.open(QIODevice::WriteOnly) && file.write(wav) == wav.size();
}

} // namespace mj
