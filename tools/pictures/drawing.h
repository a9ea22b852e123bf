#pragma once

#include "ink.h"

#include <QImage>

#include <functional>

namespace mj {

// A named picture that can be made at any density.
struct Drawing {
    QString name;
    QSizeF size; // at 160 dots an inch
    std::function<void(QPainter&)> paint;
    QSizeF ground{100, 100}; // the units that `paint` draws in

    QImage at(qreal scale) const
    {
        QImage image((size * scale).toSize(), QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
        painter.scale(image.width() / ground.width(), image.height() / ground.height());
        paint(painter);
        return image;
    }
};

// Light, middle and dark of one metal.
struct Metal {
    QColor light, middle, dark;
};
inline const Metal gold{{0xff, 0xe9, 0x9a}, {0xe8, 0xb2, 0x3a}, {0x8f, 0x5c, 0x10}};
inline const Metal silver{{0xfa, 0xfc, 0xff}, {0xb9, 0xc3, 0xcc}, {0x56, 0x62, 0x6e}};
inline const Metal bronze{{0xf2, 0xc0, 0x8e}, {0xbd, 0x74, 0x3a}, {0x66, 0x34, 0x12}};
inline const Metal copper{{0xf6, 0xb4, 0x9a}, {0xc0, 0x5c, 0x3c}, {0x6e, 0x24, 0x14}};
inline const Metal diamond{{0xf0, 0xff, 0xff}, {0x86, 0xd2, 0xea}, {0x1e, 0x6a, 0x92}};

QBrush shine(const Metal& metal, const QRectF& area);

}
