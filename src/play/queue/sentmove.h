#pragma once

#include "models/game/gamemessagemodel.h"
#include "models/requests/answers.h"

namespace mj {

/// The move that the player has sent last, and what becomes of it. The answer to its call says whether the
/// server took it, or the table's messages do when they are there first. A move whose answer was lost, or
/// that was refused when it was repeated, is in doubt until the next messages: they tell of it, or it wasn't
/// taken.
class SentMove
{
public:
    enum class Fate { Unknown, Taken, NotTaken, GoesAgain };

    explicit SentMove(int myUserId)
        : m_me(myUserId)
    {
    }

    void begin(const QString& move, int tile, int turn, bool isClaim, bool isOfSecondHand);
    /// All that came with one poll, which may be nothing.
    void hear(const ModelList<GameMessageModel>& messages);
    /// Its call has failed. False when there is no doubt that it wasn't taken, or no message would settle one
    /// soon. What a poll brings that has left before says nothing against the move.
    bool doubt(const MoveAnswer& failure, bool isToldSoon, bool isPollOut);
    /// It came too late, unless a message tells that it was taken.
    void miss();
    /// Whoever asks knows whether the turn in which the move was sent still waits for it.
    Fate fate(bool isAwaited) const;
    /// Its fate is known, and no doubt is left.
    void settle(Fate fate);

    const QString& move() const { return m_move; }
    int tile() const { return m_tile; }
    /// The number of the turn that went with it.
    int turn() const { return m_turn; }
    bool isOfSecondHand() const { return m_isOfSecondHand; }
    bool isClaim() const { return m_isClaim; }
    bool isDoubted() const { return m_pollsToCome >= 0; }
    /// It had left more than once when its call failed: the server may have heard it the first time.
    bool wasRepeated() const { return m_repeats > 0; }
    /// A message has told that the server took it: of a pass, all its tiles.
    bool isTold() const { return m_isTold; }
    /// Why it wasn't taken; null when nobody said it.
    const ErrorResultDTO* refusal() const { return m_refusal.get(); }
    /// The type of the message by which all know who has got the claimed tile; 0 before that.
    int claimEnd() const { return m_claimEnd; }
    static bool endsClaims(int messageType);

private:
    bool isToldBy(const GameMessageModel& message) const;

    int m_me;
    QString m_move;
    int m_tile = 0;
    int m_turn = 0;
    bool m_isClaim = false;
    bool m_isOfSecondHand = false;
    bool m_isTold = false;
    int m_claimEnd = 0;
    std::shared_ptr<ErrorResultDTO> m_refusal;
    /// The calls that were made anew after a doubt, and with them the repeats of the last one itself.
    int m_resends = 0;
    int m_repeats = 0;
    /// The polls that have to be answered before a doubt is settled; none while it isn't doubted.
    int m_pollsToCome = -1;
};

}
