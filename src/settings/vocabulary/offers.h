/*
 * Constants that describe a purchase offer: text names for its type, and integer codes for its
 * status, of which NOT_ACTIVE alone is below zero.
 */
#pragma once

#include "base/name.h"

/// Purchase offers.
namespace mj::Offers {

namespace Type {
inline constexpr Name Basic{u"Basic"};
inline constexpr Name Special20Pc{u"Special20Pc"};
inline constexpr Name YearlyMembership{u"YearlyMembership"};
inline constexpr Name AnyMembership{u"AnyMembership"};
inline constexpr Name MembershipSale{u"MembershipSale"};
}

namespace Status {
inline constexpr int NOT_ACTIVE = -1;
inline constexpr int JUST_ACTIVATED = 0;
inline constexpr int IS_ACTIVE = 1;
inline constexpr int EXPIRED = 2;
}

}
