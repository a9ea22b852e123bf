/*
 * Lists what the voices say and has an external speech program say it. lines() builds names and
 * texts from the tables here and from the chat phrases. spoken() takes one such line, runs the
 * program, reads the WAV data from its standard output and puts the samples through the filters,
 * room and levelling of sound.h. The gender number links both halves: it is part of the sound's
 * name and selects the voice again later.
 */
#include "speech.h"

#include "settings/sound/voicephrases.h"

#include <QProcess>
#include <QtEndian>

namespace mj {

namespace {

// The gender goes into the sound names as "g10." or "g20."; the timbre is appended to the
// language, as in "en-us+m3".
struct Voice {
    int gender;
    const char* timbre;
    int pitch;
    /// Makes up for a timbre that drawls.
    double haste;
};

constexpr Voice Voices[] = {{10, "+m3", 60, 1}, {20, "+f2", 55, 1.2}};

// A claim without an English text gets just its Japanese line.
struct Claim {
    const char* name;
    const char* english;
    const char* japanese;
};

constexpr Claim Claims[] = {
    {"chow", "Chow!", "チー"},
    {"pung", "Pung!", "ポン"},
    {"kong", "Kong!", "カン"},
    {"quint", "Quint!", "ごカン"},
    {"sextet", "Sextet!", "ろっカン"},
    {"mahjong", "Mah-jong!", "ロン"},
    {"mahjong_self", "Mah-jong!", "ツモ"},
    {"riichi", nullptr, "リーチ"},
};

// Tens stand for the suit and units for the number: "Three crack." has suit 1 and number 2,
// counted from 0, and so becomes 23.
std::vector<std::pair<int, QString>> tileNames()
{
    const char* numbers[] = {"One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"};
    const char* suits[] = {"bam", "crack", "dot"};
    std::vector<std::pair<int, QString>> names;
    for (int suit = 0; suit < 3; ++suit)
        for (int number = 0; number < 9; ++number)
            names.emplace_back(10 * (suit + 1) + number + 1,
                               QString("%1 %2.").arg(numbers[number], suits[suit]));
    names.insert(names.end(), {{41, "Green dragon."}, {42, "Red dragon."}, {43, "White dragon."}});
    names.insert(names.end(),
                 {{51, "East wind."}, {52, "South wind."}, {53, "West wind."}, {54, "North wind."}});
    // They share one text, but each kind needs a sound under its own name.
    for (int flower : {61, 62, 63, 64, 71, 72, 73, 74})
        names.emplace_back(flower, "Flower.");
    names.emplace_back(81, "Joker.");
    return names;
}

/// The samples of a 16-bit WAV stream, whose header does not know its length.
Sound decoded(const QByteArray& wav)
{
    // Skips the chunk's name and its length field. If there is no such chunk, indexOf gives -1 and
    // the sum of 7 fails the check below.
    const qsizetype data = wav.indexOf("data") + 8;
    if (data < 44) return {};
    Sound sound{int(qFromLittleEndian<quint32>(wav.constData() + 24)), {}};
    // Reads to the end of the stream instead of trusting the length field; the condition drops an
    // odd byte at the end.
    for (qsizetype at = data; at + 1 < wav.size(); at += 2)
        sound.samples.push_back(float(qFromLittleEndian<qint16>(wav.constData() + at)) / 32768);
    return sound;
}

} // namespace

std::vector<Line> lines()
{
    std::vector<Line> all;
    for (const Voice& voice : Voices) {
        const QString folder = QString("g%1.").arg(voice.gender);
// Uses `folder` and `voice` of the loop around it, so it has to be expanded inside.
#define MJ_LINE(id, name, text) all.push_back({"voiceChat." + folder + name, text, voice.gender});
        MJ_VOICE_PHRASES(MJ_LINE)
#undef MJ_LINE
        for (const auto& [kind, name] : tileNames())
            all.push_back({QString("voices.%1tile%2").arg(folder).arg(kind), name, voice.gender});
        for (const Claim& claim : Claims) {
            // Gives "voices.g10.chow" for the English call and "voices.g10.chow_J" for the
            // Japanese one.
            if (claim.english) all.push_back({"voices." + folder + claim.name, claim.english, voice.gender});
            all.push_back({"voices." + folder + claim.name + "_J", claim.japanese, voice.gender, true});
        }
    }
    return all;
}

Sound spoken(const Line& line, const QString& program)
{
    // A gender other than the first voice's gets the second voice.
    const Voice& voice = line.gender == Voices[0].gender ? Voices[0] : Voices[1];
    const QString language = line.japanese ? "ja" : "en-us";
    // Multiplied by the voice's haste and cut to a whole number below: 172 with 1.2 gives 206.
    const int pace = line.japanese ? 150 : line.name.startsWith("voiceChat") ? 158 : 172;
    QProcess speech;
    speech.start(program, {"-v", language + voice.timbre, "-s", QString::number(int(pace * voice.haste)),
                           "-p", QString::number(voice.pitch), "-a", "90", "--stdout", line.text});
    // Waiting also fails when the program could not be started or exceeds Qt's default time limit.
    if (!speech.waitForFinished() || speech.exitCode() != 0) return {};
    Sound sound = decoded(speech.readAllStandardOutput());
    if (sound.samples.empty()) return {};

    // The order matters: the first trim removes the silence around the words before reflections
    // are added, the second cuts the tail that room() appends, and level() comes last because
    // every step before it changes the loudness.
    highPass(sound, 95);
    lowPass(sound, 6800);
    trim(sound, 0.004, 0.03);
    room(sound, 0.07, 0.22);
    trim(sound, 0.002, 0.05);
    level(sound, -20);
    return sound;
}

} // namespace mj
