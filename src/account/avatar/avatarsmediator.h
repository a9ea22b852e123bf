#pragma once

#include "account/avatar/avatars.h"
#include "controls/screens/screenmediator.h"

#include <QImage>

namespace mj {

namespace aas {
class AASProxy;
}

/// Makes the tapped picture the player's avatar: fetches his slots, and uploads it into the first of them.
class AvatarsMediator : public ScreenMediator<Avatars>
{
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.AvatarsMediator"};

    AvatarsMediator();

private:
    static aas::AASProxy& shop();
    void upload(const QString& slotList);
    void failed();

    /// The one that was tapped last.
    QImage m_picture;
};

}
