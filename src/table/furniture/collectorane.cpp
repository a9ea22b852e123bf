#include "table/furniture/collectorane.h"

namespace mj {

static constexpr double Mass = 50;
static constexpr double Friction = 0.01;
/// From the middle of the table to the middle of a bar: at first, and when it reaches the opening.
static constexpr double Outside = 390;
static constexpr double Inside = 90;
static constexpr double Impulse = 15;

/// Toward the side of a bar.
static Point3D outward(size_t bar)
{
    return Rotation::aboutY(90 - 90 * double(bar)) * Point3D{0, 0, 1};
}

CollectorANE::CollectorANE(btDiscreteDynamicsWorld& world)
    : m_world(world)
{
}

void CollectorANE::runCollecting()
{
    stopCollecting();
    for (size_t i = 0; i < m_bars.size(); ++i) {
        const btQuaternion turn({0, 1, 0}, i % 2 ? 0 : SIMD_HALF_PI);
        m_bars[i] =
            Physics::body(m_shape, Mass, Friction,
                          btTransform(turn, Physics::vector(outward(i) * Outside + Point3D{0, 40, 0})));
        m_bars[i]->setAngularFactor(0);
        m_bars[i]->setLinearFactor({1, 0, 1});
        m_bars[i]->setActivationState(DISABLE_DEACTIVATION);
        // They pass through each other and glide over the table.
        m_world.addRigidBody(m_bars[i].get(), btBroadphaseProxy::KinematicFilter,
                             btBroadphaseProxy::DefaultFilter);
    }
    m_isRunning = true;
}

void CollectorANE::update()
{
    if (!m_isRunning) return;
    for (size_t i = 0; i < m_bars.size(); ++i) {
        const Point3D out = outward(i);
        if (dot(Physics::point(m_bars[i]->getWorldTransform().getOrigin()), out) > Inside)
            m_bars[i]->applyCentralImpulse(Physics::vector(out * (-Impulse * Physics::Unit)));
        else
            m_bars[i]->setLinearVelocity({0, 0, 0});
    }
}

void CollectorANE::stopCollecting()
{
    if (!std::exchange(m_isRunning, false)) return;
    for (const auto& bar : m_bars)
        m_world.removeRigidBody(bar.get());
}

}
