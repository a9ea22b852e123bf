/*
 * Asks for the lists of the game types one at a time, each answer leading to the next request
 * through onUpdated() and check(). A single timer drives the rest: it repeats a request that stays
 * unanswered, or wakes the check again after a pause when all lists are fresh.
 */
#include "session/social/gametypesupdater.h"

#include "settings/config/partnersettings.h"
#include "settings/vocabulary/events.h"

#include <algorithm>

namespace mj {

namespace {

/// Long enough for an answer to come first.
constexpr double AskForTypesAgainAfter = 60;

}

void GameTypesUpdater::runUpdating()
{
    // The game types are read only while none are known, so a second start doesn't add them twice.
    if (m_availableGameTypes.isEmpty())
        if (const auto& gameTypes = PartnerSettings::getInstance().gameTypesMax)
            for (const QVariant& gameType : gameTypes->items())
                m_availableGameTypes.append(gameType.toMap().value("data").toUInt());
    check();
}

void GameTypesUpdater::checkIn(double seconds)
{
    // Cancelling first keeps a single check pending, however often this is called.
    Scheduler::cancel(m_nextCheck);
    m_nextCheck = Scheduler::after(this, seconds * 1000, [this] { check(); });
}

void GameTypesUpdater::check()
{
    const auto first = [this](auto matches) {
        return std::find_if(m_availableGameTypes.cbegin(), m_availableGameTypes.cend(), matches);
    };
    const double now = Scheduler::now();
    // Missing lists go before old ones, whatever their order among the game types.
    auto due = first([this](uint gameType) { return !hasList(gameType); });
    if (due == m_availableGameTypes.cend())
        due = first(
            [&](uint gameType) { return now - m_lastUpdated.value(gameType) > m_schedule.updateInterval; });

    if (due != m_availableGameTypes.cend()) {
        m_updating = true;
        // The timer is set before the request goes out. If an answer came within dispatch(), its
        // own check would set the timer anew, and that later setting has to win.
        checkIn(AskForTypesAgainAfter);
        dispatch(ActionEvent(ActionEvent::ACTION, m_schedule.request, *due));
        return;
    }
    if (std::exchange(m_updating, false)) allFresh();
    checkIn(m_schedule.checkInterval);
}

void GameTypesUpdater::onUpdated(uint gameTypeId)
{
    m_lastUpdated[gameTypeId] = Scheduler::now();
    check();
}

}
