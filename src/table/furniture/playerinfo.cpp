#include "table/furniture/playerinfo.h"

#include "settings/vocabulary/enum.h"
#include "table/furniture/meshbuilder.h"

namespace mj {

PlayerInfo::PlayerInfo(const QString& side)
{
    struct Place {
        Name side;
        double x, z, yaw;
    };
    // The own plate lies in front of the hand, where no melds go: behind it, it couldn't be seen.
    // The west one ends before the own hand hides its points. The north one is read from the south.
    static constexpr Place places[] = {{Enum::Side::SOUTH, -152, -361, 0},
                                       {Enum::Side::WEST, -280, -128, 90},
                                       {Enum::Side::NORTH, -160, 290, 0},
                                       {Enum::Side::EAST, 280, 160, -90}};
    for (const Place& place : places) {
        if (place.side != side) continue;
        position = {place.x, 2, place.z};
        rotationY = place.yaw;
    }
}

static Shape plate()
{
    MeshBuilder builder;
    builder.flat({}, 256, 24, 0, {0, 0, 1, 1});
    return builder.take();
}

MeshData PlayerInfo::mesh() const
{
    static const Shape shape = plate();
    MeshData mesh = MeshData::of(*this, shape, MeshData::Picture::View);
    mesh.view = m_view;
    mesh.visible = m_view;
    mesh.blended = true;
    return mesh;
}

}
