#pragma once

#include "play/queue/movenow.h"
#include "play/queue/offeredmoves.h"

namespace mj {

/// The one story of the play: whom the game waits for, what the local player may do and until when, as far as
/// the table has come in playing the messages. All that shows a turn or takes a move asks this object, and
/// keeps nothing of its own.
///
/// The controller feeds it. While it looks ahead, expect(), giveTime() and update() say what a message will
/// change; reach() makes that the present when the table plays the message. So a clock counts from the moment
/// when the news came, and is seen when the table is there. offer() says what the server lets the player
/// declare. His moves go through send(), and accept() or refuse(): while one is under way nothing is on
/// offer, and after a refusal the same is on offer again.
class Turn
{
public:
    struct Absence {
        int userId = 0;
        MoveTimeout time;
    };

    Turn() = default;
    /// For a spectator without a user id.
    Turn(int myUserId, bool autoPass)
        : m_me(myUserId)
    {
        m_offers.autoPass = autoPass;
    }

    // What the messages say

    /// It holds from the message of its peek on; with a peek of 0 it holds at once.
    void expect(const MoveNow& next);
    /// Who is expected has this time, seen from this message on.
    void giveTime(int message, const MoveTimeout& time) { from(message).time = time; }
    /// This message tells more about what is expected.
    void update(int message) { from(message); }
    void reach(int message);
    void offer(int userId, const QStringList& names)
    {
        m_offers.offer(userId, names);
        m_offerIsKnown = true;
    }
    void endOffers() { m_offers.clear(); }
    /// He has come into a running turn. What is on offer in it is unknown until somebody tells him.
    void joinIn() { m_offerIsKnown = false; }
    /// The game stands still until he is back or the play goes on. With 0 seconds he is back.
    void awaitReturn(int userId, int seconds);

    // What becomes of the player's moves

    /// It answers nothing that was asked.
    static bool isAside(const QString& move);
    void send();
    void accept(const QString& move);
    void refuse(const QString& move, bool wasTooLate);
    /// What was accepted was wrong: he has to move again.
    void takeBack();
    /// He has nothing to do in this turn, or did it before he came back.
    void skip() { m_movedAt = m_now.peek; }
    /// Until all that went out together is answered.
    bool isSending() const { return m_sent > 0; }
    /// The newest message still says what the last move was an answer to.
    bool isMoveInTime() const { return ahead().peek == m_sentAt; }
    /// This turn's move was accepted, and the next turn has not come yet.
    bool hasMoved() const { return m_movedAt == m_now.peek; }

    // The story

    const MoveNow& now() const { return m_now; }
    /// What the newest message says. As soon as it differs, the present is over, and nothing can be done in
    /// it.
    const MoveNow& ahead() const { return m_coming.isEmpty() ? m_now : m_coming.last().second; }
    bool isOver() const { return ahead().peek != m_now.peek; }
    /// The game waits for the local player.
    bool isMine() const;
    /// He is to discard, or to choose the tiles of a pass.
    bool mustPut() const { return isMine() && (m_now.type == MoveNow::PLAYER || m_now.type == MoveNow::ALL); }
    /// He may declare something, or pass.
    bool maySay() const { return isMine() && (m_now.type == MoveNow::PLAYER || m_now.type == MoveNow::SLOT); }
    /// What he may declare, in the order of the buttons. To a claim that nobody has told him of he can pass.
    QStringList offered() const;
    /// What else he may try while nobody has told him.
    QStringList tries() const;
    /// Whose return the game waits for; null for nobody's.
    const Absence* absence() const { return m_absent.isEmpty() ? nullptr : &m_absent.last(); }

private:
    /// What holds from a message on, to be changed: at first the same as before it.
    MoveNow& from(int message);

    int m_me = 0;
    MoveNow m_now;
    /// What was looked ahead, by the message with which it comes.
    QList<std::pair<int, MoveNow>> m_coming;
    OfferedMoves m_offers;
    QList<Absence> m_absent;
    bool m_offerIsKnown = true;
    int m_sent = 0;
    /// The peeks of the turns in which the last move was sent, and the last one ended the player's part.
    int m_sentAt = -1;
    int m_movedAt = -1;
};

}
