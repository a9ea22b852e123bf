#include "gamescreen/seats/gameuseravatar.h"

#include "controls/badges/portrait.h"
#include "settings/vocabulary/events.h"

namespace mj {

GameUserAvatar::GameUserAvatar(View* parent)
    : View(parent)
    , m_avPic(new Portrait([this](int) { return m_gender; }))
{
    m_avPic->setParent(this);
}

void GameUserAvatar::setUserData(int userId, const QString& name, int gender)
{
    setUName(name);
    m_gender = gender;
    // A hidden bot and a player's second hand carry a negative id.
    if (std::exchange(m_userId, userId) != userId) m_avPic->startLoad(std::abs(userId));
}

void GameUserAvatar::setSeconds(int seconds)
{
    if (m_isAwaited || seconds <= 0) return;
    m_secondsLeft = seconds;
    setLblString({});
    setIsAwaited(true);
    m_timer.start();
}

void GameUserAvatar::tick()
{
    setLblString(QString::number(--m_secondsLeft));
    if (m_secondsLeft == 0) stopTimer();
}

void GameUserAvatar::stopTimer()
{
    m_timer.stop();
    setIsAwaited(false);
}

void GameUserAvatar::tapped()
{
    dispatch(EventExt(EventExt::CLICK, m_userId));
}

}
