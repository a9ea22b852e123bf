#pragma once

#include "table/furniture/physics.h"

namespace mj {

/// The table as the swept tiles feel it: four slabs around the opening, and a floor far below.
class TableANE
{
public:
    /// Half of the opening's side.
    static constexpr double Opening = 80;

    TableANE();
    btRigidBody& body() { return *m_body; }

private:
    btBoxShape m_slab = Physics::box({800, 20, 320});
    btBoxShape m_block = Physics::box({320, 20, 160});
    btBoxShape m_floor = Physics::box({800, 20, 800});
    btCompoundShape m_shape;
    std::unique_ptr<btRigidBody> m_body;
};

}
