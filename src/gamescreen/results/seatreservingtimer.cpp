/*
 * Both the starting value and, through the countdown's callback, the later ones go through show(),
 * which sets the label and, at 0 or below, hides the view and stops the countdown.
 */
#include "gamescreen/results/seatreservingtimer.h"

#include "settings/texts/res.h"

namespace mj {

SeatReservingTimer::SeatReservingTimer(View* parent)
    : View(parent)
{
    setVisible(false);
}

void SeatReservingTimer::setTimerValue(int seconds)
{
    m_countdown.start(seconds);
    show(seconds);
}

void SeatReservingTimer::show(int seconds)
{
    setVisible(seconds > 0);
    if (seconds <= 0) return m_countdown.stop();
    setLabel(StringUtil::replace2(
        Res::getValue(seconds > 5 ? "Game.EndGame.SeatReserved" : "Game.EndGame.SeatEnds"),
        {{"%%seconds%%", QString::number(seconds)}}));
}

}
