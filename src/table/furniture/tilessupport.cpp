/*
 * Places the rack of a seat and gives all racks one shared mesh. The mesh is a profile drawn along
 * X from 0, so a rack's position is its beginning and not its middle. The racks listen to one
 * static dispatcher, through which a change of the double mode has each of them placed again.
 */
#include "table/furniture/tilessupport.h"

#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "table/furniture/meshbuilder.h"
#include "table/tiles/texturepack.h"
#include "table/tiles/tile3d.h"

namespace mj {

static constexpr double RackLength = 700;
static constexpr int RackPictures = 12;

/// From the player inward: the back, the slope that the tiles lean on, their ledge and its lip.
static Shape rack()
{
    static constexpr Point3D profile[] = {{0, 0, -25}, {0, 18, -22}, {0, 18, -16}, {0, 3, -4},
                                          {0, 3, 20},  {0, 6, 22},   {0, 0, 25}};
    const QRectF picture = TexturePack::middleTextureATF.part("rack");
    const std::array<QPointF, 4> grain{picture.topLeft(), picture.topRight(), picture.bottomRight(),
                                       picture.bottomLeft()};
    // Each piece is about 58.3 long and shows the whole picture, which so repeats along the rack
    // instead of being stretched.
    const Point3D piece{RackLength / RackPictures, 0, 0};
    MeshBuilder builder;
    for (int i = 0; i < RackPictures; ++i)
        for (size_t edge = 1; edge < std::size(profile); ++edge) {
            const Point3D front = profile[edge - 1] + piece * i;
            const Point3D back = profile[edge] + piece * i;
            // The profile runs towards greater z, so this order is clockwise from above, the side
            // that shows.
            builder.quad({back, back + piece, front + piece, front}, grain);
        }
    // Its two ends, a strip under each edge of the profile.
    const Point3D length{RackLength, 0, 0};
    for (size_t edge = 1; edge < std::size(profile); ++edge) {
        const Point3D front = profile[edge - 1], back = profile[edge];
        const Point3D frontFoot{0, -1, front.z}, backFoot{0, -1, back.z};
        builder.quad({back, front, frontFoot, backFoot}, grain);
        // The far end faces the other way, so its corners run in the opposite order.
        builder.quad({front + length, back + length, backFoot + length, frontFoot + length}, grain);
    }
    return builder.take();
}

EventDispatcher& TilesSupport::edispatcher()
{
    static EventDispatcher dispatcher;
    return dispatcher;
}

void TilesSupport::setDoubleDackMode(bool on)
{
    // Stored before the dispatch, since place() reads it while the event is delivered.
    s_doubleDackMode = on;
    edispatcher().dispatch(ActionEvent(ActionEvent::ACTION, "doubleDeckModeChanged"));
}

TilesSupport::TilesSupport(const QString& side)
    : side(side)
{
    place();
    // The event's text is not looked at: whatever ACTION comes, the rack is placed anew.
    edispatcher().listen(ActionEvent::ACTION, this, [this](Event&) { place(); });
}

void TilesSupport::place()
{
    using namespace Enum::Side;
    // The start as seen from the south seat. The turn below is about the middle of the table, so
    // the same values serve the other seats.
    Point3D start{-Tile3D::BOARD_W / 2 + (isPellis ? 50 : 120), 0, -Tile3D::BOARD_H / 2 + 90};
    if (s_doubleDackMode) {
        // South and west now share one edge with the same yaw, their racks 60 apart in depth;
        // north and east share the opposite edge.
        start.z += SOUTH == side || NORTH == side ? 30 : -30;
        rotationY = SOUTH == side || WEST == side ? 0 : 180;
    } else
        rotationY = SOUTH == side ? 0 : WEST == side ? 90 : NORTH == side ? 180 : -90;
    position = Rotation::aboutY(rotationY) * start;
}

MeshData TilesSupport::mesh() const
{
    static const Shape shape = rack();
    return MeshData::of(*this, shape);
}

}
