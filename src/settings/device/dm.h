#pragma once

#include "base/name.h"

/// Directions and corners as the controls of the game screen name them.
namespace mj::DM {

namespace Direction {
inline constexpr Name UP{u"Up"};
inline constexpr Name DOWN{u"Down"};
inline constexpr Name LEFT{u"Left"};
inline constexpr Name RIGHT{u"Right"};
}

namespace Position {
inline constexpr Name TOP_LEFT{u"TopLeft"};
inline constexpr Name TOP_RIGHT{u"TopRight"};
inline constexpr Name BOTTOM_LEFT{u"BottomLeft"};
inline constexpr Name BOTTOM_RIGHT{u"BottomRight"};
}

}
