#pragma once

#include "controls/screens/screenmediator.h"
#include "lobby/tournaments/tournamentslist.h"
#include "settings/vocabulary/enum.h"

namespace mj {

/// The controller of the tournaments list: asks for the tab's list and carries out what its rows offer.
class TournamentsMediator : public ScreenMediator<TournamentsList>
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.TournamentsMediator"};

    TournamentsMediator();

private:
    void onViewAdded(TournamentsList& list) override;
    void onLeaving() override;
    void scheduleRequest();
    void requestAnew();
    void requestList();
    void showRegistrations();
    void onRowAction(const QVariant& data);

    int m_tab = Enum::Tournament::Tab::Scheduled;
    quint64 m_request = 0;
};

}
