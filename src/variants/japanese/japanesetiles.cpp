/*
 * Answers questions about kinds by arithmetic alone, with the last digit as the place within a
 * suit or ring.
 */
#include "variants/japanese/japanesetiles.h"

#include "settings/vocabulary/tiles.h"

namespace mj::JapaneseTiles {

int doraOf(int indicator)
{
    const int number = indicator % 10;
    // 15 gives 16, and 19 wraps round to 11.
    if (indicator >= 11 && indicator <= 39) return number == 9 ? indicator - 8 : indicator + 1;
    if (indicator >= 41 && indicator <= 49)
        return indicator == Tiles::DRAGON_WHITE ? Tiles::DRAGON_GREEN : indicator + 1;
    // A ring of four: 54 goes back to 51.
    if (indicator >= 51 && indicator <= 79) return number == 4 ? indicator - 3 : indicator + 1;
    return indicator;
}

Kuikae kuikae(const QList<int>& hand, int claimed, int chows)
{
    enum { ClaimedIsHighest = 1, ClaimedIsLowest = 4 };
    if (!chows || claimed < 11 || claimed > 39 || hand.size() != 4 || !hand.contains(claimed))
        return Kuikae::Free;
    const int number = claimed % 10;
    // Holding 11, 12, 13, 14 and claiming 11 would leave 11 and 14, and either discard is a swap.
    // The limits on number keep the other end within the suit.
    const bool holdsOtherEnd = (chows == ClaimedIsLowest && number <= 6 && hand.contains(claimed + 3)) ||
                               (chows == ClaimedIsHighest && number >= 4 && hand.contains(claimed - 3));
    return holdsOtherEnd || hand.count(claimed) == 2 ? Kuikae::Refuse : Kuikae::LockTwin;
}

}
