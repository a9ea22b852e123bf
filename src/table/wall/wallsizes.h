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
    /// Recomputes the sizes below; call it after those in Tile3D have changed.
    static void updateDimensions();

    /// The length of a side.
    static constexpr double SideLength = 438;
    /// startV is the distance from the board's centre to a side of the wall, startH that from the middle of
    /// the side to its first stack.
    static constexpr double startV = 243;
    static inline double startH;
    /// A tile's length (TH) and thickness (TD), and the distance from one stack to the next.
    static inline double TH, TD, pitch;

    /// Where tile `index` of a side lies, even indexes in the lower tier; `outward` moves it away from the
    /// centre.
    static TilePosition place(const QString& side, int index, double outward = 0);
    /// Where that tile waits under the table while the wall is put away.
    static TilePosition hiddenPlace(const QString& side, int index);

private:
    static inline double s_scale = 1.24;
};

}
