#pragma once

#include "table/space/tableobject.h"

#include <QString>

namespace mj {

/// Arrows that tell where the tiles of a Charleston go. Nothing is shown yet.
class CharlestoneDirectionAnimation : public TableObject
{
public:
    /// "right", "left" or "opposite".
    void showArrows(const QString&) {}
};

}
