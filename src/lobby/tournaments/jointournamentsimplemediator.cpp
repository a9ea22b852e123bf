/*
 * Asks for the settings of a tournament again and again, with one request under way at a time, and
 * passes them to the screen. The rounds are part of these settings, so a selected entry needs only
 * its number to name the tables to fetch.
 */
#include "lobby/tournaments/jointournamentsimplemediator.h"

#include "models/requests/tabrequests.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

static constexpr double SimpleSettingsIntervalMs = 6000;

JoinTournamentSimpleMediator::JoinTournamentSimpleMediator()
    : JoinTournamentBaseMediator(NAME, screenClass<JoinTournamentSimple>())
{
    namespace TOURNAMENT = NotifConst::MODEL::TOURNAMENT;
    onAction(JoinTournamentSimple::ROUND_CHANGED, [this](const QVariant& entry) {
        const TournamentModel& tour = openedTournament();
        const int round = entry.toMap().value("data").toInt();
        // An empty entry reads as 0. It is ignored once a round is chosen, so the tables in view
        // are kept; before that the tournament's own current round is used.
        if (round > 0 || !hasRound())
            chooseRound({tour.roomID(), tour.TourId(), round > 0 ? round : tour.CurrentRound()});
    });
    on(TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS, &JoinTournamentSimpleMediator::onSettings);
    on(TOURNAMENT::TOUR_SETTINGS_RETRIEVE_FAILED, &JoinTournamentSimpleMediator::onSettingsFailed);
}

void JoinTournamentSimpleMediator::requestTourInfo()
{
    cancelTourInfo();
    // The exchange returns the old flag, so a second call ends here until an answer or a failure
    // has cleared it. Both handlers therefore clear the flag before the next request falls due.
    if (std::exchange(m_updatingTourInfoInProgress, true)) return;
    need<TournamentProxy>()->GetSettings(openedTournament().roomID(), openedTournament().TourId());
}

void JoinTournamentSimpleMediator::onSettings(const TournamentPtr& tournament)
{
    if (!screen() || !tournament || tournament->TourId() != openedTournament().TourId()) return;
    m_updatingTourInfoInProgress = false;
    scheduleTourInfo(SimpleSettingsIntervalMs);
    screen()->setTourModel(tournament);
}

/// Without an id no answer came.
void JoinTournamentSimpleMediator::onSettingsFailed(const std::optional<int>& refusedId)
{
    if (!screen() || (refusedId && *refusedId != openedTournament().TourId())) return;
    m_updatingTourInfoInProgress = false;
    listFailed();
    scheduleTourInfo(SimpleSettingsIntervalMs);
    // A refusal that names this tournament also leads away to the list of tournaments; without an
    // id the screen stays and the request is repeated after 6000 ms.
    if (refusedId) notify(NotifConst::COMMAND::NAVSYSTEM::CHANGE_TAB, {NotifConst::NAVSYSTEM::TOURNAMENTS});
}

}
