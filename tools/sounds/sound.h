#pragma once

#include <QString>

#include <vector>

namespace mj {

/// One channel of samples between -1 and 1.
struct Sound {
    int rate = 44100;
    std::vector<float> samples;

    double seconds() const { return double(samples.size()) / rate; }
    int at(double seconds) const { return int(seconds * rate); }
};

Sound silence(double seconds, int rate = 44100);

/// Adds a sound into another one, which grows as needed.
void mix(Sound& into, const Sound& sound, double atSeconds, double gain = 1);

void highPass(Sound& sound, double frequency);
void lowPass(Sound& sound, double frequency);

/// Adds the sound's reflections in a small room; `seconds` is the time they take to die away.
void room(Sound& sound, double level, double seconds);

/// Cuts what is too soft to hear at both ends, then lets the ends begin and stop without a click.
void trim(Sound& sound, double fadeIn, double fadeOut);

/// The loudest tenth of a second, in decibels, as the ear weighs it.
double loudness(const Sound& sound);
double peak(const Sound& sound);

/// Brings a sound to the given loudness; one too spiky to get there is softly rounded at its peaks.
void level(Sound& sound, double decibels);

/// False when the file could not be written.
bool writeWav(const Sound& sound, const QString& path);

} // namespace mj
