#pragma once

#include "ink.h"

namespace mj {

// The birds that stand for one bamboo, and the dragons of the American set, on a ground of 400 by 500.
void paintSparrow(QPainter& painter, const Ink& ink);
void paintPeacock(QPainter& painter, const Ink& ink);
void paintDragon(QPainter& painter, QColor colour, QColor flame);

}
