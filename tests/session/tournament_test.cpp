/*
 * Drives the tournament proxy, and with it the jackpot and tab proxies, against a fake server. A
 * test tells the server how to answer a named call, calls the proxy, lets time pass with step(),
 * and then looks at the calls that reached the server, the notifications heard and the models the
 * proxy holds. Whatever stands between a request and the next step() happens while that request is
 * still under way, and the tests on late answers depend on this order. An answer stays set for its
 * call until another replaces it.
 */
#include "models/requests/tabrequests.h"
#include "models/tournament/tourscoreresultsmodel.h"
#include "remote/records/tournamenttakeseatinfodto.h"
#include "session/atserver.h"
#include "session/game/jackpotproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/navproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"

using namespace mj;

namespace COMMUNITY = NotifConst::MODEL::COMMUNITY;
namespace ERRORS = NotifConst::ERRORS;
namespace JACKPOT = NotifConst::MODEL::JACKPOT;
namespace TABS = NotifConst::COMMAND::NAVSYSTEM;
namespace TOUR = NotifConst::MODEL::TOURNAMENT;
namespace TOURS = NotifConst::COMMAND::TOURNAMENTS;

namespace {

std::shared_ptr<TournamentDTO> tournament(int id, int officialId = 0, int feeCurrency = 2)
{
    const auto tournament = std::make_shared<TournamentDTO>();
    tournament->TourId = id;
    tournament->RefOfficialTourId = officialId;
    tournament->EntryFeeCurrencyId = feeCurrency;
    return tournament;
}

class Tournaments : public AtServer
{
protected:
    // The body runs after the members are built, so tours already exists although it is declared
    // below heard. Registering it is what lets dropAllProxies() reach it later.
    Tournaments() { Notifier::facade().addProxy(tours); }

    // The tests compare the notifications' own texts, which can differ from the names of the
    // constants: ERRORS::EXCEPTION is heard as "Exception".
    Heard heard{{ERRORS::ERROR,
                 ERRORS::EXCEPTION,
                 ERRORS::ERROR_ESTABLISHING_CONNECTION,
                 TOUR::TOUR_LIST_RETRIEVE_SUCCESS,
                 TOUR::TOUR_LIST_RETRIEVE_FAILED,
                 TOUR::TOUR_GAMES_RETRIEVE_SUCCESS,
                 TOUR::TOUR_GAMES_RETRIEVE_FAILED,
                 TOUR::OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS,
                 TOUR::OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED,
                 TOUR::TOUR_SETTINGS_RETRIEVE_SUCCESS,
                 TOUR::TOUR_SETTINGS_RETRIEVE_FAILED,
                 TOUR::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS,
                 TOUR::TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED,
                 TOUR::TOUR_TAKE_SEAT_SUCCESS,
                 TOUR::TOUR_TAKE_SEAT_FAILED,
                 TOUR::TOUR_LEAVE_SUCCESS,
                 TOUR::TOUR_LEAVE_FAILED,
                 TOURS::REGISTER_FOR_TOUR_SUCCESS,
                 TOURS::REGISTER_FOR_TOUR_FAILED,
                 TOURS::UNREGISTER_FOR_TOUR_SUCCESS,
                 TOURS::UNREGISTER_FOR_TOUR_FAILED,
                 TOURS::GET_REG_PLAYERS_SUCCESS,
                 TOURS::GET_REG_PLAYERS_FAILED,
                 COMMUNITY::TOUR_SCORE_RESULTS_SUCCESS,
                 COMMUNITY::TOUR_SCORE_RESULTS_FAILED,
                 COMMUNITY::MARATHON_SCORE_DETAILS_SUCCESS,
                 COMMUNITY::MARATHON_SCORE_DETAILS_FAILED}};
    const std::shared_ptr<TournamentProxy> tours = std::make_shared<TournamentProxy>();
};

}

TEST_F(Tournaments, EveryCallHasItsOwnNotifications)
{
    const auto settings = QVariant::fromValue<RecordPtr>(tournament(3));
    const auto seat = std::make_shared<TournamentTakeSeatInfoDTO>();
    seat->Game = table(8);
    seat->Tournament = tournament(3);
    const QVariantList none;

    struct {
        std::function<void(TournamentProxy&)> call;
        // The call's name and its arguments in one string. "Tournament.GetGames key|1|3|2" splits
        // at the first space into the name, under which the answers are set, and four arguments
        // joined by bars.
        const char* sent;
        QVariant answer;
        // Three sends need not mean three reports. getPlaying() announces the failure after each
        // attempt, hence its three pairs, while Leave() and GetSettings() are also sent three
        // times but report the loss once.
        const char *good, *refused, *lost;
        /// None: every answer can be read.
        const char* unreadable = nullptr;
        /// How often it is sent when no answer ever comes.
        int sends = 1;
    } const rows[] = {
        {[](auto& t) { t.getPlaying(2); }, "TournamentList.GetPlaying key|2", none,
         "TOUR_LIST_RETRIEVE_SUCCESS", "Exception",
         "TOUR_LIST_RETRIEVE_FAILED Lost TOUR_LIST_RETRIEVE_FAILED Lost TOUR_LIST_RETRIEVE_FAILED Lost",
         "Error", 3},
        {[](auto& t) { t.MyTournaments(); }, "TournamentList.MyTournaments key", none,
         "TOUR_LIST_RETRIEVE_SUCCESS", "Exception",
         "TOUR_LIST_RETRIEVE_FAILED Lost TOUR_LIST_RETRIEVE_FAILED Lost TOUR_LIST_RETRIEVE_FAILED Lost",
         "Error", 3},
        {[](auto& t) { t.getGames(1, 3, 2); }, "Tournament.GetGames key|1|3|2", none,
         "TOUR_GAMES_RETRIEVE_SUCCESS", "Exception", "TOUR_GAMES_RETRIEVE_FAILED Lost"},
        {[](auto& t) { t.GetOfficialTourRounds(4); }, "TournamentList.GetOfficialTourRounds key|4", none,
         "OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS", "Exception", "OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED Lost",
         "Error"},
        {[](auto& t) { t.TakeSeat(1, 3, 8); }, "Tournament.TakeSeat key|1|3|8",
         QVariant::fromValue<RecordPtr>(seat), "TOUR_TAKE_SEAT_SUCCESS", "Exception",
         "TOUR_TAKE_SEAT_FAILED Lost", "Error"},
        {[](auto& t) { t.GetSettings(1, 3); }, "Tournament.GetSettings key|1|3", settings,
         "TOUR_SETTINGS_RETRIEVE_SUCCESS", "TOUR_SETTINGS_RETRIEVE_FAILED Exception",
         "TOUR_SETTINGS_RETRIEVE_FAILED Lost", "TOUR_SETTINGS_RETRIEVE_FAILED Error", 3},
        {[](auto& t) { t.GetOfficialSettings(4); }, "Tournament.GetOfficialSettings key|4", settings,
         "TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS", "TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED Exception",
         "TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED Lost", "TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED Error", 3},
        {[](auto& t) { t.Leave(1, 3, 8); }, "Tournament.Leave key|1|3|8", none, "TOUR_GAMES_SUCCESS",
         "Exception TOUR_GAMES_SUCCESS", "TOUR_GAMES_SUCCESS Lost", nullptr, 3},
        {[](auto& t) { t.OfficialRegister(4); }, "Tournament.OfficialRegister key|4", none,
         "REGISTER_FOR_TOUR_SUCCESS", "REGISTER_FOR_TOUR_FAILED Exception", "REGISTER_FOR_TOUR_FAILED Lost"},
        {[](auto& t) { t.OfficialUnregister(4); }, "Tournament.OfficialUnregister key|4", none,
         "UNREGISTER_FOR_TOUR_SUCCESS", "UNREGISTER_FOR_TOUR_FAILED Exception",
         "UNREGISTER_FOR_TOUR_FAILED Lost"},
        {[](auto& t) { t.GetOfficialRegisteredPlayers(4); },
         "TournamentList.GetOfficialRegisteredPlayers key|4", none, "GET_REG_PLAYERS_SUCCESS",
         "GET_REG_PLAYERS_FAILED Exception", "GET_REG_PLAYERS_FAILED Lost", "GET_REG_PLAYERS_FAILED Error"},
        {[](auto& t) { t.GetTourScoreResults(20); }, "Community.GetCurrentMarathonScores key|20", none,
         "TOUR_SCORE_RESULTS_SUCCESS", "TOUR_SCORE_RESULTS_SUCCESS Exception",
         "TOUR_SCORE_RESULTS_FAILED Lost"},
        {[](auto& t) { t.GetMarathonScoreDetails(20, 5); }, "Community.GetMarathonScoreDetails key|20|5",
         none, "MARATHON_SCORE_DETAILS_SUCCESS", "MARATHON_SCORE_DETAILS_SUCCESS Exception",
         "MARATHON_SCORE_DETAILS_FAILED Lost"},
    };
    // From the answers that cannot be read.
    expectCaught("No mj::TournamentDTO");
    expectCaught("No mj::TournamentTakeSeatInfoDTO");
    for (const auto& row : rows) {
        SCOPED_TRACE(row.sent);
        const QString name = QString(row.sent).section(' ', 0, 0);
        // Both records are cleared first, so that the result holds only what this one call brought
        // about. step() has to cover the repeats as well, or the later failures would be missed.
        const auto hear = [&] {
            heard.take();
            server.forgetCalls();
            row.call(*tours);
            step();
            return QString::fromStdString(heard.take())
                .replace("ErrorEstablishingConnection", "Lost")
                .toStdString();
        };
        // The good answer goes first because the arguments are compared right after it; the next
        // hear() forgets the calls.
        answer(name, FakeServer::result(row.answer));
        EXPECT_EQ(hear(), row.good);
        QStringList arguments;
        for (const QVariant& argument : server.calls().value(0).arguments)
            arguments << argument.toString();
        EXPECT_EQ(name + ' ' + arguments.join('|'), row.sent);
        answer(name, FakeServer::error(7, "no"));
        EXPECT_EQ(hear(), row.refused);
        // Nine failures are more than a row uses up. getPlaying() gives up after three sends, so
        // the count checked below is the proxy's own limit and not the end of the faults.
        server.breakOff(name, 9);
        EXPECT_EQ(hear(), row.lost);
        EXPECT_EQ(server.count(name), row.sends);
        // Takes back the failures left over, six of nine after three sends, which would otherwise
        // swallow the unreadable answer below.
        server.breakOff(name, 0);
        if (row.unreadable) {
            answer(name, FakeServer::result(QVariant(QVariantList{5})));
            EXPECT_EQ(hear(), row.unreadable);
        }
    }
}

// He sits down at table 5 while the answer about table 8 is still pending. Both a good answer and
// an error to Leave() normally end in the leave notification, so both are tried; heard now, it
// would be taken for leaving table 5.
TEST_F(Tournaments, ALateAnswerToLeavingDoesNotEndTheNextTable)
{
    for (const QVariant& word : {FakeServer::result(QVariant(true)), FakeServer::error(7, "no")}) {
        answer("Tournament.Leave", word);
        joined(8);
        tours->Leave(1, 3, 8);
        joined(5);
        step(5000);
        EXPECT_FALSE(heard.has(TOUR::TOUR_LEAVE_SUCCESS));
    }
}

TEST_F(Tournaments, LeavingIsNotRepeatedOnceHeIsBackAtTheTable)
{
    const auto seat = std::make_shared<TournamentTakeSeatInfoDTO>();
    seat->Game = table(8);
    seat->Tournament = tournament(3);
    answer("Tournament.TakeSeat", FakeServer::result(seat));
    // With 0 he stays away: two silent calls lead to two repeats, three sends in all. With 8 he
    // takes his seat again before the first silence has run out, and a repeat would take him from
    // the table he has just returned to, so there is one send.
    for (const int back : {0, 8}) {
        server.forgetCalls();
        server.keepSilent("Tournament.Leave", 2);
        joined(8);
        tours->Leave(1, 3, 8);
        if (back) tours->TakeSeat(1, 3, back);
        step(60000);
        EXPECT_EQ(server.count("Tournament.Leave"), back ? 1 : 3);
    }
}

TEST_F(Tournaments, LeaveOutDollarsWhereOnlyFunIsPlayed)
{
    answer("TournamentList.GetPlaying",
           FakeServer::result(QList{tournament(1), tournament(2, 0, Enum::CurrencyTypes::Usd)}));
    answer("TournamentList.MyTournaments",
           FakeServer::result(QList{tournament(1), tournament(2, 0, Enum::CurrencyTypes::Usd)}));
    // getPlaying() drops the dollar tournament in ONLY_FUN, so 2 become 1, while MyTournaments()
    // keeps both in either mode. The two calls fill the same tournamentList(), so each result is
    // checked before the next call is made.
    for (const int cashMode : {Enum::CashSettings::CASH_AND_FUN, Enum::CashSettings::ONLY_FUN}) {
        user->partnerSettings().initCash(cashMode);
        tours->getPlaying(Enum::Tournament::Tab::InPlay);
        step();
        EXPECT_EQ(tours->tournamentList()->list().size(), cashMode == Enum::CashSettings::ONLY_FUN ? 1 : 2);
        // The body tells which list was fetched and is no count: it stays 2 when only one
        // tournament is left, and is 4 after MyTournaments().
        EXPECT_EQ(heard.body(TOUR::TOUR_LIST_RETRIEVE_SUCCESS), 2);
        tours->MyTournaments();
        step();
        EXPECT_EQ(tours->tournamentList()->list().size(), 2);
        EXPECT_EQ(heard.body(TOUR::TOUR_LIST_RETRIEVE_SUCCESS), 4);
    }
    user->partnerSettings().initCash(Enum::CashSettings::CASH_AND_FUN);
}

// onDropped() comes between the requests and step(), so both answers find a proxy that has been
// dropped and must stay silent.
TEST_F(Tournaments, IgnoreAListThatComesAfterTheDrop)
{
    const auto held = Notifier::need<TournamentProxy>();
    Heard lists{{NotifConst::MODEL::TOURNAMENT::TOUR_LIST_RETRIEVE_SUCCESS}};
    held->getPlaying(1);
    held->MyTournaments();
    held->onDropped();
    step();
    EXPECT_EQ(lists.take(), "");
}

TEST_F(Tournaments, KeepTheOneThatIsJoined)
{
    const auto seat = std::make_shared<TournamentTakeSeatInfoDTO>();
    seat->Game = table(8);
    seat->Tournament = tournament(3, 4);
    seat->Official = tournament(3, 4);
    // The record is captured by reference, so a change to it, such as clearing Official further
    // down, shows in the next sit().
    const auto sit = [&] {
        answer("Tournament.TakeSeat", FakeServer::result(seat));
        tours->TakeSeat(1, 3, 8);
        step();
    };
    // Starting from a number other than 0 makes the reset on taking a seat visible.
    game->setMessageID(55);
    sit();
    EXPECT_EQ(game->messageID(), 0);
    ASSERT_TRUE(game->_joinedGame);
    EXPECT_EQ(game->_joinedGame->gameID(), 8);
    ASSERT_TRUE(tours->joinedTournament() && tours->joinedOfficialTournament());
    EXPECT_EQ(tours->joinedTournament()->dto(), tours->openedTournament()->dto());

    // Fresh settings replace what they are about, and nothing else.
    struct {
        // The joined pair is tournament 3 with official id 4. Settings for 3 and 5 replace the
        // joined tournament but not the official one; those for 9 and 4 replace neither, so a
        // matching official id is not enough when the tournament id differs.
        int id, officialId;
        bool isJoined, isJoinedOfficial;
    } const cases[] = {{3, 4, true, true}, {3, 5, true, false}, {9, 4, false, false}};
    for (const auto& fresh : cases) {
        answer("Tournament.GetSettings", FakeServer::result(tournament(fresh.id, fresh.officialId)));
        answer("Tournament.GetOfficialSettings", FakeServer::result(tournament(fresh.id, fresh.officialId)));
        // Restores the joined pair, which the round before may have replaced.
        sit();
        tours->GetSettings(1, fresh.id);
        tours->GetOfficialSettings(fresh.officialId);
        step();
        const auto settings = heard.body(TOUR::TOUR_SETTINGS_RETRIEVE_SUCCESS);
        const auto official = heard.body(TOUR::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS);
        // Without this, two null pointers would compare equal below and pass for a replacement.
        ASSERT_TRUE(settings && official);
        EXPECT_EQ(tours->joinedTournament() == settings, fresh.isJoined);
        EXPECT_EQ(tours->joinedOfficialTournament() == official, fresh.isJoinedOfficial);
    }

    answer("Tournament.GetSettings", FakeServer::error(1, "no"));
    // A refusal brings no record, so the notification carries the id that was asked for.
    tours->GetSettings(1, 6);
    step();
    EXPECT_EQ(heard.body(TOUR::TOUR_SETTINGS_RETRIEVE_FAILED), 6);

    // A seat without an official tournament must also clear the one left from the seat before.
    seat->Official = nullptr;
    sit();
    EXPECT_FALSE(tours->joinedOfficialTournament());
    // The fixture still holds the proxy, so it outlives the drop; what is checked is that it has
    // let go of its models.
    Notifier::facade().dropAllProxies();
    EXPECT_FALSE(tours->tournamentList() || tours->joinedTournament());
}

TEST_F(Tournaments, JackpotListsStayUntilBetterOnesCome)
{
    const auto jackpot = std::make_shared<JackpotProxy>();
    Heard jackpots{{ERRORS::EXCEPTION, ERRORS::ERROR_ESTABLISHING_CONNECTION, ERRORS::ERROR,
                    JACKPOT::JACKPOT_INFO_GET_SUCCESS, JACKPOT::JACKPOT_INFO_FULL_GET_SUCCESS,
                    JACKPOT::PARTICIPANTS_GET_SUCCESS, JACKPOT::RECENT_WINNERS_GET_SUCCESS,
                    JACKPOT::JACKPOT_BASIC_INFO_SUCCESS, JACKPOT::JACKPOT_BASIC_INFO_FULL_SUCCESS}};
    // Null and empty differ here: null means that no list has come yet, while the empty
    // participants list answered below is one that has.
    EXPECT_TRUE(jackpot->jackPotInfo().isNull() && jackpot->participants().isNull());

    const auto tier = std::make_shared<JackpotInfoDTO>();
    tier->Prize = 12;
    answer("Jackpot.GetJackpotInfo", FakeServer::result(QList{tier}));
    answer("Jackpot.GetParticipants", FakeServer::result(QVariant(QVariantList())));
    answer("Jackpot.GetJackpotBasicInfo", FakeServer::result(tier));
    answer("Jackpot.GetJackpotBasicInfoFull", FakeServer::result(std::make_shared<JackpotInfoStoreDTO>()));
    answer("Jackpot.GetJackpotInfoFull", FakeServer::result(std::make_shared<JackpotInfoStoreDTO>()));
    jackpot->getJackpotInfo();
    jackpot->getParticipants(1, 2);
    jackpot->getJackpotBasicInfo(10, 1);
    jackpot->getJackpotBasicInfoFull(10, 1);
    step();
    EXPECT_EQ(jackpots.body(JACKPOT::JACKPOT_BASIC_INFO_SUCCESS)->prize(), 12);
    EXPECT_EQ(jackpots.take(), "JACKPOT_INFO_GET_SUCCESS PARTICIPANTS_GET_SUCCESS JACKPOT_BASIC_INFO_SUCCESS "
                               "JACKPOT_BASIC_INFO_FULL_SUCCESS");
    EXPECT_EQ(jackpot->jackPotInfo().size(), 1);
    EXPECT_FALSE(jackpot->participants().isNull());

    // Neither an error nor a broken line may touch the list loaded before; its one tier is still
    // there after both.
    answer("Jackpot.GetJackpotInfo", FakeServer::error(1, "no"));
    jackpot->getJackpotInfo();
    step();
    server.breakOff("Jackpot.GetJackpotInfo");
    jackpot->getJackpotInfo();
    step();
    EXPECT_EQ(jackpots.take(), "Exception ErrorEstablishingConnection");
    EXPECT_EQ(jackpot->jackPotInfo().size(), 1);

    // A good answer replaces the list even when it is empty, unlike the two failures above.
    jackpot->getJackpotInfoFull(1, 2);
    step();
    EXPECT_TRUE(jackpot->jackPotInfo().isEmpty() && !jackpot->recentWinners().isNull());
}

TEST_F(Tournaments, TabsAreAnnouncedOnce)
{
    NavProxy tabs;
    Heard changes{{TABS::ADD_TAB, TABS::DEL_TAB, TABS::ADD_INFO_TAB, TABS::DEL_INFO_TAB,
                   NotifConst::COMMAND::REFRESH_INFO_TAB}};
    // The first call gives ADD_TAB, the second DEL_TAB ADD_TAB, the identical third nothing, and
    // the fourth DEL_TAB ADD_TAB again, five in all. A change in the last parameter alone is
    // enough to make it another tab.
    tabs.changeCurrentTab("GAMES", 1, 2);
    tabs.changeCurrentTab("HOME", 1, 2);
    tabs.changeCurrentTab("HOME", 1, 2);
    tabs.changeCurrentTab("HOME", 1, 3);
    EXPECT_EQ(changes.body(TABS::ADD_TAB).tabParam2, 3);
    EXPECT_EQ(changes.take(), "ADD_TAB DEL_TAB ADD_TAB DEL_TAB ADD_TAB");
    // 100 opens a tab, the first 105 closes it and opens its own, and the second 105 is not passed
    // over as above but asks for a refresh.
    for (const int id : {100, 105, 105})
        tabs.changeCurrentInfoTab(std::make_shared<InfoTabLVO>(InfoTabLVO{id, {}, {}}));
    EXPECT_EQ(changes.take(), "ADD_INFO_TAB DEL_INFO_TAB ADD_INFO_TAB REFRESH_INFO_TAB");
}
