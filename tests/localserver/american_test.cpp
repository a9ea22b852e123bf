/*
 * Plays deals of the American rules on the local server, with one player, mostly at East, against
 * computers. start() lays hands and draws, move() returns 0 or the reason for a refusal, and
 * isAsked() takes the table on to the player's next decision. heard() gives the messages since the
 * last look, marked with the letter of their seat, so a test has to empty it before a step whose
 * messages it compares from the beginning.
 */
#include "sitting.h"

using namespace mj;
using namespace mj::server;
using namespace Enum::GameType;

class AmericanDeal : public Sitting
{
protected:
    /// Everybody passes on what he got, so all but the last three tiles of each hand stay where they are.
    void skipCharleston()
    {
        // An assertion in a helper ends the helper, not the test: after a refused move the test
        // goes on with the Charleston unfinished.
        while (isAsked() && board().phase == Board::Phase::Charleston) {
            const Move idle = match().play().idleMove(server.seatOf(id, ann.id()));
            ASSERT_EQ(move(idle.name, idle.tile), 0);
        }
    }
    void pass(const TileList& tiles)
    {
        ASSERT_TRUE(isAsked());
        for (const Tile t : tiles)
            ASSERT_EQ(move("put_tile", t), 0);
    }
    // Thirteen tiles a seat: three kinds four times each and a single 24. East's hand and the
    // draws are put in front where a test needs them.
    const QString fillers =
        "&south=21 21 21 21 22 22 22 22 23 23 23 23 24&west=25 25 25 25 26 26 26 26 27 27 27 27 24"
        "&north=31 31 31 31 32 32 32 32 33 33 33 33 24";
};

TEST_F(AmericanDeal, TheCharlestonPassesTilesUnseen)
{
    start(AM, "east=11 11 11 12 12 12 13 13 13 14 14 14 81&draws=15" + fillers);
    EXPECT_THAT(heard(), EndsWith("e:69 1; e:14 215; e:30 1000; e:29; 34; e:69 2; 35; "));
    // 81 is a joker, which may not be passed. 90 is a blind tile, refused in this first pass but
    // accepted in the third one below.
    EXPECT_EQ(move("put_tile", 81), Refusal::JokerInPass);
    EXPECT_EQ(move("put_tile", 90), Refusal::BadTile);
    pass({11, 11, 11});
    EXPECT_EQ(move("put_tile", 12), Refusal::TooLate);
    pass({12, 12, 12});
    // East hears the numbers of the tiles that she passes and gets, while those moving between the
    // others are written as 101.
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:5 11^11^11; "),
                               HasSubstr("e:4 11; e:4 11; e:4 11; s:6 101^101^101; s:4 101; "),
                               HasSubstr("n:4 101; e:6 24^33^33; e:69 3; 58; ")));

    pass({13, 90, 90});
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(),
                AllOf(HasSubstr("e:5 13; e:40; "), HasSubstr("s:4 101; e:64 101; e:64 101; e:6 "),
                      HasSubstr("e:41; e:4 13; e:4 101; e:4 101; n:6 101^101^101; "), EndsWith("57; ")));
    EXPECT_EQ(board().hands[East].tiles.size(), 14);

    move("charlestone_0");
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:0 charlestone 2 no; "), EndsWith("37; ")));
    move("charlestone_1");
    // East and West pass one tile each while South passes three, so the number isn't the same for
    // the whole table.
    pass({14});
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:0 1 tiles to pass; e:63 1; "), HasSubstr("w:5 101; "),
                               HasSubstr("s:5 101^101^101; "), EndsWith("e:39; e:69 8; e:30 1000; e:90; ")));
}

TEST_F(AmericanDeal, ATileThatIsSentAgainDoesNotJoinTheNextPass)
{
    start(AM, "east=11 11 11 12 12 12 13 13 13 14 14 14 81&draws=15" + fillers);
    const int turn = board().turn;
    pass({11, 12, 13});
    ASSERT_TRUE(isAsked());
    // The repeat names the turn from before the pass. Taken as a move of the new turn, this 13
    // would already lie among the tiles chosen for the next pass.
    EXPECT_EQ(error(ann, "MakeMove", {"put_tile", 13, turn}), Refusal::TooLate);
    EXPECT_TRUE(board().hands[East].chosen.isEmpty());
}

TEST_F(AmericanDeal, HasASecondCharlestonWhenAllAgree)
{
    start(AM);
    while (isAsked() && board().phase == Board::Phase::Charleston) {
        const Move agreeable = Computer(match().play(), East, Computer::Style::Passive).choose();
        ASSERT_EQ(move(agreeable.name, agreeable.tile), 0);
    }
    QList<int> steps;
    for (const auto& message : table().messagesAfter(0))
        if (message->UserId == 0 && message->Message.isNull()) steps.append(message->Type);
    EXPECT_EQ(steps, (QList{28, 34, 35, 58, 59, 57, 36, 60, 61, 37, 38}));
}

TEST_F(AmericanDeal, GoesRoundWhenEverybodyPassesBlind)
{
    start(AM, fillers);
    // The others pass three blind tiles each, and East does the same in the last pass of the first
    // Charleston. Nobody then has put in a tile of his own, yet the pass has to end, with each
    // hand at its full size.
    for (const QString wind : {"s", "w", "n"})
        server.order(QString("move=%1 put_tile 90&").arg(wind).repeated(3));
    while (isAsked() && board().state != Enum::DealState::CHARLESTONE_1_LEFT)
        move("put_tile", match().play().idleMove(East).tile);
    pass({90, 90, 90});
    ASSERT_TRUE(isAsked());
    EXPECT_EQ(board().state, Enum::DealState::WAIT_FOR_CHARLESTONE_2);
    for (int seat = East; seat < 4; ++seat)
        EXPECT_EQ(board().hands[seat].tiles.size(), seat == East ? 14 : 13);
}

TEST_F(AmericanDeal, JokersJoinClaimsAndAreRedeemed)
{
    start(AM, "east=15 81 81 11 12 13 14 16 17 18 19 41 42&draws=43 15 52 52 52 15" + fillers);
    skipCharleston();
    EXPECT_EQ(move("define_joker", 20), Refusal::BadTile);
    heard();
    // A joker standing for a tile is written as 400 plus that tile: 439 is a joker used as 39.
    move("define_joker", 39);
    move("put_tile", 11);
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), AllOf(StartsWith("e:42 439; "), EndsWith("s:8 215; e:90 pass|pung|kong; ")));
    // The kong is made of the claimed 15, the one in hand and two jokers. One joker was still set
    // as 39, so that is undone before both are set as 15.
    move("kong", 15);
    EXPECT_THAT(heard(), EndsWith("e:2 kong; e:43 439; e:42 415^415; e:7 15^415^415; e:11 15; e:90; "));
    EXPECT_EQ(move("redeem_joker", 415), Refusal::BadTile);
    move("put_tile", 12);
    ASSERT_TRUE(isAsked());
    heard();
    // East has drawn another 15 by now and can exchange it for a joker in the meld; without it the
    // same move was refused above.
    move("redeem_joker", 415);
    EXPECT_EQ(heard(), "e:44 15; e:8 215; e:11 15; e:46 415; e:9 81; e:45; e:90; ");

    move("define_joker", 21);
    move("put_tile", 421);
    EXPECT_THAT(heard(), StartsWith("e:42 421; e:43 421; e:8 81; e:12 81; "));
}

TEST_F(AmericanDeal, AKongOfWhiteDragonsCanKeepOneBack)
{
    start(AM, "east=43 43 81 81 11 12 13 14 16 17 18 19 41&draws=42 43" + fillers);
    skipCharleston();
    move("put_tile", 11);
    ASSERT_TRUE(isAsked());
    // Of two 43s and two jokers, this claim lays down one 43 and both jokers beside the claimed
    // tile. The other 43 stays in the hand.
    move("kong1");
    EXPECT_THAT(
        heard(),
        HasSubstr("e:90 pass|pung|kong|quint; e:69 10; e:2 kong; e:42 443^443; e:7 43^443^443; e:11 43; "));
}

TEST_F(AmericanDeal, AFalseCallOfADeadHandKillsTheCallersOwn)
{
    start(AM, fillers);
    skipCharleston();
    heard();
    EXPECT_EQ(move("dead_hand", ann.id()), Refusal::NotNow);
    // South's hand still fits "Two pungs and two kongs", so the call is false and East drops out,
    // without having thrown a tile by the end of the deal.
    move("dead_hand", server.userAt(id, 1));
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:86; s:87 1000|Two pungs and two kongs; 19; e:20 101^101^"),
                               HasSubstr("22; s:69 9; ")));
    ASSERT_TRUE(dealEnds());
    EXPECT_TRUE(board().hands[East].thrown.isEmpty());
}

TEST_F(AmericanDeal, ComputersCallAHandThatFitsNothing)
{
    start(AM, "east=15 16 81 81 81 81 81 81 81 11 12 13 14&draws=17 15 16");
    skipCharleston();
    for (const char* claim : {"quint", "pung"}) {
        move("put_tile", match().play().idleMove(East).tile);
        while (isAsked() && kindOf(board().slot) != 15 && kindOf(board().slot) != 16)
            move("pass");
        ASSERT_EQ(move(claim), 0);
    }
    // From here on keen computers face an exposed quint and pung that fit no hand together, and
    // one of them has to call East dead.
    server.order("computers=keen");
    move("put_tile", match().play().idleMove(East).tile);
    ASSERT_TRUE(server.until([&] { return board().hands[East].isDead; }));
    EXPECT_THAT(heard(), HasSubstr("e:88 "));
}

TEST_F(AmericanDeal, ThreeAreJoinedByAHiddenFourth)
{
    id = server.openTable(AM);
    server.order("company=never&computers=keen");
    call(ann, "Join");
    call(ann, "JoinUser", {"Robot One"});
    EXPECT_EQ(error(ann, "Start"), Refusal::NotNow);
    call(ann, "JoinUser", {"Robot Two"});
    call(ann, "Start");
    // Two players were too few to start, three are enough: North's seat goes to a hidden robot,
    // whose joining is announced under its negative id.
    const int fourth = table().game().NorthId;
    EXPECT_TRUE(table().game().NorthIsHiddenBot);
    const auto messages = table().messagesAfter(0);
    EXPECT_TRUE(std::any_of(messages.begin(), messages.end(), [=](const auto& message) {
        return message->Type == Msg::JOIN && message->UserId == -fourth;
    }));
    ASSERT_TRUE(playToTheEnd());
    EXPECT_TRUE(server.hand(id, fourth).melds.isEmpty());
}
