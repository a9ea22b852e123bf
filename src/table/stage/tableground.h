#pragma once

#include "table/tiles/geometry.h"

#include <QImage>

namespace mj {

/// What the tiles lie on: the felt with its openings, the rim around it and the strips under the wall. All of
/// it shares one picture.
struct TableGround {
    TableGround() = delete;

    /// Half of the opening in the middle, which the centre block covers.
    static constexpr int MiddleEdge = 80;

    /// Felt and rim. Open in the middle and where the wall comes up.
    static Geometry board();
    /// Looks like the board with its lids and the centre block in place, and has nothing beneath them to
    /// draw.
    static Geometry closedBoard();
    /// The lids of the wall's openings.
    static Geometry strips();
    /// What lies around the table; u is how much light falls there.
    static Geometry surroundings();
    /// Felt under a lamp, and wood; both are cut from the table's board texture.
    static QImage picture(const QImage& boardTexture);
};

}
