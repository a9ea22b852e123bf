#pragma once

#include "controls/screens/liststate.h"
#include "controls/screens/viewext.h"
#include "controls/text/startcountdown.h"
#include "lobby/lists/rowpool.h"
#include "lobby/tournaments/tableinfopopup.h"
#include "lobby/tournaments/tourgamedatarenderer.h"
#include "lobby/tournaments/tournamentdatarenderer.h"

namespace mj {

/// One tournament: its settings, its rounds and the tables of the chosen round. A round is an entry
/// {data: its number, label}.
class JoinTournamentSimple : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title NOTIFY modelUpdated)
    /// What kind of tournament it is, or when it starts.
    Q_PROPERTY(QString kindText READ kindText NOTIFY modelUpdated)
    /// Each a {label, value}.
    Q_PROPERTY(QVariantList facts READ facts NOTIFY modelUpdated)
    Q_PROPERTY(QVariantMap fees READ fees NOTIFY modelUpdated)
    /// Our own markup: the help, and the links.
    Q_PROPERTY(QString notes READ notes NOTIFY modelUpdated)
    Q_PROPERTY(QVariantList roundsList READ roundsList NOTIFY roundsChanged)
    /// Its place in that list: all rounds may have the same name.
    Q_PROPERTY(int selectedRoundIndex READ selectedRoundIndex NOTIFY roundsChanged)
    Q_PROPERTY(QString listState READ listState NOTIFY tablesChanged)
    Q_PROPERTY(int numOfTablesTotal MEMBER numOfTablesTotal NOTIFY tablesChanged)
    Q_PROPERTY(mj::SteadyRows* rows READ rows CONSTANT)
    Q_PROPERTY(int numOfEmpty MEMBER numOfEmpty NOTIFY tablesChanged)
    Q_PROPERTY(int numOfPlaying MEMBER numOfPlaying NOTIFY tablesChanged)
    Q_PROPERTY(int numOfFinished MEMBER numOfFinished NOTIFY tablesChanged)
    /// The subject of the row that he has tapped, until there is an answer.
    Q_PROPERTY(QString awaitedTable MEMBER awaitedTable NOTIFY tablesChanged)
    Q_PROPERTY(QString tourStartCountdown MEMBER tourStartCountdown NOTIFY countdownChanged)
public:
    VIEW_ACTION(BACK, "back")
    /// After a failure.
    VIEW_ACTION(REFRESH, "refresh")
    /// With the entry; an empty one when no round is the current one.
    VIEW_ACTION(ROUND_CHANGED, "roundChanged")
    /// Both with what the popup has closed with.
    VIEW_ACTION(JOIN_TABLE, "joinTable")
    VIEW_ACTION(WATCH_TABLE, "watchTable")
    VIEW_ACTION(CLOSE_TABLE, "closeTable")
    /// For a skin with a button for promotions; no controller answers it.
    VIEW_ACTION(SHOW_PROMOTION_INFO, "showPromotionInfo")

    explicit JoinTournamentSimple(View* parent = nullptr);

    // What the controller writes
    void setTourModel(const TournamentPtr& tournament);
    void setTablesList(const QList<TourGamePtr>& tables);
    /// The awaited tables will not come. Those that are shown stay.
    void listFailed();
    /// He has tapped on it; none once there is an answer.
    void awaitTable(const TourGamePtr& table);
    /// Opens the popup; none closes it.
    void setGameSettings(const std::shared_ptr<OnlineGameModel>& table);
    /// Until the chosen round starts; 0 once it has.
    void setTourStartSecLeft(int seconds) { m_countdown.setSecondsLeft(seconds); }
    QString bannersURL;

    const TournamentPtr& tourModel() const { return m_tournament; }
    QString title() const { return m_tournament ? m_tournament->Name() : QString(); }
    virtual QString kindText() const;
    QVariantList facts() const;
    QVariantMap fees() const { return TournamentDataRenderer::feesOf(m_tournament); }
    virtual QString helpText() const;
    virtual QString notes() const { return m_tournament ? helpText() : QString(); }
    const QVariantList& roundsList() const { return m_rounds; }
    int selectedRoundIndex() const { return int(m_rounds.indexOf(m_selectedRound)); }
    QString listState() const { return m_listState.name(); }
    SteadyRows* rows() { return &m_rows; }
    TourGameDataRenderer* row(int index) const { return m_rows.at(index); }
    TableInfoPopup* const gameInfo = new TableInfoPopup(this);

    int numOfTablesTotal = 0;
    int numOfEmpty = 0;
    int numOfPlaying = 0;
    int numOfFinished = 0;
    QString awaitedTable;
    QString tourStartCountdown;

    // What the player does
    Q_INVOKABLE void setSelectedRound(const QVariantMap& round);
    Q_INVOKABLE void retry();
    Q_INVOKABLE void linkClicked(const QString& address);

Q_SIGNALS:
    void modelUpdated();
    void roundsChanged();
    void tablesChanged();
    void countdownChanged();

protected:
    void backKeyHandler() override { act(BACK); }
    /// The tournament has come, or has gone on to another round.
    virtual void updateRounds();
    virtual QString screenState() const;
    void showRounds(const QVariantList& rounds);
    void destroy() override;

private:
    void onPopupClosed(const PopUpEvent& event);

    TournamentPtr m_tournament;
    QVariantList m_rounds;
    QVariantMap m_selectedRound;
    RowPool<TourGameDataRenderer> m_rows{this};
    ListState m_listState;
    StartCountdown m_countdown{this, [this](const QString& time) {
                                   tourStartCountdown = time;
                                   Q_EMIT countdownChanged();
                               }};
};

}
