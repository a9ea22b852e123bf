/*
 * Adds a repeated refresh of tournament data to the waiting at a table. requestInfo() starts the
 * timer for the list of tables; when it fires, the request goes out, and its answer or failure
 * sets the timer again. The settings go round in the same way, but here their round begins with
 * the first answer or failure, whoever asked. At a table without a tournament none of this runs.
 */
#include "play/waiting/waitinggametournamentbasemediator.h"

#include "remote/records/tgamesinfostoredto.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

WaitingGameTournamentBaseMediator::WaitingGameTournamentBaseMediator(QObject* viewComponent,
                                                                     const QString& name)
    : WaitingGameBaseMediator(viewComponent, name)
{
    using namespace NotifConst::MODEL;
    using namespace NotifConst::MODEL::TOURNAMENT;
    on(TOUR_GAMES_RETRIEVE_SUCCESS, [this](const std::shared_ptr<TGamesInfoStoreDTO>& info) {
        // The handlers are registered for plain tables too, so the tournament is checked at the
        // time of the answer.
        if (joinedGame().tourId() > 0) onTourGamesListRecieved(info);
    });
    on(TOUR_SETTINGS_RETRIEVE_SUCCESS, [this] {
        if (joinedGame().tourId() > 0) onTourSettingsRecieved();
    });
    // What is shown grows old, whether the answer comes or not.
    on(CALL_FAILED, {TournamentProxy::NAME, "getGames"}, [this] {
        if (joinedGame().tourId() > 0) scheduleGames();
    });
    on(CALL_FAILED, {TournamentProxy::NAME, "GetSettings"}, [this] {
        if (joinedGame().tourId() > 0) scheduleSettings();
    });
}

TournamentProxy& WaitingGameTournamentBaseMediator::tourProxy()
{
    return *need<TournamentProxy>();
}

void WaitingGameTournamentBaseMediator::requestInfo()
{
    WaitingGameBaseMediator::requestInfo();
    if (joinedGame().tourId() > 0) requestInfoTour();
}

void WaitingGameTournamentBaseMediator::scheduleGames()
{
    // Cancelling first keeps one timer per kind: if two answers come close together, the second
    // puts the request off instead of doubling it.
    Scheduler::cancel(m_games);
    m_games = Scheduler::after(this, GAMES_UPDATE_DELAY * 1000, [] {
        // The tournament is looked up when the timer fires, so the round is current. If none is
        // joined by then, nothing is sent and the refresh rests.
        if (const auto tour = tourProxy().joinedTournament())
            tourProxy().getGames(tour->roomID(), tour->TourId(), tour->CurrentRound());
    });
}

void WaitingGameTournamentBaseMediator::scheduleSettings()
{
    Scheduler::cancel(m_settings);
    m_settings = Scheduler::after(this, TOUR_UPDATE_DELAY * 1000, [] {
        if (const auto tour = tourProxy().joinedTournament())
            tourProxy().GetSettings(tour->roomID(), tour->TourId());
    });
}

void WaitingGameTournamentBaseMediator::destroy()
{
    // The timers go before the view is taken down, so that no request is sent for a table that is
    // no longer shown.
    Scheduler::cancel(m_games);
    Scheduler::cancel(m_settings);
    WaitingGameBaseMediator::destroy();
}

}
