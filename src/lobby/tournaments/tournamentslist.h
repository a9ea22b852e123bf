#pragma once

#include "controls/screens/liststate.h"
#include "controls/screens/viewext.h"
#include "lobby/lists/rowpool.h"
#include "lobby/tournaments/tournamentdatarenderer.h"

namespace mj {

/// The tournaments of one tab, the earliest first.
class TournamentsList : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList tabs MEMBER m_filterFG NOTIFY tabsChanged)
    Q_PROPERTY(int selectedTab MEMBER m_selectedTab NOTIFY tabsChanged)
    Q_PROPERTY(mj::SteadyRows* rows READ rows CONSTANT)
    Q_PROPERTY(QString listState READ listState NOTIFY listChanged)
public:
    static constexpr int REFRESH_DELAY = 30000;

    VIEW_ACTION(BACK, "back")
    VIEW_ACTION(REFRESH, "refresh")
    /// With the tab.
    VIEW_ACTION(GAME_TYPE_CHANGED, "gameTypeChanged")

    explicit TournamentsList(View* parent = nullptr);

    /// The tab is shown as chosen, and raises nothing.
    void setFilterFG(const QVariantList& tabs, int selected);
    void startRefreshing();
    /// A null list is still awaited.
    void setTournamentsList(const ModelList<TournamentModel>& tournaments);
    /// What is shown is hidden until the next one comes, and keeps its place.
    void awaitList();
    void listFailed();
    /// Tells which rows wait for an answer about their tournament.
    void setWaiting(const std::function<bool(const TournamentModel&)>& isAwaited);

    int count() const { return m_count; }
    QString listState() const { return m_listState.name(); }
    SteadyRows* rows() { return &m_rows; }
    TournamentDataRenderer* row(int index) const { return m_rows.at(index); }
    /// -1 until the player has chosen one.
    int currentTourTabOpened() const { return m_currentTourTabOpened; }
    QString currentTourTabOpenedLabel() const;

    Q_INVOKABLE void chooseTab(int tab);
    Q_INVOKABLE void refresh();

Q_SIGNALS:
    void tabsChanged();
    void listChanged();

protected:
    void backKeyHandler() override { act(BACK); }
    void destroy() override;

private:
    void select(int tab);

    QVariantList m_filterFG;
    int m_selectedTab = -1;
    int m_currentTourTabOpened = -1;
    RowPool<TournamentDataRenderer> m_rows{this};
    int m_count = 0;
    ListState m_listState;
};

}
