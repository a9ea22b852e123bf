/*
 * Plays a player at the tournament list and at the two screens for a single tournament, with a
 * fake server answering and step() moving the time on. A test sets the server's answers, enters a
 * screen, lets time pass and compares what was asked, what the view holds and, through a
 * TestWindow, what is drawn. Records are shared with the server's answers, so changing one in the
 * middle of a test changes the next answer. asked() empties the log of calls, so its place in a
 * test decides which calls the next check sees.
 */
#include "entrance.h"

#include "controls/popups/bubbletip.h"
#include "controls/screens/homeview.h"
#include "lobby/tournaments/jointournamentofficial.h"
#include "lobby/tournaments/jointournamentofficialmediator.h"
#include "lobby/tournaments/jointournamentsimplemediator.h"
#include "lobby/tournaments/tournamentsmediator.h"
#include "models/requests/gamerequests.h"

using namespace mj;

namespace {

using Tour = std::shared_ptr<TournamentDTO>;

// With the defaults this is an unofficial tournament in the first of its three rounds. A non-zero
// officialId makes it part of an official one, and then two ids are in play: registration goes by
// officialId, the tables are asked for by id.
Tour tour(int id, int officialId = 0, int state = 20)
{
    const auto made = std::make_shared<TournamentDTO>();
    made->RoomId = 7;
    made->TourId = id;
    made->Name = "Cup " + QString::number(id);
    made->RefOfficialTourId = officialId;
    made->StateId = state;
    made->EntryFeeCurrencyId = Enum::CurrencyTypes::GoldenCoin;
    made->CurrentRound = 1;
    made->TourRoundsCount = 3;
    return made;
}

class AtTournaments : public AtEntrance
{
protected:
    AtTournaments() { Notifier::facade().addProxy(tournaments); }

    /// The calls about tournaments and tables since the last look, each with its last argument.
    std::string asked()
    {
        // The service name is cut off, and a call with fewer than two arguments gets a dash:
        // Tournament.GetSettings with 5 as its last argument becomes "GetSettings 5".
        QStringList calls;
        for (const auto& call : server.calls())
            if (!call.name.startsWith("User."))
                calls << call.name.section('.', 1) + ' ' +
                             (call.arguments.size() > 1 ? call.arguments.last().toString() : "-");
        server.forgetCalls();
        return calls.join(", ").toStdString();
    }
    // Enters a join screen for the given tournament. The server looks up the settings member at
    // each call, so a test moves the tournament on by writing to that record and waiting for the
    // next poll.
    template <class M, class V>
    V* open(const Tour& opened)
    {
        settings = opened;
        // The model gets a copy. With the record itself, a later change to it would show in the
        // proxy at once and no longer prove that the screen had asked the server.
        tournaments->setOpenedTournament(
            std::make_shared<TournamentModel>(std::static_pointer_cast<TournamentDTO>(opened->copy())));
        for (const char* call : {"Tournament.GetSettings", "Tournament.GetOfficialSettings"})
            server.on(call, [this](const QVariantList&) { return FakeServer::result(RecordPtr(settings)); });
        // One table for each state, with the state as its id too, so row 0 is table 10 and row 2
        // is table 40. The name repeats the tournament and round of the question: 5/2 are the
        // tables of tournament 5, round 2, which shows whose answer a view took.
        server.on("Tournament.GetGames", [this](const QVariantList& arguments) {
            const auto info = std::make_shared<TGamesInfoStoreDTO>();
            info->StartSecLeft = 125;
            for (const int state : {10, 25, 40, 45, 99}) {
                const auto game = std::make_shared<TournamentGameDTO>();
                game->GameId = state;
                game->GameStateId = state;
                game->IsMyGame = state == ownTable;
                game->GameName = arguments[2].toString() + '/' + arguments[3].toString();
                info->Games << game;
            }
            return FakeServer::result(RecordPtr(info));
        });
        return enter<M, V>();
    }
    JoinTournamentSimple* openSimple()
    {
        return open<JoinTournamentSimpleMediator, JoinTournamentSimple>(tour(5));
    }

    const std::shared_ptr<TournamentProxy> tournaments = std::make_shared<TournamentProxy>();
    Tour settings;
    // The table marked as the player's own, by default the one in row 1. Zero matches none of the
    // states, which leaves him without a seat.
    int ownTable = 25;
};

}

TEST_F(AtTournaments, ARowOffersWhatItsStateAllows)
{
    // An official tournament in state 20 offers registering or, once joined, unregistering, but
    // with currency 0 it has no button. In the official cases the number of players stands alone
    // up to state 25 and against the total from 30 on.
    const struct {
        int officialId, state, currency;
        bool isJoined;
        const char *action, *caption, *players;
    } cases[] = {{0, 50, 3, false, "join", "Open", "12/64"},
                 {57, 10, 3, false, "officialRules", "Rules", "12"},
                 {57, 20, 3, false, "register", "Register", "12"},
                 {57, 20, 4, true, "unregister", "Unregister", "12"},
                 {57, 20, 0, false, "", "", "12"},
                 {57, 25, 3, false, "join", "Open", "12"},
                 {57, 30, 3, true, "join", "Open", "12/64"},
                 {57, 45, 3, false, "officialResults", "Results", "12/64"}};
    TournamentDataRenderer row;
    for (const auto& c : cases) {
        const Tour record = tour(1, c.officialId, c.state);
        record->EntryFeeCurrencyId = c.currency;
        record->IsJoined = c.isJoined;
        record->PlayersCount = 12;
        record->TotalPlayers = 64;
        row.setData(std::make_shared<TournamentModel>(record));
        EXPECT_EQ((QStringList{row.actionType(), row.buttonText(), row.playersText()}),
                  (QStringList{c.action, c.caption, c.players}))
            << &c - cases;
        // A row whose button has just changed refuses taps for a moment. After a second that pause
        // is over and the rule for joined players is left: of these cases, only the joined one in
        // state 20 refuses.
        step(1000);
        EXPECT_EQ(row.takesTap({}), !c.isJoined || c.state > 20) << "who taps again means to register";
    }
    // The row draws a sign for each player, so a count of a billion must be cut down to 4.
    const auto crowded = std::make_shared<TournamentGameDTO>();
    crowded->PlayersCount = 1'000'000'000;
    TourGameDataRenderer table;
    table.setData(crowded);
    EXPECT_EQ(table.playersCount(), 4) << "each has a sign";
    // 90061 s are a day, an hour and 61 s, of which the two largest units are written. 59 s are
    // rounded up to a minute, and from zero down there is no text.
    for (const auto& [seconds, text] : {std::pair(90061, "1 d 1 h"), {59, "1 min"}, {0, ""}, {-5, ""}}) {
        const Tour record = tour(1);
        record->StartSecLeft = seconds;
        row.setData(std::make_shared<TournamentModel>(record));
        EXPECT_EQ(row.startTime(), text);
    }
}

TEST_F(AtTournaments, TheListAsksOnceInHalfASecondAndNeverAfterItWasLeft)
{
    auto* list = enter<TournamentsMediator, TournamentsList>();
    // The refresh at 200 ms falls into the wait that began on entering, so by 500 ms one call has
    // gone out, neither doubled nor put off.
    step(200);
    list->refresh();
    step(300);
    EXPECT_EQ(asked(), "GetPlaying 1");
    for (const bool isLost : {true, false}) {
        Notifier::notify(NotifConst::SYSTEM::LINE_LOST, isLost);
        step(500);
        EXPECT_EQ(asked(), isLost ? "" : "GetPlaying 1");
    }
    // 28 quiet seconds and then two calls within a minute fit a list that is renewed about every
    // half minute.
    step(28000);
    EXPECT_EQ(asked(), "");
    step(60000);
    EXPECT_EQ(asked(), "GetPlaying 1, GetPlaying 1");

    list->chooseTab(4);
    step(500);
    EXPECT_EQ(asked(), "MyTournaments -");
    // This refresh is still waiting its half second when the mediator is dropped. It has to go
    // with the mediator, or a list would be asked for that nobody shows.
    list->refresh();
    Notifier::facade().dropMediator(TournamentsMediator::NAME);
    step(1000);
    EXPECT_EQ(asked(), "");
}

TEST_F(AtTournaments, TheListShowsTheEarliestFirstAndNoOtherTabs)
{
    // Cup 3 has no start date and goes before the dated ones. Cup 2 at 1000 s precedes Cup 1 at
    // 2000 s, although the server sends it later.
    const QList<Tour> tours{tour(1), tour(2), tour(3)};
    tours[0]->StartDate = QDateTime::fromSecsSinceEpoch(2000);
    tours[1]->StartDate = QDateTime::fromSecsSinceEpoch(1000);
    answer("TournamentList.GetPlaying", FakeServer::result(tours));
    auto* list = enter<TournamentsMediator, TournamentsList>();
    step(500);
    ASSERT_EQ(list->count(), 3);
    EXPECT_EQ(list->row(0)->tourName() + list->row(1)->tourName(), "Cup 3Cup 2");

    list->chooseTab(3);
    EXPECT_EQ(list->state(), "Completed");
    // The news that list 1 has come does not concern tab 3, which goes on loading.
    Notifier::notify(NotifConst::MODEL::TOURNAMENT::TOUR_LIST_RETRIEVE_SUCCESS, 1);
    EXPECT_EQ(list->listState(), "loading");
    server.breakOff("TournamentList.GetPlaying", 3);
    step(500);
    EXPECT_EQ(list->listState(), "failed");
    list->refresh();
    step(500);
    EXPECT_EQ(list->listState(), "full");
}

TEST_F(AtTournaments, RowsWriteAllPrizesAlikeAndTellNoTimeOfASitAndGo)
{
    registerLobby();
    // Rows 0 and 2 are official and row 1 is not, which decides whether a start time is drawn: the
    // 60 s of the first are written as 1 min, the 7200 s of the second stay hidden.
    const QList rows{tour(1, 57), tour(2), tour(3, 59)};
    rows[0]->PrizeCurrencyId = Enum::CurrencyTypes::GoldenCoin;
    rows[0]->PrizeFund = 6400;
    rows[0]->StartSecLeft = 60;
    rows[1]->PrizeCurrencyId = Enum::CurrencyTypes::Usd;
    rows[1]->PrizeFund = 320;
    rows[1]->EntryFee = 75;
    rows[1]->StartSecLeft = 7200;
    rows[2]->EntryFee = 100'000'000;
    rows[2]->PrizeFund = 0;
    rows[2]->PrizeHeading = "Trophy";
    answer("TournamentList.GetPlaying", FakeServer::result(rows));
    TournamentsList* list = enter<TournamentsMediator, TournamentsList>();
    TestWindow window(*list);
    for (const char* text : {"=6,400", "=$320.00", "=75", "=Trophy", "=1 min"})
        EXPECT_TRUE(window.waitFor(text)) << text;
    EXPECT_FALSE(window.find("=2 h"));
    const auto place = [&](const char* text) {
        const QQuickItem& item = *window.find(text);
        return item.mapRectToScene(item.boundingRect());
    };
    EXPECT_LT(place("=100,000,000").right(), place("=Trophy").left());

    answer("TournamentList.GetPlaying", FakeServer::result(QList{rows[1]}));
    ASSERT_TRUE(window.click("tourTab0"));
    EXPECT_EQ(list->currentTourTabOpenedLabel(), "Sit & Go");
    // Both halves are needed: the new row was in the old list as well, so its prize alone would be
    // found before the list of this tab has arrived.
    ASSERT_TRUE(until([&] { return !window.find("=6,400") && window.find("=$320.00"); }));
    EXPECT_TRUE(window.find("=1/3"));
    EXPECT_FALSE(window.find("=Starts in"));
    // The server's answer holds this same record, so the change shows after the next refresh. With
    // this marathon type even the unofficial tournament has a start time, and its 7200 s are
    // written as 2 h in the row and on its own screen.
    rows[1]->MarathonType = Enum::MarathonType::RCR;
    list->refresh();
    EXPECT_TRUE(window.waitFor("=2 h"));
    EXPECT_EQ((open<JoinTournamentSimpleMediator, JoinTournamentSimple>(rows[1])->kindText()),
              "Starts in 2 h");
}

TEST_F(AtTournaments, RowsOpenTheirScreenOrRegister)
{
    namespace TOURS = NotifConst::COMMAND::TOURNAMENTS;
    answer("TournamentList.GetPlaying", FakeServer::result(QList{tour(1), tour(2, 57, 30), tour(3, 58)}));
    auto* list = enter<TournamentsMediator, TournamentsList>();
    // With this delay the list of the first tab, asked for by 500 ms, arrives at about 1500 ms,
    // when tab 0 has already been chosen and has asked for its own.
    server.setLatency(1000);
    step(500);
    server.setLatency(0);
    list->chooseTab(0);
    step(500);
    step(500); // the list of the tab that he has left
    const Heard heard({MConst::NAVIGATION::CHANGE_SCREEN, TOURS::REGISTER_FOR_TOUR});
    // Row 0 is unofficial and opens the simple screen; row 1 belongs to official tournament 57 in
    // state 30 and opens the official one. Either tap also has to leave its tournament as the
    // opened one in the proxy.
    for (const auto& [row, screen] :
         {std::pair(0, MEnum::Screen::JOINING_TOUR_SIMPLE), {1, MEnum::Screen::JOINING_TOUR_OFFICIAL}}) {
        list->row(row)->tapped();
        EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, screen.str());
        EXPECT_EQ(tournaments->openedTournament()->TourId(), row + 1);
    }
    // In state 20 a tap on the official one asks to register and passes the official id, 58, not
    // the tournament's own id, 3.
    list->row(2)->tapped();
    EXPECT_EQ(heard.body(TOURS::REGISTER_FOR_TOUR).tourId, 58);
    asked();
    tournaments->OfficialRegister(58);
    // 10 ms are too few for a new list, so the row must have changed its button because of the
    // registration alone. The list is asked for within the next 600 ms.
    step(10);
    EXPECT_EQ(list->row(2)->actionType(), "unregister") << "before a new list has come";
    EXPECT_FALSE(list->row(2)->takesTap({})) << "its button has just become another";
    step(600);
    EXPECT_EQ(asked(), "OfficialRegister 58, GetPlaying 0");
}

TEST_F(AtTournaments, AfterALostAnswerOnlyANewListOffersToRegister)
{
    registerLobby();
    const Tour cup = tour(3, 58);
    server.on("TournamentList.GetPlaying",
              [=](const QVariantList&) { return FakeServer::result(QList{cup}); });
    auto* list = enter<TournamentsMediator, TournamentsList>();
    const TestWindow window(*list);
    ASSERT_TRUE(window.waitFor("register Cup 3"));

    // The registration leaves at 0 ms and breaks off, and the refresh at 1000 ms asks for a list
    // before that is known. With 2000 ms for an answer, this list is in when the state is checked
    // at 3600 ms, yet it must not fill the screen. A list asked for after the failure does.
    server.setLatency(2000);
    server.breakOff("Tournament.OfficialRegister");
    tournaments->OfficialRegister(58);
    step(1000);
    list->refresh();
    step(1100);
    EXPECT_FALSE(window.find("register Cup 3"));
    step(1500);
    EXPECT_EQ(list->listState(), "loading") << "the list that was asked for before doesn't know";
    ASSERT_TRUE(until([&] { return list->listState() == "full"; }));
    EXPECT_FALSE(list->row(0)->takesTap({})) << "it has just come back under the finger";
    EXPECT_TRUE(window.waitFor("register Cup 3"));
}

TEST_F(AtTournaments, ARowThatStandsForAnotherTournamentTakesNoTapAtOnce)
{
    // In state 10 the row offers the rules. When tournament 2 moves on to state 20, its row keeps
    // the tournament but gets another button, whereas row 2 goes from Cup 3 to Cup 4 with the same
    // button. Either change starts the pause for taps; row 0 is unchanged and has none.
    constexpr int announced = 10;
    answer("TournamentList.GetPlaying",
           FakeServer::result(QList{tour(1, 57), tour(2, 58, announced), tour(3, 59)}));
    auto* list = enter<TournamentsMediator, TournamentsList>();
    const auto taking = [&] {
        std::string rows;
        for (int i = 0; i < list->count(); ++i)
            rows += list->row(i)->takesTap({}) ? 'y' : 'n';
        return rows;
    };
    step(1000);
    ASSERT_EQ(taking(), "yyy");
    answer("TournamentList.GetPlaying", FakeServer::result(QList{tour(1, 57), tour(2, 58), tour(4, 60)}));
    list->refresh();
    ASSERT_TRUE(until([&] { return list->row(2)->tourName() == "Cup 4"; }));
    EXPECT_EQ(taking(), "ynn") << "the second one's button costs a fee now";
    step(300);
    EXPECT_EQ(taking(), "yyy");
}

TEST_F(AtTournaments, TheListStaysWhereItIsUntilAnotherTabIsChosen)
{
    registerLobby();
    QList<Tour> tours;
    for (int id = 1; id <= 20; ++id)
        tours << tour(id);
    answer("TournamentList.GetPlaying", FakeServer::result(tours));
    auto* list = enter<TournamentsMediator, TournamentsList>();
    const TestWindow window(*list);
    ASSERT_TRUE(window.waitFor("=Cup 1"));
    QQuickItem* shown = window.find("tournaments");
    const auto place = [=] { return shown->property("contentY").toDouble(); };
    shown->setProperty("contentY", 300);
    answer("TournamentList.GetPlaying", FakeServer::result(tours << tour(21)));
    list->refresh();
    ASSERT_TRUE(until([&] { return list->count() == 21; }));
    window.wait(100);
    EXPECT_EQ(place(), 300);
    // The same again for a list that has been declared outstanding and is then filled anew: this
    // must not throw the reader back to the top either.
    list->awaitList();
    list->refresh();
    ASSERT_TRUE(until([&] { return list->listState() == "full"; }));
    window.wait(100);
    EXPECT_EQ(place(), 300);
    list->chooseTab(0);
    EXPECT_TRUE(until([&] { return place() == 0; }));
}

TEST_F(AtTournaments, OnlyTheButtonRegisters)
{
    registerLobby();
    answer("TournamentList.GetPlaying", FakeServer::result(QList{tour(1), tour(3, 58)}));
    auto* list = enter<TournamentsMediator, TournamentsList>();
    const TestWindow window(*list);
    Heard heard({MConst::NAVIGATION::CHANGE_SCREEN, NotifConst::COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR});
    ASSERT_TRUE(window.click("=Cup 3"));
    // take() hands over what was heard and starts again, so each check sees just the tap before
    // it.
    EXPECT_EQ(heard.take(), "");
    ASSERT_TRUE(window.click("register Cup 3"));
    EXPECT_EQ(heard.take(), "REGISTER_FOR_TOUR");
    ASSERT_TRUE(window.click("=Cup 1"));
    EXPECT_EQ(heard.take(), "CHANGE_SCREEN") << "a look costs nothing";
}

TEST_F(AtTournaments, ToastsAndTheDevicesEdgeLeaveTheButtonsInSight)
{
    answer("TournamentList.GetPlaying", FakeServer::result(QList{tour(3, 58)}));
    registerLobby();
    for (const char* name : {"phone", "2400x1080@420+90"}) {
        SCOPED_TRACE(name);
        device.setScreen(name);
        TestWindow window(app);
        BubbleTip::setStartPosition(device.size.width(), 0);
        app.navigator()->pushView(viewFactory<TournamentsList>());
        ASSERT_TRUE(until([&] { return qobject_cast<TournamentsList*>(app.navigator()->activeView()); }));
        // The view is pushed through the navigator here, so the test itself adds the mediator and
        // announces the view, once that has become the active one.
        Notifier::facade().addMediator(std::make_shared<TournamentsMediator>());
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, app.navigator()->activeView());
        BubbleTip* toast = BubbleTip::show("Registering you for “Cup 3”…", 0);
        // A missing item gives an empty rectangle, which is not valid, so the assertion below ends
        // the test before anything is measured against it.
        const auto areaOf = [&](const QString& item) {
            const QQuickItem* found = window.waitFor(item);
            return found ? found->mapRectToScene(found->boundingRect()) : QRectF();
        };
        const QRectF button = areaOf("register Cup 3"), text = areaOf("toastText");
        ASSERT_TRUE(button.isValid() && text.isValid());
        EXPECT_LT(text.right(), button.left());
        EXPECT_LT(text.top(), button.bottom()) << "beside it";
        EXPECT_LE(button.right(), device.size.width() - device.inset);
        EXPECT_GE(areaOf("btnBack").left(), device.inset);
        // Clears up for the next screen size: the mediator has to be dropped because the next turn
        // of the loop adds one of the same name.
        toast->tapped();
        Notifier::facade().dropMediator(TournamentsMediator::NAME);
        app.navigator()->pushView(viewFactory<HomeView>());
        window.wait(500);
    }
}

TEST_F(AtTournaments, APickedRoundStaysUntilTheCurrentOneChanges)
{
    auto* view = openSimple();
    EXPECT_EQ(asked(), "GetSettings 5, GetGames 1");
    // Tables 10 and 25 count as empty, 40 as playing and 45 as finished. Table 99 appears in none
    // of these counts, but in the total.
    EXPECT_EQ((QList{view->numOfTablesTotal, view->numOfEmpty, view->numOfPlaying, view->numOfFinished}),
              (QList{5, 2, 1, 1}));
    view->setSelectedRound(view->roundsList()[2].toMap());
    // The calls fit settings polled every 6 s and tables every 10 s. Picking round 3 asks for its
    // tables at once; then come the settings at 6 s and the tables again at 10 s. The current
    // round is unchanged, so the pick stays.
    step(10100);
    EXPECT_EQ(asked(), "GetGames 3, GetSettings 5, GetGames 3");
    settings->CurrentRound = 2;
    // The settings at 12 s name round 2 as the current one. It replaces the picked round 3, and
    // its tables are asked for without waiting for their next turn.
    step(2000);
    EXPECT_EQ(asked(), "GetSettings 5, GetGames 2");
    EXPECT_EQ(view->selectedRoundIndex(), 1);
    // Round 4 of three can't be selected: the index becomes -1, no tables are asked for, and the
    // five already there stay.
    settings->CurrentRound = 4;
    step(6000);
    EXPECT_EQ(asked(), "GetSettings 5");
    EXPECT_EQ(view->selectedRoundIndex(), -1) << "it has three";
    EXPECT_EQ(view->numOfTablesTotal, 5);
    settings->CurrentRound = 0;
    // At 22 s the tables are polled once more for round 2, the last valid one. The settings at 24
    // s then bring round 0, which is treated as round 1.
    step(6000);
    EXPECT_EQ(asked(), "GetGames 2, GetSettings 5, GetGames 1") << "none has begun";

    Notifier::facade().dropMediator(JoinTournamentSimpleMediator::NAME);
    step(30000);
    EXPECT_EQ(asked(), "");
}

TEST_F(AtTournaments, TablesOfAnEarlierChoiceAreDropped)
{
    auto* view = openSimple();
    // Round 2 is picked, and then the proxy is asked directly for round 1 of the same tournament.
    // A view that took whatever came last would show 5/1.
    view->setSelectedRound(view->roundsList()[1].toMap());
    // Answers come in the order of their calls, so this one is the last.
    tournaments->getGames(7, 5, 1);
    step();
    EXPECT_EQ(view->row(0)->gameName(), "5/2");
}

TEST_F(AtTournaments, NoFailureStopsAPoll)
{
    openSimple();
    server.breakOff("Tournament.GetSettings", 3);
    server.breakOff("Tournament.GetGames");
    step(10100);
    asked();
    // The broken calls lie in the first ten seconds. From here the polls keep their usual times:
    // settings at 12 and 18 s, tables at 20 s.
    step(10000);
    EXPECT_EQ(asked(), "GetSettings 5, GetSettings 5, GetGames 1");

    // Two kinds of bad answer: an error, and a success that carries text where a record belongs.
    // The polls have to outlive both.
    for (const QVariant& bad : {FakeServer::error(500), FakeServer::result(QVariant("no record"))}) {
        expectCaught("TournamentProxy");
        answer("Tournament.GetSettings", bad);
        answer("Tournament.GetGames", bad);
        step(30000);
        asked();
        // 12 s hold at least one turn of each poll. How many calls come, and in which order, is
        // left open here.
        step(12000);
        const std::string calls = asked();
        EXPECT_NE(calls.find("GetSettings 5"), std::string::npos) << calls;
        EXPECT_NE(calls.find("GetGames 1"), std::string::npos) << calls;
    }
}

TEST_F(AtTournaments, ATapIsMeantForTheTournamentThatTheFingerWasPutOn)
{
    registerLobby();
    answer("TournamentList.GetPlaying", FakeServer::result(QList{tour(1, 57), tour(2, 58)}));
    userDataArrive();
    const TestWindow window(app);
    app.navigator()->pushView(viewFactory<TournamentsList>());
    Notifier::facade().addMediator(std::make_shared<TournamentsMediator>());
    ASSERT_TRUE(until([&] { return qobject_cast<TournamentsList*>(app.navigator()->activeView()); }));
    auto* list = static_cast<TournamentsList*>(app.navigator()->activeView());
    Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, list);
    const QQuickItem* button = window.waitFor("register Cup 1");
    ASSERT_TRUE(button);
    const QPointF at = button->mapToScene({button->width() / 2, button->height() / 2});
    const Tour fuller = tour(1, 57);
    fuller->PlayersCount = 40;
    // First Cup 1 is still in row 0, now with 40 players, and the tap counts. Then Cup 1 is gone
    // and Cup 2 has moved up under the finger; the tap must register nobody, although a register
    // button is there.
    const struct {
        QList<Tour> tours;
        const char* players;
        const char* wish;
    } cases[] = {{{fuller, tour(2, 58)}, "40", "REGISTER_FOR_TOUR"}, {{tour(2, 58)}, "0", ""}};
    for (const auto& one : cases) {
        window.wait(1000);
        Heard heard({NotifConst::COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR});
        // The list is exchanged between press and release. The extra 400 ms take the row past its
        // pause for taps, so in the second case it is the change of tournament that stops the tap,
        // not the pause.
        window.clickAt(at, [&] {
            answer("TournamentList.GetPlaying", FakeServer::result(one.tours));
            list->refresh();
            ASSERT_TRUE(until([&] { return list->row(0)->playersText() == one.players; }));
            window.wait(400);
        });
        EXPECT_EQ(heard.take(), one.wish) << one.players;
    }
}

TEST_F(AtTournaments, TheListOpensAtTheScheduledOnesWhateverWasChosenLast)
{
    enter<TournamentsMediator, TournamentsList>()->chooseTab(3);
    Notifier::facade().dropMediator(TournamentsMediator::NAME);
    step(1000);
    asked();
    enter<TournamentsMediator, TournamentsList>();
    step(500);
    EXPECT_EQ(asked(), "GetPlaying 1");
}

TEST_F(AtTournaments, ATableIsOfferedToJoinOrToWatch)
{
    auto* view = openSimple();
    server.on("Game.GetSettings", [](const QVariantList& arguments) {
        const auto game = table(arguments[2].toInt(), 10, arguments[2].toInt());
        game->TourId = 5;
        game->Spectators = true;
        return FakeServer::result(RecordPtr(game));
    });
    // All rows are tapped before time moves on, so several questions are out at once and the popup
    // has to settle for one of them.
    const auto tap = [&](const QList<int>& rows) {
        for (const int row : rows)
            view->row(row)->tapped();
        step();
        const TableInfoPopup& popup = *view->gameInfo;
        return std::string(!popup.isOpen()   ? "closed"
                           : popup.isJoin()  ? "join"
                           : popup.isWatch() ? "watch"
                                             : "neither");
    };
    EXPECT_EQ(tap({3}), "neither") << "it is over";
    view->gameInfo->close();
    // Table 10 alone offers watching, as the check below shows, because his seat is at table 25.
    // Getting "join" here means that the second tap won.
    EXPECT_EQ(tap({0, 1}), "join") << "the last tap counts";
    view->gameInfo->close();
    EXPECT_EQ(tap({0}), "watch");
    asked();
    view->gameInfo->choose(TableInfoPopup::WATCH);
    EXPECT_EQ(asked(), "Watch 10");

    const Heard heard({NotifConst::COMMAND::JOIN_GAME});
    EXPECT_EQ(tap({1}), "join");
    view->gameInfo->choose(TableInfoPopup::JOIN);
    const SendLVOPtr request = heard.body(NotifConst::COMMAND::JOIN_GAME);
    EXPECT_EQ((QList{request->roomId, request->tourId, request->gameId}), (QList{7, 5, 25}));
}

TEST_F(AtTournaments, ATappedTableTurnsUntilItIsAnsweredOrLost)
{
    registerLobby();
    auto* view = openSimple();
    const TestWindow window(*view);
    // The first question is asked at 0 s, the second at 10 s, and neither is answered. At 35 s the
    // first has been given up, while the second has waited 25 s and still turns; at 45 s it is
    // given up too. The limit thus lies between 25 and 35 s.
    server.keepSilent("Game.GetSettings", 2);
    const auto turning = [&] {
        std::string rows;
        for (int i = 0; i < view->numOfTablesTotal; ++i)
            if (window.waitFor("tourTable" + QString::number(i))->property("awaited").toBool())
                rows += std::to_string(i);
        return rows;
    };
    EXPECT_EQ(turning(), "");
    view->row(1)->tapped();
    EXPECT_EQ(turning(), "1");
    step(10000);
    view->row(2)->tapped();
    step(25000);
    EXPECT_EQ(turning(), "2") << "only the first one is lost";
    step(10000);
    EXPECT_EQ(turning(), "");

    server.on("Game.GetSettings",
              [](const QVariantList&) { return FakeServer::result(RecordPtr(table(10, 10, 10))); });
    view->row(0)->tapped();
    step();
    EXPECT_EQ(turning(), "");
    EXPECT_TRUE(view->gameInfo->isOpen());
}

TEST_F(AtTournaments, AFinishedOneSendsNobodyToItsTables)
{
    // The same tournament in two states: in state 30 the note invites to tap a table, in state 50
    // it leads to the next tournaments with a link instead.
    const auto notes = [this](int state) {
        return open<JoinTournamentSimpleMediator, JoinTournamentSimple>(tour(5, 0, state))->notes();
    };
    EXPECT_TRUE(notes(30).startsWith("Tap a table"));
    EXPECT_TRUE(notes(50).startsWith("The next tournaments are in the <a"));
}

TEST_F(AtTournaments, WhoCanSitDownIsOfferedTheSeatAndToldItsFee)
{
    // The handler holds a reference to this variable, so each case changes the server's answer
    // just by setting it.
    bool admitsSpectators = true;
    server.on("Game.GetSettings", [&](const QVariantList& arguments) {
        const auto game = table(arguments[2].toInt(), 10, arguments[2].toInt());
        game->TourId = 5;
        game->Spectators = admitsSpectators;
        return FakeServer::result(RecordPtr(game));
    });
    // A player without a seat is offered one at table 10 in round 1 of an unofficial tournament.
    // Where spectators aren't admitted, he is offered it in an official one and in round 2 as
    // well. A seat of his own rules the offer out in each case.
    const struct {
        int officialId, round, state;
        bool hasSeat, isOffered;
        bool hasSpectators = true;
    } cases[] = {
        {0, 1, 10, false, true},        {0, 1, 40, false, false},        {0, 1, 10, true, false},
        {0, 2, 10, false, false},       {57, 1, 10, false, false},       {0, 1, 10, false, true, false},
        {0, 1, 10, true, false, false}, {57, 1, 10, false, true, false}, {57, 1, 10, true, false, false},
        {0, 2, 10, false, true, false}, {0, 2, 10, true, false, false}};
    registerLobby();
    for (const auto& c : cases) {
        const Tour opened = tour(5, c.officialId);
        opened->EntryFee = 50;
        opened->CurrentRound = c.round;
        ownTable = c.hasSeat ? 25 : 0;
        admitsSpectators = c.hasSpectators;
        auto* view = open<JoinTournamentSimpleMediator, JoinTournamentSimple>(opened);
        // Row 0 is table 10 and row 2 is table 40. His own seat, if he has one, is at table 25, so
        // he taps a table that isn't his.
        view->row(c.state == 10 ? 0 : 2)->tapped();
        step();
        TableInfoPopup& popup = *view->gameInfo;
        const TestWindow window(popup);
        EXPECT_EQ(bool(window.find("btnJoin")), c.isOffered) << &c - cases;
        EXPECT_EQ(bool(window.find("btnWatch")), c.hasSpectators) << &c - cases;
        EXPECT_EQ(popup.text().contains("Entry fee (coins): 50"), c.isOffered) << &c - cases;
    }
}

TEST_F(AtTournaments, AnOfficialOneAsksForItsRoundsWhenANewOneBegins)
{
    // Each round of official tournament 57 is a tournament of its own, 11 and 12. Both get the
    // same name here, so only the round tells them apart.
    const QList<Tour> rounds{tour(11, 57, 50), tour(12, 57, 20)};
    rounds[0]->RefOfficialTourRound = 1;
    rounds[1]->RefOfficialTourRound = 2;
    rounds[0]->Name = rounds[1]->Name = "Lantern Cup";
    registerLobby();
    answer("TournamentList.GetOfficialTourRounds", FakeServer::result(rounds));
    auto* view = open<JoinTournamentOfficialMediator, JoinTournamentOfficial>(tour(11, 57, 30));
    EXPECT_EQ(asked(), "GetOfficialSettings 57, GetOfficialTourRounds 57, GetGames 1");
    EXPECT_FALSE(view->seatsBoxVisible());
    // The server said 125 s, so a second later 124 s are left, written 0:02:04. Hours aren't
    // carried over into days: two days and 300 s give 48:05:00.
    step(1000);
    EXPECT_EQ(view->tourStartCountdown, "0:02:04");
    view->setTourStartSecLeft(2 * 86400 + 300);
    EXPECT_EQ(view->tourStartCountdown, "48:05:00");
    view->setTourStartSecLeft(0);
    EXPECT_EQ(view->tourStartCountdown, "") << "it has begun";
    view->setTourStartSecLeft(2);
    step(2000);
    EXPECT_EQ(view->tourStartCountdown, "");
    // The list of rounds isn't asked for again, since the current round is still the same.
    step(9100);
    EXPECT_EQ(asked(), "GetOfficialSettings 57, GetGames 1");

    // Settings of another official tournament, 58, arrive by the same notification and must not
    // touch this view.
    Notifier::notify(NotifConst::MODEL::TOURNAMENT::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS,
                     std::make_shared<TournamentModel>(tour(99, 58)));
    EXPECT_EQ(view->title(), "Cup 11");

    settings->CurrentRound = 2;
    step(10000);
    // Round 2 is tournament 12, whose tables are asked for as its round 1, hence 12/1. The link to
    // the seats instead names official id 57 and round 2.
    EXPECT_EQ(view->row(0)->gameName(), "12/1");
    EXPECT_TRUE(view->tourSeatsLink().contains("?TourId=57&round=2\""));
    EXPECT_EQ(view->state(), "Official_MultiRound");
    const TestWindow window(*view);
    EXPECT_EQ(window.find("cbtnRoundsList")->property("currentIndex").toInt(), 1)
        << "both have the same name";
}
