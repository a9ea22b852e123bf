/*
 * Keeps two things in step: the settings, asked for again after an answer or a failure, and the
 * list of rounds, asked for when the settings name another current round. Both go to the screen,
 * whose ROUND_CHANGED comes back here and names the tables that the base class is to fetch.
 */
#include "lobby/tournaments/jointournamentofficialmediator.h"

#include "lobby/tournaments/jointournamentofficial.h"
#include "settings/config/configenum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

JoinTournamentOfficialMediator::JoinTournamentOfficialMediator()
    : JoinTournamentBaseMediator(NAME, screenClass<JoinTournamentOfficial>())
{
    namespace TOURNAMENT = NotifConst::MODEL::TOURNAMENT;
    // An empty entry reads as ids of 0 and gives round number 0, which hasRound() takes for no
    // round.
    onAction(JoinTournamentSimple::ROUND_CHANGED, [this](const QVariant& entry) {
        const int roomId = entry.toMap().value("RoomId").toInt(),
                  tourId = entry.toMap().value("TourId").toInt();
        // The tables of a round are those of its own tournament's first round.
        chooseRound({roomId, tourId, roomId > 0 && tourId > 0 ? 1 : 0});
    });
    on(TOURNAMENT::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS, &JoinTournamentOfficialMediator::onSettings);
    on(TOURNAMENT::TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED, [this] {
        listFailed();
        if (screen()) scheduleTourInfo(1000.0 * TOUR_SETTING_UPDATE_INTERVAL);
    });
    on(TOURNAMENT::OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS, [this](const ModelList<TournamentModel>& rounds) {
        if (auto* official = view<JoinTournamentOfficial>()) official->setRoundsList(rounds);
    });
    on(NotifConst::MODEL::CALL_FAILED, {TournamentProxy::NAME, "GetOfficialTourRounds"}, [this] {
        listFailed();
        // The next settings ask for them again.
        m_refOfficialTourRound = -1;
    });
}

void JoinTournamentOfficialMediator::onViewAdded(JoinTournamentSimple& view)
{
    // A link "schedule_42" splits into "schedule" and "42" and opens the page with
    // "tournamentId=42". Even an empty text splits into one part, so first() has something to
    // read.
    view.listen<EventExt>(EventExt::LINK_CLICK, this, [](EventExt& event) {
        event.stopImmediatePropagation();
        const QStringList link = event.data().toString().split('_');
        if (link.first() == "schedule")
            notify(NotifConst::SYSTEM::OPEN_PAGE, ConfigEnum::pages::TourSchedule,
                   "tournamentId=" + link.value(1));
    });
    JoinTournamentBaseMediator::onViewAdded(view);
}

void JoinTournamentOfficialMediator::requestTourInfo()
{
    // A request may come before its time is up; dropping the pending one keeps a single chain of
    // requests going.
    cancelTourInfo();
    need<TournamentProxy>()->GetOfficialSettings(openedTournament().RefOfficialTourId());
}

void JoinTournamentOfficialMediator::onSettings(const TournamentPtr& tournament)
{
    // The notification may concern another tournament than the opened one, and such settings must
    // not reach this screen.
    if (!screen() || !tournament || tournament->RefOfficialTourId() != openedTournament().RefOfficialTourId())
        return;
    // The exchange stores the new round and returns the old one: going from -1 to 1 asks for the
    // rounds, 1 to 1 does not, 1 to 2 does again.
    if (std::exchange(m_refOfficialTourRound, tournament->CurrentRound()) != tournament->CurrentRound())
        need<TournamentProxy>()->GetOfficialTourRounds(tournament->RefOfficialTourId());
    screen()->setTourModel(tournament);
    scheduleTourInfo(1000.0 * TOUR_SETTING_UPDATE_INTERVAL);
}

void JoinTournamentOfficialMediator::onTables(const TGamesInfoStoreDTO& info)
{
    screen()->setTourStartSecLeft(info.StartSecLeft);
}

}
