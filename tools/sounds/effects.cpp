/*
 * Makes each effect by calculation: helpers strike a body, pluck a string or sweep between two
 * pitches, and mix the pieces into one Sound at given times and gains. One function per effect
 * combines these helpers, and a table ties it to a name and a target loudness. Callers take an
 * entry from effects() and hand it to finished(), which runs the function and then treats the
 * result. Since the loudness is set at the end, the gains inside an effect only balance its parts
 * against each other.
 */
#include "effects.h"

#include "synthesis.h"

#include <algorithm>
#include <cmath>

namespace mj {

namespace {

// What the sounds are made of: how each thing rings when it is struck.
const Body Tile{
    {1480, 0.040, 0.5}, {2350, 0.055, 1}, {3420, 0.045, 0.8}, {4980, 0.030, 0.5}, {6900, 0.020, 0.25}};
const Body Felt{{95, 0.11, 1}, {170, 0.09, 0.8}, {310, 0.05, 0.35}};
const Body Wood{{420, 0.10, 1}, {1130, 0.06, 0.45}, {2190, 0.035, 0.2}};
const Body WoodBlock{{880, 0.12, 1}, {1770, 0.05, 0.25}, {2900, 0.03, 0.12}};
const Body Die{{2900, 0.022, 1}, {4300, 0.018, 0.7}, {6200, 0.012, 0.4}};
const Body Chip{{2080, 0.045, 0.6}, {3150, 0.05, 0.8}, {4420, 0.06, 1}, {6350, 0.04, 0.5}};
const Body Coin{
    {2460, 0.22, 0.3}, {3840, 0.35, 0.7}, {5730, 0.42, 0.8}, {7910, 0.28, 0.45}, {10400, 0.18, 0.2}};
// Tuned bodies, as factors of their note.
const Body Marimba{{1, 0.55, 1}, {3.93, 0.14, 0.16}, {9.2, 0.04, 0.04}};
// The first two entries lie so close that they beat against each other: on C5 they are 523.25 and
// about 524.56 Hz, a slow waver of 1.3 times a second.
const Body Bell{{1, 1.9, 1}, {1.0025, 1.7, 0.5}, {2.002, 1.1, 0.28}, {3.01, 0.6, 0.12}, {5.2, 0.25, 0.05}};

constexpr double C4 = 261.63, D4 = 293.66, E4 = 329.63, F4 = 349.23, G4 = 392.0, A4Flat = 415.3, A4 = 440.0,
                 C5 = 523.25, D5 = 587.33, E5 = 659.26, G5 = 783.99, A5 = 880.0, C6 = 1046.5, D6 = 1174.66,
                 E6 = 1318.51, G6 = 1567.98;

// One event of a sound. What frequency means depends on the helper: play() and plucked() take
// hertz, while drop() takes a factor for a body that already has its own pitches.
struct Note {
    double at;
    double frequency;
    double gain;
};

// Scales the instrument to each note and adds the blows up, so notes may overlap and ring on. Only
// bodies given as factors fit here: Marimba on C5 gets entries at 523.25, about 2056 and about
// 4814 Hz.
Sound play(const Body& instrument, std::initializer_list<Note> notes)
{
    Random random(7);
    Sound result;
    for (const Note& note : notes)
        mix(result, strike(scaled(instrument, note.frequency), 0.35, 0.1, random), note.at, note.gain);
    return result;
}

Sound plucked(double seconds, double softness, std::initializer_list<Note> notes)
{
    Random random(11);
    Sound result;
    for (const Note& note : notes)
        mix(result, pluck(note.frequency, seconds, softness, random), note.at, note.gain);
    return result;
}

/// A tile that meets the table: the tile itself, and what the felt makes of it.
Sound tileOnFelt(Random& random, double hardness, double felt)
{
    // The harder the blow, the lower the softness: hardness 0.35 gives 0.445, and 0.75 gives
    // 0.325. The pitch varies by up to 4 percent, so that tiles struck in a row from one Random
    // differ.
    Sound result = strike(scaled(Tile, between(random, 0.96, 1.04)), 0.55 - 0.3 * hardness, 0.3, random);
    mix(result, strike(Felt, 0.5, 0.2, random), 0.0005, felt);
    return result;
}

/// Many blows on bodies of one kind, `count` of them at the given moments (0 to 1) of the time.
template <typename Moment, typename Gain>
Sound rattle(const Body& body, double softness, int count, double seconds, Random& random, Moment moment,
             Gain gain)
{
    Sound result = silence(seconds);
    for (int i = 0; i < count; ++i) {
        // Blow i gets its share of the count with a jitter of up to 0.6, so neighbours may swap
        // places. The clamp matters for the first blow, which can fall below 0, where std::pow
        // with a fractional exponent gives NaN.
        const double part = moment(std::clamp((i + between(random, -0.6, 0.6)) / count, 0., 1.));
        mix(result, strike(scaled(body, between(random, 0.9, 1.12)), softness, 0.3, random), part * seconds,
            gain(part) * between(random, 0.45, 1));
    }
    return result;
}

// Strikes the same body once per bounce, each time with some Felt at 0.15 of the gain for the
// table below. Factors close to 1 keep it one object; wider ones, as in coins(), suggest several.
Sound drop(const Body& body, double softness, std::initializer_list<Note> bounces)
{
    Random random(5);
    Sound result;
    for (const Note& bounce : bounces) {
        mix(result, strike(scaled(body, bounce.frequency), softness, 0.1, random), bounce.at, bounce.gain);
        mix(result, strike(Felt, 0.5, 0.1, random), bounce.at, bounce.gain * 0.15);
    }
    return result;
}

double steady(double part)
{
    return part;
}

Sound menuClick()
{
    Random random(1);
    return strike(scaled(Wood, 1.9), 0.35, 0.3, random);
}

Sound balloon()
{
    return play(Marimba, {{0, G5, 0.8}, {0.085, C6, 1}});
}

Sound win()
{
    Sound result = play(Bell, {{0, C5, 0.8}, {0.09, E5, 0.8}, {0.18, G5, 0.9}, {0.29, C6, 1}});
    mix(result, plucked(1.6, 0.6, {{0, C4, 0.7}, {0.29, G4, 0.5}}), 0);
    return result;
}

Sound coins()
{
    return drop(Coin, 0.4, {{0, 1, 1}, {0.075, 1.08, 0.7}, {0.17, 0.94, 0.85}, {0.235, 1.13, 0.5}});
}

Sound invite()
{
    return play(Bell, {{0, E5, 1}, {0.22, A5, 0.85}, {0.44, E5, 0.7}});
}

Sound click()
{
    Random random(2);
    return strike(scaled(Wood, 1.45), 0.35, 0.3, random);
}

Sound slideOpen()
{
    Random random(3);
    return sweep(500, 1900, 0.9, 0.24, 0.6, random);
}

Sound slideClose()
{
    Random random(4);
    return sweep(1900, 500, 0.9, 0.24, 0.35, random);
}

Sound tile()
{
    Random random(21);
    return tileOnFelt(random, 0.35, 0.3);
}

Sound tileSlot()
{
    Random random(22);
    Sound result = tileOnFelt(random, 0.75, 0.4);
    mix(result, strike(scaled(Tile, 0.93), 0.4, 0.3, random), 0.021, 0.22);
    return result;
}

Sound tileSlotDouble()
{
    Random random(23);
    Sound result = tileOnFelt(random, 0.7, 0.35);
    mix(result, tileOnFelt(random, 0.75, 0.4), 0.085, 0.85);
    return result;
}

Sound tileClick()
{
    Random random(24);
    return strike(scaled(Tile, 1.12), 0.45, 0.15, random);
}

Sound pass()
{
    // Two knuckles on the table.
    Random random(25);
    Sound result = strike(scaled(Wood, 0.82), 0.35, 0.3, random);
    mix(result, strike(scaled(Wood, 0.79), 0.35, 0.3, random), 0.105, 0.75);
    return result;
}

Sound wallSlots()
{
    Random random(26);
    Sound result = sweep(420, 700, 1.1, 0.95, 0.55, random);
    // Gives 0.25 at the start, about 1 in the middle and 0.28 at the end. The factor 3.1 stays
    // just below pi, so the sine never turns negative.
    const auto swell = [](double part) { return 0.25 + 0.75 * std::sin(3.1 * part); };
    mix(result, rattle(Tile, 0.5, 34, 0.85, random, steady, swell), 0.03, 0.5);
    mix(result, tileOnFelt(random, 0.6, 0.5), 0.93, 1);
    return result;
}

Sound dice()
{
    Random random(27);
    // Packs the blows at the start and thins them out: about a quarter of them fall into the first
    // eighth of the time, since 0.25 to the power of 1.5 is 0.125.
    const auto slowing = [](double part) { return std::pow(part, 1.5); };
    const auto fading = [](double part) { return 1 - 0.72 * part; };
    Sound result = rattle(Die, 0.6, 19, 0.78, random, slowing, fading);
    mix(result, rattle(Felt, 0.5, 12, 0.7, random, slowing, fading), 0, 0.12);
    return result;
}

Sound riichi()
{
    // The stick that is put down, and the moment that it means.
    Random random(28);
    Sound result = drop(scaled(Wood, 2.3), 0.35, {{0, 1, 1}, {0.07, 1.07, 0.45}, {0.115, 1.03, 0.2}});
    mix(result, play(Bell, {{0, A4, 0.5}, {0.07, E5, 0.6}}), 0.09, 0.5);
    return result;
}

Sound dora()
{
    Random random(29);
    Sound result = tileOnFelt(random, 0.5, 0.3);
    mix(result, play(Bell, {{0, D6, 0.6}, {0.06, G6, 0.45}}), 0.05, 0.5);
    return result;
}

Sound wrongMahjong()
{
    return play(Marimba, {{0, C5, 1}, {0.17, A4Flat, 1}, {0.34, F4, 1.1}});
}

Sound startGame()
{
    Sound result = plucked(1.5, 0.55, {{0, D4, 0.8}, {0.13, A4, 0.8}, {0.26, D5, 0.9}, {0.39, E5, 0.8}});
    mix(result, play(Bell, {{0, D4 / 2, 1}}), 0, 0.07);
    return result;
}

Sound lighting()
{
    Random random(31);
    Sound result = sweep(500, 3800, 0.8, 0.85, 0.62, random);
    mix(result,
        play(Bell, {{0, D5, 0.3}, {0.07, G5, 0.35}, {0.14, A5, 0.4}, {0.21, D6, 0.45}, {0.28, G6, 0.4}}), 0.3,
        0.4);
    return result;
}

Sound tableTurning()
{
    Random random(32);
    Sound result = sweep(280, 560, 0.8, 1.1, 0.45, random);
    mix(result, strike(scaled(Wood, 0.5), 0.35, 0.3, random), 1, 0.5);
    return result;
}

// Both parts are mixed in from 0, so their times compare directly: the bells enter with the
// string's C5 at 0.42 and meet its G4 at 0.7.
Sound winner()
{
    Sound result =
        plucked(1.8, 0.5, {{0, C4, 0.7}, {0.14, E4, 0.7}, {0.28, G4, 0.8}, {0.42, C5, 0.9}, {0.7, G4, 0.6}});
    mix(result,
        play(Bell, {{0.42, C5, 0.6}, {0.56, E5, 0.7}, {0.7, G5, 0.8}, {0.88, C6, 1}, {0.88, E6, 0.35}}), 0);
    return result;
}

Sound chipDrop()
{
    return drop(Chip, 0.45, {{0, 1, 1}, {0.052, 1.03, 0.5}, {0.083, 1.02, 0.25}});
}

Sound chipsDrop()
{
    Random random(34);
    const auto even = [](double part) { return 1 - 0.4 * part; };
    return rattle(Chip, 0.45, 13, 0.62, random, steady, even);
}

Sound coinDrop()
{
    return drop(Coin, 0.4, {{0, 1, 1}, {0.11, 1.005, 0.5}, {0.18, 1.01, 0.28}, {0.225, 1.012, 0.15}});
}

Sound coinsDrop()
{
    Random random(36);
    const auto fading = [](double part) { return 1 - 0.55 * part; };
    return rattle(Coin, 0.4, 15, 0.8, random, steady, fading);
}

Sound timerBeep()
{
    Random random(37);
    // WoodBlock is in hertz already and starts at 880, which is also A5, so block and marimba
    // share their lowest pitch.
    Sound result = strike(WoodBlock, 0.4, 0.2, random);
    mix(result, play(Marimba, {{0, A5, 1}}), 0, 0.5);
    return result;
}

Sound timeBankBeep()
{
    Random random(38);
    return strike(scaled(WoodBlock, 0.7), 0.4, 0.2, random);
}

Sound dragonFlight()
{
    Random random(39);
    Sound result = silence(1.5);
    for (int beat = 0; beat < 4; ++beat)
        mix(result, sweep(650 - 60 * beat, 240, 0.9, 0.44, 0.3, random), 0.3 * beat, 1 - 0.2 * beat);
    return result;
}

Sound newMessage()
{
    // As soft as a drop: it is heard at every tap in the lobby.
    Random random(40);
    Sound result = play(Marimba, {{0, E5, 1}});
    // Shortens the ring with a second decay: after 35 ms a sample is at 37 percent of what it was,
    // after 105 ms at 5 percent.
    for (size_t i = 0; i < result.samples.size(); ++i)
        result.samples[i] *= float(std::exp(-double(i) / result.at(0.035)));
    return result;
}

// Targets in decibels for level(), 3 apart: the nearer to zero, the louder.
constexpr double Often = -27, Normal = -24, Rare = -21;

// Names must be unique: each becomes a file path, and two equal ones would be written to the same
// file.
const Effect Effects[] = {
    {"general.MenuClick", Often, menuClick},
    {"general.Baloon", Normal, balloon},
    {"game.Win", Rare, win},
    {"general.Coins", Normal, coins},
    {"general.Invite", Rare, invite},
    {"general.ClickK", Often, click},
    {"general.SlideOpen", Often, slideOpen},
    {"general.SlideClose", Often, slideClose},
    {"game.Tile", Often, tile},
    {"game.TileSlot", Normal, tileSlot},
    {"game.TileSlotDouble", Normal, tileSlotDouble},
    {"game.TileClick2", Often, tileClick},
    {"game.Pass", Often, pass},
    {"game.WallSlots", Normal, wallSlots},
    {"game.Dices", Normal, dice},
    {"game.Riichi", Rare, riichi},
    {"game.Dora", Normal, dora},
    {"game.WrongMahjong", Rare, wrongMahjong},
    {"game.StartGame", Rare, startGame},
    {"game.Lighting", Normal, lighting},
    {"game.TableTurning", Often, tableTurning},
    {"game.Winner", Rare, winner},
    {"game.ChipDrop", Normal, chipDrop},
    {"game.ChipsDrop", Normal, chipsDrop},
    {"game.CoinDrop", Normal, coinDrop},
    {"game.CoinsDrop", Normal, coinsDrop},
    {"game.Beep_Timer", Normal, timerBeep},
    {"game.Beep_TB", Often, timeBankBeep},
    {"game.dragon_flight", Often, dragonFlight},
    {"general.chat_newMessage", Often, newMessage},
};

} // namespace

// The entries live as long as the program, so callers may keep references to them, as the jobs in
// main() do.
std::span<const Effect> effects()
{
    return Effects;
}

// The order counts: trim() comes after room(), so that it judges the sound as the room leaves it,
// and level() comes last because the steps before it can change the loudness.
Sound finished(const Effect& effect)
{
    Sound sound = effect.make();
    highPass(sound, 45);
    lowPass(sound, 11000);
    room(sound, 0.09, 0.32);
    trim(sound, 0.0004, 0.03);
    level(sound, effect.decibels);
    return sound;
}

} // namespace mj
