#pragma once

#include "controls/screens/screenmediator.h"
#include "lobby/tournaments/jointournamentsimple.h"
#include "remote/records/tgamesinfostoredto.h"
#include "session/tournament/tournamentproxy.h"

namespace mj {

/// What the controllers of both kinds of tournament share: the tables of the chosen round, kept fresh, and
/// the way from a tap on one of them to a seat or to watching.
class JoinTournamentBaseMediator : public ScreenMediator<JoinTournamentSimple>
{
    Q_OBJECT
public:
    static constexpr int TOUR_TABLES_LIST_REFRESH_INTERVAL = 10;

protected:
    JoinTournamentBaseMediator(const QString& name, const ScreenClass& screen);

    void onViewAdded(JoinTournamentSimple& view) override;
    /// Asks for the tournament's settings now.
    virtual void requestTourInfo() = 0;
    virtual void onTables(const TGamesInfoStoreDTO&) {}

    /// Throws when the screen was entered without one.
    static const TournamentModel& openedTournament();
    /// Asks for its tables at once.
    void chooseRound(const TournamentProxy::Round& round);
    bool hasRound() const { return m_round.number > 0; }
    /// Replaces the one that is pending.
    void scheduleTourInfo(double ms);
    void cancelTourInfo();
    void listFailed();

private:
    void onLeaving() override;
    void requestTourGames();
    void updateTourGames();
    void handleTourGamesListRecieved(const std::shared_ptr<TGamesInfoStoreDTO>& info);
    /// Its row turns until there is an answer.
    void awaitTable(const TourGamePtr& table);
    void onTableSelected(const QVariant& row);
    void onTableSettings(const std::shared_ptr<OnlineGameModel>& table);

    TournamentProxy::Round m_round;
    TourGamePtr m_selectedTable;
    /// At one of the round's tables.
    bool m_hasSeat = false;
    quint64 m_tablesRequest = 0;
    quint64 m_infoRequest = 0;
};

}
