/*
 * Follows rays to tiles, taken as turned boxes, and to horizontal planes. tileUnder() keeps the
 * nearest hit, and the board limits the search from the start.
 */
#include "table/tiles/tilepicker.h"

namespace mj {

static constexpr double Never = std::numeric_limits<double>::infinity();

/// How far a ray goes until it meets a tile.
static double wayTo(const TileMesh& tile, const Ray& ray)
{
    const TilePosition& at = tile.position();
    // In the tile's own frame the box lies along the axes. Rotation keeps lengths, so the results
    // for different tiles can be compared.
    const Rotation toTile = Rotation::of(at.xRotation, at.yRotation, at.zRotation).inverse();
    const Point3D from = toTile * (ray.origin - Point3D{at.x, at.y, at.z});
    const Point3D way = toTile * ray.direction;
    const std::array<std::array<double, 3>, 3> axes{
        {{from.x, way.x, Tile3D::WIDTH}, {from.y, way.y, Tile3D::HEIGHT}, {from.z, way.z, Tile3D::DEPTH}}};
    // Starting at 0 ignores what lies behind the origin; a ray that begins inside the box gets 0.
    double enters = 0;
    double leaves = Never;
    for (const auto& [start, step, size] : axes) {
        const double half = size / 2 * at.scale;
        // Parallel to this pair of faces: the ray is either outside them for good or not limited
        // by them. This also avoids dividing by zero.
        if (step == 0) {
            if (std::abs(start) > half) return Never;
            continue;
        }
        // From -50 with step 1 and half 11, the ray is between the faces from 39 to 61. A negative
        // step swaps the two, hence min and max below.
        const double a = (-half - start) / step;
        const double b = (half - start) / step;
        enters = std::max(enters, std::min(a, b));
        leaves = std::min(leaves, std::max(a, b));
    }
    if (enters <= leaves) return enters;
    return Never;
}

GameTile* TilePicker::tileUnder(const Ray& ray, const TileRow& tiles)
{
    double nearest = Never;
    // The board is the plane y = 0: from a height of 100 with a slope of -0.5 it is met at 200.
    if (ray.direction.y < 0 && ray.origin.y > 0) nearest = -ray.origin.y / ray.direction.y;
    GameTile* found = nullptr;
    for (GameTile* tile : tiles) {
        if (!tile->tile3D.isVisible()) continue;
        const double way = wayTo(tile->tile3D, ray);
        // On a tie the earlier tile stays; a miss is infinite and never passes.
        if (way >= nearest) continue;
        nearest = way;
        found = tile;
    }
    return found;
}

std::optional<Point3D> TilePicker::pointOnPlane(const Ray& ray, double y)
{
    if (ray.direction.y == 0) return {};
    const double way = (y - ray.origin.y) / ray.direction.y;
    // The plane lies behind the origin.
    if (way < 0) return {};
    return ray.origin + ray.direction * way;
}

}
