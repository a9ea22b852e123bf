/*
 * Runs a Bullet world in which the tiles of a row are boxes that fall through the table's opening.
 * The constructor adds the table and the boxes. step() advances the world and writes the places of
 * the boxes back to the tiles; pull() then sets the forces for the next step. Tiles are held
 * weakly: the box of a deleted tile stays in the world but is passed over.
 */
#include "table/furniture/tilephysics.h"

#include "base/failure.h"
#include "table/tiles/gametile.h"

namespace mj {

// In physics units, so 20000 of the table's units per second squared.
static constexpr double Gravity = 200;
static constexpr double TileMass = 0.1;
static constexpr double TileFriction = 0.3;
static constexpr double PullForce = 14;
/// Tiles nearer to the middle than this fall by themselves.
static constexpr double PullZone = 70;

TilePhysics::TilePhysics(const TileRow& tiles)
{
    m_world.setGravity({0, btScalar(-Gravity), 0});
    m_world.addRigidBody(&m_table.body());
    for (GameTile* tile : tiles)
        add(tile);
}

TilePhysics::~TilePhysics()
{
    // The boxes and the table are declared after the world and so destroyed before it. Bodies left
    // in it would be dangling pointers by then.
    for (const auto& box : m_boxes)
        m_world.removeRigidBody(box->body.get());
    m_world.removeRigidBody(&m_table.body());
}

void TilePhysics::add(GameTile* tile)
{
    const TilePosition& at = tile->tile3D.position();
    const Rotation turn = Rotation::of(at.xRotation, at.yRotation, at.zRotation);
    const Point3D right = turn * Point3D{1, 0, 0};
    const Point3D up = turn * Point3D{0, 1, 0};
    const Point3D forward = turn * Point3D{0, 0, 1};
    // A sum is not finite as soon as one part of it isn't, so one test covers the place, the turn
    // and the scale.
    const double size = at.x + at.y + at.z + right.x + up.y + forward.z + at.scale;
    if (!std::isfinite(size) || at.scale <= 0) throw Failure("a tile is nowhere: " + tile->toString());

    // The matrix takes its values row by row, while the tile's axes are its columns. step() reads
    // them back as columns.
    const btMatrix3x3 rows(btScalar(right.x), btScalar(up.x), btScalar(forward.x), btScalar(right.y),
                           btScalar(up.y), btScalar(forward.y), btScalar(right.z), btScalar(up.z),
                           btScalar(forward.z));
    // On the heap, as the body points to the shape beside it, which must not move when m_boxes
    // grows.
    auto box = std::make_unique<Box>(
        Box{tile, Physics::box(Point3D{Tile3D::WIDTH, Tile3D::HEIGHT, Tile3D::DEPTH} * at.scale), {}});
    box->body = Physics::body(box->shape, TileMass, TileFriction,
                              btTransform(rows, Physics::vector({at.x, at.y, at.z})));
    // One that lies still has to feel the pull too.
    box->body->setActivationState(DISABLE_DEACTIVATION);
    m_world.addRigidBody(box->body.get());
    m_boxes.push_back(std::move(box));
}

void TilePhysics::step()
{
    constexpr btScalar frame = 1 / btScalar(60);
    m_collector.update();
    // The time passed equals the fixed step, so each call makes one whole step.
    m_world.stepSimulation(frame, 1, frame);
    for (const auto& box : m_boxes) {
        if (!box->tile) continue;
        const btTransform& now = box->body->getWorldTransform();
        const Point3D at = Physics::point(now.getOrigin());
        const btMatrix3x3& rows = now.getBasis();
        const auto axis = [&](int i) {
            const btVector3 column = rows.getColumn(i);
            return Rotation::Vector{column.x(), column.y(), column.z()};
        };
        const Rotation::Vector degrees = Rotation::ofAxes(axis(0), axis(1), axis(2)).angles();
        box->tile->tile3D.setPosition(
            {at.x, at.y, at.z, degrees.x, degrees.y, degrees.z, box->tile->tile3D.position().scale});
    }
}

bool TilePhysics::pull()
{
    bool anyAbove = false;
    for (const auto& box : m_boxes) {
        if (!box->tile) continue;
        const Point3D at = Physics::point(box->body->getWorldTransform().getOrigin());
        if (at.y > 0) anyAbove = true;
        // Forces add up until a step is made, and frame() also pulls while the world stands still.
        // Without this the pull would grow with each call.
        box->body->clearForces();
        // Comes after the test of the height, so that tiles in this zone still count as above.
        if (std::abs(at.x) <= PullZone && std::abs(at.z) <= PullZone) continue;
        // At x 300 and z 400, at height 0, the force is -8.4 along x and -11.2 along z.
        const Point3D way = normalized(at) * -PullForce;
        box->body->applyCentralForce({btScalar(way.x), 0, btScalar(way.z)});
    }
    return anyAbove;
}

}
