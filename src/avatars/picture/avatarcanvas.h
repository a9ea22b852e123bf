#pragma once

#include "avatars/parts/avatarpart.h"

#include <QImage>

/// Draws players' pictures; safe on any thread.
namespace mj::AvatarCanvas {

inline constexpr QSize Size{70, 90};
/// The modelling stage, on which parts are placed.
inline constexpr QSize SWH{360, 450};
/// Pixels for each of the canvas when parts are drawn: they stay sharp on a dense screen.
inline constexpr int Density = 3;

/// The middle of a picture, as large as the size lets it be.
QImage portrait(const QImage& picture, const QSize& size = Size);
/// A small one at its own size in the top left corner, a larger one as a portrait.
QImage ofPicture(const QImage& picture);
/// Stacked by their groups, placed and tinted. The parts of an old avatar are enlarged.
QImage ofParts(QList<AvatarPart> parts, bool isOld);

}
