#pragma once

#include "settings/vocabulary/enum.h"

/// Kinds of tiles: the last two digits of a tile's full id.
namespace mj::Tiles {

inline constexpr int DRAGON_GREEN = 41;
inline constexpr int DRAGON_RED = 42;
inline constexpr int DRAGON_WHITE = 43;
inline constexpr int WIND_EAST = 51;
inline constexpr int WIND_SOUTH = 52;
inline constexpr int WIND_WEST = 53;
inline constexpr int WIND_NORTH = 54;
/// The first of the flowers.
inline constexpr int FLOWER_ = 61;
inline constexpr int JOKER = 81;

/// The wind of a seat side, -1 for any other text.
inline int getWindIdBySide(const QString& side)
{
    if (Enum::Side::EAST == side) return WIND_EAST;
    if (Enum::Side::SOUTH == side) return WIND_SOUTH;
    if (Enum::Side::WEST == side) return WIND_WEST;
    if (Enum::Side::NORTH == side) return WIND_NORTH;
    return -1;
}

}
