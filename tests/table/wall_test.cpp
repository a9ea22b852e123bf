/*
 * Follows a wall from its building to its last tile: where the tiles stand, where the dice break
 * it, how both ends are drawn from, and how the dead wall moves along. A place is an index into
 * allTiles(), and the tests compare places rather than tiles. The numbers that the wall announces
 * are collected in counts, so a test can check the tiles left as well as the tile drawn. A wall is
 * created, moved to the table and given its start point before tiles are drawn.
 */
#include "base/failure.h"
#include "table/tablefixture.h"
#include "table/wall/wall.h"

namespace mj {

class WallTest : public TableTest
{
protected:
    WallTest()
    {
        // The fixture leaves JAPANESE here. The shape has to be set before create(), which takes
        // its measures from it, and the coordinates below hold for this one.
        TileMesh::geometryType = TileGeometryType::MOBILE_CLASSIC;
        wall.listen<ActionEvent>(ActionEvent::ACTION, &wall,
                                 [this](ActionEvent& event) { counts << event.data().toInt(); });
    }

    void raise(int length, int startPoint = 0)
    {
        wall.create(length);
        wall.moveToTable();
        wall.setStartPoint(startPoint);
        // Long enough for the wall to come to rest, so positions can be compared exactly.
        Scheduler::advance(2000);
    }
    int placeOf(const GameTile* tile) const { return int(wall.allTiles().indexOf(tile)); }
    void expectAt(const GameTile* tile, const std::array<double, 5>& expected)
    {
        const TilePosition& at = tile->tile3D.position();
        // The order in which the expected poses are written: x, height, z, then the turns about x
        // and y.
        const std::array got{at.x, at.y, at.z, at.xRotation, at.yRotation};
        for (int i = 0; i < 5; ++i)
            EXPECT_NEAR(got[i], expected[i], 1e-3) << "place " << placeOf(tile) << " value " << i;
    }
    QList<int> marked(int subType) const
    {
        QList<int> places;
        for (const GameTile* tile : wall.allTiles())
            if (tile->subType() == subType) places << placeOf(tile);
        return places;
    }

    Wall wall;
    QList<int> counts;
};

TEST_F(WallTest, StandsAroundTheBoardByItsNumbers)
{
    raise(17);
    // Four sides of 17 stacks with two tiles each make 136, announced once.
    EXPECT_EQ(counts, QList<int>{136});
    // Even places are the lower tiles of a stack, odd ones the upper. A side takes 34 places, so
    // new sides begin at 0, 34, 68 and 102. Along the first, z runs from 209 to -203.2353 in 16
    // steps of 25.7647.
    const std::pair<int, std::array<double, 5>> cases[] = {
        {0, {-243, 6.1611, 209, -90, 90}},      {33, {-243, 18.4834, -203.2353, -90, 90}},
        {34, {-209, 6.1611, -243, -90, 0}},     {35, {-209, 18.4834, -243, -90, 0}},
        {66, {203.2353, 6.1611, -243, -90, 0}}, {68, {243, 6.1611, -209, -90, -90}},
        {102, {209, 6.1611, 243, -90, 180}},    {135, {-203.2353, 18.4834, 243, -90, 180}}};
    for (const auto& [place, pose] : cases)
        expectAt(wall.allTiles()[place], pose);

    wall.moveFromTableFast();
    // No time has passed, yet the tile is 50 lower and 70 further out: 18.4834 becomes -31.5166
    // and -243 becomes -313.
    expectAt(wall.allTiles()[35], {-209, -31.5166, -313, -90, 0});
    EXPECT_FALSE(wall.wallIsShown());
}

TEST_F(WallTest, RisesIntoPlaceHoweverEarlyItIsCalled)
{
    // With 0 the wall is called back right after it was sent away; the longer waits catch it later
    // on its way.
    for (double wait : {0.0, 2.0, 200.0, 450.0}) {
        wall.create(17);
        wall.moveFromTable();
        Scheduler::advance(wait);
        wall.moveToTable();
        Scheduler::advance(300);
        // After 300 ms the tile is still 50 below its place, whatever the wait was. Its z is
        // compared with itself, so it is left open here.
        expectAt(wall.allTiles()[34], {-209, 6.1611 - 50, wall.allTiles()[34]->tile3D.position().z, -90, 0});
        Scheduler::advance(1500);
        expectAt(wall.allTiles()[34], {-209, 6.1611, -243, -90, 0});
    }
}

TEST_F(WallTest, BreaksWhereTheDiceSay)
{
    struct Case {
        int asked, start, firstDraw, firstFromEnd;
    };
    // An odd point counts as the even one below it, so 51 acts like 50. Points within a side land
    // 34 places on, as 36 does at 70, while 34 and 68, where sides begin, stay. Draws begin one
    // place before the start and end draws one after it, both counted round the 136 places: 150
    // gives 13 and 15.
    for (const Case& c :
         {Case{50, 84, 83, 85}, Case{51, 84, 83, 85}, Case{34, 34, 33, 35}, Case{36, 70, 69, 71},
          Case{68, 68, 67, 69}, Case{150, 150, 13, 15}, Case{0, 0, 135, 1}, Case{137, 0, 135, 1}}) {
        raise(17, c.asked);
        EXPECT_EQ(wall.getStartPoint(), c.start);
        // With true the tile is only looked at; the next call still draws the same one.
        EXPECT_EQ(wall.getTile(true), wall.allTiles()[c.firstDraw]) << c.asked;
        EXPECT_EQ(placeOf(wall.getTile()), c.firstDraw) << c.asked;
        EXPECT_EQ(placeOf(wall.getTileFromEnd()), c.firstFromEnd) << c.asked;
    }
}

TEST_F(WallTest, DrawsFromBothEndsUntilNoneIsLeft)
{
    raise(17, 4);
    QList<int> fromEnd;
    for (int i = 0; i < 3; ++i)
        fromEnd << placeOf(wall.getTileFromEnd());
    // An end draw takes the upper tile of a stack before the lower, and then goes on to the next
    // stack: 5, 4, 7.
    EXPECT_EQ(fromEnd, (QList<int>{5, 4, 7}));
    QList<int> drawn;
    // 136 tiles less the three end draws.
    while (drawn.size() < 133)
        drawn << placeOf(wall.getTile());
    EXPECT_EQ(drawn.first(6), (QList<int>{3, 2, 1, 0, 135, 134}));
    EXPECT_EQ(drawn.last(3), (QList<int>{9, 8, 6})) << "the lower tile of the stack that an end draw opened";
    EXPECT_EQ(counts.last(), 0);
    try {
        wall.getTile();
        FAIL() << "a tile out of an empty wall";
    } catch (const Failure& failure) {
        EXPECT_TRUE(failure.message().startsWith("Error getting tile from wall"));
    }
    EXPECT_THROW(wall.getTileFromEnd(), Failure);

    GameTile* last = wall.allTiles()[6];
    // A returned tile goes back to the end it is named for, so the matching draw gets it first.
    wall.addTile(last);
    EXPECT_EQ(wall.getTile(), last);
    wall.addTileToEnd(wall.allTiles()[7]);
    EXPECT_EQ(placeOf(wall.getTileFromEnd()), 7);

    // Raising the wall again fills it with all its tiles, and a new start point makes them ready
    // to draw: 136 less one is 135.
    wall.moveToTable();
    Scheduler::advance(2000);
    expectAt(wall.allTiles()[34], {-209, 6.1611, -243, -90, 0});
    wall.setStartPoint(4);
    EXPECT_EQ(placeOf(wall.getTile()), 3) << "the tiles of the last deal are back";
    EXPECT_EQ(counts.last(), 135);
}

TEST_F(WallTest, AnEndDrawGetsTheVeryLastTile)
{
    for (int endDraws : {0, 1, 2}) {
        raise(17, 4);
        for (int i = 0; i < endDraws; ++i)
            wall.getTileFromEnd();
        while (wall.currentTilesCount() > 1)
            wall.getTile();
        // Draws from the front come round to the start last. With none or one end draw the tile
        // left is 4, the lower one of the first stack; with two that stack is gone and 6 remains.
        EXPECT_EQ(placeOf(wall.getTileFromEnd()), endDraws == 2 ? 6 : 4) << endDraws;
        EXPECT_THROW(wall.getTileFromEnd(), Failure);
        EXPECT_THROW(wall.getTile(), Failure);
    }
}

TEST_F(WallTest, TheDeadWallFollowsTheEndDraws)
{
    raise(17, 130);
    counts.clear();
    wall.createDeadWall(8);
    EXPECT_TRUE(counts.isEmpty());
    // Eight places from the start at 130 run past 135 and on to 0 and 1.
    EXPECT_EQ(marked(GTile::SUBTYPE::WALL_DEAD), (QList<int>{0, 1, 130, 131, 132, 133, 134, 135}));
    EXPECT_EQ(wall.allTiles()[0]->tile3D.tint().red, -32);

    wall.getTileLinkByIndex(130 + 3)->changeId(15, GTile::SUBTYPE::WALL_DORA);
    EXPECT_EQ(placeOf(wall.getTileFromEnd()), 131);
    // From this draw on the dead wall is not counted among the tiles left.
    EXPECT_EQ(counts, QList<int>{136 - 1 - 8});
    // Place 2 joins to make up for 131, which was drawn but keeps its mark. The dora at 133 still
    // counts towards the eight.
    EXPECT_EQ(marked(GTile::SUBTYPE::WALL_DEAD), (QList<int>{0, 1, 2, 130, 131, 132, 134, 135}));
    EXPECT_EQ(marked(GTile::SUBTYPE::WALL_DORA), QList<int>{133});

    wall.markDWshifted();
    Scheduler::advance(1000);
    // The upper tiles of 133 and 1 slide 30.8056 outwards, from 243 to 273.8056, while the lower
    // tile at 0 stays. The dora also lies open, turned to 90 instead of -90.
    expectAt(wall.allTiles()[133], {-177.4706, 18.4834, 273.8056, 90, 180});
    expectAt(wall.allTiles()[1], {-273.8056, 18.4834, 209, -90, 90});
    expectAt(wall.allTiles()[0], {-243, 6.1611, 209, -90, 90});
}

TEST_F(WallTest, OpensTheTilesAfterTheBreak)
{
    raise(17, 34);
    wall.open({11, 12, 13});
    Scheduler::advance(1000);
    // The ids go to the upper tile of a stack first: 35 gets 11 and 34 gets 12. The third has no
    // partner and goes to the lower place 36.
    EXPECT_EQ(fullIds(wall.allTiles().mid(34, 4)), (QList<int>{12, 11, 13, 1}));
    expectAt(wall.allTiles()[35], {-209, 18.4834, -273.8056, 90, 0});
    expectAt(wall.allTiles()[34], {-209, 6.1611, -243, 90, 0});
}

TEST_F(WallTest, TakesTheSizeOfItsTiles)
{
    const std::tuple<int, int, double, double> cases[] = {
        {17, TileGeometryType::MOBILE_JAPANESE, 33.046, 18.707},
        {18, TileGeometryType::MOBILE_CLASSIC, 29.094, 11.638},
        {19, TileGeometryType::MOBILE_JAPANESE, 29.568, 16.738}};
    // For one shape a longer wall means smaller tiles: 33.046 long with 17 stacks to a side,
    // 29.568 with 19.
    for (const auto& [length, shape, tileLength, thickness] : cases) {
        TileMesh::geometryType = shape;
        wall.create(length);
        EXPECT_NEAR(Wall::TH, tileLength, 1e-3);
        EXPECT_NEAR(Wall::TD, thickness, 1e-3);
        EXPECT_EQ(wall.allTiles().size(), 8 * length);
        // The factor is the scale that the fixture sets for the seats, so the tiles in the hands
        // change along with those of the wall.
        EXPECT_NEAR(Player::TD, Tile3D::DEPTH * 1.6, 1e-9) << "the hands follow";
    }
}

}
