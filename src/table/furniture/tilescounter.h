#pragma once

#include "table/core/repaint.h"
#include "table/core/tableobject.h"

namespace mj {

/// Two digits on the centre block: the tiles left to draw.
class TilesCounter : public TableObject
{
public:
    void showCounter(int count)
    {
        m_shown = count % 100;
        Repaint::request();
    }
    int tens() const { return m_shown / 10; }
    int units() const { return m_shown % 10; }

private:
    int m_shown = 34;
};

}
