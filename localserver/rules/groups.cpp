/*
 * Measures how far a hand is from patterns made of equal tiles. fitting() picks the patterns that
 * the melds allow, and missing() counts the tiles still lacking, for one pattern or as the least
 * over all that fit.
 */
#include "localserver/rules/groups.h"

#include <optional>

namespace mj::server::Groups {

namespace {

constexpr Pattern patterns[] = {{9051, "Seven pairs", 50, {2, 2, 2, 2, 2, 2, 2}},
                                {9052, "Two sextets and a pair", 50, {2, 6, 6}},
                                {9053, "Two quints and a kong", 40, {4, 5, 5}},
                                {9054, "Three kongs and a pair", 25, {2, 4, 4, 4}},
                                {9055, "Two pungs and two kongs", 25, {3, 3, 4, 4}}};
/// No pattern but the pairs has more groups, so only the most numerous kinds matter.
constexpr int MostGroups = 4;
constexpr int Kinds = tile::FirstFlower + 1;

/// The groups that the concealed tiles have to make; none when the melds don't fit.
std::optional<QList<int>> sizesLeft(const Pattern& pattern, const QList<Meld>& melds)
{
    QList<int> sizes(std::begin(pattern.sizes), std::end(pattern.sizes));
    sizes.removeAll(0);
    // Each meld uses up one group of its own size: two kongs fit "Two pungs and two kongs", but
    // not "Two quints and a kong".
    for (const Meld& meld : melds)
        if (!sizes.removeOne(meld.size())) return {};
    return sizes;
}

// Tries every kind for the current group and recurses for the others, then puts the tiles back for
// the next try. Jokers fill groups of three or more, never a pair: three tiles and a joker
// complete a kong, but one tile and a joker still lack one for a pair.
int leastMissing(const int* size, const int* end, int* counts, int jokers)
{
    if (size == end) return 0;
    int least = Hopeless;
    for (int kind = 0; kind < MostGroups; ++kind) {
        const int real = std::min(counts[kind], *size);
        const int wild = *size > 2 ? std::min(jokers, *size - real) : 0;
        counts[kind] -= real;
        least = std::min(least, *size - real - wild + leastMissing(size + 1, end, counts, jokers - wild));
        counts[kind] += real;
    }
    return least;
}

}

QList<const Pattern*> fitting(const QList<Meld>& melds)
{
    QList<const Pattern*> found;
    for (const Pattern& pattern : patterns)
        if (sizesLeft(pattern, melds)) found.append(&pattern);
    return found;
}

int missing(const Pattern& pattern, const TileList& tiles, const QList<Meld>& melds)
{
    int counts[Kinds] = {};
    int jokers = 0;
    for (const Tile t : tiles)
        ++(isJoker(t) ? jokers : counts[groupOf(t)]);
    if (pattern.isPairs()) {
        int pairs = 0, singles = 0;
        for (const int count : counts) {
            pairs += count / 2;
            singles += count % 2;
        }
        // Singles help only where a pair is still open: five pairs and three singles give 14 - 10
        // - 2 = 2. Four equal tiles count as two pairs, and jokers as nothing.
        return 14 - 2 * pairs - std::min(singles, 7 - pairs);
    }
    std::partial_sort(counts, counts + MostGroups, counts + Kinds, std::greater());
    // The pattern must fit the melds, or there is no value to take.
    const QList<int> sizes = sizesLeft(pattern, melds).value();
    return leastMissing(sizes.constData(), sizes.constData() + sizes.size(), counts, jokers);
}

int missing(const TileList& tiles, const QList<Meld>& melds)
{
    // Stays Hopeless when no pattern fits the melds.
    int least = Hopeless;
    for (const Pattern* pattern : fitting(melds))
        least = std::min(least, missing(*pattern, tiles, melds));
    return least;
}

}
