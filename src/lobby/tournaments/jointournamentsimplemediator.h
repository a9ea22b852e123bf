#pragma once

#include "lobby/tournaments/jointournamentbasemediator.h"

namespace mj {

/// Keeps the settings of a tournament without an official parent fresh, and with them its rounds.
class JoinTournamentSimpleMediator : public JoinTournamentBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.JoinTournamentSimpleMediator"};

    JoinTournamentSimpleMediator();

private:
    void requestTourInfo() override;
    void onSettings(const TournamentPtr& tournament);
    void onSettingsFailed(const std::optional<int>& refusedId);

    bool m_updatingTourInfoInProgress = false;
};

}
