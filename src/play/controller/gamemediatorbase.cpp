#include "play/controller/gamemediatorbase.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "models/requests/chatrequests.h"
#include "models/requests/gamerequests.h"
#include "play/queue/messagetext.h"
#include "session/game/jackpotproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/tiles.h"
#include "table/tiles/tile.h"

namespace mj {

namespace {

const UserInfoStoreModel& signedInUser()
{
    return *required(Notifier::need<UserProxy>()->playerInfo());
}

bool isFreeMember(const UserInfoStoreModel& user)
{
    return !user.account() || user.account()->memID() == Enum::Membership::Free;
}

}

GameMediatorBase::GameMediatorBase(QObject* viewComponent, const QString& name)
    : MediatorBase(name.isEmpty() ? NAME.str() : name, viewComponent)
    , myUserID(int(signedInUser().userID()))
    , imFreeMember(isFreeMember(signedInUser()))
    , m_queue(this, {.lookAhead = [this](const GameMessageModel& message) { lookAhead(message); },
                     .mayPlay = [this](const GameMessageModel& message) { return previsionMove(message); },
                     .play = [this](const GameMessageModel& message) { play(message); },
                     .isInDeal = [this] { return m_localDealState == LOCAL_DEAL_ACTIVE; }})
{
    using namespace NotifConst;
    using Self = GameMediatorBase;
    const QString where = NAME.str() + ".handleNotification [";
    hear(where, MODEL::GAME::GAM_FAILED, &Self::handleGAMFailed);
    hear(where, COMMAND::GAMES::ENTER_GAME_JOINED, &Self::handleEnterGameJoined);
    hear(where, MODEL::GAME::MAKE_MOVE_SUCCESS, &Self::handleMakeMoveSuccess);
    hear(where, MODEL::GAME::MAKE_MOVE_FAILED, &Self::handleMakeMoveFailed);
    on(MODEL::CALL_FAILED, {GameProxy::NAME, "replaceFlowers"}, &Self::replaceFlowersFailed);
    hear(where, MODEL::GAME::GAME_SNAPSHOT_SUCCESS, &Self::handleGameSnapshotSuccess);
    hear(where, COMMAND::GAMES::HISTORY_UPDATED, &Self::handleHistoryUpdated);
    hear(where, MODEL::USER::APPLY_ITEM_SUCCESS, &Self::handleApplyItemSuccess);
    hear(where, MODEL::USER::APPLY_ITEM_FAILED, &Self::handleApplyItemFailed);
    hear(where, NotifConst::GAME::CALL_GAME_ITEM, &Self::handleCallGameItem);
    hear(where, NotifConst::GAME::CALL_NEXT_DEAL, &Self::handleCallNextDeal);
    hear(where, MODEL::JACKPOT::JACKPOT_BASIC_INFO_SUCCESS, &Self::handleJackpotBasicInfo);
    hear(where, MODEL::JACKPOT::JACKPOT_BASIC_INFO_FULL_SUCCESS, &Self::handleJackpotBasicInfoFull);
}

QString GameMediatorBase::getDebugInfo() const
{
    throw Failure("getDebugInfo() -- Should be over");
}

// What the session knows

GameProxy& GameMediatorBase::gameProxy() const
{
    return found(m_gameProxy);
}

UserProxy& GameMediatorBase::userProxy() const
{
    return found(m_userProxy);
}

JackpotProxy& GameMediatorBase::jackpotProxy() const
{
    return found(m_jackpotProxy);
}

TournamentProxy& GameMediatorBase::tourProxy() const
{
    return found(m_tourProxy);
}

OnlineGameModel& GameMediatorBase::joinedGame() const
{
    if (!gameProxy()._joinedGame) throw Failure("GameMediatorBase: no table is joined");
    return *gameProxy()._joinedGame;
}

bool GameMediatorBase::imPlayer() const
{
    return gameProxy().whereabouts.hasSeat();
}

GameUserPtr GameMediatorBase::seated(int userId) const
{
    for (const GameUserPtr& player : gameProxy().players())
        if (player->userId() == userId) return player;
    return nullptr;
}

bool GameMediatorBase::pellisModeEnabled() const
{
    return gameProxy()._joinedGame && joinedGame().gameTypeId() == Enum::GameType::AS;
}

// Entering

void GameMediatorBase::initialize()
{
    stMoveTime = joinedGame().timeLimit();
    stFlowers = joinedGame().flowers();
    stAutoPassEnabled = joinedGame().enableAutoPass();
}

void GameMediatorBase::handleEnterGameJoined(const GameHandover& handover)
{
    // What was heard together with the waiting room is in its list, or else in the snapshot.
    m_queue.clear();
    if (gameProxy().isStarted()) m_queue.append(handover.movesArray);
    onEnterJoinGame();
    if (!gameProxy().isStarted() && imPlayer() && handover.stateDescriptionId &&
        handover.secondsBeforeFirstMove)
        setStartGameTimer(*handover.secondsBeforeFirstMove);
}

void GameMediatorBase::onEnterJoinGame()
{
    guarded(Category, "onEnterJoinGame()", [this] {
        preapareNewGame();
        onEnterGame();
    });
}

void GameMediatorBase::preapareNewGame()
{
    m_turn = Turn(imPlayer() ? myUserID : 0, stAutoPassEnabled);
    setLocalDealState(LOCAL_DEAL_INACTIVE);
}

void GameMediatorBase::onEnterGame()
{
    skipPeek = gameProxy().messageID();
    rotatePlayers();
    joinChat(joinedGame().playerChatID());
    if (gameProxy().isStarted()) {
        startCallingGAM();
    } else {
        newDeal(0);
        callGameSnapshot();
    }
    // A message that can't be looked ahead must not keep the layers above from entering.
    reporting(NAME.str() + ".onEnterGame", [this] { resumeProcessMoves(); });
}

void GameMediatorBase::joinChat(int chatId)
{
    Log::debug(Category, "Join Chat id = {0}", {chatId});
    const auto spectators = gameProxy().users.size() - gameProxy().players().size();
    notify(NotifConst::MEDIATOR::JOIN_CHAT, {chatId, imPlayer(), int(spectators)});
}

// The poll

void GameMediatorBase::startCallingGAM()
{
    reporting(NAME.str() + ".startCallingGAM", [this] {
        Log::debug(Category, ">> GAM should be started from GameMediator  lastPeak = {0}",
                   {gameProxy().messageID()});
        notify(NotifConst::GAM::START, Enum::GAMtypes::GAM);
    });
}

void GameMediatorBase::askForNews()
{
    gameProxy().gam(joinedGame().roomID(), joinedGame().gameID());
}

void GameMediatorBase::stopCallingGAM()
{
    notify(NotifConst::GAM::STOP);
}

void GameMediatorBase::handleHistoryUpdated(const ModelList<GameMessageModel>& messages)
{
    Log::debug(Category, "handleHistoryUpdated(): length={0} skipPeek={1}", {int(messages.size()), skipPeek});
    gameProxy().newsAge.hear(messages);
    if (destroying || m_snapshotPeek == SnapshotIsAwaited) return;
    reporting(NAME.str() + "NotifConst.COMMAND.GAMES.HISTORY_UPDATED", [&] {
        // The server has thrown for him, or the tile that he claims has gone.
        bool isTooLate = false;
        bool isRedeeming = false;
        if (gameProxy().messageID() != skipPeek)
            for (const auto& message : messages) {
                if (message->id() <= m_snapshotPeek) continue;
                m_queue.append({message});
                const int type = message->type();
                // A tile that is exchanged for a joker goes through the slot, but nobody throws it.
                if (isRedeeming) {
                    isRedeeming = type != MoveTypes::ID::REDEEM_JOKER_END;
                    continue;
                }
                isRedeeming = type == MoveTypes::ID::REDEEM_JOKER_START;
                m_moveIsTold |= tellsOfMyMove(*message);
                isTooLate |= m_makingMoveType == MoveTypes::GAME::PUT_TILE &&
                             type == MoveTypes::ID::FROM_CONCEALED_TO_SLOT && message->userId() == myUserID;
                isTooLate |= m_isClaiming && endsClaims(type);
                if (!m_claimEnd && endsClaims(type)) m_claimEnd = type;
            }
        if (!recallTurn(messages)) return askForNews();
        const auto tooLate = std::make_shared<ErrorResultDTO>();
        tooLate->Id = MoveCameTooLate;
        if (isTooLate) m_lostMove.error = tooLate;
        if ((m_moveIsTold || isTooLate) && makingMove() && !m_lostMove.requested && !m_secondHandMoves) {
            // The game goes on, however late the answer comes. Of a pass several may be out.
            gameProxy().settleMoves();
            m_lostSends = 0;
            while (makingMove())
                m_moveIsTold ? makeMoveSuccess(m_makingMoveType, m_makingMoveTile, dealTurn)
                             : makeMoveFailed(m_makingMoveType, m_makingMoveTile, dealTurn, tooLate.get());
        }
        m_queue.start();
        // Old news say nothing against the move, but they can tell of it.
        if (m_lostMove.requested && (!std::exchange(m_newsAreOld, false) || m_moveIsTold)) settleLostMove();
    });
}

void GameMediatorBase::handleGAMFailed()
{
    Log::warn(Category, "handleGAMFailed(): Exiting game..");
    stopCallingGAM();
    m_queue.stop();
    GameProxy& games = gameProxy();
    const int gameId = joinedGame().gameID();
    notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
    // He is called back if it goes on with him.
    games.seats.doubt(gameId);
}

void GameMediatorBase::callGetTotalPoints()
{
    gameProxy().GetTotalPoints(joinedGame().roomID(), joinedGame().gameID());
}

// The player's moves

void GameMediatorBase::beginMove(const QString& move, int tileId)
{
    m_turn.send();
    m_makingMoveType = move;
    m_makingMoveTile = tileId;
    m_isClaiming = m_turn.now().isClaimableBy(myUserID) && !Turn::isAside(move);
    m_claimEnd = 0;
    m_moveIsTold = false;
    Log::debug(Category, "callMakeMove(): move={0} tile={1} turn={2}", {move, tileId, dealTurn});
    // The finger is still on the glass.
    Scheduler::nextFrame(this, [this] { displayMoveNow(); });
}

void GameMediatorBase::callMakeMove(const QString& move, int tileId, const Wish& wish, GameProxy::Sends sends)
{
    if (m_lostMove.requested || !gameProxy().makeMove(joinedGame().roomID(), joinedGame().gameID(), move,
                                                      tileId, dealTurn, wish, sends))
        return;
    m_secondHandMoves = false;
    beginMove(move, tileId);
    m_queue.pause(MessageQueue::Move);
}

void GameMediatorBase::callMakeMove_Clone(const QString& move, int tileId)
{
    if (!gameProxy().makeMove_clone(joinedGame().roomID(), joinedGame().gameID(), move, tileId, dealTurn))
        return;
    m_secondHandMoves = true;
    beginMove(move, tileId);
}

void GameMediatorBase::callMakeMoveSide(const QString& side, const QString& move, int tileId)
{
    side == Enum::Side::SOUTH ? callMakeMove(move, tileId) : callMakeMove_Clone(move, tileId);
}

void GameMediatorBase::handleCallNextDeal()
{
    callMakeMove("new_deal");
}

void GameMediatorBase::handleMakeMoveSuccess(const MoveAnswer& answer)
{
    const auto& asked = answer.requested;
    if (!asked) return Log::warn(Category, "handleMakeMoveSuccess(): There is no requested object!");
    m_lostSends = 0;
    makeMoveSuccess(asked->move, asked->tile, asked->turn);
}

void GameMediatorBase::handleMakeMoveFailed(const MoveAnswer& answer)
{
    const auto& asked = answer.requested;
    if (!asked) return Log::warn(Category, "handleMakeMoveFailed(): There is no requested object!");
    m_moveWasRepeated = asked->requestAttempt + m_lostSends > 0;
    // Of a pass nothing is told before all its tiles are there.
    const bool isOfPass = charlestoneIsActive() && asked->move == MoveTypes::GAME::PUT_TILE;
    if (isOfPass || (answer.error && !m_moveWasRepeated))
        return makeMoveFailed(asked->move, asked->tile, asked->turn, answer.error.get());
    m_lostMove = answer;
    m_newsAreOld = gameProxy().gamIsInProgress;
    m_queue.resume(MessageQueue::Move);
    if (m_moveIsTold) settleLostMove();
}

/// A server that took the move has told of it by now, except of a claim, which waits for the other players.
void GameMediatorBase::settleLostMove()
{
    const MoveAnswer lost = std::exchange(m_lostMove, {});
    const SendLVO& asked = *lost.requested;
    const int sends = std::exchange(m_lostSends, 0);
    if (m_moveIsTold) return makeMoveSuccess(asked.move, asked.tile, asked.turn);

    const MoveNow& now = m_turn.ahead();
    const bool isHisTurn =
        m_turn.isMoveInTime() && now.type == MoveNow::PLAYER && std::abs(now.playerId) == myUserID;
    const bool wasNotTaken = isHisTurn || !MoveTypes::toldBy(asked.move).isEmpty();
    if (lost.error || !wasNotTaken || asked.requestAttempt + sends >= Resends)
        return makeMoveFailed(asked.move, asked.tile, asked.turn, lost.error.get());
    m_lostSends = sends + 1;
    m_turn.refuse(asked.move, false);
    m_secondHandMoves ? callMakeMove_Clone(asked.move, asked.tile) : callMakeMove(asked.move, asked.tile);
}

/// The kind of a tile in the slot. A joker that stands for another tile is a joker again there.
static int thrown(int fullId)
{
    const TileData tile(fullId);
    return tile.state() == GTile::STATES::DEFINED_JOKER ? Tiles::JOKER : tile.id();
}

bool GameMediatorBase::endsClaims(int messageType)
{
    using namespace MoveTypes::ID;
    return QList{FROM_SLOT_TO_DISCARDS, FROM_SLOT_TO_MELDED, FROM_SLOT_TO_CONCEALED, END_DEAL}.contains(
        messageType);
}

/// Whether the message says that the server has taken the move that is out.
bool GameMediatorBase::tellsOfMyMove(const GameMessageModel& message) const
{
    using namespace MoveTypes;
    const int type = message.type();
    if (type == ID::NEW_DEAL || type == ID::END_DEAL) return true;
    if (m_makingMoveType == GAME::PASS) return endsClaims(type) || type == ID::FROM_CONCEALED_TO_SLOT;
    // A verdict names the hand that was called dead.
    if (const QList<int> types = toldBy(m_makingMoveType); !types.isEmpty())
        return types.contains(type) && (message.userId() == myUserID || m_makingMoveType == GAME::DEAD_HAND);
    if (std::abs(message.userId()) != myUserID) return false;
    // A server whose patience has ended throws a tile of its own choice.
    if (type == ID::FROM_CONCEALED_TO_SLOT && m_makingMoveType == GAME::PUT_TILE)
        return thrown(MessageText::integer(message.message())) == thrown(m_makingMoveTile);
    if (type == ID::REPLACE_FLOWER) return m_makingMoveType == GAME::REPLACE_FLOWER;
    // The tiles of a pass go round when all have put theirs.
    return QList{ID::FROM_CONCEALED_TO_SLOT, ID::MAKE_MOVE, ID::WRONG_MOVE,
                 ID::FROM_MELDED_TO_USER_CHARLESTONE}
        .contains(type);
}

void GameMediatorBase::makeMoveSuccess(const QString& move, int, int)
{
    m_turn.accept(move);
    goOnAfterMove();
}

void GameMediatorBase::makeMoveFailed(const QString& move, int, int, const ErrorResultDTO* error)
{
    Log::warn(Category, "makeMoveFailed(): makingMove={0} makingMoveType={1} error={2}",
              {makingMove(), m_makingMoveType, error ? error->toString() : "null"});
    m_makingMoveType = QString();
    m_turn.refuse(move, error && error->id() == MoveCameTooLate);
    goOnAfterMove();
}

void GameMediatorBase::goOnAfterMove()
{
    displayMoveNow();
    // Of the tiles of a pass each has its answer, and none is to be taken for one of the next move.
    if (!makingMove()) m_queue.resume(MessageQueue::Move);
}

// Items

void GameMediatorBase::handleCallGameItem(int itemId)
{
    if (itemId == Enum::GameItem::COFFEE_BREAK) callCoffeeBreak();
    if (itemId == Enum::GameItem::OPEN_WALL) callOpenWall();
}

void GameMediatorBase::callCoffeeBreak()
{
    Log::debug(Category, "Call COFEE_BREAK");
    userProxy().ApplyItem(joinedGame().roomID(), joinedGame().gameID(), Enum::GameItem::COFFEE_BREAK);
    setCoffeeBreakRequestInProgress(true);
}

void GameMediatorBase::callOpenWall()
{
    Log::debug(Category, "Call OPEN_WALL");
    notify(NotifConst::GAME::OPEN_WALL_UPDATED, true);
    userProxy().ApplyItem(joinedGame().roomID(), joinedGame().gameID(), Enum::GameItem::OPEN_WALL);
}

void GameMediatorBase::handleApplyItemSuccess(const SendLVOPtr& request)
{
    if (!request) return;
    if (request->gameItemId == Enum::GameItem::COFFEE_BREAK) {
        setCoffeeBreakAvailable(false);
        setCoffeeBreakRequestInProgress(false);
    } else if (request->gameItemId == Enum::GameItem::OPEN_WALL && dealIsEnded) {
        m_results.openWallUsed = true;
        notify(NotifConst::GAME::OPEN_WALL_UPDATED, true);
    }
}

void GameMediatorBase::handleApplyItemFailed(const SendLVOPtr& request)
{
    if (!request) return;
    if (request->gameItemId == Enum::GameItem::COFFEE_BREAK)
        setCoffeeBreakRequestInProgress(false);
    else if (request->gameItemId == Enum::GameItem::OPEN_WALL)
        notify(NotifConst::GAME::OPEN_WALL_UPDATED,
               m_results.openWallUsed || localDealState() != LOCAL_DEAL_INACTIVE);
}

void GameMediatorBase::setCoffeeBreakAvailable(bool isAvailable)
{
    if (std::exchange(m_coffeeBreakAvailable, isAvailable) != isAvailable) announceCoffeeBreak();
}

void GameMediatorBase::setCoffeeBreakRequestInProgress(bool inProgress)
{
    if (std::exchange(m_coffeeBreakRequestInProgress, inProgress) != inProgress) announceCoffeeBreak();
}

void GameMediatorBase::announceCoffeeBreak()
{
    notify(NotifConst::GAME::COFFEE_BREAK_UPDATED, m_coffeeBreakAvailable && !m_coffeeBreakRequestInProgress);
}

// Leaving

void GameMediatorBase::LeaveGame()
{
    stopCallingGAM();
    notify(NotifConst::MEDIATOR::AUTO_SEAT_STOP);
    gameProxy().leave(joinedGame().roomID(), joinedGame().gameID());
}

void GameMediatorBase::LeaveGameTour()
{
    stopCallingGAM();
    tourProxy().Leave(joinedGame().roomID(), joinedGame().tourId(), joinedGame().gameID());
}

void GameMediatorBase::clearForNewGame()
{
    m_queue.stop();
    stopCallingGAM();
    m_queue.clear();
    m_turn = {};
    m_lostMove = {};
    displayMoveNow();
    destroyStartGameTimer();
}

void GameMediatorBase::destroy()
{
    destroying = true;
    guarded(Category, "destroy()", [this] { clearForNewGame(); });
    Scheduler::cancelAll(this);
    guarded(Category, "destroy()", [this] { joinChat(LobbyChat); });
}

}
