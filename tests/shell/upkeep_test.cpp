/*
 * Checks what the client does on its own beside the play: pinging, telling others the player's
 * status, loading backgrounds, fetching tournament settings before a table is entered, and
 * announcing a guild's rise. The tests drive it through notifications, proxies and the passing of
 * time, then look at the notifications caught by Heard or at the calls the fake server recorded.
 * Heard's take() empties what was caught while all() leaves it, so a count after all() still
 * includes earlier notifications.
 */
#include "runningclient.h"

#include "controls/popups/bubbletip.h"
#include "models/requests/gamerequests.h"
#include "remote/records/tournamentdto.h"
#include "session/game/gameproxy.h"
#include "session/social/guildsmanager.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/pictures/tablebackgroundsset.h"
#include "settings/vocabulary/states.h"
#include "shell/upkeep/userdatamediator.h"

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;
namespace GAMES = NotifConst::COMMAND::GAMES;
namespace GAME = NotifConst::MODEL::GAME;
namespace USER = NotifConst::MODEL::USER;

using Upkeep = RunningClient;

TEST_F(Upkeep, PingsAndReportsTheConnection)
{
    startToLogin();
    Heard heard({COMMAND::UPDATE_CLIENT_VERSION, USER::PING_VALUE});
    pass(UserDataMediator::PING_TIMER);
    EXPECT_EQ(heard.take(), "PING_VALUE");
    server.on("Echo.ClientVersion", [](const QVariantList&) { return FakeServer::result("2.5"); });
    for (int i = 0; i < 2; ++i)
        pass(UserDataMediator::PING_TIMER + 1);
    // Two periods bring two ping values but only one notice of the version.
    EXPECT_EQ(heard.take(), "UPDATE_CLIENT_VERSION PING_VALUE PING_VALUE");

    // The device sleeps while a ping is out.
    server.setLatency(100);
    pass(UserDataMediator::PING_TIMER + 1);
    // The answer comes after the sleep, so its round trip would measure some 100 seconds of
    // sleeping. No value is told for it, and the next ping counts again.
    Scheduler::sleep(100000);
    pass(100);
    EXPECT_EQ(heard.take(), "");
    server.setLatency(0);
    pass(UserDataMediator::PING_TIMER + 1);
    EXPECT_EQ(heard.take(), "PING_VALUE");

    PingStatistics period;
    // The average is (100 + 200 + 600) / 3 = 300, without the failed ping; that one counts in the
    // percentage, 1 of 4 = 25. With no pings at all the percentage is 0 and not a division by
    // zero.
    for (int roundTrip : {100, 200, 600})
        period.add(roundTrip);
    ++period.failed;
    EXPECT_EQ(period.min, 100);
    EXPECT_EQ(period.max, 600);
    EXPECT_EQ(period.average, 300);
    EXPECT_EQ(period.failedPercentage(), 25);
    EXPECT_EQ(PingStatistics().failedPercentage(), 0);

    pass(UserDataMediator::STAT_TIMER);
    ASSERT_EQ(server.count("User.StatConnectionSpeed"), 1);
}

TEST_F(Upkeep, TellsTheOthersWhatThePlayerDoes)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // Gives the status texts sent since the last call, joined by blanks, and forgets them, so each
    // check sees only what its own step caused.
    const auto news = [this] {
        pass(0);
        pass(0);
        QStringList told;
        for (const auto& call : server.calls())
            if (call.name == "OnlineUser.UpdateOnlineStatus") told << call.arguments.value(1).toString();
        server.forgetCalls();
        return told.join(' ');
    };
    EXPECT_EQ(news(), "F###") << "his last client may have ended at a table";
    const auto game = Notifier::facade().getProxy<GameProxy>();
    Notifier::notify(GAMES::ENTER_GAME_JOINED, {});
    EXPECT_EQ(news(), "") << "there is no table";

    const auto table = std::make_shared<OnlineGameDTO>();
    table->RoomId = 7;
    table->GameId = 5501;
    // The "%1" in the name must arrive unchanged; a text put together with chained QString::arg()
    // calls would take it for a placeholder.
    table->Name = "Euro%1";
    for (const int state : {States::Game::PLAYING, States::Game::WAITING}) {
        table->StateId = state;
        game->sitDown(std::make_shared<OnlineGameModel>(table));
        Notifier::notify(GAMES::ENTER_GAME, nullptr);
        EXPECT_EQ(news().contains("W#7#5501#Euro%1"), state == States::Game::WAITING);
    }
    table->PracticeLevel = 1;
    Notifier::notify(GAMES::ENTER_GAME, nullptr);
    EXPECT_FALSE(news().contains('W')) << "he waits for nobody in a school game";
    game->whereabouts.become(2);
    Notifier::notify(GAMES::ENTER_GAME_JOINED, {});
    EXPECT_EQ(news(), "P#7#5501#Euro%1");
    Notifier::notify(GAMES::EXIT_GAME, {});
    EXPECT_EQ(news(), "F###");
}

TEST_F(Upkeep, ABackgroundThatWasLoadingAtALogoutCanBeLoadedAgain)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    auto& backgrounds = TableBackgroundsSet::instance();
    // Shared with the callback, which may still be held by the backgrounds after this function has
    // returned.
    const auto arrived = std::make_shared<bool>();
    backgrounds.loadBg(TableBackgroundsSet::BG_TYPE::BG_5, [](const QImage&) {});
    signOut();
    // The first load was still out at the logout. If it went on counting as under way, this call
    // would wait for a picture that no longer comes.
    backgrounds.loadBg(TableBackgroundsSet::BG_TYPE::BG_5, [arrived](const QImage&) { *arrived = true; });
    EXPECT_TRUE(until([&] { return *arrived; }));
}

TEST_F(Upkeep, EntersATournamentTableWithItsSettings)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    const auto tournament = std::make_shared<TournamentDTO>();
    tournament->TourId = 40;
    // Answers with tournament 40 whatever is asked for, so join(41) gets settings that do not fit
    // its table.
    server.on("Tournament.GetSettings",
              [=](const QVariantList&) { return FakeServer::result(RecordPtr(tournament)); });
    const auto join = [](int tourId) {
        const auto table = std::make_shared<OnlineGameDTO>();
        table->TourId = tourId;
        Notifier::need<GameProxy>()->beginVisit(std::make_shared<OnlineGameModel>(table));
        Notifier::notify(GAME::JOIN_GAME_SUCCESS);
    };
    Heard heard({GAMES::ENTER_GAME});
    join(0);
    EXPECT_EQ(heard.take(), "ENTER_GAME");
    join(40);
    EXPECT_EQ(heard.take(), "") << "its settings are not there yet";
    EXPECT_TRUE(until([&] { return !heard.all().isEmpty(); }));
    join(41);
    pass(100);
    // The one notification is that of table 40, left in place by all(); table 41 has added none.
    EXPECT_EQ(heard.all().size(), 1) << "the settings of another tournament came";

    // Without them the table is entered, too.
    heard.take();
    server.breakOff("Tournament.GetSettings", 3);
    join(41);
    EXPECT_TRUE(until([&] { return !heard.all().isEmpty(); }));
    EXPECT_FALSE(Notifier::need<TournamentProxy>()->joinedTournament());

    // Those that come late must not tear down the table where he sits by then.
    join(40);
    join(0);
    // Removes the notification of the table without a tournament, which is entered at once. Any
    // that follows would come from the late settings of table 40.
    heard.take();
    pass(100);
    pass(100);
    EXPECT_EQ(heard.take(), "");
}

TEST_F(Upkeep, AToastTellsThatThePlayersGuildHasMovedUp)
{
    user->Profile->Guild = std::make_shared<GuildDTO>();
    user->Profile->Guild->Id = 3;
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    const auto rank = [](uint place) {
        // A new object for each list: if one were shared, changing its place would also change the
        // earlier list, and no rise could be seen.
        GuildData mine;
        mine.Id = 3;
        mine.Place = place;
        mine.Name = "East <b>Wind";
        GuildsManager::instance().setGuildList(10, {std::make_shared<GuildData>(mine)});
    };
    rank(2);
    // Counted after the first list, which only gives the place to compare with; the step from 2 to
    // 1 is what has to add a tip.
    const auto before = BubbleTip::shown().size();
    rank(1);
    ASSERT_EQ(BubbleTip::shown().size(), before + 1);
    const QString text = BubbleTip::shown().value(0)->property("message").toString();
    EXPECT_TRUE(text.contains("East &lt;b&gt;Wind")) << text.toStdString();
}
