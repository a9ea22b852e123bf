#include "localserver/game/moveclock.h"

namespace mj::server {

/// A question reaches a client with its next poll, and is shown after the messages before it.
static constexpr int AllowanceSeconds = 3;
static constexpr int OpeningSeconds = 60, ChowChoiceSeconds = 2;
/// Who is asked for his flowers first looks at his hand; when they have begun to lie there it goes quickly.
static constexpr int FirstFlowersSeconds = 90, FlowersSeconds = 10;

int MoveClock::secondsFor(const Board& board, int seat, int timeLimit)
{
    if (board.phase == Board::Phase::Charleston) return OpeningSeconds;
    if (board.phase == Board::Phase::Flowers) {
        const auto hasLaid = [](const Hand& hand) { return !hand.aside.isEmpty(); };
        return std::any_of(board.hands.begin(), board.hands.end(), hasLaid) ? FlowersSeconds
                                                                            : timeLimit + FirstFlowersSeconds;
    }
    if (board.isFirstMove() && seat == East)
        return board.variant.isAmerican() ? 4 * timeLimit : OpeningSeconds;
    if (board.discards.size() < 2) return 2 * timeLimit;
    return timeLimit + (board.hands[seat].offers.filter("chow").size() > 1 ? ChowChoiceSeconds : 0);
}

void MoveClock::run(const Board& board, int seat, int timeLimit, double ms)
{
    if (std::exchange(m_question, board.question) != board.question) {
        m_waitedMs = 0;
        m_limitMs = 1000.0 * (secondsFor(board, seat, timeLimit) + AllowanceSeconds);
    }
    m_waitedMs += ms;
}

bool MoveClock::charge()
{
    const double used = std::clamp(m_waitedMs - m_limitMs, 0.0, m_bankMs);
    m_bankMs -= used;
    m_waitedMs = std::min(m_waitedMs, m_limitMs);
    return used > 0;
}

}
