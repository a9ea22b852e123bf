/*
 * Keeps one player's place at one table up to date from what the server says about him and about
 * the game. The comings and goings set the place directly, while become() and followGame() store a
 * status or a state and leave settle() to derive the place from both. The questions at the top
 * only read the result.
 */
#include "session/game/whereabouts.h"

#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace Status = Enum::GameUserStatus;

bool Whereabouts::hasSeat() const
{
    return m_status == Status::PLAYER;
}

std::shared_ptr<OnlineGameModel> Whereabouts::waitingSeat() const
{
    // Null once the game runs, so nobody gives up a seat in a running game on the strength of this
    // answer.
    return m_mayHaveSeat && !isRunning() && m_place != Leaving ? m_table : nullptr;
}

std::shared_ptr<OnlineGameModel> Whereabouts::playedGame() const
{
    const bool goesOn = m_place == Playing && States::Game::isPlayed(m_gameState) && !m_table->isPractice();
    return goesOn ? m_table : nullptr;
}

bool Whereabouts::isAtGame() const
{
    return (m_place == Playing || m_place == Watching) && isRunning() && !m_hasSeenEnd;
}

void Whereabouts::join(const std::shared_ptr<OnlineGameModel>& table)
{
    // watch() comes first because it resets everything, the claim to a seat included; the two
    // lines after it would be lost otherwise.
    watch(table);
    m_place = OnTheWay;
    m_mayHaveSeat = true;
}

void Whereabouts::watch(const std::shared_ptr<OnlineGameModel>& table)
{
    goAway();
    m_table = table;
    m_place = Watching;
    m_gameState = table->stateID();
}

void Whereabouts::become(int status)
{
    m_status = status;
    // The claim only grows here: a later status without a seat doesn't take it back. Only goAway()
    // clears it.
    m_mayHaveSeat |= hasSeat();
    // With a seat again, an earlier dismissal no longer counts.
    m_isDismissed &= !hasSeat();
    settle();
}

void Whereabouts::followGame(int state)
{
    if (!m_mayHaveSeat || !isRunning() || state >= States::Game::PLAYING) m_gameState = state;
    settle();
}

void Whereabouts::seeStart(bool hasSeen)
{
    m_hasSeenStart = hasSeen;
    m_isStarting = false;
    if (hasSeen) followGame(States::Game::PLAYING);
}

bool Whereabouts::isRunning() const
{
    return m_gameState >= States::Game::PLAYING;
}

void Whereabouts::settle()
{
    // Leaving is final until goAway(), so a late answer can't bring him back to the table. Before
    // the first status the place set by join() or watch() stands.
    if (m_place == Leaving || m_status < 0) return;
    m_place = hasSeat()                       ? (isRunning() ? Playing : Seated)
              : m_status == Status::SPECTATOR ? Watching
                                              : Waiting;
}

}
