#pragma once

#include "ink.h"

#include <QImage>

namespace mj {

// The skin of a tile's body, 128 by 66 units: the ivory front (54 wide), the back (54 wide), and the strip
// that runs down the sides from the front to the back (20 wide).
struct TileBack {
    int theme;

    QImage picture(int width) const;

    static constexpr QSizeF ground{128, 66};
    static constexpr QRectF front{0, 0, 54, 66}, back{54, 0, 54, 66}, side{108, 0, 20, 66};
    static const QList<int>& themes();
};

// An ivory tile seen from the front, for pictures that show a face outside the table.
QImage tileBackground(QSize size);

}
