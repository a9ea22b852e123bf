#pragma once

#include "base/scheduler.h"
#include "play/waiting/waitinggamebasemediator.h"

namespace mj {

class TGamesInfoStoreDTO;
class TournamentProxy;

/// Keeps the tables and the settings of a tournament fresh while its player waits: each is asked for again
/// some seconds after its answer, or after its loss, whoever asked for that.
class WaitingGameTournamentBaseMediator : public WaitingGameBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.WaitingGameTournamentBaseMediator"};
    /// Seconds.
    static constexpr int GAMES_UPDATE_DELAY = 5;
    static constexpr int TOUR_UPDATE_DELAY = 5;

protected:
    WaitingGameTournamentBaseMediator(QObject* viewComponent, const QString& name);

    void requestInfo() override;
    virtual void requestInfoTour() { scheduleGames(); }
    virtual void onTourGamesListRecieved(const std::shared_ptr<TGamesInfoStoreDTO>&) { scheduleGames(); }
    virtual void onTourSettingsRecieved() { scheduleSettings(); }
    void destroy() override;

    static TournamentProxy& tourProxy();

private:
    void scheduleGames();
    void scheduleSettings();

    Scheduler::Id m_games = 0;
    Scheduler::Id m_settings = 0;
};

}
