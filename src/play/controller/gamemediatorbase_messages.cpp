/*
 * Applies game messages to the table's state, one at a time. play() moves the turn to the
 * message's id, gameAction() first settles any seat change still pending, and dispatch() picks a
 * handler by the message's type. The handlers read the text through MessageText and leave their
 * results in the turn, in the game proxy's players and points, or in m_results. newDeal() empties
 * what the last deal gathered there, so the scores of a deal have to come after it. gameData()
 * then joins m_results with the current flags for whoever shows the outcome.
 */
#include "play/controller/gamemediatorbase.h"

#include "base/log.h"
#include "base/mathutil.h"
#include "play/queue/messagetext.h"
#include "session/game/jackpotproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace {

// The container is made by the first message, so an empty optional means that none has come since
// newDeal() reset it. The text is kept unparsed under the user's id.
void noteWinnings(std::optional<GameDataLVO::Wins>& wins, const GameMessageModel& message)
{
    if (!wins) wins.emplace();
    wins->insert(message.userId(), message.message());
}

}

void GameMediatorBase::play(const GameMessageModel& message)
{
    // The turn takes the id before the handler runs, because handlers such as userCanMakeMove()
    // and actionMakeMove() then change the offers in that same turn.
    m_turn.reach(message.id());
    gameAction(message);
    // Reached after a failed handler too, since gameAction() reports the fault instead of passing
    // it on.
    displayMoveNow();
}

// Seat messages are counted, and the fourth one seats the players. With three players that count
// is never reached, so the first message of another type does it: after three USER_SIDE messages
// the counter is 3, and a following MAKE_MOVE seats everybody before it is dispatched. Handlers
// that use sideOf() depend on this order.
void GameMediatorBase::gameAction(const GameMessageModel& message)
{
    if (destroying) return;
    // A table of three may announce three seats only.
    if (m_numOfUserSides && message.type() != MoveTypes::ID::USER_SIDE) takeNewSeats();
    // A fault in one handler costs only that message: it is logged with its full content and
    // reported, and the next message is handled as usual.
    if (guarded(Category, "gameAction()", [&] { dispatch(message); })) return;
    Log::error(Category, "fault gameMessage: {0}", {message.toString()});
    notify(NotifConst::COMMAND::SEND_BUG_REPORT_HIDDEN, "Game Action");
}

// A type without a case here, such as DEAL_TURN, does nothing and counts as handled, so
// gameAction() reports no fault for it.
void GameMediatorBase::dispatch(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    const int user = message.userId();
    const QString text = message.message();
    // Converted for every message, even where the text is no number; only the cases that expect a
    // number use it. The tile list is a lambda instead, so it is parsed just in the cases that
    // call it.
    const int number = MessageText::integer(text);
    const auto tiles = [&] { return MessageText::tileIds(text); };

    // clang-format off
    switch (message.type()) {
    case SAID: return said(user, text);
    case AUTO_SAID: return autoSaid(user, text);
    case MAKE_MOVE: return actionMakeMove(user, text);
    case WRONG_MOVE: return actionWrongMove(user, text);
    // Some handlers know a seat by its side and others by the user's id. The side is looked up
    // here at the time of the message, so it follows the latest seating.
    case FROM_CONCEALED_TO_MELDED: return fromConcealedToMeldedArr(sideOf(user), tiles());
    case FROM_CONCEALED_TO_SLOT: return fromConcealedToSlot(user, number);
    case FROM_SLOT_TO_CONCEALED: return fromSlotToConcealed(user, number);
    case FROM_CONCEALED_TO_MELDED_HIDDEN: return fromConcealedToMeldedHiddenArr(sideOf(user), tiles());
    case FROM_SLOT_TO_MELDED: return fromSlotToMelded(user, number);
    case FROM_SLOT_TO_DISCARDS: return fromSlotToDiscards(user, number);
    case FROM_WALL_TO_MELDED: return fromWallToMeldedArr(sideOf(user), tiles());
    case FROM_WALL_TO_CONCEALED: return actionFromWallToConcealed(message);
    case START_SHOW_TILE: return actionStartShowTile(message);
    case SHOW_TILE: return showTileArr(sideOf(user), tiles());
    case SHOW_TILE_MELDED: return showTileMeldedArr(sideOf(user), tiles());
    case END_SHOW_TILE: return actionEndShowTile();
    case END_GAME: return actionEndGame(message);
    case NEW_DEAL_WIND: return actionNewDealWind(message);
    case NEW_DEAL: return newDeal(number);
    case END_DEAL: return actionEndDeal();
    case START_DEAL: return actionStartDeal(message);
    case USER_ID_MOVE_NOW: return actionUserIdMoveNow(message);
    case LEAVE_GAME_USER: return actionLeaveGameUser(message);
    case JOIN: return actionJoin(message);
    case NEW_RATING: return actionNewRating(message);
    case END_TAKE_BLOCK: return actionEndTakeBlock(user);
    case WAIT_RECONNECT: return waitForReconnectArr(MessageText::items(text));
    case SYSTEM_PRIVATE_MESSAGE: return actionSystemPrivateMessage(message);
    case GAME_STATE: return actionGameState(number);
    case USER_SIDE: return actionUserSide(message);
    case DEAL_THROWN_DICE: return actionDealThrownDice(message);
    case WON_USD: return noteWinnings(m_results.wonUSDArray, message);
    case WON_CHIP: return noteWinnings(m_results.wonCHIPSArray, message);
    case COFFEE_BREAK: return onCoffeeBreakMove(user);
    case WON_BONUS_CHIP: return actionWonChipBonus(message);
    case INC_RATING: return actionIncRating(message);
    case LOCK_TILE: return lockTilesArr(sideOf(user), tiles());
    case UNLOCK_TILE: return unlockTilesArr(sideOf(user), tiles());
    case CHANGE_USER_POINTS: return updateUserPoints(user, number);
    case FROM_DEADWALL_TO_CONCEALED: return actionFromDeadWallToConcealed(message);
    case FROM_DEADWALL_TO_MELDED: return actionFromDeadWallToMelded(message);
    case USER_CAN_MAKE_MOVE: return userCanMakeMove(user, text);
    }
    // clang-format on
}

// Who is at the table

void GameMediatorBase::actionJoin(const GameMessageModel& message)
{
    reporting(NAME.str() + ".stepHandler+JOIN", [&] {
        const MessageText::Joined joined = MessageText::joined(message.message());
        // Zero stands here where waitForReconnectArr() passes the number from its entry, because
        // this player is back.
        m_turn.awaitReturn(joined.userId, 0);
        notePresence(joined.userId, true);
        // A player who returns to his seat is done at this point, as his record is still in the
        // game proxy. Only a spectator needs a new one.
        if (joined.status != Enum::GameUserStatusLabel::SPECTATOR) return;
        const auto user = std::make_shared<GameUserInfoModel>();
        user->setUserId(joined.userId);
        user->setUserName(joined.userName);
        user->setStateId(Enum::GameUserStatus::SPECTATOR);
        gameProxy().addUser(user);
    });
}

// Does nothing for an id that has no seat, such as a spectator's, so callers needn't check first.
void GameMediatorBase::notePresence(int userId, bool isHere)
{
    // Who reads that he himself has left is back.
    if (const auto player = seated(userId)) player->setIsInGame(isHere || userId == myUserID);
}

void GameMediatorBase::actionLeaveGameUser(const GameMessageModel& message)
{
    notePresence(message.userId(), false);
    const auto user = gameProxy().getUserByID(message.userId());
    // A user whose state is PLAYER keeps his record and is only marked as away, so that a later
    // JOIN finds him. A text that isn't empty also keeps the record.
    if (message.message().isEmpty() && user && user->stateId() != Enum::GameUserStatus::PLAYER)
        gameProxy().removeUser(user->userId());
}

void GameMediatorBase::actionUserSide(const GameMessageModel& message)
{
    const auto player = gameProxy().getPlayerByID(message.userId());
    // The old side has to be saved before the next line overwrites it.
    player->setOldSide(player->realside());
    player->setRealside(message.message());
    Log::debug(Category, "actionUserSide(): side={0} oldSide={1}", {player->realside(), player->oldSide()});
    if (++m_numOfUserSides == 4) takeNewSeats();
}

// Works in two steps: it checks that the winds are all different, then moves everybody at once. If
// A has gone from "s" to "w" while B is still at "w", the lookup for "w" finds only one of them,
// the other one differs, and nothing is moved.
void GameMediatorBase::takeNewSeats()
{
    const auto& players = gameProxy().players();
    // While two players have the same wind, another message is still to come.
    for (const GameUserPtr& player : players)
        if (gameProxy().getPlayerByRealside(player->realside()) != player) return;
    // Cleared only after the check has passed. After an early return the count stays above zero,
    // and gameAction() tries again before the next message of another type.
    m_numOfUserSides = 0;
    // Locations start again from the winds, so the rotation that follows doesn't build on an
    // earlier one.
    for (const GameUserPtr& player : players)
        player->setLocation(player->realside());
    rotatePlayers();
}

void GameMediatorBase::rotatePlayers()
{
    guarded(Category, "rotatePlayers()", [this] {
        auto& game = gameProxy();
        // The view is turned towards the player himself, or towards the one at "s" for somebody
        // who only watches.
        const auto nearest = imPlayer() ? game.getPlayerByID(myUserID) : game.getPlayerBySide("s");
        if (!nearest) throw Failure("Nobody sits at the south");
        game.rotatePlayers(nearest->userId());
        // Read after the rotation, which may have changed it.
        myLocation = nearest->location();
    });
}

void GameMediatorBase::actionSystemPrivateMessage(const GameMessageModel& message)
{
    // Anybody else's "Kick" is ignored here.
    if (message.message() == "Kick" && message.userId() == myUserID) LeaveGame();
}

void GameMediatorBase::waitForReconnectArr(const QStringList& entries)
{
    // Each entry is a user id and a number: "42|30" calls awaitReturn(42, 30). Ids without a seat
    // are skipped, and value() gives an empty string for a missing field instead of reading past
    // the list.
    for (const QString& entry : entries) {
        const QStringList fields = entry.split('|');
        if (const auto player = seated(MessageText::integer(fields.value(0))))
            m_turn.awaitReturn(player->userId(), MessageText::integer(fields.value(1)));
    }
}

// A deal

void GameMediatorBase::newDeal(int dealNumber)
{
    dealIsEnded = false;
    // These belong to a single deal. The optionals are reset rather than emptied, so that "no
    // message came" stays distinct from an empty list. myRating isn't cleared and holds until the
    // next NEW_RATING.
    m_results.newRatingArray.clear();
    m_results.dealPoints.clear();
    m_results.myIncRating = 0;
    m_results.wonCHIPSArray.reset();
    m_results.wonUSDArray.reset();
    m_results.wonBonusesArray.reset();
    setCurrentDealNumber(dealNumber);
    setCoffeeBreakAvailable(false);
    setCoffeeBreakRequestInProgress(false);
    notify(NotifConst::GAME::OPEN_WALL_UPDATED, true);
    userProxy().getInfo(userProxy().sessionKey());
}

void GameMediatorBase::setCurrentDealNumber(int number)
{
    // The new number is stored before the signal goes out, so a listener that reads it back gets
    // the new one. Going from 3 to 4 emits 4; setting 4 again emits nothing.
    if (std::exchange(m_currentDealNumber, number) != number) Q_EMIT currentDealNumberChanged(number);
}

void GameMediatorBase::actionDealThrownDice(const GameMessageModel& message)
{
    // Only a live throw pauses the moves; handleGameSnapshotSuccess() sets the same dice without a
    // pause.
    pauseProcessMoves();
    gameProxy()._dealDices = message.message();
}

void GameMediatorBase::actionStartDeal(const GameMessageModel&)
{
    dealIsEnded = false;
    // actionEndDeal() looks for this value to know whether it still has to set the deal inactive.
    setLocalDealState(LOCAL_DEAL_ACTIVE);
}

void GameMediatorBase::userCanMakeMove(int userId, const QString& moves)
{
    const QString offered = convertMJStoMJ(moves);
    Log::debug(Category, "userCanMakeMove(): user={0} moves={1}", {userId, offered});
    m_turn.offer(userId, offered.split('|'));
}

// Names are compared whole and keep their order and number, so the offer differs only in that both
// kinds of win go by one name. An empty text comes back empty.
QString GameMediatorBase::convertMJStoMJ(const QString& moves) const
{
    QStringList names = moves.split('|');
    for (QString& name : names)
        if (name == MoveTypes::GAME::MAHJONG_SELF) name = MoveTypes::GAME::MAHJONG;
    return names.join('|');
}

void GameMediatorBase::actionMakeMove(int, const QString& move)
{
    // Kept until a draw or a move to the slot clears it. The offers end for everybody, whoever
    // made the move.
    currentMakeMove = move;
    m_turn.endOffers();
}

void GameMediatorBase::actionWrongMove(int userId, const QString&)
{
    if (userId == myUserID) m_turn.callWrong();
}

// Its end

void GameMediatorBase::updateUserPoints(int userId, int difference)
{
    // The sum of this deal is kept apart from the totals and takes every difference: 8 and then -3
    // give 5.
    m_results.dealPoints[userId] += difference;
    // The totals that he was told on his return may have had it before its message came.
    if (m_snapshotPeek != NoSnapshot && processMovePeek() <= gameProxy().pointsDoubtPeek())
        callGetTotalPoints();
    // Totals from the server already include messages up to pointsPeek(). With a pointsPeek() of
    // 120, a difference at 118 stops here, as it would be counted twice, while one at 121 is added
    // below.
    if (processMovePeek() <= gameProxy().pointsPeek()) return;
    for (const auto& total : gameProxy().points()) {
        if (!total || total->UserId != userId) continue;
        total->Points = toInt(double(total->Points) + difference);
        return;
    }
}

void GameMediatorBase::actionIncRating(const GameMessageModel& message)
{
    if (message.userId() == myUserID) m_results.myIncRating = MessageText::real(message.message());
}

void GameMediatorBase::actionNewRating(const GameMessageModel& message)
{
    // Everybody's rating is kept as text, and a later message replaces an earlier one. Only the
    // player's own is also needed as a number.
    m_results.newRatingArray[message.userId()] = message.message();
    if (message.userId() == myUserID) m_results.myRating = MessageText::real(message.message());
}

void GameMediatorBase::actionWonChipBonus(const GameMessageModel& message)
{
    if (!m_results.wonBonusesArray) m_results.wonBonusesArray.emplace();
    // Each item is two fields parted by "|", kept as text. Items are appended, so several messages
    // in one deal add up.
    for (const QString& item : MessageText::items(message.message())) {
        const QStringList fields = item.split('|');
        m_results.wonBonusesArray->append({fields.value(0), fields.value(1)});
    }
}

void GameMediatorBase::actionEndDeal()
{
    dealIsEnded = true;
    // The start of a short deal is played when its end is known already.
    if (localDealState() == LOCAL_DEAL_ACTIVE) setLocalDealState(LOCAL_DEAL_INACTIVE);
    // Asks for the totals afresh, since updateUserPoints() has only added differences to those it
    // had.
    callGetTotalPoints();
}

/// While he plays, the game has ended only when END_GAME says so.
void GameMediatorBase::actionGameState(int state)
{
    // setGameSnapshot() takes a stored state of COMPLETED or above to mean that the game was over
    // before he came.
    if (state < States::Game::COMPLETED) gameProxy().setCurrentGameState(state);
}

void GameMediatorBase::onCoffeeBreakMove(int)
{
    setCoffeeBreakAvailable(false);
}

void GameMediatorBase::actionEndGame(const GameMessageModel&)
{
    // If the deal's own end came first, this keeps the totals from being asked for twice.
    if (!dealIsEnded) actionEndDeal();
    // "Play again" may ask whether he can afford it.
    notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
    // All the others go there, too.
    joinChat(LobbyChat, true);
    // The proxy may not be registered, so it is looked up before it is used.
    if (facade().getProxy<JackpotProxy>()) jackpotProxy().getJackpotInfo();
}

// Lays the current flags over a copy, so m_results holds only what messages brought. The deal's
// number also serves as the count of deals.
GameDataLVO GameMediatorBase::gameData() const
{
    GameDataLVO data = m_results;
    data.currentDealNumber = data.totalDealsCount = m_currentDealNumber;
    data.gameIsEnded = m_gameIsEnded;
    data.dealIsEnded = dealIsEnded;
    data.userId = myUserID;
    data.coffeeBreakAvailable = m_coffeeBreakAvailable;
    return data;
}

}
