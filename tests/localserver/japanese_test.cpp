/*
 * Plays rigged deals under the Japanese rules and compares the server's messages, points and
 * refusals with exact text. A deal opens with start() or riichi(), whose order string fixes hands,
 * indicators and draws. Then move() acts for Ann, and isAsked() must hold before her next answer.
 * heard() returns what has come since its last call, so a call also clears the way for the next
 * comparison.
 */
#include "sitting.h"

using namespace mj;
using namespace mj::server;
using namespace Enum::GameType;

class JapaneseDeal : public Sitting
{
protected:
    /// Ann deals and declares riichi at once, waiting for 41. The indicators point at nothing of hers.
    void riichi(const QString& orders, const QVariantMap& fields = {})
    {
        // The caller's orders come last, after the fixed hand and indicators, so they supply the
        // draws and the length of the wall.
        start(RCR, "east=" + waiting + "&dora=37&ura=38&" + orders, fields);
        // A fatal assertion leaves just this helper, not the test that called it. The test then
        // goes on and fails again at its own checks.
        ASSERT_EQ(move("ready", 91), 0);
        ASSERT_EQ(move("put_tile", 252), 0);
    }
};

TEST_F(JapaneseDeal, RiichiCostsABetAndLocksTheHand)
{
    // Draws go round the table from east: Ann gets 52, the others 53 each, Ann 54, the others 54
    // each, and then Ann the 41 she waits for.
    start(RCR, "east=" + waiting + "&dora=37&ura=29&draws=52 53 53 53 54 54 54 54 41");
    EXPECT_THAT(heard(), AllOf(HasSubstr("25 e; 65 0; 92 0; 79 0; 82 0; "),
                               EndsWith("16 37; e:14 252; e:69 1; e:30 1000; e:29; e:90 put_tile|ready; ")));
    move("ready", 91);
    // The twelve tiles listed leave out 41 and the drawn 52. One of the twelve, 11, is refused as
    // a discard on the next line.
    EXPECT_EQ(heard(), "e:15 91; e:77 11^12^13^14^15^16^21^21^21^31^32^33; e:90 put_tile; ");
    EXPECT_EQ(move("put_tile", 11), Refusal::BadTile);
    move("put_tile", 252);
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:78 811^"), HasSubstr("e:8 252; e:77 11^"),
                               HasSubstr("e:80 -1000; e:12 552; ")));
    EXPECT_EQ(points(), (QList{-1000, 0, 0, 0}));
    EXPECT_EQ(ask<GameSnapshotDTO>(ann, "GameSnapshot")->BetsTotalCount, 1);
    // With the riichi made, even her own 41 is refused, and just the tile she has drawn, 254, may
    // go.
    EXPECT_EQ(move("put_tile", 41), Refusal::BadTile);
    EXPECT_EQ(move("put_tile", 254), 0);
    ASSERT_TRUE(isAsked());
    // The indicator 29 points at 21, since the nine is followed by the one, and she holds three of
    // those. Three times 4000 makes her 12000, and the returned 1000 cancels the -1000 from
    // before.
    move("mahjong_self");
    // Riichi, self-drawn and three ura dora; her bet comes back.
    EXPECT_EQ(points(), (QList{12000, -4000, -4000, -4000}));
    EXPECT_THAT(heard(), HasSubstr("22; 17 29; 92 0; "));
}

TEST_F(JapaneseDeal, OffersNoWinWithoutAYakuOrInFuriten)
{
    // No yaku: the next that she hears of is her own turn.
    start(RCR, "seat=w&west=" + waiting + "&draws=41 52 53");
    // East draws the 41 that Ann waits for. Were she offered the win, her first question would
    // come in the Window phase and the next check would fail.
    ASSERT_TRUE(isAsked());
    EXPECT_EQ(board().phase, Board::Phase::Turn);

    // She has let one go after her riichi.
    riichi("draws=52 41 41 53 53");
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), EndsWith("s:8 241; e:90 pass|mahjong; "));
    // Passing on this 41 costs her the next one too: west draws another, and yet she isn't asked
    // again before her own turn.
    move("pass");
    ASSERT_TRUE(isAsked());
    EXPECT_EQ(board().phase, Board::Phase::Turn);

    // She has discarded one herself.
    start(RCR, "east=12 13 14 22 23 24 32 33 34 26 27 38 38&draws=28 25 53 53 53");
    // She waits for 25 and 28 and throws the 28 away. South then draws a 25, which must not be
    // offered, though it isn't the tile that she discarded.
    move("put_tile", 228);
    // Claims other than a win may still open a window, so these are passed until her own turn
    // comes.
    while (isAsked() && board().phase == Board::Phase::Window)
        move("pass");
    EXPECT_THAT(heard(), Not(HasSubstr("pass|mahjong")));
}

TEST_F(JapaneseDeal, TwoCanWinOnOneDiscard)
{
    // Both hands wait for 25 and 28 and differ in their pair alone. South's answer is ordered
    // beforehand, while Ann in the west gives hers by hand.
    start(JM, "seat=w&south=12 13 14 22 23 24 32 33 34 26 27 38 38&west=12 13 14 22 23 24 32 33 34 26 27 37 "
              "37&draws=28&dora=51&move=s mahjong");
    ASSERT_TRUE(isAsked());
    // South has a second to answer, and heard() then empties the record. His win still turns up
    // after Ann's move, so it was held back until she had answered. East pays 8000 twice.
    step(1000);
    heard();
    move("mahjong");
    EXPECT_THAT(
        heard(),
        StartsWith("s:9 228; s:2 mahjong; w:2 mahjong; e:80 -16000; s:80 8000; w:80 8000; n:80 0; 19; "));
}

TEST_F(JapaneseDeal, ADrawPaysWaitingHandsAndCarriesTheBetOver)
{
    const auto riichiInVain = [&](int rounds) {
        // The wall is five tiles long, so Ann's second discard, 254, ends the deal without a
        // winner.
        riichi("draws=52 53 53 53 54&length=5", {{"RoundsCount", rounds}});
        ASSERT_TRUE(isAsked());
        move("put_tile", 254);
    };
    riichiInVain(1);
    // The next deal has to be ordered before the game is played on to Ann's next question, which
    // already belongs to that deal.
    server.order("length=1&east=" + junk + "&draws=42");
    // Ann alone is waiting: she gets 1000 from each of the others and has 1000 lying on the table,
    // which leaves 2000.
    EXPECT_EQ(points(), (QList{2000, -1000, -1000, -1000}));
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:12 54; 18; "), HasSubstr("26 2; e:67 e; "),
                               HasSubstr("65 1; 92 1; 79 0; 82 1; ")));
    EXPECT_EQ(ask<GameSnapshotDTO>(ann, "GameSnapshot")->PlayedDeals, 1) << "though the dealer is the same";

    // What is left on the table at the end goes to the leader.
    riichiInVain(0);
    // The 1000 on the table joins her 2000, and the points add up to nothing again.
    EXPECT_EQ(points(), (QList{3000, -1000, -1000, -1000}));
}

TEST_F(JapaneseDeal, NineTerminalsEndTheDeal)
{
    // The nine tiles named are all different ends or honours, and the drawn 15 adds none. The draw
    // moves no points, hence the 80 0.
    start(RCR, "east=11 19 21 29 31 39 41 42 43&draws=15");
    move("user_declare_draw");
    EXPECT_THAT(heard(), HasSubstr("e:2 user_declare_draw; e:81; 18; e:80 0; "));
}

TEST_F(JapaneseDeal, AKongTurnsAnIndicatorAndShowsItsRedFive)
{
    start(RCR, "east=15 15 15&draws=1015&replacements=41&dora=21 22");
    // The kong is asked for by the plain 15, though one of the four is the red 1015. That one has
    // to lie in an inner place, with the marked 115 on the outside.
    move("kong_self", 15);
    EXPECT_THAT(heard(),
                HasSubstr("e:2 kong_self_concealed; e:10 115^1015^15^115; 16 22; e:69 2; e:14 241; "));
}

TEST_F(JapaneseDeal, ThreePlayersSetNorthsAsideUnlessOneIsWon)
{
    start(SM, "draws=54&replacements=41");
    EXPECT_THAT(heard(), HasSubstr("e:67 e; s:67 s; w:67 w; w:67 w; "));
    move("replace_wind", 254);
    EXPECT_THAT(heard(), StartsWith("e:2 replace_wind; e:7 254; e:69 2; e:83 241; "));

    // East is ordered to set aside the very 54 that Ann waits for, so she must be asked before it
    // is done.
    start(SM, "seat=s&south=11 12 13 14 15 16 41 41 41 31 32 33 54&draws=54&move=e replace_wind 54");
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), EndsWith("e:8 254; s:90 pass|mahjong; "));
    move("pass");
    // After her pass the tile goes back with 9 and is set aside with 7. East's replacement reads
    // 101 to Ann, whereas she saw her own as 241.
    EXPECT_EQ(heard(), "e:9 101; e:2 replace_wind; e:7 54; e:69 2; e:83 101; ");
}
