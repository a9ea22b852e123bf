#pragma once

#include "table/space/tableobject.h"
#include "table/tiles/geometry.h"

#include <QObject>
#include <QPointer>

#include <memory>

namespace mj {

using Shape = std::shared_ptr<const Geometry>;

/// A thing on the table that is no tile, as the stage draws it.
struct MeshData {
    enum class Picture {
        Middle, ///< TexturePack::middleTextureATF
        Dice,   ///< TexturePack::uvDice
        View    ///< the view below, a part of the game screen
    };

    /// As the shapes of tiles: right-handed, v upwards. Another pointer when the shape or its cut of the
    /// picture has changed.
    Shape geometry;
    Picture picture = Picture::Middle;
    QPointer<QObject> view = nullptr;
    /// In the table's frame, within its container.
    Point3D position;
    /// About X, Y and Z, as Rotation::of.
    Rotation::Vector degrees;
    bool visible = true;
    double brightness = 1;
    /// Lets the table shine through.
    bool blended = false;

    bool operator==(const MeshData&) const = default;

    static MeshData of(const TableObject& place, Shape geometry, Picture picture = Picture::Middle)
    {
        return {.geometry = std::move(geometry),
                .picture = picture,
                .position = place.position,
                .degrees = {place.rotationX, place.rotationY, 0},
                .visible = place.visible};
    }
};

}
