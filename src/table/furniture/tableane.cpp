/*
 * Gives the physics a table that never moves: slabs around an opening and a floor, joined into one
 * body.
 */
#include "table/furniture/tableane.h"

namespace mj {

static btTransform at(const Point3D& place)
{
    return btTransform(btMatrix3x3::getIdentity(), Physics::vector(place));
}

TableANE::TableANE()
{
    // Centred at 240 and 320 deep, a slab ends at 80, the edge of the opening.
    m_shape.addChildShape(at({0, -10, -240}), &m_slab);
    m_shape.addChildShape(at({0, -10, 240}), &m_slab);
    m_shape.addChildShape(at({-240, -10, 0}), &m_block);
    m_shape.addChildShape(at({240, -10, 0}), &m_block);
    m_shape.addChildShape(at({0, -200, 0}), &m_floor);
    // Lowered by another 5, the slabs have their centres at -15 and their tops at -5.
    m_body = Physics::body(m_shape, 0, 0.9, at({0, -5, 0}));
}

}
