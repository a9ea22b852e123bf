/*
 * Checks how one seat keeps its concealed, melded and flower tiles: finding, counting, sorting,
 * taking out, claiming, dragging and clearing them. Tiles are written as full ids, whose last two
 * digits name the face while the digits before them carry marks; 215 is a 15 just drawn and 615 a
 * claimed one. Most tests fill the seat with deal() and meld() and compare the order of its rows.
 * Where the seat acts with a delay, Scheduler::advance has to run before the result can be seen.
 * Tests that go through several cases empty the shared seat with clearForNewDeal() before each of
 * them.
 */
#include "base/log.h"
#include "settings/vocabulary/movetypes.h"
#include "table/tablefixture.h"

namespace mj {

class HandTest : public TableTest
{
protected:
    // Lets a test choose whether the drawn tile is placed on top of the row, which sorting takes
    // into account.
    struct Seat : PlayerLayout {
        using PlayerLayout::PlayerLayout;
        bool tilePlacementIsTop() const override { return onTop; }
        bool onTop = false;
    };
    Seat seat{Player::SOUTH};
};

TEST_F(HandTest, FindsTheRunsThatAClaimCompletes)
{
    // The mask has a bit for each place the claimed tile can take in a run: 1 as the highest (13,
    // 14 and 15), 2 in the middle (14, 15, 16) and 4 as the lowest (15, 16, 17). The 21 after 17
    // and 18 does not continue their suit, and 51 to 54 form no runs at all.
    struct Case {
        QList<int> hand;
        int claimed, mask;
    };
    for (const Case& c :
         {Case{{13, 14, 16, 17}, 15, 7}, Case{{14, 16}, 15, 2}, Case{{16, 17}, 15, 4}, Case{{13, 14}, 15, 1},
          Case{{17, 18, 21}, 19, 1}, Case{{}, 15, 0}, Case{{51, 52, 53, 54}, 53, 0}}) {
        seat.clearForNewDeal();
        deal(seat, c.hand);
        EXPECT_EQ(seat.availableChows(c.claimed), c.mask);
        // The cases offer no run, one run or all three. A case with exactly two would need an
        // expectation of its own, since this comparison speaks of all three.
        EXPECT_EQ(seat.hasMultipleChows(c.claimed), c.mask == 7);
    }
}

TEST_F(HandTest, LooksUpTilesByFaceAndByObject)
{
    const TileRow row = tiles({15, 823, 15, 481, 415});
    for (GameTile* tile : row)
        seat.addTileConcealed(tile);
    // Of two equal tiles the later one is found; to reach the earlier one its uID must be given.
    EXPECT_EQ(seat.getConcealedTileByFullID(15), row[2]);
    EXPECT_EQ(seat.getConcealedTileByFullID(15, row[0]->uID), row[0]);
    EXPECT_EQ(seat.getConcealedTileByID(15, row[0]->uID), row[0]);
    EXPECT_EQ(seat.getConcealedTileByID(23), nullptr) << "locked";
    EXPECT_EQ(seat.getConcealedTileByFullID(823), row[1]);
    // The marked 415 is listed as 81, just like the 481.
    EXPECT_EQ(seat.getTileConcealedIdsString(), "15,23,15,81,81");
    EXPECT_EQ(seat.tileIdCount(15), 2);
    // With the flag the 415 also counts as the 15 in its number, which raises 15 from 2 to 3 and
    // 81 from 1 to 2.
    EXPECT_EQ(seat.tileIdCount(15, true), 3);
    EXPECT_EQ(seat.tileIdCount(81), 1);
    EXPECT_EQ(seat.tileIdCount(81, true), 2);
    EXPECT_EQ(seat.tileIdCountJ(15, true), 3);
    // With true the last two tiles are passed over, although they were added later.
    EXPECT_EQ(seat.getLastConcealedTile(true), row[2]);
    // Taking a tile changes the row, so this follows the counting. A face that is not in the hand
    // gives null.
    EXPECT_EQ(seat.retrieveCTile(15), row[2]);
    EXPECT_EQ(seat.retrieveCTile(99), nullptr);
}

TEST_F(HandTest, TurnsUpTheTileThatFitsBest)
{
    struct Case {
        QList<int> hand;
        int shown, place;
    };
    // A tile of the face wins over others, the 815 is preferred to the freshly drawn 215, and in a
    // closed hand a 1 is turned up instead. The 415 fits a shown 81. Without a fitting tile the
    // result is null, which indexOf reports as -1.
    for (const Case& c : {Case{{15, 15, 1}, 15, 0}, Case{{215, 815, 1}, 15, 1}, Case{{1, 1, 12}, 15, 1},
                          Case{{1, 415, 12}, 81, 1}, Case{{12, 13}, 15, -1}}) {
        seat.clearForNewDeal();
        deal(seat, c.hand);
        EXPECT_EQ(seat.concealedArray().indexOf(seat.getTileNotShownConcealed(c.shown)), c.place);
    }
}

TEST_F(HandTest, ListsKongsOfTheOwnHand)
{
    meld(seat, {522, 22, 22});
    deal(seat, {11, 11, 11, 11, 22, 33, 33, 33});
    // 11 lies four times in the hand and 22 completes the open pung; three 33 are not enough.
    EXPECT_EQ(seat.getKongSelfList(), (QList<int>{11, 22}));
}

TEST_F(HandTest, StacksOneTileOfAKong)
{
    struct Case {
        QList<int> tiles;
        int stacked;
    };
    // Whichever tile of a kong was claimed, it is the third that is stacked, so the expected place
    // is 2. Four concealed 101 stack as well, while four plain 15 without a claimed one, or a
    // group with a 16 in it, stay flat.
    for (const Case& c :
         {Case{{515, 15, 15, 15}, 2}, Case{{15, 15, 615, 15}, 2}, Case{{15, 15, 15, 715}, 2},
          Case{{15, 115, 115, 15}, 2}, Case{{115, 15, 15, 115}, -1}, Case{{101, 101, 101, 101}, 2},
          Case{{15, 15, 15, 15}, -1}, Case{{515, 15, 15, 16}, -1}}) {
        seat.clearForNewDeal();
        meld(seat, {11, 12, 513});
        meld(seat, c.tiles);
        EXPECT_EQ(fullIds(seat.meldedArray()), (c.tiles + QList<int>{11, 12, 513}))
            << "the newest meld first";
        // Goes through both melds, so a mark on a tile of the older run would be noticed too.
        for (int i = 0; i < 7; ++i)
            EXPECT_EQ(seat.meldedArray()[i]->isKong, i == c.stacked) << i;
    }
    seat.startMeldedGroup();
    // The last argument asks for plain mode, in which even a kong with a claimed tile is not
    // stacked.
    for (GameTile* tile : tiles({521, 21, 21, 21}))
        seat.addTileMelded(tile, {}, -1, -1, true);
    EXPECT_FALSE(seat.meldedArray()[2]->isKong) << "lies flat in plain mode";
}

TEST_F(HandTest, APromotedKongJoinsItsPung)
{
    meld(seat, {15, 615, 15});
    meld(seat, {522, 22, 22});
    GameTile* fourth = tile(22);
    seat.addTileMelded(fourth, MoveTypes::GAME::KONG_SELF_PROMOTED);
    // The newest pung stands in front, so its third place is 2 in the whole row. The added tile
    // takes that place and is the one stacked.
    EXPECT_EQ(seat.meldedArray().indexOf(fourth), 2);
    EXPECT_TRUE(fourth->isKong);
    EXPECT_EQ(fourth->group, seat.meldedArray()[0]->group);

    GameTile* other = tile(15);
    seat.addTileMelded(other, MoveTypes::GAME::KONG_SELF_PROMOTED);
    // Here the claimed tile lay in the middle of its pung. The new one goes in before it, which
    // moves the 615 to the third place, so the 615 is stacked and not the added tile.
    EXPECT_EQ(fullIds(seat.meldedArray().mid(4)), (QList<int>{15, 15, 615, 15}));
    EXPECT_EQ(seat.meldedArray().indexOf(other), 5);
    EXPECT_FALSE(other->isKong);
    EXPECT_TRUE(seat.meldedArray()[6]->isKong) << "the claimed tile lies on top";

    seat.addTileMelded(tile(33), MoveTypes::GAME::KONG_SELF_PROMOTED);
    EXPECT_EQ(seat.meldedCount(), 8) << "without a pung there is nothing to join";
}

TEST_F(HandTest, AClosedHandGivesAnyTileButTheDrawnOne)
{
    for (int drawnPlace : {0, 6, 13}) {
        QSet<int> places;
        // There are 13 places to draw from. If each is equally likely, the chance that 200 rounds
        // miss one of them is about 1 in 700000, so the count at the end is dependable.
        for (int round = 0; round < 200; ++round) {
            seat.clearForNewDeal();
            // Round brackets make 14 tiles of the value 1; braces would make a list of the two
            // numbers.
            QList<int> hand(14, 1);
            hand[drawnPlace] = 201;
            deal(seat, hand);
            const TileRow before = seat.concealedArray();
            GameTile* thrown = seat.retrieveCTileClosed(15);
            ASSERT_EQ(thrown->fullId(), 1);
            const int place = int(before.indexOf(thrown));
            places << place;

            // Builds the expected row from the old one. With the drawn tile at 0 and the thrown
            // one at 5, removing the first moves the second to 4, and the drawn tile goes there.
            TileRow expected = before;
            expected.removeOne(before[drawnPlace]);
            expected[expected.indexOf(thrown)] = before[drawnPlace];
            ASSERT_EQ(seat.concealedArray(), expected) << "the drawn tile takes the place of the thrown one";
            for (int i = 0; i < 13; ++i)
                ASSERT_EQ(expected[i]->inHandIndex(), i);
        }
        EXPECT_EQ(places.size(), 13);
    }
    seat.clearForNewDeal();
    deal(seat, {1, 201, 1});
    // Asking for a drawn tile, 215, gives the drawn one although its face is hidden. Other
    // requests take the rest, and an empty hand gives null.
    EXPECT_EQ(seat.retrieveCTileClosed(215)->fullId(), 201);
    EXPECT_EQ(seat.retrieveCTileClosed(15)->fullId(), 1);
    EXPECT_EQ(seat.retrieveCTileClosed(15)->fullId(), 1);
    EXPECT_EQ(seat.retrieveCTileClosed(15), nullptr);
}

TEST_F(HandTest, SortsByFaceWithTheDrawnTileLast)
{
    const TileRow row = tiles({15, 11, 15, 212, 1015});
    // The later 15 is added first, so that the result shows whether equal faces are put into the
    // order of row or left as they were added.
    for (int place : {2, 1, 0, 3, 4})
        seat.addTileConcealed(row[place]);
    seat.sortConcealed();
    EXPECT_EQ(seat.concealedArray(), (TileRow{row[1], row[0], row[2], row[4], row[3]}));
    seat.onTop = true;
    seat.sortConcealed();
    // When the drawn tile lies on top it needs no place at the end, so the 212 is sorted in by its
    // face.
    EXPECT_EQ(seat.concealedArray(), (TileRow{row[1], row[3], row[0], row[2], row[4]}));
}

TEST_F(HandTest, PutsTheDrawnTileBesideItsRelatives)
{
    // The drawn 15 goes between 13 and 17, or before the 16 when that is its first relative. The
    // drawn 22 has none and stays at the end. It makes no difference where the drawn tile stood
    // before.
    const std::pair<QList<int>, QList<int>> cases[] = {{{11, 13, 17, 22, 215}, {11, 13, 215, 17, 22}},
                                                       {{11, 13, 17, 222}, {11, 13, 17, 222}},
                                                       {{215, 11, 13, 22}, {11, 13, 215, 22}},
                                                       {{16, 22, 215}, {215, 16, 22}}};
    for (const auto& [hand, sorted] : cases) {
        seat.clearForNewDeal();
        deal(seat, hand);
        seat.sortWallTile();
        EXPECT_EQ(fullIds(seat.concealedArray()), sorted);
    }
}

TEST_F(HandTest, ManyChangesMoveTheRowOnce)
{
    deal(seat, {11, 12, 13, 14, 15, 16});
    // Lets the movement of the deal finish, so that the target read below is a settled one.
    Scheduler::advance(1000);
    GameTile* last = seat.concealedArray().last();
    const double before = last->tile3D.target().x;
    for (int fullId : {11, 12, 13}) {
        seat.retrieveCTile(fullId);
        // Each removal starts the wait anew: 450 have passed since the first one and the row still
        // has its old target. It moves between 150 and 210 after the last removal, by three places
        // at once.
        Scheduler::advance(150);
    }
    EXPECT_EQ(last->inHandIndex(), 2) << "the numbers are right at once";
    EXPECT_EQ(last->tile3D.target().x, before);
    Scheduler::advance(60);
    EXPECT_NEAR(last->tile3D.target().x, before - 3 * 36.8, 1e-9);
}

TEST_F(HandTest, MovesATileWithinTheRow)
{
    deal(seat, {11, 12, 13, 14});
    GameTile* tile = seat.concealedArray()[1];
    // A place beyond the end means the end.
    seat.changeCTileIndex2(tile, 99);
    EXPECT_EQ(fullIds(seat.concealedArray()), (QList<int>{11, 13, 14, 12}));
    tile->setInHandIndex(0);
    // The seat compares a tile's own number with its place in the row. The tile stands at 3 but
    // claims 0, so the request is dropped.
    seat.changeCTileIndex2(tile, 1);
    EXPECT_EQ(fullIds(seat.concealedArray()), (QList<int>{11, 13, 14, 12})) << "its number is stale";

    // The local variable hides the fixture's tile(), hence this->.
    GameTile* inserted = this->tile(19);
    seat.addTileConcealed(inserted, {}, 20);
    EXPECT_EQ(seat.concealedArray().indexOf(inserted), 4);
}

TEST_F(HandTest, TakesTheHighlightOff)
{
    deal(seat, {1, 201, 11215});
    meld(seat, {222});
    EXPECT_TRUE(seat.removeHilight());
    // Taking off the mark turns 201 into 101, not 1, and the digits before the mark in 11215 stay.
    EXPECT_EQ(fullIds(seat.concealedArray()), (QList<int>{1, 101, 11015}));
    EXPECT_EQ(fullIds(seat.meldedArray()), (QList<int>{22}));
    // Now just a melded tile is marked, and the result is false.
    seat.meldedArray()[0]->setFullId(222);
    EXPECT_FALSE(seat.removeHilight()) << "tells of concealed tiles only";
}

TEST_F(HandTest, GivesMarkedKindsTheirEffect)
{
    const QString mark = TileEffect::EffectTypes::EFFECT_1;
    seat.tileEffectAdd({{41, mark}, {81, mark}});
    // Removing a mark that was not set must do no harm.
    seat.tileEffectRemove({42, mark});
    deal(seat, {41, 42, 1015, 423});
    const auto marked = [&](int place) { return seat.concealedArray()[place]->tile3D.effectType() == mark; };
    // 1015 and 423 both count as 81 here, so they get the mark of that kind and not one of their
    // faces.
    EXPECT_TRUE(marked(0) && !marked(1) && marked(2) && marked(3));
    seat.tileEffectRemoveAll();
    seat.tileEffectsUpdate();
    EXPECT_TRUE(marked(0)) << "a tile keeps its mark while it stays";
    // Taking the tile out of the hand is what clears its effect.
    EXPECT_EQ(seat.retrieveCTile(41)->tile3D.effectType(), QString());
}

TEST_F(HandTest, ReportsDragsThatNobodyAnswers)
{
    int reports = 0;
    seat.listen<ActionEvent>(ActionEvent::ACTION, &seat, [&](ActionEvent& event) {
        EXPECT_EQ(event.action(), "draggedTileOutdated");
        ++reports;
    });
    GameTile* tile = this->tile(15);
    seat.addTileConcealed(tile);
    seat.addOutdatedDraggedTile(tile);
    // An unanswered drag is reported some time after 10100 and then again once in every 2500,
    // until the tile is removed from the list.
    Scheduler::advance(10100);
    EXPECT_EQ(reports, 0);
    Scheduler::advance(2500);
    EXPECT_EQ(reports, 1);
    Scheduler::advance(2500);
    EXPECT_EQ(reports, 2);
    seat.removeUnconfirmedDragTile(tile);
    Scheduler::advance(10000);
    EXPECT_EQ(reports, 2);
}

TEST_F(HandTest, HoldsATileOfAnotherSeatUntilItsDragIsSettled)
{
    deal(seat, {11, 13});
    const auto dragIn = [this](int fullId, int place) {
        GameTile* stranger = tile(fullId);
        stranger->side = Player::WEST;
        stranger->setDragUnconfirmed(true);
        // The place has to be set before the tile is handed over, as the seat inserts it there: 1
        // puts it between 11 and 13, and 9 is past the end and so puts it last.
        stranger->setInHandIndex(place);
        seat.addUnconfirmedDragTile(stranger);
        return stranger;
    };
    GameTile* kept = dragIn(12, 1);
    GameTile* refused = dragIn(45, 9);
    EXPECT_EQ(fullIds(seat.concealedArray()), QList({11, 12, 13, 45}));
    EXPECT_EQ(seat.getUnconfirmedDraggedTiles(), TileRow({kept, refused}));
    EXPECT_EQ(seat.getUnconfirmedDraggedTile(45), refused);
    EXPECT_FALSE(seat.getUnconfirmedDraggedTile(11));

    seat.cancelDragTile(refused);
    // Confirming makes the tile the seat's own, which its side shows, while cancelling takes the
    // refused one out of the row again.
    seat.confirmDragTile(kept);
    EXPECT_EQ(fullIds(seat.concealedArray()), QList({11, 12, 13}));
    EXPECT_EQ(kept->side, "s");
}

TEST_F(HandTest, CountsKindsAndKnowsWhereATileWouldJoinThem)
{
    const TileRow row = tiles({11, 13, 17, 61, 72, 15, 41});
    for (GameTile* tile : row)
        seat.addTileConcealed(tile);
    // The 15 would stand before the 17, at place 2, although it now lies further back. The 41 has
    // no relatives and gives -1.
    EXPECT_EQ(seat.sortATile(row[5]), 2);
    EXPECT_EQ(seat.sortATile(row[6]), -1);
    EXPECT_EQ(seat.getTileConcealedIdsCount(61), 1);
    // With the flag a second tile counts as the same kind, though 61 itself occurs once.
    EXPECT_EQ(seat.getTileConcealedIdsCount(61, true), 2);
    row[2]->setChoosedForCharlestone(true);
    EXPECT_EQ(seat.choosedForCharlestone_array(), QList{17});
}

TEST_F(HandTest, WritesEachOfItsTilesToTheLog)
{
    struct Lines : LogTarget {
        // Keeps the text up to the first comma, so the details that follow the id do not matter
        // here.
        void write(const LogLine& line) override { starts << line.message.section(',', 0, 0); }
        QStringList starts;
    };
    deal(seat, {11});
    meld(seat, {521});
    seat.addTileFlower(tile(61));
    const auto log = std::make_shared<Lines>();
    Log::addTarget(log);
    seat.printOutTilesAll();
    // The log shares ownership of the target and would go on writing to it in later tests.
    Log::removeTarget(log);
    EXPECT_EQ(log->starts, QStringList({"printOutTilesConcealed(): [s] GTile:  id=11",
                                        "printOutTilesMelded(): [s] GTile:  id=21",
                                        "printOutTilesFlowers(): [s] GTile:  id=61"}));
}

TEST_F(HandTest, ANewDealLetsGoOfEverything)
{
    deal(seat, {11, 12});
    meld(seat, {521, 21, 21});
    seat.handState = "mahjong";
    GameTile* tile = seat.concealedArray()[0];
    // Taking out a tile starts a delayed move of the row, which is still waiting when the hand is
    // cleared and must not be carried out afterwards.
    seat.retrieveCTile(12);
    seat.clearForNewDeal();
    EXPECT_EQ(seat.handTileCount(), 0);
    EXPECT_FALSE(seat.isBlockedHand());
    tile->tile3D.setPosition({});
    // Turning up a tile makes its seat lay the row anew; a seat that still listened would move the
    // tile away from 0.
    tile->setIsShown(true);
    Scheduler::advance(1000);
    EXPECT_EQ(tile->tile3D.position().x, 0) << "the seat moves it no more";
}

}
