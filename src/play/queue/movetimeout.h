#pragma once

#include <optional>

namespace mj {

/// How long a player has for his move, and how much of that is left.
class MoveTimeout
{
public:
    static constexpr int FirstMoveSeconds = 60;
    /// Nobody is hurried at a practice table.
    static constexpr int PracticeSeconds = 3600;

    /// The seconds that a message of this type gives at a table with that move time, after so many discards
    /// in the deal; none when the running time-out goes on.
    static std::optional<int> after(int messageType, int moveTime, int discards);
    /// The seconds to claim a discard.
    static int forClaim(int moveTime, int discards, bool choiceOfChows);

    /// Nobody knows how long.
    MoveTimeout() = default;
    /// It begins now, or has begun so long ago.
    explicit MoveTimeout(int seconds, double msAgo = 0);

    /// The same after it has stood still for so long.
    MoveTimeout pausedFor(double ms) const;
    MoveTimeout longerBy(int seconds) const;

    bool isKnown() const { return m_seconds >= 0; }
    int seconds() const { return m_seconds; }
    /// Begun seconds count as whole ones; 0 when it is over or not known.
    int secondsLeft() const;
    bool isOver() const { return isKnown() && msOver() >= 0; }
    /// What is left of a time bank, on which the player draws when his time is over. Below 0 when nobody
    /// knows whether he already does.
    int bankLeft(int bank) const;

    bool operator==(const MoveTimeout&) const = default;

private:
    double msOver() const;

    int m_seconds = -1;
    double m_started = 0;
};

}
