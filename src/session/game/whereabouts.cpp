#include "session/game/whereabouts.h"

#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace Status = Enum::GameUserStatus;

bool Whereabouts::hasSeat() const
{
    return m_status == Status::PLAYER;
}

std::shared_ptr<OnlineGameModel> Whereabouts::tableToLeave() const
{
    const bool isOwed = m_table && !m_table->tourId() && m_mayHaveSeat && !m_isRunning && m_place != Leaving;
    return isOwed ? m_table : nullptr;
}

void Whereabouts::join(const std::shared_ptr<OnlineGameModel>& table)
{
    watch(table);
    m_place = OnTheWay;
    m_mayHaveSeat = true;
}

void Whereabouts::watch(const std::shared_ptr<OnlineGameModel>& table)
{
    goAway();
    m_table = table;
    m_place = Watching;
    m_isRunning = table->stateID() >= States::Game::PLAYING;
}

void Whereabouts::become(int status)
{
    m_status = status;
    m_mayHaveSeat |= hasSeat();
    m_isDismissed &= !hasSeat();
    settle();
}

void Whereabouts::followGame(int state)
{
    // Nothing that is told later may have him give up a game that has begun.
    m_isRunning |= state >= States::Game::PLAYING;
    settle();
}

void Whereabouts::settle()
{
    if (m_place == Leaving || m_status < 0) return;
    m_place = hasSeat()                       ? (m_isRunning ? Playing : Seated)
              : m_status == Status::SPECTATOR ? Watching
                                              : Waiting;
}

}
