#pragma once

#include "table/tiles/tileposition.h"

#include <QString>

namespace mj {

/// Where the tiles of the wall stand. Shared by all walls.
class WallSizes
{
public:
    static double SCALE() { return s_scale; }
    static void setSCALE(double scale);
    /// Follows the sizes in Tile3D.
    static void updateDimensions();

    /// The length of a side.
    static constexpr double SideLength = 438;
    /// From the board's centre to the line of a side, and along it to the first stack.
    static constexpr double startV = 243;
    static inline double startH;
    /// The length and the thickness of a tile, and the distance of the stacks.
    static inline double TH, TD, pitch;

    /// The place of a tile on its side (even: lower tier), moved away from the centre. Without a tilt.
    static TilePosition place(const QString& side, int index, double outward = 0);
    /// The same under the table.
    static TilePosition hiddenPlace(const QString& side, int index);

private:
    static inline double s_scale = 1.24;
};

}
