/*
 * Feeds clips of 16-bit samples into a mixer and reads the mixed bytes back as an audio device
 * would, comparing them sample by sample. No sound is played and no clock is used: time passes
 * only through the number of samples read. The last test writes small WAV files and loads them, to
 * check the conversion of the rate and the refusal of files that don't fit.
 */
#include "settings/sound/soundmixer.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <QtEndian>

namespace mj {

namespace {

std::shared_ptr<const SoundClip> steady(size_t frames, qint16 value)
{
    return std::make_shared<SoundClip>(frames, value);
}

// The samples are counted over all channels, two bytes each, so two channels need twice as many as
// there are frames. The mixer must fill the whole request even when no sound is left.
std::vector<qint16> heard(SoundMixer& mixer, int samples)
{
    std::vector<qint16> result(size_t(samples), 0);
    EXPECT_EQ(mixer.read(reinterpret_cast<char*>(result.data()), samples * 2), samples * 2);
    return result;
}

// Builds a 44-byte header for one channel of 16 bits, followed by the samples. The first size
// counts what follows it, 36 bytes of header plus the data: six samples make 12 and 48. The number
// of channels stands at byte 22 and the rate at byte 24, which the loading test overwrites.
QByteArray wav(int rate, const std::vector<qint16>& samples)
{
    const auto number = [](auto value) {
        value = qToLittleEndian(value);
        return QByteArray(reinterpret_cast<const char*>(&value), sizeof value);
    };
    const quint32 size = quint32(samples.size() * 2);
    QByteArray bytes = "RIFF" + number(quint32(36 + size)) + "WAVEfmt " + number(quint32(16)) +
                       number(quint16(1)) + number(quint16(1)) + number(quint32(rate)) +
                       number(quint32(rate * 2)) + number(quint16(2)) + number(quint16(16)) + "data" +
                       number(size);
    for (qint16 sample : samples)
        bytes += number(sample);
    return bytes;
}

}

TEST(SoundMixer, AddsOverlappingSoundsInEveryChannel)
{
    SoundMixer mixer(1000, 2);
    EXPECT_GT(mixer.bytesAvailable(), 0) << "some devices ask before they read";
    mixer.add(steady(3, 10000), 0.5);
    EXPECT_EQ(heard(mixer, 2), (std::vector<qint16>{5000, 5000}));
    // One frame of the first clip is already played. The next adds 4000 * 0.25 to 10000 * 0.5,
    // giving 6000 in both channels, then the first ends alone with 5000, and two silent frames
    // follow.
    mixer.add(steady(1, 4000), 0.25);
    EXPECT_EQ(heard(mixer, 8), (std::vector<qint16>{6000, 6000, 5000, 5000, 0, 0, 0, 0}));
}

TEST(SoundMixer, NeverOverflows)
{
    SoundMixer mixer(1000, 1);
    // Twenty loud clips add up to 647670, far beyond the 32767 that a sample can hold. A sum that
    // wrapped around could come out negative or quiet.
    for (int i = 0; i < 20; ++i)
        mixer.add(steady(2, i < 10 ? 32767 : 32000), 1);
    EXPECT_GT(heard(mixer, 1)[0], 32000);
}

TEST(SoundMixer, TellsOnceThatItFellSilent)
{
    SoundMixer mixer(1000, 1);
    int silent = 0;
    QObject::connect(&mixer, &SoundMixer::fellSilent, [&silent] { ++silent; });
    // The clip ends in the second read. After five reads 3500 frames of silence have passed, too
    // few for the signal; after ten it is 8500 and the signal must have come once. The second
    // round shows that a new sound arms it again.
    for (int round = 1; round <= 2; ++round) {
        mixer.add(steady(1500, 1), 1);
        for (int i = 0; i < 5; ++i)
            heard(mixer, 1000);
        EXPECT_EQ(silent, round - 1);
        for (int i = 0; i < 5; ++i)
            heard(mixer, 1000);
        EXPECT_EQ(silent, round);
    }
}

TEST(SoundClip, TakesTheRateOfTheDevice)
{
    QTemporaryDir folder;
    const QString path = folder.filePath("ramp.wav");
    const auto load = [&path](const QByteArray& bytes, int rate) {
        QFile file(path);
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
        file.close();
        return loadSoundClip(path, rate);
    };
    const QByteArray ramp = wav(22050, {0, 100, 200, 300, 400, 500});
    const auto same = load(ramp, 22050);
    ASSERT_TRUE(same);
    EXPECT_EQ(*same, (SoundClip{0, 100, 200, 300, 400, 500}));
    const auto twice = load(ramp, 44100);
    ASSERT_TRUE(twice);
    ASSERT_EQ(twice->size(), 12u);
    // Doubling the rate puts a new sample between each two old ones: index 5 lies halfway between
    // 200 at index 4 and 300 at index 6.
    EXPECT_EQ((*twice)[5], 250);

    EXPECT_FALSE(load("RIFF", 44100));
    EXPECT_FALSE(load(ramp.left(30), 44100));
    EXPECT_FALSE(load(QByteArray(ramp).replace(22, 1, "\2"), 44100)) << "two channels";
    EXPECT_FALSE(load(QByteArray(ramp).replace(24, 4, QByteArray(4, '\0')), 44100)) << "no rate";
    EXPECT_FALSE(loadSoundClip(folder.filePath("none.wav"), 44100));
}

}
