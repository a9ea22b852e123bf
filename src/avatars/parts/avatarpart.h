#pragma once

#include <QList>
#include <QPointF>
#include <QRectF>

namespace mj {

/// One layer of a part's drawing, as an SVG document of its own.
struct AvatarPartChild {
    QByteArray drawing;
    /// Pieces take the avatar's colours; the other layers keep their own.
    bool isPiece = false;
    /// What of the piece lies behind all other parts, such as long hair; may be empty.
    QByteArray back;
};

/// One part of an avatar: its drawing from the archive, and what the avatar's description says of it.
struct AvatarPart {
    int id = 0;
    /// Around the part's origin, in units of the modelling stage.
    QRectF bounds;
    QList<AvatarPartChild> childs;

    QPointF pos;
    QPointF scale;
    int group = -1;
    QList<quint32> colorObject;
};

}
