/*
 * Shows one tab's tournaments in rows sorted by start and keeps a list state that the skin can
 * read. Taps on a tab and refreshes, by hand or by timer, go out as actions; nothing is requested
 * here. The outcome comes back through setTournamentsList() or listFailed().
 */
#include "lobby/tournaments/tournamentslist.h"

#include "base/scheduler.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"

namespace mj {

TournamentsList::TournamentsList(View* parent)
    : ViewExt(parent)
{
    setStyleName(CoreSettings::appStyle());
    setState("default");
}

void TournamentsList::setFilterFG(const QVariantList& tabs, int selected)
{
    m_filterFG = tabs;
    select(selected);
}

/// The state tells the skin what the rows of that tab have to say.
void TournamentsList::select(int tab)
{
    namespace Tab = Enum::Tournament::Tab;
    // Set before the state and tabsChanged(), so that whoever reacts to them already reads the new
    // tab.
    m_selectedTab = tab;
    setState(tab == Tab::SitnGo ? "SitNGo" : tab == Tab::Completed ? "Completed" : "default");
    Q_EMIT tabsChanged();
}

void TournamentsList::startRefreshing()
{
    // The timer belongs to this view and runs until destroy() cancels it; the direct call spares
    // the first wait.
    Scheduler::every(this, REFRESH_DELAY, [this] { refresh(); });
    refresh();
}

void TournamentsList::refresh()
{
    m_listState.retry();
    Q_EMIT listChanged();
    act(REFRESH);
}

void TournamentsList::chooseTab(int tab)
{
    // Tapping the tab that is already shown raises nothing, so it causes no new request.
    if (tab == m_selectedTab) return;
    m_currentTourTabOpened = tab;
    select(tab);
    act(GAME_TYPE_CHANGED, tab);
}

QString TournamentsList::currentTourTabOpenedLabel() const
{
    // Gives a null string while nothing was chosen, unless a tab carries -1 as its data.
    for (const QVariant& tab : m_filterFG)
        if (tab.toMap().value("data") == m_currentTourTabOpened) return tab.toMap().value("label").toString();
    return {};
}

void TournamentsList::setTournamentsList(const ModelList<TournamentModel>& tournaments)
{
    QList<TournamentPtr> sorted = tournaments;
    const auto start = [](const TournamentPtr& tour) {
        // A tournament without a valid start counts as 0 and comes before those with a later date.
        return tour->StartDate().isValid() ? tour->StartDate().toMSecsSinceEpoch() : 0;
    };
    // Stable, so equal starts keep the order they came in: starts 500, 0, 500 become 0, then the
    // two 500s as they were.
    std::stable_sort(sorted.begin(), sorted.end(),
                     [&](const auto& a, const auto& b) { return start(a) < start(b); });
    m_rows.show(sorted);
    m_count = int(sorted.size());
    // After awaitList() the same rows come back under the finger.
    for (int i = 0; i < m_count && m_listState.name() != "full"; ++i)
        m_rows.at(i)->arrival.begin();
    // Has to follow the loop above, which still needs the previous state. A null list also leaves
    // no rows, but counts as awaited instead of empty.
    tournaments.isNull() ? m_listState.await() : m_listState.show(m_count);
    Q_EMIT listChanged();
}

void TournamentsList::awaitList()
{
    m_listState.await();
    Q_EMIT listChanged();
}

void TournamentsList::listFailed()
{
    m_listState.fail();
    Q_EMIT listChanged();
}

void TournamentsList::setWaiting(const std::function<bool(const TournamentModel&)>& isAwaited)
{
    // Stops at m_count, the rows of the current list, and reads each row's tournament without a
    // null check.
    for (int i = 0; i < m_count; ++i)
        m_rows.at(i)->setWaiting(isAwaited(*m_rows.at(i)->tourModel()));
}

void TournamentsList::destroy()
{
    Scheduler::cancelAll(this);
}

}
