/*
 * Prices a winning hand and turns its points into a payment. A hand can often be seen in several
 * ways, so score() asks Shapes for the readings, joins each with the melds in a View, and lets the
 * rules of the family add lines to it; the dearest View wins. American hands are tried pattern by
 * pattern instead. The points that sum() makes of the lines are what value() expects. In the tiles
 * of a Win the winning one has to be last, since pinfu and concealed pungs depend on it.
 */
#include "localserver/rules/scorer.h"

#include "localserver/rules/groups.h"
#include "localserver/rules/shapes.h"

namespace mj::server::Scorer {

namespace {

using Shapes::Reading;
using Shapes::Set;

/// A complete hand, seen in one way. Seven pairs and thirteen orphans have no sets.
struct View {
    View(const Win& win, const Reading& reading)
        : win(win)
        , pair(reading.pair)
        , sets(reading.sets)
        , all(win.tiles)
        , isClosed(isAllConcealed(win.melds))
    {
        // Melds join the sets of the reading, so that tests on sets see the whole hand. A kong is
        // one set there, but brings four tiles.
        for (const Meld& meld : win.melds) {
            sets.append({meld.kind(), meld.isRun(), !meld.isConcealed});
            all += meld.laid;
        }
    }

    // Only a reference: the Win has to outlive the View.
    const Win& win;
    int pair;
    QList<Set> sets;
    TileList all;
    bool isClosed;
    Score score;

    // Drops a line without points, so a caller can pass a count that may be 0, such as that of the
    // dora, without a test of its own.
    void add(bool applies, int id, int points, const char* name)
    {
        if (applies && points > 0) score.append({id, points, name});
    }
    template <class Test>
    int countSets(Test test) const
    {
        return int(std::count_if(sets.begin(), sets.end(), test));
    }
    template <class Test>
    int countTiles(Test test) const
    {
        return int(std::count_if(all.begin(), all.end(), test));
    }
    bool has(int kind, bool isRun) const
    {
        return countSets([=](const Set& set) { return set.kind == kind && set.isRun == isRun; }) > 0;
    }
    // False without sets, so that seven pairs are neither all pungs nor all chows.
    bool isAll(bool runs) const
    {
        return !sets.isEmpty() && countSets([=](const Set& set) { return set.isRun != runs; }) == 0;
    }
    bool hasHonours() const { return countTiles(isSuited) < all.size(); }
    bool hasOneSuitAtMost() const
    {
        // Without a suited tile this is the end of the list. It is not read then, as the test
        // below compares suits only for suited tiles. Honours alone therefore pass, and score as
        // one suit with honours.
        const auto first = std::find_if(all.begin(), all.end(), isSuited);
        return countTiles([&](Tile t) { return isSuited(t) && suitOf(t) != suitOf(*first); }) == 0;
    }
    void addHonours(int points)
    {
        add(true, 9004, points * countSets([](const Set& set) { return isDragon(set.kind); }), "Dragons");
        // A wind can be both: for east in the east round a pung of 51 gives this line and the
        // next.
        add(has(tile::EastWind + win.seat, false), 9005, points, "Own wind");
        add(has(tile::EastWind + win.roundWind, false), 9006, points, "Wind of the round");
    }
};

void scoreChinese(const Prices& prices, View& hand)
{
    const Win& win = hand.win;
    // Both rows of flowers end in 1 to 4, so seat 2 owns 63 and 73.
    const auto ownFlowers = std::count_if(win.aside.begin(), win.aside.end(),
                                          [&](Tile flower) { return numberOf(flower) == win.seat + 1; });
    hand.add(win.isSelfDrawn, 9000, 1, "Self-drawn");
    hand.add(true, 9001, int(ownFlowers), "Own flowers");
    hand.add(hand.isClosed, 9002, prices.small, "No open set");
    hand.add(hand.isAll(false), 9003, prices.medium, "All pungs");
    hand.addHonours(prices.small);
    hand.add(hand.isAll(true), 9007, prices.allChows, "All chows");
    hand.add(hand.hasOneSuitAtMost() && hand.hasHonours(), 9008, prices.medium, "One suit with honours");
    hand.add(hand.hasOneSuitAtMost() && !hand.hasHonours(), 9009, prices.large, "One suit");
    hand.add(hand.sets.isEmpty(), 9010, prices.large, "Seven pairs");
}

bool isPinfu(const View& hand)
{
    const int last = kindOf(hand.win.tiles.last());
    // The winning tile must end a run that its other end could have completed too. For 15-16 both
    // 14 and 17 would do; but 18-19 takes only 17 and 11-12 only 13, hence the limits 7 and 3.
    const bool isTwoSided =
        (hand.has(last, true) && numberOf(last) != 7) || (hand.has(last - 2, true) && numberOf(last) > 3);
    const bool isPlainPair = !isDragon(hand.pair) && hand.pair != tile::EastWind + hand.win.seat &&
                             hand.pair != tile::EastWind + hand.win.roundWind;
    return hand.isClosed && hand.isAll(true) && isTwoSided && isPlainPair;
}

int concealedPungs(const View& hand)
{
    // A pung that a discard completes counts as open, unless that tile can belong to a run of the hand.
    const int last = kindOf(hand.win.tiles.last());
    // With a discarded 15, a pung of 15 beside the run 14-15-16 stays concealed, because the run
    // can take the discard.
    const bool isInRun = hand.countSets(
        [=](const Set& set) { return set.isRun && !set.isOpen && set.kind <= last && last <= set.kind + 2; });
    return hand.countSets([&](const Set& set) {
        return !set.isRun && !set.isOpen && (hand.win.isSelfDrawn || isInRun || set.kind != last);
    });
}

// The dora is the kind after the indicator, in a circle within its suit, the dragons or the winds:
// 19 leads to 11, 43 to 41, 54 to 51. With three seats 21 leads to 29, since Variant::tiles leaves
// out 22 to 28.
int doraOf(const Variant& variant, Tile indicator)
{
    const int kind = kindOf(indicator);
    if (variant.seats == 3 && kind == 21) return 29;
    const int highest = isSuited(kind) ? 9 : isDragon(kind) ? 3 : 4;
    return numberOf(kind) == highest ? kind - highest + 1 : kind + 1;
}

void addDora(const Variant& variant, View& hand)
{
    // Two equal indicators make a tile count twice. Norths set aside count here too when a west is
    // the indicator.
    const auto count = [&](const TileList& indicators) {
        int found = 0;
        for (const Tile indicator : indicators)
            for (const Tile t : hand.all + hand.win.aside)
                found += kindOf(t) == doraOf(variant, indicator);
        return found;
    };
    hand.add(true, 9040, count(hand.win.indicators), "Dora");
    hand.add(hand.win.isRiichi, 9041, count(hand.win.hiddenIndicators), "Ura dora");
    hand.add(true, 9042, hand.countTiles([](Tile t) { return t > tile::Red; }), "Red fives");
    hand.add(true, 9043, int(hand.win.aside.size()), "Norths");
}

void scoreJapanese(const Variant& variant, View& hand)
{
    const Win& win = hand.win;
    // Returns before the other lines, so neither riichi nor dora raise these 13 points, which
    // already reach the end of the table in value().
    if (Shapes::orphans(win.tiles) == 13) return hand.add(true, 9020, 13, "Thirteen orphans");
    const auto anyRun = [&](auto test) {
        return hand.countSets([&](const Set& set) { return set.isRun && test(set); }) > 0;
    };
    const auto hasRuns = [&](int a, int b) { return hand.has(a, true) && hand.has(b, true); };
    // A number, to be added to points: 1 + closed is 2 for a closed hand and 1 for an open one.
    const int closed = hand.isClosed;

    hand.add(win.isRiichi, 9021, 1, "Riichi");
    hand.add(win.isOneShot, 9022, 1, "One shot");
    hand.add(closed && win.isSelfDrawn, 9023, 1, "Self-drawn with a closed hand");
    hand.add(win.isAfterKong, 9024, 1, "After a kong");
    hand.add(win.isRobbedKong, 9025, 1, "Robbing a kong");
    hand.add(win.isLastTile, 9026, 1, "Last tile");
    hand.add(hand.countTiles(isSimple) == hand.all.size(), 9027, 1, "All simples");
    hand.add(isPinfu(hand), 9028, 1, "Pinfu");
    hand.add(closed && anyRun([&](const Set& run) { return hand.sets.count(run) > 1; }), 9029, 1,
             "Twin chows");
    hand.addHonours(1);
    // Only a run of the first suit can find both others: from 12 it looks for 22 and 32.
    hand.add(anyRun([&](const Set& run) { return hasRuns(run.kind + 10, run.kind + 20); }), 9030, 1 + closed,
             "Three suits, one chow");
    hand.add(anyRun([&](const Set& run) {
                 return numberOf(run.kind) == 1 && hasRuns(run.kind + 3, run.kind + 6);
             }),
             9031, 1 + closed, "Straight");
    hand.add(hand.isAll(false), 9003, 2, "All pungs");
    hand.add(concealedPungs(hand) >= 3, 9032, 2, "Three concealed pungs");
    hand.add(hand.sets.isEmpty(), 9010, 2, "Seven pairs");
    hand.add(hand.hasOneSuitAtMost() && hand.hasHonours(), 9008, 2 + closed, "One suit with honours");
    hand.add(hand.hasOneSuitAtMost() && !hand.hasHonours(), 9009, 5 + closed, "One suit");
    // Dora cannot make a hand win. Added to an empty score they would hide from score() that there
    // is no yaku.
    if (!hand.score.isEmpty()) addDora(variant, hand);
}

std::optional<Score> scoreAmerican(const Win& win)
{
    std::optional<Score> best;
    for (const Groups::Pattern* pattern : Groups::fitting(win.melds)) {
        if (Groups::missing(*pattern, win.tiles, win.melds) > 0) continue;
        View hand(win, {});
        // Jokers have to go before the suits are compared: 81 is not suited and would pass for an
        // honour.
        const bool hadJokers = hand.all.removeIf(isJoker) > 0;
        hand.add(true, pattern->id, pattern->points, pattern->name);
        // Adds the sum so far, so this line and the next each double the hand: 25 points become 50
        // for one suit and then 100 without jokers.
        hand.add(hand.hasOneSuitAtMost() && !hand.hasHonours(), 9009, sum(hand.score), "One suit");
        hand.add(!hadJokers && !pattern->isPairs(), 9050, sum(hand.score), "No jokers");
        if (!best || sum(hand.score) > sum(*best)) best = hand.score;
    }
    return best;
}

}

std::optional<Score> score(const Variant& variant, const Win& win)
{
    if (variant.isAmerican()) return scoreAmerican(win);
    if (Shapes::missing(variant, win.tiles) > 0) return {};
    QList<Reading> readings = Shapes::readings(win.tiles);
    // The empty reading stands for seven pairs and thirteen orphans. Seven pairs such as
    // 11-11-12-12-13-13 and so on may also split into runs, so both views compete.
    if (readings.isEmpty() || (variant.hasSevenPairs && Shapes::isSevenPairs(win.tiles)))
        readings.append(Reading{});

    Score best;
    for (const Reading& reading : readings) {
        View hand(win, reading);
        if (variant.isJapanese())
            scoreJapanese(variant, hand);
        else
            scoreChinese(variant.prices, hand);
        if (sum(hand.score) > sum(best)) best = hand.score;
    }
    if (!best.isEmpty()) return best;
    if (variant.isJapanese()) return {};
    return Score{{9011, 0, "Plain hand"}};
}

int sum(const Score& score)
{
    int points = 0;
    for (const ScoreLine& line : score)
        points += line.points;
    return points;
}

int value(const Variant& variant, int points)
{
    static constexpr int byHan[] = {0,     1000,  2000,  4000,  8000,  8000,  12000,
                                    12000, 16000, 16000, 16000, 24000, 24000, 32000};
    if (variant.isAmerican()) return points;
    // More than 13 points pay no more than 13.
    if (variant.isJapanese()) return byHan[std::min(points, 13)];
    const Prices& prices = variant.prices;
    // With base 1 and limit 256, 3 points pay 8, and 8 points reach the limit. Ending the shift at
    // 16 keeps the bases of the variants within an int.
    return prices.limit ? std::min(prices.limit, prices.base << std::min(points, 16)) : prices.base + points;
}

}
