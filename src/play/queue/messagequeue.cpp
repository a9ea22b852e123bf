#include "play/queue/messagequeue.h"

#include "base/log.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

namespace {

constexpr Name queueCategory{u"MessageQueue"};

constexpr int firstTickMs = 1000;
constexpr int gameSpeed = 100;
constexpr int gameSpeedSlot = 150;
constexpr int passedTileMs = 200;
/// After a message that moves nothing on the table.
constexpr int bookkeepingMs = 20;
/// With more messages waiting the client has fallen behind, and hurries.
constexpr int backlog = 3;
constexpr int catchUpMs = 50;
constexpr int flood = 20;

}

MessageQueue::MessageQueue(QObject* owner, Rules rules)
    : m_rules(std::move(rules))
    , m_timer(owner, firstTickMs, [this] { playNext(); })
{
}

void MessageQueue::start()
{
    if (isPaused() || m_messages.isEmpty()) return;
    m_timer.start();
    lookAhead();
    // What was seen may have emptied the queue.
    if (m_messages.isEmpty()) stop();
}

void MessageQueue::lookAhead()
{
    for (const auto& message : Messages(m_messages)) {
        if (message->id() <= m_seenPeek) continue;
        m_seenPeek = message->id();
        m_rules.lookAhead(*message);
    }
}

void MessageQueue::pause(Pause reason)
{
    Log::debug(queueCategory, "pauseProcessMoves(): paused={0}", {isPaused()});
    m_pauses |= reason;
    stop();
}

void MessageQueue::resume(Pause reason)
{
    Log::debug(queueCategory, "resumeProcessMoves(): paused={0}", {isPaused()});
    m_pauses &= ~reason;
    start();
}

void MessageQueue::playNext()
{
    if (m_messages.isEmpty()) return;
    // Behind one whose look-ahead failed; no other news may come to start it.
    if (m_messages.last()->id() > m_seenPeek) lookAhead();
    const auto mayPlay = [this] {
        return !isPaused() && !m_messages.isEmpty() && m_rules.mayPlay(*m_messages.first());
    };
    for (int delay = 0; !delay && mayPlay();) {
        const auto message = m_messages.takeFirst();
        const int waiting = int(m_messages.size());
        delay = getMoveDelay(message->type(), waiting, m_rules.isInDeal());
        Log::info(queueCategory,
                  "processMove.  peekId={0} from={1} || userID={2} type={3}({4})  Message={5} #{6}",
                  {message->id(), waiting, message->userId(), MoveTypes::getLabelByID(message->type()),
                   message->type(), message->message(), delay});
        m_playedPeek = message->id();
        const bool isPlayed = guarded(queueCategory, "processMove()", [&] { m_rules.play(*message); });
        if (isPlayed && delay) m_timer.setDelay(delay);
    }
}

int MessageQueue::getMoveDelay(int type, int waiting, bool dealIsActive)
{
    using namespace MoveTypes::ID;
    // A player may define his joker or declare what he can't as fast as he likes, and nobody's turn waits.
    if (waiting > flood && (type == DEFINE_JOKER || type == UNDEFINE_JOKER || type == WRONG_MOVE)) return 0;
    switch (type) {
    // Anybody may come and go as often as he likes, and nobody's game waits for that.
    case JOIN:
    case LEAVE_GAME_USER:
        return 0;
    case FROM_CONCEALED_TO_SLOT:
        return gameSpeedSlot;
    case FROM_USER_TO_CONCEALED_CHARLESTONE:
        return passedTileMs;
    case USER_ID_MOVE_NOW:
    case START_DEAL:
    case DEAL_TURN:
    case USER_CAN_MAKE_MOVE:
    case PRACTICE_PLAYER_CAN_MAKE_MOVE:
    case FROM_SLOT_TO_DISCARDS:
    case MAKE_MOVE:
    case AUTO_SAID:
    case SAID:
    case TIME_BANK:
    case FROM_MELDED_TO_USER_CHARLESTONE:
    case BLIND_PASS:
    case BLIND_PASS_REMOVE:
    case TEST_TOMELDED:
        return bookkeepingMs;
    default:
        return waiting > backlog && dealIsActive ? catchUpMs : gameSpeed;
    }
}

}
