#pragma once

#include "table/tiles/tileposes.h"

namespace mj {

/// Sizes and switches that the four seats share. Lengths are table units, seen from the south seat. A change
/// shows when the tiles are laid out next.
class SeatSizes
{
public:
    /// The size of the hands' tiles, the same for all seats.
    static double SCALE() { return s_scale; }
    static void setSCALE(double scale);
    static constexpr double SCALE_FLOWER = 1.2;
    /// Whether the hands stand on racks.
    static bool hasSupports() { return s_hasSupports; }
    static void setHasSupports(bool on);
    static bool isPellis() { return s_isPellis; }
    static void setIsPellis(bool on);
    /// Each player has two hands: w belongs to s, e to n.
    static inline bool doubleDackMode = false;
    /// During a Charleston the melded rows lie in the middle.
    static inline bool meldedInCenter = false;

    static double pitchAngleC() { return s_hasSupports ? 15 : 0; }
    static double pitchAngleM() { return pitchAngleC(); }
    static constexpr double concealedAngle = 25;
    static bool alignTop() { return s_hasSupports; }

    /// Recomputes the sizes below; call it after those in Tile3D have changed.
    static void updateDimensions();

    /// A tile of the hand: width, length, thickness and gap. Names that end in 2 are half of that.
    static inline double TW, TH, TD, TS, TW2, TH2, TD2, TS2;
    static inline double TWH2;
    /// The same sizes for a flower.
    static inline double FW, FH, FD, FS, FW2, FH2, FD2, FS2;
    /// Where the rows begin.
    static inline double startX, startZ, startXflowers, startZflowers;

    static const TilePoses& poses() { return s_poses; }

private:
    static inline double s_scale = 1.6;
    static inline bool s_hasSupports = false;
    static inline bool s_isPellis = false;
    static inline TilePoses s_poses;
};

}
