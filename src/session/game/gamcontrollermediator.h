#pragma once

#include "base/scheduler.h"
#include "bus/mediator.h"

namespace mj {

/// The one timer behind all polling, from login to logout: game messages at a table, chat elsewhere. Each
/// poll pauses it before its request leaves and resumes it after the answer, so the next poll is counted from
/// there.
class GamControllerMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.GamControllerMediator"};

    static constexpr int TIMER_GAM_INTERVAL = 1000;
    static constexpr int TIMER_CGAM_INTERVAL = 2500;

    explicit GamControllerMediator(const QString& name = NAME);

    /// Whether the game is polled, not the chat alone.
    bool isGamRunning() const { return m_isGamRunning; }

    void onDropped() override;

private:
    enum class State { Running, Paused, Stopped };
    enum class Poll { None, Game, Chat };

    void onStart(Poll poll);
    void onStop();
    void onPause();
    void onResume(int interval);
    void tick();

    Timer m_timer;
    State m_currentState = State::Stopped;
    bool m_isGamRunning = false;
    /// What a tick does; a stop doesn't change it.
    Poll m_poll = Poll::None;
};

}
