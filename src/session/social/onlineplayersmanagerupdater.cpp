/*
 * Requests the list of online players when it has never come or has grown too old. Each arrival
 * notes the time and restarts the one timer.
 */
#include "session/social/onlineplayersmanagerupdater.h"

#include "session/social/onlineplayersmanager.h"
#include "settings/vocabulary/events.h"

namespace mj {

namespace {

/// Long enough for an answer to come first.
constexpr int AskAgainAfter = 60;

}

OnlinePlayersManagerUpdater::OnlinePlayersManagerUpdater()
{
    OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, this,
                                            [this](Event&) {
                                                m_lastUpdated = Scheduler::now();
                                                check();
                                            });
}

void OnlinePlayersManagerUpdater::check()
{
    // With checks every 6 s after an arrival and a limit of 20 s, the check at 18 s passes and the
    // one at 24 s asks.
    const bool isDue = !m_lastUpdated || Scheduler::now() - *m_lastUpdated > UPDATE_INTERVAL;
    Scheduler::cancel(m_nextCheck);
    m_nextCheck =
        Scheduler::after(this, (isDue ? AskAgainAfter : CHECK_INTERVAL) * 1000, [this] { check(); });
    // Sent after the timer is set, so that a list arriving during the dispatch can replace that
    // timer.
    if (isDue) dispatch(ActionEvent(ActionEvent::ACTION, UPDATE_REQUEST));
}

}
