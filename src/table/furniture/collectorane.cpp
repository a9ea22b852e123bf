/*
 * Pushes four bars through a physics world towards the middle, first in the chosen pattern and
 * then in Finish. runCollecting places the bars and adds them to the world, update pushes them
 * once for each step and changes the pattern or the state, and stopCollecting takes them out
 * again. The numbers are kept for the right bar alone; fromRightBar turns them for the others.
 */
#include "table/furniture/collectorane.h"

#include <utility>

namespace mj {

static constexpr double Mass = 50;
static constexpr double Friction = 0.01;

/// What the right bar does in a pattern; each of the others does the same a quarter turn further.
struct BarSweep {
    Point3D start;
    /// In each frame, in the units of the physics.
    Point3D impulse;
    /// Its X when it has done.
    double end;
};
static constexpr BarSweep BarSweeps[] = {{{390, 40, -390}, {-11, 0, 11}, 170},
                                         {{390, 40, -25}, {-25, 0, 0}, 200},
                                         {{290, 40, -25}, {-15, 0, 0}, 90}};

static Rotation fromRightBar(size_t bar)
{
    return Rotation::aboutY(-90 * double(bar));
}

CollectorANE::CollectorANE(btDiscreteDynamicsWorld& world)
    : m_world(world)
{
    for (size_t i = 0; i < m_bars.size(); ++i) {
        const btQuaternion turn({0, 1, 0}, i % 2 ? 0 : SIMD_HALF_PI);
        m_bars[i] = Physics::body(m_shape, Mass, Friction, btTransform(turn));
        m_bars[i]->setAngularFactor(0);
        m_bars[i]->setLinearFactor({1, 0, 1});
        // An impulse does not wake a sleeping body, so the bars must not fall asleep.
        m_bars[i]->setActivationState(DISABLE_DEACTIVATION);
    }
}

void CollectorANE::runCollecting(Pattern pattern)
{
    // Takes the bars out if they are still in the world, so that none is added twice.
    stopCollecting();
    switchTo(pattern);
    // The bars collide with tiles alone, not with each other or the table.
    for (const auto& bar : m_bars)
        m_world.addRigidBody(bar.get(), btBroadphaseProxy::KinematicFilter, btBroadphaseProxy::DefaultFilter);
    m_state = State::Running;
}

void CollectorANE::switchTo(Pattern pattern)
{
    halt();
    m_pattern = pattern;
    for (size_t i = 0; i < m_bars.size(); ++i) {
        const btVector3 start = Physics::vector(fromRightBar(i) * BarSweeps[int(pattern)].start);
        m_bars[i]->setCenterOfMassTransform(btTransform(m_bars[i]->getWorldTransform().getBasis(), start));
    }
}

void CollectorANE::halt()
{
    for (const auto& bar : m_bars)
        bar->setLinearVelocity({0, 0, 0});
}

void CollectorANE::update()
{
    if (m_state != State::Running) return;
    const BarSweep& sweep = BarSweeps[int(m_pattern)];
    const bool finishes = m_pattern == Pattern::Finish;
    // The right bar decides for all four: once its X is below 170 or 200, they all start again at
    // 290.
    if (!finishes && barPosition(0).x < sweep.end) return switchTo(Pattern::Finish);
    bool anyMoves = false;
    for (size_t i = 0; i < m_bars.size(); ++i) {
        // Turned back to the place of the right bar, each bar can be held against the same end,
        // 90, and stops on its own.
        if (finishes && (fromRightBar(i).inverse() * barPosition(i)).x < sweep.end) {
            m_bars[i]->setLinearVelocity({0, 0, 0});
            continue;
        }
        m_bars[i]->applyCentralImpulse(Physics::vector(fromRightBar(i) * sweep.impulse * Physics::Unit));
        anyMoves = true;
    }
    // Paused bars stay in the world until stopCollecting.
    if (!anyMoves) m_state = State::Paused;
}

void CollectorANE::stopCollecting()
{
    if (std::exchange(m_state, State::Stopped) == State::Stopped) return;
    halt();
    for (const auto& bar : m_bars)
        m_world.removeRigidBody(bar.get());
}

}
