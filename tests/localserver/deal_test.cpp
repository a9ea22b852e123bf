/*
 * Plays scripted deals of the Chinese families and compares the messages told to a player with
 * expected text. An order string fixes the hands, draws and replacements; start opens a table with
 * it, isAsked holds once Ann has something to decide, move answers for her, and heard returns what
 * was told since it was last called. Because heard uses up its text, some tests call it once just
 * to drop the opening before an exact comparison.
 */
#include "sitting.h"

using namespace mj;
using namespace mj::server;
using namespace Enum::GameType;

/// The order of messages in the Chinese families, and what is refused.
class ChineseDeal : public Sitting
{
};

TEST_F(ChineseDeal, BeginsWithWindsDiceBlocksAndFlowers)
{
    // The hand holds 61, whose replacement 62 has to be replaced as well, by 41. The draw 63 then
    // gives way to 42, told as 242 because a tile just drawn is sent with 200 added.
    start(HK, "east=11 14 17 22 25 28 33 36 39 51 52 53 61&replacements=62 41 42&draws=63");
    const std::string others =
        "s:14 101^101^101^101; s:54; w:14 101^101^101^101; w:54; n:14 101^101^101^101; n:54; ";
    // Blocks of 4, 4, 4 and 1 make 13 tiles a seat, always in the order e, s, w, n. Ann sees her
    // own numbers and one 101 for each tile of the others.
    EXPECT_THAT(
        heard(),
        EndsWith(
            "66 30; 28; 26 1; e:67 e; s:67 s; w:67 w; n:67 n; 25 e; e:70 10|10; s:70 10|10; w:70 10|10; n:70 "
            "10|10; 68 " +
            board().dice.toStdString() + "; e:14 11^14^17^22; e:54; " + others + "e:14 25^28^33^36; e:54; " +
            others + "e:14 39^51^52^53; e:54; " + others +
            "e:14 61; e:54; s:14 101; s:54; w:14 101; w:54; n:14 101; n:54; e:7 61; e:84 62; e:83 41; e:54; "
            "e:69 1; e:13 63; e:14 242; e:30 1000; e:29; e:90; "));
    // Of 144 tiles, 14 stay out of the count, 53 went out as 4 x 13 plus the first draw, and 3 as
    // replacements, which leaves 74.
    EXPECT_EQ(board().wall.left(), 144 - 14 - 53 - 3);
}

TEST_F(ChineseDeal, LaysAClaimedTileTowardsItsDiscarder)
{
    const QString hand = "=15 15 15 16 17 22 25 28 33 36 39 51 52";
    const struct {
        QString orders;
        const char* claim;
        // All three seats hold the same tiles, yet only south, who sits next after the discarding
        // east, is offered a chow. The claimed 15 is told as 515 before her own tiles, as 615
        // between west's two and as 715 after north's three, so number and place both show where
        // it came from.
        const char* told;
    } cases[] = {
        {"seat=s&south" + hand, "chow1",
         "e:8 215; s:90 pass|chow|pung|kong; s:69 2; s:2 chow; s:11 515; s:7 16^17; s:90; "},
        {"seat=w&west" + hand, "pung",
         "e:8 215; w:90 pass|pung|kong; w:69 2; w:2 pung; w:7 15; w:11 615; w:7 15; w:90; "},
        {"seat=n&north" + hand, "kong", "n:69 2; n:2 kong; n:7 15^15^15; n:11 715; n:14 241; n:90; "},
    };
    for (const auto& claim : cases) {
        start(EC, claim.orders + "&draws=15&replacements=41");
        ASSERT_TRUE(isAsked());
        EXPECT_EQ(move(claim.claim), 0);
        EXPECT_THAT(heard(), EndsWith(claim.told));
    }
}

TEST_F(ChineseDeal, GivesADiscardToTheStrongestAndNearestClaim)
{
    // East's 15 fits both hands: south can chow with 16 17, west can pung with 15 15.
    const QString hands = "seat=s&south=16 17 11 11 22 25 28 33 36 39 51 52 53&west=15 15&draws=15";
    start(EC, hands + "&silent=w");
    ASSERT_TRUE(isAsked());
    heard();
    move("chow1", 15);
    // While west is silent he may still pung, which beats the chow, so south's answer is held and
    // nothing is told.
    step(5000);
    EXPECT_EQ(heard(), "");
    server.order("silent=&move=w pung");
    ASSERT_TRUE(server.until([&] { return board().mover == 2; }));
    EXPECT_THAT(heard(), StartsWith("w:69 2; w:2 pung; "));

    // Her answer could not beat the pung, so nobody waits for it.
    start(EC, hands + "&move=w pung");
    ASSERT_TRUE(server.until([&] { return board().mover == 2; }, 1000));
    EXPECT_EQ(error(ann, "MakeMove", {"chow1", 15, 1}), Refusal::TooLate);
}

TEST_F(ChineseDeal, RefusesWhatIsWrongAndActsOnce)
{
    start(EC, "east=" + junk + "&draws=42&silent=s w n");
    heard();
    // The third value ties an answer to a move: discarding 11 is accepted with 1 further down, but
    // with 2 it is TooLate. 211 is a BadTile because the 11 lies in the hand and was not just
    // drawn; the draw is 42.
    const struct {
        QVariantList move;
        int error;
    } cases[] = {{{"put_tile", 12, 1}, Refusal::BadTile}, {{"put_tile", 211, 1}, Refusal::BadTile},
                 {{"put_tile", 11, 2}, Refusal::TooLate}, {{"mahjong_self", 0, 1}, Refusal::NotNow},
                 {{"kong_self", 11, 1}, Refusal::NotNow}, {{"ready", 91, 1}, Refusal::NotNow},
                 {{"dance", 0, 1}, Refusal::NotNow}};
    for (const auto& wrong : cases) {
        EXPECT_EQ(error(ann, "MakeMove", wrong.move), wrong.error) << wrong.move[0].toString().toStdString();
        EXPECT_EQ(heard(), "");
    }
    User& bob = server.signUp("Bob");
    EXPECT_EQ(error(bob, "Gam", {0, 0, 0}), Refusal::NotNow);
    // Watching lets Bob follow the table, but a move from him is still refused.
    call(bob, "Watch");
    EXPECT_EQ(error(bob, "MakeMove", {"put_tile", 11, 1}), Refusal::NotNow);

    EXPECT_EQ(error(ann, "MakeMove", {"put_tile", 11, 1}), 0);
    EXPECT_THAT(heard(), HasSubstr("e:8 11; "));
    EXPECT_EQ(error(ann, "MakeMove", {"put_tile", 11, 1}), Refusal::TooLate);
    EXPECT_EQ(heard(), "");
    EXPECT_EQ(move("put_tile", 14), Refusal::BadTile);
    // Fourteen tiles less one discard: neither the repeated request nor the bad tile took a second
    // one out of the hand.
    EXPECT_EQ(board().hands[East].tiles.size(), 13);
}

TEST_F(ChineseDeal, ShowsAConcealedKongOnlyWhereTheRulesDo)
{
    User& bob = server.signUp("Bob");
    // A tile lying face down is told with 100 added. HK covers the two outer tiles and shows 15 to
    // everybody; TW covers all four, so others get only 101.
    for (const auto& [type, own, others] :
         {std::tuple(HK, "115^15^15^115", "115^15^15^115"), {TW, "115^115^115^115", "101^101^101^101"}}) {
        start(type, "east=15 15 15&draws=15&replacements=41");
        call(bob, "Watch");
        EXPECT_EQ(move("kong_self", 15), 0);
        EXPECT_THAT(heard(),
                    HasSubstr("e:69 2; e:2 kong_self_concealed; e:10 " + std::string(own) + "; e:14 241; "));
        EXPECT_THAT(heard(bob), EndsWith("e:10 " + std::string(others) + "; e:14 101; "));
    }
}

TEST_F(ChineseDeal, ShowsHiddenKongsAtTheEnd)
{
    // The fifth tile differs by type: TW replaces the flower 61 by itself and lists it after the
    // kong, while in CO a flower would first open the exchange on request, so 16 stands in its
    // place.
    for (const auto& [type, shown] :
         {std::pair(TW, "e:21 115^115^115^115^61; "), {CO, "e:21 115^115^115^115; "}}) {
        start(type,
              QString("east=15 15 15 15 %1&draws=42&replacements=41 43&length=5").arg(type == TW ? 61 : 16));
        ASSERT_EQ(move("kong_self", 15), 0);
        ASSERT_TRUE(playToTheEnd());
        EXPECT_THAT(heard(), HasSubstr(shown));
    }
}

TEST_F(ChineseDeal, LetsAPromotedKongBeRobbed)
{
    for (const bool robs : {true, false}) {
        // The draws go to east 15, west 52, north 52, east 53 and south 15. South draws nothing
        // after the pung, so the fourth 15 reaches that seat one round later and promotes the
        // pung.
        start(EC, "seat=n&north=11 12 13 14 16 21 21 21 31 32 33 41 41&south=15 15&draws=15 52 52 53 "
                  "15&replacements=53&move=s pung&move=s kong_self 15");
        // North is asked twice before the kong: about east's first 15, which already completes the
        // hand and must be passed, and then for a discard after drawing 52.
        for (const auto& [name, tile] : {std::pair("pass", 0), {"put_tile", 252}}) {
            ASSERT_TRUE(isAsked());
            ASSERT_EQ(move(name, tile), 0);
        }
        ASSERT_TRUE(server.until([&] { return board().slotUse == Board::SlotUse::Kong; }));
        EXPECT_THAT(heard(), EndsWith("s:8 215; s:0 promoted kong; n:90 pass|mahjong; "));
        // Until north answers, the 15 lies in the slot and the kong is only announced; a pass
        // completes it and brings south a replacement.
        move(robs ? "mahjong" : "pass");
        EXPECT_THAT(heard(),
                    HasSubstr(robs ? "n:9 215; n:2 mahjong; " : "s:2 kong_self_prom; s:11 15; s:14 101; "));
    }
}

TEST_F(ChineseDeal, IsPaidByTheDiscarderOrByAll)
{
    // With ShowWinHandOnly the winner's hand is the only one told before message 22.
    start(HK, "seat=s&south=" + waiting + "&draws=41", {{"ShowWinHandOnly", true}});
    ASSERT_TRUE(isAsked());
    heard();
    move("mahjong");
    EXPECT_THAT(heard(),
                StartsWith("s:9 241; s:2 mahjong; 19; s:20 241^11^12^13^14^15^16^21^21^21^31^32^33^41; 22; "
                           "e:80 -2; s:80 2; w:80 0; n:80 0; "));
    const auto result = ask<DealSnapshotDTO>(ann, "DealSnapshot", {1});
    EXPECT_EQ(result->StateId, Enum::DealState::MAHJONG);
    EXPECT_TRUE(result->PtsDescr[1]->IsWinner && result->TotalPoints[1]->IsWinner &&
                !result->PtsDescr[0]->IsWinner);
    EXPECT_EQ(
        result->PtsDescr[1]->Descr,
        "<Points><BfrTblCmns><Cmns><Id>9002</Id><Pnt>1</Pnt><Descr>No open set</Descr></Cmns></BfrTblCmns>"
        "<Additional/><Descriptive/><BfrTblTotal>1</BfrTblTotal><Total>2</Total></Points>");

    start(HK, "east=" + waiting + "&draws=41");
    move("mahjong_self");
    // On a self-drawn win all three others pay 4 each, where the discarder alone paid 2 above.
    EXPECT_EQ(points(), (QList{12, -4, -4, -4}));
}

TEST_F(ChineseDeal, PunishesAMahjongWithTooFewPoints)
{
    // This win counted 1 point in the test above, so a minimum of 3 makes the claim wrong. South
    // then pays 8 to each of the others, 24 in all.
    start(HK, "seat=s&south=" + waiting + "&draws=41", {{"DeclarePoints", 3}});
    ASSERT_TRUE(isAsked());
    move("mahjong");
    EXPECT_THAT(heard(), AllOf(HasSubstr("s:2 wrong_mahjong; s:3 wrong_mahjong; e:12 41; 19; "),
                               HasSubstr("s:20 311^312^")));
    EXPECT_EQ(points(), (QList{8, -24, 8, 8}));
}

TEST_F(ChineseDeal, AsksOnlyForWhatThePlayerWants)
{
    const QString orders = "seat=s&south=15 15 16 17 22 25 28 33 36 39 51 52 53&draws=15 41";
    // South could chow or pung the 15. Mode 1 leaves only the pung on offer; mode 4096 passes at
    // once, so the question awaited comes with the draw of 41.
    for (const auto& [mode, told] :
         {std::pair(1, "e:8 215; s:90 pass|pung; "), {4096, "e:8 215; s:1 pass; "}}) {
        start(EC, orders);
        call(ann, "ChangeAutoPassMode", {mode});
        ASSERT_TRUE(isAsked());
        EXPECT_THAT(heard(), HasSubstr(told));
    }
    // With EnableAutoPass off, west is asked even though pass is the only choice.
    start(EC, "seat=w&west=" + junk + "&draws=15", {{"EnableAutoPass", false}});
    ASSERT_TRUE(isAsked());
    EXPECT_THAT(heard(), EndsWith("e:8 215; w:90 pass; "));
}

TEST_F(ChineseDeal, OfficialFlowersAreReplacedOnRequest)
{
    start(CO, "east=11 14 17 22 25 28 33 36 39 51 52 53 61&draws=41&replacements=62 42");
    EXPECT_THAT(heard(), EndsWith("e:14 241; e:50 start; e:52 e; "));
    EXPECT_EQ(error(ann, "ReplaceFlowers", {2}), Refusal::NotNow);
    EXPECT_EQ(heard(), "");
    call(ann, "ReplaceFlowers", {1});
    EXPECT_EQ(heard(), "e:71 1; e:700 1; e:51; e:7 61; e:14 262; e:52 repeat; ");
    // Answering 0 ends the exchange although 62 is still in the hand; it can be replaced later as
    // a move in her own turn.
    call(ann, "ReplaceFlowers", {0});
    EXPECT_THAT(heard(), EndsWith("e:69 1; e:30 1000; e:50 end; e:29; e:90 put_tile; "));
    move("replace_flower", 262);
    EXPECT_EQ(heard(), "e:51; e:7 262; e:69 2; e:14 242; e:30 1000; e:90 put_tile; ");
}
