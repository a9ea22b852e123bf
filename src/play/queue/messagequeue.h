#pragma once

#include "base/scheduler.h"
#include "models/game/gamemessagemodel.h"

namespace mj {

/// The game messages that have arrived and wait to be shown. Each is looked ahead once, as soon as it is
/// there, and played later, at a pace that the eye can follow. It begins paused for a Show.
class MessageQueue
{
public:
    using Messages = QList<std::shared_ptr<GameMessageModel>>;

    struct Rules {
        std::function<void(const GameMessageModel&)> lookAhead;
        /// False holds the message back until the next tick.
        std::function<bool(const GameMessageModel&)> mayPlay;
        std::function<void(const GameMessageModel&)> play;
        /// In a running deal a client that has fallen behind hurries.
        std::function<bool()> isInDeal;
    };

    /// Why the queue waits. It runs when no reason is left.
    enum Pause {
        Show = 1, ///< the waiting room, the intro of a deal, an animation
        Move = 2  ///< the answer to the player's move
    };

    /// Ends with its owner.
    MessageQueue(QObject* owner, Rules rules);

    const Messages& messages() const { return m_messages; }
    void append(const Messages& messages) { m_messages += messages; }
    void clear() { m_messages.clear(); }

    /// Looks ahead and begins to play, unless it is paused or empty. When the look-ahead of a message throws,
    /// those behind it wait for the next tick or start.
    void start();
    /// Plays nothing until the next start.
    void stop() { m_timer.stop(); }
    void pause(Pause reason);
    void resume(Pause reason);
    bool isPaused() const { return m_pauses != 0; }

    /// The id of the message that is being played or was played last.
    int playedPeek() const { return m_playedPeek; }

    /// Milliseconds after a message of this type, with so many waiting behind it. 0 has the next one played
    /// at once.
    static int getMoveDelay(int type, int waiting, bool dealIsActive);

private:
    void lookAhead();
    void playNext();

    const Rules m_rules;
    Timer m_timer;
    Messages m_messages;
    int m_pauses = Show;
    int m_playedPeek = 0;
    int m_seenPeek = -1;
};

}
