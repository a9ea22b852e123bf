/*
 * Turns message types into move times and measures them against the scheduler's clock. A time-out
 * stores its length and its start, so nothing has to tick: what is left is computed when asked.
 * The methods that change it return copies, and an unknown time-out, with negative seconds, passes
 * through them unchanged.
 */
#include "play/queue/movetimeout.h"

#include "base/scheduler.h"
#include "settings/vocabulary/movetypes.h"

#include <cmath>

namespace mj {

namespace {

constexpr int charlestonSeconds = 60;
constexpr int betweenDealsSeconds = 15;
constexpr int chowChoiceSeconds = 2;

/// The first moves of a deal get twice the time: the hands are still being looked at.
bool isOpening(int discards)
{
    return discards <= 1;
}

}

std::optional<int> MoveTimeout::after(int messageType, int moveTime, int discards)
{
    using namespace MoveTypes::ID;
    switch (messageType) {
    case START_DEAL:
        return FirstMoveSeconds;
    case READY:
    case DEFINE_JOKER:
    case UNDEFINE_JOKER:
    case FROM_SLOT_TO_MELDED:
    case FROM_WALL_TO_CONCEALED:
    case FROM_DEADWALL_TO_CONCEALED:
    case FROM_SLOT_TO_CONCEALED:
        return isOpening(discards) ? 2 * moveTime : moveTime;
    case CHARLESTONES_END:
        return 4 * moveTime;
    case CHARLESTONE_1_LEFT:
    case CHARLESTONE_1_OPPOSITE:
    case CHARLESTONE_1_RIGHT:
    case CHARLESTONE_2_LEFT:
    case CHARLESTONE_2_OPPOSITE:
    case CHARLESTONE_2_RIGHT:
    case CHARLESTONE_3_OPPOSITE:
    case CHARLESTONE_2_WAIT:
    case CHARLESTONE_3_WAIT:
        return charlestonSeconds;
    case END_DEAL:
        return betweenDealsSeconds;
    default:
        return {};
    }
}

int MoveTimeout::forClaim(int moveTime, int discards, bool choiceOfChows)
{
    // In the opening the doubled time replaces the extra for chows: a move time of 10 gives 20
    // seconds, and later 12 or 10.
    if (isOpening(discards)) return 2 * moveTime;
    return moveTime + (choiceOfChows ? chowChoiceSeconds : 0);
}

MoveTimeout::MoveTimeout(int seconds, double msAgo)
    : m_seconds(seconds)
    , m_started(Scheduler::now() - msAgo)
{
}

MoveTimeout MoveTimeout::pausedFor(double ms) const
{
    MoveTimeout later = *this;
    // The start never moves past the present, or more than the full time would be left.
    if (isKnown()) later.m_started = std::min(m_started + ms, Scheduler::now());
    return later;
}

MoveTimeout MoveTimeout::longerBy(int seconds) const
{
    MoveTimeout longer = *this;
    if (isKnown()) longer.m_seconds += seconds;
    return longer;
}

double MoveTimeout::msOver() const
{
    return Scheduler::now() - m_started - m_seconds * 1000.0;
}

int MoveTimeout::secondsLeft() const
{
    return isKnown() ? int(std::ceil(std::max(0.0, -msOver()) / 1000)) : 0;
}

int MoveTimeout::bankLeft(int bank) const
{
    if (!isKnown()) return -1;
    if (bank < 0 || !isOver()) return bank;
    // With 20 seconds, a bank of 30 and 25.5 seconds gone, 5.5 are drawn and the remaining 24.5
    // round up to 25.
    return int(std::ceil(std::max(0.0, bank - msOver() / 1000)));
}

}
