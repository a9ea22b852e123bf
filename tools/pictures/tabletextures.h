#pragma once

#include <QImage>

namespace mj {

// The centre block: wind labels, turn arrows and digits in the places that the table's switching counts on.
// `regions` receives the description of every cell.
QImage centreBlock(QByteArray& regions);

// Rim wood in the upper three quarters (it repeats from left to right), the ground of the wall below.
QImage board();

// Six faces in two rows of three, 1 to 6; the second picture says where they shine.
QImage diceFaces();
QImage diceShine();

}
