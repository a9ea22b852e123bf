/*
 * Draws the sounds in a grid of cells, each with a line of figures, the wave and below it the
 * spectrum. contactSheet() moves the painter to the cell, and the two drawing functions then work
 * from that origin with the same number of columns, so that wave and spectrum line up in time.
 */
#include "sheet.h"

#include <QPainter>

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

namespace mj {

namespace {

constexpr int Width = 380, Wave = 70, Spectrum = 80, Height = Wave + Spectrum + 26;
constexpr size_t Window = 512;

// Fourier transform in place: solves the even and odd entries apart, then joins the halves. The
// length must be a power of two, as Window is; a single value is its own transform and ends the
// recursion.
void transform(std::vector<std::complex<float>>& values)
{
    const size_t half = values.size() / 2;
    if (half == 0) return;
    std::vector<std::complex<float>> even(half), odd(half);
    for (size_t i = 0; i < half; ++i)
        even[i] = values[2 * i], odd[i] = values[2 * i + 1];
    transform(even);
    transform(odd);
    for (size_t i = 0; i < half; ++i) {
        const auto turned = std::polar(1.f, float(-std::numbers::pi * double(i) / double(half))) * odd[i];
        values[i] = even[i] + turned;
        values[i + half] = even[i] - turned;
    }
}

void drawWave(QPainter& painter, const Sound& sound, int columns)
{
    painter.setPen(QColor("#3a4a44"));
    painter.drawLine(0, Wave / 2, Width - 10, Wave / 2);
    painter.setPen(QColor("#9fe0b8"));
    const auto& samples = sound.samples;
    for (int x = 0; x < columns; ++x) {
        const auto from = samples.begin() + qint64(samples.size()) * x / columns;
        // Takes at least one sample per column, even when the sound has fewer samples than
        // columns; an empty range would leave nothing to read.
        const auto to = std::max(from + 1, samples.begin() + qint64(samples.size()) * (x + 1) / columns);
        const auto [low, high] = std::minmax_element(from, to);
        painter.drawLine(QPointF(x, Wave / 2. * (1 - *high)), QPointF(x, Wave / 2. * (1 - *low)));
    }
}

void drawSpectrum(QPainter& painter, const Sound& sound, int columns)
{
    QImage picture(columns, Spectrum, QImage::Format_RGB32);
    for (int x = 0; x < columns; ++x) {
        std::vector<std::complex<float>> values(Window);
        // Centres the window on the column's moment, so the first one starts at -256; what lies
        // outside the sound stays zero.
        const qint64 start = qint64(sound.samples.size()) * x / columns - qint64(Window) / 2;
        for (size_t i = 0; i < Window; ++i) {
            const qint64 at = start + qint64(i);
            const float weight = 0.5f - 0.5f * std::cos(float(2 * std::numbers::pi * double(i) / Window));
            if (at >= 0 && at < qint64(sound.samples.size())) values[i] = weight * sound.samples[size_t(at)];
        }
        transform(values);
        for (int y = 0; y < Spectrum; ++y) {
            const double part = 1 - (y + 0.5) / Spectrum;
            // Rows rise by equal ratios, from near 60 Hz at the bottom to near half the sample
            // rate at the top.
            const double frequency = 60 * std::pow(sound.rate / 2 / 60., part);
            const size_t bin = std::min(Window / 2 - 1, size_t(frequency / sound.rate * Window));
            // With this weighting a full-scale sine peaks near Window / 4, or 128, which makes it
            // about 0 dB. The small term keeps silence at -120 instead of minus infinity.
            const double decibels = 20 * std::log10(std::abs(values[bin]) / (Window / 4) + 1e-6);
            const double shine = std::clamp((decibels + 90) / 80, 0., 1.);
            picture.setPixelColor(x, y, QColor::fromHsvF(0.62f - 0.5f * float(shine), 0.8f, float(shine)));
        }
    }
    painter.drawImage(0, Wave, picture);
}

} // namespace

QImage contactSheet(const std::vector<std::pair<QString, Sound>>& sounds)
{
    // At least five across: 30 sounds give 6 rows of 5, and 200 give 20 rows of 10.
    const int across = std::max(5, int(std::sqrt(double(sounds.size()) / 2)));
    const int rows = (int(sounds.size()) + across - 1) / across;
    QImage sheet(across * Width, rows * Height, QImage::Format_RGB32);
    sheet.fill(QColor("#10201a"));
    QPainter painter(&sheet);
    QFont font = painter.font();
    font.setPixelSize(12);
    painter.setFont(font);
    for (size_t i = 0; i < sounds.size(); ++i) {
        const auto& [name, sound] = sounds[i];
        painter.resetTransform();
        painter.translate(int(i) % across * Width + 5, int(i) / across * Height);
        painter.setPen(Qt::white);
        painter.drawText(0, 15,
                         QString("%1  %2 s  peak %3  %4 dB")
                             .arg(name)
                             .arg(sound.seconds(), 0, 'f', 2)
                             .arg(peak(sound), 0, 'f', 2)
                             .arg(loudness(sound), 0, 'f', 0));
        // drawWave() reads at least one sample per column, so an empty sound must stop here.
        if (sound.samples.empty()) continue;
        painter.translate(0, 20);
        // One scale of time for all, so that short sounds look short.
        const int columns = std::clamp(int(sound.seconds() / 2 * Width), 30, Width - 10);
        drawWave(painter, sound, columns);
        drawSpectrum(painter, sound, columns);
    }
    return sheet;
}

} // namespace mj
