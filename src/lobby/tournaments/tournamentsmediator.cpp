/*
 * Turns what the list and its rows raise into requests, screen changes and notifications, and
 * feeds the answers back to the list. Wishes for the list pass through scheduleRequest(), which
 * gathers them into one request for the tab in m_tab. Sign-ups go out as notifications; their
 * outcome arrives at the handlers set up in the constructor, which mark the rows and ask for the
 * list again.
 */
#include "lobby/tournaments/tournamentsmediator.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "models/requests/gamerequests.h"
#include "models/requests/qelerrormessage.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/collections/enumcollection.h"
#include "settings/config/configenum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

/// Wishes for the list within this time make one request.
static constexpr double ListRequestDelayMs = 500;

TournamentsMediator::TournamentsMediator()
    : ScreenMediator(NAME)
{
    using namespace NotifConst;
    onAction(TournamentsList::BACK, [] { changeScreen(MEnum::Screen::LOBBY); });
    onAction(TournamentsList::REFRESH, &TournamentsMediator::scheduleRequest);
    // m_tab changes first, since both the request and the check of incoming answers go by it. The
    // old tab's rows are then cleared at once, without waiting for the answer.
    onAction(TournamentsList::GAME_TYPE_CHANGED, [this](const QVariant& tab) {
        m_tab = tab.toInt();
        screen()->setTournamentsList({});
        requestAnew();
    });
    onAction(TournamentDataRenderer::BUTTON_ACTION, &TournamentsMediator::onRowAction);

    // Answers for a tab that was left meanwhile are dropped. The waiting marks are set again after
    // the list, because its rows may now stand for other tournaments.
    on(MODEL::TOURNAMENT::TOUR_LIST_RETRIEVE_SUCCESS, [this](int tab) {
        // An answer without a list is an empty one, not one that is still awaited.
        if (!screen() || tab != m_tab) return;
        screen()->setTournamentsList(QList<TournamentPtr>(need<TournamentProxy>()->tournamentList()->list()));
        showRegistrations();
    });
    on(MODEL::WISHES_CHANGED, &TournamentsMediator::showRegistrations);
    // requestList() makes one of these two calls depending on the tab, so both failures have to be
    // heard.
    for (const char* list : {"getPlaying", "MyTournaments"})
        on(MODEL::CALL_FAILED, {TournamentProxy::NAME, list}, [this] {
            if (screen()) screen()->listFailed();
        });
    // The marks follow at once; the fresh list comes only after the request delay and its answer.
    for (const auto& topic :
         {COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR_SUCCESS, COMMAND::TOURNAMENTS::UNREGISTER_FOR_TOUR_SUCCESS})
        on(topic, [this] {
            showRegistrations();
            requestAnew();
        });
    // Asks again once the line is back, as answers may have been lost with it.
    on(SYSTEM::LINE_LOST, [this](bool isLost) {
        if (!isLost) scheduleRequest();
    });
    for (const char* change : {"OfficialRegister", "OfficialUnregister"})
        on(MODEL::CALL_FAILED, {TournamentProxy::NAME, change}, [this](const FailedCall& call) {
            // It may have worked all the same, and a second one may cost a second fee.
            if (screen() && !call.refusal) screen()->awaitList();
            // Done after a refusal too, but then the rows stay in view meanwhile.
            requestAnew();
        });
}

void TournamentsMediator::onViewAdded(TournamentsList& list)
{
    // m_tab outlives the view, so a list that is opened again starts on the tab used last.
    // Choosing it this way raises no GAME_TYPE_CHANGED; the first wish for the list is the REFRESH
    // of startRefreshing().
    list.setFilterFG(TournamentTabCollection(Enum::CashSettings::CASH_AND_FUN).items(), m_tab);
    list.startRefreshing();
}

void TournamentsMediator::onLeaving()
{
    // Also drops a request that is still waiting for its delay.
    Scheduler::cancelAll(this);
}

void TournamentsMediator::scheduleRequest()
{
    // A pending request is not put off by further wishes: calls at 0, 200 and 400 ms make one
    // request at 500 ms. The tab is read only when it fires, so a change at 400 ms is still
    // covered.
    if (!Scheduler::isPending(m_request))
        m_request = Scheduler::after(this, ListRequestDelayMs, [this] { requestList(); });
}

/// A list that was asked for before may not know of a change, or be another tab's.
void TournamentsMediator::requestAnew()
{
    need<TournamentProxy>()->dropAwaitedLists();
    scheduleRequest();
}

void TournamentsMediator::requestList()
{
    const auto tournaments = need<TournamentProxy>();
    m_tab == Enum::Tournament::Tab::MyTournaments ? tournaments->MyTournaments()
                                                  : tournaments->getPlaying(m_tab);
}

void TournamentsMediator::showRegistrations()
{
    if (!screen()) return;
    // The function holds the proxy itself. Ids of 0 or below mean no official tournament, so such
    // rows are never marked as waiting.
    screen()->setWaiting([tournaments = need<TournamentProxy>()](const TournamentModel& tour) {
        return tour.RefOfficialTourId() > 0 && tournaments->isRegistering(tour.RefOfficialTourId());
    });
}

void TournamentsMediator::onRowAction(const QVariant& data)
{
    using Row = TournamentDataRenderer;
    namespace TOURNAMENTS = NotifConst::COMMAND::TOURNAMENTS;
    const QString type = data.toMap().value("type").toString();
    const auto tour = data.toMap().value("data").value<TournamentPtr>();
    if (!tour) return;
    if (type == Row::JOIN) {
        Log::info(name(), "onActionEvent(): join roomId={0} tourId={1}", {tour->roomID(), tour->TourId()});
        // Handed over before the screen changes, since changeScreen() itself carries only the
        // screen and not the tournament.
        need<TournamentProxy>()->setOpenedTournament(tour);
        changeScreen(tour->RefOfficialTourId() > 0 ? MEnum::Screen::JOINING_TOUR_OFFICIAL
                                                   : MEnum::Screen::JOINING_TOUR_SIMPLE);
    } else if (type == Row::REGISTER || type == Row::UNREGISTER) {
        // Only announces the wish; the success topics and CALL_FAILED handlers in the constructor
        // deal with the result.
        notify(type == Row::REGISTER ? TOURNAMENTS::REGISTER_FOR_TOUR : TOURNAMENTS::UNREGISTER_FOR_TOUR,
               {tour->RefOfficialTourId(), tour->Name()});
    } else if (type == Row::OFFICIAL_RULES || type == Row::OFFICIAL_RESULTS) {
        // Both are on the service's pages.
        const bool isOver = type == Row::OFFICIAL_RESULTS;
        // Both pages get the same id under different keys: for 42, the results get "tourId=42" and
        // the rules "tournamentId=42".
        notify(NotifConst::SYSTEM::OPEN_PAGE,
               isOver ? ConfigEnum::pages::OfficialTourResults : ConfigEnum::pages::TourSchedule,
               (isOver ? "tourId=" : "tournamentId=") + QString::number(tour->RefOfficialTourId()));
    }
}

}
