/*
 * Makes a Bullet rigid body from a shape, a mass, a friction and a starting place.
 */
#include "table/furniture/physics.h"

namespace mj {

std::unique_ptr<btRigidBody> Physics::body(btCollisionShape& shape, double mass, double friction,
                                           const btTransform& place)
{
    btVector3 inertia(0, 0, 0);
    if (mass > 0) shape.calculateLocalInertia(btScalar(mass), inertia);
    // The body keeps a pointer to the shape, so the shape must outlive it.
    btRigidBody::btRigidBodyConstructionInfo info(btScalar(mass), nullptr, &shape, inertia);
    info.m_friction = btScalar(friction);
    info.m_startWorldTransform = place;
    return std::make_unique<btRigidBody>(info);
}

}
