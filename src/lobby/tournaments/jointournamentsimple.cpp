/*
 * Shows one tournament and turns what the player does into actions for the controller. New
 * settings enter through setTourModel, which rebuilds the rounds when the current one has changed;
 * selecting a round empties the tables and raises ROUND_CHANGED, and the controller answers with
 * setTablesList or listFailed. A table's details open in a popup, whose closing becomes
 * JOIN_TABLE, WATCH_TABLE or CLOSE_TABLE. The counts, the list state and the awaited row share the
 * signal tablesChanged, so they have to be written before it is raised.
 */
#include "lobby/tournaments/jointournamentsimple.h"

#include "base/scheduler.h"
#include "lobby/lists/tablerules.h"
#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/device/platform.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/states.h"

namespace mj {

JoinTournamentSimple::JoinTournamentSimple(View* parent)
    : ViewExt(parent)
{
    setStyleName(CoreSettings::appStyle());
    setState(JoinTournamentSimple::screenState());
    gameInfo->listen<PopUpEvent>(PopUpEvent::CLOSE, this,
                                 [this](PopUpEvent& event) { onPopupClosed(event); });
}

void JoinTournamentSimple::destroy()
{
    Scheduler::cancelAll(this);
    // The listener goes before the popup is closed: otherwise the close could come back through
    // onPopupClosed and raise CLOSE_TABLE from a screen that is being taken down.
    gameInfo->unlisten(this);
    gameInfo->close();
}

void JoinTournamentSimple::setTourModel(const TournamentPtr& tournament)
{
    const TournamentPtr before = std::exchange(m_tournament, tournament);
    // Records are compared by pointer. A new record with the same current round refreshes the
    // texts but leaves the rounds alone, so a round that the player has chosen stays chosen.
    if (before == tournament) return;
    if (!before || !tournament || before->CurrentRound() != tournament->CurrentRound()) updateRounds();
    setState(screenState());
    Q_EMIT modelUpdated();
}

QString JoinTournamentSimple::screenState() const
{
    return m_tournament && m_tournament->TourRoundsCount() == 1 ? "SitNGo_OneRound" : "SitNGo_MultiRound";
}

// Builds entries numbered from 1 and selects the current one. With 3 rounds, current round 2 takes
// index 1 and current round 0 takes index 0; current round 5 lies outside the list, and value()
// then yields an empty entry. Without a tournament both the list and the selection are empty.
void JoinTournamentSimple::updateRounds()
{
    // More than any tournament has: the number comes from outside.
    constexpr int mostRounds = 100;
    QVariantList rounds;
    for (int round = 1; m_tournament && round <= std::min(mostRounds, m_tournament->TourRoundsCount());
         ++round)
        rounds << QVariantMap{
            {"data", round},
            {"label", Res::labelled(Res::getValue("Lobby.CreateGame.Round"), QString::number(round))}};
    // The entries come before the selection, because selectedRoundIndex looks the selected one up
    // in them.
    showRounds(rounds);
    // Before the first round has begun its tables are there already.
    setSelectedRound(rounds.value(m_tournament ? std::max(1, m_tournament->CurrentRound()) - 1 : -1).toMap());
}

void JoinTournamentSimple::showRounds(const QVariantList& rounds)
{
    m_rounds = rounds;
    Q_EMIT roundsChanged();
}

void JoinTournamentSimple::setSelectedRound(const QVariantMap& round)
{
    // A current round outside the count has no entry: the tables that are shown stay.
    if (std::exchange(m_selectedRound, round) != round && !round.isEmpty()) {
        // setTablesList hands the list state a count of 0, so await() has to follow it to have the
        // last word. The signal is then needed a second time to publish the waiting.
        setTablesList({});
        m_countdown.setSecondsLeft(0);
        m_listState.await();
        Q_EMIT tablesChanged();
    }
    // Both go out for an unchanged round too, so choosing it again lets the controller ask for its
    // tables while the old ones stay in view. The action is last, as its handler may act at once.
    Q_EMIT roundsChanged();
    act(ROUND_CHANGED, round);
}

void JoinTournamentSimple::setTablesList(const QList<TourGamePtr>& tables)
{
    using namespace States::Game;
    // Counts the tables whose state is in the given group: PLAYING, PAUSED and STORED make 2
    // playing and 1 finished. A null record or a state outside the three groups counts in the
    // total alone.
    const auto count = [&](const QList<int>& states) {
        return int(std::count_if(tables.begin(), tables.end(), [&](const TourGamePtr& table) {
            return table && states.contains(table->GameStateId);
        }));
    };
    m_rows.show(tables);
    numOfTablesTotal = int(tables.size());
    numOfEmpty = count({EMPTY, WAITING, READYTOSTART});
    numOfPlaying = count({PLAYING, PAUSED});
    numOfFinished = count({STOPPED, COMPLETED, STORED});
    m_listState.show(numOfTablesTotal);
    Q_EMIT tablesChanged();
}

void JoinTournamentSimple::listFailed()
{
    m_listState.fail();
    Q_EMIT tablesChanged();
}

void JoinTournamentSimple::awaitTable(const TourGamePtr& table)
{
    // Written in the same form as the subject of a TourGameDataRenderer, so that the two can be
    // compared. A null table leaves it empty, and no row waits.
    awaitedTable = table ? QString::number(table->GameId) : QString();
    Q_EMIT tablesChanged();
}

void JoinTournamentSimple::retry()
{
    m_listState.retry();
    Q_EMIT tablesChanged();
    act(REFRESH);
}

void JoinTournamentSimple::setGameSettings(const std::shared_ptr<OnlineGameModel>& table)
{
    if (!table) return gameInfo->close();
    // The fee is that of the tournament, not of the table. The popup gets its contents before it
    // is opened.
    gameInfo->setTableInfo(table, m_tournament
                                      ? feeText(m_tournament->EntryFee(), m_tournament->EntryFeeCurrencyId())
                                      : QString());
    gameInfo->open(this, true);
    gameInfo->centerPopup();
}

void JoinTournamentSimple::onPopupClosed(const PopUpEvent& event)
{
    const QString action = event.data().toMap().value("action").toString();
    // A close without commit is a dismissal, whatever data it carries. A committed one passes its
    // data on whole, since the handler needs the table as well as the action; an unknown action
    // raises nothing.
    if (!event.commit())
        act(CLOSE_TABLE);
    else if (action == TableInfoPopup::JOIN || action == TableInfoPopup::WATCH)
        act(action == TableInfoPopup::JOIN ? JOIN_TABLE : WATCH_TABLE, event.data());
}

// The first case that fits wins: from PLAYING on the state is named, before that a marathon with
// time left shows its start, and anything else gets the label with the number of players. A
// marathon with 0 seconds left has no start text and so falls through to the label.
QString JoinTournamentSimple::kindText() const
{
    if (!m_tournament) return {};
    if (m_tournament->StateId() >= States::Game::PLAYING)
        return Res::getValue("Enum.TournamentState." + QString::number(m_tournament->StateId()));
    const QString start = TournamentDataRenderer::startTimeOf(m_tournament);
    if (m_tournament->MarathonType() && !start.isEmpty())
        return Res::getValue("UI.Words.StartsIn") + ' ' + start;
    return StringUtil::replace2(Res::getValue("Lobby.MainTabs.JoinTournament.SitngoLabel"),
                                {{"%%numOfPlayers%%", QString::number(m_tournament->TotalPlayers())}});
}

QVariantList JoinTournamentSimple::facts() const
{
    if (!m_tournament) return {};
    const TournamentModel& tour = *m_tournament;
    const auto fact = [](const char* key, const QString& value) {
        return QVariantMap{{"label", Res::getValue(key)}, {"value", value}};
    };
    return {fact("UI.Words.Rules", Res::getValue("Enum.GameTypes." + QString::number(tour.GameTypeId()))),
            fact("Lobby.CreateGame.Round",
                 QString("%1 / %2").arg(tour.CurrentRound()).arg(tour.TourRoundsCount())),
            fact("UI.Words.Tables", QString::number(tour.TablesCount())),
            fact("Lobby.MainTabs.JoinTournament.GameLength",
                 Res::getValue("Enum.Rounds." + QString::number(tour.GameRoundsCount()))),
            fact("Lobby.MainTabs.Games.PlayTime", FormattersLib::duration(tour.PlayTimeSec())),
            fact("UI.Words.TimePerMove", FormattersLib::moveTime(tour.TimeLimit()))};
}

QString JoinTournamentSimple::helpText() const
{
    // Without a tournament it counts as not over. The page's address goes into markup and is
    // escaped for that, so an "&" in it becomes "&amp;".
    const bool isOver = m_tournament && m_tournament->StateId() >= States::Game::STOPPED;
    return StringUtil::replace2(
        Res::getValue(isOver ? "Lobby.MainTabs.JoinTournament.SimpleTourOver"
                             : "Lobby.MainTabs.JoinTournament.SimpleTourTip"),
        {{"%%NewsUrl%%", CoreSettings::getConfigPageUrl(ConfigEnum::pages::News).toHtmlEscaped()}});
}

void JoinTournamentSimple::linkClicked(const QString& address)
{
    Platform::instance().openInBrowser(address);
}

}
