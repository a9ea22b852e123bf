/*
 * Carries the player through a game at a table: entering, polling for messages, moving, using
 * items and leaving. Entering resets the turn, then starts the poll if the game runs, or else asks
 * for a snapshot. News is filtered into m_queue, whose callbacks lead back to lookAhead(),
 * previsionMove() and play(). A move goes out with the number of m_turn and is kept in m_sentMove
 * until the server's answer or a later message settles it. Queue and poll are stopped before the
 * state is dropped.
 */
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

namespace mj {

namespace {

const UserInfoStoreModel& signedInUser()
{
    return *required(Notifier::need<UserProxy>()->playerInfo());
}

// A user without an account counts as a free member.
bool isFreeMember(const UserInfoStoreModel& user)
{
    return !user.account() || user.account()->memID() == Enum::Membership::Free;
}

}

// The signed-in user is read in the initialisers, so he must be known before a mediator is built.
// The queue gets lambdas, which run later and see the mediator's state of that moment.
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
    // Picked out of the failed calls by the names of the proxy and its method.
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
    // The table is checked first, for joinedGame() throws without one; away from a table the
    // answer is false.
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
    // Messages that came while the waiting room was open are in its list, or else in the snapshot.
    m_queue.clear();
    // The queue has to be filled before onEnterJoinGame(), which ends in resumeProcessMoves().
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
    // For a spectator 0 stands in place of the user's id.
    m_turn = Turn(imPlayer() ? myUserID : 0, stAutoPassEnabled);
    setLocalDealState(LOCAL_DEAL_INACTIVE);
}

void GameMediatorBase::onEnterGame()
{
    // Remembers the message number at entry. As long as the proxy still has this number,
    // handleHistoryUpdated() queues nothing.
    skipPeek = gameProxy().messageID();
    rotatePlayers();
    joinChat(joinedGame().playerChatID());
    if (gameProxy().isStarted()) {
        startCallingGAM();
    } else {
        // Before the start the poll isn't begun here; the table is laid for deal 0 and the state
        // is asked for as a snapshot.
        newDeal(0);
        callGameSnapshot();
    }
    // A message that can't be looked ahead must not keep the layers above from entering.
    reporting(NAME.str() + ".onEnterGame", [this] { resumeProcessMoves(); });
}

void GameMediatorBase::joinChat(int chatId, bool staysAtTable)
{
    Log::debug(Category, "Join Chat id = {0}", {chatId});
    // Of 7 users with 4 players among them, 3 are spectators.
    const auto spectators = gameProxy().users.size() - gameProxy().players().size();
    notify(NotifConst::MEDIATOR::JOIN_CHAT, {chatId, imPlayer(), int(spectators), staysAtTable});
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
    // Noted before the early return, so that the age of the news is kept up even when the messages
    // aren't queued.
    gameProxy().newsAge.hear(messages);
    if (destroying || m_snapshotPeek == SnapshotIsAwaited) return;
    reporting(NAME.str() + "NotifConst.COMMAND.GAMES.HISTORY_UPDATED", [&] {
        MessageQueue::Messages news;
        // Past the number of entry, only messages newer than the snapshot count: with
        // m_snapshotPeek at 40, message 40 is skipped and 41 is queued.
        if (gameProxy().messageID() != skipPeek)
            for (const auto& message : messages)
                if (message->id() > m_snapshotPeek) news << message;
        m_queue.append(news);
        m_sentMove.hear(news);
        // recallTurn() gets the whole batch, not just the news. If it fails, the queue isn't
        // started and the server is asked again. settleMove() comes last, as it judges by the turn
        // and the messages just heard.
        if (!recallTurn(messages)) return askForNews();
        m_queue.start();
        settleMove();
    });
}

void GameMediatorBase::handleGAMFailed()
{
    Log::warn(Category, "handleGAMFailed(): Exiting game..");
    stopCallingGAM();
    m_queue.stop();
    // Proxy and id are fetched before EXIT_GAME is told, because its listeners may take the joined
    // game away, and joinedGame() would then throw.
    GameProxy& games = gameProxy();
    const int gameId = joinedGame().gameID();
    notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
    // If the game goes on with him, he is offered his seat again.
    games.seats.doubt(gameId);
}

void GameMediatorBase::callGetTotalPoints()
{
    gameProxy().GetTotalPoints(joinedGame().roomID(), joinedGame().gameID());
}

// The player's moves

void GameMediatorBase::beginMove(const QString& move, int tileId, bool isOfSecondHand)
{
    m_turn.send();
    // Keeps the turn's number as it is at sending, since the turn may have moved on by the time
    // the outcome is reported.
    m_sentMove.begin(move, tileId, m_turn.number(),
                     m_turn.now().isClaimableBy(myUserID) && !Turn::isAside(move), isOfSecondHand);
    Log::debug(Category, "callMakeMove(): move={0} tile={1} turn={2}", {move, tileId, m_turn.number()});
    // What the tap called isn't to change under the finger.
    Scheduler::nextFrame(this, [this] { displayMoveNow(); });
}

void GameMediatorBase::callMakeMove(const QString& move, int tileId, const Wish& wish, GameProxy::Sends sends)
{
    // A move in doubt blocks the next one, and makeMove() may decline too. In both cases neither
    // the turn nor the queue has been touched yet, so there is nothing to undo.
    if (m_sentMove.isDoubted() || !gameProxy().makeMove(joinedGame().roomID(), joinedGame().gameID(), move,
                                                        tileId, m_turn.number(), wish, sends))
        return;
    beginMove(move, tileId, false);
    // Later messages wait until the move is answered; goOnAfterMove() resumes the queue, or
    // handleMakeMoveFailed() when the outcome is in doubt.
    m_queue.pause(MessageQueue::Move);
}

void GameMediatorBase::callMakeMove_Clone(const QString& move, int tileId)
{
    if (m_sentMove.isDoubted() || !gameProxy().makeMove_clone(joinedGame().roomID(), joinedGame().gameID(),
                                                              move, tileId, m_turn.number()))
        return;
    // For the second hand the queue isn't paused.
    beginMove(move, tileId, true);
}

void GameMediatorBase::callMakeMoveSide(const QString& side, const QString& move, int tileId)
{
    // SOUTH is the player's own hand; any other side moves as the second hand.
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
    // Of two hands' moves the other one may be in doubt.
    if (!m_sentMove.isDoubted()) m_sentMove.settle(SentMove::Fate::Taken);
    makeMoveSuccess(asked->move, asked->tile, asked->turn);
}

void GameMediatorBase::handleMakeMoveFailed(const MoveAnswer& answer)
{
    const auto& asked = answer.requested;
    if (!asked) return Log::warn(Category, "handleMakeMoveFailed(): There is no requested object!");
    // No message tells of a passed tile before the whole pass is there.
    const bool isOfPass = charlestoneIsActive() && asked->move == MoveTypes::GAME::PUT_TILE;
    // A failure that leaves no doubt is reported at once. Otherwise the queue has to run again,
    // because the messages are what will tell the outcome, and settleMove() checks whether they
    // already have.
    if (!m_sentMove.doubt(answer, !isOfPass, gameProxy().gamIsInProgress))
        return makeMoveFailed(asked->move, asked->tile, asked->turn, answer.error.get());
    m_queue.resume(MessageQueue::Move);
    settleMove();
}

/// The game goes on as soon as it is known what became of the move, however late the answer comes.
void GameMediatorBase::settleMove()
{
    // This runs after every batch of news that gets through, so there is often no move to settle.
    if (!makingMove()) return;
    const MoveNow& now = m_turn.ahead();
    // The sign of the id is ignored: -12 is player 12 as well.
    const bool isHisTurn =
        m_turn.isMoveInTime() && now.type == MoveNow::PLAYER && std::abs(now.playerId) == myUserID;
    SentMove::Fate fate = m_sentMove.fate(isHisTurn);
    if (fate == SentMove::Fate::Unknown) return;
    // To the Charleston's next question his answer would mean something else.
    if (fate == SentMove::Fate::GoesAgain && !m_turn.isMoveInTime() && !Turn::isAside(m_sentMove.move())) {
        // The move isn't repeated then; with NotTaken the loop at the end reports it as failed.
        m_sentMove.miss();
        fate = SentMove::Fate::NotTaken;
    }

    // A copy is needed, since settle() changes m_sentMove and a repeated move overwrites it in
    // beginMove().
    const SentMove sent = m_sentMove;
    m_sentMove.settle(fate);
    gameProxy().settleMoves();
    if (fate == SentMove::Fate::GoesAgain) {
        // The first sending is taken back from the turn, with no word of lateness, before the same
        // move goes out again.
        m_turn.refuse(sent.move(), false);
        return sent.isOfSecondHand() ? callMakeMove_Clone(sent.move(), sent.tile())
                                     : callMakeMove(sent.move(), sent.tile());
    }
    // Of a pass several tiles may be out.
    while (makingMove())
        fate == SentMove::Fate::Taken ? makeMoveSuccess(sent.move(), sent.tile(), sent.turn())
                                      : makeMoveFailed(sent.move(), sent.tile(), sent.turn(), sent.refusal());
}

void GameMediatorBase::makeMoveSuccess(const QString& move, int, int)
{
    m_turn.accept(move);
    goOnAfterMove();
}

void GameMediatorBase::makeMoveFailed(const QString& move, int, int turn, const ErrorResultDTO* error)
{
    Log::warn(Category, "makeMoveFailed(): makingMove={0} makingMoveType={1} error={2}",
              {makingMove(), move, error ? error->toString() : "null"});
    // With an older number than that of the turn nothing is said about the time.
    m_turn.refuse(move, error && error->id() == MoveCameTooLate && turn == m_turn.number());
    goOnAfterMove();
}

void GameMediatorBase::goOnAfterMove()
{
    // The display is brought up to date before the queue goes on, as the next message may change
    // it again.
    displayMoveNow();
    // Each tile of a pass has an answer of its own, and none is to be taken for that of the next move.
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
    // Until the answer comes, the coffee break is announced as not available, which keeps it from
    // being called twice.
    setCoffeeBreakRequestInProgress(true);
}

void GameMediatorBase::callOpenWall()
{
    Log::debug(Category, "Call OPEN_WALL");
    // Announced before the server has answered; handleApplyItemFailed() announces the state anew
    // if the call fails.
    notify(NotifConst::GAME::OPEN_WALL_UPDATED, true);
    userProxy().ApplyItem(joinedGame().roomID(), joinedGame().gameID(), Enum::GameItem::OPEN_WALL);
}

void GameMediatorBase::handleApplyItemSuccess(const SendLVOPtr& request)
{
    if (!request) return;
    if (request->gameItemId == Enum::GameItem::COFFEE_BREAK) {
        // Availability has to go first. In the other order the end of the request would announce
        // the coffee break as available for a moment.
        setCoffeeBreakAvailable(false);
        setCoffeeBreakRequestInProgress(false);
    } else if (request->gameItemId == Enum::GameItem::OPEN_WALL && dealIsEnded) {
        // Kept with the results, so that a later failed call doesn't announce the wall as closed
        // again.
        m_results.openWallUsed = true;
        notify(NotifConst::GAME::OPEN_WALL_UPDATED, true);
    }
}

void GameMediatorBase::handleApplyItemFailed(const SendLVOPtr& request)
{
    if (!request) return;
    // A failed coffee break is offered again if it is still available. The wall stays announced as
    // open if it was opened before or a deal isn't inactive; otherwise this withdraws what
    // callOpenWall() announced.
    if (request->gameItemId == Enum::GameItem::COFFEE_BREAK)
        setCoffeeBreakRequestInProgress(false);
    else if (request->gameItemId == Enum::GameItem::OPEN_WALL)
        notify(NotifConst::GAME::OPEN_WALL_UPDATED,
               m_results.openWallUsed || localDealState() != LOCAL_DEAL_INACTIVE);
}

void GameMediatorBase::setCoffeeBreakAvailable(bool isAvailable)
{
    // Stores the new value and compares it with the old one in one step, so a repeated value
    // announces nothing.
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
    // The poll ends first, so that no news is asked of a game that the player is leaving.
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
    // Queue and poll stop before the turn is emptied, so that no message is played against a blank
    // state.
    m_queue.stop();
    stopCallingGAM();
    m_queue.clear();
    m_turn = {};
    m_sentMove = SentMove(myUserID);
    // Comes after the resets, so that the display shows the emptied turn and not the last one.
    displayMoveNow();
    destroyStartGameTimer();
}

void GameMediatorBase::destroy()
{
    // Set first, because handleHistoryUpdated() checks it: news that comes during the cleanup
    // isn't queued.
    destroying = true;
    guarded(Category, "destroy()", [this] { clearForNewGame(); });
    // Drops delayed work that still refers to this object, such as the next-frame call from
    // beginMove().
    Scheduler::cancelAll(this);
    // Guarded on its own, so that a failure in the cleanup above doesn't keep the player out of
    // the lobby's chat.
    guarded(Category, "destroy()", [this] { joinChat(LobbyChat); });
}

}
