/*
 * Keeps who is present and who is seated at one table, and separates one visit there from the
 * next. beginVisit() ends the former visit, empties the lists and takes over the new table;
 * endVisit() settles the seat and replaces the token m_visit, by which callbacks of the old visit
 * know that they are late. Users and players are two lists: removePlayer() takes somebody from
 * both, but addPlayer() doesn't add him to the users. Single changes are announced, while clearing
 * for a new game empties both lists without announcing them.
 */
#include "session/game/gameproxy.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "session/chat/chatproxy.h"
#include "session/game/jointable.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj {

namespace {

namespace GAME = NotifConst::MODEL::GAME;

/// Who leaves a table isn't kept there by a bad line.
constexpr double LongestFarewellMs = 4000;

// Compares what the given getter returns and takes the first match, or null. One search thus
// serves ids and all kinds of sides.
template <class Member>
GameUserPtr find(const QList<GameUserPtr>& users, Member member, const auto& value)
{
    const auto found = std::find_if(users.begin(), users.end(),
                                    [&](const auto& user) { return (*user.*member)() == value; });
    return found == users.end() ? nullptr : *found;
}

// Works on its own copy of the list, so the hidden bots stay in the proxy's.
QList<GameUserPtr> shown(QList<GameUserPtr> users)
{
    users.removeIf([](const auto& user) { return user->isHiddenBot(); });
    return users;
}

GameUserPtr seated(const GameUserPtr& player, const char* operation, const char* key, const QString& value)
{
    if (!player)
        throw Failure(
            QString("GameProxy: %1() -- there is no player with %2 = %3").arg(operation, key, value));
    return player;
}

QString sidesOf(const GameUserInfoModel& player)
{
    return QString("id=%1  location=%2  realside=%3")
        .arg(player.userId())
        .arg(player.location(), player.realside());
}

/// Where the four sides of the screen go when the player at one of them moves to the south: the seat after
/// his is drawn at the east, the one before at the west.
const QHash<QString, QString>& turnFrom(const QString& side)
{
    using namespace Enum::Side;
    // The keys follow the order east, south, west, north, but the screen runs south, east, north,
    // west. From NORTH, the next seat is EAST and is drawn at the east already, so only north and
    // south change places. Sides left out of a row stay where they are.
    static const QHash<QString, QHash<QString, QString>> turns{
        {EAST, {{EAST, SOUTH}, {SOUTH, EAST}, {WEST, NORTH}, {NORTH, WEST}}},
        {SOUTH, {{EAST, WEST}, {WEST, EAST}}},
        {WEST, {{WEST, SOUTH}, {NORTH, EAST}, {EAST, NORTH}, {SOUTH, WEST}}},
        {NORTH, {{NORTH, SOUTH}, {SOUTH, NORTH}}},
    };
    static const QHash<QString, QString> none;
    const auto turn = turns.constFind(side);
    // An unknown side gives the empty map, with which nobody is moved.
    return turn == turns.constEnd() ? none : *turn;
}

}

GameProxy::GameProxy(const QString& name)
    : BaseProxy(name)
{
}

UserProxy& GameProxy::userProxy() const
{
    return found(m_userProxy);
}
ChatProxy& GameProxy::chatProxy() const
{
    return found(m_chatProxy);
}

const QString& GameProxy::key() const
{
    return userProxy().sessionKey();
}

void GameProxy::showTrace(const QString& text)
{
    Log::debug(Category, "showTrace(): GameProxy: {0}", {text});
}

CallOutcome GameProxy::outcome(const QString& operation, CallOutcome outcome)
{
    // A site that the caller has filled in keeps its handler names; the call itself is named after
    // the operation in either case.
    if (outcome.site.refused.isNull()) outcome.site = CallSite::of(NAME, operation);
    outcome.site.call = {NAME, operation};
    showTrace("SEND: " + operation);
    // Replaces an `arrived` that the caller may have set. The operation is captured by value, as
    // the answer comes after this function has returned.
    outcome.arrived = [=](const SResult& answer) {
        showTrace(QString("RET: %1: valid=%2").arg(operation).arg(answer.isValid()));
    };
    return outcome;
}

Responder GameProxy::heard(const QString& operation, CallOutcome outcome)
{
    // The class name is needed here because the parameter hides the function.
    return heardBy(this, GameProxy::outcome(operation, std::move(outcome)));
}

CallSite GameProxy::at(const char* answer, const char* fault)
{
    return {{NAME}, NAME.str() + answer, NAME.str() + answer, NAME.str() + fault};
}

void GameProxy::beginVisit(std::shared_ptr<OnlineGameModel> table)
{
    // Coming again to the same table isn't leaving it. Being away already, he passes endVisit()
    // without its steps for a departure, such as rememberGame().
    if (table && whereabouts.isAt(table->gameID())) whereabouts.goAway();
    // Has to be read before endVisit(), which may keep seats or give them up.
    const int before = seats.waitedAt();
    endVisit();
    // Its game may have begun on his way here.
    if (before) seats.doubt(before);
    clearJoinedGameData();
    // Comes after the clearing, which resets _joinedGame. The argument is held by value, so the
    // table survives even if it was the joined one.
    _joinedGame = std::move(table);
    m_messageID = m_snapshotPeek = 0;
}

void GameProxy::sitDown(std::shared_ptr<OnlineGameModel> table)
{
    beginVisit(std::move(table));
    // The argument has been moved from; the table is now in _joinedGame.
    whereabouts.join(_joinedGame);
    seats.leaveOthers();
}

void GameProxy::endVisit(bool keepsSeat)
{
    // Taken before goAway(), since the seat is still to be kept or left further down.
    const auto seat = whereabouts.waitingSeat();
    // rememberGame() starts by emptying the note, so ending a visit twice mustn't reach it a
    // second time and wipe out the game noted at first.
    if (whereabouts.place() != Whereabouts::Away) {
        LoginState::getInstance().declinedGames.clear();
        rememberGame();
    }
    if (_joinedGame && whereabouts.isAt(_joinedGame->gameID())) seats.forget(_joinedGame->gameID());
    whereabouts.goAway();
    // Dropping the old token makes every Visit taken from it expire. Whoever checks it then knows
    // that his answer belongs to a visit that is over.
    m_visit = std::make_shared<int>();
    settleMoves();
    m_silence.end();
    if (seat && (keepsSeat || seat->tourId()))
        seats.keep(seat);
    else if (seat)
        seats.leaveUnlessBegun(seat->roomID(), seat->gameID());
    // What was wished there has ended, too.
    notify(NotifConst::MODEL::WISHES_CHANGED);
    // The given-up poll had paused the timer and its answer no longer counts, so the resume has to
    // come from here. The flag falls first, because a tick does nothing while it is set.
    if (std::exchange(gamIsInProgress, false)) notify(NotifConst::GAM::RESUME);
}

void GameProxy::rememberGame() const
{
    auto& playedAt = LoginState::getInstance().playedAt;
    // Emptied first and stored in any case: without a running game or a known player, an older
    // note is erased.
    playedAt = {};
    const auto game = whereabouts.playedGame();
    const auto me = game ? userProxy().playerInfo() : nullptr;
    if (me) playedAt = {int(me->userID()), game->roomID(), game->gameID(), shownName(*game)};
    playedAt.store();
}

std::function<void()> GameProxy::farewell(const Topic<>& word)
{
    // The timer and the caller share this function, and whichever comes first ends the visit. If
    // the answer comes after 1000 ms, the run at 4000 ms finds the visit expired and sends
    // nothing. The same holds if he has begun another visit meanwhile.
    const auto left = [=, this, here = visit()] {
        if (here.expired()) return;
        endVisit();
        notify(word);
    };
    Scheduler::after(this, LongestFarewellMs, left);
    return left;
}

QList<GameUserPtr> GameProxy::usersShown() const
{
    return shown(users);
}
QList<GameUserPtr> GameProxy::playersShown() const
{
    return shown(m_players);
}

GameUserPtr GameProxy::getUserByID(int id) const
{
    return find(users, &GameUserInfoModel::userId, id);
}

void GameProxy::addUser(const GameUserPtr& user)
{
    if (!user) {
        reportError(NAME.str() + ".addUser", "no user");
        throw Failure("GameProxy: addUser() -- there is no user");
    }
    // The record that is here stays, even if the new one differs; setUser() is the way to replace
    // it.
    if (getUserByID(user->userId())) return;
    users.append(user);
    Log::debug(Category, "addUser({0}): {1}:{2}", {users.size(), user->userId(), user->userName()});
    notify(GAME::JOINED_USERS_LIST_UPD);
}

void GameProxy::removeUser(int userId)
{
    Log::debug(Category, "removeUser(): id={0}", {userId});
    // An unknown id gives null, which addUser() and setUser() never put into the list, so nothing
    // is removed or announced.
    if (users.removeOne(getUserByID(userId))) notify(GAME::JOINED_USERS_LIST_UPD);
}

void GameProxy::setUser(const GameUserPtr& user)
{
    if (!user) throw Failure("GameProxy: setUser() -- there is no user");
    Log::debug(Category, "setUser(): {0}:{1}", {user->userId(), user->userName()});
    users.removeOne(getUserByID(user->userId()));
    users.append(user);
    notify(GAME::JOINED_USERS_LIST_UPD);
}

void GameProxy::addPlayer(const GameUserPtr& player)
{
    // Unlike addUser(), this reports a missing record without throwing, so the caller goes on.
    if (!player) return reportError(NAME.str() + ".addPlayer", "no player");
    // A player who is replaced moves to the end of the list.
    if (m_players.removeOne(find(m_players, &GameUserInfoModel::userId, player->userId())))
        showTrace(
            QString(":: gameProxy.addPlayer :: such player is already exist in players [id: %1 name: %2] "
                    "--- replaced with new.")
                .arg(player->userId())
                .arg(player->userName()));
    m_players.append(player);
    showTrace(QString("add Player. PL LEN=%1   _playersCount=%1").arg(m_players.size()));
    notify(GAME::JOINED_PLAYERS_LIST_UPD);
}

void GameProxy::removePlayer(int userId)
{
    if (!m_players.removeOne(find(m_players, &GameUserInfoModel::userId, userId))) return;
    // Does nothing if he isn't among the users. Otherwise the users' list is announced before the
    // players'.
    removeUser(userId);
    notify(GAME::JOINED_PLAYERS_LIST_UPD);
}

void GameProxy::removeAllPlayers()
{
    // Leaves the users alone: those who were seated still count as present.
    m_players.clear();
    notify(GAME::JOINED_PLAYERS_LIST_UPD);
}

GameUserPtr GameProxy::getPlayerByID(int id) const
{
    // The failure lists who is seated, to show whether the id is wrong or the list is out of date.
    if (const auto player = find(m_players, &GameUserInfoModel::userId, id)) return player;
    QString all;
    for (const auto& player : m_players)
        all += QString("%1:%2  |  ").arg(player->userId()).arg(player->userName());
    throw Failure(QString("GameProxy: getPlayerByID() -- there is no player with id = %1. Exist only players "
                          "[%2]: %3")
                      .arg(id)
                      .arg(m_players.size())
                      .arg(all));
}

GameUserPtr GameProxy::getPlayerBySide(const QString& side) const
{
    return find(m_players, &GameUserInfoModel::location, side);
}
GameUserPtr GameProxy::getPlayerByRealside(const QString& side) const
{
    return seated(find(m_players, &GameUserInfoModel::realside, side), "getPlayerByRealside", "realside",
                  side);
}
GameUserPtr GameProxy::getPlayerByOldSide(const QString& side) const
{
    return seated(find(m_players, &GameUserInfoModel::oldSide, side), "getPlayerByOldSide", "oldSide", side);
}

void GameProxy::rotatePlayers(int customPlayerID)
{
    const auto logSides = [this] {
        for (const auto& player : m_players)
            Log::debug(Category, "rotatePlayers(): {0}", {sidesOf(*player)});
    };
    Log::debug(Category, "rotatePlayers({0}) myStatus={1}", {customPlayerID, whereabouts.status()});
    logSides();
    guarded(Category, "rotatePlayers()", [&] {
        // Throws for an unknown id before any side has changed, so the table is never left half
        // turned.
        const auto anchor = getPlayerByID(customPlayerID);
        // Fixed before the loop, which changes the location of the anchor, too. With him at WEST,
        // west goes to south, north to east, east to north and south to west. A second call finds
        // him at SOUTH and swaps east and west.
        const auto turn = turnFrom(anchor->location());
        // By sides, not by players: a table may have empty seats.
        for (const auto& player : m_players)
            player->setLocation(turn.value(player->location(), player->location()));
        Log::debug(Category, "rotatePlayers(): player {0}", {sidesOf(*anchor)});
    });
    logSides();
}

void GameProxy::clearForNewGame()
{
    // The joined table, the message number and the totals outlive this; clearJoinedGameData() and
    // beginVisit() see to them.
    notify(NotifConst::ERRORS::TRACE, "- - - - -   Clear For New Game   - - - - -");
    setIsStarted(false);
    m_players.clear();
    users.clear();
    m_hiddenReportSended = false;
    m_dealState = 0;
    showTrace("--- game cleared");
}

void GameProxy::clearJoinedGameData()
{
    clearForNewGame();
    m_points = nullptr;
    // These belong to the messages of the table being left, whose numbers mean nothing at the
    // next.
    m_pointsPeek = m_pointsDoubtPeek = m_pointsPolls = 0;
    _joinedGame = nullptr;
}

QString GameProxy::getDebugInfoPlayers() const
{
    QString text;
    for (const auto& player : m_players)
        text += QString("\nplayer id=%1  name=%2  location=%3  realside=%4")
                    .arg(player->userId())
                    .arg(player->userName(), player->location(), player->realside());
    return text + QString("\n\ngameProxy._myStatusInGame=%1").arg(whereabouts.status());
}

void GameProxy::setSideMoveNow(const QString& side)
{
    // Stored before the notice, so that a listener who asks sideMoveNow() gets the new side. It is
    // announced even if the side is the same.
    m_sideMoveNow = side;
    notify(GAME::GAME_CHANGE_MOVE_SIDE, side);
}

void GameProxy::setCurrentGameState(int state)
{
    if (state < States::Game::EMPTY) return;
    whereabouts.followGame(state);
    // Takes the state that whereabouts holds now, not the argument, so that the two agree.
    if (_joinedGame) _joinedGame->setStateID(whereabouts.gameState());
}

}
