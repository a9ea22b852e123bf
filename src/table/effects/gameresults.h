#pragma once

#include "table/space/tableobject.h"

namespace mj {

/// The panels with the results of a deal, standing on the table. Nothing is shown yet.
class GameResults : public TableObject
{
public:
    void removeAll() {}
};

}
