/*
 * Tells whether the ways to declare a combination belong to more than one hand.
 */
#include "models/game/chooseroptionsset.h"

#include "base/stringutil.h"

#include <algorithm>

namespace mj {

bool ChooserOptionsSet::multipleHands() const
{
    // Comparing with the first is enough: if none differs from it, all are alike.
    return std::any_of(options.begin(), options.end(), [&](const ChooserOptionVO& option) {
        return !sameText(option.userLocation, options.first().userLocation);
    });
}

}
