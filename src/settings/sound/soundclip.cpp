/*
 * Loads a WAV file whole and converts it to the device's rate once, so that mixing needs no more
 * than adding samples. loadSoundClip() picks out the format and data chunks, checks the format,
 * then copies the samples and passes them through resampled().
 */
#include "settings/sound/soundclip.h"

#include <QFile>
#include <QtEndian>

#include <algorithm>
#include <cmath>

namespace mj {

namespace {

template <class T>
T read(const QByteArray& bytes, qsizetype at)
{
    return qFromLittleEndian<T>(bytes.constData() + at);
}

/// The content of the chunk with the given mark; empty when there is none.
QByteArray chunk(const QByteArray& wav, const char* mark)
{
    // Chunks start after the 12 bytes of the RIFF header. Each has a 4-byte mark and a 4-byte
    // size, and an odd size is followed by a padding byte: a chunk of 16 bytes at 12 puts the next
    // at 36.
    for (qsizetype at = 12; at + 8 <= wav.size();) {
        const qsizetype size = read<quint32>(wav, at + 4);
        if (wav.mid(at, 4) == mark) return wav.mid(at + 8, size);
        at += 8 + size + size % 2;
    }
    return {};
}

/// A smooth curve through the samples.
SoundClip resampled(const SoundClip& samples, int from, int to)
{
    if (from == to) return samples;
    const auto at = [&samples](qsizetype i) {
        return i >= 0 && i < qsizetype(samples.size()) ? double(samples[size_t(i)]) : 0;
    };
    // Multiplied before dividing, to keep the fraction: 1000 samples from 22050 to 44100 give
    // 2000.
    SoundClip result(samples.size() * size_t(to) / size_t(from));
    for (size_t i = 0; i < result.size(); ++i) {
        const double place = double(i) * from / to;
        const qsizetype k = qsizetype(place);
        const double t = place - double(k);
        const double a = at(k - 1), b = at(k), c = at(k + 1), d = at(k + 2);
        // A cubic that passes through b at t = 0 and c at t = 1. It can swing beyond its samples,
        // hence the clamp below.
        const double value =
            b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        result[i] = qint16(std::clamp(std::lround(value), -32768L, 32767L));
    }
    return result;
}

}

std::shared_ptr<const SoundClip> loadSoundClip(const QString& file, int rate)
{
    QFile source(file);
    if (!source.open(QIODevice::ReadOnly)) return nullptr;
    const QByteArray wav = source.readAll();
    const QByteArray format = chunk(wav, "fmt ");
    const QByteArray data = chunk(wav, "data");
    // The size check must precede the reads of format, which go up to byte 16.
    if (!wav.startsWith("RIFF") || format.size() < 16 || data.isEmpty()) return nullptr;
    const bool plain =
        read<quint16>(format, 0) == 1 && read<quint16>(format, 2) == 1 && read<quint16>(format, 14) == 16;
    const quint32 ownRate = read<quint32>(format, 4);
    if (!plain || ownRate < 8000 || ownRate > 192000) return nullptr;

    SoundClip samples(size_t(data.size()) / 2);
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = read<qint16>(data, 2 * qsizetype(i));
    return std::make_shared<SoundClip>(resampled(samples, int(ownRate), rate));
}

}
