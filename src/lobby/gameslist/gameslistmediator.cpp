#include "lobby/gameslist/gameslistmediator.h"

#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "models/requests/gamerequests.h"
#include "models/requests/playgamevo.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

#include <algorithm>

namespace mj {

namespace {

/// An answer usually comes sooner; a later one holds nobody up.
constexpr double AnswerMs = 4000;

namespace GAME = NotifConst::MODEL::GAME;
namespace COMMAND = NotifConst::COMMAND;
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

/// The player's usual type where the edition has a tab for it, or the first one.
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
    return players < table->type().places ? players : -1;
}

}

GamesListMediator::GamesListMediator(const QVariant& data)
    : ScreenMediator(NAME)
    , m_selectedGameMode(startMode(data))
    , m_selectedGameType(startType())
{
    hearThePlayer();
    hearTheServer();
}

void GamesListMediator::onViewAdded(GamesList& list)
{
    list.setGameTypes(tabs());
    list.setSelectedMode(m_selectedGameMode);
    list.setSelectedType(m_selectedGameType);
}

void GamesListMediator::hearThePlayer()
{
    // On the way to a table the button does nothing: the table would open over the next screen.
    onAction(GamesList::BACK, [this] {
        const bool isAwaited = need<GameProxy>()->isJoining() && Scheduler::now() - m_chosenAt < AnswerMs;
        if (!isAwaited) changeScreen(MEnum::Screen::LOBBY);
    });
    onAction(GamesList::SETTINGS, [] { changeScreen(MEnum::Screen::SETTINGS); });
    onAction(GameDataRenderer::GAME_SELECTED, &GamesListMediator::sitDown);
    onAction(GamesList::UPDATE_LIST, [this](const QVariant& keep) {
        m_selectedGameMode = screen()->selectedMode();
        m_selectedGameType = screen()->selectedType();
        getList(keep.toBool());
    });
    for (const Name action : {GamesList::REFRESH, GamesList::GET_LIST})
        onAction(action, [this] { getList(true); });
    onAction(GamesList::UPDATE_MY_GAMES, &GamesListMediator::getMyGames);
    onAction(GamesList::SHOW_CASHIER, [] { notify(COMMAND::CASHIER_SHOW, {}); });
    for (const Name action : {GamesList::REJOIN_GAME, GamesList::RETURN_GAME})
        onAction(action, [this] { sitDown(QVariant::fromValue(m_gameToReturn)); });
    onAction(GamesList::PLAY_GAME, [] {
        PlayGameVO wish;
        wish.gameTypeId = Enum::GameType::HK;
        notify(COMMAND::GAMES::PLAY_A_GAME, wish);
    });
}

void GamesListMediator::hearTheServer()
{
    on(GAME::GET_LIST_SUCCESS, &GamesListMediator::onList);
    on(GAME::GET_MY_GAMES_SUCCESS, &GamesListMediator::onMyGames);
    on(NotifConst::MEDIATOR::REFRESH_GAMETAB, [this](const GameTab& tab) {
        if (screen() && tab.gameTypeId == m_selectedGameType && tab.gameModeId == m_selectedGameMode)
            getList(true);
    });
    // The table has filled, or its game has begun.
    on(GAME::JOIN_GAME_FAILED, [this] {
        if (screen()) getList(true);
    });
    // His own games are asked for beside every list.
    for (const char* list : {"getGames", "getMyGames"})
        on(NotifConst::MODEL::CALL_FAILED, {GameProxy::NAME, list},
           [this, isMine = list == QLatin1String("getMyGames")] {
               if (screen() && isMine == (screen()->selectedMode() == Mode::MyGames)) screen()->listFailed();
           });
}

/// Whoever taps twice, on one table or on two, sits down once.
void GamesListMediator::sitDown(const QVariant& table)
{
    if (need<GameProxy>()->isJoining()) return;
    m_chosenAt = Scheduler::now();
    if (const auto chosen = table.value<TablePtr>()) joinTable(*chosen);
}

/// With keep the rows stay on the screen until the answer comes.
void GamesListMediator::getList(bool keep)
{
    if (!keep) screen()->setGamesList({});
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
           (request->mode != screen()->selectedMode() || request->gameTypeId != screen()->selectedType());
}

void GamesListMediator::onList(const ModelList<OnlineGameModel>& tables)
{
    if (!screen() || isOutdated()) return;
    ModelList<OnlineGameModel> sorted = tables;
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const TablePtr& a, const TablePtr& b) { return rank(a) > rank(b); });
    screen()->setGamesList(sorted);
}

void GamesListMediator::onMyGames(const ModelList<OnlineGameModel>& tables)
{
    if (!screen()) return;
    m_gameToReturn = gameInProgress(tables);
    screen()->setGameToReturn(m_gameToReturn);
    if (screen()->selectedMode() == Mode::MyGames) screen()->setGamesList(tables);
}

}
