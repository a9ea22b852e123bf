#pragma once

#include "base/name.h"

/// What a player is doing, the first field of the online state that the server keeps for him.
namespace mj::OnlinePlayerStatus {

inline constexpr Name AVAILABLE{u"A"};
inline constexpr Name FREE{u"F"};
inline constexpr Name WAITING{u"W"};
inline constexpr Name WATCHING{u"S"};
inline constexpr Name PLAYING{u"P"};

}
