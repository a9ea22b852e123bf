/*
 * Checks the questions that the lobby asks about money and tables: what is missing for a purchase,
 * whether an expensive table is really wanted, and whether to go back to a running game. open()
 * adds the mediator and returns the popup it has put up, the test presses a button by its name,
 * and heard tells which notifications followed. Nothing here carries out REMOVE_POPUP, so a popup
 * can be pressed several times, and drop() has to end it before the next one is opened.
 */
#include "lobby/entrance.h"
#include "lobby/popups/joinconfirmationmediator.h"
#include "lobby/popups/notenoughmediator.h"
#include "lobby/popups/returntogamemediator.h"

#include "session/game/jointable.h"
#include "settings/vocabulary/events.h"

using namespace mj;

namespace {

class PopupsTest : public AtEntrance
{
protected:
    // Returns the first popup of the layer, or null if that is of another class. One left over
    // from before would be returned in place of the new one, which is why drop() insists on an
    // empty layer.
    template <class M, class V>
    V* open(const QVariant& params)
    {
        Notifier::facade().addMediator(std::make_shared<M>(&app, params));
        return qobject_cast<V*>(app.popupLayer()->all().value(0));
    }
    /// Closes it as the command would.
    void drop(const QString& name)
    {
        Notifier::facade().dropMediator(name);
        EXPECT_TRUE(app.popupLayer()->all().isEmpty());
        // Empties the record as well, so the next question doesn't start with what this one has
        // sent.
        heard.take();
    }

    Heard heard{{NotifConst::COMMAND::CASHIER_SHOW, NotifConst::COMMAND::NOT_ENOUGH_REMOVE,
                 NotifConst::COMMAND::REMOVE_POPUP, NotifConst::COMMAND::JOIN_GAME,
                 NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT, NotifConst::COMMAND::GAMES::PLAY_AGAIN}};
};

TEST_F(PopupsTest, WhatIsMissingLeadsToItsPageOfTheCashier)
{
    const struct {
        QString type, icon, page;
    } cases[] = {
        {"reradeVuze", "VodazeZoridBig", "410"},
        {"goldenCoin", "VerariZeredPNG.png", "406"},
        {"money", "moneyBig.png", "403"},
        {"gameItem", "GameItemsAllIcon", "409"},
        {"vipMembership", "", "405"},
    };
    // Each type has its own icon and page of the cashier; "goldenCoin", for example, leads to page
    // 406. The texts are compared with Res::UNDEF too, since a missing one would otherwise pass as
    // not empty.
    for (const auto& c : cases) {
        auto* popup = open<NotEnoughMediator, NotEnough>(QVariant::fromValue(NotEnoughVO{c.type, 5}));
        EXPECT_EQ(popup->iconName(), c.icon);
        for (const QString& text :
             {popup->caption(), popup->text(), popup->btnSubmitLabel(), popup->btnCloseLabel()})
            EXPECT_TRUE(!text.isEmpty() && text != Res::UNDEF.str()) << qPrintable(c.type);
        popup->act("close");
        EXPECT_EQ(heard.take(), "NOT_ENOUGH_REMOVE");
        popup->act("submit");
        EXPECT_EQ(heard.body(NotifConst::COMMAND::CASHIER_SHOW).subTab, c.page);
        EXPECT_EQ(heard.take(), "ShowCashierPopUpCommand NOT_ENOUGH_REMOVE");
        drop(NotEnoughMediator::NAME);
    }
    // The type is matched with regard to case. "goldencoin" is unknown, so caption and label stay
    // empty, and submitting closes the popup without opening the cashier.
    auto* popup = open<NotEnoughMediator, NotEnough>(QVariant::fromValue(NotEnoughVO{"goldencoin", 5}));
    EXPECT_EQ(popup->caption() + popup->btnCloseLabel(), "");
    popup->act("submit");
    EXPECT_EQ(heard.take(), "NOT_ENOUGH_REMOVE");
}

TEST_F(PopupsTest, AnExpensiveTableIsJoinedWhenConfirmed)
{
    record->Account->Chips = 1000;
    userDataArrive();
    const auto request = std::make_shared<SendLVO>();
    request->roomId = 7;
    request->gameId = 11;
    request->entryFee = 600;
    // Each call opens a popup on the same request object, so the flag set further down reaches the
    // next one.
    const auto ask = [&] {
        return open<JoinConfirmationMediator, JoinConfirmation>(QVariant::fromValue(request));
    };
    // With 1000 chips and a fee of 600, the first line shows the balance as "1,000" and the second
    // the fee. Closing sends nothing to the server.
    auto* popup = ask();
    EXPECT_TRUE(popup->lblLine0.contains("1,000"));
    EXPECT_TRUE(popup->lblLine1.contains("600"));
    popup->click("close");
    EXPECT_EQ(heard.body(NotifConst::COMMAND::REMOVE_POPUP).med, JoinConfirmationMediator::NAME.str());
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
    EXPECT_EQ(server.count("Game.Join"), 0);
    popup->click("join");
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
    // The call to the server goes out a little after the tap, so the count is taken after a short
    // step.
    step(10);
    EXPECT_EQ(server.count("Game.Join"), 1);
    drop(JoinConfirmationMediator::NAME);

    // With this flag the mediator doesn't join by itself but passes room and game on with
    // PLAY_AGAIN. The count of Game.Join therefore stays at the 1 from before.
    request->playAgaing = true;
    ask()->click("join");
    const auto again = heard.body(NotifConst::COMMAND::GAMES::PLAY_AGAIN).playAgain;
    EXPECT_EQ(again.gameId, 11);
    EXPECT_EQ(again.roomId, 7);
    EXPECT_EQ(heard.take(), "PLAY_AGAIN REMOVE_POPUP");
    step(10);
    EXPECT_EQ(server.count("Game.Join"), 1);
    drop(JoinConfirmationMediator::NAME);

    // Without a request there is nothing to confirm. The constructor throws, and it must do so
    // without leaving a popup behind.
    EXPECT_THROW(JoinConfirmationMediator(&app, {}), Failure);
    EXPECT_TRUE(app.popupLayer()->all().isEmpty());
}

TEST_F(PopupsTest, AnOpenQuestionAboutATableTurnsToTheOneThatHasComeSince)
{
    const auto first = std::make_shared<OnlineGameModel>(table(11, 10, 30));
    const auto second = std::make_shared<OnlineGameModel>(table(12, 10, 30));
    // Sends a second request to a question that is already open and then agrees. The popup object
    // stays the same but has to count as not yet seen; act() reaches it all the same, so the test
    // can check which table the answer is for.
    const auto turnsTo = [&](View* popup, const Name& question, const QVariant& params, const char* yes) {
        Notifier::notify(NotifConst::COMMAND::SHOW_POPUP, {.med = question, .params = params});
        EXPECT_FALSE(popup->arrival.isSeen()) << "a tap that is on its way was meant for the other";
        popup->act(yes);
    };
    turnsTo(open<ReturnToGameMediator, ReturnToGame>(QVariant::fromValue(first)), ReturnToGameMediator::NAME,
            QVariant::fromValue(second), "rejoinGame");
    EXPECT_EQ(heard.body(NotifConst::COMMAND::JOIN_GAME)->gameId, 12);
    drop(ReturnToGameMediator::NAME);

    turnsTo(open<JoinConfirmationMediator, JoinConfirmation>(QVariant::fromValue(joinRequest(*first))),
            JoinConfirmationMediator::NAME, QVariant::fromValue(joinRequest(*second)), "join");
    step(10);
    EXPECT_EQ(server.count("Game.Join"), 1);
    // One call has been counted, and its third argument is the game. It must be 12, the table that
    // came later, and not 11, for which the popup was opened.
    for (const auto& call : server.calls())
        EXPECT_TRUE(call.name != "Game.Join" || call.arguments.value(2).toInt() == 12);
    drop(JoinConfirmationMediator::NAME);
}

// The offer is for game 11 while he waits for a seat at table 5. If game 5 begins with him as a
// player, the offer is withdrawn; if he is a mere spectator, it has to survive both the change of
// screen and the start.
TEST_F(PopupsTest, TheWayBackToHisGameStaysWhenOneThatHeOnlyWatchesBegins)
{
    for (const int status : {Enum::GameUserStatus::SPECTATOR, Enum::GameUserStatus::PLAYER}) {
        // He may still hope for a seat there.
        game->whereabouts.join(std::make_shared<OnlineGameModel>(table(5)));
        game->whereabouts.become(Enum::GameUserStatus::REQUESTER);
        open<ReturnToGameMediator, ReturnToGame>(
            QVariant::fromValue(std::make_shared<OnlineGameModel>(table(11, 10, 30))));
        game->whereabouts.become(status);
        MApplication::closeWith(Until::Screen);
        Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, {});
        EXPECT_EQ(heard.take(), status == Enum::GameUserStatus::PLAYER ? "REMOVE_POPUP" : "");
        drop(ReturnToGameMediator::NAME);
    }
}

TEST_F(PopupsTest, AGameThatGoesOnTakesThePlayerBack)
{
    // Offers the way back to game 11, as a plain game for 0 and as part of a tournament otherwise.
    // The names record and game inside hide the fixture's members; the Wish further down comes
    // from the member.
    const auto ask = [&](int tourId) {
        const auto record = table(11, 10, 30);
        record->Name = "Ann’s <b>table</b>";
        record->EntryFee = 50;
        record->IsMyGame = true;
        const auto game = std::make_shared<OnlineGameModel>(record);
        game->setTourId(tourId);
        return open<ReturnToGameMediator, ReturnToGame>(QVariant::fromValue(game));
    };
    auto* popup = ask(0);
    Wish other = game->wishForTable();
    popup->act("rejoinGame");
    EXPECT_EQ(heard.take(), "") << "it stays until the other table has answered";
    other = nullptr;
    // The message keeps the tags of the name as they were typed.
    EXPECT_TRUE(popup->gameToReturnMessage().contains("Ann’s <b>table</b>"));
    popup->act("rejoinGame");
    const auto request = heard.body(NotifConst::COMMAND::JOIN_GAME);
    ASSERT_TRUE(request);
    EXPECT_EQ(request->roomId, 7);
    EXPECT_EQ(request->gameId, 11);
    EXPECT_EQ(request->entryFee, 50);
    EXPECT_TRUE(request->isMyGame);
    EXPECT_EQ(heard.take(), "JOIN_GAME") << "the offer stands until he is there";
    // Asking for the table doesn't close the offer, as the attempt may fail. Arriving there does.
    Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME, nullptr);
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
    drop(ReturnToGameMediator::NAME);

    // With a tournament the same button asks for the seat through TAKE_SEAT_TOURNAMENT, and no
    // JOIN_GAME is sent.
    ask(3)->act("rejoinGame");
    EXPECT_EQ(heard.body(NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT)->tourId, 3);
    EXPECT_EQ(heard.take(), "TAKE_SEAT_TOURNAMENT");
    drop(ReturnToGameMediator::NAME);

    // Unlike the confirmation of a join, this question opens even without a game. Its message is
    // empty and agreeing does nothing, but declining still closes it.
    popup = open<ReturnToGameMediator, ReturnToGame>({});
    EXPECT_EQ(popup->gameToReturnMessage(), "");
    popup->act("rejoinGame");
    EXPECT_EQ(heard.take(), "");
    popup->act("declineRejoinGame");
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
}

}
