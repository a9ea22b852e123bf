/*
 * Tests the room where players wait between joining a table and the start of its game, against a
 * fake server. A test first fills in the join answer and the game state, then open() adds the
 * mediator, which fetches that state and shows the room; arrive() plays the part of the poll. The
 * outcome is read from the room, the shared game model, the notifications that Heard has caught
 * and the calls the server has counted. An answer from the server comes with step(), so what is
 * checked before it is the state while a request is on its way. The last tests use the table
 * search and the bare screen without the mediator.
 */
#include "gamescreen/waiting/waitinggamemobilemediator.h"

#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/popuplayer.h"
#include "controls/popups/zalert.h"
#include "gamescreen/registration.h"
#include "gamescreen/waiting/joininggame.h"
#include "models/requests/gamerequests.h"
#include "models/requests/playgamevo.h"
#include "models/user/user.h"
#include "remote/records/gamestatedto.h"
#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/states.h"
#include "support/heard.h"
#include "support/messagewords.h"
#include "support/testwindow.h"

using namespace mj;

namespace {

namespace Status = Enum::GameUserStatus;
using NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED;

/// Ann, user 1, has joined table 5; users 2 to 4 may be there before her.
class WaitingRoom : public AtServer
{
protected:
    // Logs user 1 in first, so that the room can tell which of the people at the table is the
    // viewer. The state starts out waiting and without users; the tests add them before open().
    WaitingRoom()
    {
        registerGameScreen();
        const auto me = std::make_shared<UserInfoStoreDTO>();
        me->UserId = 1;
        answer("User.GetInfo", FakeServer::result(RecordPtr(me)));
        user->getInfo("key");
        step();
        state->GameId = 5;
        state->StateId = States::Game::WAITING;
        state->LastPeak = 40;
        state->Settings = table(5);
    }

    // Adds a user to the state's list and, if a wind is given, names him in the matching seat of
    // the state's settings too. Nothing is replaced: a second call with the same id lists him
    // twice, so tests that go round in a loop empty GameUsers first.
    void present(int id, int status, const QString& wind = {})
    {
        const auto one = std::make_shared<GameUserInfoDTO>();
        one->UserId = id;
        one->Name = QString("User %1").arg(id);
        one->StateId = status;
        one->Side = wind;
        state->GameUsers << one;
        OnlineGameDTO& seats = *state->Settings;
        // The conditional picks the seat itself, and the id is assigned to it. A wind other than
        // e, s and w ends up in the north.
        if (!wind.isEmpty())
            (wind == "e"   ? seats.EastId
             : wind == "s" ? seats.SouthId
             : wind == "w" ? seats.WestId
                           : seats.NorthId) = id;
    }
    // Users 1 to count sit down in the order east, south, west, north, so user 1, the viewer, has
    // the east. More than four would get an empty wind and so no seat.
    void seated(int count)
    {
        for (int id = 1; id <= count; ++id)
            present(id, Status::PLAYER, QString("eswn").mid(id - 1, 1));
    }
    // Can be called again in the same test for a fresh room. The joined game and the server's
    // answer are put in place before the mediator is added, and step() then lets the answer come
    // in.
    void open()
    {
        game->_joinedGame = std::make_shared<OnlineGameModel>(joinAnswer);
        answer("Game.GetGameState", FakeServer::result(RecordPtr(state)));
        Notifier::facade().addMediator(std::make_shared<WaitingGameMobileMediator>(&app));
        step();
    }
    /// One answer of the poll; each message is {user, type, text}.
    void arrive(const QList<std::tuple<int, QString, QString>>& messages)
    {
        auto list = ModelList<GameMessageModel>::empty();
        for (const auto& [userId, type, text] : messages) {
            const auto record = std::make_shared<GameMessageDTO>();
            record->UserId = userId;
            record->Type = messageType(type);
            record->Message = text;
            list << std::make_shared<GameMessageModel>(record);
        }
        // The whole list goes out as one notification, as one answer of the poll would, so a test
        // can check what the room makes of several messages at once.
        Notifier::notify(NotifConst::COMMAND::GAMES::HISTORY_UPDATED, list);
    }
    // Throws when no room is open, so that a test fails there instead of going on with a null
    // pointer. Fetch the room anew after each open() rather than keep the reference.
    WaitingGame& room() const
    {
        for (PopupView* popup : app.popupLayer()->all())
            if (auto* room = qobject_cast<WaitingGame*>(popup)) return *room;
        throw Failure("no waiting room is open");
    }
    // The rows in the order in which they are shown, each as "name: status", so that one
    // comparison covers the order, the names and the seats.
    std::string listed() const
    {
        QStringList rows;
        for (const QObject* row : room().gridDP())
            rows << row->property("uName").toString() + ": " + row->property("uStatus").toString();
        return rows.join(", ").toStdString();
    }
    /// What the owner's open menu has.
    std::string offered() const
    {
        QStringList choices;
        // Without an open menu there are no items and the result is an empty string, which the
        // tests use to check that the menu has closed.
        for (const QVariant& item : room().actMenu())
            choices << item.toMap()["data"].toString();
        return choices.join(' ').toStdString();
    }
    // The loop runs to the end, so the latest call of that name wins. Its first three arguments
    // are cut off and only what follows them is compared; without such a call the list is empty.
    QVariantList lastCall(const QString& name) const
    {
        QVariantList arguments;
        for (const auto& call : server.calls())
            if (call.name == name) arguments = call.arguments.mid(3);
        return arguments;
    }

    MApplication app;
    // An object apart from state->Settings, though both describe table 5, so a test can name a
    // seat in one and leave it out of the other. The joined game's model holds this same record: a
    // change to it after open() is seen by the open room.
    const std::shared_ptr<OnlineGameDTO> joinAnswer = table(5);
    const std::shared_ptr<GameStateDTO> state = std::make_shared<GameStateDTO>();
};

TEST_F(WaitingRoom, HidesNoQuestionThatIsOpenAlready)
{
    PopupView call;
    call.setKind(PopupKind::StepsAside);
    call.open(&app, true);
    open();
    // The room has been opened later but goes below the popup that was there before it.
    EXPECT_EQ(app.popupLayer()->all(), (QList<PopupView*>{&room(), &call}));
}

TEST_F(WaitingRoom, FollowsTheTableAndHandsOverWhatCameAfterTheStart)
{
    // The answer to the join knew nothing of these two seats.
    present(2, Status::PLAYER, "w");
    present(1, Status::PLAYER, "s");
    Heard heard({NotifConst::GAM::START, NotifConst::GAM::STOP, ENTER_GAME_JOINED,
                 NotifConst::MEDIATOR::SAVE_RECENT_CONTACT});
    open();
    // User 2 comes first because he is first in the state's list; the viewer gets no place of
    // honour.
    EXPECT_EQ(listed(), "User 2: Seated · West, User 1: Seated · South");
    EXPECT_EQ(game->messageID(), 40);
    EXPECT_TRUE(heard.has(NotifConst::GAM::START));

    // User 9 has never joined, so his message raises an error. It must be caught for that message
    // alone, since those after it in the same batch still have to count.
    expectCaught("the user 9 is not at the table");
    // A JOIN carries id, name and status between bars. A TAKE_SEAT begins with the wind, and its
    // sixth field is the name of the guild, here Owls.
    arrive({{3, "JOIN", "3|Cid|participant"},
            {9, "TAKE_SEAT", "n|10|1|de|0||0||"},
            {3, "TAKE_SEAT", "e|10|1|de|7|Owls|500||"},
            {0, "turn", "1"},
            {5, "JOIN", "5|Eve|player"},
            {2, "LEAVE_GAME_USER", ""}});
    EXPECT_EQ(listed(), "User 1: Seated · South, Cid: Seated · East, Eve: Watching");
    EXPECT_EQ(game->getPlayerByID(3)->Guild()->Name, "Owls");
    // Lets the time pass in which a row that has just moved ignores taps. Only then does Fay
    // arrive, so the refusal checked below comes from her arrival and not from the batch before.
    step(Arrival::EyeMs);
    // Fay is seated and goes before those who only watch, which pushes Eve from row 2 to row 3.
    arrive({{6, "JOIN", "6|Fay|participant"}, {6, "TAKE_SEAT", "w|10|1|||||"}});
    EXPECT_EQ(listed(), "User 1: Seated · South, Cid: Seated · East, Fay: Seated · West, Eve: Watching");
    const auto takesTap = [this](int row) { return static_cast<View*>(room().gridDP()[row])->takesTap({}); };
    EXPECT_TRUE(takesTap(0));
    EXPECT_FALSE(takesTap(3)) << "the finger may have been on its way to who stood there";
    EXPECT_FALSE(room().startButtonEnabled());
    // The JOIN comes under the negative id -4, while the seat is taken under 4. With him all four
    // seats are filled, though only three players can be seen in the list.
    arrive({{-4, "JOIN", "4|Bot|participant"}, {4, "TAKE_SEAT", "n|10|1|||||"}});
    EXPECT_TRUE(room().startButtonEnabled()) << "a hidden bot counts";
    EXPECT_EQ(room().gridDP().size(), 4) << "and is not listed";
    EXPECT_EQ(room().freeSeats(), 0) << "though his seat is taken";

    // Forgets what was heard so far, so that the count at the end covers the start alone.
    heard.take();
    arrive({{0, "GAME_STATE", "30"}, {0, "START_GAME", ""}, {0, "deal", "1"}, {5, "LEAVE_GAME_USER", ""}});
    const auto handedOver = heard.body(ENTER_GAME_JOINED).movesArray;
    // GAME_STATE and START_GAME are used up by the room; the deal and Eve's leaving, which came
    // after the start, are handed on unplayed. That is why user 5 can still be found.
    ASSERT_EQ(handedOver.size(), 2);
    EXPECT_EQ(handedOver[0]->type(), 26);
    EXPECT_TRUE(game->getUserByID(5)) << "what follows the start is the game's to play";
    EXPECT_TRUE(game->isStarted());
    EXPECT_EQ(heard.all().size(), 5) << "the poll stops, the game is entered, three contacts are kept";
}

TEST_F(WaitingRoom, FindsTheSeatsWhereverTheServerNamesThem)
{
    // The three places that can name the seats: the settings inside the state, the Side of each
    // user, and the answer to the join. In each round just one of them does so, for a waiting
    // table and for a running one, six cases in all.
    enum Source { State, OwnSides, Join };
    for (const int stateId : {States::Game::WAITING, States::Game::PLAYING})
        for (const Source source : {State, OwnSides, Join}) {
            SCOPED_TRACE(QString("%1 %2").arg(stateId).arg(source).toStdString());
            game->clearForNewGame();
            state->StateId = stateId;
            state->GameUsers = {};
            seated(2);
            // seated() has filled both the users' sides and the settings. The sides are blanked
            // here and the settings replaced below, unless they are the source on trial.
            for (const auto& user : state->GameUsers)
                if (source != OwnSides) user->Side = QString();
            if (source != State) state->Settings = table(5);
            // The join answer is shared by all rounds, so its seats have to be set back to 0 when
            // it is not the source.
            joinAnswer->EastId = source == Join ? 1 : 0;
            joinAnswer->SouthId = source == Join ? 2 : 0;
            open();
            // He may be told what he is after he has sat down.
            arrive({{2, "CHANGE_STATE_GAME_USER", "2"}});
            const GameUserPtr player = game->getPlayerByID(2);
            EXPECT_EQ(player->location() + player->realside(), "ss");
            EXPECT_TRUE(game->getPlayerByID(1)->isInGame()) << "she has just come";
            if (stateId == States::Game::WAITING) {
                EXPECT_TRUE(player->isInGame()) << "nobody has left yet";
            }
        }
}

TEST_F(WaitingRoom, WhoLosesHisSeatIsSeatedNoMore)
{
    seated(4);
    // What holds for the viewer after each way of losing the seat: three players remain, one seat
    // is free, and he may take it again, since he is still in the room.
    const auto stands = [this] {
        EXPECT_FALSE(game->whereabouts.hasSeat());
        EXPECT_FALSE(room().startButtonEnabled());
        EXPECT_EQ(game->playersCount(), 3);
        EXPECT_EQ(room().freeSeats(), 1);
        EXPECT_TRUE(room().takePlaceButtonEnabled());
    };
    const struct {
        const char *type, *text, *reason;
    } cases[] = {{"CHANGE_STATE_GAME_USER", "3", "Game.Waiting.SeatLost"},
                 {"LEAVE_GAME_USER", "auto", "Game.Waiting.SeatLost"},
                 {"LEAVE_GAME_USER", "owner", "Game.Waiting.Dropped"}};
    // Each case starts over from the same full table. The text of a LEAVE_GAME_USER decides the
    // words: "owner" tells him that he was dropped, "auto" only that the seat is lost.
    for (const auto& [type, text, reason] : cases) {
        game->clearForNewGame();
        open();
        EXPECT_TRUE(room().startButtonEnabled());
        arrive({{1, type, text}});
        stands();
        ASSERT_EQ(ZAlert::openAlerts().size(), 1);
        EXPECT_EQ(ZAlert::openAlerts()[0]->message(), Res::getValue(reason));
        ZAlert::removeAll();
    }
    // The seat is asked for once, whoever comes meanwhile.
    room().act(WaitingGame::TAKE_PLACE);
    arrive({{5, "JOIN", "5|Eve|spectator"}});
    EXPECT_FALSE(room().takePlaceButtonEnabled());
}

TEST_F(WaitingRoom, ShowsACrowdAtOnceAndAsksOnceWhoseTheTableIsNow)
{
    seated(2);
    open();
    server.forgetCalls();
    int shown = 0;
    // Counts how often the room redraws its list. The 101 messages below come in one batch and may
    // cause one redraw.
    QObject::connect(&room(), &WaitingGame::usersChanged, [&] { ++shown; });
    QList<std::tuple<int, QString, QString>> crowd;
    for (int id = 10; id < 60; ++id)
        crowd << std::tuple(id, "JOIN", QString("%1|Guest|participant").arg(id))
              << std::tuple(id, "LEAVE_GAME_USER", "");
    // This name has a bar and a line break in it. The name is what lies between the first bar and
    // the last one, so the status is still read as participant; the line break is shown as a
    // space.
    arrive(crowd << std::tuple(7, "JOIN", "7|Gus|\n|participant"));
    EXPECT_EQ(shown, 1);
    EXPECT_TRUE(QString::fromStdString(listed()).contains("Gus| : "));
    EXPECT_EQ(game->getUserByID(7)->stateId(), Status::PARTICIPANT);
    // Fifty people have left, and any of them might have been the owner, yet the settings are
    // asked for once for the whole batch.
    EXPECT_EQ(server.count("Game.GetSettings"), 1);
    // Who sits down at a table without an owner may be given it.
    game->_joinedGame->dto()->OwnerId = 0;
    arrive({{7, "TAKE_SEAT", "e|0|0|"}});
    EXPECT_EQ(server.count("Game.GetSettings"), 2);
    // User 7 is at the table and becomes the owner. The answers after that name nobody (0) and
    // somebody who is not there (99), and neither takes the table away from him.
    for (const int owner : {7, 0, 99}) {
        const auto table = std::make_shared<OnlineGameDTO>();
        table->GameId = game->_joinedGame->gameID();
        table->OwnerId = owner;
        Notifier::notify(NotifConst::MODEL::GAME::RET_GET_GAME_SETTINGS,
                         std::make_shared<OnlineGameModel>(table));
        EXPECT_EQ(game->_joinedGame->ownerID(), 7);
    }
}

TEST_F(WaitingRoom, FetchesOnlyThePicturesInSight)
{
    const auto fetched = [this] { return server.count("Ivaduv.GetUserCharacters"); };
    for (int id = 10; id < 60; ++id)
        present(id, Status::SPECTATOR);
    const TestWindow window(app);
    open();
    const QQuickItem* first = window.waitFor("=User 10");
    ASSERT_TRUE(first);
    // Of the fifty spectators only the four whose rows are in sight have their pictures fetched.
    // Rows come into sight as the window draws them, hence the wait.
    EXPECT_TRUE(until([&] { return fetched() == 4; }));

    const QPointF start = first->mapToScene({0, first->height()});
    // Drags the list up by 120 pixels, which brings some more rows into sight. The upper limit of
    // ten shows that the rest are still left alone.
    window.drag(start + QPointF(0, 100), start - QPointF(0, 20));
    EXPECT_TRUE(until([&] { return fetched() > 4; }));
    EXPECT_LT(fetched(), 10);
}

TEST_F(WaitingRoom, LeadsOutWhomTheTableHasNothingToShow)
{
    Heard heard({NotifConst::COMMAND::GAMES::EXIT_GAME, ENTER_GAME_JOINED});
    present(1, Status::PARTICIPANT);
    // One alert with the given reason, then the exit. As ENTER_GAME_JOINED is listened for as
    // well, the single word also proves that the game was not entered.
    const auto isLedOut = [&](const char* reason) {
        ASSERT_EQ(ZAlert::openAlerts().size(), 1);
        EXPECT_EQ(ZAlert::openAlerts()[0]->message(), Res::getValue(reason));
        ZAlert::removeAll();
        EXPECT_EQ(heard.take(), "EXIT_GAME");
    };
    open();
    // He is led out in three situations: the game starts while he has no seat, it is running
    // already when he comes, or the state has no settings. The last has words of its own.
    arrive({{0, "START_GAME", ""}});
    isLedOut("Game.Waiting.NoSeat");
    state->StateId = States::Game::PLAYING;
    open();
    isLedOut("Game.Waiting.NoSeat");
    state->Settings = nullptr;
    open();
    isLedOut("Failed.Table");
}

TEST_F(WaitingRoom, AGuestAsksTheOwnerForASeatAndHearsWhoThatIs)
{
    // With HostSeat the owner gives out the seats. User 2 owns the table, so the viewer can't sit
    // down himself and has to ask.
    joinAnswer->HostSeat = true;
    joinAnswer->OwnerId = 2;
    present(2, Status::PLAYER, "e");
    present(1, Status::PARTICIPANT);
    TestWindow window(app);
    open();
    EXPECT_FALSE(room().takePlaceButtonEnabled());
    window.savePicture("guest.png");
    ASSERT_TRUE(window.click("btnRequest"));
    EXPECT_FALSE(room().btnRequestEnabled()) << "it is on its way";
    EXPECT_EQ(server.count("Game.RequestSeat"), 1);
    step();
    // The server has now made him a requester. The button stays off, for the request is still
    // before the owner.
    arrive({{1, "CHANGE_STATE_GAME_USER", "1"}});
    EXPECT_FALSE(room().btnRequestEnabled());

    // These settings name no owner. The room asks for them when user 2, who was the owner, leaves.
    const auto now = table(5);
    answer("Game.GetSettings", FakeServer::result(RecordPtr(now)));
    arrive({{2, "LEAVE_GAME_USER", ""}});
    step();
    EXPECT_TRUE(room().btnRequestEnabled()) << "whom he has asked is gone";
    now->OwnerId = 1;
    answer("Game.GetSettings", FakeServer::result(RecordPtr(now)));
    // Another leaving makes the room ask for the settings again, and this time they name the
    // viewer as the owner. He then has nobody to ask and may sit down at once.
    arrive({{3, "LEAVE_GAME_USER", ""}});
    step();
    EXPECT_FALSE(room().btnRequestEnabled());
    EXPECT_TRUE(room().takePlaceButtonEnabled()) << "the seats are his to give";
    EXPECT_TRUE(until([&] { return !room().takesTap({}); })) << "it has come to another button's place";
}

TEST_F(WaitingRoom, LetsThoseStartWhoMay)
{
    using namespace Enum::GameType;
    // Four at an HK table may start whoever owns it, and three may not, even with the owner among
    // them. SM is full with three. At an AM table three are enough if the viewer owns it and no
    // money is played for; with four neither matters. At a tournament's table he can't start at
    // all, though it is full and his own.
    const struct {
        int type, players, owner, tourId;
        bool isMoney, mayStart;
    } cases[] = {{HK, 4, 2, 0, false, true}, {HK, 3, 1, 0, false, false}, {SM, 3, 2, 0, false, true},
                 {AM, 3, 1, 0, false, true}, {AM, 3, 2, 0, false, false}, {AM, 3, 1, 0, true, false},
                 {AM, 4, 2, 0, true, true},  {HK, 4, 1, 8, false, false}};
    Notifier::facade().addProxy(std::make_shared<TournamentProxy>());
    for (const auto& c : cases) {
        joinAnswer->GameTypeId = c.type;
        joinAnswer->OwnerId = c.owner;
        joinAnswer->TourId = c.tourId;
        joinAnswer->IsMoney = c.isMoney;
        // seated() only adds, so the users of the case before have to go first.
        state->GameUsers = {};
        seated(c.players);
        open();
        // The difference of the two pointers is the index of the case and tells which one has
        // failed.
        EXPECT_EQ(room().startButtonEnabled(), c.mayStart) << &c - cases;
    }
}

TEST_F(WaitingRoom, OffersTheStartAgainWhenItWasRefusedOrLost)
{
    seated(4);
    open();
    answer("Game.Start", FakeServer::error(999));
    // First the server refuses the start, then the call itself breaks off. Both times somebody
    // joins before step() brings the outcome, and that must not switch the button on again too
    // early.
    for (const bool isLost : {false, true}) {
        if (isLost) server.breakOff("Game.Start");
        room().act(WaitingGame::START);
        arrive({{5, "JOIN", "5|Eve|spectator"}});
        EXPECT_FALSE(room().startButtonEnabled());
        step();
        EXPECT_TRUE(room().startButtonEnabled()) << isLost;
    }
    game->leave(7, 5);
    EXPECT_FALSE(room().startButtonEnabled()) << "he is leaving";
}

TEST_F(WaitingRoom, OffersASeatAgainWhenItWasRefusedOrLost)
{
    present(1, Status::PARTICIPANT);
    open();
    answer("Game.TakeSeat", FakeServer::error(999));
    for (const bool isLost : {false, true}) {
        if (isLost) server.breakOff("Game.TakeSeat");
        room().act(WaitingGame::TAKE_PLACE);
        // A new id in the second round, as user 5 is in the room already and would not be a
        // newcomer.
        arrive({{isLost ? 6 : 5, "JOIN", "5|Eve|spectator"}});
        EXPECT_FALSE(room().takePlaceButtonEnabled()) << "others may come meanwhile";
        step();
        EXPECT_TRUE(room().takePlaceButtonEnabled()) << isLost;
    }
}

TEST_F(WaitingRoom, TheOwnersMenuClosesWhenItsUserLeavesOrSitsDown)
{
    joinAnswer->HostSeat = true;
    joinAnswer->OwnerId = 1;
    seated(2);
    present(3, Status::REQUESTER);
    open();
    // Rows count from 0: row 1 is user 2, who sits in the south.
    room().userSelected(1);
    arrive({{5, "JOIN", "5|Eve|spectator"}});
    EXPECT_FALSE(room().actMenu().isEmpty()) << "others may come and go";
    // In one batch user 2 leaves and Eve takes his seat. A drop names the wind and not the person,
    // so a click in a menu left open would put Eve out.
    arrive({{2, "LEAVE_GAME_USER", ""}, {5, "TAKE_SEAT", "s|10|1|||||"}});
    room().seatMenu_Click(WaitingGame::DROP_PLAYER);
    EXPECT_EQ(server.count("Game.OwnerDrop"), 0) << "the seat is Eve's now";

    // Row 2 is user 3, who has asked for a seat. East and south are taken, so west and north are
    // on offer. When he sits down by himself, the menu has lost its purpose.
    room().userSelected(2);
    ASSERT_EQ(offered(), "w n cancel");
    arrive({{3, "TAKE_SEAT", "w|10|1|||||"}});
    EXPECT_EQ(offered(), "");
}

TEST_F(WaitingRoom, TheOwnerGivesOnlySeatsThatAreFree)
{
    joinAnswer->HostSeat = true;
    joinAnswer->OwnerId = 1;
    seated(2);
    present(3, Status::REQUESTER);
    // East and south are taken in both cases. SM is played by three and has no north to give, so
    // the west is all that remains there.
    for (const auto& [type, seats] :
         {std::pair(Enum::GameType::SM, "w cancel"), {Enum::GameType::HK, "w n cancel"}}) {
        joinAnswer->GameTypeId = type;
        open();
        room().userSelected(1);
        EXPECT_EQ(room().menuHeading(), "User 2");
        room().userSelected(2);
        EXPECT_EQ(offered(), seats);
        EXPECT_FALSE(room().menuHeading().isEmpty()) << "the winds alone don't say what they are for";
    }
    // The north is still free, but the menu closes as a whole instead of keeping a choice that no
    // longer holds.
    arrive({{4, "JOIN", "4|Dan|participant"}, {4, "TAKE_SEAT", "w|10|1|||||"}});
    EXPECT_EQ(offered(), "") << "the west is somebody's now";
}

TEST_F(WaitingRoom, StartsPracticeByItselfAndEntersARunningGameByItsSnapshot)
{
    seated(4);
    // A practice table that is full starts without a tap. EC is chosen because it has no rule
    // tips: with them the start would wait until they are closed.
    joinAnswer->PracticeLevel = 1;
    joinAnswer->GameTypeId = Enum::GameType::EC;
    open();
    EXPECT_EQ(server.count("Game.Start"), 1);

    Heard heard({ENTER_GAME_JOINED});
    // A deal without a START_GAME before it counts as the start too. The room must go over to the
    // game and not wait for a message that will not come.
    arrive({{0, "deal", "1"}});
    EXPECT_EQ(heard.take(), "ENTER_GAME_JOINED") << "the state had counted the start, and didn't say so";
    EXPECT_FALSE(game->isStarted());
    EXPECT_EQ(game->whereabouts.place(), Whereabouts::Playing);

    state->StateId = States::Game::PLAYING;
    // The settings still have user 1 in the east. Where the two differ, the user's own side
    // counts.
    state->GameUsers[0]->Side = "n";
    open();
    // The snapshot already contains what has been played, so no moves are handed over with it.
    EXPECT_TRUE(heard.body(ENTER_GAME_JOINED).movesArray.isEmpty());
    EXPECT_FALSE(game->isStarted());
    EXPECT_EQ(game->getPlayerByID(1)->realside(), "n");
}

TEST_F(WaitingRoom, LooksElsewhereWhenAGameForTwoRunsWithoutItsHands)
{
    using NotifConst::COMMAND::GAMES::PLAY_A_GAME;
    seated(2);
    // The type is set in the state's settings, and the search for another game must ask for that
    // same type.
    state->Settings->GameTypeId = Enum::GameType::AS;
    state->StateId = States::Game::PLAYING;
    Heard heard({PLAY_A_GAME, ENTER_GAME_JOINED, NotifConst::GAM::START});
    open();
    EXPECT_EQ(heard.body(PLAY_A_GAME).gameTypeId, Enum::GameType::AS);
    // Neither ENTER_GAME_JOINED nor START may be heard: the room is not to enter this game, nor to
    // begin polling it.
    EXPECT_EQ(heard.take(), "PLAY_A_GAME");
}

TEST_F(WaitingRoom, AsksWhoWasLeftStandingWhetherHeWantsToWatch)
{
    // Since the table admits spectators, he is asked whether he wants to stay, where otherwise he
    // would be led out.
    joinAnswer->Spectators = true;
    present(1, Status::PARTICIPANT);
    const Heard heard({ENTER_GAME_JOINED});
    open();
    EXPECT_TRUE(room().takePlaceButtonEnabled());
    // Begins to listen only after open(), so the START of the first poll is not among what is
    // heard.
    Heard polls({NotifConst::GAM::START, NotifConst::GAM::STOP});
    arrive({{0, "START_GAME", ""}});
    EXPECT_EQ(polls.take(), "STOP START") << "the server hears of him while he thinks";
    // A message that comes while he thinks must neither close the question nor answer it for him.
    arrive({{2, "LEAVE_GAME_USER", ""}});
    EXPECT_TRUE(room().showJoinAsSpectatorConfirmation());
    EXPECT_TRUE(heard.all().isEmpty());
    room().act(WaitingGame::JAS_JOIN);
    EXPECT_TRUE(heard.has(ENTER_GAME_JOINED));
    EXPECT_FALSE(game->isStarted());
}

TEST_F(WaitingRoom, TheOwnerSeatsAndDropsByTouch)
{
    // A row that is missing counts as unmarked, so the helper can be given the result of a wait
    // directly.
    const auto marked = [](const QQuickItem* row) {
        const auto* mark = row ? row->findChild<QQuickItem*>("menuMark") : nullptr;
        return mark && mark->isVisible();
    };
    joinAnswer->HostSeat = true;
    joinAnswer->OwnerId = 1;
    seated(2);
    present(3, Status::REQUESTER);
    present(4, Status::SPECTATOR);
    CoreSettings::HELP_OVERLAYS.gameType10 = false;
    TestWindow window(app);
    open();
    EXPECT_TRUE(marked(window.waitFor("waitingUser2"))) << "she waits for his tap";
    EXPECT_FALSE(marked(window.waitFor("waitingUser0"))) << "he can't drop himself";
    EXPECT_FALSE(marked(window.waitFor("waitingUser3")));
    ASSERT_TRUE(window.click("waitingUser1"));
    ASSERT_TRUE(window.click("seatMenu_dropPlayer"));
    // The drop names the seat. No message about it arrives in this test, so user 2 stays listed
    // and the south stays taken.
    EXPECT_EQ(lastCall("Game.OwnerDrop"), QVariantList{"s"});
    // A long name makes the heading of the menu as tall as it may get; the last choice still has
    // to be inside the window.
    game->getUserByID(3)->setUserName("Wilhelmina_Wonnemond_1987");
    ASSERT_TRUE(window.click("waitingUser2"));
    const QQuickItem* last = window.waitFor("seatMenu_cancel");
    ASSERT_TRUE(last);
    EXPECT_LE(last->mapToScene({0, last->height()}).y(), window.view().height());
    ASSERT_TRUE(window.click("seatMenu_w"));
    EXPECT_EQ(lastCall("Game.OwnerSeat"), (QVariantList{3, "w"}));
    room().userSelected(3);
    EXPECT_EQ(offered(), "") << "nothing can be done with a spectator";

    // The open room reads the owner from this shared record, so the viewer loses his menu without
    // another message.
    joinAnswer->OwnerId = 2;
    room().userSelected(1);
    EXPECT_TRUE(room().actMenu().isEmpty());
}

TEST_F(WaitingRoom, InvitesWhereAFriendFindsASeat)
{
    // Three are seated and one has only asked, so the north is free and a friend could have it.
    seated(3);
    present(4, Status::REQUESTER);
    state->StateId = States::Game::READYTOSTART;
    open();
    EXPECT_TRUE(room().canInvite());
    arrive({{4, "TAKE_SEAT", "n"}});
    EXPECT_FALSE(room().canInvite());
    // All four seats are taken now, and from here on the state of the game alone decides whether
    // to invite.
    arrive({{1, "GAME_STATE", "20"}});
    EXPECT_TRUE(room().canInvite()) << "others make room while it waits";
    arrive({{1, "GAME_STATE", "30"}});
    EXPECT_FALSE(room().canInvite());
}

TEST_F(WaitingRoom, TellsOfTheTournamentThatItsTableBelongsTo)
{
    const auto tournament = [](int officialId, const char* name) {
        const auto record = std::make_shared<TournamentDTO>();
        record->RefOfficialTourId = officialId;
        record->Name = name;
        return std::make_shared<TournamentModel>(record);
    };
    const auto tours = std::make_shared<TournamentProxy>();
    Notifier::facade().addProxy(tours);
    tours->setJoinedTournament(tournament(5, "Second round"));
    joinAnswer->TourId = 8;
    // The joined tournament refers to the official one with id 5. If the official one last joined
    // has that id too, its name is the heading; if it has 4, it is another event and the
    // tournament's own name is used.
    for (const auto& [playedLast, told] : {std::pair(5, "Lantern Cup"), {4, "Second round"}}) {
        tours->setJoinedOfficialTournament(tournament(playedLast, "Lantern Cup"));
        open();
        EXPECT_TRUE(room().heading().startsWith(told)) << told;
    }
}

TEST_F(WaitingRoom, KeepsATournamentsTablesFreshUntilItCloses)
{
    const auto tours = std::make_shared<TournamentProxy>();
    Notifier::facade().addProxy(tours);
    tours->setJoinedTournament(std::make_shared<TournamentModel>(std::make_shared<TournamentDTO>()));
    tours->joinedTournament()->dto()->EntryFeeCurrencyId = Enum::CurrencyTypes::GoldenCoin;
    const auto info = std::make_shared<TGamesInfoStoreDTO>();
    info->StartSecLeft = 90;
    // Six tables, of which one is left out of the count: the room tells 2 waiting, 1 playing and 2
    // finished, which makes 5.
    for (const int gameState : {10, 30, 45, 60, 0, 25}) {
        info->Games << std::make_shared<TournamentGameDTO>();
        info->Games.last()->GameStateId = gameState;
    }
    answer("Tournament.GetGames", FakeServer::result(RecordPtr(info)));
    joinAnswer->TourId = 8;
    const TestWindow window(app);
    open();
    EXPECT_EQ(room().kind(), "SitNGo");
    EXPECT_TRUE(room().canInvite());
    joinAnswer->TourRound = 2;
    EXPECT_FALSE(room().canInvite()) << "the winners of the last round have the seats";
    // The tables are asked for every five seconds and not on opening, so just before that the
    // count is still a dash.
    step(4900);
    EXPECT_EQ(room().tablesCountOfficial(), "-");
    const auto facts = room().facts();
    EXPECT_TRUE(std::ranges::any_of(facts, [](const QVariant& fact) {
        return fact.toMap()["currency"] == Enum::CurrencyTypes::GoldenCoin;
    })) << "the fee has its own currency";

    // Looks in the notice for a part of the text, but among the facts for a value that is equal to
    // it. Both are read anew at each call, so changes to the tournament's record show at once.
    const auto tells = [&](const char* text) {
        return room().notice().contains(text) ||
               std::ranges::any_of(room().facts(),
                                   [&](const QVariant& fact) { return fact.toMap()["value"] == text; });
    };
    const auto& tour = tours->joinedTournament()->dto();
    // Four tables of four make the 16 players that the notice asks for.
    tour->TablesCount = 4;
    tour->StateId = Enum::Tournament::State::PREPARING;
    EXPECT_TRUE(tells("16 players") && tells("Waiting for players"));
    tour->StateId = Enum::Tournament::State::READY_TO_START;
    EXPECT_FALSE(tells("16 players")) << "all are seated";
    tour->StateId = Enum::Tournament::State::PLAYING;
    EXPECT_FALSE(tells("16 players") || tells("Playing"))
        << "a table of a later round waits for its own four";
    // 6.1 seconds have passed. The answer came after 5 and said 90, so 88.9 are left, shown as 89,
    // which is 0:01:29.
    step(1200);
    EXPECT_EQ(room().tablesCountOfficial(), "5(2/1/2)");
    EXPECT_EQ(room().tourStartCountdown(), "0:01:29");
    tour->RefOfficialTourId = 5;
    joinAnswer->DeclarePoints = 3;
    EXPECT_TRUE(tells("Tables · 2 waiting · 1 playing · 2 finished") && tells("5"));
    EXPECT_FALSE(tells("Minimum points")) << "there is no room beside the countdown";
    room().setTourStartCountdown("");
    EXPECT_TRUE(tells("2 finished\nMinimum points"));
    tour->RefOfficialTourId = 0;
    // The second answer says 90 once more. Taken at its word it would start the clock again;
    // instead it runs on from 88.9 to 83.9, shown as 1:24.
    step(5000);
    EXPECT_EQ(room().tourStartCountdown(), "0:01:24") << "the same answer doesn't set the clock back";
    // The call at 15 seconds is lost and the one at 20 brings the 900. 1.1 seconds later 898.9 are
    // left, shown as 0:14:59.
    server.breakOff("Tournament.GetGames");
    info->StartSecLeft = 900;
    step(10000);
    EXPECT_EQ(room().tourStartCountdown(), "0:14:59") << "a lost answer is made up for";
    EXPECT_TRUE(window.find("startTimerBox"));
    tour->StateId = Enum::Tournament::State::PREPARING;
    room().setTourModel(tours->joinedTournament());
    EXPECT_FALSE(window.find("startTimerBox")) << "it starts with the last player";
    Res::getInstance().setLoadedLang("zh_CN");
    room().setTakePlaceButtonEnabled(true);
    room().setTourModel(tours->joinedTournament());
    EXPECT_TRUE(window.waitFor("=坐满16人即开赛。\n本桌至少3分才能胡牌。")) << "each fits into its line";
    // Without the mediator the polling must end: the calls at 5, 10, 15 and 20 seconds, the lost
    // one among them, remain the only four.
    Notifier::facade().dropMediator(WaitingGameMobileMediator::NAME);
    step(20000);
    EXPECT_EQ(server.count("Tournament.GetGames"), 4);
}

TEST_F(WaitingRoom, ShowsTheRuleTipsUntilTheyAreNotWanted)
{
    TestWindow window(app);
    // Opens a fresh room and waits a little over two seconds, since the tips come with a delay.
    // Gives null if they have not come.
    const auto tipsCome = [&] {
        open();
        step(2100);
        deliverEvents();
        return window.find("ruleTips");
    };
    joinAnswer->HostSeat = true;
    joinAnswer->OwnerId = 1;
    joinAnswer->Name = QString(40, 'H');
    seated(2);
    // The window and the Ui are told the same size, or the layout would go by the old one; the
    // short wait lets it settle.
    const auto resize = [&](const QSize& size) {
        window.resize(size);
        Ui::instance().setWindowSize(size);
        window.wait(100);
    };
    // The tips come up in a window of twice the height and then have to fit when it shrinks: they
    // may not reach down over the start button.
    resize({device.size.width(), 2 * device.size.height()});
    ASSERT_TRUE(tipsCome());
    resize(device.size);
    const QQuickItem* tips = window.find("ruleTips");
    EXPECT_LE(tips->mapToScene({0, tips->height()}).y(), window.find("btnStartGame")->mapToScene({}).y());
    window.wait(700);
    const QPoint edge = tips->mapToScene({-1, 0}).toPoint();
    const QImage picture = window.picture();
    // Looks at 60 pixels in the column just left of the tips. The table's name is 40 letters long
    // and runs behind them, so a dark pixel here would be a letter cut in half.
    for (int y = edge.y() + 20; y < edge.y() + 80; ++y)
        ASSERT_GT(picture.pixelColor(edge.x(), y).lightness(), 200)
            << "they cut through a letter of the name";
    room().userSelected(1);
    EXPECT_TRUE(until([&] { return !window.find("ruleTips"); })) << "they cover the owner's menu";
    // Closing the tips the first time leaves them to come again. The second time the box is
    // ticked, which brings up one bubble, and from then on they stay away.
    for (const bool never : {false, true}) {
        ASSERT_TRUE(tipsCome());
        ASSERT_TRUE(!never || window.click("cbDoNotShowAgain"));
        EXPECT_EQ(BubbleTip::shown().size(), never);
        ASSERT_TRUE(window.click("closeTips"));
        ASSERT_TRUE(until([&] { return !window.find("ruleTips"); }));
    }
    EXPECT_FALSE(tipsCome());
    joinAnswer->GameTypeId = Enum::GameType::EC;
    EXPECT_FALSE(tipsCome()) << "this variant has none";
    // The tick counts for one type of game only, so another type that has tips still shows them.
    joinAnswer->GameTypeId = Enum::GameType::CO;
    EXPECT_TRUE(tipsCome());
    Notifier::facade().dropMediator(WaitingGameMobileMediator::NAME);
    EXPECT_TRUE(until([&] { return !window.find("ruleTips"); }));
}

TEST_F(WaitingRoom, PracticeBeginsWhenItsTipsHaveBeenRead)
{
    seated(4);
    joinAnswer->PracticeLevel = 1;
    TestWindow window(app);
    open();
    // A whole minute goes by without a start. Closing the tips is what sets it off, not the time.
    step(60000);
    deliverEvents();
    EXPECT_EQ(server.count("Game.Start"), 0);
    ASSERT_TRUE(window.click("closeTips"));
    step();
    EXPECT_EQ(server.count("Game.Start"), 1);
}

TEST_F(WaitingRoom, TheSearchTakesTheCheapestTableThatLacksOnePlayer)
{
    using namespace Enum::GameType;
    // Fills the first seats with made-up ids. There are only three to fill, so players must not be
    // more than 3.
    const auto offer = [](int id, int type, int players, double fee, const QString& name = "x") {
        const auto one = table(id, type);
        int* const seats[] = {&one->EastId, &one->SouthId, &one->WestId};
        for (int i = 0; i < players; ++i)
            *seats[i] = 100 + i;
        one->EntryFee = fee;
        one->Name = name;
        return std::make_shared<OnlineGameModel>(one);
    };
    ModelList<OnlineGameModel> tables;
    tables << offer(1, HK, 2, 0) << offer(2, HK, 3, 200) << offer(3, HK, 3, 50) << offer(4, HK, 3, 50)
           << offer(5, SM, 3, 0) << offer(6, SM, 2, 9) << offer(7, RCR, 3, 0)
           << offer(8, JM, 3, 5, "Ari Ari");
    // For HK, table 1 lacks two players and table 2 costs 200; tables 3 and 4 both cost 50, and
    // the first of them wins. For SM, table 5 is full with its three, so table 6 is taken. Nothing
    // is offered for TW, which gives 0.
    for (const auto& [type, id] : {std::pair(HK, 3), {SM, 6}, {RCR, 8}, {TW, 0}}) {
        const auto best = TableSearch::best(tables, type);
        EXPECT_EQ(best ? best->gameID() : 0, id) << type;
    }

    answer("GameList.GetGames", FakeServer::result(QVariantList()));
    const Heard heard({NotifConst::COMMAND::JOIN_GAME});
    const TableSearch search(*offer(9, HK, 2, 50));
    step(3100);
    answer("GameList.GetGames", FakeServer::result(QList{tables[1]->dto()}));
    step(3000);
    EXPECT_FALSE(heard.has(NotifConst::COMMAND::JOIN_GAME)) << "it costs more than the table where he waits";
    answer("GameList.GetGames", FakeServer::result(QList{tables[2]->dto()}));
    step(20000);
    // The search asks at once and then every three seconds. The calls at 0 and 3 find nothing, the
    // one at 6 finds a table for 200, and the one at 9 finds table 3, which costs the same 50 as
    // his own. After that it stops, though time goes on.
    EXPECT_EQ(server.count("GameList.GetGames"), 4);
    EXPECT_EQ(heard.body(NotifConst::COMMAND::JOIN_GAME)->gameId, 3);
}

TEST_F(WaitingRoom, TheSearchLeadsNobodyAwayFromATableThatHasFilled)
{
    const auto nearlyFull = table(2, Enum::GameType::HK);
    nearlyFull->EastId = 100;
    nearlyFull->SouthId = 101;
    nearlyFull->WestId = 102;
    answer("GameList.GetGames", FakeServer::result(QList{nearlyFull}));
    const Heard heard({NotifConst::COMMAND::JOIN_GAME});

    const auto own = table(1, Enum::GameType::HK);
    own->EastId = 1;
    // Asks at once, while the viewer is still alone at his table. By the time the answer offers
    // table 2, his own has filled up, and the offer must be dropped.
    const TableSearch fromOneThatFills{OnlineGameModel(own)};
    seated(4);
    for (const auto& player : state->GameUsers)
        game->addPlayer(std::make_shared<GameUserInfoModel>(player));
    own->SouthId = 2;
    own->WestId = 3;
    own->NorthId = 4;
    // A search from a table that is full already doesn't ask at all, so the single call counted
    // below is the first one's.
    const TableSearch fromAFullOne{OnlineGameModel(own)};
    step(20000);
    EXPECT_EQ(server.count("GameList.GetGames"), 1);
    EXPECT_FALSE(heard.has(NotifConst::COMMAND::JOIN_GAME));
}

TEST_F(WaitingRoom, AsAScreenOfItsOwnItIsDrawnAndAnswers)
{
    for (const char* style : {"phone", "tablet"}) {
        JoiningGame screen;
        screen.setStyleName(style);
        // Adds user 1 to the list again in each round, which does no harm as only the first entry
        // is shown.
        seated(1);
        screen.displayJoinedUsers({std::make_shared<GameUserInfoModel>(state->GameUsers[0])});
        screen.setStartButtonEnabled(true);
        screen.setGameTypeName("Hong Kong");
        screen.setTourStartCountdown("0:42");
        int starts = 0;
        screen.listen(GameEvent::START, &screen, [&](Event&) { ++starts; });
        const TestWindow window(screen);
        EXPECT_TRUE(window.waitFor("=User 1 · Seated"));
        EXPECT_TRUE(window.click("btnStartGame"));
        EXPECT_EQ(starts, 1);
        screen.displayMinPtsWarnBox("At least 8 points");
        EXPECT_TRUE(window.waitFor("warnBox"));
        window.savePicture("joining.png");
        // An empty text takes the warning away.
        screen.displayMinPtsWarnBox("");
        EXPECT_FALSE(window.find("warnBox"));
        QVariant wish;
        // The bare screen does nothing about a request itself: it sends an event whose data name
        // the action, and the listener has to act on it.
        screen.listen<EventExt>(EventExt::SUBMIT, &screen, [&](EventExt& event) { wish = event.data(); });
        screen.requestClicked();
        EXPECT_EQ(wish.toMap().value("action"), "request");
    }
}

}
