#include "gamescreen/results/seatreservingtimer.h"

namespace mj {

SeatReservingTimer::SeatReservingTimer(View* parent)
    : View(parent)
{
    setVisible(false);
}

void SeatReservingTimer::setTimerValue(int seconds)
{
    m_timer.restart();
    show(seconds);
}

void SeatReservingTimer::show(int seconds)
{
    m_secondsLeft = seconds;
    setVisible(seconds > 0);
    if (seconds <= 0) return m_timer.stop();
    setLabel(QString("%1 <font color='#f3b215'>%2 sec.</font>")
                 .arg(seconds > 5 ? "Your seat at this table is reserved for" : "Hit Play Again in")
                 .arg(seconds));
}

}
