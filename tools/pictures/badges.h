#pragma once

#include "drawing.h"

namespace mj {

// The small plain-named pictures: belts, crowns, laurels, medals, coins, winds and dice.
QList<Drawing> badges();

void paintChip(QPainter& painter);
void paintGoldCoin(QPainter& painter);
void paintSpots(QPainter& painter, int value); // of a die

}
