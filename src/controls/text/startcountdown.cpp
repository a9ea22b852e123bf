#include "controls/text/startcountdown.h"

#include "settings/texts/formatterslib.h"

namespace mj {

void StartCountdown::setSecondsLeft(int seconds)
{
    if (m_said == seconds) return;
    stop();
    m_said = seconds;
    showTime(seconds);
    if (seconds > 0) m_countdown.start(seconds);
}

void StartCountdown::showTime(int seconds) const
{
    if (seconds <= 0) return m_show("");
    DateFormatter time = FormattersLib::dateFormatter2("TIME_TOUR_START_COUNTDOWN");
    // A time of day has no more hours than a day; this one may be days away.
    if (const int hours = seconds / 3600; hours > 23) time.formatString.replace('J', QString::number(hours));
    m_show(time.format(seconds));
}

}
