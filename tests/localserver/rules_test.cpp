/*
 * Holds tables of hands with their expected results for three steps of the rules: how far a hand
 * is from winning and on what, what a won hand scores, and what the points are worth. Each row
 * names its game type, as the same tiles may win in one and not in another. The rules are called
 * directly, without a server or a deal, so a failure here lies in Shapes, Scorer or the variant
 * itself.
 */
#include "localserver/rules/scorer.h"
#include "localserver/rules/shapes.h"
#include "settings/vocabulary/enum.h"

#include <gtest/gtest.h>

using namespace mj::server;
using namespace mj::Enum::GameType;

namespace {

/// "Riichi 1, Dora 2"; "-" for a hand that cannot win.
std::string scoreText(int gameType, const Win& win)
{
    const std::optional<Score> score = Scorer::score(*Variant::of(gameType), win);
    // No score and a score of nothing are different: a hand that can't win gives "-", while a
    // valid one without extras gives "Plain hand 0".
    if (!score) return "-";
    QStringList lines;
    // The lines keep the order of the scorer, so the expected texts depend on that order too.
    for (const ScoreLine& line : *score)
        lines.append(line.name + ' ' + QString::number(line.points));
    return lines.join(", ").toStdString();
}

}

TEST(Rules, KnowHowFarAHandIsAndWhatItWaitsFor)
{
    const struct {
        int gameType;
        TileList tiles;
        // Tiles still needed for a win, so 1 means waiting. Six pairs and a 52 lack one tile in WS
        // but four in HK, which has no seven pairs. In RCR four 11 count as one pair: the 52 needs
        // its double and a seventh pair two more, which makes 3.
        int missing;
        // Plain names in rising order, and empty unless one tile is missing. 18 and 19 wait for 17
        // alone, as nothing follows the nine, and the red 1015 serves as a 15 in waiting for 13
        // and 16.
        TileList waits;
    } cases[] = {
        {HK, {11, 11, 11, 12, 13, 14, 15, 16, 17, 18, 19, 19, 19}, 1, {11, 12, 13, 14, 15, 16, 17, 18, 19}},
        {HK, {18, 19, 41, 41}, 1, {17}},
        {HK, {19, 21, 41, 41}, 2, {}},
        {HK, {41, 42, 51, 51}, 2, {}},
        {HK, {11, 11, 13, 13, 25, 25, 27, 27, 39, 39, 41, 41, 52}, 4, {}},
        {WS, {11, 11, 13, 13, 25, 25, 27, 27, 39, 39, 41, 41, 52}, 1, {52}},
        {RCR, {11, 11, 11, 11, 25, 25, 27, 27, 39, 39, 41, 41, 52}, 3, {}},
        {RCR, {11, 19, 21, 29, 31, 39, 41, 42, 43, 51, 52, 53, 53}, 1, {54}},
        {RCR, {14, 1015, 41, 41}, 1, {13, 16}},
        {TW, {11, 12, 13, 14, 15, 16, 21, 21, 21, 31, 32, 33, 35, 37, 41, 41}, 1, {36}},
    };
    for (const auto& hand : cases) {
        // Names the hand in both checks below, as the loop gives no hint which row has failed.
        SCOPED_TRACE(textOf(hand.tiles).toStdString());
        EXPECT_EQ(Shapes::missing(*Variant::of(hand.gameType), hand.tiles), hand.missing);
        EXPECT_EQ(Shapes::waits(*Variant::of(hand.gameType), hand.tiles), hand.waits);
    }
}

TEST(Rules, ScoreTheBestReadingOfAHand)
{
    // The last tile is the one won with. Here 16 17 is completed by 15 at an open end, which
    // allows Pinfu.
    const TileList runs{12, 13, 14, 23, 24, 25, 36, 37, 38, 28, 28, 16, 17, 15};
    // Won in the middle, 15 17 with 16, so there is no Pinfu. Its two 28 after the indicator 27
    // are Dora, but they can't carry a win without Riichi or the like.
    const TileList closedWait{11, 12, 13, 23, 24, 25, 36, 37, 38, 28, 28, 15, 17, 16};
    // The third 19 comes last. Won from a discard it completes a pung that isn't concealed, which
    // is why JM counts three of the four.
    const TileList pungs{11, 11, 11, 12, 12, 12, 13, 13, 13, 15, 15, 19, 19, 19};
    const TileList pairs{11, 11, 13, 13, 25, 25, 27, 27, 39, 39, 41, 41, 52, 52};
    // Eleven tiles, to be completed by one meld, or by two where a hand has five sets.
    const TileList rest{11, 12, 13, 23, 24, 25, 28, 28, 36, 37, 38};
    // A meld of 41 scores as Dragons, and one of 51 as a wind, both own and of the round. The true
    // marks the meld as concealed.
    const Meld chow{{517, 18, 19}}, dragons{{41, 641, 41}}, east{{151, 51, 51, 151}, true};
    const struct {
        int gameType;
        // Fields left out keep their defaults: seat 0 and a win from a discard. In the row with
        // flowers the final 1 is the seat, whose own flowers are 62 and 72, while 61 brings
        // nothing.
        Win win;
        const char* score;
    } cases[] = {
        {HK, {runs}, "No open set 1, All chows 1"},
        {HK, {rest, {Meld{{514, 14, 14}}}}, "Plain hand 0"},
        {HK, {rest, {dragons}, {61, 62, 72}, true, 1}, "Self-drawn 1, Own flowers 2, Dragons 1"},
        {TW, {rest, {east, dragons}}, "Dragons 1, Own wind 1, Wind of the round 1"},
        {CO, {pungs}, "No open set 2, All pungs 6, One suit 24"},
        {EC, {{11, 12, 13, 14, 15, 16, 52, 52}, {chow, dragons}}, "Dragons 1, One suit with honours 1"},
        {HK, {pairs}, "-"},
        {CO, {{11, 12, 13, 61, 61}, {chow, dragons, east}}, "-"},
        {CO, {pairs}, "No open set 2, Seven pairs 24"},
        {RCR, {runs}, "All simples 1, Pinfu 1"},
        {RCR, {.tiles = closedWait, .indicators = {27}}, "-"},
        {RCR,
         {.tiles = closedWait, .isRiichi = true, .indicators = {27}, .hiddenIndicators = {19}},
         "Riichi 1, Dora 2, Ura dora 1"},
        {RCR,
         {.tiles = closedWait, .isSelfDrawn = true, .hiddenIndicators = {19}},
         "Self-drawn with a closed hand 1"},
        {RCR, {rest, {chow}}, "-"},
        {RCR, {{11, 12, 13, 14, 1015, 16, 28, 28, 36, 37, 38}, {chow}}, "Straight 1, Red fives 1"},
        {JM,
         {{11, 12, 13, 11, 12, 13, 21, 22, 23, 31, 32, 33, 52, 52}},
         "Twin chows 1, Three suits, one chow 2"},
        {JM, {pungs}, "All pungs 2, Three concealed pungs 2, One suit 6"},
        {JM, {{11, 11, 11, 22, 22, 22, 15, 16, 17, 38, 38, 34, 34, 34}}, "-"},
        {JM, {pairs}, "Seven pairs 2"},
        {JM, {{11, 19, 21, 29, 31, 39, 41, 42, 43, 51, 52, 53, 53, 54}}, "Thirteen orphans 13"},
        {SM,
         {.tiles = {11, 12, 13, 33, 34, 35, 29, 29, 36, 37, 38},
          .melds = {dragons},
          .aside = {54},
          .indicators = {21}},
         "Dragons 1, Dora 2, Norths 1"},
        {AM, {{11, 11, 11, 22, 22, 22, 61, 62, 63, 64, 52, 52, 52, 433}}, "Two pungs and two kongs 25"},
        {AM,
         {{11, 11, 11, 12, 12, 12, 15, 15, 15, 15}, {Meld{{19, 19, 19, 19}}}},
         "Two pungs and two kongs 25, One suit 25, No jokers 50"},
        {AM,
         {{11, 11, 11, 11, 81, 22, 22, 22, 81}, {Meld{{39, 439, 439, 39, 39}}}},
         "Two quints and a kong 40"},
        {AM, {pairs}, "Seven pairs 50"},
        // No joker in a pair.
        {AM, {{11, 11, 13, 13, 25, 25, 27, 27, 39, 39, 41, 41, 52, 81}}, "-"},
        {AM, {{11, 81}, {Meld{TileList(4, 12)}, Meld{TileList(4, 13)}, Meld{TileList(4, 14)}}}, "-"},
    };
    // scoreText() returns a std::string, so the comparison is of the text and not of two pointers.
    for (const auto& hand : cases)
        EXPECT_EQ(scoreText(hand.gameType, hand.win), hand.score) << textOf(hand.win.tiles).toStdString();
}

TEST(Rules, TurnPointsIntoValue)
{
    // In HK each point doubles the value, so 3 points give 8, and 40 points stop at 256. In AM the
    // points are the value itself.
    const std::array<int, 3> cases[] = {{HK, 0, 1},      {HK, 3, 8},  {HK, 40, 256}, {TW, 4, 7},
                                        {CO, 6, 14},     {EC, 1, 40}, {WS, 9, 640},  {RCR, 2, 2000},
                                        {SM, 20, 32000}, {AM, 50, 50}};
    for (const auto& [gameType, points, value] : cases)
        EXPECT_EQ(Scorer::value(*Variant::of(gameType), points), value) << gameType << ' ' << points;
}
