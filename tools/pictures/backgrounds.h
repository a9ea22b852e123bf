#pragma once

#include <QImage>

namespace mj {

inline constexpr int backgroundCount = 7;

// What lies behind the table; 0 is the plain green felt.
QImage tableGround(int number, QSize size);

QImage appGround(QSize size);
QImage splash(QSize size);

}
