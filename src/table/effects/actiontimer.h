#pragma once

#include "table/space/tableobject.h"

namespace mj {

/// The countdown bar under the action menu. Nothing is shown yet.
class ActionTimer : public TableObject
{
public:
    static inline bool flexible = false;

    ActionTimer() { visible = false; }

    /// Below 0 it runs the other way.
    double barWidth = 0;
    void runTimer(double, double = 0) {}
    void stopTimer() {}
};

}
