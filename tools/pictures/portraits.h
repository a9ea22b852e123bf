#pragma once

#include "drawing.h"

namespace mj {

// The twelve stock faces that a player can choose from.
QList<Drawing> portraits();

}
