/*
 * Decides whether two turned and scaled tiles overlap, by looking for a direction in which their
 * extents don't meet. It tries the three axes of each tile and the nine cross products between
 * them, and the first one that parts them ends the search.
 */
#pragma once

#include "table/space/rotation.h"
#include "table/tiles/tile3d.h"
#include "table/tiles/tileposition.h"

#include <array>
#include <cmath>

namespace mj {

/// Whether two tiles share more than a hair's breadth of room. They don't when a plane parts them, which then
/// is along a side of one of them or along an edge of each.
inline bool cut(const TilePosition& a, const TilePosition& b)
{
    constexpr double hair = 0.5;
    using Vector = Rotation::Vector;
    const auto dot = [](const Vector& u, const Vector& v) { return u.x * v.x + u.y * v.y + u.z * v.z; };
    const auto cross = [](const Vector& u, const Vector& v) {
        return Vector{u.y * v.z - u.z * v.y, u.z * v.x - u.x * v.z, u.x * v.y - u.y * v.x};
    };
    const Vector way{b.x - a.x, b.y - a.y, b.z - a.z};
    // Centres more than 80 apart count as parted without further work; squares spare the root.
    if (dot(way, way) > 80 * 80) return false;

    std::array<Vector, 6> axes, halves;
    int next = 0;
    for (const TilePosition& at : {a, b}) {
        const Rotation turn = Rotation::of(at.xRotation, at.yRotation, at.zRotation);
        const double size[] = {Tile3D::WIDTH, Tile3D::HEIGHT, Tile3D::DEPTH};
        for (int i = 0; i < 3; ++i, ++next) {
            axes[next] = turn * Vector{double(i == 0), double(i == 1), double(i == 2)};
            const double half = size[i] * at.scale / 2;
            halves[next] = {axes[next].x * half, axes[next].y * half, axes[next].z * half};
        }
    }
    const auto parts = [&](const Vector& across) {
        const double length = std::sqrt(dot(across, across));
        // Parallel edges have no cross product to measure along; the tiles' own axes decide then.
        if (length < 1e-3) return false;
        double reach = 0;
        for (const Vector& half : halves)
            reach += std::abs(dot(half, across));
        // The direction isn't of length 1, so the hair is stretched like both other terms. An
        // overlap of 0.4 still counts as parted, 0.6 doesn't.
        return std::abs(dot(way, across)) > reach - hair * length;
    };
    for (int i = 0; i < 3; ++i) {
        if (parts(axes[i]) || parts(axes[i + 3])) return false;
        for (int k = 3; k < 6; ++k)
            if (parts(cross(axes[i], axes[k]))) return false;
    }
    return true;
}

}
