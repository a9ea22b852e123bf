#pragma once

#include "table/space/tableobject.h"

#include <QEasingCurve>
#include <QObject>

namespace mj {

/// A piece of furniture that rises from the table and settles again. Times are seconds.
class Liftable : public TableObject
{
public:
    void open(double duration = 1, double delay = 0) { lift(60, duration, QEasingCurve::InBack, delay); }
    void close(double duration = 1, double delay = 0) { lift(0, duration, QEasingCurve::OutElastic, delay); }
    void lift(double height, double duration, QEasingCurve::Type ease, double delay = 0);

private:
    QObject m_tweenOwner;
};

}
