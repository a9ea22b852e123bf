#pragma once

#include "base/scheduler.h"
#include "models/game/gamemessagemodel.h"

namespace mj {

/// The game messages that have arrived and wait to be shown. Each is looked ahead once, as soon as it is
/// there, and played later, one at a tick, at a pace that the eye can follow. It begins paused for a Show.
class MessageQueue
{
public:
    using Messages = QList<std::shared_ptr<GameMessageModel>>;
    using Reader = std::function<void(const GameMessageModel&)>;

    /// Why the queue waits. It runs when no reason is left.
    enum Pause {
        Show = 1, ///< the waiting room, the intro of a deal, an animation
        Move = 2  ///< the answer to the player's move
    };

    /// Ends with its owner. A tick is the moment to call playNext(), or to hold the message back.
    MessageQueue(QObject* owner, Reader lookAhead, Scheduler::Work tick);

    const Messages& messages() const { return m_messages; }
    void append(const Messages& messages) { m_messages += messages; }
    void clear() { m_messages.clear(); }

    /// Looks ahead and lets the ticks begin, unless it is paused or empty. When the look-ahead of a message
    /// throws, those behind it wait for the next start.
    void start();
    /// No more ticks until the next start.
    void stop() { m_timer.stop(); }
    void pause(Pause reason);
    void resume(Pause reason);
    bool isPaused() const { return m_pauses != 0; }

    /// Plays the first message, if there is one, and sets the time until the next tick.
    void playNext(bool dealIsActive, const Reader& play);
    /// The id of the message that is being played or was played last.
    int playedPeek() const { return m_playedPeek; }

    /// Milliseconds after a message of this type, with so many waiting behind it.
    static int getMoveDelay(int type, int waiting, bool dealIsActive);

private:
    void lookAhead();

    const Reader m_lookAhead;
    Timer m_timer;
    Messages m_messages;
    int m_pauses = Show;
    int m_playedPeek = 0;
    int m_seenPeek = -1;
};

}
