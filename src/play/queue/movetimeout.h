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

    void start(int seconds);
    int seconds() const { return m_seconds; }
    /// Whole seconds; below 0 when it is long over.
    int secondsLeft() const;
    bool isOver() const;

private:
    int m_seconds = 0;
    double m_started = 0;
};

}
