/*
 * Runs the clocks of the table through the view and the space, and schedules the work that follows
 * the countdown to a game's start.
 */
#include "play/controller/countdowns.h"

#include "play/controller/itableview.h"
#include "table/space/space.h"

namespace mj {

void Countdowns::showMove(ITableView& view, Space& table, int seconds, const GameUserInfoModel& player,
                          bool isMe)
{
    view.runTimer(seconds, isMe, player.location());
    table.setMoveTimer(-1);
}

void Countdowns::showClaim(ITableView& view, Space& table, int seconds, bool isMyDiscard)
{
    view.runTimer(seconds, !isMyDiscard);
    table.setMoveTimer(seconds, isMyDiscard);
}

void Countdowns::startGameIn(ITableView& view, int seconds, Scheduler::Work over)
{
    // Zero or less leaves a running countdown as it is.
    if (seconds <= 0) return;
    if (!m_gameStart) m_gameStart = Scheduler::after(m_owner, seconds * 1000.0, std::move(over));
    view.setStartGameTimer(seconds);
}

void Countdowns::endGameStart(ITableView& view)
{
    // The id is reset only here, so gameIsStarting() stays true until this call, even after the
    // time is up.
    Scheduler::cancel(std::exchange(m_gameStart, 0));
    view.destroyStartGameTimer();
}

}
