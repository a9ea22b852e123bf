/*
 * Shows an official tournament, whose rounds arrive as a list of separate tournaments instead of
 * being counted from the settings. The controller passes the settings to setTourModel and the list
 * to setRoundsList, which publishes the rounds as entries and selects one. That selection raises
 * ROUND_CHANGED, on which the controller fetches the tables. The current round is read from the
 * settings, so these have to be there before the list.
 */
#include "lobby/tournaments/jointournamentofficial.h"

#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

namespace mj {

static QString anchorTo(const QString& page, const QString& query, const QString& textKey)
{
    return "<a href=\"" + CoreSettings::getConfigPageUrl(page) + query + "\" target=\"_blank\">" +
           Res::getValue(textKey) + "</a>";
}

JoinTournamentOfficial::JoinTournamentOfficial(View* parent)
    : JoinTournamentSimple(parent)
{
    // The class is named because a virtual call in a constructor does not reach a subclass. This
    // replaces the state that the base constructor has set.
    setState(JoinTournamentOfficial::screenState());
}

void JoinTournamentOfficial::setRoundsList(const QList<TournamentPtr>& rounds)
{
    const int currentRound = tourModel() ? tourModel()->CurrentRound() : -1;
    QVariantList entries;
    qsizetype current = 0;
    for (const TournamentPtr& round : rounds) {
        if (round->RefOfficialTourRound() == currentRound) {
            // The size before the append is this round's own index: with rounds 1, 2, 3 and
            // current round 2 it is 1. Without a match the index stays 0.
            current = entries.size();
            if (round->StateId() < Enum::Tournament::State::PLAYING)
                m_tourSeatsLink =
                    anchorTo(ConfigEnum::pages::OfficialTourSeats,
                             QString("?TourId=%1&round=%2").arg(round->RefOfficialTourId()).arg(currentRound),
                             "Lobby.MainTabs.JoinTournament.viewSeats");
        }
        entries << QVariantMap{{"RoomId", round->roomID()},
                               {"TourId", round->TourId()},
                               {"label", round->Name()},
                               {"Round", round->RefOfficialTourRound()}};
    }
    m_hasRounds = true;
    showRounds(entries);
    // An empty list has nothing to select, so the tables are set to none here, which ends the wait
    // for them.
    entries.isEmpty() ? setTablesList({}) : setSelectedRound(entries[current].toMap());
    setState(screenState());
    Q_EMIT modelUpdated();
}

QString JoinTournamentOfficial::screenState() const
{
    // Reads the published entries, so setRoundsList sets the state after showRounds. Before a list
    // has come the layout for several rounds stands.
    return m_hasRounds && roundsList().size() < 2 ? "Official_OneRound" : "Official_MultiRound";
}

QString JoinTournamentOfficial::kindText() const
{
    if (!tourModel()) return {};
    return Res::getValue("Lobby.MainTabs.JoinTournament.OfficialLabel") + " · " +
           Res::getValue("Enum.TournamentOfficialState." + QString::number(tourModel()->StateId()));
}

QString JoinTournamentOfficial::helpText() const
{
    return Res::getValue("Lobby.MainTabs.JoinTournament.OfficialTourTip");
}

QString JoinTournamentOfficial::tourSchedule() const
{
    if (!tourModel()) return {};
    return anchorTo(ConfigEnum::pages::TourSchedule,
                    "?tourId=" + QString::number(tourModel()->RefOfficialTourId()),
                    "Lobby.MainTabs.Tournaments.Schedule");
}

QString JoinTournamentOfficial::notes() const
{
    if (!tourModel()) return {};
    return tourSchedule() + (seatsBoxVisible() ? " · " + m_tourSeatsLink : QString()) + "<br>" + helpText();
}

}
