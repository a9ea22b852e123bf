/*
 * Runs the social lists (guild ranking, top players, online players, friends, ignored users,
 * recent contacts) against a fake server and a clock that the tests step forward. The fixture
 * loads a user and prepares empty answers; adding the ManagersMediator then sets the requests
 * going. Some tests follow that path and read back which services were asked and when, while
 * others hand lists straight to a manager and read back its events, ranks or toasts. Managers and
 * settings are reached through static members or instances, so a test states its starting lists
 * before it compares anything.
 */
#include "models/social/communityinfostoremodel.h"
#include "session/atserver.h"
#include "session/game/gamcontrollermediator.h"
#include "session/social/friendsmanager.h"
#include "session/social/guildsmanager.h"
#include "session/social/guildsmanagerupdater.h"
#include "session/social/ignoremanager.h"
#include "session/social/managersmediator.h"
#include "session/social/managerupdater.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/onlineplayersmanagerupdater.h"
#include "session/social/recentcontactsmanager.h"
#include "session/social/topguildhelper.h"
#include "session/social/topplayershelper.h"
#include "session/social/topplayersmanager.h"
#include "session/social/topplayersmanagerupdater.h"
#include "settings/config/coresettings.h"
#include "settings/datafolder.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/states.h"

using namespace mj;

namespace {

// Durations are in milliseconds, the unit of the scheduler's clock.
constexpr double Second = 1000;
constexpr double Minute = 60 * Second;

// Only the Id is filled in, so a test that depends on another field must set it on the result.
template <class Dto>
std::shared_ptr<Dto> person(int id)
{
    const auto person = std::make_shared<Dto>();
    person->Id = id;
    return person;
}

// Wraps a bare record for each id in a model, keeping the order given and any repeated id.
template <class M, class Dto>
ModelList<M> people(std::initializer_list<int> ids)
{
    ModelList<M> list = ModelList<M>::empty();
    for (const int id : ids)
        list.append(std::make_shared<M>(person<Dto>(id)));
    return list;
}

// The default game type 10 belongs to the fixture's edition, which decides whether a player is
// taken into the list at all.
std::shared_ptr<OnlineUserDTO> online(int id, const QString& state = "F", int gameType = 10)
{
    const auto player = std::make_shared<OnlineUserDTO>();
    player->UserId = id;
    player->State = state;
    player->DefRatingId = gameType;
    return player;
}

// The order of the ids is the ranking: {3, 2, 4} puts guild 3 at place 1, guild 2 at place 2 and
// guild 4 at place 3.
ModelList<GuildData> ranking(std::initializer_list<int> ids, int gameType = 10)
{
    ModelList<GuildData> guilds = ModelList<GuildData>::empty();
    for (const int id : ids) {
        GuildData guild;
        // The size is read before the guild is appended, hence the 1 added to start places at 1.
        guild.Place = uint(guilds.size()) + 1;
        guild.Id = id;
        guild.GameTypeId = gameType;
        // The angle brackets are deliberate test data: the toast test expects them back as HTML
        // entities.
        guild.Name = QString("<%1>").arg(id);
        guilds.append(std::make_shared<GuildData>(guild));
    }
    return guilds;
}

/// An edition with the game types 10 and 20, and fresh caches.
class Social : public AtServer
{
protected:
    // The user has id 5 and belongs to guild 3, which later tests rely on. His info has to be
    // answered and stepped through first, because the guild toasts tell his own guild from the
    // others.
    Social()
    {
        PartnerSettings::getInstance().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10|20");
        const auto me = std::make_shared<UserInfoStoreDTO>();
        me->Profile = std::make_shared<UserProfileDTO>();
        me->Profile->UserId = 5;
        me->Profile->Guild = person<GuildDTO>(3);
        answer("User.GetInfo", FakeServer::result(me));
        user->getInfo("key");
        step();

        const auto community = std::make_shared<CommunityInfoStoreDTO>();
        community->TopHundred = RecordList<TopHundredPlayerDTO>::empty();
        answer("Community.GetCommunityInfo", FakeServer::result(community));
        for (const char* list :
             {"Guild.GetGuildList", "OnlineUser.GetAll", "FriendList.GetAll", "IgnoreList.GetAll"})
            answer(list, FakeServer::result(QVariant(QVariantList())));
        // Drops the request for the user's info, so that asked() and server.count() begin with
        // what the test itself causes.
        server.forgetCalls();
    }

    // Stands for the login as far as the lists are concerned: the user's info is already there,
    // and the first requests go out during this call, before any step().
    static void logIn() { Notifier::facade().addMediator(std::make_shared<ManagersMediator>()); }
    static void logOut() { Notifier::facade().dropMediator(ManagersMediator::NAME); }
    /// The services that were asked since the last time.
    std::string asked()
    {
        // Each call is cut to the part before the dot, and the two rankings get their game type
        // appended: "Guild.GetGuildList" with 10 as its argument 1 becomes "Guild10". The
        // community call carries the game type as argument 2.
        QStringList names;
        for (const auto& call : server.calls()) {
            names << call.name.section('.', 0, 0);
            if (call.name == "Guild.GetGuildList") names.last() += call.arguments.value(1).toString();
            if (call.name == "Community.GetCommunityInfo") names.last() += call.arguments.value(2).toString();
        }
        // This also restarts server.count(), so counts in a test run from its latest asked().
        // Several tests call asked() just for that and ignore the result.
        server.forgetCalls();
        return names.join(' ').toStdString();
    }
    /// Notes these events in "events".
    void listen(EventDispatcher& source, const QStringList& types)
    {
        for (const QString& type : types)
            source.listen(type, &owner, [this](Event& event) {
                // Event types are noted by what follows their last underscore, which keeps the
                // expected texts short.
                QString text = event.type().section('_', -1);
                if (const auto* guild = dynamic_cast<GuildEvent*>(&event))
                    text += QString(" %1 to %2").arg(guild->guild->Id).arg(guild->guild->Place);
                // A list event carries no player and stays a bare name. Trimming removes the blank
                // left by an empty property, giving "PlayerWentOnline 3" but "PlayerUdated 2
                // state".
                if (const auto* player = dynamic_cast<OnlinePlayersManagerEvent*>(&event))
                    if (player->player())
                        text +=
                            " " +
                            QString("%1 %2").arg(player->player()->userId()).arg(player->property).trimmed();
                events << text;
            });
    }
    // Empties the notes while reading them, so each expectation covers only the events since the
    // one before.
    std::string heardEvents() { return std::exchange(events, {}).join(", ").toStdString(); }

    QObject owner;
    QStringList events;
};

}

// Four requests start together at login, and the second game type or the ignore list follows only
// once the request before it is answered. After that each list is repeated at its own pace.
TEST_F(Social, ListsAreAskedForOneAfterTheOther)
{
    int allFresh = 0;
    // Told once per round of game types, not per answer: the two requests for 10 and 20 together
    // raise the count by one.
    TopPlayersManagerUpdater::instance().listen(TopPlayersManagerEvent::LIST_UPDATED, &owner,
                                                [&](Event&) { ++allFresh; });
    logIn();
    EXPECT_EQ(asked(), "Guild10 Community10 OnlineUser FriendList");
    step();
    EXPECT_EQ(asked(), "Guild20 Community20 IgnoreList");
    EXPECT_EQ(allFresh, 1);

    // Each rests for its own time.
    step(10 * Minute - Second);
    // These counts cover 599 seconds since the last asked(). 24 requests for those online mean one
    // about every 25 seconds, while the ignore list and the top players are not yet due.
    EXPECT_EQ(server.count("FriendList.GetAll"), 3);
    EXPECT_EQ(server.count("IgnoreList.GetAll"), 0);
    EXPECT_EQ(server.count("Guild.GetGuildList"), 2);
    EXPECT_EQ(server.count("Community.GetCommunityInfo"), 0);
    EXPECT_EQ(server.count("OnlineUser.GetAll"), 24);
    // No asked() came between, so the counts go on from above. At 779 seconds the ignore list has
    // been repeated once and the top players once for each of the two game types.
    step(3 * Minute);
    EXPECT_EQ(server.count("IgnoreList.GetAll"), 1);
    EXPECT_EQ(server.count("Community.GetCommunityInfo"), 2);
    EXPECT_EQ(allFresh, 2);
}

// The time runs from the login through 59, 61, 89 and 91 seconds. The online list is given up and
// asked for again after a minute, the friend list after a minute and a half, and until then the
// ignore list waits behind it.
TEST_F(Social, AnUnansweredListGivesWayToTheNext)
{
    server.breakOff("FriendList.GetAll", 1);
    server.breakOff("OnlineUser.GetAll", 1);
    logIn();
    step(59 * Second);
    EXPECT_EQ(server.count("OnlineUser.GetAll"), 1);
    step(2 * Second);
    EXPECT_EQ(server.count("OnlineUser.GetAll"), 2);
    step(28 * Second);
    EXPECT_EQ(server.count("FriendList.GetAll"), 1);
    EXPECT_EQ(server.count("IgnoreList.GetAll"), 0);
    step(2 * Second);
    EXPECT_EQ(server.count("IgnoreList.GetAll"), 1);
    EXPECT_EQ(server.count("FriendList.GetAll"), 2);
}

TEST_F(Social, ARefusedGameTypeDoesNotKeepTheOthersWaiting)
{
    // Builds a handler that reads the game type from the given argument and refuses 10 with an
    // error, while any other type gets an empty list.
    const auto refuseFirst = [](int place) {
        return [place](const QVariantList& arguments) {
            const bool isFirst = arguments.value(place).toInt() == 10;
            return isFirst ? FakeServer::error(5) : FakeServer::result(QVariant(QVariantList()));
        };
    };
    server.on("Guild.GetGuildList", refuseFirst(1));
    server.on("Community.GetCommunityInfo", refuseFirst(2));
    logIn();
    asked();
    step(Second);
    EXPECT_EQ(asked(), "Guild20 Community20 IgnoreList");
    // The answer for 20 was an empty list, and that still counts as having its guilds.
    EXPECT_TRUE(GuildsManager::instance().hasGuilds(20));
    step(10 * Minute);
    // Counted from the asked() above and over both game types. A refused type that was repeated
    // without a pause would go far beyond 10 in these ten minutes.
    EXPECT_LE(server.count("Guild.GetGuildList"), 10) << "it is asked for again, but not without a rest";
}

// Community10 is still unanswered when 40 is hurried, as no step() lies between. The request for
// 40 goes out at once, ahead of 20 and 30, and the second hurry() adds none.
TEST_F(Social, AListThatSomebodyWaitsForComesFirst)
{
    PartnerSettings::getInstance().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10|20|30|40");
    logIn();
    asked();
    for (int i = 0; i < 2; ++i)
        TopPlayersManagerUpdater::instance().hurry(40);
    EXPECT_EQ(asked(), "Community40");
}

// Guild and top player lists outlive the logout and are not asked for again, whereas friends and
// ignored users are fetched anew. The online list keeps its rest across the logins: it is not due
// after 10 seconds but is within the 20 that follow.
TEST_F(Social, TheNextLoginAsksOnlyForWhatIsTheUsersOwn)
{
    logIn();
    step();
    logOut();
    asked();
    step(10 * Second);
    EXPECT_EQ(asked(), "");
    logIn();
    step();
    EXPECT_EQ(asked(), "FriendList IgnoreList");
    step(20 * Second);
    EXPECT_EQ(asked(), "OnlineUser");
}

TEST_F(Social, ListsStayConsistent)
{
    using namespace NotifConst;
    logIn();
    step();
    // Puts user 7 into all three lists at once, so that each change shows exactly which of them he
    // leaves.
    const auto reset = [] {
        FriendsManager::instance().setFriendsList(people<FriendModel, FriendDTO>({7, 8}));
        IgnoreManager::setIgnored(people<IgnoredModel, IgnoredDTO>({7, 9}));
        RecentContactsManager::instance().setUsersList({std::make_shared<User>(User{7, "Ann"})});
    };
    // Each row gives the change announced for user 7, the lists he must be in afterwards, and the
    // service asked as a result. Adding a friend, for example, takes him off the ignored and
    // recent lists and reloads the friends, while removing one asks for nothing.
    struct {
        Topic<int> change;
        bool isFriend, isIgnored, isRecent;
        const char* asks;
    } const cases[] = {
        {MODEL::FRIENDSLIST::FRDLIST_ADD_USER_SUCCESS, true, false, false, "FriendList"},
        {MODEL::FRIENDSLIST::FRDLIST_REM_USER_SUCCESS, false, true, true, ""},
        {MODEL::IGNOREDLIST::IGNRDLIST_ADD_USER_SUCCESS, false, true, false, "IgnoreList"},
        {MODEL::IGNOREDLIST::IGNRDLIST_REM_USER_SUCCESS, true, false, true, ""},
    };
    for (const auto& change : cases) {
        SCOPED_TRACE(change.change.str().toStdString());
        reset();
        asked();
        // The lists and the requests are checked without a step(), so the managers have to react
        // within this call.
        Notifier::notify(change.change, 7);
        EXPECT_EQ(FriendsManager::hasUser(7), change.isFriend);
        EXPECT_EQ(IgnoreManager::hasUser(7), change.isIgnored);
        EXPECT_EQ(RecentContactsManager::hasUser(7), change.isRecent);
        EXPECT_EQ(asked(), change.asks);
    }

    reset();
    // One contact, 7, is left by reset(), and these four saves may bring the number to two only: 5
    // is the user himself, 7 is already there and 6 comes twice.
    for (const int id : {5, 7, 6, 6})
        Notifier::notify(MEDIATOR::SAVE_RECENT_CONTACT, std::make_shared<User>(User{id, ""}));
    EXPECT_EQ(RecentContactsManager::contacts().size(), 2);
    EXPECT_TRUE(RecentContactsManager::hasUser(6));

    answer("OnlineUser.GetAll", FakeServer::result(QList{online(1), online(2, "F", 40)}));
    // Longer than the rest of the online list, so the new answer is fetched within this step.
    step(30 * Second);
    EXPECT_TRUE(OnlinePlayersManager::hasUser(1));
    EXPECT_FALSE(OnlinePlayersManager::hasUser(2)) << "the edition lacks his game type";
}

TEST_F(Social, UsersLeaveTheirListOnce)
{
    listen(FriendsManager::instance(),
           {IUpdatable::MANAGER_UPDATED, FriendsManagerEvent::FRIENDS_LIST_UPDATED});
    FriendsManager::instance().setFriendsList(people<FriendModel, FriendDTO>({7}));
    EXPECT_EQ(heardEvents(), "managerUpdated, ListUpdated");
    EXPECT_TRUE(FriendsManager::removeUser(7));
    // The second removal finds nobody, returns false and raises no event, which is why a single
    // ListUpdated is heard for both calls.
    EXPECT_FALSE(FriendsManager::removeUser(7));
    EXPECT_EQ(heardEvents(), "ListUpdated");

    const auto first = std::make_shared<User>(User{7, "first"});
    RecentContactsManager::add(first);
    RecentContactsManager::add(std::make_shared<User>(User{7, "second"}));
    // After two adds under the same id, removeUser() must leave exactly the first user, while
    // remove() below must leave nobody although he was added once more.
    RecentContactsManager::removeUser(7);
    EXPECT_EQ(RecentContactsManager::contacts(), ModelList<User>{first});
    RecentContactsManager::add(first);
    RecentContactsManager::remove(7);
    EXPECT_TRUE(RecentContactsManager::contacts().isEmpty());
}

// Each new list is compared with the one before. Departures are told first, then arrivals, then
// changed properties, and the list event comes last.
TEST_F(Social, OnlinePlayersComeAndGo)
{
    OnlinePlayersManager& players = OnlinePlayersManager::instance();
    listen(players,
           {OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, OnlinePlayersManagerEvent::PLAYER_UPDATED,
            OnlinePlayersManagerEvent::PLAYER_WENT_ONLINE, OnlinePlayersManagerEvent::PLAYER_WENT_OFFLINE});
    const auto come = [&](const QList<std::shared_ptr<OnlineUserDTO>>& records) {
        players.setPlayersList(records);
        return heardEvents();
    };
    // A list that follows an empty one names no arrivals, here and again at the end after everyone
    // has left.
    EXPECT_EQ(come({online(1), online(2)}), "ListUpdated");
    const auto second = OnlinePlayersManager::getPlayer(2);
    EXPECT_EQ(come({online(3), online(2, "P")}),
              "PlayerWentOffline 1, PlayerWentOnline 3, PlayerUdated 2 state, ListUpdated");
    EXPECT_EQ(come({online(3), online(2, "P")}), "ListUpdated");
    const auto merry = online(2, "P");
    merry->Mood = "merry";
    EXPECT_EQ(come({online(3), merry}), "PlayerUdated 2 mood, ListUpdated");
    // The player fetched before the updates is still the one in the list: his state and mood
    // changed without a new entry replacing him.
    EXPECT_EQ(OnlinePlayersManager::getPlayer(2), second);
    EXPECT_EQ(come({}), "PlayerWentOffline 2, PlayerWentOffline 3, ListUpdated");
    EXPECT_EQ(come({online(1)}), "ListUpdated");
}

// A long answer lengthens the rest before the next request, and during play on a slow line the
// list is not asked for at all.
TEST_F(Social, TheListOfThoseOnlineLeavesTheLineToTheGame)
{
    using namespace States::Game;
    constexpr int Bytes = 515000;
    const auto crowded = online(7);
    crowded->Mood = QString(Bytes, 'x');
    int come = 0;
    OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, &owner,
                                            [&](Event&) { ++come; });
    // Lets the given time pass in slices of 100 ms and returns how many online lists arrived
    // meanwhile.
    const auto listsIn = [&](double ms) {
        const int before = come;
        for (const double end = Scheduler::now() + ms; Scheduler::now() < end; pass(100))
            ;
        return come - before;
    };
    Notifier::facade().addMediator(std::make_shared<GamControllerMediator>());
    Notifier::notify(NotifConst::GAM::START, Enum::GAMtypes::GAM);
    answer("OnlineUser.GetAll", FakeServer::result(QList{crowded}));
    logIn();
    // A long answer is read beside the clock, which would run away meanwhile.
    ASSERT_TRUE(until([&] { return come == 1; }));
    answer("OnlineUser.GetAll", FakeServer::result(QList{online(7)}));
    // The rest grows with the answer, at 4000 bytes a second: 515000 bytes make 128.75 seconds.
    // Nothing may come in the first 118.75 seconds, and one list must come in the 20 after that.
    EXPECT_EQ(listsIn(1000.0 * Bytes / 4000 - 10 * Second), 0);
    EXPECT_EQ(listsIn(20 * Second), 1);
    EXPECT_EQ(listsIn(30 * Second), 1) << "a short one rests no longer than ever";

    // Only playing and a latency of 600 ms together stop the requests. Waiting at a table with 600
    // ms, or playing with 400 ms, leaves them running.
    const struct {
        int state;
        double latencyMs;
        bool isAsked;
    } cases[] = {{WAITING, 600, true}, {PLAYING, 600, false}, {WAITING, 400, true}, {PLAYING, 400, true}};
    for (const auto& c : cases) {
        server.setLatency(c.latencyMs);
        game->whereabouts.join(std::make_shared<OnlineGameModel>(table(5, 10, c.state)));
        game->whereabouts.become(Enum::GameUserStatus::PLAYER);
        EXPECT_EQ(listsIn(30 * Second) > 0, c.isAsked) << c.state << ' ' << c.latencyMs;
    }
}

// Moves are told only for guilds found in both the old and the new list, in the order of the new
// one. In the second list 3 rises from place 3 to 1, 2 stays, 4 is new and 1 is missing, so a
// single move is heard.
TEST_F(Social, GuildsMoveInTheirRanking)
{
    GuildsManager& guilds = GuildsManager::instance();
    listen(guilds,
           {GuildsManagerEvent::LIST_UPDATED, GuildEvent::GUILD_MOVED_UP, GuildEvent::GUILD_MOVED_DOWN});
    guilds.setGuildList(10, ranking({1, 2, 3}));
    EXPECT_EQ(heardEvents(), "ListUpdated");
    const auto third = guilds.getGuild(3);
    guilds.setGuildList(10, ranking({3, 2, 4}));
    EXPECT_EQ(heardEvents(), "GuildMovedUp 3 to 1, ListUpdated");
    EXPECT_EQ(guilds.getGuild(3), third);
    EXPECT_EQ(guilds.getGuildPlace(1), 1u) << "who is missing keeps his place";
    guilds.setGuildList(10, ranking({2, 3}));
    EXPECT_EQ(heardEvents(), "GuildMovedUp 2 to 1, GuildMovedDown 3 to 2, ListUpdated");
    EXPECT_EQ(TopGuildHelper::getGuildRankString(3), "Top Guild #2");
    // Place 0 stands for no rank and yields a null string.
    EXPECT_TRUE(TopGuildHelper::getRankString(0).isNull());
    // Guild 3 was listed under game type 10 only, so a search under 20 finds nothing.
    EXPECT_FALSE(guilds.getGuildByGameType(20, 3));
}

// Over several game types the largest position number counts, so places 30 and 1 give rank 30. The
// text depends on that rank, and from 51 on there is a rank but no text.
TEST_F(Social, ARankIsTheLargestPosition)
{
    DataFolder::use();
    Res::getInstance().setLoadedLang("en_US");
    // Makes user 5 the only entry of a game type's list, at the given position.
    const auto top = [](uint gameType, int position) {
        const auto players = people<TopHundredPlayerModel, TopHundredPlayerDTO>({5});
        players[0]->setPlayerPosition(position);
        TopPlayersManager::instance().setTopList(gameType, players);
    };
    struct {
        int first, second;
        uint rank;
        const char* text;
    } const cases[] = {{1, 1, 1, "Lobby.MainTabs.Community.TopPlayerRank"},
                       {1, 10, 10, "Lobby.MainTabs.Community.Top10PlayerRank"},
                       {30, 1, 30, "Lobby.MainTabs.Community.Top50PlayerRank"},
                       {50, 2, 50, "Lobby.MainTabs.Community.Top50PlayerRank"},
                       {51, 2, 51, nullptr}};
    for (const auto& player : cases) {
        top(10, player.first);
        top(20, player.second);
        EXPECT_EQ(TopPlayersManager::instance().getPlayerRank(5), player.rank);
        const QString text = TopPlayersHelper::getPlayerRankString(5);
        if (!player.text)
            EXPECT_TRUE(text.isNull());
        else
            EXPECT_EQ(text,
                      Res::getValue(player.text).replace("%%playerTopRank%%", QString::number(player.rank)));
    }
    // Asked for one game type, the rank is the position there: 2, left by the last case. A user in
    // no list has rank 0.
    EXPECT_EQ(TopPlayersManager::instance().getPlayerRank(5, 20), 2u);
    EXPECT_EQ(TopPlayersManager::instance().getPlayerRank(6), 0u);
}

// With all moves wanted, rises are shown, the user's own guild included, but falls are not. With
// only his own wanted, its fall is shown too. Several moves in one list make a single toast, and
// his own guild goes before the others.
TEST_F(Social, OnlyWantedMovesOfGuildsAreShown)
{
    DataFolder::use();
    Res::getInstance().setLoadedLang("en_US");
    logIn();
    step();
    Heard toasts{{NotifConst::SYSTEM::SHOW_BUBBLE_TIP}};
    // The player's guild is 3.
    struct {
        std::initializer_list<int> after;
        bool all, mine;
        const char* text;
    } const cases[] = {
        {{1, 2, 4, 3}, true, false, "GuildUp 4 3"},
        {{1, 2, 4, 3}, false, true, "MyGuildDown 3 4"},
        {{1, 2, 4, 3}, false, false, ""},
        {{1, 3, 2, 4}, false, true, "MyGuildUp 3 2"},
        {{1, 3, 2, 4}, true, false, "MyGuildUp 3 2"},
        {{1, 3, 2, 4}, false, false, ""},
        {{2, 4, 3, 1}, true, false, "GuildUp 2 1"}, // one falls, the others rise: one toast
        {{2, 3, 4, 1}, true, true, "MyGuildUp 3 2"},
    };
    for (const auto& move : cases) {
        GuildsManager::instance().setGuildList(10, ranking({1, 2, 3, 4}));
        // Going back to the starting order moves guilds as well and may raise toasts under the
        // previous settings, so they are dropped before the settings change.
        toasts.take();
        CoreSettings::Notifications.guildStatus = move.all;
        CoreSettings::Notifications.myGuildStatus = move.mine;
        GuildsManager::instance().setGuildList(10, ranking(move.after));
        const QStringList expected = QString(move.text).split(' ');
        ASSERT_EQ(toasts.all().size(), *move.text ? 1 : 0) << move.text;
        // Splitting an empty text yields one empty part, so expected[1] and expected[2] exist only
        // where a toast is due.
        if (toasts.all().isEmpty()) continue;
        EXPECT_EQ(toasts.body(NotifConst::SYSTEM::SHOW_BUBBLE_TIP),
                  Res::getValue("Lobby.Bubbles.Notifs." + expected[0])
                      .replace("%%guildName%%", "&lt;" + expected[1] + "&gt;")
                      .replace("%%newPlace%%", expected[2]));
    }

    Notifier::facade().addMediator(std::make_shared<GamControllerMediator>());
    Notifier::notify(NotifConst::GAM::START, QString("GAM"));
    // Both settings are still on from the last case, and guild 4 now rises from 3 to 1, so only
    // the running game can keep the toast away. Earlier toasts have to be dropped first.
    toasts.take();
    GuildsManager::instance().setGuildList(10, ranking({4, 3, 2, 1}));
    EXPECT_TRUE(toasts.all().isEmpty()) << "a game runs";
}
