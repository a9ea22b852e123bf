/*
 * Plays server messages to a game controller and checks what the table then shows, sounds, offers
 * and sends. The first group starts with a new game, where messages arrive in batches and are
 * played one after another. The second group comes back to a running game: there a snapshot is
 * laid out first, older messages fill in the turn and what is on offer, and newer ones are played
 * on top. Message ids decide which side of the snapshot a message belongs to, so many tests set
 * lastId before they make records. Time is the scheduler's, moved on by step(), and some tests tie
 * the wall clock to it.
 */
#include "attable.h"

#include "base/clock.h"
#include "models/requests/chatrequests.h"
#include "models/requests/popuprequests.h"
#include "models/requests/uploadtracerequest.h"
#include "play/controller/gamehelperset.h"
#include "settings/vocabulary/states.h"
#include "support/listener.h"
#include "table/tiles/texturepack.h"

namespace mj {

namespace {

using namespace NotifConst;
using Messages = AtTable;

// The same batch reaches the controller three times: before the game is entered, handed over on
// entering, and once more as an answer. Two tiles in the hand instead of four or six show that it
// was played once.
TEST_F(Messages, ThatTheWaitingRoomHeardTooArePlayedOnce)
{
    open();
    EXPECT_FALSE(view.showAvInfo());
    Heard heard({MEDIATOR::JOIN_CHAT, GAM::START});
    const auto batch = messages({"deal 1", "dice 123", "101:draws 11^12"});
    arrive(batch);
    enter(batch);
    // In case the controller hears the answer after the waiting room.
    arrive(batch);
    playOut();
    EXPECT_EQ(hand(), (QList<int>{11, 12}));
    EXPECT_TRUE(view.showAvInfo());
    EXPECT_EQ(heard.body(MEDIATOR::JOIN_CHAT).chatId, 77);
    EXPECT_TRUE(heard.has(GAM::START));
    // Ann is east and sits at "s". Those who follow her go round from there: south to "e", west to
    // "n", north to "w".
    EXPECT_EQ(view.names, (QMap<QString, QString>{{"s", "Ann"}, {"e", "Bob"}, {"n", "Cid"}, {"w", "Dee"}}));
    EXPECT_EQ(view.dealNum(), 1);
}

TEST_F(Messages, LeadToTheLobbysChatWithTheEndOfTheGame)
{
    enter();
    Heard heard({MEDIATOR::JOIN_CHAT, GAM::STOP});
    play({"END_DEAL", "END_GAME"});
    EXPECT_EQ(heard.body(MEDIATOR::JOIN_CHAT).chatId, 1);
    EXPECT_TRUE(heard.body(MEDIATOR::JOIN_CHAT).staysAtTable);
    // The order counts: the game is stopped before the chat changes.
    EXPECT_EQ(heard.take(), "STOP JOIN_CHAT");
}

TEST_F(Messages, WaitForTheIntroAlsoWhenAMoveIsAnsweredMeanwhile)
{
    enter();
    play({"deal 2", "dice 123"});
    arrive({"101:draws 11"});
    Notifier::notify(NotifConst::GAME::CALL_NEXT_DEAL);
    // 3200 of the intro's 3300 ms. The request for the next deal has gone out at once, while the
    // drawn tile still waits behind the intro.
    step(PlainController::IntroMs - 100);
    EXPECT_EQ(sent(), "new_deal 0");
    EXPECT_TRUE(hand().isEmpty());
    playOut();
    EXPECT_EQ(hand(), QList<int>{11});
}

TEST_F(Messages, MoveTilesFromTheWallOverTheSlotIntoMeldsAndDiscards)
{
    dealt();
    play({"turn 2", "102:draws 101"});
    // The tile just drawn carries 201 instead of 101, 100 more, which tells it from the three
    // others. Once Bob throws, three tiles of 101 are left and the thrown one lies in the slot as
    // 25.
    EXPECT_EQ(hand("e"), (QList<int>{101, 101, 101, 201}));
    play({"102:throws 25"});
    EXPECT_EQ(hand("e"), (QList<int>{101, 101, 101}));
    EXPECT_EQ(space.retrieveDiscardSlotTile(true)->id(), 25);
    play(
        {"turn 3", "101:says pung", "101:lays 25^25", "101:claims 725", "101:throws 41", "101:unclaimed 41"});
    // Ann's nine tiles lose the pair of 25 to the meld and 41 to the discards, which leaves six.
    // The third 25 of the meld is the one that Bob threw.
    EXPECT_EQ(hand(), (QList<int>{11, 12, 13, 14, 16, 17}));
    EXPECT_EQ(space.getPlayerTileMeldedIds("s"), (QList<int>{25, 25, 25}));
    EXPECT_EQ(space.getDiscardTileIds(), QList<int>{41});
    play({"101:LOCK_TILE 11^12", "101:UNLOCK_TILE 12", "START_SHOW_TILE", "102:SHOW_TILE 31^32^33",
          "END_SHOW_TILE"});
    // Of the locked 11 and 12 only 12 is unlocked again, so 11 stays locked and reads as 811.
    // Bob's three hidden tiles take on the ids that he shows.
    EXPECT_EQ(hand(), (QList<int>{12, 13, 14, 16, 17, 811}));
    EXPECT_EQ(hand("e"), (QList<int>{31, 32, 33}));
}

TEST_F(Messages, OpenAHandWithoutMovingItsTiles)
{
    dealt();
    play({"turn 2", "102:draws 101", "START_SHOW_TILE", "102:SHOW_TILE 215^31^13^31"});
    // hand() sorts its ids and would hide a changed order, so the row itself is kept and compared.
    // Bob's drawn tile keeps its mark while it is open: 15 shows as 215 with the text the server
    // sends.
    const TileRow opened = space.getPlayerBySide("e")->concealedArray();
    EXPECT_EQ(hand("e"), (QList<int>{13, 31, 31, 215}));
    play({"END_SHOW_TILE"});
    EXPECT_EQ(space.getPlayerBySide("e")->concealedArray(), opened);
}

TEST_F(Messages, LeaveTheWindsInTheMiddleUntilTheNextWallIsBuilt)
{
    TexturePack::initTextures();
    enter();
    // Reads the texture coordinates of the mesh in the middle. Another wind picture lies elsewhere
    // in the texture, so a change of the winds shows as changed coordinates.
    const auto middle = [this] {
        QList<QPointF> corners;
        for (const auto& vertex : space.middle.meshes().first().geometry->vertices)
            corners << QPointF(vertex.u, vertex.v);
        return corners;
    };
    const auto lastDeal = middle();
    // The new winds are known after these messages, but the picture has to wait for the dice,
    // which start the next wall.
    play({"101:sits n", "102:sits e", "103:sits s", "104:sits w", "NEW_DEAL_WIND e"});
    EXPECT_EQ(middle(), lastDeal);
    play({"dice 123"});
    EXPECT_NE(middle(), lastDeal);
}

TEST_F(Messages, TheWordsOfTheBeginningEndWithTheFirstDiscard)
{
    dealt();
    EXPECT_EQ(view.bubbles, QStringList("The deal begins. Good luck!"));
    play({"turn 2", "102:draws 101"});
    EXPECT_EQ(view.bubbles.size(), 1);
    play({"102:throws 25"});
    EXPECT_TRUE(view.bubbles.isEmpty());
}

TEST_F(Messages, OneThatCannotBePlayedIsReportedOnceAndTheNextPlays)
{
    dealt("11");
    expectCaught("there is no player with id = 999");
    Heard heard({COMMAND::SEND_BUG_REPORT_HIDDEN, ERRORS::ERROR});
    // The caught error is that of the unknown player 999. The odd text "x" and the empty offer add
    // no report of their own, and the last line shows that playing goes on behind them.
    play({"999:draws 15", "FROM_HAND_TO_HAND x", "101:may ", "101:FROM_WALL_TO_MELDED 61"});
    EXPECT_EQ(heard.all().size(), 1);
    EXPECT_EQ(heard.body(COMMAND::SEND_BUG_REPORT_HIDDEN), "Game Action");
    EXPECT_EQ(space.getPlayerTileMeldedIds("s"), QList<int>{61});
}

TEST_F(Messages, ChangeTheSeatsAtTheFourthWind)
{
    enter();
    // Whatever comes in between.
    play({"101:sits n", "NULL_ROUND 0", "102:sits w", "103:sits s"});
    // Three new winds are in and nobody has moved yet: moving at each message would put two
    // players on one side for a while.
    EXPECT_EQ(sides(), "s e n w");
    play({"104:sits e"});
    // Ann is north now and stays at "s". East follows north, so Dee comes to "e", Cid as south to
    // "n" and Bob as west to "w".
    EXPECT_EQ(sides(), "s w n e");
    EXPECT_EQ(game->getPlayerByID(Ann)->oldSide(), "e");
}

TEST_F(Messages, SeatThreePlayersApartAfterThreeWindsOrFour)
{
    TexturePack::initTextures();
    // Looks for a vertex at the top left corner of the named picture. The mesh counts v from the
    // other end, hence 1 - v, and the small tolerance takes up rounding.
    const auto isInTheMiddle = [this](const QString& picture) {
        const QPointF corner = TexturePack::middleTextureATF.part(picture).topLeft();
        const auto block = space.middle.meshes().first().geometry;
        return std::ranges::any_of(block->vertices, [&](const auto& vertex) {
            return (corner - QPointF(vertex.u, 1 - vertex.v)).manhattanLength() < 1e-5;
        });
    };
    // Seated before enter(), because open() adds its four players only to an empty table.
    seat(Ann, "Ann", "e");
    seat(Bob, "Bob", "s");
    seat(Cid, "Cid", "w");
    game->addUser(std::make_shared<GameUserInfoModel>());
    Heard heard({MEDIATOR::JOIN_CHAT});
    enter();
    EXPECT_EQ(heard.body(MEDIATOR::JOIN_CHAT).numOfParticipants, 1) << "who only watches";
    // Three winds suffice for three players, as the deal's wind closes the change. Ann as west
    // sits at "s", north at "e" stays empty, Bob as east comes to "n" and Cid as south to "w".
    play({"101:sits w", "102:sits e", "103:sits s", "NEW_DEAL_WIND e"});
    EXPECT_EQ(view.names, (QMap<QString, QString>{{"s", "Ann"}, {"n", "Bob"}, {"w", "Cid"}}));
    // North has no player, so its picture is the one that isn't lit.
    for (const QString wind : {"wind_e_lit", "wind_s_lit", "wind_w_lit", "wind_n"})
        EXPECT_TRUE(isInTheMiddle(wind)) << qPrintable(wind);
    // Cid's wind is told twice, which makes four messages for three players. The seats must come
    // out as if it had been told once: Bob as west at "e" and Cid as east at "w".
    play({"101:sits s", "102:sits w", "103:sits e", "103:sits e", "NEW_DEAL_WIND s"});
    EXPECT_EQ(view.names, (QMap<QString, QString>{{"s", "Ann"}, {"e", "Bob"}, {"w", "Cid"}}));
    EXPECT_EQ(view.wind(), "S");
}

TEST_F(Messages, LetSpectatorsComeAndGoAlsoAtAPracticeTable)
{
    settings->PracticeLevel = 1;
    dealt();
    Heard heard({ERRORS::ERROR});
    play({"101:draws 219", "200:JOIN 200|Eve|spectator", "200:JOIN 200|Eve|spectator",
          "201:JOIN 201|Fay|player"});
    // Four players and Eve. Her second JOIN adds nobody, and neither does Fay, who joins as a
    // player in a running game.
    EXPECT_EQ(game->users.size(), 5);
    // A practice table gives an hour for the move, where the same draw at an ordinary one gives 20
    // seconds.
    EXPECT_EQ(view.story(), "move s mine 3600");
    // Neither line takes anybody off the list: Eve's carries the text "owner", and Bob is a
    // player, who keeps his seat. The plain message below removes Eve.
    play({"200:LEAVE_GAME_USER owner", "102:LEAVE_GAME_USER"});
    EXPECT_EQ(game->users.size(), 5);
    play({"200:LEAVE_GAME_USER"});
    EXPECT_EQ(game->users.size(), 4);
    EXPECT_EQ(heard.take(), "");
}

TEST_F(Messages, ASeatTellsThatItsPlayerHasLeftUntilHeIsBack)
{
    dealt();
    EXPECT_EQ(view.away, QStringList());
    // Bob at "e" and Cid at "n" are marked as away, with or without "auto". Their names stay at
    // their seats, and a JOIN of the same player takes the mark off again.
    play({"102:LEAVE_GAME_USER", "103:LEAVE_GAME_USER auto", "101:LEAVE_GAME_USER auto"});
    EXPECT_EQ(view.away, (QStringList{"e", "n"})) << "she reads it, so she is there";
    EXPECT_EQ(view.names["e"], "Bob");
    play({"102:JOIN 102|Bob|player"});
    EXPECT_EQ(view.away, QStringList{"n"});
}

TEST_F(Messages, TellOneStoryOfTheTurnAsFarAsTheTableHasCome)
{
    dealt();
    // One deal told line by line, so the order of the cases matters. The table's limit is 10
    // seconds, and it is doubled until the second discard is done with: Ann still has 20 for her
    // move, Cid after her has 10. An offer to Ann turns the plain "claim" into her own without
    // starting the clock anew, so 12 stays 12.
    const std::pair<const char*, const char*> cases[] = {{"102:draws 101", "move e 20"},
                                                         {"102:throws 15", "claim 20"},
                                                         {"102:unclaimed 15", ""},
                                                         {"101:draws 219", "move s mine 20"},
                                                         {"101:throws 219", "claim 20"},
                                                         {"101:unclaimed 19", ""},
                                                         {"103:draws 101", "move n 10"},
                                                         {"103:throws 15", "claim 12"},
                                                         {"101:may pass|chow", "claim s mine 12"},
                                                         {"103:unclaimed 15", ""},
                                                         {"104:draws 101", "move w 10"},
                                                         {"104:throws 41", "claim 10"}};
    for (const auto& [message, story] : cases) {
        play({message});
        EXPECT_EQ(view.story(), story) << message;
    }
}

TEST_F(Messages, TellNoTurnThatIsOverBeforeItIsSeen)
{
    dealt();
    QStringList told;
    // Keeps the first three words, so "claim s mine 20" is noted as "claim s mine", while "move e
    // 20" stays whole.
    QObject::connect(&view, &ITableView::turnChanged, &view,
                     [&] { told << QString::fromStdString(view.story()).section(' ', 0, 2); });
    const auto toldOf = [&](const QStringList& lines) {
        told.clear();
        play(lines);
        return told.join(", ").toStdString();
    };
    // The discard and its end come in one batch, so the claim in between is over before it could
    // be seen and isn't told.
    EXPECT_EQ(toldOf({"102:draws 101", "102:throws 15", "102:unclaimed 15", "turn 2", "103:draws 101"}),
              "move e 20, move n 20");
    // The offer comes with the discard, so the story goes straight to Ann's claim without a plain
    // "claim" before it.
    EXPECT_EQ(toldOf({"103:throws 25", "101:may pass|pung"}), "claim s mine");
    EXPECT_EQ(toldOf({"deal 2", "101:draws 11^12", "102:draws 101^101"}), "")
        << "nobody moves while the tiles are dealt";
}

TEST_F(Messages, StartTheClockWhenTheyArrive)
{
    dealt();
    // The 35 lines in front take time to play. The clock counts from the arrival of the batch and
    // not from the moment the draw is played, so 19 of the 20 seconds are left.
    QStringList lines(35, "FROM_HAND_TO_HAND");
    play(lines << "101:draws 219");
    EXPECT_EQ(view.story(), "move s mine 19");
}

TEST_F(Messages, TellWhoIsAwaitedUntilHeIsBackOrThePlayGoesOn)
{
    dealt();
    // The text lists "user|seconds" pairs parted by "^". Ann's own entry changes nothing for her,
    // and of the two others Bob with 30 seconds is told. When he is back, Cid's 20 come into
    // sight, and 0 seconds end the waiting for Cid.
    play({"102:draws 101", "awaited 101|30", "awaited 103|20^102|30"});
    EXPECT_EQ(view.story(), "return e 30");
    play({"102:JOIN 102|Bob|player"});
    EXPECT_EQ(view.story(), "return n 20");
    play({"awaited 103|0"});
    EXPECT_EQ(view.story(), "move e") << "how much of his time is left isn't known";
    play({"awaited 102|30", "102:throws 15"});
    EXPECT_EQ(view.story(), "claim 20");
    play({"101:may pass|chow", "awaited 103|30"});
    EXPECT_EQ(view.story(), "claim s mine 20") << "his own clock runs on";
}

TEST_F(Messages, TellWhatOthersDoInHintsAndBubbles)
{
    dealt();
    // Takes away the greeting of the deal, so that the counts below hold only what comes from here
    // on.
    view.bubbles.clear();
    play({"awaited 101|30"});
    EXPECT_TRUE(view.bubbles.isEmpty());
    play({"101:SAID promoted kong", "102:SAID promoted kong", "103:AUTO_SAID pass", "104:SAID hello"});
    // Ann's own words and Dee's "hello" leave no hint. "promoted kong" is shortened to "Kong", and
    // a word that was said for the player is marked as automatic.
    EXPECT_EQ(view.hints, (QMap<QString, QString>{{"e", "Bob: Kong"}, {"n", "Cid: Pass (automatic)"}}));
    play({"awaited 102|30^999|30", "awaited 103|20", "102:SYSTEM_PRIVATE_MESSAGE KickWarning"});
    EXPECT_EQ(view.bubbles.size(), 1);
    play({"turn 2", "awaited 103|20", "101:SYSTEM_PRIVATE_MESSAGE KickWarning",
          "102:SYSTEM_PRIVATE_MESSAGE Kick"});
    EXPECT_EQ(view.bubbles.size(), 3);
    // Bob is the one who was sent away, so Ann stays. The same message with her own id leaves the
    // table once, and after the answer the loss of the seat is told behind the exit.
    EXPECT_EQ(server.count("Game.Leave"), 0);
    Heard heard({NotifConst::COMMAND::GAMES::EXIT_GAME, NotifConst::COMMAND::GAMES::LOST_SEAT});
    play({"101:SYSTEM_PRIVATE_MESSAGE Kick"});
    EXPECT_EQ(server.count("Game.Leave"), 1);
    step();
    EXPECT_EQ(heard.body(NotifConst::COMMAND::GAMES::LOST_SEAT)->name(), "Garden");
    EXPECT_EQ(heard.take(), "EXIT_GAME LOST_SEAT");
}

TEST_F(Messages, HandTheWinningsOfEachDealToTheResults)
{
    dealt();
    const auto total = std::make_shared<GameUserPointsDTO>();
    total->UserId = Bob;
    total->Points = 20;
    // Bob starts with 20 points, so the loss of 8 leaves 12.
    game->setPoints(QList{total});
    Heard heard({COMMAND::SHOW_END_GAME_POPUP, COMMAND::UPLOAD_TRACE_INFO});
    Heard account({COMMAND::REFRESH_ACCOUNT});
    play({"102:CHANGE_USER_POINTS -8"});
    EXPECT_EQ(view.points["e"], 12);
    play({"101:INC_RATING 2.5", "102:INC_RATING 9", "101:NEW_RATING 1502.5", "101:WON_CHIP 30|5",
          "WON_BONUS_CHIP 1|10^2|20", "WON_BONUS_CHIP 3|30", "END_DEAL"});
    auto data = heard.body(COMMAND::SHOW_END_GAME_POPUP).gameData;
    EXPECT_TRUE(data->dealIsEnded && data->coffeeBreakAvailable && !data->gameIsEnded);
    // Bob's 9 must not get into Ann's result. The bonus chips of both messages are gathered: two
    // entries from the first and one from the second make 3.
    EXPECT_EQ(data->myIncRating, 2.5);
    EXPECT_EQ(data->wonCHIPSArray->value(Ann), "30|5");
    EXPECT_EQ(data->wonBonusesArray->size(), 3);
    EXPECT_EQ(heard.body(COMMAND::UPLOAD_TRACE_INFO).param, "endDeal");
    heard.take();
    EXPECT_EQ(account.take(), "");

    play({"deal 2", "END_DEAL", "END_GAME"});
    EXPECT_EQ(account.take(), "REFRESH_ACCOUNT") << "what the game has cost, for the next one";
    data = heard.body(COMMAND::SHOW_END_GAME_POPUP).gameData;
    EXPECT_EQ(heard.take(), "UPLOAD_TRACE_INFO SHOW_END_GAME_POPUP");
    // The winnings belong to the deal before and are gone with the new one, while the rating of
    // 1502.5 is kept, as no newer one was told.
    EXPECT_TRUE(data->gameIsEnded && !data->wonCHIPSArray && !data->wonBonusesArray);
    EXPECT_EQ(data->myRating, 1502.5);
    EXPECT_EQ(data->totalDealsCount, 2);
}

TEST_F(Messages, EndTheGameWithItsLastDealWhenOnlyTheGamesEndIsTold)
{
    dealt();
    // GAME_STATE alone ends nothing while Ann has a move to make. END_GAME then closes the deal
    // too, although no END_DEAL came before it.
    play({"101:draws 219", "GAME_STATE 50"});
    EXPECT_EQ(view.story(), "move s mine 20");
    EXPECT_EQ(game->currentGameState(), States::Game::PLAYING) << "he still plays";
    Heard heard({COMMAND::SHOW_END_GAME_POPUP});
    play({"END_GAME"});
    EXPECT_EQ(view.story(), "");
    EXPECT_FALSE(view.gameIsActive());
    const auto results = heard.body(COMMAND::SHOW_END_GAME_POPUP).gameData;
    EXPECT_TRUE(results->dealIsEnded && results->gameIsEnded);
}

TEST_F(Messages, ShowACoffeeBreakOnceAlsoToWhoBoughtIt)
{
    dealt();
    play({"END_DEAL"});
    Heard heard({NotifConst::GAME::COFFEE_BREAK_UPDATED});
    // The purchase fails on its way. The offer is withdrawn as soon as the item is asked for, and
    // it comes back when the failure is known, so the latest value goes from false to true.
    server.breakOff("GameItem.ApplyItem");
    Notifier::notify(NotifConst::GAME::CALL_GAME_ITEM, Enum::GameItem::COFFEE_BREAK);
    EXPECT_FALSE(heard.body(NotifConst::GAME::COFFEE_BREAK_UPDATED));
    step();
    EXPECT_TRUE(heard.body(NotifConst::GAME::COFFEE_BREAK_UPDATED));

    const auto request = std::make_shared<SendLVO>();
    request->gameItemId = Enum::GameItem::COFFEE_BREAK;
    Notifier::notify(MODEL::USER::APPLY_ITEM_SUCCESS, request);
    EXPECT_FALSE(heard.body(NotifConst::GAME::COFFEE_BREAK_UPDATED));
    // The second break replaces the first in the story, which names Bob at "e" with the full 180
    // seconds.
    play({"101:COFFEE_BREAK", "102:COFFEE_BREAK"});
    EXPECT_EQ(view.story(), "break e 180");
}

TEST_F(Messages, WhatIsOpenBetweenTheDealsLeavesTheNextOneInSight)
{
    dealt();
    play({"END_DEAL"});
    view.dialog = "flowers 1";
    play({"deal 2"});
    EXPECT_EQ(view.dialog, "");
}

TEST_F(Messages, ALateAnswerDoesNotOpenTheWallOfTheNextDeal)
{
    // Gives the answer 5 seconds to come in and take effect, then counts the wall tiles that show
    // 19. The answer names two of them.
    const auto openTiles = [this] {
        step(5000);
        const auto all = space.wall.allTiles();
        return std::count_if(all.begin(), all.end(), [](const GameTile* tile) {
            return tile->type() == GTile::TYPES::WALL && tile->id() == 19;
        });
    };
    answer("GameItem.ApplyItem", FakeServer::result(QVariant(QVariantMap{{"Wall", "19|19|"}})));
    dealt();
    play({"END_DEAL"});
    Notifier::notify(NotifConst::GAME::CALL_GAME_ITEM, Enum::GameItem::OPEN_WALL);
    EXPECT_EQ(openTiles(), 2);

    play({"deal 2", "dice 123", "START_DEAL"});
    Heard heard({NotifConst::GAME::OPEN_WALL_UPDATED});
    // Asked for directly and answered when the second deal has already started, so the tiles it
    // names belong to a wall that is gone. Nothing may be turned or announced.
    user->ApplyItem(7, 5, Enum::GameItem::OPEN_WALL);
    EXPECT_EQ(openTiles(), 0);
    EXPECT_EQ(heard.take(), "");
}

TEST_F(Messages, TheNextDealEndsTheOfferToOpenTheWall)
{
    dealt();
    play({"END_DEAL"});
    Heard heard({NotifConst::GAME::OPEN_WALL_UPDATED});
    answer("GameItem.ApplyItem", FakeServer::error(1));
    user->ApplyItem(7, 5, Enum::GameItem::OPEN_WALL);
    step();
    // A failed purchase leaves the offer open, told as false. The new deal ends it with true, and
    // a failure after that must not bring it back.
    EXPECT_FALSE(heard.body(NotifConst::GAME::OPEN_WALL_UPDATED));
    play({"deal 2"});
    EXPECT_TRUE(heard.body(NotifConst::GAME::OPEN_WALL_UPDATED));
    user->ApplyItem(7, 5, Enum::GameItem::OPEN_WALL);
    step();
    EXPECT_TRUE(heard.body(NotifConst::GAME::OPEN_WALL_UPDATED)) << "it comes too late";
}

TEST_F(Messages, AreCountedForMembersAtATableWithTheHelper)
{
    settings->ShowGameHelper = true;
    me->Account->MemId = Enum::Membership::VipYearly;
    dealt();
    play({"102:throws 25", "102:unclaimed 25", "103:draws 101"});
    // Bob's thrown 25 is the one discard, and the two in use are the pair in Ann's hand. Tile 61
    // isn't counted at all.
    EXPECT_EQ(GameHelperSet::getTile(25)->disc, 1);
    EXPECT_EQ(GameHelperSet::getTile(25)->used, 2);
    EXPECT_FALSE(GameHelperSet::getTile(61));
}

TEST_F(Messages, AreHeardUntilTheTableIsLeft)
{
    dealt();
    // Lets the sounds of the deal run out before the listener starts, so that its list holds just
    // what is played below.
    step(1000);
    Listener speaker;
    play({"102:says kong_self_prom", "102:says replace_wind", "102:says mahjong", "102:draws 101",
          "102:throws 25"});
    // One file for each spoken word, one for the draw and two for the throw: the tile reaching the
    // slot and its name. The order has to match.
    const QStringList words{"kong", "Win", "mahjong", "Tile", "TileSlot", "tile25"};
    ASSERT_EQ(speaker.files.size(), words.size()) << speaker.files.join(' ').toStdString();
    for (int i = 0; i < words.size(); ++i)
        EXPECT_TRUE(speaker.files[i].endsWith(words[i])) << speaker.files[i].toStdString();

    // The drawn tile would be heard once more as it settles.
    Notifier::facade().dropMediator(controller->name());
    step(1000);
    EXPECT_EQ(speaker.files.size(), words.size());
}

TEST_F(Messages, AVoiceThatFailsIsReportedAndThePlayGoesOn)
{
    dealt();
    Heard errors({NotifConst::ERRORS::EXCEPTION});
    expectCaught("no player with id = 7");
    // Nobody has id 7, so the voice can't be found and the error is reported with the place where
    // it arose. The throw behind it still reaches the discards.
    play({"7:says pung", "102:throws 25"});
    EXPECT_EQ(errors.body(NotifConst::ERRORS::EXCEPTION).location(),
              QelGameMediator::NAME.str() + ".playVoiceTileCombinations");
    EXPECT_EQ(space.getDiscardTileIds(), QList{25});
}

/// A game that runs already.
class Returning : public AtTable
{
protected:
    Returning()
    {
        // The snapshot covers messages up to id 40, and records made from here on start with 41,
        // so they count as news. A test that wants messages from before the snapshot sets lastId
        // lower.
        snapshot->LastPeek = lastId = 40;
        snapshot->CurrentDeal = 3;
        snapshot->RoundWind = "w";
        snapshot->SideMoveNow = "e";
        snapshot->PlayTimeSecLeft = 500;
        lies(Ann, 11, "concealed");
        lies(Bob, 101, "concealed");
    }
};

TEST_F(Returning, LaysOutTheSnapshotInSilenceAndPollsOnlyThen)
{
    snapshot->UserIdMoveNow = Ann;
    lies(Cid, 31, "melded");
    lies(Cid, 90, "melded");
    lies(Dee, 42, "discards");
    lies(0, 15, "doraIndicator");
    Listener speaker;
    Heard heard({GAM::START, ERRORS::ERROR});
    comeBack();
    // A poll of the waiting room that was still under way.
    lastId = 38;
    arrive({"101:draws 11"});
    EXPECT_EQ(heard.take(), "");
    step(2000);
    EXPECT_TRUE(heard.has(GAM::START) && !heard.has(ERRORS::ERROR));
    EXPECT_TRUE(speaker.files.isEmpty());
    EXPECT_EQ(hand() + hand("e"), (QList<int>{11, 101}));
    // Tile 90 was listed as melded, yet Cid's meld shows 31 alone, and no error is reported for
    // it.
    EXPECT_EQ(space.getPlayerTileMeldedIds("n") + space.getDiscardTileIds(), (QList<int>{31, 42}));
    EXPECT_TRUE(controller->meMustPut());
    EXPECT_EQ(view.story(), "move s mine") << "nobody has told how much time is left";
    EXPECT_EQ((QList<int>{view.dealNum(), view.gameSecondsLeft}), (QList<int>{3, 500}));
    EXPECT_EQ(view.wind(), "W");
}

TEST_F(Returning, BetweenTwoDealsShowsHowTheLastHasEnded)
{
    snapshot->DealStateId = Enum::DealState::DEAD_WALL;
    Heard heard({NotifConst::COMMAND::SHOW_END_GAME_POPUP});
    comeBack();
    step(2000);
    const auto results = heard.body(NotifConst::COMMAND::SHOW_END_GAME_POPUP).gameData;
    ASSERT_TRUE(results);
    EXPECT_TRUE(results->dealIsEnded && !results->gameIsEnded);
    EXPECT_EQ(results->currentDealNumber, 3);
    EXPECT_EQ(view.turn().waits, ShownTurn::Waits::ForNextDeal);
    // The deal is over, so a message naming Ann as the one to move must not start a turn.
    play({"USER_ID_MOVE_NOW 101"});
    EXPECT_EQ(view.turn().waits, ShownTurn::Waits::ForNextDeal);
}

TEST_F(Returning, WhileTheNextDealIsDealtHasTheFirstTurnThoughTheStateIsStillThatOfTheLast)
{
    snapshot->DealStateId = Enum::DealState::MAHJONG;
    // An empty list of tiles is what tells that the next deal is on its way, against a state that
    // still speaks of a finished one. The tiles then come by messages, and Ann as east has the
    // first turn.
    snapshot->PlayersTile = RecordList<TileDescrDTO>::empty();
    comeBack();
    step();
    play({"102:draws 101", "101:draws 11^12", "START_DEAL"});
    EXPECT_TRUE(view.story().starts_with("move s mine")) << view.story();
}

TEST_F(Returning, PlaysOnInAStateThatDoesNotSayWhetherTheDealIsOver)
{
    Heard heard({NotifConst::COMMAND::SHOW_END_GAME_POPUP});
    const struct {
        int toMove, discarder;
        const char* story;
    } cases[] = {{Ann, 0, "move s mine"}, {0, Bob, "claim s mine"}, {0, 0, " 15"}};
    const auto tiles = snapshot->PlayersTile;
    for (const int state : {Enum::DealState::FORCED_FINISH, Enum::DealState::DEAD_WALL, 99})
        for (const auto& one : cases) {
            snapshot->DealStateId = state;
            snapshot->UserIdMoveNow = one.toMove;
            // Put back for every case, because lies() adds the discard of the second case to the
            // snapshot's list.
            snapshot->PlayersTile = tiles;
            if (one.discarder) lies(one.discarder, 25, "discard_slot");
            comeBack();
            step();
            // These states alone don't decide. Somebody to move or a tile in the slot means that
            // the deal runs, and just the case with neither brings up the results.
            const bool isOver = !one.toMove && !one.discarder;
            EXPECT_EQ(heard.take().empty(), !isOver) << state;
            EXPECT_EQ(view.gameIsActive(), !isOver) << state;
            if (!isOver) {
                EXPECT_EQ(view.story(), one.story) << state;
            }
            // Takes the controller off, since the next comeBack() makes a new one and both would
            // hear the same messages.
            Notifier::facade().dropMediator(controller->name());
        }
}

TEST_F(Returning, ToAGameThatIsCompletedShowsItsEndThoughNobodyTellsIt)
{
    settings->EntryFee = 2000;
    snapshot->DealStateId = Enum::DealState::MAHJONG;
    // The deal's state would fit a pause between two deals as well. The completed game makes it
    // the last one, so the results end both, nobody is awaited, and leaving has no cost to
    // announce in spite of the entry fee.
    game->setCurrentGameState(States::Game::COMPLETED);
    Heard heard({NotifConst::COMMAND::SHOW_END_GAME_POPUP});
    comeBack();
    step(2000);
    const auto results = heard.body(NotifConst::COMMAND::SHOW_END_GAME_POPUP).gameData;
    ASSERT_TRUE(results);
    EXPECT_TRUE(results->dealIsEnded && results->gameIsEnded);
    EXPECT_EQ(heard.all().size(), 1);
    EXPECT_EQ(view.turn().waits, ShownTurn::Waits::ForNobody) << "no deal follows";
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(view.costOfLeaving, "");
}

TEST_F(Returning, GoesOnFromTheSnapshotWhereTheServerTellsNothingOlder)
{
    snapshot->LastPeek = lastId = 240;
    Heard heard({NotifConst::COMMAND::GAMES::EXIT_GAME});
    comeBack();
    // Asking starts 200 messages before the snapshot, here at 40, and that is refused. The game
    // goes on from 240 instead of leaving, so the draw with id 241 is played.
    server.on("Game.Gam", [&](const QVariantList& arguments) {
        news->Game = records({"101:draws 219"});
        return arguments[3] == 240 ? FakeServer::result(RecordPtr(news)) : FakeServer::error(500);
    });
    step();
    playOut();
    EXPECT_TRUE(controller->meMustPut());
    EXPECT_EQ(heard.take(), "");
}

/// Half of that would lead to moves in a turn that is long over.
TEST_F(Returning, LeavesATableThatRefusesTheRestOfWhatCameBeforeTheSnapshot)
{
    snapshot->LastPeek = lastId = 240;
    Heard heard({NotifConst::COMMAND::GAMES::EXIT_GAME});
    comeBack();
    // "turn 3" gets id 101 and comes with the first answer. The next question starts from 101 and
    // fails, so part of the older messages is known and the rest is not, and the table is left.
    lastId = 100;
    news->Game = records({"turn 3"});
    server.on("Game.Gam", [&](const QVariantList& arguments) {
        if (arguments[3] == 101) return FakeServer::error(500);
        if (arguments[3] == 240) news->Game = {};
        return FakeServer::result(RecordPtr(news));
    });
    step();
    EXPECT_EQ(heard.take(), "EXIT_GAME");
}

TEST_F(Returning, DuringACoffeeBreakSeesHowLongItLasts)
{
    snapshot->DealStateId = Enum::DealState::MAHJONG;
    snapshot->CoffeeBreakSecLeft = 90;
    Heard heard({NotifConst::COMMAND::SHOW_END_GAME_POPUP});
    // With tiles on the table or with none, the break counts: an empty list must not be taken for
    // a deal that is being dealt.
    for (const auto& tiles : {snapshot->PlayersTile, RecordList<TileDescrDTO>::empty()}) {
        snapshot->PlayersTile = tiles;
        comeBack();
        step(2000);
        EXPECT_FALSE(heard.body(NotifConst::COMMAND::SHOW_END_GAME_POPUP).gameData->coffeeBreakAvailable);
        EXPECT_EQ(view.turn().waits, ShownTurn::Waits::ForBreak);
        EXPECT_EQ(view.turn().time.seconds(), 90);
        heard.take();
        Notifier::facade().dropMediator(controller->name());
    }
}

TEST_F(Returning, TakesTheWindsOfADealThatHasJustBegun)
{
    for (const auto& [id, wind] : {std::pair(Ann, "n"), {Bob, "e"}, {Cid, "s"}, {Dee, "w"}}) {
        snapshot->Players << std::make_shared<UserSeatDTO>();
        snapshot->Players.last()->Id = id;
        snapshot->Players.last()->Side = wind;
    }
    comeBack();
    step();
    EXPECT_EQ(game->getPlayerByRealside("e")->userId(), int(Bob));
    // Ann was seated as east and is north by the snapshot. East follows her, so Bob is at "e", Cid
    // as south at "n" and Dee as west at "w".
    EXPECT_EQ(sides(), "s e n w");
}

TEST_F(Returning, OffersWhatTheMessagesBeforeTheSnapshotTell)
{
    const struct {
        QStringList before;
        const char *offered, *tries, *story;
    } cases[] = {
        {{"101:may put_tile", "turn 7", "103:draws 101", "103:throws 25", "101:may pass|pung"},
         "pass pung",
         "",
         "claim s mine"},
        // His own last turn tells that the server would have said so.
        {{"101:may put_tile|kong_self", "101:throws 12", "turn 7", "103:draws 101", "103:throws 25"},
         "",
         "",
         "claim"},
        // What the last deal had on offer is over.
        {{"101:may pass|chow", "deal 3"}, "", "", "claim"},
        {{"101:may pass|pung", "102:unclaimed 41", "103:FROM_DEADWALL_TO_CONCEALED 101"}, "", "", "claim"},
        {{"turn 7", "103:draws 101", "103:throws 25"}, "pass", "pung mahjong", "claim s mine"},
        {{}, "pass", "pung mahjong", "claim s mine"}};
    // A pair of 25 in Ann's hand and a 25 in the slot make a pung possible. Where the messages say
    // nothing about an offer, "pass" is offered and pung and mahjong are listed as tries.
    lies(Ann, 25, "concealed");
    lies(Ann, 25, "concealed");
    lies(Cid, 25, "discard_slot");
    for (const auto& one : cases)
        for (const char* side : {"e", "s", "w", "n", ""}) {
            SCOPED_TRACE(one.before.join(", ").toStdString() + " / " + side);
            snapshot->SideMoveNow = side;
            // Numbers the messages so that the last gets the snapshot's own id. Five of them run
            // from 36 to 40, and all are part of what the snapshot shows.
            lastId = snapshot->LastPeek - int(one.before.size());
            news->Game = records(one.before);
            comeBack();
            step();
            EXPECT_EQ(offered(), one.offered);
            EXPECT_EQ(view.turn().tries.join(' ').toStdString(), one.tries);
            EXPECT_EQ(view.story(), one.story);
            Notifier::facade().dropMediator(controller->name());
        }
}

TEST_F(Returning, OffersNothingBeforeTheTurnOfTheSnapshotIsTold)
{
    lies(Cid, 25, "discard_slot");
    // Six messages from 35 to 40 in two answers. The first ends with an offer of turn 6, which is
    // older than the discard in the slot.
    lastId = snapshot->LastPeek - 6;
    QList answers{records({"turn 6", "102:throws 33", "101:may pass|kong"}),
                  records({"103:draws 101", "103:throws 25", "101:may pass|pung"})};
    comeBack();
    server.on("Game.Gam", [&](const QVariantList&) {
        // Checked at both polls. At the second the kong of the first answer is already known, and
        // offering it would let Ann answer a discard that is long gone.
        EXPECT_EQ(offered(), "");
        news->Game = answers.takeFirst();
        return FakeServer::result(RecordPtr(news));
    });
    step();
    EXPECT_EQ(offered(), "pass pung");
}

TEST_F(Returning, HearsOfTheTurnFromAServerThatHoldsMessagesUp)
{
    lies(Cid, 25, "discard_slot");
    // Ids 36 and 37 come first, then an empty answer, then 38 to 40. The empty one comes before
    // the snapshot's id is reached, so it must not end the search for the turn.
    lastId = snapshot->LastPeek - 5;
    QList answers{
        records({"turn 6", "102:throws 33"}), {}, records({"turn 7", "103:throws 25", "101:may pass|pung"})};
    comeBack();
    server.on("Game.Gam", [&](const QVariantList&) {
        news->Game = answers.isEmpty() ? decltype(news->Game)() : answers.takeFirst();
        return FakeServer::result(RecordPtr(news));
    });
    step();
    game->gam(7, 5);
    step();
    EXPECT_EQ(offered(), "pass pung");
    server.forgetCalls();
    say("pass");
    // The move carries the number of the turn, here 7 from the late answer and not 6 from the
    // first.
    EXPECT_EQ(server.calls().last().arguments[5], 7);
}

TEST_F(Returning, AsksOnceForTheMessagesBeforeTheSnapshot)
{
    snapshot->LastPeek = lastId = 240;
    comeBack();
    step();
    game->gam(7, 5);
    step();
    news->Game = records({"turn 8"});
    for (int i = 0; i < 2; ++i) {
        game->gam(7, 5);
        step();
    }
    QStringList asked;
    for (const auto& call : server.calls())
        if (call.name == "Game.Gam") asked << call.arguments[3].toString();
    // First from 200 messages before the snapshot, then from the snapshot itself. "turn 8" has id
    // 241, so the last question starts there, and 40 isn't asked for again.
    EXPECT_EQ(asked.join(' ').toStdString(), "40 240 240 241");
}

TEST_F(Returning, KnowsTheTurnOfTheMovesThatHeMakes)
{
    lies(Cid, 25, "discard_slot");
    lastId = snapshot->LastPeek - 2;
    news->Game = records({"turn 7", "101:may pass|pung"});
    comeBack();
    step();
    server.forgetCalls();
    say("pass");
    EXPECT_EQ(server.calls().last().arguments[5], 7);
}

TEST_F(Returning, HearsThatHeHasLostHisSeatWhileTheTableWasRead)
{
    Heard heard({NotifConst::COMMAND::GAMES::LOST_SEAT});
    // The kick gets id 39, just before the snapshot's 40, so it comes with the older messages.
    const int kick = snapshot->LastPeek - 1;
    const struct {
        int letIn, toldOfHisSeat, leaves;
    } cases[] = {{0, 0, 0}, {0, kick, 0}, {0, kick - 1, 1}, {kick, kick, 0}, {kick - 1, kick, 1}};
    for (const auto& c : cases) {
        lastId = kick - 1;
        news->Game = records({"101:SYSTEM_PRIVATE_MESSAGE Kick", "turn 7"});
        settings->LastPeak = c.letIn;
        game->setMessageID(c.toldOfHisSeat);
        server.forgetCalls();
        comeBack();
        step();
        step();
        EXPECT_EQ(server.count("Game.Leave"), c.leaves) << c.letIn << ' ' << c.toldOfHisSeat;
        Notifier::facade().dropMediator(controller->name());
    }
    EXPECT_EQ(heard.body(NotifConst::COMMAND::GAMES::LOST_SEAT)->name(), "Garden");
}

TEST_F(Returning, FindsTheTileInTheSlotWhereverItIsListed)
{
    lies(Cid, 25, "discard_slot");
    lies(Bob, 31, "discards");
    lies(Dee, 42, "discards");
    comeBack();
    step();
    // The slot's tile is listed first in the snapshot but ends up last, since it is the latest
    // discard.
    EXPECT_EQ(space.getDiscardTileIds(), (QList<int>{31, 42, 25}));
    EXPECT_EQ(controller->moveNowTileId(), 25);
}

TEST_F(Returning, ShowsThePointsAfterABetThatWasMadeMeanwhile)
{
    const auto total = std::make_shared<GameUserPointsDTO>();
    total->UserId = Bob;
    total->Points = 25;
    server.on("Game.GetTotalPoints", [=](const QVariantList&) { return FakeServer::result(QList{total}); });
    comeBack();
    // The first request for the snapshot is lost. By the time it is answered, the bet is made and
    // the server's total has gone from 25 to 24, so a total read earlier would be out of date.
    server.breakOff("Game.GameSnapshot");
    server.on("Game.GameSnapshot", [=, this](const QVariantList&) {
        total->Points = 24;
        return FakeServer::result(RecordPtr(snapshot));
    });
    step();
    EXPECT_EQ(view.points["e"], 24);
    // The server had reckoned with it before it told of it.
    play({"102:CHANGE_USER_POINTS -1"});
    step();
    EXPECT_EQ(view.points["e"], 24);
}

TEST_F(Returning, KeepsABetWhoseServerCountsItWhenTheDealIsOver)
{
    server.on("Game.GetTotalPoints", [](const QVariantList&) {
        // The server's total stays at 25 for the whole deal, so the bet is known from the message
        // alone. The ten polls without news let the table settle first, and then 25 - 1 has to
        // stay at 24.
        const auto total = std::make_shared<GameUserPointsDTO>();
        total->UserId = Bob;
        total->Points = 25;
        return FakeServer::result(QList{total});
    });
    comeBack();
    const auto poll = [this] {
        game->gam(7, 5);
        step();
        playOut();
    };
    for (int i = 0; i < 10; ++i)
        poll();
    news->Game = records({"102:CHANGE_USER_POINTS -1"});
    poll();
    EXPECT_EQ(view.points["e"], 24);
}

TEST_F(Returning, CountsNoPointsTwiceHoweverLateInTheDealTheyAreWon)
{
    const auto total = std::make_shared<GameUserPointsDTO>();
    total->UserId = Bob;
    server.on("Game.GetTotalPoints", [=](const QVariantList&) { return FakeServer::result(QList{total}); });
    snapshot->LastPeek = 1;
    comeBack();
    step();
    // Five rounds with the ids 197 to 206, some 200 messages past the snapshot at 1. In each the
    // server's total falls by 16 before the two messages of -8 arrive, and the view has to agree
    // with it afterwards.
    for (lastId = 196; lastId < 206;) {
        total->Points -= 16;
        play({"102:CHANGE_USER_POINTS -8", "102:CHANGE_USER_POINTS -8"});
        step();
        EXPECT_EQ(view.points["e"], total->Points) << lastId;
    }
}

TEST_F(Returning, CountsNoPointsTwiceThatCameWithTheEndOfTheLastDeal)
{
    const auto total = std::make_shared<GameUserPointsDTO>();
    total->UserId = Bob;
    total->Points = 24;
    dealt();
    server.on("Game.GetTotalPoints", [=](const QVariantList&) { return FakeServer::result(QList{total}); });
    // The server's 24 already includes this first loss, so it must not be taken off again. The
    // second one is new and leaves 23.
    play({"END_DEAL", "deal 2", "102:CHANGE_USER_POINTS -1"});
    step();
    EXPECT_EQ(view.points["e"], 24);
    play({"102:CHANGE_USER_POINTS -1"});
    EXPECT_EQ(view.points["e"], 23);
}

TEST_F(Returning, GivesNoTimeThatWasOverBeforeTheNewsCame)
{
    const QDateTime start(QDate(2026, 3, 9), QTime(20, 0));
    double setForwardMs = 0;
    // The wall clock follows the scheduler, and setForwardMs moves it alone, as when somebody sets
    // the computer's clock.
    Clock::setSource([&] { return start.addMSecs(qint64(Scheduler::now() + setForwardMs)); });
    dealt();
    const auto timeLeft =
        [&](int gapMs, int ageMs,
            const QStringList& lines = {"102:throws 33", "102:unclaimed 33", "turn 7", "101:draws 219"}) {
            step(gapMs);
            const auto news = records(lines);
            // The server's clock is an hour slow.
            for (const auto& message : news)
                message->PostTime = start.addMSecs(qint64(Scheduler::now()) - ageMs).addSecs(-3600);
            arrive(modelsOf<GameMessageModel>(news));
            return controller->turn().ahead().time.secondsLeft();
        };
    EXPECT_EQ(timeLeft(1000, 0), 20);
    // The second discard has ended the doubled time, so the limit is 10 seconds, and 7 of them
    // were gone when the message came.
    EXPECT_EQ(timeLeft(12000, 7000), 3);
    EXPECT_EQ(timeLeft(1000, 0), 10);
    // The waiting began 6 of the 8 seconds ago, so Ann's clock had run for 2 seconds before it
    // stood still: 10 - 2 = 8.
    EXPECT_EQ(timeLeft(8000, 6000, {"awaited 101|30"}), 8) << "the game has waited for him";
    EXPECT_EQ(timeLeft(8000, 6000, {"awaited 101|2"}), 2) << "but not longer than it said";
    EXPECT_EQ(timeLeft(1000, 0), 10);
    EXPECT_EQ(timeLeft(8000, 6000, {"awaited 101|30", "awaited 101|30^102|30"}), 8)
        << "another is away as well";
    EXPECT_EQ(timeLeft(1000, 0, {"102:draws 101"}), 10);
    // It was Bob's turn, so waiting for Ann stops nothing and the whole 8 seconds are gone.
    EXPECT_EQ(timeLeft(8000, 6000, {"awaited 101|30"}), 2) << "nor did another's clock stand still";
    controller->pauseProcessMoves();
    timeLeft(12000, 7000);
    timeLeft(1000, 0, {"102:may "});
    controller->resumeProcessMoves();
    EXPECT_EQ(controller->turn().ahead().time.secondsLeft(), 3) << "they have waited for the dice";
    // Clearing the pointer makes dealt() open a new table with a new controller. There the time is
    // doubled again, and 20 - 7 gives 13.
    Notifier::facade().dropMediator(std::exchange(controller, nullptr)->name());
    dealt();
    EXPECT_EQ(timeLeft(12000, 7000), 13) << "the first news of the next table can be old as well";
    // The wall clock jumps by ten minutes while one second passes. A gap taken from the wall clock
    // would make the message look old and eat up the turn.
    setForwardMs = 600000;
    EXPECT_EQ(timeLeft(1000, 0), 10) << "the news before came a second ago";
}

TEST_F(Returning, PromisesNoTimeInWhichTheGameHasNotWaitedForHim)
{
    const QDateTime start(QDate(2026, 3, 9), QTime(20, 0));
    Clock::setSource([&] { return start.addMSecs(qint64(Scheduler::now())); });
    settings->WaitForReconnect = true;
    dealt();
    // Two discards end the doubled time, so the limit below is 10 seconds.
    arrive(modelsOf<GameMessageModel>(
        records({"102:throws 33", "102:unclaimed 33", "102:throws 33", "102:unclaimed 33"})));
    // The game waits for 30 seconds; his question comes by the last messages.
    const auto timeLeft = [&](int waitedMsAgo, int askedMsAgo) {
        step(60000);
        const auto news =
            records({"awaited 101|30", "102:throws 33", "102:unclaimed 33", "turn 7", "101:draws 219"});
        for (const auto& message : news)
            message->PostTime = start.addMSecs(qint64(Scheduler::now()) - askedMsAgo);
        (*news.begin())->PostTime = start.addMSecs(qint64(Scheduler::now()) - waitedMsAgo);
        arrive(modelsOf<GameMessageModel>(news));
        return controller->turn().ahead().time.secondsLeft();
    };
    EXPECT_EQ(timeLeft(10000, 0), 10);
    // The waiting of 30 seconds ended 20 seconds ago, before the question, so the 7 seconds since
    // then count. At 34 seconds it ended 4 seconds ago, after the question, which leaves 6. At 20
    // seconds it hasn't ended and the full 10 remain.
    EXPECT_EQ(timeLeft(50000, 7000), 3) << "it had waited long enough, and has asked him again since";
    EXPECT_EQ(timeLeft(34000, 7000), 6) << "it went on while he was asked";
    EXPECT_EQ(timeLeft(20000, 7000), 10) << "it still waits";
}

TEST_F(Returning, PromisesNoTimeThatALateLineTakes)
{
    const QDateTime start(QDate(2026, 3, 9), QTime(20, 0));
    Clock::setSource([&] { return start.addMSecs(qint64(Scheduler::now())); });
    dealt();
    const auto write = [&](const QStringList& lines, int msAgo = 0) {
        for (const auto& message : records(lines)) {
            message->PostTime = Clock::dateTime().addMSecs(-msAgo);
            news->Game << message;
        }
    };
    const auto timeLeft = [&] {
        game->gam(7, 5);
        step(5000);
        // Emptied after each answer, so that the next poll brings just what is written after it.
        news->Game = RecordList<GameMessageDTO>::empty();
        return controller->turn().ahead().time.secondsLeft();
    };
    answer("Game.Gam", FakeServer::result(RecordPtr(news)));
    write({"102:throws 33", "102:unclaimed 33", "102:throws 33", "102:unclaimed 33"});
    game->gam(7, 5);
    step();

    server.setLatency(5000);
    news->Game = RecordList<GameMessageDTO>::empty();
    write({"turn 7", "101:draws 219"});
    step(2000);
    write({"awaited 101|30"});
    step(3000);
    // Asked at 0, awaited from second 2, polled at 5, answered at 10. Ann's clock ran for the
    // first 2 seconds and again for the 5 from the poll to its answer: 10 - 2 - 5 = 3.
    EXPECT_EQ(timeLeft(), 3) << "the game has waited until it heard the poll";
    write({"turn 8", "101:draws 218"}, 2000);
    step(1000);
    // The question was written 2 seconds ago, then 1 second passes before the poll and 5 more
    // until its answer, so 8 of the 10 seconds are gone.
    EXPECT_EQ(timeLeft(), 2) << "he was asked while the answer before was on its way";
}

TEST_F(Returning, GoesOnAfterATileThatCannotBePlaced)
{
    snapshot->UserIdMoveNow = Bob;
    // Nobody has id 999. The tile is reported and left out, while Ann's 13, listed behind it, is
    // still laid and the game starts.
    lies(999, 12, "concealed");
    lies(Ann, 13, "concealed");
    Heard heard({GAM::START, ERRORS::ERROR});
    comeBack();
    step();
    EXPECT_TRUE(heard.body(ERRORS::ERROR).message().endsWith(" --- Manage Tiles"));
    EXPECT_TRUE(heard.has(GAM::START));
    EXPECT_EQ(hand(), (QList<int>{11, 13}));
}

TEST_F(Returning, TakesNoTapUntilTheFirstMoveMayBeMade)
{
    snapshot->UserIdMoveNow = Ann;
    comeBack(5);
    // 100 ms short of the 5 seconds. The tap is dropped and not kept for later, as nothing is sent
    // until the second tap, 5.1 seconds in.
    step(4900);
    EXPECT_EQ(view.secondsToStart, 5);
    EXPECT_EQ(view.story(), "");
    tap(11);
    EXPECT_EQ(sent(), "");
    step(200);
    tap(11);
    EXPECT_EQ(sent(), "put_tile 11");
    EXPECT_EQ(view.secondsToStart, 0);
}

}

}
