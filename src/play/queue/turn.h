#pragma once

#include "play/queue/movenow.h"
#include "play/queue/offeredmoves.h"

namespace mj {

/// Whom the game waits for, what the local player may do and until when, as far as the table has come in
/// playing the messages. All that shows a turn or takes a move asks this object, and keeps nothing of its
/// own.
///
/// The controller feeds it. As soon as a message has arrived, expect(), giveTime() and update() say what it
/// will change; reach() makes that the present when the table plays the message. So a clock counts from the
/// arrival of its message, and is seen when the table has come there. offer() says what the server lets the
/// player declare. The local player's moves go through send(), and accept() or refuse(): while one is under
/// way nothing is on offer, and after a refusal the same is on offer again.
class Turn
{
public:
    struct Absence {
        int userId = 0;
        MoveTimeout time;
    };

    Turn() = default;
    /// A spectator has the user id 0.
    Turn(int myUserId, bool autoPass)
        : m_me(myUserId)
    {
        m_offers.autoPass = autoPass;
    }

    // What the messages say

    // What a message changes is seen from that message on, and at once for message 0.

    /// From the message of its peek on the game waits for this, in the turn of the same number.
    void expect(const MoveNow& next);
    void count(int message, int number);
    /// The player whom the game waits for has this time.
    void giveTime(int message, const MoveTimeout& time) { from(message).time = time; }
    /// This message says what is on offer: a claim isn't shown before it.
    void update(int message) { from(message); }
    void reach(int message);
    void offer(int userId, const QStringList& names);
    void endOffers() { m_offers.clear(); }
    /// The player has come to the table during a turn: what is on offer in it is unknown until an offer().
    void joinIn() { m_offerIsKnown = false; }
    /// The game waits so long for this user to come back; with 0 seconds he is back.
    void awaitReturn(int userId, int seconds);

    // What becomes of the player's moves

    /// A move that may be made at any time and ends nobody's turn.
    static bool isAside(const QString& move);
    void send();
    void accept(const QString& move);
    void refuse(const QString& move, bool wasTooLate);
    /// The accepted move was wrong. In his own turn the player has to move again; after a claim he can when
    /// there is a new offer.
    void callWrong();
    /// The turn waits for the player. If his move was refused as too late, he can make it now.
    void insist();
    /// The player has nothing to do in this turn, or did it before he came back to the table.
    void skip();
    /// Moves that were sent are still unanswered.
    bool isSending() const { return m_sent > 0; }
    /// No message has ended the turn in which the last move was sent.
    bool isMoveInTime() const { return ahead().peek == m_sentAt; }
    /// The move of this turn was accepted or came too late, and the next turn has not come yet.
    bool hasMoved() const { return m_end.peek == m_now.peek; }
    /// It came too late: he isn't asked for another, but may make one.
    bool wasLate() const { return hasMoved() && m_end.how == End::Late; }

    // The story

    const MoveNow& now() const { return m_now; }
    /// The same after all messages that have arrived. When it is another turn, the present one is over, and
    /// no move can be made in it.
    const MoveNow& ahead() const { return m_coming.isEmpty() ? m_now : m_coming.last().second; }
    bool isOver() const { return ahead().peek != m_now.peek; }
    /// As soon as it has arrived, but never that of another turn.
    int number() const { return (isOver() ? m_now : ahead()).number; }
    /// The game waits for the local player.
    bool isMine() const;
    /// The player is to discard, or to choose the tiles of a pass.
    bool mustPut() const { return isMine() && (m_now.type == MoveNow::PLAYER || m_now.type == MoveNow::ALL); }
    /// The player may declare something, or pass.
    bool maySay() const { return isMine() && (m_now.type == MoveNow::PLAYER || m_now.type == MoveNow::SLOT); }
    /// What the player may declare, in the order of the buttons. While it is unknown he can pass on a
    /// discard.
    QStringList offered() const;
    /// What else he may try while it is unknown.
    QStringList tries() const;
    /// The user for whose return the game waits; null when it waits for nobody's.
    const Absence* absence() const { return m_absent.isEmpty() ? nullptr : &m_absent.last(); }

private:
    /// How the player's part in a turn has ended. After a declaration he may be asked for more, and a move
    /// that was too late can be made again if the turn still waits for it.
    struct End {
        enum How { Said, Late, Done };
        int peek = -1;
        How how = Done;
    };

    /// What the game waits for from this message on, to be changed. At first it is the same as before.
    MoveNow& from(int message);

    int m_me = 0;
    MoveNow m_now;
    /// What the game will wait for, by the message with which that comes.
    QList<std::pair<int, MoveNow>> m_coming;
    OfferedMoves m_offers;
    QList<Absence> m_absent;
    bool m_offerIsKnown = true;
    /// The peek of the turn to which the last message belonged, also if that was over before it was seen, and
    /// of the last one in which the player has had an offer.
    int m_reached = 0;
    int m_askedAt = -1;
    int m_sent = 0;
    /// The peek of the turn in which the last move was sent.
    int m_sentAt = -1;
    End m_end;
};

}
