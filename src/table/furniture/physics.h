#pragma once

#include "table/space/point3d.h"

#include <btBulletDynamicsCommon.h>

#include <memory>

/// The physics world has the table's axes, and units of a hundred of the table's.
namespace mj::Physics {

inline constexpr double Unit = 100;

inline btVector3 vector(const Point3D& at)
{
    return {btScalar(at.x / Unit), btScalar(at.y / Unit), btScalar(at.z / Unit)};
}
inline Point3D point(const btVector3& at)
{
    return Point3D{at.x(), at.y(), at.z()} * Unit;
}
inline btBoxShape box(const Point3D& size)
{
    return btBoxShape(vector(size * 0.5));
}
/// A mass of 0 makes a body that never moves.
std::unique_ptr<btRigidBody> body(btCollisionShape& shape, double mass, double friction,
                                  const btTransform& place);

}
