#pragma once

#include "drawing.h"

namespace mj {

// The pictures drawn for a screen of 640 dots an inch and scaled down when they are used.
QList<Drawing> icons();

// Pictures for a cashier or lobby that are asked for by a plain name.
QList<Drawing> lobbyArt();

void paintNoImage(QPainter& painter);

}
