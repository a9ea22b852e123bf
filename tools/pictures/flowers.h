#pragma once

#include "ink.h"

namespace mj {

// The art of flower 61 to 64, season 71 to 74 and the joker's cap, on a ground of 400 by 500, all below y =
// 150.
void paintFlowerArt(QPainter& painter, int kind, const Ink& ink);
void paintCap(QPainter& painter, const Ink& ink);

}
