#pragma once

#include <functional>
#include <utility>

namespace mj {

/// Tells the stage that something on the table looks different. Without a request no frame is drawn.
class Repaint
{
public:
    Repaint() = delete;

    static void request()
    {
        if (std::exchange(s_wanted, true)) return;
        if (s_wake) s_wake();
    }
    /// Whether there was a request since the last call.
    static bool take() { return std::exchange(s_wanted, false); }
    /// Runs at the first request after a take().
    static void setWake(std::function<void()> wake) { s_wake = std::move(wake); }

private:
    static inline bool s_wanted = false;
    static inline std::function<void()> s_wake;
};

}
