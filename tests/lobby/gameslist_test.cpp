/*
 * Drives the list of tables with its mediator, from the opening choice of mode and type to taking
 * a seat. The fixture answers the two list questions from tables and myTables at the time they are
 * asked, so a test changes these lists and then refreshes or lets the clock run. Answers, polling
 * and fading wait for the stepped clock, which lets a test look at the state in between. Some
 * tests work on the renderers directly, others put the screen into a window and click on it.
 */
#include "lobby/gameslist/gameslistmediator.h"

#include "lobby/entrance.h"
#include "lobby/registration.h"
#include "models/requests/answers.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/states.h"
#include "support/testwindow.h"

using namespace mj;

namespace {

namespace Mode = Enum::GameMode;

class GamesListTest : public AtEntrance
{
protected:
    // The tabs are offered before the user data arrive with TW as the usual type. The help flag is
    // shared by the tests of one process and is therefore turned off here.
    GamesListTest()
    {
        record->Settings = std::make_shared<UserSettingsDTO>();
        record->Settings->RatingId = Enum::GameType::TW;
        offer("<GameTypeTabs>0|10|70|20|30|40</GameTypeTabs>");
        CoreSettings::HELP_OVERLAYS.gamesList = false;
        userDataArrive();
        server.on("GameList.GetGames", [this](const QVariantList&) { return FakeServer::result(tables); });
        server.on("GameList.GetMyGames",
                  [this](const QVariantList&) { return FakeServer::result(myTables); });
    }

    // Both collections are forgotten first, or the old ones would outlive the new configuration.
    // An empty argument leaves the tabs element out, and then there is no choice of types.
    static void offer(const QByteArray& tabs)
    {
        PartnerSettings::forget();
        GameTypeTabsCollection::forget();
        CoreSettings::setConfig(
            "<config><channels><channel id='amf' endpoint='https://h/g'/></channels><pid>1</pid><pcfg>"
            "<GameTypes>20|10|70</GameTypes><GameTypesMax>10|20|30|40|70|80</GameTypesMax>" +
            tabs + "</pcfg></config>");
        PartnerSettings::getInstance().init();
    }
    // A screen that is still there is left first, so a test may open the list several times and
    // have one mediator at a time.
    GamesList* open(const QVariant& data = {})
    {
        if (screen) leave();
        Notifier::facade().addMediator(std::make_shared<GamesListMediator>(data));
        screen = new GamesList(app.navigator());
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, screen);
        step(20);
        return screen;
    }
    // Follows the way a screen goes: the mediator is dropped, the view is disabled, and only after
    // 220 ms does it leave the stage.
    void leave()
    {
        Notifier::facade().dropMediator(GamesListMediator::NAME);
        screen->setEnabled(false);
        step(220);
        screen->leaveStage();
    }
    // The seats are filled from East on with the ids 100, 101 and so on, so seated(1, 3) leaves
    // North free. More than four players would run past the array.
    static std::shared_ptr<OnlineGameDTO> seated(int gameId, int players, int state = States::Game::WAITING)
    {
        const auto table = AtServer::table(gameId, Enum::GameType::TW, state);
        table->Name = "Table " + QString::number(gameId);
        int* const seats[] = {&table->EastId, &table->SouthId, &table->WestId, &table->NorthId};
        for (int i = 0; i < players; ++i)
            *seats[i] = 100 + i;
        return table;
    }
    /// The ids of the tables in the order of the rows.
    std::string rows() const
    {
        QStringList ids;
        for (int i = 0; i < screen->rows()->rowCount(); ++i)
            ids << QString::number(row(i)->data()->gameID());
        return ids.join(' ').toStdString();
    }
    GameDataRenderer* row(int index) const
    {
        const auto row = screen->rows()->data(screen->rows()->index(index), Qt::UserRole);
        return qobject_cast<GameDataRenderer*>(row.value<QObject*>());
    }
    int requests() const { return server.count("GameList.GetGames") + server.count("GameList.GetMyGames"); }

    QList<std::shared_ptr<OnlineGameDTO>> tables;
    QList<std::shared_ptr<OnlineGameDTO>> myTables;
    QPointer<GamesList> screen;
};

TEST_F(GamesListTest, OpensWhereThePlayerIsAtHome)
{
    const struct {
        QVariant mode;
        int shown;
    } modes[] = {{0, Mode::School}, {3, Mode::MyGames}, {4, Mode::Fun}, {-1, Mode::Fun}, {{}, Mode::Fun}};
    for (const auto& c : modes)
        EXPECT_EQ(open(QVariantMap{{"mode", c.mode}})->selectedMode(), c.shown);
    EXPECT_EQ(screen->selectedType(), Enum::GameType::TW);
    EXPECT_EQ(screen->title(), "Fun games");

    // SM has no tab, so the choice falls on 0, the first of the tabs.
    record->Settings->RatingId = Enum::GameType::SM;
    userDataArrive();
    EXPECT_EQ(open()->selectedType(), 0);
    offer("");
    EXPECT_EQ(open()->selectedType(), Enum::GameType::CO);
    EXPECT_FALSE(screen->hasMultipleGameTypes());
}

TEST_F(GamesListTest, PutsTheTablesFirstThatNeedOneMore)
{
    open();
    // Table 0 has four seated, but one is a hidden bot, so it needs one more and joins 2 and 7,
    // which have three. Then come 3, 5 and 1 with two, one and none. Full ones stand last: 4 with
    // four and 6, whose rules need only three. Tables that are equal keep the order of the list.
    const int players[] = {4, 0, 3, 2, 4, 1, 3, 3};
    auto list = ModelList<OnlineGameModel>::empty();
    for (int i = 0; i < 8; ++i)
        list << std::make_shared<OnlineGameModel>(seated(i, players[i]));
    // Three fill this one.
    list[6]->dto()->GameTypeId = Enum::GameType::SM;
    // Who fills a seat for the server doesn't count.
    list[0]->dto()->NorthIsHiddenBot = true;
    Notifier::notify(NotifConst::MODEL::GAME::GET_LIST_SUCCESS, list);
    EXPECT_EQ(rows(), "0 2 7 3 5 1 4 6");
}

TEST_F(GamesListTest, DropsTheListOfAnEarlierChoice)
{
    open();
    server.on("GameList.GetGames", [](const QVariantList& arguments) {
        return FakeServer::result(QList{seated(arguments[2].toInt(), 1)});
    });
    // The refresh asks for TW and is overtaken by the choice of HK. Each answer holds one table
    // whose id is the type asked for, so only "10", the one for HK, may show.
    screen->act("refresh");
    screen->typeSelected({{"data", Enum::GameType::HK}});
    step(0);
    EXPECT_EQ(rows(), "") << "the list of the type before";
    step(20);
    EXPECT_EQ(rows(), "10");
    server.forgetCalls();
    step(30000);
    EXPECT_EQ(server.count("GameList.GetGames"), 1);
    screen->typeSelected({{"data", Enum::GameType::HK}});
    step(20);
    EXPECT_EQ(server.count("GameList.GetGames"), 1) << "nothing was changed";
}

TEST_F(GamesListTest, AsksInTimeAndNeverAfterItWasLeft)
{
    open();
    EXPECT_EQ(server.count("GameList.GetGames"), 1);
    EXPECT_EQ(server.count("GameList.GetMyGames"), 1);
    // Within 60 s there are two more questions for the list and three for his own games, that is
    // one every 30 s and one every 20 s.
    step(60000);
    EXPECT_EQ(server.count("GameList.GetGames"), 3);
    EXPECT_EQ(server.count("GameList.GetMyGames"), 4);
    EXPECT_EQ(server.calls().last().arguments.size(), 1);
    Notifier::notify(NotifConst::MODEL::GAME::JOIN_GAME_FAILED, JoinRefusal());
    EXPECT_EQ(server.count("GameList.GetGames"), 4) << "a table that refuses him isn't what the list says";

    server.forgetCalls();
    Notifier::notify(NotifConst::MEDIATOR::REFRESH_GAMETAB, GameTab{70, Mode::School});
    EXPECT_EQ(requests(), 0);
    Notifier::notify(NotifConst::MEDIATOR::REFRESH_GAMETAB, GameTab{70, Mode::Fun});
    EXPECT_EQ(requests(), 1);

    // Even a screen that is still there, fading, asks no more for its list.
    screen->setEnabled(false);
    step(35000);
    EXPECT_EQ(server.count("GameList.GetGames"), 1);
    leave();
    server.forgetCalls();
    step(60000);
    EXPECT_EQ(requests(), 0);
}

TEST_F(GamesListTest, SaysWhatItWaitsFor)
{
    tables = {seated(1, 2)};
    server.keepSilent("GameList.GetGames", 1);
    server.breakOff("GameList.GetMyGames");
    open();
    EXPECT_EQ(screen->listState(), "loading") << "only the look at his own games has failed";
    // Only the next question breaks off, which is why the refresh below is answered.
    server.breakOff("GameList.GetGames");
    open();
    EXPECT_EQ(screen->listState(), "failed");
    screen->act("refresh");
    EXPECT_EQ(screen->statusMessage(), "Loading…");
    step(10);
    EXPECT_EQ(screen->listState(), "full");
    EXPECT_EQ(screen->statusMessage(), "");
    // With rows on show a refresh is told by isRefreshing and not by "loading", and its failure
    // leaves the rows as they are.
    server.breakOff("GameList.GetGames");
    screen->act("refresh");
    EXPECT_TRUE(screen->property("isRefreshing").toBool());
    step(10);
    EXPECT_FALSE(screen->property("isRefreshing").toBool());
    EXPECT_EQ(screen->listState(), "full") << "what is shown stays";
    tables.clear();
    screen->switchMode(Mode::School);
    EXPECT_FALSE(screen->takesTap({})) << "a second tap would lead back";
    step(20);
    EXPECT_EQ(screen->statusMessage(), "There are no tables here yet.");
    EXPECT_EQ(screen->state(), "modeSchool");
}

TEST_F(GamesListTest, IsAskedForAgainWhenTheLineIsBack)
{
    registerLobby();
    tables = {seated(1, 2)};
    // The screen opens with the line lost and its question broken off; the return of the line
    // alone has to ask again, without a tap on tryAgain.
    Ui::instance().setLineLost(true);
    server.breakOff("GameList.GetGames");
    const TestWindow window(*open());
    ASSERT_TRUE(until([&] { return window.find("tryAgain"); }));
    Ui::instance().setLineLost(false);
    EXPECT_EQ(screen->listState(), "loading");
    step(10);
    EXPECT_EQ(screen->listState(), "full");
}

TEST_F(GamesListTest, SitsDownOnceForTwoTaps)
{
    tables = {seated(1, 2), seated(2, 2)};
    open();
    Heard heard{{NotifConst::COMMAND::JOIN_GAME}};
    row(0)->choose();
    // While this wish is held, a table is being waited for and further taps send nothing. Letting
    // go of it stands for a refusal, after which a tap counts again.
    Wish chosen = game->wishForTable();
    row(0)->choose();
    row(1)->choose();
    EXPECT_EQ(heard.take(), "JOIN_GAME");
    chosen = nullptr;
    row(0)->choose();
    EXPECT_EQ(heard.take(), "JOIN_GAME") << "the first one was refused";
}

TEST_F(GamesListTest, IsNotLeftForTheLobbyWhileTheChosenTableIsAwaited)
{
    Heard screens{{MConst::NAVIGATION::CHANGE_SCREEN}};
    tables = {seated(1, 2)};
    open();
    row(0)->choose();
    Wish chosen = game->wishForTable();
    screen->act(GamesList::BACK);
    EXPECT_EQ(screens.take(), "") << "the table would take him from there";
    chosen = nullptr;
    screen->act(GamesList::BACK);
    EXPECT_NE(screens.take(), "");

    chosen = game->wishForTable();
    // A wish keeps him here only for a while: after 4 s the way back is open although the wish is
    // still held.
    step(4000);
    screen->act(GamesList::BACK);
    EXPECT_NE(screens.take(), "") << "the answer may be lost";
}

TEST_F(GamesListTest, TouchesOnlyTheRowsThatChanged)
{
    for (int id = 1; id <= 6; ++id)
        tables << seated(id, 2);
    open();
    // Table 5 moves from row 4 to the top as a third player sits down, and its renderer has to go
    // with it, still expanded.
    GameDataRenderer* const moving = row(4);
    moving->toggle();
    row(0)->choose();
    int told = 0, rebuilt = 0;
    for (int i = 0; i < 6; ++i)
        QObject::connect(row(i), &GameDataRenderer::modelUpdated, screen, [&] { ++told; });
    QObject::connect(screen->rows(), &QAbstractItemModel::rowsInserted, screen,
                     [&](const QModelIndex&, int first, int last) { rebuilt += last - first + 1; });

    tables = {seated(1, 2), seated(2, 2), seated(7, 0), seated(4, 2), seated(5, 3), seated(6, 2)};
    tables[1]->Name = "Renamed";
    screen->act("refresh");
    step(10);
    EXPECT_EQ(rows(), "5 1 2 4 6 7");
    EXPECT_EQ(row(2)->tableName(), "Renamed");
    // The tables 1, 2, 4 and 6 keep their order, so just 5, at its new place, and 7, which is new,
    // are inserted.
    EXPECT_EQ(rebuilt, 2);
    EXPECT_LE(told, 3);
    EXPECT_EQ(row(0), moving);
    EXPECT_EQ(row(0)->state(), "expanded");
    EXPECT_EQ(row(1)->state(), "normal") << "the choice is over";

    // Whatever comes, the rows are those of the list.
    for (int seed = 1; seed < 200; ++seed) {
        tables.clear();
        // As each table has one player, the rows keep the server's order. Seed 1 gives 8, 2, 9, 3,
        // 11, 5, 12, 6 and 0, after the ids with the seed's remainder by 3 are left out. Seeds
        // divisible by 13 make every id 0: seed 13 sends table 0 twelve times, seed 39 sends none.
        for (int i = 0; i < 12; ++i)
            if (const int id = (i * seed * 7 + seed) % 13; id % 3 != seed % 3) tables << seated(id, 1);
        QStringList expected;
        for (const auto& table : tables)
            expected << QString::number(table->GameId);
        screen->act("refresh");
        step(10);
        ASSERT_EQ(rows(), expected.join(' ').toStdString()) << "seed " << seed;
    }
}

TEST_F(GamesListTest, EveryRowShowsItsTableWhenOtherRulesAreChosen)
{
    registerLobby();
    tables = {seated(1, 3), seated(2, 3), seated(3, 2), seated(4, 1)};
    // With type 0 the names carry their rules in front, as in "TW - Table 4". With one type chosen
    // they do not, which tells whether the reused delegates were filled anew.
    open()->typeSelected({{"data", 0}});
    const TestWindow window(*screen);
    ASSERT_TRUE(window.waitFor("=TW - Table 4"));
    // The delegates of tables that have gone wait to be used again.
    tables = {seated(5, 1)};
    screen->act("refresh");
    ASSERT_TRUE(window.waitFor("=TW - Table 5"));

    tables = {seated(6, 3), seated(7, 2), seated(8, 1)};
    screen->typeSelected({{"data", Enum::GameType::TW}});
    for (const char* name : {"=Table 6", "=Table 7", "=Table 8"})
        EXPECT_TRUE(window.waitFor(name)) << name;
}

TEST_F(GamesListTest, ATableThatHasJustComeToItsPlaceTakesNoTap)
{
    tables = {seated(1, 2), seated(2, 2), seated(3, 2)};
    open();
    // Long enough for the first rows to count as settled. Table 1 then stays where it is and takes
    // a tap, while 3 has moved up and 4 is new, which gives "ynn".
    step(600);
    tables = {seated(1, 2), seated(3, 2), seated(4, 2)};
    screen->act("refresh");
    step(10);
    ASSERT_EQ(rows(), "1 3 4");
    std::string taking;
    for (int i = 0; i < 3; ++i)
        taking += row(i)->takesTap({}) ? 'y' : 'n';
    EXPECT_EQ(taking, "ynn");
}

TEST_F(GamesListTest, TheWayBackTakesNoTapThatWasMeantForTheTableBeneathIt)
{
    registerLobby();
    const TestWindow window(*open());
    ASSERT_FALSE(window.find("rejoinPrompt"));
    myTables = {seated(1, 4, States::Game::PLAYING)};
    screen->act("updateMyGames");
    const QQuickItem* prompt = nullptr;
    ASSERT_TRUE(until([&] { return (prompt = window.find("rejoinPrompt")); }));
    const auto* host = prompt->property("host").value<View*>();
    EXPECT_TRUE(host && !host->takesTap({}));
}

TEST_F(GamesListTest, OpenDetailsStayWithTheirTable)
{
    tables = {seated(1, 2), seated(2, 2), seated(3, 2)};
    open();
    row(0)->toggle();
    // Table 1 loses a player and sinks to the last row; its open details have to follow it and not
    // stay with row 0, where 9 stands now.
    tables = {seated(9, 3), seated(2, 2), seated(3, 2), seated(1, 1)};
    screen->act("refresh");
    step(10);
    ASSERT_EQ(rows(), "9 2 3 1");
    EXPECT_EQ(row(0)->state(), "normal");
    EXPECT_EQ(row(3)->state(), "expanded");
}

TEST_F(GamesListTest, TheHelpLeavesTheTapsToWhatItShows)
{
    registerLobby();
    app.setBgVisible(false);
    TestWindow window(app);
    const QQuickItem* screenBeneath = window.add("import QtQuick\nMouseArea { property int taps; z: -1; "
                                                 "width: 1136; height: 640; onClicked: ++taps }");
    auto* help = new HelpOverlay("gamesList");
    QStringList raised;
    help->listen<ActionEvent>(ActionEvent::ACTION, help,
                              [&](ActionEvent& event) { raised << event.action(); });
    // The shown area reaches from 100 to 140 and from 200 to 220, so the click at (120, 210)
    // passes through its middle and raises nothing. The one at (800, 30) lies outside, is kept by
    // the help and raises "tap".
    help->show({QRectF(100, 200, 40, 20)});
    ASSERT_TRUE(window.waitFor("gotIt"));
    window.savePicture("phone-help.png");
    window.clickAt({120, 210});
    EXPECT_EQ(screenBeneath->property("taps"), 1);
    EXPECT_EQ(raised, QStringList());
    window.clickAt({800, 30});
    EXPECT_EQ(screenBeneath->property("taps"), 1);
    EXPECT_EQ(raised, QStringList{"tap"});
}

TEST_F(GamesListTest, RowsReadAsThePlayerExpects)
{
    const auto table = seated(1, 3);
    // 90000 s are 25 hours, hence "1 d 1 h".
    table->PlayTimeSec = 90000;
    GameAllDataRenderer row;
    row.setData(std::make_shared<OnlineGameModel>(table));
    EXPECT_EQ(row.tableName(), "TW - Table 1");
    EXPECT_EQ(row.gameTimer(), "1 d 1 h");
    EXPECT_EQ(row.roundsLabel(), "Quick game");
    EXPECT_EQ(row.currencyId(), Enum::CurrencyTypes::ReradeVuze);
    EXPECT_EQ(row.playerIcons(), 3);
    // The row reads the table when asked, so these changes show without another setData(). The
    // hidden bot in the west takes away one icon of three and its name; a practice table shows no
    // icons.
    table->RoundsCount = 4;
    table->IsMoney = table->WestIsHiddenBot = true;
    EXPECT_EQ(row.roundsLabel(), "4");
    EXPECT_EQ(row.currencyId(), Enum::CurrencyTypes::Usd);
    EXPECT_EQ(row.playerIcons(), 2);
    table->EastName = "Ann";
    table->SouthName = "Bob";
    table->WestName = "Bot";
    EXPECT_EQ(row.playerNames(), "Ann · Bob");
    table->PracticeLevel = 1;
    EXPECT_EQ(row.playerIcons(), 0);
}

TEST_F(GamesListTest, OffersTheLastGameThatGoesOn)
{
    using namespace States::Game;
    // Table 4 has stopped and 3 becomes a practice table, so 2 is the last one that goes on. It
    // belongs to a tournament, so the way back is a tournament seat and not a plain join.
    myTables = {seated(1, 4, PLAYING), seated(2, 4, PLAYING), seated(3, 4, PLAYING), seated(4, 4, STOPPED)};
    myTables[2]->PracticeLevel = 1;
    myTables[1]->TourId = 9;
    Heard heard{{NotifConst::COMMAND::JOIN_GAME, NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT}};
    open();
    EXPECT_EQ(screen->gameToReturnMessage(),
              "Your game “Table 2” is still going on. Do you want to return to it?");
    screen->act("rejoinGame");
    EXPECT_EQ(heard.take(), "TAKE_SEAT_TOURNAMENT");

    screen->declineRejoinGame();
    // Without table 2 the next look at his games, within 20 s, finds table 1. Having declined, he
    // isn't prompted again, but he can still go back by himself.
    myTables.removeAt(1);
    step(20000);
    EXPECT_EQ(screen->gameToReturn()->gameID(), 1);
    EXPECT_FALSE(screen->showRejoinPopup());
    screen->act("rejoinGame");
    EXPECT_EQ(heard.take(), "JOIN_GAME");
    myTables.clear();
    step(20000);
    screen->act("rejoinGame");
    EXPECT_EQ(heard.take(), "");
}

TEST_F(GamesListTest, ExplainsTheTabsUntilThePlayerHasGotIt)
{
    CoreSettings::HELP_OVERLAYS.gamesList = true;
    const auto overlay = [this]() -> HelpOverlay* {
        for (PopupView* popup : app.popupLayer()->all())
            if (auto* help = qobject_cast<HelpOverlay*>(popup)) return help;
        return nullptr;
    };
    open();
    EXPECT_TRUE(screen->typesOpen());
    EXPECT_FALSE(overlay());
    step(600);
    ASSERT_TRUE(overlay());
    // A tap closes the help but leaves the flag, so the next opening shows it again; after "gotIt"
    // the following visit no longer does.
    overlay()->act("tap");
    step(600);
    EXPECT_FALSE(overlay());
    EXPECT_TRUE(screen->typesOpen());

    open();
    step(600);
    ASSERT_TRUE(overlay());
    overlay()->act("gotIt");
    leave();
    step(600);
    EXPECT_FALSE(overlay());
    open();
    EXPECT_FALSE(screen->typesOpen());

    CoreSettings::HELP_OVERLAYS.gamesList = true;
    open();
    step(600);
    ASSERT_TRUE(overlay());
    // Choosing a type counts as understanding too: it closes the help and clears the flag.
    screen->typeSelected({{"data", Enum::GameType::CO}});
    step(600);
    EXPECT_FALSE(overlay());
    EXPECT_FALSE(CoreSettings::HELP_OVERLAYS.gamesList) << "he has found the choice";
}

TEST_F(GamesListTest, TablesThatMoveAsOneOpensTakeNoTapOnItsWay)
{
    registerLobby();
    device.setScreen("phone");
    tables = {seated(1, 2), seated(2, 1), seated(3, 1), seated(4, 1),
              seated(5, 1), seated(6, 1), seated(7, 1)};
    open()->setStyleName("phone");
    const TestWindow window(*screen);
    const auto taken = [&](const char* opened) {
        EXPECT_TRUE(window.waitFor(opened));
        step(1000);
        EXPECT_TRUE(window.click(opened));
        window.wait(50);
        std::string rows;
        for (int i = 0; i < 7; ++i)
            rows += screen->rows()->index(i, 0).data(Qt::UserRole).value<GameDataRenderer*>()->takesTap({})
                        ? '1'
                        : '0';
        return rows;
    };
    // Opening row 1 pushes down the rows beneath it, 2 to 6, while 0 and 1 stay in place. The same
    // rows move as it closes.
    EXPECT_EQ(taken("tableRow1"), "1100000");
    EXPECT_EQ(taken("tableRow1"), "1100000") << "it closes";
    // The details don't fit, so the list moves as a whole and no row takes a tap.
    EXPECT_EQ(taken("tableRow4"), "0000000") << "its details were below the edge";
}

TEST_F(GamesListTest, LeadsToATableByRealTouches)
{
    registerLobby();
    tables = {seated(1, 2), seated(2, 1)};
    Heard heard{{NotifConst::COMMAND::JOIN_GAME}};
    for (const QString style : {"phone", "tablet"}) {
        device.setScreen(style);
        Notifier::facade().addMediator(std::make_shared<GamesListMediator>());
        const auto list = makeView<GamesList>();
        list->setStyleName(style);
        const TestWindow window(*list);
        CoreSettings::HELP_OVERLAYS.gamesList = false;
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, list.get());

        // The phone has the types behind a button; the tablet shows them at once, so nothing is
        // clicked there.
        EXPECT_TRUE(style == "tablet" || window.click("cbtnGameTypes"));
        const QQuickItem* type = window.waitFor("gameType0");
        ASSERT_TRUE(type);
        EXPECT_TRUE(list->property("typesPlace")
                        .toRectF()
                        .contains(type->mapRectToScene(type->boundingRect()).center()))
            << "the first help points there";
        ASSERT_TRUE(window.click("gameType0"));
        EXPECT_TRUE(window.waitFor(style == "tablet" ? "=Table 1" : "=TW - Table 1"));
        ASSERT_TRUE(window.click("tableRow0"));
        EXPECT_TRUE(window.waitFor("=Rated: –"));
        ASSERT_TRUE(window.click("joinTable0"));
        EXPECT_EQ(heard.take(), "JOIN_GAME") << style.toStdString();
        for (const QString name : {"title", "switchMode", "refresh", "rules"}) {
            const QQuickItem* item = window.find(name);
            ASSERT_TRUE(item) << name.toStdString();
            EXPECT_FALSE(item->property("truncated").toBool()) << name.toStdString();
        }
        Notifier::facade().dropMediator(GamesListMediator::NAME);
    }
}

}

TEST_F(GamesListTest, EachVisitBeginsWithHisUsualRulesAndHisOwnGamesStayTogether)
{
    const int usual = open()->selectedType();
    // The type chosen next has to differ from the usual one, or the return to it would prove
    // nothing.
    ASSERT_NE(usual, Enum::GameType::CO);
    screen->typeSelected({{"data", Enum::GameType::CO}});
    step(20);
    EXPECT_EQ(open(QVariantMap{{"mode", Mode::Fun}})->selectedType(), usual);
    EXPECT_TRUE(screen->hasMultipleGameTypes());

    myTables = {seated(1, 4), seated(2, 4)};
    open(QVariantMap{{"mode", Mode::MyGames}});
    EXPECT_EQ(rows(), "1 2");
    EXPECT_FALSE(screen->hasMultipleGameTypes()) << "there is nothing to choose from";
}
