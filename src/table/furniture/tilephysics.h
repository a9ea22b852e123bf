#pragma once

#include "table/furniture/collectorane.h"
#include "table/furniture/tableane.h"
#include "table/tiles/tilerow.h"

#include <QPointer>

#include <vector>

namespace mj {

/// The tiles of a deal as boxes that fall through the opening of the table. It ends with its tiles still
/// where they are.
class TilePhysics
{
public:
    /// Throws for a tile that is nowhere.
    explicit TilePhysics(const TileRow& tiles);
    ~TilePhysics();

    /// Advances the world by 1/60 s.
    void step();
    /// Draws the tiles toward the opening; holds for one step. False when all of them are under the table.
    bool pull();
    /// Pushes the tiles in with the bars, for when pull() alone doesn't get them there.
    void shove() { m_collector.runCollecting(CollectorANE::Pattern::Linear); }

private:
    struct Box {
        QPointer<GameTile> tile;
        btBoxShape shape;
        std::unique_ptr<btRigidBody> body;
    };

    void add(GameTile* tile);

    btDefaultCollisionConfiguration m_configuration;
    btCollisionDispatcher m_dispatcher{&m_configuration};
    btDbvtBroadphase m_broadphase;
    btSequentialImpulseConstraintSolver m_solver;
    btDiscreteDynamicsWorld m_world{&m_dispatcher, &m_broadphase, &m_solver, &m_configuration};
    TableANE m_table;
    CollectorANE m_collector{m_world};
    std::vector<std::unique_ptr<Box>> m_boxes;
};

}
