/*
 * Splits a full id into its decimal digits and writes them as text.
 */
#include "table/tiles/tile.h"

namespace mj {

void TileData::setFullId(int fullId)
{
    m_fullId = fullId;
    // 11215 gives id 15, state 2, a red five and washizu.
    m_id = fullId % 100;
    m_state = fullId / 100 % 10;
    m_isRedFive = fullId / 1000 % 10 == 1;
    m_isWashizu = fullId / 10000 % 10 == 1;
}

QString TileData::toString() const
{
    return QString("GTile:  id=%1, fullId=%2, state=%3, isRed5=%4")
        .arg(m_id)
        .arg(m_fullId)
        .arg(m_state)
        .arg(m_isRedFive ? "true" : "false");
}

}
