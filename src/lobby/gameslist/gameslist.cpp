/*
 * Asks for the lists at intervals, holds what the player has chosen and tells the skin what to
 * show. Each request leaves through act() as an action, and the answer comes back through
 * setGamesList(), listFailed() or setGameToReturn(). The two polls arm themselves again at each
 * call, whether an answer has come or not. The first list that isn't null may also open the choice
 * of types with a help overlay, which ends when the choice closes or the view is destroyed.
 */
#include "lobby/gameslist/gameslist.h"

#include "base/scheduler.h"
#include "controls/frame/ui.h"
#include "session/game/jointable.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"

namespace mj {

namespace {
// Each Row gives a function with an address of its own, by which GameRows tells the kinds of rows
// apart.
template <class Row>
GameDataRenderer* makeRow(View* list)
{
    return new Row(list);
}
}

GamesList::GamesList(View* parent)
    : ViewExt(parent)
    , m_rows(this)
{
    // A long phone is no higher than a small one, and the tables need its width.
    setStyleName(Ui::instance().isRoomy() ? "tablet" : "phone");
    connect(this, &GamesList::gameToReturnUpdated, this, &GamesList::showRejoinPopupChanged);
    connect(this, &GamesList::rejoinGameDeclinedUpdated, this, &GamesList::showRejoinPopupChanged);
    // The navigator disables a screen that it takes away.
    connect(this, &View::enabledChanged, this, [this] {
        // Only the poll of the chosen list rests while the screen is disabled; the one for the
        // player's own games goes on until destroy().
        if (isEnabled())
            updateList(false);
        else
            Scheduler::cancel(m_listPoll);
    });
    // In the next frame the controller listens to this view.
    m_listPoll = Scheduler::nextFrame(this, [this] { updateList(false); });
    m_myGamesPoll = Scheduler::nextFrame(this, [this] { updateMyGames(); });
}

void GamesList::destroy()
{
    Scheduler::cancelAll(this);
    endHelp();
}

void GamesList::updateList(bool keep)
{
    // Calls also come from outside the timer, so the pending one is dropped: otherwise each such
    // call would start a second chain of polls.
    Scheduler::cancel(m_listPoll);
    m_listPoll = Scheduler::after(this, LIST_INTERVAL, [this] { updateList(true); });
    act(UPDATE_LIST, keep);
}

void GamesList::updateMyGames()
{
    Scheduler::cancel(m_myGamesPoll);
    m_myGamesPoll = Scheduler::after(this, MY_GAMES_INTERVAL, [this] { updateMyGames(); });
    act(UPDATE_MY_GAMES);
}

void GamesList::setGameTypes(const QVariantList& tabs)
{
    m_gameTypes = tabs;
    Q_EMIT choiceChanged();
}

void GamesList::choose(std::optional<int>& chosen, int value)
{
    // An empty optional differs from every value, so the first choice counts as a change even if
    // it is 0.
    if (chosen == value) return;
    chosen = value;
    setState(selectedMode() == Enum::GameMode::School ? "modeSchool" : "modeFun");
    // The button that switches now leads back.
    arrival.begin();
    Q_EMIT choiceChanged();
    Scheduler::cancel(m_listPoll);
    // Waiting a frame joins choices made together: when mode and type are set one after the other,
    // the second cancels the first one's poll, and one request leaves with both.
    m_listPoll = Scheduler::nextFrame(this, [this] { updateList(false); });
}

void GamesList::setSelectedMode(int mode)
{
    choose(m_mode, mode);
}

void GamesList::setSelectedType(int type)
{
    choose(m_type, type);
}

QString GamesList::selectedGameTypeLabel() const
{
    return Res::getValue("Enum.GameTypes." + QString::number(selectedType()));
}

QString GamesList::selectedGameModeLabel() const
{
    return Res::getValue("Enum.GameTab." + QString::number(selectedMode()));
}

void GamesList::setGamesList(const ModelList<OnlineGameModel>& tables)
{
    // Null means that the answer is still awaited, while a list without tables is an answer and
    // gives "empty".
    m_isLoading = tables.isNull();
    m_hasFailed = m_isRefreshing = false;
    // Type 0 and the player's own games get the GameAllDataRenderer rows, any other choice the
    // GameDataRenderer ones.
    m_rows.show(tables,
                selectedType() && !showsMyGames() ? makeRow<GameDataRenderer> : makeRow<GameAllDataRenderer>);
    Q_EMIT gamesListUpdated();
    if (!m_isLoading) startHelp();
}

void GamesList::listFailed()
{
    // A failure shows only while no list has come; after a failed refresh the old rows stay and
    // the state doesn't change.
    m_hasFailed = m_isLoading;
    m_isRefreshing = false;
    Q_EMIT gamesListUpdated();
}

QString GamesList::listState() const
{
    if (m_isLoading) return m_hasFailed ? "failed" : "loading";
    return m_rows.rowCount() ? "full" : "empty";
}

QString GamesList::statusMessage() const
{
    const QString state = listState();
    return state == "failed"    ? Res::getValue("UI.Words.LoadFailed")
           : state == "loading" ? Res::getValue("UI.Basic.Loading")
           : state == "empty"   ? Res::getValue("Lobby.MainTabs.Games.NoGames")
                                : "";
}

void GamesList::setGameToReturn(const TablePtr& table)
{
    if (m_gameToReturn == table) return;
    m_gameToReturn = table;
    Q_EMIT gameToReturnUpdated();
}

QString GamesList::gameToReturnMessage() const
{
    return m_gameToReturn ? offerToReturn(*m_gameToReturn) : QString();
}

void GamesList::setTypesOpen(bool open)
{
    if (m_typesOpen == open) return;
    m_typesOpen = open;
    if (!open) endHelp();
    Q_EMIT typesOpenChanged();
}

void GamesList::act(const QString& action, const QVariant& data)
{
    if (action == BACK_BUTTON) return backKeyHandler();
    if (action == REFRESH) {
        // After a failure this turns the state from "failed" back to "loading" until the next
        // answer.
        m_hasFailed = false;
        m_isRefreshing = true;
        Q_EMIT gamesListUpdated();
    }
    View::act(action == CASHIER_BUTTON ? SHOW_CASHIER.str() : action, data);
}

void GamesList::typeSelected(const QVariantMap& tab)
{
    // Who chooses a type needs no explanation of the choice.
    if (m_help) m_help->act(HelpOverlay::GOT_IT);
    setTypesOpen(false);
    setSelectedType(tab["data"].toInt());
}

void GamesList::declineRejoinGame()
{
    if (std::exchange(m_rejoinGameDeclined, true)) return;
    Q_EMIT rejoinGameDeclinedUpdated();
}

/// The first list that comes brings an explanation of the choice of game types, until the player has got it.
void GamesList::startHelp()
{
    // Nothing is marked as started when a condition fails, so a later list can still bring the
    // help.
    if (m_helpStarted || !hasMultipleGameTypes() || !CoreSettings::HELP_OVERLAYS.gamesList) return;
    m_helpStarted = true;
    setTypesOpen(true);
    Scheduler::after(this, HELP_DELAY, [this] {
        // The player may have closed the choice or left during the delay; then this view doesn't
        // try again.
        if (m_typesOpen && isEnabled()) showHelp();
    });
}

void GamesList::showHelp()
{
    m_help = new HelpOverlay("gamesList");
    m_help->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        // Any other action closes the overlay too, but leaves the setting on, so that the help can
        // come again in another view.
        if (event.action() == HelpOverlay::GOT_IT) CoreSettings::HELP_OVERLAYS.gamesList = false;
        endHelp();
    });
    m_help->show({m_typesPlace});
}

void GamesList::endHelp()
{
    if (!m_help) return;
    m_help->unlisten(this);
    m_help->remove();
    m_help = nullptr;
}

}
