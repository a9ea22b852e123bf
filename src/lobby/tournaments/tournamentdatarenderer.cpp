/*
 * Turns a tournament's record into the texts of a row and decides what its button does. The
 * tournament's kind, state, currency and registration settle the action in actionType; the
 * caption, the subject and the tapped event all derive from it, so they agree. Changes of the
 * record or of the waiting pass through update, which renews the subject before it signals.
 */
#include "lobby/tournaments/tournamentdatarenderer.h"

#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

namespace mj {

QVariantMap TournamentDataRenderer::feesOf(const TournamentPtr& tournament)
{
    // A missing tournament is replaced by a default record, so the map has the same keys either
    // way and the skin need not check for them.
    const TournamentPtr tour =
        tournament ? tournament : std::make_shared<TournamentModel>(std::make_shared<TournamentDTO>());
    return {{"entryFee", tour->EntryFee()},
            {"entryCurrency", tour->EntryFeeCurrencyId()},
            {"prize", tour->PrizeFund()},
            {"prizeCurrency", tour->PrizeCurrencyId()},
            {"prizeHeading", tour->PrizeHeading()},
            {"prizeDescription", tour->PrizeDescr()},
            {"officialId", tour->RefOfficialTourId()}};
}

void TournamentDataRenderer::setData(const TournamentPtr& tournament)
{
    m_tournament = tournament;
    update();
}

void TournamentDataRenderer::setWaiting(bool isWaiting)
{
    m_isWaiting = isWaiting;
    update();
}

/// What the row's button does is part of its subject: it may change for the same tournament, too.
void TournamentDataRenderer::update()
{
    const int id = m_tournament ? m_tournament->TourId() : 0;
    // The old subject tells a real change from a mere refresh. Tournament 42 has the subject "wait
    // 42" while waiting and its action with 42 otherwise; a refresh that leaves it the same does
    // not start the arrival again.
    const QString before = subject();
    setSubject(QString("%1 %2").arg(m_isWaiting ? "wait" : actionType()).arg(id));
    // "Unregister" comes where "Register" was, and may get a tap that was meant for that.
    if (subject() != before && actionType() == UNREGISTER) arrival.begin(1000);
    Q_EMIT changed();
}

QString TournamentDataRenderer::startTimeOf(const TournamentPtr& tournament)
{
    // No time left gives an empty text, which callers take as no start to announce. Less than a
    // minute is raised to one: 20 seconds show as 60.
    if (!tournament || tournament->StartSecLeft() <= 0) return {};
    // It stands still until the server is asked again: seconds would be wrong at once.
    return FormattersLib::duration(std::max(60, tournament->StartSecLeft()));
}

QString TournamentDataRenderer::playersText() const
{
    if (!m_tournament) return {};
    const QString players = QString::number(m_tournament->PlayersCount());
    // Before play an official tournament shows just the number of players, such as "12"; otherwise
    // the total follows, as in "12/16".
    if (isOfficial() && m_tournament->StateId() < Enum::Tournament::State::PLAYING) return players;
    return players + '/' + QString::number(m_tournament->TotalPlayers());
}

QString TournamentDataRenderer::roundsText() const
{
    if (!m_tournament) return {};
    return QString("%1/%2").arg(m_tournament->CurrentRound()).arg(m_tournament->TourRoundsCount());
}

QString TournamentDataRenderer::actionType() const
{
    using namespace Enum::Tournament::State;
    using namespace Enum::CurrencyTypes;
    if (!m_tournament) return {};
    // Has to come before the switch: the states there decide only for official tournaments, and
    // the others can simply be opened.
    if (!isOfficial()) return JOIN;
    switch (m_tournament->StateId()) {
    case EMPTY:
        return OFFICIAL_RULES;
    case PREPARING:
        // Registration is offered for these three currencies alone. With another one the action is
        // null, and the row has no caption for a button.
        if (!QList{ReradeVuze, GoldenCoin, Usd}.contains(m_tournament->EntryFeeCurrencyId())) return {};
        return m_tournament->IsJoined() ? UNREGISTER : REGISTER;
    case STOPPED:
    case COMPLETED:
    case STORED:
        return OFFICIAL_RESULTS;
    default:
        return JOIN;
    }
}

QString TournamentDataRenderer::buttonText() const
{
    static const QHash<QString, QString> captions{
        {JOIN, "Lobby.MainTabs.Tournaments.Open"},
        {REGISTER, "Lobby.MainTabs.Tournaments.Register"},
        {UNREGISTER, "Lobby.MainTabs.Tournaments.Unregister"},
        {OFFICIAL_RULES, "Lobby.MainTabs.Tournaments.ViewRules"},
        {OFFICIAL_RESULTS, "Lobby.MainTabs.Tournaments.ViewResults"}};
    const QString type = actionType();
    // A null type means no action and is kept away from the lookup, which has no entry for it.
    return type.isNull() ? QString() : Res::getValue(captions[type]);
}

QString TournamentDataRenderer::summary() const
{
    if (!m_tournament) return {};
    const QString state = isOfficial() ? "Enum.TournamentOfficialState." : "Enum.TournamentState.";
    const auto with = [&](const char* names) {
        return Res::getValue(names + QString::number(m_tournament->GameTypeId())) + " · " +
               Res::getValue(state + QString::number(m_tournament->StateId()));
    };
    // The same line with the full and with the short name of the game type, the full one first,
    // for longestThatFits to choose between by the room there is.
    return longestThatFits(with("Enum.GameTypes."), with("Enum.GameTypeShort."));
}

void TournamentDataRenderer::tapped()
{
    // The type is worked out at the moment of the tap. While waiting it is still the real action,
    // because "wait" appears only in the subject.
    actUp(BUTTON_ACTION, QVariantMap{{"type", actionType()}, {"data", QVariant::fromValue(m_tournament)}});
}

}
