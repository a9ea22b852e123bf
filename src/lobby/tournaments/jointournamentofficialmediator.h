#pragma once

#include "lobby/tournaments/jointournamentbasemediator.h"

namespace mj {

/// Keeps the settings of an official tournament fresh, and asks for its rounds whenever a new one begins.
class JoinTournamentOfficialMediator : public JoinTournamentBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.JoinTournamentOfficialMediator"};
    static constexpr int TOUR_SETTING_UPDATE_INTERVAL = 10;

    JoinTournamentOfficialMediator();

private:
    void onViewAdded(JoinTournamentSimple& view) override;
    void requestTourInfo() override;
    void onTables(const TGamesInfoStoreDTO& info) override;
    void onSettings(const TournamentPtr& tournament);

    /// The current round when the rounds were asked for last.
    int m_refOfficialTourRound = -1;
};

}
