#include "lobby/gameslist/gameslistmediator.h"

#include "base/ids.h"
#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/playgamevo.h"
#include "models/requests/qelerrormessage.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

#include <algorithm>

namespace mj {

namespace {

/// Taps within this time count as one.
constexpr double DoubleTapMs = 1000;

namespace GAME = NotifConst::MODEL::GAME;
namespace COMMAND = NotifConst::COMMAND;
namespace ERRORS = NotifConst::ERRORS;
namespace NAVIGATION = MConst::NAVIGATION;
namespace Mode = Enum::GameMode;

/// The rule variants to choose from; an edition without such a choice has none.
QVariantList tabs()
{
    const GameTypeTabsCollection* tabs = PartnerSettings::getInstance().gameTypeTabs();
    return tabs ? tabs->items() : QVariantList();
}

int startMode(const QVariant& data)
{
    const QVariant mode = data.toMap()["mode"];
    return mode.isValid() && mode.toInt() >= Mode::School && mode.toInt() <= Mode::MyGames ? mode.toInt()
                                                                                           : Mode::Fun;
}

/// The player's usual type where the edition has a tab for it, else the first one.
int startType()
{
    const PartnerSettings& edition = PartnerSettings::getInstance();
    const auto user = Notifier::facade().getProxy<UserProxy>();
    const auto settings = user && user->playerInfo() ? user->playerInfo()->settings() : nullptr;
    if (edition.gameTypeTabs() && settings && edition.gameTypeTabs()->getIndex(settings->ratingID()) >= 0)
        return settings->ratingID();
    QVariantList types = tabs();
    if (types.isEmpty() && edition.gameTypes) types = edition.gameTypes->items();
    return types.value(0).toMap()["data"].toInt();
}

/// Tables with the fewest free seats come first, full tables last.
int rank(const TablePtr& table)
{
    const int players = table->playersCount();
    return players == 4 ? -1 : players;
}

}

GamesListMediator::GamesListMediator(const QVariant& data)
    : Mediator(NAME)
    , m_selectedGameMode(startMode(data))
    , m_selectedGameType(startType())
{
    notify(NAVIGATION::ADD_VIEW, QVariant::fromValue(viewFactory<GamesList>()));
}

QStringList GamesListMediator::interests() const
{
    return {NAVIGATION::VIEW_ADDED,
            GAME::GET_LIST_SUCCESS,
            GAME::GET_MY_GAMES_SUCCESS,
            NotifConst::MEDIATOR::REFRESH_GAMETAB,
            ERRORS::ERROR,
            ERRORS::EXCEPTION,
            ERRORS::ERROR_ESTABLISHING_CONNECTION};
}

void GamesListMediator::onNotification(Notification& notification)
{
    const QString& name = notification.name();
    if (name == NAVIGATION::VIEW_ADDED) {
        bind(qobject_cast<GamesList*>(notification.body<QObject*>()));
    } else if (!m_screen) {
        return;
    } else if (name == GAME::GET_LIST_SUCCESS) {
        onList(notification.body<ModelList<OnlineGameModel>>());
    } else if (name == GAME::GET_MY_GAMES_SUCCESS) {
        onMyGames(notification.body<ModelList<OnlineGameModel>>());
    } else if (name == NotifConst::MEDIATOR::REFRESH_GAMETAB) {
        const QVariantMap tab = notification.body<QVariantMap>();
        if (tab.contains("gameTypeId") && tab.contains("gameModeId") &&
            sameId(tab["gameTypeId"], m_selectedGameType) && sameId(tab["gameModeId"], m_selectedGameMode))
            getList(true);
    } else {
        const QVariant& error = notification.body();
        const QString place = error.canConvert<QelErrorMessage>() ? error.value<QelErrorMessage>().location()
                                                                  : error.toString();
        if (place.startsWith(GameProxy::NAME.str())) m_screen->listFailed();
    }
}

void GamesListMediator::onDropped()
{
    if (m_screen) m_screen->unlisten(this);
    m_screen = nullptr;
}

void GamesListMediator::bind(GamesList* screen)
{
    if (!screen) return;
    m_screen = screen;
    screen->setGameTypes(tabs());
    screen->setSelectedMode(m_selectedGameMode);
    screen->setSelectedType(m_selectedGameType);
    screen->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) { onAction(event); });
}

void GamesListMediator::onAction(const ActionEvent& event)
{
    const QString& action = event.action();
    const auto show = [](const QString& screen) {
        notify(NAVIGATION::CHANGE_SCREEN, QVariant::fromValue(ChangeScreenLVO{screen}));
    };
    if (action == "back") {
        show(MEnum::Screen::LOBBY);
    } else if (action == "settingsClick") {
        show(MEnum::Screen::SETTINGS);
    } else if (action == "gameSelected") {
        // Whoever taps twice, on one table or on two, sits down once.
        if (Scheduler::isPending(m_justChosen)) return;
        m_justChosen = Scheduler::after(this, DoubleTapMs, [] {});
        if (const auto table = event.data().value<TablePtr>()) joinTable(*table);
    } else if (action == "updateList") {
        m_selectedGameMode = m_screen->selectedMode();
        m_selectedGameType = m_screen->selectedType();
        getList(event.data().toBool());
    } else if (action == "refresh" || action == "getList") {
        getList(true);
    } else if (action == "updateMyGames") {
        getMyGames();
    } else if (action == "showCashier") {
        notify(COMMAND::CASHIER_SHOW);
    } else if (action == "rejoinGame" || action == "returnGame") {
        if (m_gameToReturn) joinTable(*m_gameToReturn);
    } else if (action == "playGame") {
        PlayGameVO wish;
        wish.gameTypeId = Enum::GameType::HK;
        notify(COMMAND::GAMES::PLAY_A_GAME, QVariant::fromValue(wish));
    }
}

/// With keep the rows stay on the screen until the answer comes.
void GamesListMediator::getList(bool keep)
{
    if (!keep) m_screen->setGamesList({});
    if (m_selectedGameMode == Mode::MyGames)
        getMyGames();
    else if (const auto games = facade().getProxy<GameProxy>())
        games->getGames(m_selectedGameMode, m_selectedGameType, 0, keep);
}

void GamesListMediator::getMyGames()
{
    if (const auto games = facade().getProxy<GameProxy>()) games->getMyGames();
}

/// Whether the list that has just come was asked for before the player chose another one.
bool GamesListMediator::isOutdated() const
{
    const auto games = facade().getProxy<GameProxy>();
    const SendLVOPtr request = games ? games->answeredRequest() : nullptr;
    return request &&
           (request->mode != m_screen->selectedMode() || request->gameTypeId != m_screen->selectedType());
}

void GamesListMediator::onList(const ModelList<OnlineGameModel>& tables)
{
    if (isOutdated()) return;
    ModelList<OnlineGameModel> sorted = tables;
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const TablePtr& a, const TablePtr& b) { return rank(a) > rank(b); });
    m_screen->setGamesList(sorted);
}

void GamesListMediator::onMyGames(const ModelList<OnlineGameModel>& tables)
{
    m_gameToReturn = gameInProgress(tables);
    m_screen->setGameToReturn(m_gameToReturn);
    if (m_screen->selectedMode() == Mode::MyGames) m_screen->setGamesList(tables);
}

}
