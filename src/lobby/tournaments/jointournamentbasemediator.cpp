/*
 * Keeps the tables of the chosen round up to date and prepares a selected table for joining or
 * watching. chooseRound() asks for the tables, and each answer or failure schedules the next
 * request while the screen is there. A selected row waits in m_selectedTable for its settings;
 * m_round and m_selectedTable tell a fitting answer from a late one.
 */
#include "lobby/tournaments/jointournamentbasemediator.h"

#include "base/scheduler.h"
#include "models/requests/qelerrormessage.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

JoinTournamentBaseMediator::JoinTournamentBaseMediator(const QString& name, const ScreenClass& screenClass)
    : ScreenMediator(name, screenClass)
{
    using namespace NotifConst;
    using Screen = JoinTournamentSimple;
    const auto tableIn = [](const QVariant& choice) {
        return required(choice.toMap().value("table").value<std::shared_ptr<OnlineGameModel>>());
    };
    onAction(Screen::BACK, [] { changeScreen(MEnum::Screen::TOURNAMENTS_LIST); });
    onAction(Screen::REFRESH, [this] {
        requestTourInfo();
        requestTourGames();
    });
    onAction(TourGameDataRenderer::TABLE_SELECTED, &JoinTournamentBaseMediator::onTableSelected);
    onAction(Screen::CLOSE_TABLE, [this] { screen()->setGameSettings(nullptr); });
    onAction(Screen::JOIN_TABLE,
             [=](const QVariant& choice) { notify(COMMAND::JOIN_GAME, joinRequest(*tableIn(choice))); });
    onAction(Screen::WATCH_TABLE, [=](const QVariant& choice) {
        const auto table = tableIn(choice);
        need<GameProxy>()->watch(table->roomID(), table->gameID());
    });

    on(MODEL::GAME::RET_GET_GAME_SETTINGS, &JoinTournamentBaseMediator::onTableSettings);
    on(MODEL::GAME::GET_GAME_SETTINGS_FAILED, [this](const SendLVOPtr& request) {
        // The failure may belong to an earlier selection, which mustn't end the wait for the
        // present one.
        if (m_selectedTable && m_selectedTable->GameId == request->gameId) awaitTable(nullptr);
    });
    on(MODEL::TOURNAMENT::TOUR_GAMES_RETRIEVE_SUCCESS,
       &JoinTournamentBaseMediator::handleTourGamesListRecieved);
    // A failure has to schedule the next request as well, or the first one would end the
    // refreshing.
    on(MODEL::CALL_FAILED, {TournamentProxy::NAME, "getGames"}, [this] {
        listFailed();
        updateTourGames();
    });
}

void JoinTournamentBaseMediator::onViewAdded(JoinTournamentSimple& view)
{
    view.bannersURL = CoreSettings::bannersURL();
    requestTourInfo();
}

void JoinTournamentBaseMediator::onLeaving()
{
    // Requests still scheduled for this mediator would otherwise go out after the screen has gone.
    Scheduler::cancelAll(this);
}

const TournamentModel& JoinTournamentBaseMediator::openedTournament()
{
    return *required(need<TournamentProxy>()->openedTournament());
}

void JoinTournamentBaseMediator::scheduleTourInfo(double ms)
{
    cancelTourInfo();
    m_infoRequest = Scheduler::after(this, ms, [this] { requestTourInfo(); });
}

void JoinTournamentBaseMediator::cancelTourInfo()
{
    Scheduler::cancel(m_infoRequest);
}

void JoinTournamentBaseMediator::listFailed()
{
    if (screen()) screen()->listFailed();
}

void JoinTournamentBaseMediator::chooseRound(const TournamentProxy::Round& round)
{
    m_round = round;
    requestTourGames();
}

void JoinTournamentBaseMediator::requestTourGames()
{
    // A round number of 0 or less stands for no round, and asks for nothing.
    if (m_round.number > 0) need<TournamentProxy>()->getGames(m_round.roomId, m_round.tourId, m_round.number);
}

void JoinTournamentBaseMediator::updateTourGames()
{
    if (!screen()) return;
    // An answer to REFRESH comes while a timer is pending; replacing that timer keeps one chain of
    // requests instead of two.
    Scheduler::cancel(m_tablesRequest);
    m_tablesRequest =
        Scheduler::after(this, 1000.0 * TOUR_TABLES_LIST_REFRESH_INTERVAL, [this] { requestTourGames(); });
}

void JoinTournamentBaseMediator::handleTourGamesListRecieved(const std::shared_ptr<TGamesInfoStoreDTO>& info)
{
    // Comes before the checks, so that an answer for another round still keeps the refreshing
    // going.
    updateTourGames();
    if (!screen() || need<TournamentProxy>()->answeredRound() != m_round) return;
    screen()->setTablesList(info ? info->Games : nullptr);
    if (!info) return;
    // Kept for onTableSettings(): with a seat at one table he isn't offered another.
    m_hasSeat = std::ranges::any_of(info->Games, [](const auto& game) { return game && game->IsMyGame; });
    onTables(*info);
}

void JoinTournamentBaseMediator::awaitTable(const TourGamePtr& table)
{
    m_selectedTable = table;
    if (screen()) screen()->awaitTable(table);
}

void JoinTournamentBaseMediator::onTableSelected(const QVariant& row)
{
    // A row without a table ends the wait for the one before and asks for nothing.
    awaitTable(row.value<TourGamePtr>());
    if (m_selectedTable)
        need<GameProxy>()->getSettings(m_selectedTable->RoomId, m_selectedTable->GameId, "Failed.Table");
}

void JoinTournamentBaseMediator::onTableSettings(const std::shared_ptr<OnlineGameModel>& table)
{
    if (!screen() || !table || !m_selectedTable || m_selectedTable->GameId != table->gameID()) return;
    // awaitTable(nullptr) clears m_selectedTable, but IsMyGame is still needed below.
    const TourGamePtr row = m_selectedTable;
    awaitTable(nullptr);
    // A finished one can be looked at, too.
    if (table->stateID() >= States::Game::STOPPED) {
        table->setIsJoin(false);
        table->setIsWatch(false);
        return screen()->setGameSettings(table);
    }
    // Later rounds and official tournaments seat their players themselves. Where he can't even watch, the
    // server may still have a seat for him.
    const bool isOpen =
        !table->spectators() || (m_round.number == 1 && !openedTournament().RefOfficialTourId());
    // His own table can be joined in any round. Another must allow joining, he must have no seat
    // yet, and it must be open: in round 2, a table with spectators can just be watched, while one
    // without can still be joined.
    table->setIsJoin(row->IsMyGame || (table->isJoin() && !m_hasSeat && isOpen));
    table->setIsWatch(!row->IsMyGame && table->spectators());
    screen()->setGameSettings(table);
}

}
