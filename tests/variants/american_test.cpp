/*
 * Tests the client's table in the American variant: news go in as short texts, and the tests read
 * what the player sees and which moves are sent. The fixture deals a hand to Ann, user 101 on side
 * s, and starts the Charleston; a test then opens the pass or question it needs, or calls
 * skipTheCharleston to reach her first turn. play lets the table finish with the news, while
 * arrive only hands them over, so that a test can look in between. sent gives the moves since its
 * last call and forgets them, which is why it is sometimes called without using the result.
 */
#include "chat/chats/chatmanager.h"
#include "undervariant.h"
#include "variants/american/charlestonestep.h"

namespace mj {

namespace {

class American : public UnderVariant
{
protected:
    // Ann gets eight tiles: 11 to 14 to pass or discard, 25 and 43 for claims, and the two jokers
    // 81. No pass is open yet, so each test chooses its own.
    American()
    {
        use<QelGameMediator_AM>(Variants::AM);
        dealt("11^12^13^14^25^43^81^81");
        play({"USER_ID_MOVE_NOW 101", "START_CHARLESTONES"});
    }
    // Raises the event of the Charleston's dialog directly, so a test needs no button. The value
    // matters only to questions, as in "yes" or a count of tiles.
    void answerPopup(const QString& action, const QVariant& value = {})
    {
        view.raise(GameViewAction::CHARLESTONE_CHOOSED, QVariantMap{{"action", action}, {"value", value}});
    }
    // Ends in Ann's turn with nothing to claim, so a tap on an ordinary tile discards it.
    void skipTheCharleston() { play({"101:CHARLESTONES_END", "turn 2", "USER_ID_MOVE_NOW 101", "101:may "}); }
    // Needs the full id of the melded tile: a joker that stands for 25 is found as 425, not as 25.
    void touchMeld(const QString& side, int fullId, const QString& how)
    {
        space.dispatch(EventExt(how, QVariant::fromValue(space.getMeldedTileByFullId(side, fullId))));
    }
};

// A joker cannot be passed and only brings a notice, a second tap on 12 takes it back, and 25
// comes as a fourth tile when 11, 13 and 14 are already chosen.
TEST_F(American, ThreeTilesAreChosenPassedAndReplaced)
{
    play({"CHARLESTONE_1_RIGHT"});
    for (const int tile : {81, 11, 12, 12, 13})
        tap(tile);
    EXPECT_EQ(view.bubbles.last(), Res::getValue("Error.577"));
    EXPECT_EQ(view.dialog, "charleston 1");
    tap(14);
    tap(25);
    EXPECT_EQ(view.dialog, "charleston 1 put");
    answerPopup("put");
    EXPECT_EQ(sent(), "put_tile 11, put_tile 13, put_tile 14");
    // Sending alone moves nothing on the table; the arrows wait for the news that the tiles were
    // given.
    EXPECT_TRUE(space.effects().isEmpty());
    arrive({"101:chooses 11^13^14", "104:chooses 101^101^101", "101:gives 11", "101:gives 13", "101:gives 14",
            "102:gets 101^101^101", "104:gives 101", "104:gives 101", "104:gives 101", "101:gets 31^32^33",
            "CHARLESTONE_1_OPPOSITE"});
    // Looked for before playOut, while the pass is still being shown.
    EXPECT_TRUE(until([this] { return space.effects().size() == 4; })) << "arrows show the way of the pass";
    playOut();
    // The eight tiles without 11, 13 and 14 leave 12, 25, 43, 81 and 81, and 31, 32 and 33 join
    // them.
    EXPECT_EQ(hand(), (QList<int>{12, 25, 31, 32, 33, 43, 81, 81}));
    EXPECT_EQ(hand("e").size(), 6);
    EXPECT_EQ(view.dialog, "charleston 1");
}

// Built on UnderVariant, because automatic sorting has to be switched on before the hand is dealt,
// and American deals in its constructor.
TEST_F(UnderVariant, TheTilesLieStillSoonAfterEachQuestionOfTheCharlestonAndEachDraw)
{
    use<QelGameMediator_AM>(Variants::AM);
    me->Settings->FlashUI->TileAutoSort = true;
    dealt("11^12^13^14^25^43^43^43");
    play({"USER_ID_MOVE_NOW 101", "START_CHARLESTONES", "CHARLESTONE_1_RIGHT"});
    for (const char* next : {"CHARLESTONE_1_OPPOSITE", "101:CHARLESTONES_END", "101:draws 212"}) {
        // Ann gets back the same three tiles that she gives, so each round starts from the same
        // hand. The draw comes after the Charleston's end and has no pass before it.
        if (!QString(next).contains("draws"))
            play({"101:chooses 12^13^14", "104:chooses 101^101^101", "101:gives 12", "101:gives 13",
                  "101:gives 14", "102:gets 101^101^101", "104:gives 101", "104:gives 101", "104:gives 101",
                  "101:gets 12^13^14"});
        play({next});
        const auto places = [this](int ms) {
            step(ms);
            QList<double> all;
            for (const GameTile* tile : seatAt().concealedArray())
                all << tile->tile3D.position().x;
            return all;
        };
        // The tiles have to be in order after 450 ms, and 1500 ms later they must lie at the very
        // same places; a tile still on its way would differ.
        const QList<double> soon = places(450);
        EXPECT_TRUE(std::ranges::is_sorted(soon)) << next;
        EXPECT_EQ(soon, places(1500)) << next;
    }
}

// A double tap reaches the table as two clicks and a double click, and the three together may
// change the choice only once. The first round chooses 12 and the second takes it back, so the
// counts are 1 and 0.
TEST_F(American, ADoubleTapChoosesATileOfThePassOnce)
{
    play({"CHARLESTONE_1_RIGHT"});
    for (const bool isChosen : {true, false}) {
        tap(12);
        tap(12);
        tap(12, "s", SpaceMobileFlex::TILE_DOUBLE_CLICK);
        EXPECT_EQ(space.choosedForCharlestone_count(), isChosen);
    }
}

// With two of three chosen one is missing, with three the pass is ready. When all three have
// already gone and none is chosen, the text asks for nothing more.
TEST_F(American, WhoHasChosenAllTilesReadsThatHeCanPassThem)
{
    const auto* step = CharlestoneStep::ofState(Enum::DealState::CHARLESTONE_1_RIGHT);
    EXPECT_TRUE(step->prompt(2, 0, 3).text.endsWith("Tiles still to choose: 1"));
    EXPECT_EQ(step->prompt(3, 0, 3).text, "First Charleston: pass 3 tiles to the right.\nReady to pass");
    EXPECT_EQ(step->prompt(0, 3, 3).text, "First Charleston: pass 3 tiles to the right.");
}

// This pass may be made blind: E fills the places beside 25 with two tiles 90 and sends all three.
// The Return after it must not send them a second time.
TEST_F(American, ABlindPassIsFilledUpAndPutOnce)
{
    play({"CHARLESTONE_1_LEFT"});
    tap(25);
    view.press(Qt::Key_E);
    step();
    view.press(Qt::Key_Return);
    EXPECT_EQ(sent(), "put_tile 25, put_tile 90, put_tile 90");
}

// The server takes 11 and refuses the rest. Of three tiles two are then still to pass, and of two
// tiles one; a new tap on 11 must neither choose it nor count.
TEST_F(American, WhatHasGoneOfAPassIsNotPutAgain)
{
    const struct {
        QStringList step;
        const char *first, *rest;
    } cases[] = {
        {{"CHARLESTONE_1_LEFT"}, "put_tile 11, put_tile 90, put_tile 90", "put_tile 12, put_tile 90"},
        {{"101:offers 2", "103:offers 2", "CHARLESTONE_3_OPPOSITE"},
         "put_tile 11, put_tile 12",
         "put_tile 12"}};
    for (const auto& pass : cases) {
        play(pass.step);
        // The fifth argument of the call is the tile, so the answer can depend on it.
        server.on("Game.MakeMove", [](const QVariantList& arguments) {
            return arguments[4] == 11 ? FakeServer::result(true) : FakeServer::error(999);
        });
        tap(11);
        // Only the second case needs this tap. In the first, the blind pass is filled up with
        // tiles 90.
        if (&pass != cases) tap(12);
        answerPopup("put");
        step();
        EXPECT_EQ(sent(), pass.first);
        answer("Game.MakeMove", FakeServer::result(true));
        tap(11);
        tap(12);
        EXPECT_EQ(view.dialog, "charleston 1 put");
        answerPopup("put");
        EXPECT_EQ(sent(), pass.rest);
        step();
    }
}

// Each place in the row is refused once, since the client must keep account of the other two
// whether their answers come before or after the refusal. Only the replacement 14 is then sent.
TEST_F(American, WhoLacksOneTileOfAPassIsAskedForThatOne)
{
    for (const int refused : {11, 12, 13}) {
        play({"CHARLESTONE_1_RIGHT"});
        server.on("Game.MakeMove", [=](const QVariantList& arguments) {
            return arguments[4] == refused ? FakeServer::error(999) : FakeServer::result(true);
        });
        for (const int tile : {11, 12, 13})
            tap(tile);
        answerPopup("put");
        step();
        // Forgets the first three moves, so that the check below sees the replacement alone.
        sent();
        EXPECT_EQ(view.story(), "pass s mine 60") << refused;
        EXPECT_TRUE(view.charleston.endsWith("Tiles still to choose: 1")) << view.charleston.toStdString();
        answer("Game.MakeMove", FakeServer::result(true));
        tap(14);
        view.press(Qt::Key_E);
        EXPECT_EQ(sent(), "put_tile 14");
        step();
        EXPECT_EQ(view.story(), "pass 60") << refused;
        EXPECT_EQ(view.dialog, "");
    }
}

// A call that broke off may still have reached the server. If its repeat is refused with one of
// these codes, the tile counts as passed, without a notice or a new question.
TEST_F(American, ATileOfAPassThatIsRefusedWhenItIsRepeatedHasGone)
{
    // He hasn't got it any more, or the pass is complete.
    for (const uint refusal : {518, 521}) {
        play({"CHARLESTONE_1_RIGHT"});
        view.bubbles.clear();
        // Only the first call, that for 11, is lost. The repeat follows 12 and 13 and is the one
        // that meets the refusal.
        server.breakOff("Game.MakeMove");
        server.on("Game.MakeMove", [=](const QVariantList& arguments) {
            return arguments[4] == 11 ? FakeServer::error(refusal) : FakeServer::result(true);
        });
        for (const int tile : {11, 12, 13})
            tap(tile);
        answerPopup("put");
        step();
        EXPECT_EQ(sent(), "put_tile 11, put_tile 12, put_tile 13, put_tile 11");
        EXPECT_EQ(view.story(), "pass 60") << refusal;
        EXPECT_TRUE(view.bubbles.isEmpty()) << refusal;
    }
}

// With two tiles 11 in the hand, a repeat of 11 could pass the second one as well if the first had
// arrived. It therefore waits until the other tiles are settled, when a complete pass would refuse
// it.
TEST_F(American, ATileWhoseTwinIsToStayIsPutAgainOnlyAfterAllOthers)
{
    play({"101:draws 11^31^32", "turn 2", "CHARLESTONE_1_RIGHT"});
    const auto put = [this](const QList<int>& tiles) {
        for (const int tile : tiles)
            tap(tile);
        answerPopup("put");
        step();
        return sent();
    };
    // It has arrived, and the others complete the pass.
    server.breakOff("Game.MakeMove", 3);
    server.on("Game.MakeMove", [](const QVariantList& arguments) {
        return arguments[4] == 11 ? FakeServer::error(521) : FakeServer::result(true);
    });
    // All three calls are lost. 31 and 32 have no twin and are repeated first; the refusal of 11
    // then shows that the pass is complete.
    EXPECT_EQ(put({11, 31, 32}),
              "put_tile 11, put_tile 31, put_tile 32, put_tile 31, put_tile 32, put_tile 11");
    EXPECT_EQ(view.story(), "pass 60");
    EXPECT_TRUE(view.bubbles.isEmpty());

    // One of the others has to be replaced first.
    play({"turn 3", "CHARLESTONE_1_OPPOSITE"});
    server.breakOff("Game.MakeMove");
    server.on("Game.MakeMove", [](const QVariantList& arguments) {
        return arguments[4] == 31 ? FakeServer::error(999) : FakeServer::result(true);
    });
    // 11 is lost, 31 refused and 32 taken. The repeat of 11 has to wait, because the pass is still
    // one tile short.
    EXPECT_EQ(put({11, 31, 32}), "put_tile 11, put_tile 31, put_tile 32");
    EXPECT_TRUE(view.charleston.endsWith("Tiles still to choose: 1")) << view.charleston.toStdString();
    // The new tile goes out before the uncertain 11, which is repeated only now.
    EXPECT_EQ(put({14}), "put_tile 14, put_tile 11");

    // Any blind tile is like the next one.
    play({"turn 4", "CHARLESTONE_1_LEFT"});
    server.keepSilent("Game.MakeMove", 1);
    server.breakOff("Game.MakeMove");
    EXPECT_EQ(put({13}), "put_tile 13, put_tile 90, put_tile 90");
    step(4000);
    // One of the three calls was answered. The other two are repeated, the blind one without
    // waiting, as a second 90 does no harm to the hand.
    EXPECT_EQ(sent(), "put_tile 13, put_tile 90");

    // The next pass has begun meanwhile.
    play({"turn 5", "CHARLESTONE_2_LEFT"});
    server.keepSilent("Game.MakeMove", 1);
    EXPECT_EQ(put({11, 31, 32}), "put_tile 11, put_tile 31, put_tile 32");
    play({"turn 6", "CHARLESTONE_2_OPPOSITE"});
    step(9000);
    // Even after 9 seconds the silent 11 is not repeated, since it would now be put into the wrong
    // pass.
    EXPECT_EQ(sent(), "");
}

// The hint belongs to one pass: the start of the next one clears it, and so does the news that the
// player has chosen his tiles.
TEST_F(American, ThatTilesWerePassedForAPlayerIsToldUntilTheNextPass)
{
    play({"CHARLESTONE_1_RIGHT", "101:AUTO_SAID put_tile"});
    EXPECT_EQ(view.hints, (QMap<QString, QString>{{"s", "Ann: Pass the tiles (automatic)"}}));
    play({"CHARLESTONE_1_OPPOSITE"});
    EXPECT_TRUE(view.hints.isEmpty());

    // It may come after the step has begun, in which he passes his tiles himself.
    play({"101:AUTO_SAID put_tile"});
    EXPECT_EQ(view.hints.size(), 1);
    // The late hint concerns the pass before, so the dialog of the present one stays open.
    EXPECT_NE(view.dialog, "");
    play({"101:chooses 11^12^13"});
    EXPECT_TRUE(view.hints.isEmpty());
    EXPECT_EQ(view.dialog, "") << "nothing is left to choose";

    play({"CHARLESTONE_2_WAIT"});
    EXPECT_EQ(view.dialog, "charleston 2");
    play({"101:SAID charlestone 2 no"});
    EXPECT_EQ(view.dialog, "") << "it was answered for him";

    // It may come after the last pass has ended them all.
    play({"CHARLESTONES_END 101"});
    step(2000);
    play({"102:AUTO_SAID put_tile"});
    EXPECT_EQ(view.hints, (QMap<QString, QString>{{"e", "Bob: Pass the tiles (automatic)"}}));
    // The same word put_tile means a discard once a tile has been thrown, and the hint's text has
    // to follow.
    play({"101:throws 11", "101:AUTO_SAID put_tile"});
    EXPECT_EQ(view.hints.value("s"), "Ann: Discard (automatic)");
}

// Calls of an old pass can still be open when the next pass or the first turn begins. They must
// not block it: in a pass all three tiles go out, and in a turn the first tap alone is the
// discard.
TEST_F(American, WhatIsAnsweredLateOfAPassKeepsNobodyFromTheNextMove)
{
    const struct {
        QStringList pass, next;
        const char* sent;
    } cases[] = {{{"turn 2", "CHARLESTONE_1_RIGHT"},
                  {"turn 3", "CHARLESTONE_1_OPPOSITE"},
                  "put_tile 13, put_tile 12, put_tile 11"},
                 {{"turn 4", "CHARLESTONE_3_OPPOSITE"},
                  {"101:CHARLESTONES_END", "turn 5", "USER_ID_MOVE_NOW 101"},
                  "put_tile 11"}};
    const auto putThree = [this] {
        for (const int tile : {11, 12, 13})
            tap(tile);
        view.press(Qt::Key_E);
        return sent();
    };
    for (const auto& one : cases) {
        play(one.pass);
        // Two of the tiles, and then their repeats.
        server.keepSilent("Game.MakeMove", 4);
        answer("Game.MakeMove", FakeServer::error(518));
        putThree();
        // Two of the three tiles and their repeats stay without an answer, and the third is
        // refused with 518.
        step();
        play(QStringList{"101:chooses 11^12^13", "101:gives 11", "101:gives 12", "101:gives 13",
                         "101:gets 11^12^13"} +
             one.next);
        // Gives the old calls time to run out. What they may have sent is dropped, so that only
        // the moves of the new step are compared.
        step(9000);
        sent();
        EXPECT_EQ(putThree(), one.sent);
    }
}

// Once the news say that Ann has chosen and given the tiles, the missing answers no longer matter.
// The next pass asks her at once, and even 50 seconds later nothing is sent again or reported.
TEST_F(American, APassThatTheNewsTellOfHoldsNobodyUpAndIsNotRepeated)
{
    play({"101:draws 11", "turn 2", "CHARLESTONE_1_RIGHT"});
    view.bubbles.clear();
    server.keepSilent("Game.MakeMove", 2);
    // A tile whose twin is to stay waits for the others.
    server.breakOff("Game.MakeMove");
    for (const int tile : {12, 13, 11})
        tap(tile);
    answerPopup("put");
    step();
    EXPECT_EQ(sent(), "put_tile 12, put_tile 13, put_tile 11");
    play({"101:chooses 12^13^11", "101:gives 12", "101:gives 13", "101:gives 11", "101:gets 31^32^33"});
    play({"turn 3", "CHARLESTONE_1_OPPOSITE"});
    EXPECT_TRUE(view.story().starts_with("pass s mine")) << view.story();
    step(50000);
    EXPECT_EQ(sent(), "");
    EXPECT_TRUE(view.bubbles.isEmpty());
}

// In the last pass Ann can give only as many tiles as the player opposite offers. 103 offers 0, so
// the story shows the pass without naming her side.
TEST_F(American, NobodyIsAwaitedWhoHasNothingToPass)
{
    play({"turn 2", "CHARLESTONE_3_WAIT"});
    answer("Game.MakeMove", FakeServer::error(521));
    answerPopup("ch3", 2);
    step();
    play({"101:offers 2", "102:offers 0", "103:offers 0", "CHARLESTONE_3_OPPOSITE"});
    play({"turn 3"});
    EXPECT_EQ(view.story(), "pass 59");

    play({"CHARLESTONE_3_WAIT"});
    // While a poll counts as under way, the lost answer is not yet settled; the empty news that
    // arrive below decide it, when the pass has already begun.
    game->gamIsInProgress = true;
    server.breakOff("Game.MakeMove");
    answerPopup("ch3", 2);
    step();
    play({"CHARLESTONE_3_OPPOSITE"});
    arrive(messages({}));
    EXPECT_EQ(view.story(), "pass 59") << "only now is it known that the answer was lost";
    game->gamIsInProgress = false;

    Notifier::facade().dropMediator(controller->name());
    snapshot->DealStateId = Enum::DealState::CHARLESTONE_1_RIGHT;
    news->Game = records({"101:may pass|pung", "101:may ", "deal 2"});
    snapshot->LastPeek = lastId;
    // Three of her tiles lie on the melded side in the snapshot, which is how the client sees that
    // her part of the pass is done.
    for (const int tile : {11, 12, 13})
        lies(Ann, tile, "melded");
    comeBack();
    step();
    EXPECT_EQ(view.story(), "pass");
    EXPECT_EQ(view.dialog, "") << "he has passed his tiles";
    play({"CHARLESTONE_1_OPPOSITE"});
    EXPECT_EQ(view.story(), "pass s mine 57");
}

// The snapshot does not say how many tiles the last pass takes; that comes from the earlier offers
// in the news. One tap on 11 then shows which count was found: it completes a pass of one or of
// unknown size, but not one of two or three.
TEST_F(American, WhoComesBackDuringTheLastPassHearsAgainHowManyTilesItTakes)
{
    Notifier::facade().dropMediator(controller->name());
    snapshot->DealStateId = Enum::DealState::CHARLESTONE_3_OPPOSITE;
    for (const int tile : {11, 12, 13})
        lies(Ann, tile, "concealed");
    const struct {
        QStringList before;
        const char *story, *dialog;
    } cases[] = {{{}, "pass s mine", "charleston 1 put"},
                 {{"101:offers 2", "103:offers 2", "CHARLESTONE_3_OPPOSITE"}, "pass s mine", "charleston 1"},
                 {{"101:offers 2", "103:offers 0", "CHARLESTONE_3_OPPOSITE"}, "pass", "charleston 0"},
                 {{"101:offers 1", "103:offers 1", "CHARLESTONE_3_OPPOSITE", "START_CHARLESTONES",
                   "101:offers 3", "103:offers 3", "CHARLESTONE_3_OPPOSITE"},
                  "pass s mine",
                  "charleston 1"}};
    for (const auto& one : cases) {
        lastId = 100;
        // Sets the snapshot behind the records, so they count as past news and not as moves still
        // to be shown.
        snapshot->LastPeek = lastId + int(one.before.size());
        news->Game = records(one.before);
        comeBack();
        step();
        tap(11);
        EXPECT_EQ(view.story(), one.story);
        EXPECT_EQ(view.dialog, one.dialog);
        Notifier::facade().dropMediator(controller->name());
    }
    // Nor does anybody tell who comes back while all choose how many, after he or the player opposite has.
    snapshot->DealStateId = Enum::DealState::WAIT_FOR_CHARLESTONE_3;
    // Only one of the two offers is heard after the return, so the count stays unknown and a
    // single tile has to be accepted.
    for (const char* told : {"101:offers 3", "103:offers 3"}) {
        snapshot->LastPeek = lastId;
        news->Game = {};
        comeBack();
        step();
        play({told, "CHARLESTONE_3_OPPOSITE"});
        tap(11);
        EXPECT_EQ(view.dialog, "charleston 1 put") << told;
        Notifier::facade().dropMediator(controller->name());
    }
}

// A question comes back when its answer was refused, or when it was lost three times. Between the
// sends an empty poll has to show that the game has not moved on.
TEST_F(American, AnAnswerThatWasLostOrRefusedCanBeGivenAgain)
{
    play({"CHARLESTONE_2_WAIT"});
    server.breakOff("Game.MakeMove", 3);
    answerPopup("confirm", "yes");
    EXPECT_EQ(view.dialog, "");
    for (int send = 0; send < 3; ++send) {
        step();
        arrive(messages({}));
    }
    EXPECT_EQ(view.dialog, "charleston 2");
    answer("Game.MakeMove", FakeServer::error(999));
    answerPopup("confirm", "no");
    step();
    EXPECT_EQ(view.dialog, "charleston 2");

    // To the next question "no" would mean that he passes no tiles.
    server.breakOff("Game.MakeMove");
    answerPopup("confirm", "no");
    step();
    sent();
    // The next question has arrived before the repeat, so the old "no" is dropped with a notice
    // and the new question stays open.
    play({"CHARLESTONE_3_WAIT"});
    EXPECT_EQ(sent(), "");
    EXPECT_EQ(view.bubbles.last(), "Too late: the game has already moved on.");
    EXPECT_EQ(view.dialog, "charleston 3");
}

// A joker named 54 still helps to claim 25, and the flowers 61, 62 and 63 count as alike. Both
// have to hold for a table that is restored from a snapshot.
TEST_F(American, WhoComesBackToAClaimMayTryItWithANamedJokerOrAnyFlower)
{
    Notifier::facade().dropMediator(controller->name());
    for (const QList<int>& tiles : {QList{25, 454, 25}, QList{61, 62, 63}}) {
        snapshot->PlayersTile = RecordList<TileDescrDTO>::empty();
        lies(Ann, tiles[0], "concealed");
        lies(Ann, tiles[1], "concealed");
        lies(Bob, tiles[2], "discard_slot");
        comeBack();
        step();
        EXPECT_EQ(view.turn().tries, (QStringList{"pung", "mahjong"})) << tiles[2];
        Notifier::facade().dropMediator(controller->name());
    }
}

// The third question has to open as a new dialog. If the open one only changed its text, a tap
// meant for the second would answer the third.
TEST_F(American, ATapForTheQuestionBeforeAnswersNoneOfTheCharleston)
{
    play({"CHARLESTONE_2_WAIT"});
    const int opened = view.charlestonsOpened;
    play({"CHARLESTONE_3_WAIT"});
    EXPECT_EQ(view.charlestonsOpened, opened + 1) << "only what opens keeps early taps away";
}

// The chat has the focus here. Closing the dialog must not hand the keys back to the table while
// somebody is writing.
TEST_F(American, TheCharlestonsEndLeavesTheKeysToWhoWrites)
{
    play({"CHARLESTONE_2_WAIT"});
    ChatManager::instance().dispatch(ChatEvent(ChatEvent::UI_EVENT, {}, ChatEvent::FOCUS_IN.str()));
    view.hasKeys = false;
    skipTheCharleston();
    EXPECT_EQ(view.dialog, "");
    EXPECT_FALSE(view.hasKeys);
}

// The key 2 is no answer to a question of yes or no and sends nothing. Yes goes out as
// charlestone_3, and the count 2 of the next question as charlestone_2.
TEST_F(American, TheLastPassHasTheSmallerCountOfThePair)
{
    play({"CHARLESTONE_2_WAIT"});
    view.press(Qt::Key_2);
    view.press(Qt::Key_Y);
    play({"CHARLESTONE_3_WAIT"});
    answerPopup("ch3", 2);
    EXPECT_EQ(sent(), "charlestone_3 0, charlestone_2 0");
    // Ann offers 2 and 103, opposite her, offers 1, so one tile is passed, and of the two that
    // were tapped only 11 is sent. The 0 of 102 plays no part.
    play({"101:offers 2", "102:offers 0", "103:offers 1", "CHARLESTONE_3_OPPOSITE"});
    tap(11);
    tap(12);
    answerPopup("put");
    EXPECT_EQ(sent(), "put_tile 11");
}

// The end of the Charleston, the discard and the claim come in one batch. The claim must not get
// lost while the table still closes the Charleston; a pung by another player then leads to a
// second claim.
TEST_F(American, AClaimIsOfferedAlsoWhenItComesWithTheCharlestonsEnd)
{
    play({"102:CHARLESTONES_END", "turn 2", "USER_ID_MOVE_NOW 102", "102:throws 25", "101:may pass|pung"});
    EXPECT_EQ(offered(), "pass pung");
    play(
        {"turn 3", "103:says pung", "103:lays 25^25", "103:claims 25", "103:throws 11", "101:may pass|pung"});
    EXPECT_EQ(offered(), "pass pung");
}

// Defining sends the bare tile 54, and the news name the joker 454. Freeing it has to use 454 and
// leaves two plain jokers in the hand; what 102 does with his joker changes nothing in it.
TEST_F(American, AJokerIsDefinedAndFreedByItsMenu)
{
    skipTheCharleston();
    tap(81);
    view.raise(GameViewAction::ACT_MENU_SELECTED, "defineJoker");
    EXPECT_EQ(view.dialog, "joker");
    view.raise(GameViewAction::DEFINE_JOKER_CHOOSED, 54);
    play({"101:DEFINE_JOKER 454", "102:DEFINE_JOKER 101"});
    tap(454);
    EXPECT_EQ(view.dialog, "menu undefineJoker discardJoker");
    view.raise(GameViewAction::ACT_MENU_SELECTED, "undefineJoker");
    play({"101:UNDEFINE_JOKER 454"});
    EXPECT_EQ(sent(), "define_joker 54, undefine_joker 454");
    EXPECT_EQ(hand().count(81), 2);
}

// A move that might work twice is not repeated as soon as its call is lost. The client first waits
// for news: if they speak only of others, it sends again, and if they tell of the move itself, it
// stays silent.
TEST_F(American, WhatCouldBeTakenTwiceIsSentAgainOnlyWhenTheTableTellsNothingOfIt)
{
    const auto raise = [this](const QString& action, const QVariant& data) {
        return [=, this] { view.raise(action, data); };
    };
    const struct {
        std::function<void()> move;
        std::string sent;
        const char *fromAnother, *told;
    } cases[] = {{[this] { answerPopup("confirm", "yes"); }, "charlestone_3 0", "102:SAID charlestone 2 yes",
                  "101:SAID charlestone 2 yes"},
                 {raise(GameViewAction::DEFINE_JOKER_CHOOSED, 54), "define_joker 54", "102:DEFINE_JOKER 101",
                  "101:DEFINE_JOKER 454"},
                 {raise(GameViewAction::ACT_MENU_SELECTED, "undefineJoker"), "undefine_joker 454",
                  "102:UNDEFINE_JOKER 101", "101:UNDEFINE_JOKER 454"},
                 {raise("redeemJokerChoosed", 25), "redeem_joker 425", "102:REDEEM_JOKER_START 25",
                  "101:REDEEM_JOKER_START 25"},
                 {raise(GameViewAction::DEAD_HAND_CHOOSED, Bob), "dead_hand 102", "102:SAID mahjong",
                  "102:DEADHAND_YES 101"}};
    play({"CHARLESTONE_2_WAIT"});
    for (const auto& one : cases) {
        // Both the first call and its repeat are lost, so each case passes through both decisions.
        server.breakOff("Game.MakeMove", 2);
        one.move();
        step();
        EXPECT_EQ(sent(), one.sent) << "it may have been heard";
        arrive({one.fromAnother});
        EXPECT_EQ(sent(), one.sent);
        step();
        arrive({one.told});
        playOut();
        EXPECT_EQ(sent(), "") << one.sent;
        if (&one == cases) skipTheCharleston();
        // Selects the defined joker, since the next case frees it by the menu.
        if (one.sent == "define_joker 54") tap(454);
    }
}

// The client sends 454, but the news free the joker and then tell of a thrown 81. Both have to be
// seen as the same discard, or the refused repeat would bring a notice and a new question.
TEST_F(American, ADiscardedJokerIsKnownInTheNewsWhateverItStoodFor)
{
    skipTheCharleston();
    play({"101:DEFINE_JOKER 454"});
    view.bubbles.clear();
    server.breakOff("Game.MakeMove");
    answer("Game.MakeMove", FakeServer::error(521));
    tap(454);
    view.raise(GameViewAction::ACT_MENU_SELECTED, "discardJoker");
    step();
    play({"101:UNDEFINE_JOKER 454", "101:throws 81"});
    EXPECT_EQ(sent(), "put_tile 454, put_tile 454");
    EXPECT_TRUE(view.story().starts_with("claim")) << view.story();
    EXPECT_TRUE(view.bubbles.isEmpty());
}

// 11 has been accepted before the refusals begin, so 518 meets only the joker. That failure must
// not open the turn again: the tap on 12 sends nothing.
TEST_F(American, ARefusedJokerGivesNoSecondDiscard)
{
    skipTheCharleston();
    tap(11);
    step();
    answer("Game.MakeMove", FakeServer::error(518));
    view.raise(GameViewAction::DEFINE_JOKER_CHOOSED, 54);
    step();
    tap(12);
    EXPECT_EQ(sent(), "put_tile 11, define_joker 54");
}

// The discard is refused as too late, which lets Ann act again. Defining a joker in between
// succeeds, but does not count as her discard, so the next turn number still finds her to move.
TEST_F(American, ADiscardThatCameTooLateIsAskedForAnewAlsoAfterAJokerWasDefined)
{
    skipTheCharleston();
    answer("Game.MakeMove", FakeServer::error(521));
    tap(11);
    step();
    tap(81);
    EXPECT_EQ(view.dialog, "menu defineJoker discardJoker") << "another tap counts";
    answer("Game.MakeMove", FakeServer::result(true));
    view.raise(GameViewAction::DEFINE_JOKER_CHOOSED, 54);
    step();
    play({"101:DEFINE_JOKER 454", "turn 3"});
    EXPECT_TRUE(view.story().starts_with("move s mine")) << view.story();
}

// The story contains the time that is left, so comparing it after 5 seconds shows that neither
// Ann's own joker nor that of another player starts the clock afresh or ends the claim.
TEST_F(American, AJokerThatIsDefinedDuringAClaimLeavesItsClockAlone)
{
    skipTheCharleston();
    play({"102:throws 25", "101:may pass|pung"});
    step(5000);
    const std::string story = view.story();
    for (const char* definer : {"101:DEFINE_JOKER 454", "102:DEFINE_JOKER 101", "103:DEFINE_JOKER 101"}) {
        play({definer});
        EXPECT_EQ(view.story(), story) << definer;
    }
}

// The call for the joker is still unanswered when the chance to claim 41 ends. Only a waiting
// claim may bring the notice of being too late.
TEST_F(American, AJokerThatIsDefinedDuringAClaimIsNoLateClaim)
{
    skipTheCharleston();
    play({"101:throws 25", "101:unclaimed 25", "turn 3", "102:draws 101", "102:throws 41"});
    view.bubbles.clear();
    server.keepSilent("Game.MakeMove", 1);
    view.raise(GameViewAction::DEFINE_JOKER_CHOOSED, 12);
    play({"102:unclaimed 41", "turn 4", "103:draws 101"});
    EXPECT_TRUE(view.bubbles.isEmpty());
}

TEST_F(American, AJokerCanBeDiscardedOnlyInTurnAndItsMenuEndsWithTheTurnOrTheDeal)
{
    skipTheCharleston();
    tap(81);
    EXPECT_EQ(view.dialog, "menu defineJoker discardJoker");
    arrive({"101:throws 11"}); // his time was over
    // Checked before playOut: the menu has to close as soon as the news of her throw arrive, not
    // when the tile has landed.
    EXPECT_EQ(view.dialog, "");
    playOut();
    play({"101:unclaimed 11", "102:draws 101"});
    tap(81);
    // In another player's turn a joker can be defined but not discarded. That player's throw
    // leaves this menu open, as no claim is offered to Ann.
    EXPECT_EQ(view.dialog, "menu defineJoker");
    play({"102:throws 25"});
    EXPECT_EQ(view.dialog, "menu defineJoker");
    play({"102:unclaimed 25", "END_DEAL"});
    EXPECT_EQ(view.dialog, "");
}

// Both the joker's menu and the dialog behind it are tried, as either could hide the buttons of a
// claim.
TEST_F(American, WhatThePlayerOpenedAsideGivesWayToAClaim)
{
    skipTheCharleston();
    play({"101:throws 11", "101:unclaimed 11", "102:draws 101"});
    for (const char* aside : {"menu defineJoker", "joker"}) {
        tap(81);
        if (aside == QString("joker")) view.raise(GameViewAction::ACT_MENU_SELECTED, "defineJoker");
        EXPECT_EQ(view.dialog, aside);
        play({"102:throws 25", "101:may pass|pung"});
        EXPECT_EQ(view.dialog, "") << aside;
        EXPECT_EQ(offered(), "pass pung");
        // Brings the table back to a turn of 102, from which the second round can start like the
        // first.
        play({"102:unclaimed 25", "103:draws 101", "103:throws 27", "103:unclaimed 27", "102:draws 101"});
    }
}

// An exchange is told as a throw of 25 by Ann herself. The client is waiting for the news of her
// 11 at that moment and must take this 25 neither for that discard nor for a failure of it.
TEST_F(American, TheTileThatIsGivenForAJokerIsNotTakenForTheDiscardAfterIt)
{
    skipTheCharleston();
    play({"103:throws 25", "102:says pung", "102:lays 25^425", "102:claims 25", "turn 3", "101:draws 219",
          "101:may "});
    view.bubbles.clear();
    touchMeld("e", 425, SpaceMobileFlex::TILE_CLICK);
    step(80);
    server.keepSilent("Game.MakeMove", 1);
    tap(11);
    EXPECT_EQ(sent(), "redeem_joker 425, put_tile 11");
    arrive({"101:REDEEM_JOKER_START 25", "101:throws 25", "102:claims 25",
            "102:REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT 425", "101:FROM_SLOT_TO_CONCEALED 81",
            "101:REDEEM_JOKER_END"});
    step(80);
    EXPECT_EQ(view.bubbles, QStringList());
    // The answer for 11 was kept silent and the news have not named it, so the move has to stay
    // open.
    EXPECT_TRUE(controller->makingMove()) << "the answer is still to come";
}

// The answer to the call comes before the news of the exchange. In that gap the joker still lies
// in the meld, and further taps on it must not redeem it again.
TEST_F(American, AJokerIsRedeemedByOneTapAndThePlayGoesOn)
{
    skipTheCharleston();
    play({"103:throws 25", "102:says pung", "102:lays 25^425", "102:claims 25", "turn 3", "101:draws 219",
          "101:may "});
    touchMeld("e", 425, SpaceMobileFlex::TILE_CLICK);
    EXPECT_EQ(sent(), "redeem_joker 425");
    step(80);
    EXPECT_FALSE(controller->makingMove()) << "the server was faster than the finger";
    touchMeld("e", 425, SpaceMobileFlex::TILE_CLICK);
    touchMeld("e", 425, SpaceMobileFlex::TILE_DOUBLE_CLICK);
    EXPECT_EQ(sent(), "");
    EXPECT_EQ(view.dialog, "");
    arrive({"101:REDEEM_JOKER_START 25", "101:throws 25", "102:claims 25"});
    step(200);
    // The throw and claim of 25 belong to the exchange, so the turn stays with Ann instead of
    // passing to 102.
    EXPECT_TRUE(controller->moveNowType() == "player" && controller->moveNowPlayerId() == Ann);
    play({"102:REDEEM_JOKER_EXCHANGE_MELDED_ON_SLOT 425", "101:FROM_SLOT_TO_CONCEALED 81",
          "101:REDEEM_JOKER_END", "101:throws 11", "101:unclaimed 11", "turn 4", "102:draws 101",
          "102:throws 12", "101:may pass|pung"});
    EXPECT_EQ(space.getPlayerTileMeldedIds("e"), (QList<int>{25, 25, 25}));
    // Her two jokers and the one from the meld make three.
    EXPECT_EQ(hand().count(81), 3);
    EXPECT_EQ(offered(), "pass pung");
}

TEST_F(American, AKongOfWhiteDragonsAsksHowManyJokersJoinIt)
{
    skipTheCharleston();
    // The single 43, two jokers and the discard make exactly four, so the claim is sent without a
    // question.
    play({"102:throws 43", "101:may pass|kong"});
    say("kong");
    EXPECT_EQ(sent(), "kong 43");
    play({"102:unclaimed 43", "101:draws 81", "102:throws 43", "101:may pass|kong"});
    say("kong");
    // With a third joker there is a choice: three jokers, or two jokers beside the 43.
    EXPECT_EQ(view.dialog, "kong 81:3 43:2");
    view.raise(GameViewAction::KONG_CUSTOM_CHOOSED, 81);
    EXPECT_EQ(sent(), "kong1 0");
}

// Bob's tile 31 is in the news at the showing of hands, but a dead hand must stay closed: it reads
// 301, while the tiles of 103 are shown.
TEST_F(American, AHandThatIsCalledDeadStaysHidden)
{
    skipTheCharleston();
    play({"103:throws 25", "102:says pung", "102:lays 25^25", "102:claims 25"});
    touchMeld("e", 25, SpaceMobileFlex::TILE_DOUBLE_CLICK);
    EXPECT_EQ(view.dialog, "dead Bob");
    view.raise(GameViewAction::DEAD_HAND_CHOOSED, Bob);
    EXPECT_EQ(sent(), "dead_hand 102");
    view.bubbles.clear();
    // The bubbles are not cleared between the rounds, so the second one proves that the showing
    // does not repeat the notice.
    for (const QStringList& told :
         {QStringList{"102:DEADHAND_YES 101"}, {"START_SHOW_TILE", "102:SHOW_TILE 31", "END_SHOW_TILE"}}) {
        play(told);
        EXPECT_EQ(view.bubbles, QStringList("Bob’s hand is dead until the end of the deal."));
    }
    play({"START_SHOW_TILE", "103:SHOW_TILE 32^33", "END_SHOW_TILE"});
    EXPECT_EQ(hand("e") + hand("n"), (QList<int>{301, 32, 33}));
    play({"END_DEAL"});
    // Emptied by hand, so that a dialog could only come from the double tap that follows.
    view.dialog.clear();
    touchMeld("e", 25, SpaceMobileFlex::TILE_DOUBLE_CLICK);
    EXPECT_EQ(view.dialog, "") << "the deal is over";
}

// The verdict says that Bob's hand can still win, so it brings its reason as a notice and nothing
// more. When the hands are shown, neither may read 301.
TEST_F(American, ARejectedVerdictIsToldAndKillsNoHandAtTheDealsEnd)
{
    skipTheCharleston();
    view.bubbles.clear();
    play({"102:DEADHAND_NO 101|Two pungs", "101:throws 11", "101:unclaimed 11", "turn 3", "102:draws 101",
          "102:says mahjong_self", "START_SHOW_TILE", "102:SHOW_TILE 31", "103:SHOW_TILE 32^33",
          "END_SHOW_TILE"});
    EXPECT_EQ(view.bubbles, QStringList("Bob’s hand can still win: Two pungs."));
    EXPECT_FALSE((hand("e") + hand("n")).contains(301));
}

// Three events kill Ann's own hand: her wrong call against Bob, a right call against her, and a
// false mahjong. Each gives one notice, closes all her tiles and takes away the claim that was
// open.
TEST_F(American, TheOwnHandIsDeadAfterAWrongCallOrAFalseMahjong)
{
    skipTheCharleston();
    const QString dead = "Your hand is dead until the end of the deal.";
    const std::pair<QStringList, QString> verdicts[] = {
        {{"102:DEADHAND_NO 101|Two pungs", "START_SHOW_TILE", "101:SHOW_TILE 101^101", "END_SHOW_TILE"},
         "Bob’s hand can still win: Two pungs.\n" + dead},
        {{"101:DEADHAND_YES 102", "START_SHOW_TILE", "101:SHOW_TILE 11", "END_SHOW_TILE"},
         "Bob has called your hand dead: it can no longer win.\n" + dead},
        {{"101:WRONG_MOVE wrong_mahjong_self"}, dead}};
    for (const auto& [verdict, notice] : verdicts) {
        play({"102:throws 25", "101:may pass|pung"});
        view.bubbles.clear();
        play(verdict);
        EXPECT_EQ(view.bubbles, QStringList(notice)) << "one notice for one event";
        EXPECT_GT(view.bubbleMs, 0) << "it hides what the player opposite has melded";
        EXPECT_EQ(hand().count(301), hand().size());
        for (const GameTile* tile : space.getPlayerBySide("s")->concealedArray())
            EXPECT_FALSE(tile->tileEffect()) << "its light would tell where the jokers were";
        EXPECT_EQ(offered(), "");
        play({"deal 2", "START_DEAL"});
        // The new deal starts with a living hand, so the old notice must not come again.
        EXPECT_FALSE(view.bubbles.contains(notice));
    }
    // Her dead hand must not stop the turn from going on to 102.
    play({"101:WRONG_MOVE wrong_mahjong_self", "102:draws 101"});
    EXPECT_EQ(view.turn().side, "e");
    play({"END_GAME"});
    EXPECT_EQ(view.turn(), ShownTurn()) << "nobody's clock runs under the results";
}

// The verdict and the next deal arrive in one batch. If the dead hand outlived its deal, the same
// verdict in the new deal would be taken as known and the notice would be missing.
TEST_F(American, AHandThatDiesAsTheNextDealIsHeardIsForgottenWithItsDeal)
{
    skipTheCharleston();
    arrive({"102:DEADHAND_YES 101", "END_DEAL", "deal 2", "START_DEAL"});
    step(5000);
    view.bubbles.clear();
    play({"102:DEADHAND_YES 101"});
    EXPECT_EQ(view.bubbles, QStringList("Bob’s hand is dead until the end of the deal."));
}

// The order is not that of the ids: the flower 62 comes first, 54, 51, 53 and 52 follow 43, and
// the jokers end the row.
TEST_F(American, AHandIsSortedFromFlowersToJokers)
{
    play({"101:draws 51^52^53^54^62"});
    view.raise(GameViewAction::SORT);
    EXPECT_EQ(space.getPlayerTileConcealedIds("s"),
              (QList<int>{62, 11, 12, 13, 14, 25, 43, 54, 51, 53, 52, 81, 81}));
}

// The news name 102 during the pass and again at the end, yet neither may take the first turn from
// Ann. Her 14 at the end goes out as a discard, not as part of a pass.
TEST_F(American, TheCharlestonLeavesTheFirstMoveToTheDealer)
{
    play({"CHARLESTONE_1_RIGHT"});
    play({"USER_ID_MOVE_NOW 102"});
    EXPECT_EQ(view.story(), "pass s mine 60");
    for (const int tile : {11, 12, 13})
        tap(tile);
    view.press(Qt::Key_E);
    EXPECT_EQ(sent(), "put_tile 11, put_tile 12, put_tile 13");
    step();
    play({"102:CHARLESTONES_END"});
    EXPECT_EQ(view.story(), "move s mine 39") << "the last tiles have joined the hands";
    tap(14);
    EXPECT_EQ(sent(), "put_tile 14");
}

// The throw is told as 81 without a word that 454 was freed. The client has to take the defined
// joker out of the hand, or eight tiles would remain.
TEST_F(American, ADefinedJokerLeavesTheHandThoughNobodyHasFreedIt)
{
    skipTheCharleston();
    play({"101:DEFINE_JOKER 454"});
    tap(454);
    view.raise(GameViewAction::ACT_MENU_SELECTED, "discardJoker");
    step();
    play({"101:throws 81"});
    EXPECT_EQ(hand(), (QList<int>{11, 12, 13, 14, 25, 43, 81}));
    // Both jokers now have names and no plain 81 is left, so one of the named ones has to go.
    play({"101:unclaimed 81", "101:draws 281", "101:DEFINE_JOKER 454^451", "101:throws 81"});
    EXPECT_EQ(hand().size(), 7) << "the server has thrown for him";
    // Without a seat 104 has no hand to take the tile from, and Ann's must stay as it is.
    Notifier::need<GameProxy>()->getPlayerByID(104)->setLocation("");
    play({"104:throws 81"});
    EXPECT_EQ(hand().size(), 7) << "he has no seat";
}

// The first verdict kills the hand of 103, the second that of 104, who called wrongly. In both
// cases one notice appears, and Bob's 31 is shown openly.
TEST_F(American, AVerdictInTheLastTurnKillsOneHand)
{
    skipTheCharleston();
    for (const char* verdict : {"103:DEADHAND_YES 101", "103:DEADHAND_NO 104|Two pungs"}) {
        view.bubbles.clear();
        play({verdict, "START_SHOW_TILE", "101:SHOW_TILE 11^12", "102:SHOW_TILE 31", "103:SHOW_TILE 32",
              "104:SHOW_TILE 33", "END_SHOW_TILE"});
        EXPECT_EQ(view.bubbles.size(), 1) << verdict;
        EXPECT_TRUE(hand("e").contains(31)) << verdict;
    }
}

// The news of the third question have arrived while the second is still on the screen. The answer
// has to carry turn 5, to which the visible question belongs, or it would count for turn 6.
TEST_F(American, AnAnswerIsNotTakenForThatToTheNextQuestion)
{
    // With 0 ms nothing of the news can have been shown yet, and with 500 ms the table is already
    // at work on them.
    for (const int shownMs : {0, 500}) {
        play({"turn 5", "CHARLESTONE_2_WAIT"});
        // The table has still to show it.
        arrive({"102:SAID charlestone 2 no", "turn 6", "CHARLESTONE_3_WAIT"});
        step(shownMs);
        EXPECT_EQ(view.dialog, "charleston 2");
        answerPopup("confirm", "no");
        EXPECT_EQ(server.calls().last().arguments.last().toInt(), 5) << shownMs;
        step();
        playOut();
    }
}

}

}
