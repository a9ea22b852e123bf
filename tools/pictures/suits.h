#pragma once

#include "ink.h"

namespace mj {

// The suit tiles on a ground of 400 by 500, numbers 1 to 9.
void paintBamboo(QPainter& painter, int number, const Ink& ink, bool peacock);
void paintCharacter(QPainter& painter, int number, const Ink& ink);
void paintCircles(QPainter& painter, int number, const Ink& ink);

}
