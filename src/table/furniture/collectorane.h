#pragma once

#include "table/furniture/physics.h"

#include <array>

namespace mj {

/// Four long bars that shove the last tiles into the opening, when the pull alone does not bring them there.
/// They are in the world only while they do.
class CollectorANE
{
public:
    /// It pauses when the bars stand around the opening.
    enum class State { Running, Paused, Stopped };
    /// From the corners, or from the edges; both go on with Finish, from halfway to the opening.
    enum class Pattern { Diagonal, Linear, Finish };

    explicit CollectorANE(btDiscreteDynamicsWorld& world);
    ~CollectorANE() { stopCollecting(); }

    State state() const { return m_state; }
    Pattern pattern() const { return m_pattern; }
    /// Right, far, left, near.
    Point3D barPosition(size_t bar) const
    {
        return Physics::point(m_bars[bar]->getWorldTransform().getOrigin());
    }

    void runCollecting(Pattern pattern);
    /// Before each step of the world.
    void update();
    void stopCollecting();

private:
    void switchTo(Pattern pattern);
    void halt();

    btDiscreteDynamicsWorld& m_world;
    btBoxShape m_shape = Physics::box({800, 100, 20});
    std::array<std::unique_ptr<btRigidBody>, 4> m_bars;
    State m_state = State::Stopped;
    Pattern m_pattern = Pattern::Diagonal;
};

}
