#pragma once

#include <QImage>
#include <QList>

namespace mj {

// Named pictures side by side on felt, each fitted into a cell of the given size.
QImage contactSheet(const QList<std::pair<QString, QImage>>& pictures, QSize cell, int columns);

// All faces of a style on their tiles, at 160 pixels and at 40.
QImage tileSheet(int style);

}
