/*
 * Works out from a message, before it is played, whom the game waits for and how much time he has.
 * lookAhead() wraps preGameAction(), which first lets noteWhoMoves() bring the turn in m_turn up
 * to date and only then sets a clock, because the clock depends on the new turn. m_stage decides
 * whether a draw or a claimed tile makes a turn: not while tiles are dealt, nor after the deal is
 * over. Messages must come in the server's order, since each step builds on the turn and the stage
 * that earlier ones left.
 */
#include "play/controller/gamemediatorbase.h"

#include "base/log.h"
#include "play/queue/messagetext.h"
#include "remote/remotechannel.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

static constexpr int CoffeeBreakSeconds = 180;

void GameMediatorBase::lookAhead(const GameMessageModel& message)
{
    try {
        preGameAction(message);
    } catch (const std::exception& e) {
        // The log keeps the cause, because the Failure names only the message type.
        Log::warn(Category, "preGameAction(): {0}", {QString::fromUtf8(e.what())});
        throw Failure(QString("GameMediatorBase: preGameAction(%1) error.").arg(message.type()));
    }
}

void GameMediatorBase::preGameAction(const GameMessageModel& message)
{
    noteWhoMoves(message);
    const MoveNow& next = m_turn.ahead();
    if (joinedGame().isPractice()) {
        // In practice a clock starts only with a message that made a new turn, and not if
        // USER_ID_MOVE_NOW has already carried a known time over to it.
        if (next.peek == message.id() && !next.time.isKnown())
            setTimer(message, MoveTimeout::PracticeSeconds);
        return;
    }
    // A player may define his joker in another's turn, which gives that one no new time.
    if (next.peek != message.id() && !next.isTurnOf(message.userId())) return;
    if (const auto seconds = MoveTimeout::after(message.type(), stMoveTime, preDiscardsCount))
        setTimer(message, *seconds);
}

void GameMediatorBase::setTimer(const GameMessageModel& message, int seconds)
{
    // If the message is 20 s old but his wait ended 5 s ago, only 5 s count as used.
    double msAgo = gameProxy().newsAge.msOf(message);
    // While the game waited for him to come back, his time didn't run.
    if (isMyClock()) msAgo = std::min(msAgo, Scheduler::now() - m_waitedUntil);
    m_turn.giveTime(message.id(), MoveTimeout(seconds, msAgo));
}

bool GameMediatorBase::isMyClock() const
{
    const MoveNow& now = m_turn.ahead();
    // While no single player has the turn, as with a tile in the slot, the time counts as his too.
    return now.type != MoveNow::PLAYER || now.isTurnOf(myUserID);
}

void GameMediatorBase::noteWhoMoves(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    const int peek = message.id();
    const int user = message.userId();
    const int number = MessageText::integer(message.message());
    // During the dealing the player is noted under DISABLE: nobody may move yet, but START_DEAL
    // can still find him.
    const auto expect = [&](int player, int tile = 0) {
        if (m_stage == Stage::Over) return;
        setMoveNow(peek, m_stage == Stage::Dealing ? MoveNow::DISABLE : MoveNow::PLAYER, player, tile);
    };
    switch (message.type()) {
    case NEW_DEAL:
        setLocalDealState(LOCAL_DEAL_PREPARE);
        preDiscardsCount = 0;
        m_stage = Stage::Dealing;
        for (const GameUserPtr& player : gameProxy().players())
            player->setTimeBank(-1);
        return setMoveNow(peek, MoveNow::DISABLE);
    case START_DEAL:
        m_stage = Stage::Playing;
        // The player noted last in the dealing gets the turn. The stage must be Playing by now, or
        // this would note DISABLE again.
        expect(moveNowPlayerId());
        return preStartDeal(currentDealNumber(), user);
    case USER_ID_MOVE_NOW: {
        if (m_turn.ahead().isTurnOf(number)) return m_turn.insist();
        // A copy, because expect() replaces the turn together with its time.
        const MoveTimeout running = m_turn.ahead().time;
        expect(number);
        return m_turn.giveTime(peek, running);
    }
    case USER_SIDE:
        if (message.message() == Enum::Side::EAST) m_dealer = user;
        return;
    case DEAL_TURN:
        return m_turn.count(peek, number);
    case FROM_WALL_TO_CONCEALED:
    case FROM_DEADWALL_TO_CONCEALED:
    case FROM_SLOT_TO_MELDED:
        return expect(user);
    case FROM_CONCEALED_TO_SLOT:
        // A discard proves that the deal is being played, even if START_DEAL has not come.
        m_stage = Stage::Playing;
        return setMoveNow(peek, MoveNow::SLOT, user, number);
    case FROM_SLOT_TO_CONCEALED:
        return expect(user, number);
    case FROM_SLOT_TO_DISCARDS:
        ++preDiscardsCount;
        // Between two deals the time until the next one runs on.
        if (m_stage == Stage::Over) return;
        return setMoveNow(peek, MoveNow::DISABLE);
    case USER_CAN_MAKE_MOVE:
        return m_turn.update(peek);
    case WAIT_RECONNECT:
        return resumeMyClock(message);
    case COFFEE_BREAK:
        return takeBreak(peek, user, CoffeeBreakSeconds);
    case END_DEAL:
        return preEndDeal(message);
    case END_GAME:
        m_results.endGameTimerStamp = Scheduler::now();
        return preEndGame(message);
    case TIME_BANK:
        // The first field is the whole bank, the second what is left of it.
        return gameProxy().getPlayerByID(user)->setTimeBank(
            MessageText::integer(MessageText::fields(message.message()).value(1)));
    }
}

void GameMediatorBase::takeBreak(int peek, int userId, int seconds)
{
    const MoveNow& now = m_turn.ahead();
    const bool isTurn = now.type != MoveNow::DISABLE && now.type != MoveNow::BREAK;
    // A second break between deals replaces the first and starts again at 180 s; during a turn
    // with 20 s left the player gets 200 s.
    if (!isTurn && m_localDealState == LOCAL_DEAL_INACTIVE)
        m_turn.expect({peek, MoveNow::BREAK, userId, 0, MoveTimeout(seconds)});
    else
        m_turn.giveTime(peek, now.time.longerBy(seconds));
}

int GameMediatorBase::dealer() const
{
    // m_dealer is 0 until a USER_SIDE message has named the east; until then the seats tell.
    return m_dealer ? m_dealer : gameProxy().getPlayerByRealside(Enum::Side::EAST)->userId();
}

/// The game has waited for him to come back, from this message on until his next poll or as long as it says.
void GameMediatorBase::resumeMyClock(const GameMessageModel& message)
{
    for (const QString& entry : MessageText::items(message.message())) {
        const QStringList fields = entry.split('|');
        if (MessageText::integer(fields[0]) != myUserID) continue;
        const double longestMs = 1000.0 * MessageText::integer(fields.value(1));
        const double began = Scheduler::now() - gameProxy().newsAge.msOf(message);
        const double heard = std::max(began, Scheduler::now() - RemoteChannel::pollMs());
        // A message 30 s old that allows 60 s, with a poll every 5 s: the wait ended 5 s ago, so
        // the clock gets 25 s back. A second message, 20 s old, then adds 0.
        const double ended = std::min(began + longestMs, heard);
        // Several messages may tell of the same wait.
        const double pauseMs = std::max(0.0, ended - std::max(began, m_waitedUntil));
        // Kept even when another's time runs, because setTimer() needs it for later turns.
        m_waitedUntil = std::max(m_waitedUntil, ended);
        if (isMyClock()) m_turn.giveTime(message.id(), m_turn.ahead().time.pausedFor(pauseMs));
    }
}

void GameMediatorBase::preStartDeal(int, int)
{
    m_results.openWallUsed = false;
}

void GameMediatorBase::preEndDeal(const GameMessageModel& message)
{
    m_stage = Stage::Over;
    setLocalDealState(LOCAL_DEAL_INACTIVE);
    setCoffeeBreakAvailable(true);
    // Set directly, since expect() ignores everything once the stage is Over.
    setMoveNow(message.id(), MoveNow::DISABLE);
}

void GameMediatorBase::preEndGame(const GameMessageModel& message)
{
    // A game may end in the middle of a deal, which is then closed first.
    if (m_stage != Stage::Over) preEndDeal(message);
    m_gameIsEnded = true;
    gameProxy().setCurrentGameState(States::Game::COMPLETED);
    // The table may be gone by the next poll, and with it the results.
    stopCallingGAM();
    // Must follow preEndDeal(), which makes the break available.
    setCoffeeBreakAvailable(false);
}

void GameMediatorBase::setMoveNow(int peek, const QString& type, int playerId, int tileId)
{
    Log::debug(Category, "setMoveNow(): peek={0} type={1} playerId={2} tileId={3}",
               {peek, type, playerId, tileId});
    m_turn.expect({peek, type, playerId, tileId});
}

void GameMediatorBase::setLocalDealState(const QString& state)
{
    if (std::exchange(m_localDealState, state) != state) displayMoveNow();
}

void GameMediatorBase::setCharlestoneIsActive(bool isActive)
{
    // An unchanged flag leaves the deal state alone; otherwise a repeated false would turn an
    // inactive deal active.
    if (std::exchange(m_charlestoneIsActive, isActive) != isActive)
        setLocalDealState(isActive ? LOCAL_DEAL_PREPARE : LOCAL_DEAL_ACTIVE);
}

void GameMediatorBase::setStartGameTimer(int seconds)
{
    Log::debug(Category, "setStartGameTimer(): {0}", {seconds});
}

}
