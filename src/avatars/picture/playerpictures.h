#pragma once

#include "avatars/picture/playerpicture.h"
#include "session/baseproxy.h"

#include <QHash>

namespace mj {

/// The pictures of all players who are or were shown lately, until the logout.
class PlayerPictures : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"PlayerPictures"};

    PlayerPictures()
        : BaseProxy(NAME)
    {
    }

    /// Loads it unless it is there. Whoever shows the picture holds on to it.
    static std::shared_ptr<PlayerPicture> of(int userId);
    /// Once the player has changed his: what is shown next is asked for anew.
    static void forget();

private:
    QHash<int, std::shared_ptr<PlayerPicture>> m_pictures;
};

}
