#pragma once

#include "base/countdown.h"

namespace mj {

/// The time until a tournament's round starts, by the server's last word.
class StartCountdown
{
public:
    using Show = std::function<void(const QString& time)>;

    /// Ends with the owner. An empty text is shown when there is nothing to wait for any more.
    StartCountdown(QObject* owner, Show show)
        : m_show(std::move(show))
        , m_countdown(owner, [this](int seconds) { showTime(seconds); })
    {
    }

    /// The same word again doesn't set the clock back.
    void setSecondsLeft(int seconds);
    void stop()
    {
        m_countdown.stop();
        m_said = 0;
    }

private:
    void showTime(int seconds) const;

    const Show m_show;
    int m_said = 0;
    Countdown m_countdown;
};

}
