/*
 * Gives the ready bars of all seats one shared mesh, which a seat's yaw swings about the middle of
 * the table to its own edge. A bar that is absent uses the same mesh, only hidden.
 */
#include "table/furniture/readygui.h"

#include "settings/vocabulary/enum.h"
#include "table/furniture/meshbuilder.h"
#include "table/tiles/texturepack.h"

namespace mj {

static Shape build()
{
    MeshBuilder builder;
    // The sides rise straight to 0.8 and then draw in up to 2, which bevels the upper edge. The
    // point at the end closes the top.
    builder.skin({MeshBuilder::outline(51, 3.3, 1, 0), MeshBuilder::outline(51, 3.3, 1, 0.8),
                  MeshBuilder::outline(50.4, 2.7, 1, 1.6), MeshBuilder::outline(49.4, 1.7, 1, 2),
                  MeshBuilder::outline(0, 0, 0, 2)},
                 TexturePack::middleTextureATF.part("bar"));
    return builder.take();
}

static const Shape& stick()
{
    // Built at the first call, from the atlas as it is then, and kept from there on.
    static const Shape shape = build();
    return shape;
}

ReadyGUI::ReadyGUI(const QString& side)
{
    // The own bar lies nearer the middle, where the first discards don't hide it.
    if (Enum::Side::SOUTH == side) position.z = 4.7;
    rotationY = Enum::Side::SOUTH == side  ? 180
                : Enum::Side::WEST == side ? -90
                : Enum::Side::EAST == side ? 90
                                           : 0;
}

MeshData ReadyGUI::mesh() const
{
    MeshData mesh = MeshData::of(*this, stick());
    // Only the offset from the middle is turned. For south it goes from z 73.2 to -73.2, and the
    // 4.7 from the constructor then makes it -68.5.
    mesh.position = mesh.position + Rotation::aboutY(rotationY) * Point3D{0, 0, 73.2};
    return mesh;
}

MeshData ReadyGUI::absent()
{
    return {.geometry = stick(), .position = {}, .degrees = {}, .visible = false};
}

}
