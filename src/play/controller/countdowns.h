#pragma once

#include "base/scheduler.h"

namespace mj {

class GameUserInfoModel;
class ITableView;
class Space;

/// The clocks that the player sees: of a move, of a claim, and the one before a game's first move.
class Countdowns
{
public:
    /// They end with the owner.
    explicit Countdowns(QObject* owner)
        : m_owner(owner)
    {
    }

    /// On the player's seat; the mark on the discard goes.
    static void showMove(ITableView& view, Space& table, int seconds, const GameUserInfoModel& player,
                         bool isMe);
    /// On the discard, for everybody but the one who threw it.
    static void showClaim(ITableView& view, Space& table, int seconds, bool isMyDiscard);

    /// `over` runs when the time is up. One that runs already keeps its end and only shows the new number.
    void startGameIn(ITableView& view, int seconds, Scheduler::Work over);
    void endGameStart(ITableView& view);
    bool gameIsStarting() const { return m_gameStart != 0; }

private:
    QObject* const m_owner;
    Scheduler::Id m_gameStart = 0;
};

}
