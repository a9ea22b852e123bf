/*
 * Runs the results panel from its creation to its removal. onAdded() opens it and hands the first
 * game data to setGameData(), which requests the deal's snapshot and starts a timer for the case
 * that no answer comes. Snapshots end in handleDealSnapshotSuccess(), which builds a result set
 * and shows it at once, except after a tournament game: that set is kept in m_tourResults until
 * the tournament's settings, a failure or the timer releases it. Item notifications change
 * m_gameData and refresh the item buttons. The handlers depend on m_gui, which is null before
 * onAdded() and after onDropped().
 */
#include "play/results/endgamepopupbasicmediator.h"

#include "base/log.h"
#include "models/tournament/tournamentmodel.h"
#include "play/results/resultset.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"
#include "table/space/space.h"

namespace mj {

/// After that long the results are shown as far as they are known.
static constexpr double PatienceMs = 4000;
/// A tournament may count its winners only after the last table has ended.
static constexpr double WinnersMs = 10000;

EndGamePopupBasicMediator::EndGamePopupBasicMediator(View* host, const EndGamePopupRequest& request,
                                                     const QString& name)
    : Mediator(name, host)
    , m_gameTable(request.gameTable)
    , m_firstGameData(request.gameData)
{
    using namespace NotifConst;
    // The subscriptions are made before onAdded() has created the panel, so a handler that touches
    // it has to test m_gui first, either here or in the method it calls.
    on(MODEL::GAME::DEAL_SNAPSHOT_SUCCESS, [this](const std::shared_ptr<DealSnapshotModel>& snapshot) {
        if (m_gui)
            guarded(Category, "handleDealSnapshotSuccess()", [&] { handleDealSnapshotSuccess(*snapshot); });
    });
    on(MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS,
       [this](const std::shared_ptr<TournamentModel>& tournament) { handleTourSettings(*tournament); });
    // A refusal is final, while after another failure the settings are asked for again later. In
    // both cases the player gets his results now, without the tournament's outcome.
    on(MODEL::CALL_FAILED, {TournamentProxy::NAME, "GetSettings"}, [this](const FailedCall& call) {
        if (!call.refusal) askForWinnersLater();
        showTourResults();
    });
    // With nothing shown yet for the last request, a failure leads to the results that can be
    // built without a snapshot.
    on(MODEL::CALL_FAILED, {GameProxy::NAME, "dealSnapshot"}, [this] {
        // The next tap goes on from the deal that is still shown.
        m_hasResults ? void(m_dealNumberSnapshot = m_dealShown) : showWhatIsKnown();
    });
    on(NotifConst::GAME::OPEN_WALL_UPDATED, [this](bool isUsed) {
        m_gameData.openWallUsed = isUsed;
        updateGameItems();
    });
    // The taken break is also kept in a flag of its own, because handleDealSnapshotSuccess()
    // computes coffeeBreakAvailable anew and would otherwise offer the break again.
    on(NotifConst::GAME::COFFEE_BREAK_UPDATED, [this](bool isAvailable) {
        m_gameData.coffeeBreakAvailable = isAvailable;
        m_isCoffeeBreakTaken = !isAvailable;
        updateGameItems();
    });
    on(COMMAND::GAMES::OPEN_WALL_SUCCESS, [this] {
        if (!m_gui) return;
        m_gui->setIsFolded(true);
        // The back key now leads out of the table.
        m_gui->arrive();
    });
    on(MODEL::WISHES_CHANGED, &EndGamePopupBasicMediator::updateGameItems);
    // Nothing sets this flag back, so updateGameItems() keeps the items hidden for the rest of
    // this mediator's life.
    on(NotifConst::GAME::COLLECTING_GAME_TILES, [this] {
        m_collectingTiles = true;
        updateGameItems();
    });
}

void EndGamePopupBasicMediator::onAdded()
{
    // All four winds get an entry, so the panel also finds false for an empty seat.
    m_sidesVisibility = {{"e", false}, {"n", false}, {"w", false}, {"s", false}};
    for (const GameUserPtr& player : gameProxy().playersShown())
        m_sidesVisibility[player->realside()] = true;
    // The fixed order of winds keeps m_players and m_seatWinds parallel: the same index means the
    // same seat in both.
    for (const char* wind : {"e", "n", "w", "s"})
        if (m_sidesVisibility[wind].toBool()) {
            m_players << gameProxy().getPlayerByRealside(wind);
            m_seatWinds << wind;
        }
    if (!view<View>()) return;

    m_gui = createGui(*view<View>());
    m_gui->listen<EventExt>(EventExt::CLICK, this, [this](EventExt& event) {
        event.stopImmediatePropagation();
        onPanelClick(event.data().toMap());
    });
    m_gui->listen<SkinEvent>(SkinEvent::SKIN_EVENT, this, [this](SkinEvent& event) {
        event.stopImmediatePropagation();
        onSkinEvent(event.action(), event.data());
    });
    connect(m_gui.get(), &IEndGamePopup::changed, this, &EndGamePopupBasicMediator::followFold);
    if (m_gameTable)
        m_gameTable->gameResults.listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
            onBoardAction(event.action(), event.data());
        });
    // The data of the request are given away here, so the mediator doesn't hold them beyond their
    // first use. Later data come through activateGUI().
    setGameData(std::exchange(m_firstGameData, nullptr));
}

void EndGamePopupBasicMediator::onDropped()
{
    // m_gui is emptied before the panel is closed, so whatever close() sets off already finds no
    // panel here. The listeners go first for the same reason.
    if (const auto gui = std::exchange(m_gui, nullptr)) {
        gui->unlisten(this);
        gui->close();
    }
    if (Space* table = std::exchange(m_gameTable, nullptr)) {
        table->gameResults.removeAll();
        table->gameResults.unlisten(this);
    }
}

void EndGamePopupBasicMediator::activateGUI(const QVariant& request)
{
    if (m_gui) setGameData(request.value<EndGamePopupRequest>().gameData);
}

void EndGamePopupBasicMediator::setGameData(const std::shared_ptr<GameDataLVO>& gameData)
{
    // Without new data the former ones stay in force, and the snapshot of their current deal is
    // requested again.
    if (gameData) m_gameData = *gameData;
    // updateCoffeeBreak() reads m_imPlayer, so it has to be set before the items are refreshed.
    m_imPlayer = gameProxy().whereabouts.hasSeat();
    if (m_gameData.gameIsEnded) gameProxy().whereabouts.seeEnd();
    updateGameItems();
    // updateGameItems() may return before it reaches the two items, so both are refreshed here in
    // any case.
    updateCoffeeBreak();
    updateOpenWallStatus();
    // Cleared before the request, so that the failure handler and the timer can tell whether this
    // request has been answered.
    m_hasResults = false;
    callDealSnapshot(m_gameData.currentDealNumber);
    // The timer of an earlier request would judge the new one too soon, so it is cancelled first.
    Scheduler::cancel(m_patience);
    // The second call serves a tournament game whose snapshot has come but whose settings haven't.
    // A snapshot that arrives after the timer still replaces what was shown.
    m_patience = Scheduler::after(this, PatienceMs, [this] {
        if (!m_hasResults) showWhatIsKnown();
        showTourResults();
    });
}

/// He has to see how it has ended, and to find the way on.
void EndGamePopupBasicMediator::showWhatIsKnown()
{
    // An empty snapshot takes the usual path, so the rows are filled from m_gameData and from the
    // table's own count.
    if (m_gui) handleDealSnapshotSuccess(DealSnapshotModel());
}

void EndGamePopupBasicMediator::callDealSnapshot(int dealNumber, const QString& complaint)
{
    // Remembered even if no request follows, because "next" and "prev" count from this number and
    // the next result set is labelled with it.
    m_dealNumberSnapshot = dealNumber;
    notify(NotifConst::ERRORS::TRACE,
           QString("[GameMediator] callDealSnapshot  dealNum=%1  currentDealNumber=%2  "
                   "currentDealNumberSnapshot=%1")
               .arg(dealNumber)
               .arg(m_gameData.currentDealNumber));
    // A negative number means that there is no deal to ask for. The timer in setGameData() then
    // brings up what is known.
    if (dealNumber >= 0)
        gameProxy().dealSnapshot(joinedGame().roomID(), joinedGame().gameID(), dealNumber, complaint);
}

// The order matters: the coffee break is settled before the buttons are refreshed, and the result
// set is complete before the panel gets it. The caller makes sure that m_gui exists.
void EndGamePopupBasicMediator::handleDealSnapshotSuccess(const DealSnapshotModel& snapshot)
{
    // One that was asked for before he bought it doesn't know of that.
    if (snapshot.dto()) m_gameData.coffeeBreakAvailable = !snapshot.CoffeeBreak() && !m_isCoffeeBreakTaken;
    const auto results = resultSetOf(snapshot, m_gameData, gameProxy(), m_players);
    m_hasResults = true;
    results->sidesVisibility = m_sidesVisibility;
    results->seatWinds = m_seatWinds;
    // m_dealNumberSnapshot is the deal last asked for and m_dealShown the one on the panel. They
    // differ while a request is under way, and a failed one falls back to m_dealShown.
    results->currentDealNumber = m_dealShown = m_dealNumberSnapshot;
    updateMoneyCrown();

    const bool isTourGame = joinedGame().tourId() > 0;
    // Only the player's own winning row brings the offer to share, and only after a whole game
    // outside a tournament.
    for (const PlayerGameResultsLVO& row : std::as_const(results->gameResultsList))
        if (results->gameIsEnded && !isTourGame && row.isGameWinner && row.id == m_gameData.userId)
            m_gui->setHasFbShare(true);
    updateCoffeeBreak();
    // Only the end of a tournament game has to wait for more. A single deal of it is shown like
    // any other.
    if (!results->gameIsEnded || !isTourGame) return m_gui->setData(results);

    // resultSetOf() offers another game to whoever has a seat, which doesn't apply to a
    // tournament's table.
    results->hasPlayAgain = false;
    m_tourResults = results;
    const auto tournament = tourProxy().joinedTournament();
    // Who came back to his table without passing the tournament's page gets the results without its outcome.
    if (!tournament) return showTourResults();
    results->RefOfficialTourId = std::max(0, tournament->RefOfficialTourId());
    callTourSettings();
}

void EndGamePopupBasicMediator::callTourSettings()
{
    if (const auto tournament = tourProxy().joinedTournament())
        tourProxy().GetSettings(tournament->roomID(), tournament->TourId());
}

void EndGamePopupBasicMediator::askForWinnersLater()
{
    // At most one repeated request is pending, however often this is called.
    Scheduler::cancel(m_winners);
    if (m_tourResults) m_winners = Scheduler::after(this, WinnersMs, [this] { callTourSettings(); });
}

void EndGamePopupBasicMediator::handleTourSettings(const TournamentModel& tournament)
{
    if (!m_tourResults) return;
    const auto joined = tourProxy().joinedTournament();
    // Settings of another tournament may arrive on the same notification and must not mark this
    // one as finished.
    if (!joined || joined->TourId() != tournament.TourId() ||
        joined->RefOfficialTourId() != tournament.RefOfficialTourId())
        return;
    EndGameDTO& results = *m_tourResults;
    // With three rounds, the game of round 3 ends the tournament. A tournament of one round ends
    // with its game, whatever round the game reports.
    results.tourIsFinished =
        joined->TourRoundsCount() == 1 || joinedGame().TourRound() == joined->TourRoundsCount();
    // The settings may come several times for the same result set, so the names are collected
    // afresh and don't pile up.
    results.tourWinners = QStringList();
    if (results.tourIsFinished && tournament.RefOfficialTourId() == 0) {
        for (const auto& entry : tournament.Winners()) {
            if (!entry || !entry->IsWinner) continue;
            results.tourWinners << entry->UserName;
            if (entry->UserId == m_gameData.userId) results.imTourWinner = true;
        }
        // No winners yet means another request after WinnersMs, and its answer comes back here, so
        // the asking goes on until a winner is named. Meanwhile the results are shown without one.
        if (results.tourWinners.isEmpty()) askForWinnersLater();
    }
    showTourResults();
}

void EndGamePopupBasicMediator::showTourResults()
{
    if (m_gui && m_tourResults) m_gui->setData(m_tourResults);
}

bool EndGamePopupBasicMediator::updateCoffeeBreak()
{
    if (!m_gui) return false;
    // The break is offered only between the deals of a running game outside a tournament, to a
    // seated player who isn't already using one. The open wall below asks neither for a seat nor
    // for a game that goes on.
    m_gui->setIsCoffeeBreakVisible(
        m_gameData.coffeeBreakAvailable && !userProxy().isApplying(Enum::GameItem::COFFEE_BREAK) &&
        m_imPlayer && m_gameData.dealIsEnded && !m_gameData.gameIsEnded && joinedGame().tourId() == 0);
    return m_gui->isCoffeeBreakVisible();
}

bool EndGamePopupBasicMediator::updateOpenWallStatus()
{
    if (!m_gui) return false;
    m_gui->setIsOpenWallVisible(!m_gameData.openWallUsed && m_gameData.dealIsEnded &&
                                !userProxy().isApplying(Enum::GameItem::OPEN_WALL));
    return m_gui->isOpenWallVisible();
}

void EndGamePopupBasicMediator::updateGameItems()
{
    if (!m_gui) return;
    if (CoreSettings::partnerId() != Enum::Partner::QUENFALL || !m_gameData.dealIsEnded || m_collectingTiles)
        return m_gui->setIsGameItemsVisible(false);
    // Both updates have to run, as each also sets its own button. Were they joined directly by ||,
    // a visible first item would keep the second from being refreshed.
    const bool hasCoffeeBreak = updateCoffeeBreak();
    m_gui->setIsGameItemsVisible(updateOpenWallStatus() || hasCoffeeBreak);
}

void EndGamePopupBasicMediator::updateMoneyCrown()
{
    const OnlineGameModel& game = joinedGame();
    const bool counts = m_gameData.gameIsEnded && game.tourId() == 0 && game.isMyGame() && game.isMoney();
    // The account is looked up only if the crown counts at all. A null account or null rewards
    // hide the crown, just as a grade below bronze does.
    const auto account = counts ? userProxy().playerInfo()->account() : nullptr;
    const auto rewards = account ? account->rewardPoints() : nullptr;
    if (!rewards || rewards->crown() < Enum::Crown::BRONZE) return m_gui->displayMoneyCrown(false);

    static const QHash<int, QString> grades{{Enum::Crown::BRONZE, "silver"},
                                            {Enum::Crown::SILVER, "silver"},
                                            {Enum::Crown::GOLD, "gold"},
                                            {Enum::Crown::DIAMAND, "diamand"}};
    // Rewards go by full thousands: with 2340 points this month, 340 are gathered, the text names
    // 660 as still needed and the progress is 34 percent.
    const int gathered = rewards->currentMonthAmt() % 1000;
    QString text = "";
    // A grade without an entry still shows its crown and progress, but with an empty text.
    if (grades.contains(rewards->crown()))
        text = Res::getValue("Lobby.MainMenu.tourTooltip_" + grades[rewards->crown()])
                   .replace("%%ptsNeed%%", QString::number(1000 - gathered));
    m_gui->displayMoneyCrown(true, text, gathered / 10);
}

void EndGamePopupBasicMediator::showTrace(const QString& text)
{
    notify(NotifConst::ERRORS::TRACE, "EndGamePopupMediator: " + text);
}

GameProxy& EndGamePopupBasicMediator::gameProxy() const
{
    return found(m_gameProxy);
}

UserProxy& EndGamePopupBasicMediator::userProxy() const
{
    return found(m_userProxy);
}

TournamentProxy& EndGamePopupBasicMediator::tourProxy() const
{
    return found(m_tourProxy);
}

const OnlineGameModel& EndGamePopupBasicMediator::joinedGame() const
{
    // Throwing here spares the callers a null test, but they must not ask before a table is joined
    // or after it is left.
    if (!gameProxy()._joinedGame) throw Failure("No table is joined");
    return *gameProxy()._joinedGame;
}

}
