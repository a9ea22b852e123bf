/*
 * Plays the end of a deal and checks how its results reach the player. A snapshot served by the
 * fake server goes through the mediator into a panel, which sets the cards, the hand's value and
 * the boards on the table, and reveals them step by step. The tests change the shared snapshot,
 * data and settings, then call show() for the first results or activateGUI() for the next ones,
 * and let time pass with step(). What the panel asks of the rest of the program is heard as
 * notifications.
 */
#include "controls/frame/mapplication.h"
#include "gamescreen/registration.h"
#include "gamescreen/results/endgamepopup.h"
#include "gamescreen/results/mendgamepopupmediator.h"
#include "models/game/dealsnapshotmodel.h"
#include "models/requests/chatrequests.h"
#include "models/requests/playgamevo.h"
#include "models/tournament/tournamentmodel.h"
#include "play/attable.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/vocabulary/events.h"
#include "support/heard.h"
#include "support/listener.h"
#include "support/testwindow.h"

namespace mj {

/// Bob has won 24 points from the three others.
class Results : public AtTable
{
protected:
    // Two combinations worth 3 and 1, which is where the 4 of the winning hand comes from.
    static constexpr auto Pungs = "<BfrTblCmns><Cmns><Id>7</Id><Pnt>3</Pnt><Descr>All Pungs</Descr></Cmns>"
                                  "<Cmns><Id>9</Id><Pnt>1</Pnt><Descr>Dragon</Descr></Cmns></BfrTblCmns>";

    Results()
    {
        data->userId = Ann;
        // Deal 1 of 3 has ended but the game hasn't; tests about the end of a game set gameIsEnded
        // themselves before asking for the results.
        data->currentDealNumber = 1;
        data->totalDealsCount = 3;
        data->dealIsEnded = true;
        // Everybody had 100 before the deal, so the totals are 100 - 8 = 92 and 100 + 24 = 124,
        // and the three losers share the second place.
        score(Ann, "e", -8, 92, 2);
        score(Bob, "s", 24, 124, 1, Pungs);
        score(Cid, "w", -8, 92, 2);
        score(Dee, "n", -8, 92, 2);
        // The answer refers to the record itself, so a test may still change the snapshot after
        // this and have the change served.
        answer("Game.DealSnapshot", FakeServer::result(RecordPtr(snapshot)));
    }

    // Adds a player to both lists of the snapshot: what he got in this deal, and where he stands
    // in the game. IsWinner differs between them: in the deal it means a gain above 0, in the
    // totals the first place. The gain is written only into the description, from which it has to
    // be read.
    void score(int user, const char* wind, int gain, int total, int place, const char* combinations = "")
    {
        const auto row = std::make_shared<PointsDescriptionDTO>();
        row->UserId = user;
        row->Side = wind;
        row->IsWinner = gain > 0;
        row->Descr =
            QString("<PointsDescription>%1<Total>%2</Total></PointsDescription>").arg(combinations).arg(gain);
        snapshot->PtsDescr << row;
        const auto sum = std::make_shared<GameUserPointsDTO>();
        sum->UserId = user;
        sum->Points = total;
        sum->Place = place;
        sum->IsWinner = place == 1;
        snapshot->TotalPoints << sum;
    }
    // The request shares data and carries plain pointers to host and space, which must outlive the
    // mediator's use of them. It is made anew for each call.
    QVariant request() { return QVariant::fromValue(EndGamePopupRequest{data, {}, &host, &space}); }
    /// Up to the snapshot's answer. Each player is drawn at the side of his wind.
    void show()
    {
        // A test that needs the players earlier has opened the table already, and it must not be
        // opened twice.
        if (!controller) open();
        results = std::make_shared<MEndGamePopupMediator>(&host, request());
        Notifier::facade().addMediator(results);
        // Looks at the lowest popup of the layer. If that is another kind of popup, or there is
        // none, panel becomes null.
        panel = qobject_cast<EndGamePopup*>(app.popupLayer()->all().value(0));
        step();
    }
    bool isShown(const char* side) { return space.gameResults.playerBox(side)->visible; }

    MApplication app;
    // Declared after app, which it is given, so it is made later and destroyed earlier.
    View host{&app};
    std::shared_ptr<GameDataLVO> data = std::make_shared<GameDataLVO>();
    std::shared_ptr<DealSnapshotDTO> snapshot = std::make_shared<DealSnapshotDTO>();
    std::shared_ptr<MEndGamePopupMediator> results;
    EndGamePopup* panel = nullptr;
};

TEST_F(Results, TheRevealBeginsAtTheWinnerAndCountsThePoints)
{
    Heard heard({NotifConst::VIEW::VIEW_HAND});
    show();
    EXPECT_EQ(heard.body(NotifConst::VIEW::VIEW_HAND).location, "s");
    EXPECT_EQ(panel->handValue()->fun(), 4);
    EXPECT_EQ(panel->handDetails()->combBefore()[0].toMap()["label"], "All Pungs");
    // The winner's board comes first and alone; the others and the details of the hand follow some
    // three seconds later.
    step(600);
    EXPECT_TRUE(isShown("s"));
    EXPECT_FALSE(isShown("e") || space.gameResults.handDetails.visible);
    step(3200);
    EXPECT_TRUE(isShown("e") && isShown("w") && isShown("n") && space.gameResults.handDetails.visible);
    EXPECT_TRUE(space.gameResults.handDetails.takeOriginal()) << "the board would stay empty";
    EXPECT_EQ(panel->card("s")->pointsCnt(), 100);
    step(350);
    // Both numbers fit a count a little over a quarter done and rounded down: 100 + 24 × 0.26 is
    // 106.24, and 100 - 8 × 0.26 is 97.92.
    EXPECT_EQ(panel->card("s")->pointsCnt(), 106);
    EXPECT_EQ(panel->card("e")->pointsCnt(), 97);
    step(2700);
    EXPECT_EQ(panel->card("s")->pointsCnt(), 124);
    EXPECT_FALSE(panel->showsClose());
    // The key is taken by the panel even before closing is offered, so it goes no further.
    EXPECT_TRUE(panel->backKey()) << "it would end the visit to the table";
    step(100);
    EXPECT_TRUE(panel->showsClose());
    // The game goes on after this deal, so another one isn't offered.
    EXPECT_FALSE(space.gameResults.playAgain.visible);

    space.gameResults.playerBox("w")->tap();
    EXPECT_EQ(heard.body(NotifConst::VIEW::VIEW_HAND).location, "w");
    EXPECT_EQ(panel->handValue()->points(), -8);
}

TEST_F(Results, TheEndOfAMoneyGamePaysAndOffersAnotherOne)
{
    settings->IsMoney = data->gameIsEnded = true;
    settings->GameTypeId = Enum::GameType::HK;
    settings->ReplayReserveSeatTimeout = 30;
    data->wonCHIPSArray = GameDataLVO::Wins{{Bob, "7|0"}};
    // The cards show the part before the bar: "12.5|5" becomes $12.50, and "-4.1|0" counts as
    // -4.1.
    data->wonUSDArray = GameDataLVO::Wins{{Bob, "12.5|5"}, {Ann, "-4.1|0"}};
    step(1);
    data->endGameTimerStamp = Scheduler::now();
    step(12900);
    const Listener listener;
    show();
    // The seat is kept for 30 seconds from the stamp. After 12.9 of them 17.1 are left, which is
    // written as 18.
    EXPECT_TRUE(panel->seatTimer()->label().contains(">18 sec."));
    step(10800);
    EXPECT_EQ(panel->card("s")->winningsText() + ' ' + panel->card("s")->placeString(), "$12.50 1st");
    EXPECT_EQ(panel->card("e")->winningsCnt(), -4.1);
    EXPECT_TRUE(listener.files.contains("CoinsDrop")) << listener.files.join(' ').toStdString();
    EXPECT_EQ(panel->card("w")->state(), "normal");
    EXPECT_FALSE(space.gameResults.playAgain.visible);
    step(3000);
    EXPECT_TRUE(panel->seatTimer()->label().startsWith("Hit Play Again in"));
    // The sleep alone is longer than the 30 seconds, so the timer must find itself out of date on
    // waking instead of counting on from where it was.
    Scheduler::sleep(60000);
    step(1000);
    EXPECT_FALSE(panel->seatTimer()->isVisible()) << "the seat wasn't kept while the device slept";

    namespace GAMES = NotifConst::COMMAND::GAMES;
    Heard heard({GAMES::PLAY_AGAIN, GAMES::EXIT_GAME});
    space.gameResults.playAgain.tap();
    EXPECT_EQ(heard.body(GAMES::PLAY_AGAIN).gameMode, Enum::GameMode::Cash);
    // The next game is asked for before this one is left.
    EXPECT_EQ(heard.take(), "PLAY_AGAIN EXIT_GAME");
    panel->act(EndGamePopup::PLAY_AGAIN);
    EXPECT_EQ(heard.body(GAMES::PLAY_AGAIN).gameMode, Enum::GameMode::Fun);
}

TEST_F(Results, TwoPlayersAreRankedByTheirOwnHandsAndPlayAgainByTheList)
{
    settings->GameTypeId = Enum::GameType::AS;
    data->gameIsEnded = true;
    // Each of the two players has a second hand, seated under his negated id.
    for (const auto& [id, wind] : {std::pair(Ann, "e"), {Bob, "s"}, {-Bob, "w"}, {-Ann, "n"}})
        seat(id, "somebody", wind);
    const auto ranking = [this](const char* annsHand) {
        // The lists are emptied and filled again in the same snapshot, so the server's answer
        // needs no renewal.
        snapshot->PtsDescr.clear();
        snapshot->TotalPoints.clear();
        score(Ann, "e", 50, 50, 1, annsHand);
        score(Bob, "s", -50, -50, 4, Pungs);
        score(-Bob, "w", 0, 0, 3, Pungs);
        score(-Ann, "n", 0, 0, 2);
        results ? results->activateGUI(request()) : show();
        step();
        QStringList rows;
        for (const PlayerGameResultsLVO& row : panel->dto()->gameResultsList)
            rows << QString("%1:%2%3").arg(row.points()).arg(row.dealPlace).arg(row.isGameWinner ? "!" : "");
        return rows.join(' ').toStdString();
    };
    // The rows show the value of the hands, not the 50 and -50 of the totals. Bob is first with 4
    // against 0 although his total has place 4. When Ann's hand is worth 4 as well, both are first
    // and both win; the rows of the second hands keep 3 and 2.
    EXPECT_EQ(ranking(""), "0:2 4:1! 4:3 0:2");
    EXPECT_EQ(ranking(Pungs), "4:1! 4:1! 4:3 0:2");

    namespace GAMES = NotifConst::COMMAND::GAMES;
    // PLAY_AGAIN is listened for as well, to prove that it isn't sent here: this game is found
    // again through the list, by its name.
    Heard heard({GAMES::PLAY_A_GAME, GAMES::PLAY_AGAIN, GAMES::EXIT_GAME});
    panel->act(EndGamePopup::PLAY_AGAIN);
    EXPECT_EQ(heard.body(GAMES::PLAY_A_GAME).playAgain.name, "Garden");
    EXPECT_EQ(heard.take(), "PLAY_A_GAME EXIT_GAME");
}

TEST_F(Results, ACrownedPlayerHearsHowFarHisNextRewardIs)
{
    settings->IsMoney = settings->IsMyGame = data->gameIsEnded = true;
    const auto rewards = me->Account->RewardPts = std::make_shared<RewardPointsDTO>();
    rewards->Crown = Enum::Crown::GOLD;
    rewards->CurrentMonthAmt = 1999;
    show();
    EXPECT_TRUE(panel->isVisibleRewardPoints());
    // 1999 points lack 1 to the 2000 at which the next reward is due.
    EXPECT_EQ(panel->rewardString(), "1 more reward points to your next Gold reward");
    data->gameIsEnded = false;
    results->activateGUI(request());
    // The same points aren't mentioned after a deal in the middle of a game.
    step();
    EXPECT_FALSE(panel->isVisibleRewardPoints());
}

TEST_F(Results, AWonGameIsSharedWithItsArchiveUnlessItWasPractice)
{
    me->Profile = std::make_shared<UserProfileDTO>();
    me->Profile->UserName = "Bob";
    settings->GameTypeId = Enum::GameType::HK;
    data->gameIsEnded = true;
    data->userId = Bob;
    // The game's id in the shared link is made with a key from the environment. A fixed key gives
    // the same link on each run, and it must be set before sharing.
    qputenv("MAHJONG_GAME_ID_KEY", "0123456789abcdef");
    Heard heard({NotifConst::MEDIATOR::SOCIAL_SHARE});
    show();
    EXPECT_TRUE(panel->hasFbShare());
    // Each call shares anew and returns what was sent, although the button is gone after the
    // first.
    const auto shared = [&] {
        panel->dispatchSkinEvent(ResultsEvent::POST_WIN);
        return heard.body(NotifConst::MEDIATOR::SOCIAL_SHARE).vo;
    };
    const FeedVO feed = shared();
    EXPECT_FALSE(panel->hasFbShare());
    EXPECT_TRUE(feed.description.startsWith("Bob has won") && feed.description.contains("Hong Kong"));
    EXPECT_TRUE(feed.link.endsWith("?GameId=fee9b2bb6ee86904")) << qPrintable(feed.link);
    EXPECT_EQ(feed.linkType, "absolute");
    settings->PracticeLevel = 1;
    // A practice game has no archive to link to, so a promotional link is sent. Nothing follows
    // "relative" in the expected text, which means that the caption is empty.
    EXPECT_EQ(shared().link + ' ' + shared().linkType + shared().caption, "?promo=PWAG relative");
}

TEST_F(Results, TheShareButtonFollowsItsPraiseAndIsUsedOnce)
{
    // Tests that open a TestWindow register the screen first.
    registerGameScreen();
    EndGamePopup popup;
    FbShare share;
    popup.setFbShare(&share);
    QStringList heard;
    popup.listen<SkinEvent>(SkinEvent::SKIN_EVENT, &popup, [&](SkinEvent& event) {
        heard << event.action();
        popup.setHasFbShare(false);
    });
    // Nothing is offered yet, so this tap must not be heard; the single entry expected at the end
    // proves it.
    share.tapped();
    popup.setHasFbShare(true);
    step(1000);
    EXPECT_EQ(std::pair(share.lblAlpha(), share.btnAlpha()), std::pair(1.0, 0.0));
    popup.setRewardString("Any other change doesn't start it anew");
    // 3.3 seconds after the offer the praise has given way to the button. Had the reward's text
    // begun the change anew, only 2.3 would have counted.
    step(2300);
    EXPECT_EQ(std::pair(share.lblAlpha(), share.btnAlpha()), std::pair(0.0, 1.0));

    const TestWindow window(share);
    ASSERT_TRUE(window.click("btnShare"));
    // The listener withdrew the offer during the click, so this second tap has no effect.
    share.tapped();
    EXPECT_EQ(heard, QStringList{"postWinOnFacebook"});
    EXPECT_TRUE(until([&] { return !window.find("btnShare"); }));
}

TEST_F(Results, PointsBesideACombinationAreWrittenAsOnTheCards)
{
    WinnerHandDetails details(&host);
    // The three lists are written differently. The first keeps the points in a field of their own;
    // the second puts them behind the name, with a separator for thousands, and leaves out a 0; in
    // the third a 0 becomes an empty text.
    details.setCombinations({{1, 3, "Dora"}}, {{2, -1000, "Riichi stick"}, {4, 0, "Repeats"}},
                            {{3, 0, "Last tile"}});
    EXPECT_EQ(details.combBefore()[0].toMap()["points"].toString(), "3");
    EXPECT_EQ(details.combAdditional()[0].toMap()["label"].toString(), "Riichi stick: -1,000")
        << "it doesn't add up with the dora";
    EXPECT_EQ(details.combAdditional()[1].toMap()["label"].toString(), "Repeats");
    EXPECT_EQ(details.combDescriptive()[0].toMap()["points"].toString(), "");
}

TEST_F(Results, ALongListOfCombinationsStaysBelowTheNextPlayersPoints)
{
    registerGameScreen();
    QList<PointCombination> won;
    // Measures one list: the board is made, drawn in a window and given the width it asks for,
    // since the height depends on how the names wrap.
    const auto expectItLow = [&] {
        WinnerHandDetails details(&host);
        details.setCombinations(won, {}, {});
        const TestWindow window(details);
        QQuickItem& board = *window.view().rootObject();
        // The height means nothing until the last name has been drawn, so both are waited for.
        ASSERT_TRUE(
            until([&] { return window.find('=' + won.last().Descr) && board.implicitHeight() > 100; }));
        board.setWidth(board.implicitWidth());
        step(50);
        EXPECT_LT(board.implicitHeight(), 295) << won.size() << " rows";
    };
    for (const char* name :
         {"Riichi", "One shot", "Self-drawn with a closed hand", "All simples", "Pinfu", "Twin chows",
          "One suit", "Dora", "Ura dora", "Riichi sticks", "Own riichi stick"}) {
        won << PointCombination{0, 1, name};
        // Lists of 3 up to all 11 names are measured, because a layout that suits a long list may
        // still be too high for a shorter one.
        if (won.size() > 2) expectItLow();
    }
    // Five long names are a case of their own: few rows, each of them wide.
    won = QList<PointCombination>(5, {0, 1, "Self-drawn with a closed hand"});
    expectItLow();
}

TEST_F(Results, AHandWithoutCombinationsHasNoValueToTell)
{
    registerGameScreen();
    show();
    const TestWindow window(*panel->handValue());
    EXPECT_TRUE(window.waitFor("=Hand value"));
    panel->setSelectedSide("w");
    // Not even a 0 may stand there. The points lost are still shown, because they come from the
    // deal and not from the combinations.
    EXPECT_FALSE(window.find("=Hand value") || window.find("=0"));
    EXPECT_TRUE(window.find("=-8"));
}

TEST_F(Results, ADealOfWhichNoHandIsDescribedWasDrawnUnlessSomebodyHasWonPoints)
{
    // Kept before the list is replaced, to be added again in the second pass. Index 1 is Bob, by
    // the order in which the constructor adds the players.
    const auto bobs = snapshot->PtsDescr[1];
    snapshot->PtsDescr = RecordList<PointsDescriptionDTO>::empty();
    show();
    EXPECT_TRUE(panel->handValue()->isDraw());
    data->dealPoints = {{Ann, -8}, {Bob, 24}, {Cid, -8}, {Dee, -8}};
    // The points announced at the table are enough to tell that somebody has won, first without a
    // described hand and then with Bob's alone.
    for (int described : {0, 1}) {
        if (described) snapshot->PtsDescr << bobs;
        results->activateGUI(request());
        step();
        EXPECT_FALSE(panel->handValue()->isDraw()) << described;
    }
}

TEST_F(Results, ADealWithoutAWinnerOrPointsWasDrawnHoweverItIsDescribed)
{
    using namespace Enum::DealState;
    open();
    game->getPlayerByID(Dee)->setIsHiddenBot(true);
    // All totals are 0, so the points decide nothing and the verdict rests on the deal's state and
    // the winners' flags.
    for (const auto& row : snapshot->PtsDescr)
        row->Descr = "<PointsDescription><Total>0</Total></PointsDescription>";
    const auto isDraw = [&](int state, const QList<int>& winners) {
        snapshot->StateId = state;
        for (const auto& row : snapshot->PtsDescr)
            row->IsWinner = winners.contains(row->UserId);
        results ? results->activateGUI(request()) : show();
        step();
        return panel->handValue()->isDraw();
    };
    EXPECT_TRUE(isDraw(DEAD_WALL, {}));
    // With a dead wall the deal is drawn even if everybody is marked as a winner.
    EXPECT_TRUE(isDraw(DEAD_WALL, {Ann, Bob, Cid, Dee}));
    EXPECT_FALSE(isDraw(MAHJONG_SELF, {Dee})) << "the hidden bot has won";
    EXPECT_FALSE(isDraw(MAHJONG, {Ann, Bob, Cid})) << "the hidden bot has lost";
    EXPECT_FALSE(isDraw(WRONG_MAHJONG, {})) << "somebody called a false win, which paid nobody";
}

TEST_F(Results, ARowThatIsNotDescribedHasThePointsThatTheTableHasAnnounced)
{
    // Cid and Dee are left out on purpose: value() gives 0 for them, and so must their rows.
    data->dealPoints = {{Ann, -8}, {Bob, 24}};
    for (const auto& row : snapshot->PtsDescr)
        row->Descr = "";
    show();
    for (const PlayerGameResultsLVO& row : panel->dto()->gameResultsList)
        EXPECT_EQ(row.getPoints(), data->dealPoints.value(row.id)) << row.id;
}

TEST_F(Results, ACardFormatsTheWinningsByTheirCurrency)
{
    using namespace Enum::CurrencyTypes;
    PlayerResults card;
    for (const auto& [currency, text] :
         {std::pair(ReradeVuze, "1,200"), {Usd, "$1,200.00"}, {NoCurrency, "$1,200.00"}}) {
        PlayerGameResultsLVO result;
        result.winnings = 1200;
        result.winCurrency = currency;
        card.setResult(result);
        EXPECT_EQ(card.property("sWinning"), text);
        // Without a currency the text is still formatted in dollars, but it is kept hidden.
        EXPECT_EQ(card.property("sWinningVisible"), currency != NoCurrency);
        result.setPoints(25000);
        result.setGetPoints(1000);
        card.setResult(result);
        // The card begins with the points from before the deal, 25,000 - 1,000 = 24,000, and shows
        // the gain beside them.
        EXPECT_EQ(card.pointsText() + ' ' + card.amountText(), "24,000 +1,000");
    }
}

TEST_F(Results, LieBeneathWhatHeWasAskedBefore)
{
    const auto call = makeView<PopupView>();
    call->open(&app, true);
    show();
    // show() takes the lowest popup, and the one opened earlier would not pass its cast. A panel
    // that isn't null therefore lies beneath it.
    EXPECT_TRUE(panel);
    call->close();
}

TEST_F(Results, NewResultsAndClosingEndTheStepsStillToCome)
{
    show();
    step(6000);
    results->activateGUI(request());
    // Steps left from the first reveal would have offered closing by now. The count stands at 100
    // again, so the second reveal runs by its own time.
    step(3000);
    EXPECT_FALSE(panel->showsClose());
    EXPECT_EQ(panel->card("s")->pointsCnt(), 100);
    Notifier::facade().dropMediator(MEndGamePopupMediator::NAME);
    // Dropping the mediator clears the boards, and no step planned earlier may show one of them
    // afterwards.
    step(20000);
    for (const BdMesh* board : space.gameResults.boards())
        EXPECT_FALSE(board->visible);
}

TEST_F(Results, ALostSnapshotIsAskedForAgainAndAnOvertakenOneDropped)
{
    // One broken call is made good by asking again, so the results still come.
    server.breakOff("Game.DealSnapshot");
    show();
    ASSERT_TRUE(panel->dto());
    Heard heard({NotifConst::MODEL::GAME::DEAL_SNAPSHOT_SUCCESS});
    // Deals count from 0. From deal 1 the first click leads to 0, the second can go no lower and
    // the third leads back to 1. Of these requests only the last may be announced.
    panel->click("prev");
    panel->click("prev");
    panel->click("next");
    step();
    EXPECT_EQ(heard.all().size(), 1);
    EXPECT_EQ(panel->dto()->currentDealNumber, 1);

    // After one that couldn't be had, the player goes on from the deal that he sees, and has been told why.
    Heard lost({NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION});
    // Three breaks use up the attempts, and the failure is reported. The panel stays at deal 1, so
    // the next click leads to 0 and not below.
    server.breakOff("Game.DealSnapshot", 3);
    panel->click("prev");
    step();
    EXPECT_EQ(lost.body(NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION).call.complaint, "Failed.Deal");
    panel->click("prev");
    step();
    EXPECT_EQ(panel->dto()->currentDealNumber, 0);
}

TEST_F(Results, WithoutTheDealsSnapshotWhatTheGameHasToldIsShown)
{
    dealt();
    snapshot->PtsDescr.clear();
    // The totals move to the game and the snapshot is left without any. With 100 for everybody,
    // what is shown later can come only from the points announced in play.
    game->setPoints(std::exchange(snapshot->TotalPoints, {}));
    for (const auto& total : game->points())
        total->Points = 100;
    answer("Game.GetTotalPoints", FakeServer::error(500));
    Heard heard({NotifConst::COMMAND::SHOW_END_GAME_POPUP});
    // The two losses of player 101 add up, -7 - 1 = -8, so he ends with 92 like the other losers,
    // and the winner with 124.
    play({"102:CHANGE_USER_POINTS 24", "101:CHANGE_USER_POINTS -7", "101:CHANGE_USER_POINTS -1",
          "103:CHANGE_USER_POINTS -8", "104:CHANGE_USER_POINTS -8", "END_DEAL", "END_GAME"});
    // From here on the data is what the game itself has handed over, in place of the fixture's.
    data = heard.body(NotifConst::COMMAND::SHOW_END_GAME_POPUP).gameData;
    ASSERT_TRUE(data && data->gameIsEnded);

    // One way in which the snapshot fails to help. The cases run in order on the same mediator,
    // and what one prepares stays for the next unless that replaces it.
    struct Case {
        const char* name;
        std::function<void()> prepare;
    };
    for (const auto& [name, prepare] :
         {Case{"lost", [&] { server.breakOff("Game.DealSnapshot", 3); }},
          {"late", [&] { server.keepSilent("Game.DealSnapshot", 1); }},
          {"without rows", [] {}},
          {"without a record", [&] { answer("Game.DealSnapshot", FakeServer::result(QVariant())); }},
          {"unreadable",
           [&] {
               snapshot->PtsDescr << std::make_shared<PointsDescriptionDTO>();
               snapshot->PtsDescr[0]->Descr = "<PointsDescription>";
               // The case before has put another answer in place, so the snapshot must be set
               // again.
               answer("Game.DealSnapshot", FakeServer::result(RecordPtr(snapshot)));
           }},
          {"refused", [&] { answer("Game.DealSnapshot", FakeServer::error(500)); }}}) {
        prepare();
        results ? results->activateGUI(request()) : show();
        // Four seconds must do even when the server stays silent: the rows can't wait for an
        // answer that may not come.
        step(4000);
        ASSERT_TRUE(panel->dto()) << name;
        QStringList rows;
        for (const PlayerGameResultsLVO& row : panel->dto()->gameResultsList)
            rows << QString("%1%2 %3 of %4")
                        .arg(row.location)
                        .arg(row.gamePlace)
                        .arg(row.getPoints())
                        .arg(row.points());
        // The places follow from the totals: one player has 124, and the three with 92 share the
        // second place.
        EXPECT_EQ(rows.join(", ").toStdString(), "s2 -8 of 92, w2 -8 of 92, n2 -8 of 92, e1 24 of 124")
            << name;
        step(12000);
        EXPECT_TRUE(panel->showsClose() && panel->cPlayAgain()->isVisible()) << name;
        EXPECT_FALSE(space.gameResults.handDetails.visible) << "nobody knows the combinations";
        // Cleared so that the next case can't pass with the rows of this one.
        panel->setData(nullptr);
    }
}

TEST_F(Results, ALateSnapshotCompletesWhatIsShownWithoutASecondReveal)
{
    // These points differ from the snapshot's, so it can be seen which of the two is shown.
    data->dealPoints = {{Ann, 8}, {Bob, 8}, {Cid, 8}, {Dee, -24}};
    // The snapshot arrives once while the reveal has hardly begun, and once after it has ended.
    for (const int sinceReveal : {100, 12000}) {
        // The refusal makes the panel start with the announced points alone, without combinations.
        answer("Game.DealSnapshot", FakeServer::error(500));
        results ? results->activateGUI(request()) : show();
        step(sinceReveal);
        const bool isOver = sinceReveal > 10000;
        ASSERT_EQ(panel->showsClose(), isOver);
        EXPECT_TRUE(panel->handDetails()->combBefore().isEmpty());
        if (isOver) space.gameResults.playerBox("s")->tap();
        const Listener listener;
        Heard heard({NotifConst::VIEW::VIEW_HAND});
        // Stands for the answer that comes in late, announced as any other snapshot is.
        Notifier::notify(NotifConst::MODEL::GAME::DEAL_SNAPSHOT_SUCCESS,
                         std::make_shared<DealSnapshotModel>(snapshot));
        EXPECT_EQ(heard.take(), isOver ? "" : "VIEW_HAND") << "he has chosen a hand";
        EXPECT_EQ(panel->showsClose(), isOver);
        EXPECT_FALSE(panel->handDetails()->combBefore().isEmpty());
        step(12000);
        EXPECT_TRUE(panel->showsClose() && space.gameResults.handDetails.visible);
        EXPECT_EQ(panel->card("s")->pointsCnt(), 124);
        // A sound would betray a second reveal. When the first was still running, its own sounds
        // are expected.
        EXPECT_EQ(listener.files.isEmpty(), isOver) << listener.files.join(' ').toStdString();
        // Both the panel and the boards are cleared, so that the second pass begins as the first
        // did.
        panel->setData(nullptr);
        space.gameResults.removeAll();
    }
}

TEST_F(Results, TheNewRatingIsToldWithThePlaces)
{
    registerGameScreen();
    data->gameIsEnded = true;
    data->newRatingArray = {{Bob, "1502.5"}};
    show();
    const TestWindow card(*panel->card("s"));
    // The rating is held back at first, so that it doesn't give the outcome away before the
    // reveal.
    EXPECT_FALSE(card.find("rating"));
    step(12000);
    EXPECT_TRUE(card.waitFor("=1,502.50"));
    // No new rating was given for this player, so his card has none.
    EXPECT_FALSE(panel->card("w")->isRated());
}

TEST_F(Results, ASnapshotMayComeWhileTheNextWindsAreGivenOut)
{
    open();
    // show() isn't used here, because it would take the answer in before the winds change.
    results = std::make_shared<MEndGamePopupMediator>(&host, request());
    Notifier::facade().addMediator(results);
    game->getPlayerByID(Bob)->setRealside("e");
    step();
    panel = qobject_cast<EndGamePopup*>(app.popupLayer()->all().value(0));
    ASSERT_TRUE(panel->dto());
    QList<int> players;
    for (const auto& player : std::as_const(panel->dto()->players))
        players << player->userId();
    // The order still follows the winds of the deal, east, north, west, south, although Bob has
    // been given east meanwhile.
    EXPECT_EQ(players, QList({Ann, Dee, Cid, Bob}));
    EXPECT_EQ(panel->card(game->getPlayerByID(Bob)->location())->seatWind(), "s") << "of the deal that ended";
}

TEST_F(Results, ATournamentsResultsWaitForItsSettingsButDontDependOnThem)
{
    open();
    const auto tournaments = std::make_shared<TournamentProxy>();
    Notifier::facade().addProxy(tournaments);
    const auto cup = std::make_shared<TournamentDTO>();
    const auto winner = std::make_shared<TournamentWinnerDTO>();
    winner->UserId = Ann;
    winner->UserName = "Ann";
    winner->IsWinner = data->gameIsEnded = true;
    cup->Winners << winner;
    cup->TourId = settings->TourId = 9;
    cup->TourRoundsCount = 1;
    tournaments->setJoinedTournament(std::make_shared<TournamentModel>(cup));

    answer("Tournament.GetSettings", FakeServer::error(1));
    show();
    ASSERT_TRUE(panel->dto());
    // After a refusal the results are shown without the tournament's part, even though the record
    // at hand names a winner.
    EXPECT_FALSE(panel->dto()->hasPlayAgain || panel->dto()->tourIsFinished);
    // Holding the old set also keeps its address from being used for the new one, so the
    // comparison below is reliable.
    const auto afterRefusal = panel->dto();
    expectCaught("No mj::TournamentDTO");
    answer("Tournament.GetSettings", FakeServer::result(QVariant("no settings")));
    results->activateGUI(request());
    step();
    EXPECT_NE(panel->dto(), afterRefusal) << "an unreadable answer holds nothing back";
    // The round is over but its winner isn't counted yet: the tournament counts as finished with
    // an empty list of winners.
    winner->IsWinner = false;
    answer("Tournament.GetSettings", FakeServer::result(RecordPtr(cup)));
    results->activateGUI(request());
    step();
    EXPECT_TRUE(panel->dto()->tourIsFinished);
    EXPECT_EQ(panel->dto()->tourWinners, QStringList());
    // The settings are asked for again until a winner is known, and three broken calls must not
    // end this. The winner set after them is found within the next ten seconds.
    server.breakOff("Tournament.GetSettings", 3);
    step(10000);
    winner->IsWinner = true;
    step(10000);
    EXPECT_TRUE(panel->dto()->imTourWinner) << "they may be counted only now";
    EXPECT_EQ(panel->dto()->tourWinners, QStringList{"Ann"});
    server.forgetCalls();
    step(60000);
    // With the winner known there is nothing left to ask for, and the repeated calls must stop.
    EXPECT_EQ(server.count("Tournament.GetSettings"), 0);

    registerGameScreen();
    const TestWindow window(*panel);
    // With no answer at all the reveal still runs to its end; only the line about the tournament
    // is missing until the settings are announced.
    server.keepSilent("Tournament.GetSettings", 3);
    results->activateGUI(request());
    step(16000);
    EXPECT_TRUE(panel->showsClose());
    EXPECT_FALSE(window.find("tourOutcome"));
    Notifier::notify(NotifConst::MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS,
                     tournaments->joinedTournament());
    EXPECT_TRUE(window.waitFor("=You’ve won the tournament!")) << "it may come later";

    const auto outcome = panel->dto();
    outcome->imTourWinner = false;
    outcome->tourWinners = QStringList{"Ann", "Maximiliane von Hohenzollern",
                                       "Old Sparrow of the Northern Hills", "Lena_from_the_east"};
    panel->setData(outcome);
    // Two of the four names fit, leaving "2 more". In half the width one name fits and three are
    // counted, so the text is shortened by names and not cut off at the edge.
    EXPECT_TRUE(window.waitFor("=Tournament won by Ann, Maximiliane von Hohenzollern and 2 more"));
    window.resize({device.size.width() / 2, device.size.height()});
    const QQuickItem* shortened = window.waitFor("=Tournament won by Ann and 3 more");
    ASSERT_TRUE(shortened);
    EXPECT_FALSE(shortened->property("truncated").toBool());
}

TEST_F(Results, ItemsAreOfferedUntilTheyAreUsedOrTheTilesGo)
{
    Heard heard({NotifConst::GAME::CALL_GAME_ITEM});
    data->coffeeBreakAvailable = true;
    show();
    EXPECT_TRUE(panel->isGameItemsVisible() && panel->isOpenWallVisible() && panel->isCoffeeBreakVisible());
    Notifier::notify(NotifConst::GAME::COFFEE_BREAK_UPDATED, false);
    server.breakOff("GameItem.ApplyItem");
    panel->gameItems()->use(ResultsEvent::OPEN_WALL);
    EXPECT_EQ(heard.body(NotifConst::GAME::CALL_GAME_ITEM), Enum::GameItem::OPEN_WALL);
    // All items vanish as soon as one is used, before the answer. The broken call brings them
    // back.
    EXPECT_FALSE(panel->isGameItemsVisible());
    step();
    EXPECT_TRUE(panel->isGameItemsVisible() && panel->isOpenWallVisible()) << "it may not have been used";
    // Here true means that the wall has been opened, so it is no longer offered. For the coffee
    // break above, false means that there is none to be had.
    Notifier::notify(NotifConst::GAME::OPEN_WALL_UPDATED, true);
    EXPECT_FALSE(panel->isOpenWallVisible() || panel->gameItems()->isVisibleOpenWall());
    Notifier::notify(NotifConst::GAME::COLLECTING_GAME_TILES);
    results->activateGUI(request());
    // Once the tiles are collected, even new results offer no items.
    EXPECT_FALSE(panel->isGameItemsVisible());
}

TEST_F(Results, WhatIsClosedCanBeOpenedAgainAndTheOpenedWallCanBeSeen)
{
    data->gameIsEnded = true;
    show();
    step(12000);
    // Gives the boards a second to move, then asks for the area of one on the table: a board may
    // be marked visible and still have stepped aside.
    const auto isSeen = [this] {
        step(1000);
        return !space.areaOf(space.gameResults.playerBox("s")).isEmpty();
    };
    Heard heard({NotifConst::VIEW::VIEW_HAND});
    space.gameResults.playerBox("w")->tap();
    panel->act(EndGamePopup::ON_CLOSE);
    EXPECT_FALSE(panel->takesTap({})) << "a second tap would open it again";
    // Closing turns the view to the hand at s. The hand chosen before, w, is remembered and comes
    // back on opening again.
    EXPECT_EQ(heard.body(NotifConst::VIEW::VIEW_HAND).location, "s");
    EXPECT_FALSE(isSeen());
    EXPECT_TRUE(panel->cPlayAgain()->isVisible()) << "closing takes nothing away";
    panel->act(EndGamePopup::ON_CLOSE);
    EXPECT_EQ(heard.body(NotifConst::VIEW::VIEW_HAND).location, "w");
    EXPECT_TRUE(isSeen());
    Notifier::notify(NotifConst::COMMAND::GAMES::OPEN_WALL_SUCCESS, QString("11|12"));
    // Opening the wall moves the boards aside as closing does, so that the tiles can be seen.
    EXPECT_FALSE(isSeen());
    results->activateGUI(request());
    step(12000);
    EXPECT_TRUE(isSeen()) << "new results are shown";
}

TEST_F(Results, PlayingAgainIsOfferedOnceOnTheTableOrBesideIt)
{
    registerGameScreen();
    data->gameIsEnded = true;
    show();
    step(12000);
    const TestWindow window(*panel);
    ASSERT_TRUE(window.waitFor("btnCloseResults"));
    // The button is on the table or in the panel but not on both: on the table while the boards
    // are there, in the panel once they are closed.
    EXPECT_TRUE(space.gameResults.playAgain.visible);
    EXPECT_FALSE(window.find("btnPlayAgain"));
    panel->act(EndGamePopup::ON_CLOSE);
    EXPECT_TRUE(window.waitFor("btnPlayAgain")) << "the boards have stepped aside";
}

TEST_F(Results, AnItemIsNotOfferedAgainWhileItsPurchaseIsOutOrAfterIt)
{
    for (const int item : {Enum::GameItem::OPEN_WALL, Enum::GameItem::COFFEE_BREAK}) {
        const bool isWall = item == Enum::GameItem::OPEN_WALL;
        const auto isOffered = [&] {
            return isWall ? panel->isOpenWallVisible() : panel->isCoffeeBreakVisible();
        };
        show();
        ASSERT_TRUE(isOffered());
        // The purchase is left without an answer, so it stays out while the following lines look
        // at the offer.
        server.keepSilent("GameItem.ApplyItem", 1);
        user->ApplyItem(7, 5, item);
        EXPECT_FALSE(isOffered());
        // The deal's snapshot was asked for before.
        results->activateGUI(request());
        step();
        EXPECT_FALSE(isOffered()) << item;
        // A second purchase of the same item while the first is out must not reach the server, so
        // the count stays at 1.
        user->ApplyItem(7, 5, item);
        EXPECT_EQ(server.count("GameItem.ApplyItem"), 1);
        server.forgetCalls();
        // Long enough for the silent call to be given up, after which the item may be bought
        // again.
        step(60000);
        EXPECT_TRUE(isOffered()) << "nothing was bought";
    }
    // Now the coffee break is gone for good, and new results must not bring it back.
    Notifier::notify(NotifConst::GAME::COFFEE_BREAK_UPDATED, false);
    results->activateGUI(request());
    step();
    EXPECT_FALSE(panel->isCoffeeBreakVisible());
}

TEST_F(Results, TheHandShownFirstIsTheWinnersOrTheCulprits)
{
    struct Case {
        QList<int> gains; ///< of s, w, n, e; above 0 for a winner
        const char* side;
        bool isAnimated;
        int dealState = Enum::DealState::MAHJONG;
    };
    EndGamePopup popup;
    popup.setGameTypeId(Enum::GameType::HK);
    // A lone winner is shown, animated for 17 points but not for 16. After a false win, or with
    // the state -1, it is the player without a gain. Of several winners it is the last in the
    // order of the rows, without animation even for 99. If nobody has gained or there are no rows,
    // it is s.
    for (const Case& one : {Case{{0, 16, 0, 0}, "w", false},
                            {{0, 17, 0, 0}, "w", true},
                            {{8, 8, 0, 8}, "n", false, Enum::DealState::WRONG_MAHJONG},
                            {{8, 0, 8}, "w", false, Enum::DealState::WRONG_MAHJONG_SELF},
                            {{8, 0, 8}, "w", false, -1},
                            {{8, 0, 8}, "n", false},
                            {{8, 8, 8, 0}, "n", false},
                            {{0, 99, 99, 0}, "n", false},
                            {{0, 99}, "w", true},
                            {{0, 0, 0, 0}, "s", false},
                            {{}, "s", false}}) {
        const auto set = std::make_shared<EndGameDTO>();
        set->dealState = one.dealState;
        for (int gain : one.gains) {
            PlayerGameResultsLVO row;
            // The number of rows so far picks the letter, so the first gain belongs to s, the
            // second to w, then n and e. Lists shorter than four leave out the last sides.
            row.location = QString("swne")[set->gameResultsList.size()];
            row.isDealWinner = gain > 0;
            row.setGetPoints(gain);
            set->gameResultsList << row;
        }
        popup.setData(set);
        EXPECT_EQ(popup.showSide(), one.side) << testing::PrintToString(one.gains);
        EXPECT_EQ(popup.showSideAnimate(), one.isAnimated) << testing::PrintToString(one.gains);
    }
}

}
