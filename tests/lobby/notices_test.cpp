/*
 * Puts up the questions and news that reach a player unasked, such as invitations, new tournament
 * rounds and offers to return, and checks what becomes of them in the lobby and at a table. A test
 * adds a mediator to the facade, the mediator opens its popup in the popup layer of app, and the
 * test then drives it through act(), taps, notifications or passing time. What comes out is read
 * from the popup, from the calls that the fake server counts, or from heard, which records
 * notifications until take() empties it. Popups close on REMOVE_POPUP just where a Closer has been
 * added; elsewhere the test drops the mediator itself.
 */
#include "entrance.h"

#include "controls/popups/bubbletip.h"
#include "controls/popups/popuplayer.h"
#include "lobby/popups/archivelinkpopupmediator.h"
#include "lobby/popups/emailconfirmpopupmediator.h"
#include "lobby/popups/invitationpopupmediator.h"
#include "lobby/popups/notenoughmediator.h"
#include "lobby/popups/returntogamemediator.h"
#include "lobby/popups/tournewroundmediator.h"
#include "models/requests/qelerrormessage.h"
#include "session/game/jointable.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/config/partnersettings.h"
#include "settings/vocabulary/states.h"

using namespace mj;

namespace {

/// As the shell does it.
struct Closer : Mediator {
    // Without this mediator REMOVE_POPUP is merely recorded and the popup stays open. Some tests
    // rely on that to press a second button on the same popup, so add a Closer just where the
    // popup has to be gone afterwards.
    Closer()
        : Mediator("closer")
    {
        on(NotifConst::COMMAND::REMOVE_POPUP,
           [](const PopupRequest& request) { facade().dropMediator(request.med); });
    }
};

class AtNotices : public AtEntrance
{
protected:
    AtNotices()
    {
        // The tournament's settings come through this proxy and the handler below, which makes up
        // a name from the last argument. A request for tournament 5 is answered with "Cup 5", and
        // that is how the tests tell from a popup's text which round it is about.
        Notifier::facade().addProxy(std::make_shared<TournamentProxy>());
        server.on("Tournament.GetSettings", [](const QVariantList& arguments) {
            const auto tournament = std::make_shared<TournamentDTO>();
            tournament->TourId = arguments.last().toInt();
            tournament->Name = QString("Cup %1").arg(tournament->TourId);
            return FakeServer::result(RecordPtr(tournament));
        });
    }

    template <class V>
    V* shown()
    {
        // Gives null when the layer is empty, and also when its first popup is of another class.
        // EXPECT_FALSE(shown<V>()) therefore doesn't prove that no popup is open at all.
        return qobject_cast<V*>(app.popupLayer()->all().value(0));
    }
    // Puts up an invitation from Bob to table 3 in room 7 and returns its popup, or null if the
    // mediator has decided not to show it. The game given is what the server answers about that
    // table; null makes the server refuse with an error. As the server is handed the pointer, a
    // test can alter the record afterwards and invite with it again.
    InvitationPopup* invite(const std::shared_ptr<OnlineGameDTO>& game)
    {
        // An invitation still open is answered as Unanswered when its mediator is dropped. This
        // has to come before answers is cleared, or that answer would be counted for the new
        // invitation.
        Notifier::facade().dropMediator(InvitationPopUpMediator::NAME);
        answer("Game.GetSettings", game ? FakeServer::result(RecordPtr(game)) : FakeServer::error(500));
        const auto invitation = std::make_shared<InvitationLVO>();
        invitation->fromPlayerId = 42;
        invitation->fromPlayerName = "Bob";
        invitation->roomID = 7;
        invitation->gameID = 3;
        answers.clear();
        QObject::connect(invitation.get(), &InvitationLVO::answered, &listener,
                         [this](InvitationLVO::Answer answer) { answers << answer; });
        Notifier::facade().addMediator(
            std::make_shared<InvitationPopUpMediator>(&app, QVariant::fromValue(invitation)));
        // The mediator asks for the table's settings first, so the popup can't be expected before
        // the reply has had time to arrive.
        step();
        return shown<InvitationPopup>();
    }

    /// To the last invitation.
    QList<InvitationLVO::Answer> answers;
    // The context of the connections made in invite(). It is declared after answers and thus
    // destroyed before it, which cuts the connections while the list they append to still exists.
    QObject listener;
    Heard heard{{NotifConst::COMMAND::REMOVE_POPUP, NotifConst::COMMAND::JOIN_GAME,
                 NotifConst::COMMAND::GAMES::EXIT_GAME, NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT}};
};

}

// Goes through the ways an invitation can end: accepted, declined by button, declined by the back
// key, and overtaken by a table that the player has joined himself. Each expected list has one
// entry, so a second answer to the same invitation would fail the test too.
TEST_F(AtNotices, AnInvitationEndsWithHisAnswer)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    InvitationPopup* popup = invite(table(3));
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->caption(), "Bob has invited you to a game.");
    // While another table is being joined, this one couldn't be.
    Wish other = game->wishForTable();
    // As long as the Wish is held, accepting does nothing: no notification goes out, no answer is
    // given and the popup stays. Once it is released, the same button works on the same popup.
    popup->act(InvitationPopup::ACCEPT);
    EXPECT_EQ(heard.take(), "");
    other = nullptr;
    popup->act(InvitationPopup::ACCEPT);
    EXPECT_EQ(heard.body(NotifConst::COMMAND::JOIN_GAME)->gameId, 3);
    EXPECT_EQ(answers, QList{InvitationLVO::Accepted});
    EXPECT_TRUE(app.openPopups().isEmpty());

    invite(table(3))->act(InvitationPopup::DECLINE);
    EXPECT_EQ(answers, QList{InvitationLVO::Declined});
    EXPECT_TRUE(invite(table(3))->backKey());
    EXPECT_EQ(answers, QList{InvitationLVO::Declined});
    invite(table(3));
    Notifier::notify(NotifConst::MODEL::GAME::JOIN_GAME_SUCCESS);
    EXPECT_EQ(answers, QList{InvitationLVO::Unanswered}) << "he has found a table himself";
}

// Covers the gap between asking for the settings and getting them. The single request stays
// unanswered, so the mediator is there without a popup when the other game begins.
TEST_F(AtNotices, AnInvitationIsNotAskedAboutOverAGameThatHasBegunMeanwhile)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    server.keepSilent("Game.GetSettings", 1);
    EXPECT_FALSE(invite(table(3)));
    Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, {});
    EXPECT_EQ(answers, QList{InvitationLVO::NotAsked});
    // The settings come after all, but the invitation has been settled as NotAsked by then, and a
    // late reply must not open a popup over the running game.
    Notifier::notify(NotifConst::MODEL::GAME::RET_GET_GAME_SETTINGS,
                     std::make_shared<OnlineGameModel>(table(3)));
    EXPECT_FALSE(shown<InvitationPopup>());
}

TEST_F(AtNotices, AnInvitationCanBeAnsweredHoweverLongItIs)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    registerLobby();
    device.setScreen("phone");
    TestWindow window{app};
    const auto game = table(3);
    // Sixteen characters sixty times over make a name of 960, far more than a phone's screen can
    // show along with the buttons. The lower edge of the button, in scene coordinates, must still
    // lie within the window.
    game->Name = QString("Wonderful table ").repeated(60);
    ASSERT_TRUE(invite(game));
    ASSERT_TRUE(window.waitFor("btnDecline"));
    const QQuickItem& button = *window.find("btnDecline");
    EXPECT_LE(button.mapToScene({0, button.height()}).y(), window.view().height());
    ASSERT_TRUE(window.click("btnDecline"));
    EXPECT_EQ(answers, QList{InvitationLVO::Declined});
}

// Opens an invitation and a new round together and then pushes a table on top. One REMOVE_POPUP is
// expected, for the invitation. Having no Closer, the test carries it out by hand, and the dropped
// mediator reports Unanswered.
TEST_F(AtNotices, ATableEndsTheLobbysQuestionsAndAnswersAnInvitationButKeepsARoundOnOffer)
{
    invite(table(3));
    Notifier::facade().addMediator(
        std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(std::make_shared<SendLVO>())));
    ASSERT_EQ(app.openPopups().size(), 2);
    // Overriding isTable() is all it takes for the app to treat this view as a table. Later tests
    // use the same device.
    struct Table : ViewExt {
        bool isTable() const override { return true; }
    };
    app.navigator()->pushView([] { return new Table; });
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
    Notifier::facade().dropMediator(InvitationPopUpMediator::NAME);
    EXPECT_EQ(answers, QList{InvitationLVO::Unanswered});
    // The round's popup stays open through the change of screen, but it must not block the table
    // under it, hence the check on isModal().
    step(20);
    ASSERT_EQ(app.openPopups().size(), 1);
    EXPECT_FALSE(app.openPopups().first()->isModal()) << "the game can be played beside it";
}

TEST_F(AtNotices, AnInvitationThatLeadsNowhereIsNotShown)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    // Four replies that make the invitation pointless: a table in another state, one of another
    // game type, one whose id is 4 although the invitation is for 3, and a refusal by the server.
    // Each ends as NotAsked, so the inviter's side still gets an answer.
    for (const auto& game :
         {table(3, 10, 30), table(3, Enum::GameType::AS), table(4), std::shared_ptr<OnlineGameDTO>()}) {
        EXPECT_FALSE(invite(game));
        EXPECT_EQ(answers, QList{InvitationLVO::NotAsked});
    }
    for (const int state : {States::Game::WAITING, States::Game::READYTOSTART}) {
        const auto open = table(3, 10, state);
        EXPECT_TRUE(invite(open)) << "it has free seats";
        // A bare mediator under this name is enough to hold the invitation back, which shows that
        // the check goes by the registered name and needs no popup on the screen.
        Notifier::facade().addMediator(std::make_shared<Mediator>(PopupMediators::RETURN_TO_GAME));
        EXPECT_FALSE(invite(open)) << "it would hide the way back to his game";
        Notifier::facade().dropMediator(PopupMediators::RETURN_TO_GAME);
        // Fills all four seats with player 9. A full table that is still WAITING is offered
        // nevertheless, while a full one that is READYTOSTART is not. With free seats both states
        // were shown above.
        open->EastId = open->SouthId = open->WestId = open->NorthId = 9;
        EXPECT_EQ(bool(invite(open)), state == States::Game::WAITING);
    }
}

TEST_F(AtNotices, AnInvitationIsShownToWhoHasNeverTickedTheBoxesInTheSettings)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    // The list of game types is shared by the whole program, while the fresh UserSettingsDTO holds
    // no choice of the user's. The ASSERT below makes sure that his settings really say no to this
    // type; otherwise the popup would prove nothing.
    PartnerSettings::inviteMeTo = std::make_shared<GameTypesBasicCollection>("10|20");
    record->Settings = std::make_shared<UserSettingsDTO>();
    userDataArrive();
    ASSERT_FALSE(required(user->playerInfo()->settings())->getAcceptInvByType(Enum::GameType::HK));
    EXPECT_TRUE(invite(table(3))) << "the server knows whom to leave alone";
}

TEST_F(AtNotices, AnInvitationNamesNoBalanceThatTheServerHasNotTold)
{
    userDataArrive();
    const auto cash = table(3);
    cash->IsMoney = true;
    cash->EntryFee = 5;
    // Compares the whole first line and not just a part of it, so a balance added behind the fee
    // would be noticed. The user's data have arrived here, but without anything set for his money.
    EXPECT_EQ(invite(cash)->text().section('\n', 0, 0), "Entry fee: $5.00");
}

// An open question asks the server about its table once a minute and closes when the table is
// gone. The loop runs through an invitation and a round, each with a table that is reported as
// completed and with one that the server refuses to describe.
TEST_F(AtNotices, AnUnansweredQuestionGoesWhenItsTableIsOpenNoLonger)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    const auto seat = std::make_shared<SendLVO>();
    seat->gameId = 3;
    // Empties the list of calls, lets the given number of minutes pass and returns how often the
    // table was asked about. With one request a minute, asked(2) gives 2 while the question is
    // watched and 0 when it is not.
    const auto asked = [this](int times) {
        server.forgetCalls();
        step(60000 * times);
        return server.count("Game.GetSettings");
    };
    for (const auto& [isRound, isDeleted] :
         {std::pair(false, false), {false, true}, {true, false}, {true, true}}) {
        const auto offered = table(3);
        // Needed for a round as well, because invite() also sets what the server replies about the
        // table. The invitation itself is then dropped to make room for the round's question.
        invite(offered);
        if (isRound) {
            Notifier::facade().dropMediator(InvitationPopUpMediator::NAME);
            Notifier::facade().addMediator(
                std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(seat)));
        }
        const auto open = [&] { return int(app.openPopups().size()); };
        EXPECT_EQ(asked(2), 2);
        // One of the next two requests gets no reply. Silence tells nothing about the table, so
        // the question stays and the asking goes on; an error that the server does send, as
        // further below, counts as closed.
        server.keepSilent("Game.GetSettings", 1);
        EXPECT_EQ(asked(2), 2);
        EXPECT_EQ(open(), 1) << "nobody has said that the table is closed";

        offered->StateId = States::Game::COMPLETED;
        answer("Game.GetSettings",
               isDeleted ? FakeServer::error(500) : FakeServer::result(RecordPtr(offered)));
        // The reply that would close the question is ready by now, but no request is made while
        // another game is being played. After goAway() the first minute brings one request, and
        // its reply closes the popup.
        game->whereabouts.watch(std::make_shared<OnlineGameModel>(table(9, 10, States::Game::PLAYING)));
        game->whereabouts.followGame(States::Game::PLAYING);
        EXPECT_EQ(asked(2), 0) << "a game runs";
        game->whereabouts.goAway();
        EXPECT_EQ(asked(1), 1);
        EXPECT_EQ(open(), 0);
        EXPECT_EQ(asked(2), 0);
        // The calls counted here are those of the last two minutes, since asked() has emptied the
        // list before. A round that was closed makes the program look through the player's own
        // games, in case it goes on there; an invitation doesn't.
        EXPECT_EQ(server.count("GameList.GetMyGames") > 0, isRound) << "should it run all the same";
        if (!isRound) {
            EXPECT_EQ(answers, QList{InvitationLVO::Closed});
        }
    }
}

// The popup may be open before the fee is known, but accepting has no effect until the
// tournament's settings are in. The first request for them is kept silent so that the test can
// deliver them itself at the right moment.
TEST_F(AtNotices, AnInvitationToATournamentNamesItsFeeBeforeItCanBeAccepted)
{
    const auto game = table(3);
    const auto tournament = std::make_shared<TournamentDTO>();
    game->TourId = tournament->TourId = 5;
    tournament->EntryFee = 200;
    tournament->EntryFeeCurrencyId = Enum::CurrencyTypes::GoldenCoin;
    server.keepSilent("Tournament.GetSettings", 1);
    InvitationPopup* popup = invite(game);
    ASSERT_TRUE(popup);
    popup->act(InvitationPopup::ACCEPT);
    EXPECT_EQ(heard.take(), "") << "nobody knows yet what it costs";
    Notifier::notify(NotifConst::MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS,
                     std::make_shared<TournamentModel>(tournament));
    EXPECT_TRUE(popup->text().contains("Entry fee (coins): 200")) << popup->text().toStdString();
    popup->act(InvitationPopup::ACCEPT);
    EXPECT_EQ(heard.take(), "REMOVE_POPUP JOIN_GAME");

    // A refusal differs from silence: with no hope of learning the fee, the mediator gives the
    // invitation up by itself and asks for its removal.
    answer("Tournament.GetSettings", FakeServer::error(500));
    invite(game);
    EXPECT_EQ(heard.take(), "REMOVE_POPUP") << "nobody can tell";
}

TEST_F(AtNotices, AnInvitationToAnOfficialRoundWaitsForBothSettings)
{
    const auto game = table(3);
    const auto round = std::make_shared<TournamentDTO>();
    game->TourId = round->TourId = 5;
    // A tournament that refers to an official one needs a second set of settings. The first
    // arrives at once and the second is held back, so info() has to stay empty until the
    // notification below brings it.
    round->RefOfficialTourId = 57;
    answer("Tournament.GetSettings", FakeServer::result(RecordPtr(round)));
    server.keepSilent("Tournament.GetOfficialSettings", 1);
    InvitationPopup* popup = invite(game);
    ASSERT_TRUE(popup);
    EXPECT_FALSE(popup->info());
    Notifier::notify(NotifConst::MODEL::TOURNAMENT::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS,
                     std::make_shared<TournamentModel>(round));
    EXPECT_TRUE(popup->info());
}

// Follows one popup through a whole evening: no game, a game joined, begun and finished, then a
// newer round and one that has to wait. The text and leavesGame() must follow each change while
// the popup stays open.
TEST_F(AtNotices, ANewRoundNamesBothGamesAndLeavesTheOneOnlyForASeatInTheOther)
{
    registerLobby();
    const auto round = [](int tourId, int gameId) {
        const auto seat = std::make_shared<SendLVO>();
        seat->roomId = 7;
        seat->tourId = tourId;
        seat->gameId = gameId;
        return QVariant::fromValue(seat);
    };
    // Takes the player to a table in the order the checks rely on: the visit begins, his
    // whereabouts join it, the arrival is announced, and then he becomes a player. No card has
    // been dealt yet; that is left to begin().
    const auto enter = [this](int gameId, const QString& name) {
        const auto joined = table(gameId);
        joined->Name = name;
        game->beginVisit(std::make_shared<OnlineGameModel>(joined));
        game->whereabouts.join(game->_joinedGame);
        Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME, nullptr);
        game->whereabouts.become(Enum::GameUserStatus::PLAYER);
    };
    const auto begin = [this] {
        game->setIsStarted(true);
        Notifier::notify(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, {});
    };
    const auto names = [this](const char* tournament, const char* left) {
        const QString text = shown<TourNewRoundConfirmation>()->text();
        return text.contains(tournament) && text.contains(left);
    };
    // Reads the body of the last request without using it up, so a take() after it still finds the
    // notification.
    const auto isAskedFor = [this] { return heard.body(NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT)->gameId; };

    Notifier::facade().addMediator(std::make_shared<TourNewRoundMediator>(&app, round(5, 50)));
    step();
    EXPECT_TRUE(names("Cup 5", ""));
    EXPECT_FALSE(names("", "Garden"));
    EXPECT_FALSE(shown<TourNewRoundConfirmation>()->leavesGame());
    enter(3, "Garden");
    EXPECT_FALSE(shown<TourNewRoundConfirmation>()->leavesGame()) << "nothing goes on before the first deal";
    begin();
    EXPECT_TRUE(shown<TourNewRoundConfirmation>()->leavesGame())
        << "which makes the other answer the lit one";
    EXPECT_TRUE(names("Cup 5", "Garden"));
    game->setCurrentGameState(States::Game::COMPLETED);
    Notifier::notify(NotifConst::COMMAND::SHOW_END_GAME_POPUP, {});
    EXPECT_FALSE(shown<TourNewRoundConfirmation>()->leavesGame()) << "nothing goes on after the last deal";
    EXPECT_FALSE(names("", "Garden"));

    // The next round of the same tournament takes the question over, another tournament's waits behind it.
    for (const QVariant& later : {round(6, 60), round(5, 51)})
        Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                         {.med = TourNewRoundMediator::NAME, .params = later});
    step();
    for (int attempt = 0; attempt < 2; ++attempt) {
        shown<View>()->act(TourNewRoundConfirmation::JOIN);
        EXPECT_EQ(isAskedFor(), 51);
        EXPECT_EQ(heard.take(), "TAKE_SEAT_TOURNAMENT")
            << "he stays until he has the seat, and may try again";
    }
    // Arriving at game 51 settles its question, and the waiting one for tournament 6 takes its
    // place. It now names "Table 1" as the game to be left, since that one has begun.
    enter(51, "Table 1");
    begin();
    EXPECT_TRUE(names("Cup 6", "Table 1"));
    shown<View>()->act(TourNewRoundConfirmation::JOIN);
    EXPECT_EQ(isAskedFor(), 60);
    app.backKeyPressed();
    EXPECT_EQ(heard.take(), "TAKE_SEAT_TOURNAMENT REMOVE_POPUP");
}

// First decides between two questions about the same game, then follows what a failed attempt does
// to the queue. Just a refusal of this very seat moves on to the next round.
TEST_F(AtNotices, ASeatIsOfferedOnceAndNotAfterItWasRefused)
{
    const auto mine = table(50);
    mine->TourId = 5;
    const auto seat = joinRequest(OnlineGameModel(mine)), other = std::make_shared<SendLVO>();
    other->tourId = 6;
    other->gameId = 60;
    Notifier::facade().addMediator(std::make_shared<ReturnToGameMediator>(
        &app, QVariant::fromValue(std::make_shared<OnlineGameModel>(mine))));
    const auto call = [](const SendLVOPtr& round) {
        Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                         {.med = TourNewRoundMediator::NAME, .params = QVariant::fromValue(round)});
    };
    // The offer to return is for game 50. A round about game 60 leaves it alone, while a round
    // about game 50 makes it superfluous and has it removed.
    call(other);
    EXPECT_EQ(heard.take(), "");
    call(seat);
    EXPECT_EQ(heard.take(), "REMOVE_POPUP") << "the tournament's call says more";
    Notifier::facade().dropMediator(ReturnToGameMediator::NAME);

    Notifier::facade().addMediator(std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(seat)));
    call(other);
    step();
    // Reports a failed TakeSeat. A number stands for a refusal that the server has given; an empty
    // optional means that the call failed without one, so it is unknown whether the seat was
    // taken.
    const auto takeSeatFails = [](std::optional<double> refusal) {
        Notifier::notify(NotifConst::MODEL::CALL_FAILED,
                         {.proxy = TournamentProxy::NAME, .operation = "TakeSeat", .refusal = refusal});
    };
    const auto isFor = [this](const char* tournament) {
        return shown<TourNewRoundConfirmation>()->text().contains(tournament);
    };
    {
        // Joining is blocked while the Wish lives, so this tap sends no request. The failure that
        // follows can't belong to this question and must not discard it. The braces end the Wish
        // before the next attempt.
        const Wish awaited = game->wishForTable();
        shown<View>()->act(TourNewRoundConfirmation::JOIN);
    }
    takeSeatFails(500);
    EXPECT_TRUE(isFor("Cup 5")) << "it was another seat";
    shown<View>()->act(TourNewRoundConfirmation::JOIN);
    takeSeatFails({});
    EXPECT_TRUE(isFor("Cup 5")) << "he may have been heard";
    shown<View>()->act(TourNewRoundConfirmation::JOIN);
    takeSeatFails(500);
    EXPECT_TRUE(isFor("Cup 6"));
    shown<View>()->act(TourNewRoundConfirmation::JOIN);
    // Clears what the earlier taps have recorded. Tournament 6 was the last in the queue, so its
    // refusal leaves nothing to show, and just then is REMOVE_POPUP due.
    heard.take();
    takeSeatFails(500);
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
}

// Tournament 5 stands for game 50 and tournament 6 for game 60. Losing 50 brings up the waiting
// question without closing the popup, losing 70 concerns neither, and losing 60 empties the queue
// and closes it.
TEST_F(AtNotices, ASeatThatAComputerHasTakenIsOfferedNoMore)
{
    const auto round = [](int tourId) {
        const auto seat = std::make_shared<SendLVO>();
        seat->tourId = tourId;
        seat->gameId = 10 * tourId;
        return QVariant::fromValue(seat);
    };
    const auto lose = [this](int gameId) {
        Notifier::notify(NotifConst::COMMAND::GAMES::LOST_SEAT,
                         std::make_shared<OnlineGameModel>(table(gameId)));
        return heard.take();
    };
    Notifier::facade().addMediator(std::make_shared<TourNewRoundMediator>(&app, round(5)));
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = TourNewRoundMediator::NAME, .params = round(6)});
    step();
    EXPECT_EQ(lose(50), "");
    EXPECT_TRUE(shown<TourNewRoundConfirmation>()->text().contains("Cup 6"));
    EXPECT_EQ(lose(70), "") << "that is another game";
    EXPECT_EQ(lose(60), "REMOVE_POPUP");
}

// The player sits at table 3 while his game 60 runs elsewhere. Without a tournament he is called
// back by the offer to return, with tournament 6 by the round's question. In both cases a refusal
// closes the popup, and a minute later SHOW_POPUP must come again.
TEST_F(AtNotices, WhoIsRefusedIsCalledAgainWhileHisGameRunsWhereverHeIs)
{
    Notifier::facade().addMediator(std::make_shared<Closer>());
    game->sitDown(std::make_shared<OnlineGameModel>(table(3)));
    Heard calls{{NotifConst::COMMAND::SHOW_POPUP}};
    for (const int tourId : {0, 6}) {
        const auto running = table(60, 10, States::Game::PLAYING);
        running->TourId = tourId;
        const auto mine = std::make_shared<OnlineGameModel>(running);
        answer("GameList.GetMyGames", FakeServer::result(QList{running}));
        // His running game has to be known from the server's list before the question is opened,
        // because the later call is for a game that goes on without him.
        game->getMyGames();
        step();
        std::shared_ptr<Mediator> call;
        if (tourId)
            call = std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(joinRequest(*mine)));
        else
            call = std::make_shared<ReturnToGameMediator>(&app, QVariant::fromValue(mine));
        Notifier::facade().addMediator(call);
        shown<View>()->act(tourId ? TourNewRoundConfirmation::JOIN : ReturnToGame::REJOIN);
        Notifier::notify(NotifConst::MODEL::CALL_FAILED,
                         {.proxy = TournamentProxy::NAME, .operation = "TakeSeat", .refusal = 500});
        EXPECT_TRUE(app.openPopups().isEmpty());
        step(60000);
        EXPECT_EQ(calls.take(), "SHOW_POPUP") << tourId;
    }
}

TEST_F(AtNotices, TwoQuickTapsGiveUpNoSecondRound)
{
    registerLobby();
    const auto round = [](int tourId) {
        const auto seat = std::make_shared<SendLVO>();
        seat->tourId = tourId;
        return QVariant::fromValue(seat);
    };
    const TestWindow window{app};
    Notifier::facade().addMediator(std::make_shared<TourNewRoundMediator>(&app, round(5)));
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = TourNewRoundMediator::NAME, .params = round(6)});
    const QQuickItem* cancel = window.waitFor("btnCancel");
    ASSERT_TRUE(cancel);
    // The spot is worked out once, before the first tap. That tap gives up round 5 and brings up
    // round 6, whose button takes the same place, so the second tap would hit it if a question
    // that has just appeared took taps at once.
    const QPointF at = cancel->mapToScene(cancel->boundingRect().center());
    window.clickAt(at);
    window.clickAt(at);
    EXPECT_EQ(heard.take(), "");
    ASSERT_TRUE(window.click("btnCancel"));
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
}

// While the table awaits a move, a bubble announces the round in place of the popup. The popup
// appears when the bubble is tapped, or when the move has been made.
TEST_F(AtNotices, ANewRoundIsNotSeenWhileTheGameWaitsForHisMove)
{
    struct Table : ViewExt {
        bool isTable() const override { return true; }
        bool awaitsMove() const override { return isHisTurn; }
        bool isHisTurn = true;
    };
    registerLobby();
    Table* table = nullptr;
    TestWindow window{app};
    app.navigator()->pushView([&] { return table = new Table; });
    // The view is made by the function given to the navigator, so the pointer is null until that
    // has run. Waiting for it to be the active view keeps the round from arriving while the lobby
    // is still in front.
    ASSERT_TRUE(until([&] { return table && app.navigator()->activeView() == table; }));
    const auto round = std::make_shared<SendLVO>();
    round->roomId = 7;
    round->tourId = 5;
    Notifier::facade().addMediator(std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(round)));
    window.wait(300);
    EXPECT_FALSE(window.click("btnCancel", 300));
    app.backKeyPressed();
    EXPECT_EQ(heard.take(), "") << "the back key is the table's";
    ASSERT_EQ(BubbleTip::shown().size(), 1);
    EXPECT_TRUE(BubbleTip::shown()[0]->property("message").toString().contains("Cup 5"))
        << "it isn't the next round of his own game";
    BubbleTip::shown()[0]->tapped();
    EXPECT_TRUE(window.waitFor("btnCancel")) << "he wants to see it now";
    EXPECT_TRUE(BubbleTip::shown().isEmpty());

    table->isHisTurn = false;
    // Setting the field tells nobody. The call makes the app look at the table again, and this
    // time awaitsMove() is false.
    MApplication::screenChanged();
    ASSERT_TRUE(window.waitFor("btnCancel"));
    window.wait(400);
    // At a table the back key doesn't answer the question even when it can be seen; its own button
    // does. In the lobby the same key gives the round up.
    app.backKeyPressed();
    EXPECT_EQ(heard.take(), "") << "it is for what lies at the table";
    EXPECT_TRUE(window.click("btnCancel"));
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
}

TEST_F(AtNotices, AtATableNewsKeepToTheNoticesPlace)
{
    struct Table : ViewExt {
        bool isTable() const override { return true; }
    };
    registerLobby();
    TestWindow window{app};
    const QRectF place(210, 0, 830, 86);
    Table* table = nullptr;
    app.navigator()->pushView([&] { return table = new Table; });
    ASSERT_TRUE(until([] { return MApplication::isAtTable(); }));
    // The table says where notices may lie: a strip 830 wide and 86 high that begins 210 from the
    // left edge. The popups read this property, so it is set before the first of them is opened.
    table->setProperty("noticePlace", place);
    Notifier::facade().addMediator(std::make_shared<EmailConfirmPopupMediator>(&app));
    EXPECT_TRUE(shown<EmailConfirmPopup>()->isHeldBack()) << "a form would hide the game";
    EXPECT_FALSE(shown<EmailConfirmPopup>()->isModal());
    // Waits for the part and then 300 ms more, so that it is measured where it comes to rest. The
    // whole rectangle has to lie in the strip, in scene coordinates; a part that doesn't turn up
    // counts as a failure.
    const auto keepsTo = [&](const char* part) {
        const QQuickItem* item = window.waitFor(part);
        window.wait(300);
        return item && place.contains(item->mapRectToScene(item->boundingRect()));
    };
    Notifier::facade().addMediator(
        std::make_shared<NotEnoughMediator>(&app, QVariant::fromValue(NotEnoughVO{"goldenCoin"})));
    for (const char* part : {"questionCaption", "questionText", "btnSubmit", "btnClose"})
        EXPECT_TRUE(keepsTo(part)) << part;
    Notifier::facade().dropMediator(NotEnoughMediator::NAME);
    ZAlert* alert =
        ZAlert::show("You could not sit down at this table. It may be full, or its game may have begun.");
    EXPECT_TRUE(keepsTo("message"));
    EXPECT_TRUE(keepsTo("alertButton4"));
    alert->remove();
    Notifier::facade().addMediator(
        std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(std::make_shared<SendLVO>())));
    for (const char* part : {"questionCaption", "questionText", "btnJoin", "btnCancel"})
        EXPECT_TRUE(keepsTo(part)) << part;

    // Half a phone's screen has hardly any room there.
    const QRectF half(0, 0, 640, 640);
    window.resize(half.size().toSize());
    // A strip of 270 by 76 is too small for text and two buttons. The parts may leave it now, but
    // they have to stay inside the window, and the text may take three lines at most.
    table->setProperty("noticePlace", QRectF(214, 0, 270, 76));
    window.wait(300);
    for (const char* part : {"questionText", "btnJoin", "btnCancel"}) {
        const QQuickItem* item = window.waitFor(part);
        ASSERT_TRUE(item) << part;
        EXPECT_TRUE(half.contains(item->mapRectToScene(item->boundingRect()))) << part;
        EXPECT_LT(item->property("lineCount").toInt(), 4);
    }
}

// Two questions are open, each with a button that leads to a table. While the answer is awaited,
// the button that was tapped shows as busy, both leading buttons are disabled, and cancelling
// remains possible.
TEST_F(AtNotices, WhileATableIsAwaitedTheButtonThatAskedTurnsAndNoOtherTakesATap)
{
    struct Way : Mediator {
        Way()
            : Mediator("way")
        {
            // Answers the request for a seat by raising the flag and leaves it raised, so the test
            // can look at the time in between for as long as it likes.
            on(NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT, [] { Ui::instance().setTableAwaited(true); });
        }
    };
    registerLobby();
    TestWindow window{app};
    Notifier::facade().addMediator(std::make_shared<Way>());
    Notifier::facade().addMediator(std::make_shared<ReturnToGameMediator>(
        &app, QVariant::fromValue(std::make_shared<OnlineGameModel>(table(4)))));
    Notifier::facade().addMediator(
        std::make_shared<TourNewRoundMediator>(&app, QVariant::fromValue(std::make_shared<SendLVO>())));
    ASSERT_TRUE(window.waitFor("btnAgree"));
    // Lists the buttons whose property of this name is true, in a fixed order and with a blank
    // after each. One comparison thus also shows which of them are not in that state.
    const auto is = [&](const char* state) {
        std::string names;
        for (const char* name : {"btnJoin", "btnAgree", "btnCancel"})
            if (window.find(name)->property(state).toBool()) names += std::string(name) + ' ';
        return names;
    };
    EXPECT_EQ(is("enabled"), "btnJoin btnAgree btnCancel ");
    ASSERT_TRUE(window.click("btnJoin"));
    EXPECT_EQ(is("enabled"), "btnCancel ");
    EXPECT_EQ(is("busy"), "btnJoin ");
    // Lets ten steps of 100 pass before it looks, so that a sign which appears late isn't missed
    // when none is expected.
    const auto hasMark = [&] {
        for (int i = 0; i < 10; ++i)
            pass(100);
        return bool(window.find("tableAwaited"));
    };
    EXPECT_FALSE(hasMark()) << "one sign is enough";
    const auto show = [&](bool on) {
        for (PopupView* popup : app.popupLayer()->all())
            popup->setVisible(on);
    };
    // With the popups hidden, nothing shows that the program is waiting, and the general sign
    // takes over from the busy button.
    show(false);
    EXPECT_TRUE(hasMark()) << "the button is out of sight";
    show(true);
    Ui::instance().setTableAwaited(false);
    EXPECT_EQ(is("enabled"), "btnJoin btnAgree btnCancel ");
    EXPECT_EQ(is("busy"), "");
    // The flag rises again at once after it fell, and the button still counts as the one that
    // asked. After the pause of 100 further down that link is gone, and the general sign appears.
    Ui::instance().setTableAwaited(true);
    EXPECT_EQ(is("busy"), "btnJoin ") << "it still looks for his seat";
    EXPECT_FALSE(hasMark());
    Ui::instance().setTableAwaited(false);
    window.wait(100);
    Ui::instance().setTableAwaited(true);
    EXPECT_TRUE(hasMark()) << "no button has asked";
    // The flag belongs to Ui::instance() and not to a member of this test, so it is lowered by
    // hand at the end.
    Ui::instance().setTableAwaited(false);
}

TEST_F(AtNotices, OnlyAnAddressThatItHasSentIsThankedFor)
{
    record->Profile->Email = "old@example.org";
    userDataArrive();
    Notifier::facade().addMediator(std::make_shared<EmailConfirmPopupMediator>(&app));
    EmailConfirmPopup* popup = shown<EmailConfirmPopup>();
    EXPECT_EQ(popup->email, "old@example.org");
    // A success is announced although this popup has sent nothing. It must not take that for its
    // own and thank for an address nobody has confirmed.
    Notifier::notify(NotifConst::MODEL::USER::FORCE_UPDATE_EMAIL_SUCCESS);
    EXPECT_FALSE(popup->isEmailConfirmed());

    // Sends the address, gives the server time to reply and sums up the popup in a word. Thanks
    // comes first in the order of checks, so "waiting" means that no confirmation has been seen
    // yet.
    const auto submit = [&] {
        popup->act(EmailConfirmPopup::CHANGE_EMAIL, "new@example.org");
        step();
        return popup->isEmailConfirmed()               ? "thanks"
               : popup->property("isWaiting").toBool() ? "waiting"
                                                       : "asks";
    };
    // A broken connection and a refusal both lead back to the question, so that he can try again.
    // Neither may leave the popup waiting or thanking.
    server.breakOff("User.ForceUpdateEmail");
    EXPECT_STREQ(submit(), "asks");
    answer("User.ForceUpdateEmail", FakeServer::error(500));
    server.forgetCalls();
    popup->act(EmailConfirmPopup::CHANGE_EMAIL, "new@example.org");
    EXPECT_STREQ(submit(), "asks");
    EXPECT_EQ(server.count("User.ForceUpdateEmail"), 1) << "he has tapped twice";
    // A corrected address may be entered while the first is still on its way. It is held until the
    // first has been answered and sent afterwards, in contrast to the repeated address above,
    // which costs no second call.
    popup->act(EmailConfirmPopup::CHANGE_EMAIL, "nwe@example.org");
    server.keepSilent("User.ForceUpdateEmail", 1);
    EXPECT_STREQ(submit(), "waiting") << "the first was refused, the corrected one is out";
    step(60000);
    answer("User.ForceUpdateEmail", FakeServer::result(QVariant()));
    // Now both addresses are accepted by the server. The last call has to carry the corrected one,
    // or he would be thanked while the mistyped address stays on record.
    popup->act(EmailConfirmPopup::CHANGE_EMAIL, "nwe@example.org");
    EXPECT_STREQ(submit(), "thanks");
    EXPECT_EQ(server.calls().last().arguments.last(), "new@example.org");
}

TEST_F(AtNotices, TheArchivesLinkIsCopiedAndBothButtonsClose)
{
    qputenv("MAHJONG_GAME_ID_KEY", "0123456789abcdef");
    Notifier::facade().addMediator(std::make_shared<ArchiveLinkPopupMediator>(
        &app, QVariantMap{{"gameName", "Garden"}, {"gameID", 123}}));
    ArchiveLinkPopup* popup = shown<ArchiveLinkPopup>();
    popup->copyLink();
    EXPECT_TRUE(device.clipboard.endsWith("?GameId=a23af5972405aaf5"));
    EXPECT_EQ(heard.take(), "");
    // There is no Closer here, so the popup outlives its own request for removal and the second
    // button can be tried on the same object. Copying alone has asked for nothing.
    popup->submit();
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
    popup->closeButtonClicked();
    EXPECT_NE(heard.take(), "");
}
