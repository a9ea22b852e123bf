/*
 * Computes the place in the wall where the draws begin, counting two places to a stack and
 * wrapping round the four sides.
 */
#include "variants/rules/variantrules.h"

#include <QStringList>

namespace mj {

int VariantRules::startPoint(int wallLength, const QString& dealerSide, const QString& dice) const
{
    const auto die = [&](int index) { return dice.mid(index, 1).toInt(); };
    // The sides in the order of the wall's places.
    const int dealer = int(QStringList{"w", "s", "e", "n"}.indexOf(dealerSide));
    const int thrown = die(0) + die(1) + (wallBreak == Break::ThreeDice ? die(2) : 0);
    // The count begins with the dealer, so a throw of 5 comes back to him.
    const int side = wallBreak == Break::DealersWall ? dealer : (dealer + thrown - 1) % 4;
    const int stacksBack = thrown + (wallBreak == Break::TwoPairs ? die(2) + die(3) : 0);
    // Take 17 stacks, dealer "e" and dice "3512" with two pairs: thrown is 8, side (2 + 8 - 1) % 4
    // = 1, stacksBack 8 + 3 = 11, and the place 68 - 22 = 46.
    const int place = 2 * wallLength * (side + 1) - 2 * stacksBack;
    // Side 0 with 24 stacks back gives 34 - 48 = -14, which wraps to 122 of the 136 places.
    return place < 0 ? place + 8 * wallLength : place;
}

}
