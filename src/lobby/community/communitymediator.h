#pragma once

#include "controls/screens/screenmediator.h"
#include "lobby/community/community.h"

namespace mj {

/// Fills the community's lists: the best players from what the session has, a marathon from the server.
class CommunityMediator : public ScreenMediator<Community>
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.CommunityMediator"};

    /// With {gameTypeId, playerId} that list is shown first, and the player marked in it.
    explicit CommunityMediator(const QVariant& data = {});

private:
    void onViewAdded(Community& view) override;
    void showTop100(const QVariant& gameType);
    void onTop100(int gameType);

    /// The game type whose best players are shown first.
    int m_firstType = 0;
    int m_soughtPlayer = 0;
};

}
