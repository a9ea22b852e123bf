/*
 * Turns the models of a table, its tournament and its users into what the skin shows, and the
 * player's taps into actions. The setters store a model and raise infoChanged; most getters then
 * work out their answer anew from what is stored. displayJoinedUsers is the centre of the second
 * half: it rebuilds the rows, the taken seats and the free seats together, and closes a menu that
 * no longer fits them. The owner's menu runs from userSelected, which fills it, to seatMenu_Click,
 * which empties it and raises the chosen action.
 */
#include "gamescreen/waiting/waitinggame.h"

#include "models/tournament/tournamentmodel.h"
#include "remote/records/tgamesinfostoredto.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj {

namespace {

QString textWith(const QString& key, const QString& placeholder, int number)
{
    return StringUtil::replace2(Res::getValue(key), {{placeholder, QString::number(number)}});
}

QString numbered(const char* key, int number)
{
    return Res::getValue(key + QString::number(number));
}

QVariantMap fact(const char* key, const QString& value)
{
    return {{"label", Res::getValue(key)}, {"value", value}};
}

// The number stays unformatted, with its currency beside it, and under another key than a text's
// value, so that the two can be told apart.
QVariantMap amount(const char* key, double value, int currency)
{
    return {{"label", Res::getValue(key)}, {"amount", value}, {"currency", currency}};
}

int currencyOf(bool isMoney)
{
    return isMoney ? Enum::CurrencyTypes::Usd : Enum::CurrencyTypes::ReradeVuze;
}

QVariantMap menuItem(const QString& data, const QString& key)
{
    return {{"data", data}, {"label", Res::getValue(key)}};
}

}

WaitingGame::WaitingGame(View* parent)
    : PopupView(parent)
{
    // canInvite depends on the free seats but is announced by infoChanged, so a change of users
    // has to raise that as well.
    connect(this, &WaitingGame::usersChanged, this, &WaitingGame::infoChanged);
    // The signal comes on opening too, hence the check. A closed room may neither bring up tips
    // nor go on counting.
    connect(this, &PopupView::openChanged, this, [this] {
        if (isOpen()) return;
        m_tips.end();
        m_countdown.stop();
    });
}

// The table and its tournament

void WaitingGame::setGameModel(const std::shared_ptr<OnlineGameModel>& game)
{
    // The skin may read the old one until it has heard of the new one.
    const auto before = std::exchange(m_game, game);
    Q_EMIT infoChanged();
    // Tips are planned only in an open room, so it has to be opened before it is given its game.
    if (game && isOpen()) m_tips.plan(game->gameTypeId());
}

void WaitingGame::setTourModel(const std::shared_ptr<TournamentModel>& tour)
{
    m_tour = tour;
    Q_EMIT infoChanged();
}

void WaitingGame::setTourGamesInfo(const std::shared_ptr<TGamesInfoStoreDTO>& info)
{
    using namespace States::Game;
    // Without an answer the former counts and countdown stay as they are.
    if (!info) return;
    setTourStartSecLeft(info->StartSecLeft);
    // Empty entries are passed over, and a game in a state that none of the three groups names is
    // missing from the sum as well.
    const auto count = [&](const QList<int>& states) {
        return std::count_if(info->Games.begin(), info->Games.end(),
                             [&](const auto& game) { return game && states.contains(game->GameStateId); });
    };
    const auto waiting = count({EMPTY, WAITING, READYTOSTART});
    const auto playing = count({PLAYING, PAUSED});
    const auto finished = count({STOPPED, COMPLETED, STORED});
    m_tablesCountOfficial =
        QString("%1(%2/%3/%4)").arg(waiting + playing + finished).arg(waiting).arg(playing).arg(finished);
    // While no table plays yet, the sum is enough.
    m_tableCounts = playing + finished == 0 ? QString()
                                            : Res::getStringP("Lobby.MainTabs.JoinTournament.TableCounts",
                                                              {{"%%waiting%%", QString::number(waiting)},
                                                               {"%%playing%%", QString::number(playing)},
                                                               {"%%finished%%", QString::number(finished)}});
    Q_EMIT infoChanged();
}

QString WaitingGame::kind() const
{
    // The order matters: a tournament with an official id is "Official" whatever its marathon type
    // says.
    if (!m_tour) return "normal";
    if (m_tour->RefOfficialTourId()) return "Official";
    return m_tour->MarathonType() == Enum::MarathonType::NOT_MARATHON ? "SitNGo" : "Marathon";
}

bool WaitingGame::startsWhenFull() const
{
    // kind() has to be asked first: "SitNGo" implies that there is a tournament, which the second
    // half reads without a check.
    return kind() == "SitNGo" && m_tour->StateId() < Enum::Tournament::State::READY_TO_START;
}

// Needs a tournament; facts() asks only after it has made sure of one.
bool WaitingGame::hasTourBegun() const
{
    return m_tour->StateId() >= Enum::Tournament::State::PLAYING;
}

QString WaitingGame::heading() const
{
    if (!m_game) return {};
    const QString rules = numbered("Enum.GameTypes.", m_game->gameTypeId());
    return m_tour ? m_tour->Name() + " · " + rules : rules;
}

QString WaitingGame::notice() const
{
    // The lines stand in order of importance, as only the first may survive below. The sit-and-go
    // line counts four players to a table: 3 tables wait for 12.
    QStringList lines;
    if (startsWhenFull())
        lines << textWith("Lobby.MainTabs.JoinTournament.SitngoLabel", "%%numOfPlayers%%",
                          m_tour->TablesCount() * 4);
    if (kind() == "Official" && !m_tableCounts.isEmpty())
        lines << Res::getValue("UI.Words.Tables") + " · " + m_tableCounts;
    if (m_game && m_game->declarePoints() > 0)
        lines << textWith("Game.View.MP_toolTip", "%%MP%%", m_game->declarePoints());
    // Beside the countdown there is no room for the tables and the minimum points.
    const bool isAlone = tourStartCountdown().isEmpty() || startsWhenFull();
    // A length of -1 takes all lines, 1 only the first. An official round with table counts and
    // minimum points thus shows just the counts beside a countdown.
    return lines.mid(0, isAlone ? -1 : 1).join('\n');
}

QVariantList WaitingGame::facts() const
{
    const auto has = [](bool is) { return Res::getValue(is ? "Game.Waiting.With" : "Game.Waiting.Without"); };
    const auto moveTime = [](int seconds) {
        return fact("UI.Words.TimePerMove", FormattersLib::moveTime(seconds));
    };
    if (m_tour) {
        const TournamentModel& tour = *m_tour;
        // The status has to stay first, because it is removed by its position below. For an
        // official round the tables are the part before the bracket: "7(2/4/1)" gives "7", and the
        // initial "-" stays "-".
        QVariantList facts{fact("Game.Waiting.Status", numbered("Enum.TournamentState.", tour.StateId())),
                           fact("Game.Waiting.Round",
                                QString("%1 / %2").arg(tour.CurrentRound()).arg(tour.TourRoundsCount())),
                           fact("UI.Words.Tables", tour.RefOfficialTourId()
                                                       ? m_tablesCountOfficial.section('(', 0, 0)
                                                       : QString::number(tour.TablesCount())),
                           fact("Lobby.MainTabs.Games.PlayTime", FormattersLib::duration(tour.PlayTimeSec())),
                           fact("Lobby.MainTabs.JoinTournament.GameLength",
                                numbered("Enum.Rounds.", tour.GameRoundsCount())),
                           moveTime(tour.TimeLimit()),
                           amount("UI.Words.EntryFee", tour.EntryFee(), tour.EntryFeeCurrencyId()),
                           amount("Game.Waiting.Prize", tour.PrizeFund(), tour.PrizeCurrencyId())};
        // His own table waits while others play, and the round says how far the tournament has come.
        if (hasTourBegun()) facts.removeFirst();
        return facts;
    }
    if (!m_game) return {};
    const OnlineGameModel& game = *m_game;
    return {
        fact("UI.Words.Rounds", numbered("Enum.Rounds.", game.roundsCount())),
        moveTime(game.timeLimit()),
        fact("Lobby.MainTabs.Games.PlayTime", FormattersLib::duration(int(game.playTimeSec()))),
        amount("UI.Words.EntryFee", game.entryFee(), currencyOf(game.isMoney())),
        amount("Game.Waiting.Prize", game.prizeFund(), currencyOf(game.isMoney())),
        fact("Lobby.MainTabs.Games.Flowers", has(game.flowers())),
        fact("Lobby.MainTabs.Games.Rated", Res::getValue(game.isRated() ? "UI.Words.Yes" : "UI.Words.No")),
        fact("Game.View.Spectators", has(game.spectators()))};
}

// Who is there

void WaitingGame::displayJoinedUsers(const QList<std::shared_ptr<GameUserInfoModel>>& users)
{
    // Two copies of the old rows: this one keeps their order for the comparison below, while the
    // other shrinks as rows are taken over, until only those without a user are left.
    const QList<QObject*> shown = m_rows;
    QList<QObject*> before = std::exchange(m_rows, {});
    m_takenSeats.clear();
    bool imSeated = false;
    for (const auto& user : users) {
        const bool isSeated = user->stateId() == Enum::GameUserStatus::PLAYER;
        // The seat is noted before hidden bots are skipped, so that nobody is offered a seat which
        // one of them holds.
        if (isSeated) m_takenSeats << user->location();
        imSeated |= isSeated && user->userId() == myUserID();
        if (user->isHiddenBot()) continue;
        // A row stays with its user, so that his picture is fetched once.
        const auto known = std::find_if(before.cbegin(), before.cend(), [&](const QObject* row) {
            // Users are compared as objects, not by id: the same player in a new model gets a new
            // row.
            return static_cast<const PlayerWaitingRenderer*>(row)->user() == user;
        });
        // Taking the row out of the old list keeps it from being used twice and from being
        // disposed of at the end.
        m_rows << (known == before.cend() ? new PlayerWaitingRenderer(user, this)
                                          : before.takeAt(known - before.cbegin()));
    }
    // A phone has room for four rows: nobody may have to look for the seat that he was given, and the owner
    // for who asks him for one.
    auto rest = m_rows.begin();
    // Each pass begins where the last one ended, and keeps the order within a group. With a
    // spectator W, a requester A and a player B, the first gives B, W, A and the second B, A, W.
    for (const int status : {Enum::GameUserStatus::PLAYER, Enum::GameUserStatus::REQUESTER})
        rest = std::stable_partition(rest, m_rows.end(), [=](const QObject* row) {
            return static_cast<const PlayerWaitingRenderer*>(row)->user()->stateId() == status;
        });
    // A tap was meant for who stood there before.
    for (qsizetype i = 0; i < m_rows.size(); ++i)
        if (shown.value(i) != m_rows[i]) static_cast<View*>(m_rows[i])->arrival.begin();
    // Hidden bots count as well: of 4 seats, two listed players and one hidden bot leave 1. More
    // players than seats give 0, not a negative number.
    m_freeSeats = m_game ? std::max(0, int(m_game->maxPlayers()) - int(m_takenSeats.size())) : 0;
    // This has to wait until all taken seats are known, since menuOf leaves them out.
    for (QObject* row : std::as_const(m_rows)) {
        auto* renderer = static_cast<PlayerWaitingRenderer*>(row);
        renderer->setHasMenu(isHost() && !menuOf(*renderer->user()).isEmpty());
    }
    // The skin hears of the new rows while the old ones still exist; only then are they disposed
    // of.
    Q_EMIT usersChanged();
    for (QObject* row : before)
        static_cast<View*>(row)->dispose();
    // A player is dropped by his seat, which may be somebody else's once he has gone.
    if (!users.contains(m_selected) || m_menu != menuOf(*m_selected)) seatMenu_Click("cancel");

    // A tournament's seats are given out by the server, and host seats by the owner.
    const bool seatsAreOpen = m_game && !m_game->tourId() && (!m_game->hostSeat() || isHost());
    // An empty list of users offers no seat. The mediator sets the same button through
    // displayTakePlaceButton, and the later call wins.
    setTakePlaceButtonEnabled(!imSeated && !users.isEmpty() && seatsAreOpen && m_freeSeats > 0);
}

// The result is also compared with the open menu to see whether that is out of date, so it has to
// depend on nothing but the user, the table and the taken seats.
QVariantList WaitingGame::menuOf(const GameUserInfoModel& user) const
{
    QVariantList menu;
    // The owner himself has the way out.
    if (user.stateId() == Enum::GameUserStatus::PLAYER && user.userId() != myUserID())
        menu << menuItem(DROP_PLAYER, "Lobby.MainTabs.JoinGame.DropPlayer");
    // A smaller table lacks the last winds: with 3 players and "e" taken, a requester can be given
    // "s" or "w". This branch reads the game, so there has to be one.
    if (user.stateId() == Enum::GameUserStatus::REQUESTER)
        for (const QString& side : QStringList{"e", "s", "w", "n"}.mid(0, m_game->maxPlayers()))
            if (!m_takenSeats.contains(side)) menu << menuItem(side, "Enum.Sides." + side);
    // Cancel is added only to other choices, as an empty menu means that nothing can be done.
    if (!menu.isEmpty()) menu << menuItem("cancel", "UI.Basic.CANCEL");
    return menu;
}

void WaitingGame::userSelected(int row)
{
    // A row out of range gives null, and the tap is ignored.
    const auto* renderer = static_cast<PlayerWaitingRenderer*>(m_rows.value(row));
    if (!renderer || !m_game) return;
    // The user is held here by a share of his own, so he outlives his row while the menu is open.
    m_selected = renderer->user();
    if (!isHost()) return act(PLAYER_INFO, m_selected->userId());
    // The rule tips would cover the owner's menu.
    m_tips.end();
    // This may be empty, for the owner himself or for a spectator; then no menu opens.
    m_menu = menuOf(*m_selected);
    m_menuHeading = m_selected->stateId() == Enum::GameUserStatus::REQUESTER
                        ? StringUtil::replace2(Res::getValue("Game.Waiting.SeatAt"),
                                               {{"%%playerName%%", m_selected->userName()}})
                        : m_selected->userName();
    Q_EMIT menuChanged();
}

void WaitingGame::seatMenu_Click(const QString& choice)
{
    // displayJoinedUsers cancels without asking whether a menu is open, and a second tap may come
    // after the first has closed it. Both end here.
    if (m_menu.isEmpty()) return;
    // The menu is closed before the action is raised, so that whoever answers it, even with a new
    // list of users, finds it closed already.
    m_menu.clear();
    Q_EMIT menuChanged();
    // Dropping goes by the seat's letter, seating by the user's id with the letter in the action's
    // name: "w" raises "seat_w". Any other choice, such as "cancel", only closes the menu.
    if (choice == DROP_PLAYER)
        act(DROP_PLAYER, m_selected->location());
    else if (QStringList{"e", "s", "w", "n"}.contains(choice))
        act(SEAT_AT + choice, m_selected->userId());
}

}
