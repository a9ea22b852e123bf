#pragma once

#include "base/countdown.h"
#include "play/controller/viewfields.h"

namespace mj {

/// Counts down the seconds for which the player's seat is kept for another game, and hides at their end.
class SeatReservingTimer : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    /// With markup.
    HOLDS(QString, label, setLabel)

public:
    explicit SeatReservingTimer(View* parent = nullptr);
    void setTimerValue(int seconds);

Q_SIGNALS:
    void changed();

private:
    void show(int seconds);

    Countdown m_countdown{this, [this](int seconds) { show(seconds); }};
};

}
