#include "gamescreen/seats/gameuseravatar.h"

#include "avatars/picture/avatarpic.h"
#include "settings/vocabulary/events.h"

namespace mj {

GameUserAvatar::GameUserAvatar(View* parent)
    : View(parent)
    , m_avPic(new AvatarPic(this))
{
}

void GameUserAvatar::setUserData(int userId, const QString& name)
{
    setUName(name);
    // A hidden bot and a player's second hand carry a negative id.
    if (std::exchange(m_userId, userId) != userId) m_avPic->loadAvatar(std::abs(userId));
}

void GameUserAvatar::tapped()
{
    dispatch(EventExt(EventExt::CLICK, m_userId));
}

}
