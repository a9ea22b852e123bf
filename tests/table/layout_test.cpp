/*
 * Checks where tiles come to lie: the poses shared by all seats, the concealed, melded and flower
 * rows, the middle of the table and the places of thrown tiles. A test deals to a PlayerLayout,
 * runs the clock briefly so that the postponed layout happens, and compares the targets of the
 * tiles, which are known before the movement ends. Modes such as Player::doubleDackMode,
 * Player::meldedInCenter and the supports are shared by all seats and are set before the layout
 * they affect. The expected numbers fit a tile 35.2 wide, 44 high and 17.6 thick, with 36.8 from
 * one tile to the next.
 */
#include "table/tablefixture.h"

#include "settings/config/coresettings.h"

namespace mj {

class LayoutTest : public TableTest
{
protected:
    // Compares the place and then the three rotations, in the order of TilePosition's fields; the
    // scale is not checked.
    static void expectTarget(const GameTile* tile, const std::array<double, 6>& expected)
    {
        const TilePosition& at = tile->tile3D.target();
        const std::array got{at.x, at.y, at.z, at.xRotation, at.yRotation, at.zRotation};
        for (int i = 0; i < 6; ++i)
            EXPECT_NEAR(got[i], expected[i], 1e-3) << tile->toString().toStdString() << " value " << i;
    }
    // Long enough for the layout to set the targets but not for the tiles to arrive, so what
    // follows usually reads target() and not position().
    static void layOut() { Scheduler::advance(5); }
};

// One of the two member pointers is set and the other left null, and that choice decides which
// group of poses is read. The last four arrays are the rotations for each seat.
struct PoseCase {
    const char* name;
    TilePosRot TilesTransform::* meld;
    TilePosRot ConcealedTransform::* concealed;
    std::array<double, 3> pos, s, w, n, e;
};

static void expectPose(const PoseCase& expected, const TilePosRot& pose)
{
    const std::tuple<const char*, Rotation::Vector, std::array<double, 3>> parts[] = {
        {"pos", pose.pos, expected.pos},
        {"s", pose.rot.s, expected.s},
        {"w", pose.rot.w, expected.w},
        {"n", pose.rot.n, expected.n},
        {"e", pose.rot.e, expected.e}};
    for (const auto& [part, got, wanted] : parts)
        EXPECT_TRUE(std::abs(got.x - wanted[0]) < 1e-3 && std::abs(got.y - wanted[1]) < 1e-3 &&
                    std::abs(got.z - wanted[2]) < 1e-3)
            << expected.name << " " << part << ": " << got.x << " " << got.y << " " << got.z;
}

TEST_F(LayoutTest, PosesOfClassicTiles)
{
    using C = ConcealedTransform;
    using M = TilesTransform;
    // These poses belong to the hand of the viewing player and lean back by 25 degrees. The north
    // shows -155 and 180 because a half turn about y equals half turns about x and z together.
    const PoseCase viewed[] = {{"regular",
                                {},
                                &C::regular,
                                {17.6, 23.12, -18.348},
                                {25, 0, 0},
                                {25, 90, 0},
                                {-155, 0, 180},
                                {25, -90, 0}},
                               {"top_placed",
                                {},
                                &C::top_placed,
                                {17.6, 59.01, -1.612},
                                {0, -25, 90},
                                {90, 0, 65},
                                {180, 25, 90},
                                {-90, 0, 115}},
                               {"selected",
                                {},
                                &C::selected,
                                {17.6, 39.071, -10.91},
                                {25, 0, 0},
                                {25, 90, 0},
                                {-155, 0, 180},
                                {25, -90, 0}}};
    for (const PoseCase& c : viewed)
        expectPose(c, Player::poses().conc_player.*c.concealed);

    // Poses without supports. A standing tile has its middle at half its height, 22, and a lying
    // one at half its thickness, 8.8. One on top of a lying tile is at 8.8 + 17.6 = 26.4, one on
    // top of a standing row at 44 + 17.6 = 61.6.
    const PoseCase flat[] = {
        {"regular", {}, &C::regular, {17.6, 22, -8.8}, {0, 0, 0}, {0, 90, 0}, {180, 0, 180}, {0, -90, 0}},
        {"opened", {}, &C::opened, {17.6, 8.8, -22}, {90, 0, 0}, {90, 90, 0}, {-90, 0, 180}, {90, -90, 0}},
        {"top_placed",
         {},
         &C::top_placed,
         {22, 61.6, -8.8},
         {0, 0, 90},
         {90, 0, 90},
         {180, 0, 90},
         {-90, 0, 90}},
        {"regular_top",
         &M::regular_top,
         {},
         {-17.6, 26.4, -22},
         {90, 0, 0},
         {90, 90, 0},
         {-90, 0, 180},
         {90, -90, 0}},
        {"turned_left",
         &M::turned_left,
         {},
         {22, 8.8, -26.4},
         {90, -90, 0},
         {90, 0, 0},
         {90, 90, 0},
         {-90, 0, 180}},
        {"turned_right",
         &M::turned_right,
         {},
         {22, 8.8, -26.4},
         {90, 90, 0},
         {-90, 0, 180},
         {90, -90, 0},
         {90, 0, 0}},
        {"turned_left_kong",
         &M::turned_left_kong,
         {},
         {13.2, 26.4, -26.4},
         {90, -90, 0},
         {90, 0, 0},
         {90, 90, 0},
         {-90, 0, 180}},
        {"turned_back",
         &M::turned_back,
         {},
         {17.6, 8.8, -22},
         {90, 0, 180},
         {-90, -90, 0},
         {-90, 0, 0},
         {-90, 90, 0}}};
    // With supports the tiles lean by 15 degrees about their lower edge. The middle of a standing
    // one rises to 22 * cos 15 + 8.8 * sin 15 = 23.528, and its z becomes 22 * sin 15 - 8.8 * cos
    // 15 = -2.806.
    const PoseCase racks[] = {{"regular",
                               {},
                               &C::regular,
                               {17.6, 23.528, -2.806},
                               {15, 0, 0},
                               {15, 90, 0},
                               {-165, 0, 180},
                               {15, -90, 0}},
                              {"top_placed",
                               {},
                               &C::top_placed,
                               {22, 61.779, 7.443},
                               {0, -15, 90},
                               {90, 0, 75},
                               {180, 15, 90},
                               {-90, 0, 105}},
                              {"turned_left",
                               &M::turned_left,
                               {},
                               {22, 13.055, -14.723},
                               {180, -75, -90},
                               {90, 0, -15},
                               {0, 75, -90},
                               {-90, 0, -165}},
                              {"turned_right",
                               &M::turned_right,
                               {},
                               {22, 13.055, -14.723},
                               {180, 75, 90},
                               {-90, 0, 165},
                               {0, -75, 90},
                               {90, 0, 15}},
                              {"turned_left_kong",
                               &M::turned_left_kong,
                               {},
                               {13.2, 30.056, -10.167},
                               {180, -75, -90},
                               {90, 0, -15},
                               {0, 75, -90},
                               {-90, 0, -165}},
                              {"turned_back_kong",
                               &M::turned_back_kong,
                               {},
                               {-17.6, 31.194, -14.418},
                               {75, 0, 180},
                               {-105, -90, 0},
                               {-105, 0, 0},
                               {-105, 90, 0}}};
    const auto check = [](const PoseCase& c) {
        // The poses are fetched at each call, since setHasSupports() below changes what is
        // expected of them.
        const TilePoses& poses = Player::poses();
        expectPose(c, c.meld ? poses.meld.*c.meld : poses.conc_regular.*c.concealed);
    };
    std::for_each(std::begin(flat), std::end(flat), check);
    // Has to come after the flat cases and before the racks, as it switches the poses for all
    // seats.
    Player::setHasSupports(true);
    std::for_each(std::begin(racks), std::end(racks), check);
}

TEST_F(LayoutTest, EachSeatLaysItsFirstTileAtItsLeft)
{
    // The row of the south begins at -280, and half a tile further is -262.4. The other seats get
    // the same place turned by quarter turns, so x and z change roles for the west and the east.
    const std::pair<Name, std::array<double, 6>> cases[] = {{Player::SOUTH, {-262.4, 22, -318.8, 0, 0, 0}},
                                                            {Player::WEST, {-318.8, 22, 262.4, 0, 90, 0}},
                                                            {Player::NORTH, {262.4, 22, 318.8, 180, 0, 180}},
                                                            {Player::EAST, {318.8, 22, -262.4, 0, -90, 0}}};
    for (const auto& [side, target] : cases) {
        PlayerLayout seat(side);
        deal(seat, {15, 16});
        layOut();
        expectTarget(seat.concealedArray()[0], target);
    }

    // Two hands now share each long side. The west lies in the direction of the south and the east
    // in that of the north, 30 in front of or behind the usual line: -288.8 and -348.8 instead of
    // -318.8.
    Player::doubleDackMode = true;
    const std::pair<Name, std::array<double, 6>> twoHands[] = {
        {Player::SOUTH, {-262.4, 22, -288.8, 0, 0, 0}},
        {Player::WEST, {-262.4, 22, -348.8, 0, 0, 0}},
        {Player::NORTH, {262.4, 22, 288.8, 180, 0, 180}},
        {Player::EAST, {262.4, 22, 348.8, 180, 0, 180}}};
    for (const auto& [side, target] : twoHands) {
        PlayerLayout seat(side);
        deal(seat, {15});
        layOut();
        expectTarget(seat.concealedArray()[0], target);
        // The tile still belongs to its own seat although it lies like one of the neighbour's.
        EXPECT_EQ(seat.concealedArray()[0]->side, side.str());
        EXPECT_NEAR(std::abs(target[2] - seat.zPos()), Player::TD2, 1e-3) << "it stands at its row's line";
    }
}

TEST_F(LayoutTest, TheMeldedRowEndsAtTheSamePlace)
{
    for (const QList<int>& tiles :
         {QList<int>{515, 14, 16}, {15, 15, 615}, {115, 15, 15, 115}, {15, 15, 615, 15}, {22, 22, 722}}) {
        PlayerLayout seat(Player::SOUTH);
        meld(seat, tiles);
        // New melds go to the front of the row, so the last tile below still comes from the case.
        // The second meld must lengthen the row to the left and not move its end.
        meld(seat, {531, 32, 33});
        layOut();
        const GameTile* last = seat.meldedArray().last();
        // A tile that lies across takes up its height along the row and not its width, so half of
        // that is added to its middle. For an upright tile with a gap of 1.6 the middle is at 350
        // - 1.6 - 17.6 = 330.8.
        const bool across = last->state() >= GTile::STATES::MELDED_FROM_LEFT;
        const double gap = last->state() == GTile::STATES::MELDED_FROM_CENTER ? 1 : 1.6;
        EXPECT_NEAR(last->tile3D.target().x + (across ? Player::TH2 : Player::TW2) + gap, 350, 1e-6);
    }
}

TEST_F(LayoutTest, TheOppositeMeldsLieBesideTheHandAndNotInTheFarCorner)
{
    // An American kong takes four tiles of thirteen.
    const std::pair<int, QList<QList<int>>> hands[] = {{10, {{515, 14, 16}}},
                                                       {5, {{15, 15, 15, 15}, {16, 16, 16, 16}}}};
    for (const auto& [concealed, melds] : hands) {
        PlayerLayout seat(Player::NORTH);
        deal(seat, QList<int>(concealed, 101));
        for (const QList<int>& tiles : melds)
            meld(seat, tiles);
        layOut();
        const auto xOf = [](const GameTile* tile) { return tile->tile3D.target().x; };
        // The row of the north runs towards smaller x, so the difference is positive. Neighbours
        // would be 36.8 apart; twice that leaves one place free, and the tolerance of 20 covers
        // melds that begin with a tile lying across.
        EXPECT_NEAR(xOf(seat.concealedArray().last()) - xOf(seat.meldedArray().first()), 2 * 36.8, 20)
            << "there is room for a drawn tile";
    }
}

TEST_F(LayoutTest, ANorthWindSetAsideLiesBesideTheClaimedTile)
{
    PlayerLayout seat(Player::SOUTH);
    meld(seat, {54, 54, 754});
    GameTile* north = tile(954);
    // Joins the meld before it, as no new group is started, and so comes to place 3.
    seat.addTileMelded(north);
    layOut();
    const TilePosition claimed = seat.meldedArray()[2]->tile3D.target();
    EXPECT_EQ(seat.meldedArray()[3], north);
    // It lies across like the claimed tile, with the same x and y, and moves towards the middle of
    // the table by a tile's width and a gap.
    expectTarget(north, {claimed.x, claimed.y, claimed.z + Player::TW + Player::TS, 90, 90, 0});
}

TEST_F(LayoutTest, ACharlestonLaysTilesInTheMiddle)
{
    Player::meldedInCenter = true;
    PlayerLayout seat(Player::SOUTH);
    for (GameTile* tile : tiles({15, 16, 101}))
        seat.addTileMelded(tile, "charlestone");
    layOut();
    // The row begins three places left of the middle: -110.4, and half a tile further is -92.8.
    // The closed 101 lies at the same height and differs from the open tiles by a half turn about
    // z.
    expectTarget(seat.meldedArray()[0], {-3 * 36.8 + 17.6, 8.8, -310 + 180 - 22, 90, 0, 0});
    expectTarget(seat.meldedArray()[2], {-36.8 + 17.6, 8.8, -310 + 180 - 22, 90, 0, 180});
}

TEST_F(LayoutTest, FlowersLieInFrontOfTheHand)
{
    PlayerLayout seat(Player::SOUTH);
    seat.addTileFlower(tile(61));
    seat.addTileFlower(tile(62));
    layOut();
    expectTarget(seat.flowersArray()[0], {-214, 6.6, -280.9, 90, 0, 0});
    // Flowers are laid at three quarters of the usual size, so the step is 0.75 * 36.8 = 27.6 and
    // half the thickness is 0.75 * 8.8 = 6.6.
    expectTarget(seat.flowersArray()[1], {-214 + 27.6, 6.6, -280.9, 90, 0, 0});
}

TEST_F(LayoutTest, AHandShowsWhatItsTilesAre)
{
    PlayerLayout seat(Player::SOUTH);
    deal(seat, {1, 15, 16, 17, 18});
    const TileRow row = seat.concealedArray();
    // Each tile gets a state of its own before the first layout, so one pass shows them side by
    // side; the last is left plain for comparison.
    row[0]->setIsShown(true);
    row[1]->setIsShown(true);
    row[2]->setIsOver(true);
    row[3]->setIsDragging(true);
    layOut();
    const double stands = 22, lies = 8.8;
    EXPECT_NEAR(row[0]->tile3D.target().y, stands, 1e-9) << "a closed tile has nothing to show";
    EXPECT_NEAR(row[1]->tile3D.target().y, lies, 1e-9);
    // The usual scale of 1.6 times 1.2. It is read from the position, so the tile has grown
    // already and is not still on its way.
    EXPECT_NEAR(row[2]->tile3D.position().scale, 1.92, 1e-9);
    // The layout passes over a dragged tile. It had no place before, so its target is still 0.
    EXPECT_EQ(row[3]->tile3D.target().x, 0) << "stays under the finger";
    seat.setForceOpenedHand(true);
    layOut();
    // A hand forced open lays down even the closed tile that stood in the first check.
    EXPECT_NEAR(row[0]->tile3D.target().y, lies, 1e-9);
    seat.setForceOpenedHand(false);
    seat.setIsViewed(true);
    layOut();
    EXPECT_NEAR(row[4]->tile3D.target().xRotation, 25, 1e-9) << "leans back for the player";
}

TEST_F(LayoutTest, AThrownTileKeepsThePlaceItWasGiven)
{
    // Gives out a fixed index and a place derived from it, and counts how often it is asked, so
    // that a tile asking twice for its place is noticed.
    struct Places : DiscardPlaces {
        int asked = 0;
        int getNextTileIndex(const QString&) override { return 7; }
        TilePosition getTilePositionByIndex(const QString&, int index, int, double, double) override
        {
            ++asked;
            return {
                .x = 10.0 * index, .y = 7, .z = -20, .yRotation = 3, .scale = 1.3, .positionIndex = index};
        }
    } places;
    // The seat reaches the places through this shared pointer. They are declared before the seat
    // and so outlive it.
    PlayerLayout::discards = &places;
    PlayerLayout seat(Player::SOUTH);
    deal(seat, {15, 16});
    GameTile* tile = seat.concealedArray()[1];
    tile->setPrepareToThrow(true);
    layOut();
    // Index 7 gives x = 70. The seat lays the tile flat, which is the 90 about x, and takes the
    // other values as they are given.
    expectTarget(tile, {70, 7, -20, 90, 3, 0});
    // The setting is shared by the whole program and is therefore turned on again below.
    CoreSettings::GAME.effTileTimer = false;
    tile->commitTile();
    // The throw moves the tile by 5 in x and z from the place it already holds; the count below
    // shows that no new place was asked for.
    expectTarget(tile, {75, 7, -25, 90, 3, 0});
    CoreSettings::GAME.effTileTimer = true;
    EXPECT_EQ(places.asked, 1);
    seat.clearPrepareToThrowFlag();
    layOut();
    // Back in the row at the second place, one step from the first tile.
    EXPECT_NEAR(tile->tile3D.target().x, -262.4 + 36.8, 1e-9);
}

TEST_F(LayoutTest, TheTileJustDrawnMayLieOnTop)
{
    struct Seat : PlayerLayout {
        using PlayerLayout::PlayerLayout;
        bool tilePlacementIsTop() const override { return true; }
    } seat(Player::SOUTH);
    deal(seat, {11, 12, 213, 14, 15});
    layOut();
    const TileRow row = seat.concealedArray();
    EXPECT_NEAR(row[2]->tile3D.target().y, 61.6, 1e-9);
    // The 14 moves up next to the 12, since the tile on top takes no room in the row.
    EXPECT_NEAR(row[3]->tile3D.target().x - row[1]->tile3D.target().x, 36.8, 1e-9) << "the row closes";
    // The point is two and a half steps past the border between the first two tiles, so it meets
    // the fourth tile that stands. Its place in the list is 4, because the tile on top is counted
    // there.
    EXPECT_EQ(seat.getTileIndexByX(-280 + 35.2 + 2.5 * 36.8), 4);
}

TEST_F(LayoutTest, FindsThePlaceUnderTheFinger)
{
    PlayerLayout seat(Player::SOUTH);
    EXPECT_EQ(seat.getTileIndexByX(-300), 0);
    // An empty hand answers 0 to the left of its start and -1 further right, where a hand with
    // tiles gives its last place.
    EXPECT_EQ(seat.getTileIndexByX(0), -1);
    deal(seat, {11, 12, 13, 14});
    // The borders lie at -280 + 35.2 = -244.8 and, one step further, at -208, which is why -245
    // and -244 give different places. Points beyond either end give the nearest tile.
    const std::pair<double, int> cases[] = {{-400, 0}, {-245, 0}, {-244, 1}, {-209, 1}, {-207, 2}, {300, 3}};
    for (const auto& [x, place] : cases)
        EXPECT_EQ(seat.getTileIndexByX(x), place) << x;
}

TEST_F(LayoutTest, OnlyTheTileUnderThePointerGrows)
{
    PlayerLayout seat(Player::SOUTH);
    deal(seat, {11, 12});
    const TileRow row = seat.concealedArray();
    seat.setTileOver(row[0]);
    // Pointing at the second tile has to take the mark off the first, as nothing else here resets
    // it.
    seat.setTileOver(row[1]);
    layOut();
    EXPECT_DOUBLE_EQ(row[0]->tile3D.target().scale, 1.6);
    EXPECT_DOUBLE_EQ(row[1]->tile3D.target().scale, 1.6 * 1.2);
}

}
