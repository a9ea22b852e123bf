#pragma once

#include "ink.h"

#include <QImage>

namespace mj {

enum class FaceStyle { Classic, Tournament, BigNumbers, Japanese, American };

// One face: what stands on the tile, without the tile. The ground is 400 by 500.
struct TileFace {
    FaceStyle style;
    int kind; // 11 to 19 bamboo, 21 to 29 characters, 31 to 39 circles, 41 dragons, 51 winds, 61 flowers, 71
              // seasons, 81 joker
    bool red = false;

    QString name() const;
    void paint(QPainter& painter) const;
    QImage picture(QSize size) const;

    static constexpr QSizeF ground{400, 500};
    static QString prefix(FaceStyle style);
    static QList<TileFace> all(FaceStyle style);
};

// The tile that shows no face: a quiet lattice.
QImage unknownFace(QSize size);

}
