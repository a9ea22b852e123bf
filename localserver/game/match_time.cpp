/*
 * Drives a game forward in steps of 100 ms. begin() announces the first deal and starts a
 * repeating tick(), which advances the counters and then acts on the phase of the board: it ends
 * the dice, begins the next deal, or looks at the seats that are awaited. Computers there move
 * after thinkingMs(), while people have a MoveClock that runs only as long as nothing holds it up.
 * Who runs out of time has his question settled by the game, and after repeated misses he loses
 * his seat to a computer.
 */
#include "localserver/game/match.h"

#include "base/scheduler.h"
#include "localserver/refusal.h"
#include "localserver/tables/table.h"
#include "localserver/users.h"

namespace mj::server {

namespace {

/// All time of a game is counted in these, so a server that stalls takes no time from anybody.
constexpr double TickMs = 100;
/// No client needs longer to clear the table and show the dice.
constexpr double LongestIntroMs = 20000;

/// In moves of a computer, the time that a client needs to show: the dealing, a pass of the Charleston, and
/// the last pass.
constexpr double DealingPaces = 4, PassPaces = 5, LastPassPaces = 7;
constexpr double ClaimPaces = 0.6;

/// Clients poll every second.
constexpr double AbsenceMs = 5000;
constexpr int ReturnSeconds = 30;
constexpr int MissesToWarn = 2, MissesToKick = 4;

}

void Match::begin(bool isFoundRunning)
{
    tell().all(Msg::NEW_DEAL, Nobody, m_dealNumber);
    announceDeal();
    if (isFoundRunning) m_play->deal();
    Scheduler::every(this, TickMs, [this] { tick(); });
}

void Match::tick()
{
    if (m_isOver) return Scheduler::cancelAll(this);
    m_phaseMs += TickMs;
    for (Chair& chair : m_chairs)
        chair.silenceMs += TickMs;
    // A break between deals holds everything, and the next deal follows it without the usual
    // pause. During a deal the computers go on, and only attendPerson() stands still.
    if (m_breakLeftMs > 0) {
        m_breakLeftMs -= TickMs;
        if (board().phase == Board::Phase::Over) {
            if (m_breakLeftMs <= 0) nextDeal();
            return;
        }
    }
    m_playedMs += TickMs;

    if (board().phase == Board::Phase::Over) {
        // Without people everybody counts as ready, so a game of computers would otherwise skip
        // the pause.
        const bool hasPeople = std::any_of(m_chairs.begin(), m_chairs.end(), std::mem_fn(&Chair::isPerson));
        const bool isAskedFor = m_variant.isTerse() && hasPeople && isEverybodyReady();
        if (isAskedFor || m_phaseMs >= m_house.orders.pauseMs) nextDeal();
    } else if (board().phase == Board::Phase::Intro) {
        if (m_phaseMs >= m_house.orders.introMs) m_play->deal();
    } else if (!isIntroShown() && board().phase != Board::Phase::Flowers) {
        if (isEverybodyReady()) m_readyMs += TickMs;
    } else {
        // A move made in this loop can change what the board asks, and then the remaining seats of
        // this list are out of date.
        const int question = board().question;
        for (const int seat : board().awaited()) {
            if (board().question != question || !board().hands[seat].isAwaited) continue;
            if (chairAt(seat).isPerson)
                attendPerson(seat);
            else
                attendComputer(seat);
        }
    }
}

void Match::forgetReadiness()
{
    m_phaseMs = m_readyMs = 0;
    for (Chair& chair : m_chairs)
        chair.isReady = false;
}

bool Match::isEverybodyReady() const
{
    return std::all_of(m_chairs.begin(), m_chairs.end(),
                       [](const Chair& chair) { return chair.isReady || !chair.isPerson; });
}

bool Match::isIntroShown() const
{
    return m_phaseMs >= LongestIntroMs || m_readyMs > DealingPaces * m_house.orders.paceMs;
}

int Match::secondsBeforeFirstMove() const
{
    if (board().phase == Board::Phase::Over || isIntroShown()) return 0;
    // His own snapshot makes him ready.
    const double dealing = DealingPaces * m_house.orders.paceMs - m_readyMs;
    // Neither value is negative once isIntroShown() is ruled out. With a pace of 1000, 1500 ms of
    // readiness and 6000 ms of the phase gone, the smaller of 2500 and 14000 gives 2 whole
    // seconds.
    return int(std::min(dealing, LongestIntroMs - m_phaseMs) / 1000);
}

double Match::thinkingMs() const
{
    const double pace = m_house.orders.paceMs;
    if (board().phase == Board::Phase::Charleston) return PassPaces * pace;
    if (board().phase == Board::Phase::Window) return ClaimPaces * pace;
    return m_variant.isAmerican() && board().isFirstMove() ? LastPassPaces * pace : pace;
}

void Match::attendComputer(int seat)
{
    Orders& orders = m_house.orders;
    Chair& chair = chairAt(seat);
    chair.clock.run(board(), seat, m_table.game().TimeLimit, TickMs);
    if (chair.clock.waitedMs() < thinkingMs() || orders.silent.contains(seat)) return;

    QList<Move>& ordered = orders.moves[size_t(seat)];
    if (!ordered.isEmpty()) {
        try {
            make(seat, ordered.first(), board().turn);
            // Removed only after make() has accepted it. A refused order stays first in the list,
            // and the computer makes a choice of its own meanwhile.
            return ordered.removeFirst();
        } catch (const Refusal&) {
            // Its moment is still to come.
        }
    }
    using Style = Computer::Style;
    const Style style = orders.arePassive || chair.isDummy  ? Style::Passive
                        : m_table.game().PracticeLevel == 1 ? Style::Careless
                                                            : Style::Keen;
    make(seat, Computer(*m_play, seat, style).choose(), board().turn);
}

void Match::attendPerson(int seat)
{
    Chair& chair = chairAt(seat);
    // waitsForReturn() comes last because it counts time as it is asked: neither practice nor a
    // break uses up an absence. The clock isn't run in these cases, so the move keeps the time it
    // had.
    if (board().rules.isPractice || m_breakLeftMs > 0 || waitsForReturn(chair)) return;
    chair.clock.run(board(), seat, m_table.game().TimeLimit, TickMs);
    if (!chair.clock.isOut()) return;
    // isOut() means that the bank is used up as well. With a limit of 13000 ms and a bank of 10000
    // that is at 23000: charge() takes all of it and the message says 0|0. An empty bank brings no
    // message.
    if (chair.clock.charge()) tell().all(Msg::TIME_BANK, seat, chair.clock.bankText());
    m_play->timeOut(seat);
    countMiss(chair);
    afterMove();
}

void Match::hear(const User& user)
{
    for (Chair& chair : m_chairs)
        if (chair.user == &user) chair.silenceMs = chair.missedMs = 0;
}

bool Match::waitsForReturn(Chair& chair)
{
    if (!m_table.game().WaitForReconnect || chair.silenceMs < AbsenceMs) return false;
    // Zero marks the start of an absence, so that this is told once. hear() sets it back, and the
    // next absence gets the whole time again.
    if (chair.missedMs == 0)
        tell().all(Msg::WAIT_RECONNECT, Nobody, QString("%1|%2").arg(chair.user->id()).arg(ReturnSeconds));
    chair.missedMs += TickMs;
    return chair.missedMs <= 1000 * ReturnSeconds;
}

void Match::countMiss(Chair& chair)
{
    const int seat = seatOf(*chair.user);
    if (++chair.misses == MissesToWarn) tell().only(Msg::SYSTEM_PRIVATE_MESSAGE, seat, "KickWarning");
    if (chair.misses < MissesToKick) return;
    tell().only(Msg::SYSTEM_PRIVATE_MESSAGE, seat, "Kick");
    tell().all(Msg::LEAVE_GAME_USER, seat, Enum::LeaveType::AUTO);
    leave(*chair.user);
}

}
