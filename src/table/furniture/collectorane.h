#pragma once

#include "table/furniture/physics.h"

#include <array>

namespace mj {

/// Four long bars that shove the last tiles into the opening, when the pull alone does not bring them there.
/// They are in the world only while they do.
class CollectorANE
{
public:
    explicit CollectorANE(btDiscreteDynamicsWorld& world);
    ~CollectorANE() { stopCollecting(); }

    /// Starts the bars at the edges of the table.
    void runCollecting();
    /// Before each step of the world.
    void update();
    void stopCollecting();

private:
    btDiscreteDynamicsWorld& m_world;
    btBoxShape m_shape = Physics::box({800, 100, 20});
    /// Right, far, left, near.
    std::array<std::unique_ptr<btRigidBody>, 4> m_bars;
    bool m_isRunning = false;
};

}
