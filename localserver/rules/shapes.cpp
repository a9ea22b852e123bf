/*
 * Measures how far concealed tiles are from a win, and splits complete hands into sets and a pair.
 * The recursive searches change one Counts in place and have to restore it before they return. For
 * the distance, explore() rates each suit by itself, since no set crosses suits, and
 * missingForSets() joins the results; read() instead lists exact splits, with no tile left over.
 * missing() takes the least over the forms of hand that the variant allows, and waits() tries out
 * tiles with it.
 */
#include "localserver/rules/shapes.h"

#include <algorithm>

namespace mj::server::Shapes {

namespace {

constexpr int FirstKind = 11, LastKind = 54, MostSets = 5;

/// How many there are of each kind. Flowers fit nowhere and are not counted.
struct Counts {
    explicit Counts(const TileList& tiles)
    {
        for (const Tile t : tiles)
            if (kindOf(t) <= LastKind) ++of[kindOf(t)];
    }
    int of[LastKind + 3] = {};

    // Dragons and winds have neighbouring numbers too, but make no runs. No run leaves its suit
    // either, as there is no tile of kind 20 or 30.
    bool hasRun(int kind) const { return isSuited(kind) && of[kind] && of[kind + 1] && of[kind + 2]; }
    void add(const Set& set, int sign)
    {
        for (int i = 0; i < 3; ++i)
            of[set.kind + (set.isRun ? i : 0)] += sign;
    }
    int pairs() const
    {
        return int(std::count_if(of, of + LastKind + 1, [](int n) { return n >= 2; }));
    }
    int kinds() const
    {
        return int(std::count_if(of, of + LastKind + 1, [](int n) { return n > 0; }));
    }
};

/// The most progress that tiles make, by whether they give the pair and by the number of sets that they
/// begin. A set counts 2; two tiles of a set count 1, and so does the pair.
struct Progress {
    // A number of sets that was not reached keeps 0, like sets without a tile yet. So three begun
    // sets worth 6 still give 6 for four once the suits are added.
    int best[2][MostSets + 1] = {};

    void note(int pair, int sets, int value) { best[pair][sets] = std::max(best[pair][sets], value); }
    Progress operator+(const Progress& other) const
    {
        Progress sum;
        for (int mine = 0; mine <= MostSets; ++mine)
            for (int his = 0; mine + his <= MostSets; ++his) {
                sum.note(0, mine + his, best[0][mine] + other.best[0][his]);
                sum.note(1, mine + his, best[1][mine] + other.best[0][his]);
                sum.note(1, mine + his, best[0][mine] + other.best[1][his]);
            }
        return sum;
    }
};

/// Tries every use of the tiles of one suit, from a kind upwards.
void explore(Counts& counts, int kind, int pair, int sets, int value, Progress& progress)
{
    while (numberOf(kind) != 0 && kind <= LastKind && counts.of[kind] == 0)
        ++kind;
    if (numberOf(kind) == 0 || kind > LastKind) return progress.note(pair, sets, value);

    const auto use = [&](std::initializer_list<int> steps, bool asPair) {
        // Each step takes its tile even after one was lacking, so that the loop at the end can
        // give all of them back. Counts may be negative in between.
        bool isThere = asPair || sets < MostSets;
        for (const int step : steps)
            isThere &= counts.of[kind + step]-- > 0;
        // Stays at this kind, as more of its tiles may be left.
        if (isThere)
            explore(counts, kind, pair + asPair, sets + !asPair, value + int(steps.size()) - 1, progress);
        for (const int step : steps)
            ++counts.of[kind + step];
    };
    use({0, 0, 0}, false);
    use({0, 0}, false);
    if (!pair) use({0, 0}, true);
    if (isSuited(kind) && numberOf(kind) < 9) {
        use({0, 1, 2}, false);
        use({0, 1}, false);
        use({0, 2}, false);
    }
    // Leaves what remains of this kind unused.
    explore(counts, kind + 1, pair, sets, value, progress);
}

int missingForSets(Counts counts, int sets)
{
    Progress whole;
    for (int first = FirstKind; first <= LastKind; first += 10) {
        Progress suit;
        explore(counts, first, 0, 0, 0, suit);
        whole = whole + suit;
    }
    // Four sets and a pair are worth 9. Four sets and a single tile reach 8, so 1 is missing.
    return 2 * sets + 1 - std::max(whole.best[0][sets], whole.best[1][sets]);
}

int missingForOrphans(TileList tiles)
{
    tiles.removeIf(isSimple);
    const Counts counts(tiles);
    return 14 - counts.kinds() - (counts.pairs() > 0);
}

void read(Counts& counts, Reading& reading, QList<Reading>& found)
{
    int kind = FirstKind;
    while (kind <= LastKind && counts.of[kind] == 0)
        ++kind;
    if (kind > LastKind) return found.append(reading);
    // The lowest tile left has to start a pung or a run, as nothing below it remains; if it can do
    // neither, this way ends without a reading. Three each of 11, 12 and 13 give two readings:
    // three pungs, or three equal runs.
    for (const Set set : {Set{kind, false}, Set{kind, true}}) {
        if (set.isRun ? !counts.hasRun(kind) : counts.of[kind] < 3) continue;
        counts.add(set, -1);
        reading.sets.append(set);
        read(counts, reading, found);
        reading.sets.removeLast();
        counts.add(set, 1);
    }
}

}

int missing(const Variant& variant, const TileList& tiles)
{
    const Counts counts(tiles);
    int least = missingForSets(counts, int(tiles.size()) / 3);
    // Fewer tiles mean that melds lie on the table, which rules out the two forms below.
    if (tiles.size() < variant.handSize()) return least;
    // Four equal tiles are one pair, so seven kinds are needed as well: six pairs and a third tile
    // of one of them lack 2, not 1.
    if (variant.hasSevenPairs) least = std::min(least, 7 - counts.pairs() + std::max(0, 7 - counts.kinds()));
    if (variant.isJapanese()) least = std::min(least, missingForOrphans(tiles));
    return least;
}

TileList waits(const Variant& variant, const TileList& tiles)
{
    TileList kinds;
    if (missing(variant, tiles) > 1) return kinds;
    const Counts counts(tiles);
    for (const Tile t : variant.tiles(false)) {
        const int kind = kindOf(t);
        // Whoever holds all four of a kind cannot wait for it.
        if (!kinds.contains(kind) && counts.of[kind] < 4) kinds.append(kind);
    }
    kinds.removeIf([&](int kind) { return missing(variant, tiles + TileList{kind}) > 0; });
    return kinds;
}

bool isSevenPairs(const TileList& tiles)
{
    return Counts(tiles).pairs() == 7;
}

int orphans(const TileList& tiles)
{
    TileList outer = tiles;
    outer.removeIf(isSimple);
    return Counts(outer).kinds();
}

QList<Reading> readings(const TileList& tiles)
{
    QList<Reading> found;
    // Counts overlooks flowers, so the other tiles could pass for a complete hand.
    if (std::any_of(tiles.begin(), tiles.end(), isFlower)) return found;
    Counts counts(tiles);
    for (int kind = FirstKind; kind <= LastKind; ++kind) {
        if (counts.of[kind] < 2) continue;
        counts.of[kind] -= 2;
        Reading reading{kind};
        read(counts, reading, found);
        counts.of[kind] += 2;
    }
    return found;
}

}
