/*
 * Runs the timers, hints, bursts and flights of the table on the scheduler's clock and looks at
 * the sprites they would draw, without a window. Each effect is drawn into a canvas on demand, and
 * Repaint tells whether something still wants new frames, which an ended or hidden effect must
 * not. Some tests run a whole table instead and read effects(). The last two cover the racks and
 * the bars that sweep the tiles in. Static settings such as ActionTimer::flexible outlive a test
 * and have to be put back.
 */
#include "table/furniture/collectorane.h"
#include "table/furniture/tilessupport.h"
#include "table/space/repaint.h"
#include "table/space/spacemobileflex.h"
#include "table/tablefixture.h"

namespace mj {

class EffectTest : public TableTest
{
protected:
    ~EffectTest() override { ActionTimer::flexible = false; }

    template <class Effect>
    static QList<Sprite> drawn(const Effect& effect)
    {
        // High up in the south and aimed at the origin, the same for every effect, so that counts
        // and places can be compared.
        Camera camera;
        camera.setPosition({0, 1200, -1500});
        camera.lookAt({});
        EffectCanvas canvas(camera);
        effect.draw(canvas);
        return canvas.sprites();
    }
    static bool asksForFrames(double ms = 1000)
    {
        // Old requests are taken away first; what the second take() finds was asked for within the
        // given time.
        Repaint::take();
        Scheduler::advance(ms);
        return Repaint::take();
    }
    static double distance(const Point3D& a, const Point3D& b) { return std::sqrt(dot(a - b, a - b)); }
};

TEST_F(EffectTest, TheBarShrinksTowardItsOriginAndEnds)
{
    ActionTimer::flexible = true;
    ActionTimer bar;
    const auto length = [&] {
        // Starts at 0, so a bar without sprites has no length.
        double left = 0;
        for (const Sprite& sprite : drawn(bar))
            left = std::min(left, sprite.centre.x);
        return -left;
    };
    // A negative width lets the bar grow toward negative x. With 4 of 10 seconds gone 0.6 * 200 =
    // 120 remain, three seconds later 0.3 * 200 = 60.
    bar.barWidth = -200;
    bar.runTimer(10, 4);
    EXPECT_DOUBLE_EQ(bar.progress(), 0.6);
    EXPECT_NEAR(length(), 120, 2);
    Scheduler::advance(3000);
    EXPECT_NEAR(length(), 60, 2);
    Scheduler::advance(3100);
    EXPECT_FALSE(bar.visible);
    EXPECT_FALSE(asksForFrames());

    // 900 is cut to 500.
    bar.barWidth = -900;
    bar.runTimer(10);
    EXPECT_NEAR(length(), 500, 2) << "never longer";
    bar.stopTimer();
    EXPECT_TRUE(drawn(bar).isEmpty());

    // Without the flexible setting a running bar neither draws nor asks for frames.
    ActionTimer::flexible = false;
    bar.runTimer(10);
    EXPECT_TRUE(drawn(bar).isEmpty());
    EXPECT_FALSE(asksForFrames());
}

TEST_F(EffectTest, TheWhirlTurnsRedBeforeTheEnd)
{
    TileProgressTurbillon whirl;
    whirl.setMoveTimer(10);
    EXPECT_FALSE(asksForFrames(4000)) << "it runs unseen";
    // Starts the ten seconds anew, so the four unseen ones don't count.
    whirl.setMoveTimer(10);
    whirl.setIsShown(true);
    // The colour changes between 6.4 and 6.6 seconds of the ten.
    EXPECT_TRUE(asksForFrames(6400));
    EXPECT_EQ(drawn(whirl).last().ink.color, 0xFFFF00u) << "the first warning is gone";
    Scheduler::advance(200);
    EXPECT_EQ(drawn(whirl).last().ink.color, 0xFF0000u);

    // With three seconds left from the start it is red almost at once.
    whirl.setMoveTimer(3);
    Scheduler::advance(20);
    EXPECT_EQ(whirl.color(), 0xFF0000u);
    whirl.setIsShown(true);
    // Zero while it is shown takes it away. In the opposite order, zero first and then shown, it
    // does appear, as the next test needs.
    whirl.setMoveTimer(0);
    EXPECT_TRUE(drawn(whirl).isEmpty());
    EXPECT_FALSE(asksForFrames());
}

TEST_F(EffectTest, TheWhirlWaitsForItsTileAndForgetsTheLastWarning)
{
    TileProgressTurbillon whirl;
    whirl.setMoveTimer(2);
    whirl.setIsShown(true);
    Scheduler::advance(250);
    EXPECT_TRUE(drawn(whirl).isEmpty()) << "the tile is still on its way";
    Scheduler::advance(250);
    EXPECT_EQ(drawn(whirl).last().ink.color, 0xFF0000u);
    // At the own discard nothing counts.
    whirl.setMoveTimer(0);
    // This begins a new showing, which must be yellow although the last one ended in red.
    whirl.setIsShown(true);
    Scheduler::advance(500);
    EXPECT_EQ(drawn(whirl).last().ink.color, 0xFFFF00u);
}

TEST_F(EffectTest, OneSphereIsLitEachSecond)
{
    // One character for each of twelve seconds: the number of the lit sphere, or "-" while the
    // ring is hidden. There are eight spheres, so with 5 seconds the light skips some, with 11 it
    // starts later, and at the end it stays on sphere 7.
    const std::pair<int, std::string> cases[] = {{9, "012345677777"},
                                                 {5, "135777777777"},
                                                 {11, "-12334567777"},
                                                 {1, "777777777777"},
                                                 {0, "------------"}};
    for (const auto& [seconds, wanted] : cases) {
        TileProgressBubbles ring;
        ring.setIsShown(true);
        ring.setMoveTimer(seconds);
        // Moves the readings a little past the full seconds, so that none falls together with a
        // change.
        Scheduler::advance(10);
        std::string lit;
        while (lit.size() < wanted.size()) {
            Scheduler::advance(1000);
            lit += ring.visible ? char('0' + ring.litSphere()) : '-';
        }
        EXPECT_EQ(lit, wanted) << seconds;
        EXPECT_FALSE(asksForFrames(3000)) << seconds;
    }
}

TEST_F(EffectTest, HiddenSpheresDoNotComeBackWithTheNextSecond)
{
    TileProgressBubbles ring;
    ring.setMoveTimer(9);
    ring.setIsShown(true);
    Scheduler::advance(2500);
    // Hidden in the middle of a second, while the countdown of nine still has time left.
    ring.setIsShown(false);
    EXPECT_FALSE(asksForFrames(3000));
    EXPECT_TRUE(drawn(ring).isEmpty());
}

TEST_F(EffectTest, ADeclarationSwellsShrinksAndFades)
{
    // The looks list the scale and alpha of the word, then those of its echo.
    const std::pair<double, DeclarationEffect::Look> cases[] = {{0.5, {0.9, 1, 0.5, 0.12}},
                                                                {0.95, {0.6, 0.5, 1.75, 0.05}}};
    for (const auto& [progress, wanted] : cases) {
        const auto look = DeclarationEffect::lookAt(progress);
        EXPECT_NEAR(look.textScale, wanted.textScale, 1e-9);
        EXPECT_NEAR(look.textAlpha, wanted.textAlpha, 1e-9);
        EXPECT_NEAR(look.echoScale, wanted.echoScale, 1e-9);
        EXPECT_NEAR(look.echoAlpha, wanted.echoAlpha, 1e-9);
    }

    DeclarationEffect effect;
    effect.show("CHOW", 0xAAFF31);
    Scheduler::advance(500);
    // The second word comes while the first still plays and has to restart the clock: the two
    // sprites are expected 1400 ms after it, which is 1900 ms after the first, and the end comes
    // by 1550 ms.
    effect.show("PUNG", 0x0468FF);
    Scheduler::advance(150);
    EXPECT_GT(drawn(effect).size(), 128) << "the splash";
    Scheduler::advance(1250);
    // Stops the test here if the count is wrong, since last() needs a sprite.
    ASSERT_EQ(drawn(effect).size(), 2) << "the word and its echo";
    EXPECT_EQ(drawn(effect).last().ink.color, 0x0468FFu);
    Scheduler::advance(150);
    EXPECT_FALSE(effect.isPlaying());
    EXPECT_FALSE(asksForFrames());
}

TEST_F(EffectTest, ArrowsPointTheWayOfThePass)
{
    CharlestoneDirectionAnimation arrows;
    // The way round the table, counterclockwise from above, that the tips point.
    for (const auto& [direction, sense] : {std::pair("right", 1), {"left", -1}, {"unknown", -1}}) {
        arrows.showArrows(direction);
        Scheduler::advance(2250);
        EXPECT_EQ(arrows.effAlpha(), 1);
        ASSERT_EQ(drawn(arrows).size(), 4);
        // The diagonal of right and up is where the tip points. The sign of y in its cross product
        // with the place tells the way round the middle, whichever side the arrow is on.
        for (const Sprite& arrow : drawn(arrows))
            EXPECT_GT(sense * cross(arrow.centre, arrow.right + arrow.up).y, 0) << direction;
        Scheduler::advance(350);
        EXPECT_TRUE(drawn(arrows).isEmpty());
    }
}

TEST_F(EffectTest, MarkedTilesBurstTogetherEveryEightSeconds)
{
    const TileRow row = tiles({11, 12});
    // The tiles are asked for through a function, so later changes to their marks are seen.
    WindParticles wind([&] { return row; });
    wind.startTicking();
    EXPECT_FALSE(asksForFrames(9000)) << "no tile is marked";
    // Nine seconds have passed, so the next tick is at 16: nothing happens until 15.9, and at 17.4
    // the burst is on its way.
    row[0]->tile3D.setEffectType("eff1");
    EXPECT_FALSE(asksForFrames(6900));
    Scheduler::advance(1500);
    const auto one = drawn(wind).size();
    EXPECT_GT(one, 0);
    row[1]->tile3D.setEffectType("eff1");
    EXPECT_EQ(drawn(wind).size(), one) << "it waits for the next tick";
    // The burst is over by 19.4 and the next tick comes at 24. At 25.4 both bursts are as old as
    // the first was when it was counted, so the number is exactly double.
    Scheduler::advance(2000);
    EXPECT_FALSE(asksForFrames(4000));
    Scheduler::advance(2000);
    EXPECT_EQ(drawn(wind).size(), 2 * one);
    row[0]->side = "s";
    row[0]->setType(GTile::TYPES::CONCEALED);
    wind.sparesOwnHand = true;
    EXPECT_EQ(drawn(wind).size(), one) << "the marked tile of the own hand is no hint for a claim";
    wind.sparesOwnHand = false;
    // Taking the mark away removes a burst that is already running.
    row[0]->tile3D.setEffectType({});
    EXPECT_EQ(drawn(wind).size(), one);
    wind.stopTicking();
    // Long enough for two more ticks, had the clock gone on.
    EXPECT_FALSE(asksForFrames(20000));
}

TEST_F(EffectTest, AFaceHintFloatsForAMoment)
{
    TileFaceHint hint;
    hint.showTile(tile(15)->tileData(), "slot");
    EXPECT_EQ(hint.position, (Point3D{0, 60, 0}));
    Scheduler::advance(1000);
    EXPECT_DOUBLE_EQ(hint.alpha, 0.8);
    // A second hint replaces the first and fades in from 0 again. It lies 40 toward the other side
    // and names no face for a closed tile.
    hint.showTile(tile(GTile::CLOSED)->tileData(), "w");
    EXPECT_EQ(hint.position, (Point3D{40, 60, 0}));
    EXPECT_EQ(hint.alpha, 0);
    EXPECT_EQ(hint.faceRegion(), "NA");
    // The hint lasts between 2.1 and 2.3 seconds.
    Scheduler::advance(2100);
    EXPECT_TRUE(hint.isShown());
    Scheduler::advance(200);
    EXPECT_FALSE(hint.isShown());
}

TEST_F(EffectTest, AnotherGeometryOfTheHintResizesAllTiles)
{
    TileFaceHint::setGeometryType(TileGeometryType::MOBILE_CLASSIC);
    EXPECT_EQ(Tile3D::DEPTH, 11);
    TileFaceHint::setGeometryType(TileGeometryType::JAPANESE);
    EXPECT_EQ(Tile3D::DEPTH, 16.7);
    EXPECT_DOUBLE_EQ(Player::TD, 16.7 * Player::SCALE());
    // The sizes are static and would stay for later tests. The tile comes first, as the player's
    // depth is worked out from it.
    Tile3D::fit(TileGeometryType::CLASSIC);
    Player::updateDimensions();
    Wall::updateDimensions();
}

TEST_F(EffectTest, PaymentsFlyBetweenEachPairOfSeats)
{
    // Each payer pays each receiver: three pairs with four flights each make 12, and a repeat of 0
    // or 1 gives one. A seat paying itself, an unknown seat, an unknown type and an empty list
    // give none.
    const struct {
        QStringList from, to;
        const char* type;
        int repeat, flights;
    } cases[] = {{{"s", "w", "n"}, {"e"}, "chip", 3, 12},
                 {{"s"}, {"s"}, "point", 1, 0},
                 {{"n"}, {"s", "x"}, "point", 0, 1},
                 {{"n"}, {"s"}, "gem", 1, 0},
                 {{}, {"s"}, "coin", 1, 0},
                 {{"e"}, {"s"}, "coin", 1, 1}};
    TransferParticles transfer;
    for (const auto& each : cases) {
        // A new transfer replaces the flights of the one before, even when it has none itself.
        transfer.animateTransfer(each.from, each.to, each.type, each.repeat);
        EXPECT_EQ(transfer.flights().size(), each.flights) << each.type;
        EXPECT_EQ(transfer.isPlaying(), each.flights > 0) << each.type;
    }
    Scheduler::advance(50);
    // The last case flies from east to south: it starts near (200, 60, 0) and after almost two
    // seconds is near (0, 60, -200).
    EXPECT_LT(distance(drawn(transfer).last().centre, {200, 60, 0}), 5);
    Scheduler::advance(1900);
    EXPECT_LT(distance(drawn(transfer).last().centre, {0, 60, -200}), 5);
    Scheduler::advance(100);
    EXPECT_FALSE(asksForFrames());
}

TEST_F(EffectTest, LeavingTheTableEndsEveryEffect)
{
    ActionTimer::flexible = true;
    SpaceMobileFlex table;
    // The wall has to be built, on the table and opened before tiles can be drawn from it.
    table.wallCreate(17);
    table.wallMoveToTable();
    table.wallSetStartPoint(0);
    for (int id : {11, 12, 213})
        table.from_wall_to_concealed("s", id);
    table.from_concealed_to_slot("s", 11);
    table.addTileEffect({12, TileEffect::EffectTypes::EFFECT_1});
    // Past the first tick of eight seconds, so the marked tile has had its burst.
    Scheduler::advance(8500);
    table.gameActions.setActionTypes({{"pass", "Pass", 0}});
    table.gameActions.showActionButtons({"pass"});
    table.runTimer(10);
    table.setMoveTimer(10);
    table.showMoveTimer();
    table.displayMjSelfTileEffect("s");
    table.displayPlayerMoveEffect("s", "pung");
    table.displayTileFaceHint({}, table.retrieveDiscardSlotTile(true));
    table.showArrows("left");
    table.gameResults.showPlayerBox("s");
    table.gameResults.placeHandDetails("e");
    table.gameResults.showTransfer({"n"}, {"s"}, "coin");
    Scheduler::advance(200);
    // Makes sure that there is something to end; otherwise the check after leaving would prove
    // nothing.
    ASSERT_FALSE(table.effects().isEmpty());

    table.clearOnExit();
    EXPECT_TRUE(table.effects().isEmpty());
    // The centre block still comes down.
    Scheduler::advance(600);
    EXPECT_FALSE(asksForFrames(20000));
}

TEST_F(EffectTest, ADiscardBehindTheWordsIsPointedAtWhereItComesToLie)
{
    SpaceMobileFlex table;
    table.wallCreate(17);
    table.wallMoveToTable();
    table.wallSetStartPoint(0);
    // Fills the middle first, so that the next discards fall farther out, some of them behind the
    // words.
    for (int i = 0; i < 70; ++i)
        table.from_wall_to_discards("n", 11);
    table.gameActions.setActionTypes({{"pass", "Pass", 0}});
    table.gameActions.showActionButtons({"pass"});
    int hidden = 0;
    for (int i = 0; i < 10; ++i) {
        table.from_wall_to_slot("s", 25);
        table.showMovePointer();
        Scheduler::advance(3000);
        const TilePosition tile = table.retrieveDiscardSlotTile(true)->tile3D.position();
        QList<Sprite> shown = table.effects();
        // Sprites with a target are left out; what remains is the pointer.
        shown.removeIf([](const Sprite& sprite) { return sprite.target; });
        // South of z = -170 the words cover the tile, so the pointer must be there, less than 60
        // away; elsewhere it must not.
        EXPECT_EQ(shown.isEmpty(), tile.z >= -170);
        for (const Sprite& sprite : shown)
            EXPECT_LT(std::hypot(sprite.centre.x - tile.x, sprite.centre.z - tile.z), 60);
        hidden += !shown.isEmpty();
        // Frees the slot for the next discard.
        table.from_slot_to_discards(25);
        table.hideTileTimerEffect();
    }
    // The places vary, so this makes sure that at least one of the ten was covered.
    EXPECT_GT(hidden, 0);
}

TEST_F(EffectTest, TheLightAtTheLastDiscardGoesWithTheTiles)
{
    SpaceMobileFlex table;
    table.wallCreate(17);
    table.wallMoveToTable();
    table.wallSetStartPoint(0);
    table.from_wall_to_concealed("s", 11);
    table.from_concealed_to_slot("s", 11);
    table.setMoveTimer(10);
    table.showMoveTimer();
    Scheduler::advance(2000);
    ASSERT_FALSE(table.effects().isEmpty());
    // No time passes before the check: the light must go in the same moment.
    table.wallMoveFromTable();
    EXPECT_TRUE(table.effects().isEmpty());
    table.clearOnExit();
}

TEST_F(EffectTest, RacksFollowTheLayoutOfTheHands)
{
    // The racks are made once and yet follow each later change of the static layout.
    const TilesSupport south("s"), west("w"), north("n"), east;
    const auto expectAt = [](const TilesSupport& rack, double x, double z, double turn) {
        EXPECT_LT(distance(rack.position, {x, 0, z}), 1e-6) << qPrintable(rack.side);
        EXPECT_EQ(rack.rotationY, turn) << qPrintable(rack.side);
    };
    TilesSupport::isPellis = true;
    // West now stands behind south and east behind north, 60 farther out, instead of at the sides.
    TilesSupport::setDoubleDackMode(true);
    expectAt(south, -350, -280, 0);
    expectAt(west, -350, -340, 0);
    expectAt(north, 350, 280, 180);
    expectAt(east, 350, 340, 180);
    TilesSupport::setDoubleDackMode(false);
    // Changing the flag alone moves nothing: the rack stays at -350 until setDoubleDackMode() is
    // called again and brings it to -280.
    TilesSupport::isPellis = false;
    expectAt(south, -350, -310, 0);
    TilesSupport::setDoubleDackMode(false);
    expectAt(south, -280, -310, 0);
    expectAt(west, -310, 280, 90);
    expectAt(north, 280, 310, 180);
    expectAt(east, 310, -280, -90);
}

TEST_F(EffectTest, EachSweepOfTheBarsEndsAroundTheOpening)
{
    using Pattern = CollectorANE::Pattern;
    // The world keeps pointers to these parts and the bars use the world, so they are declared in
    // this order and destroyed in the reverse one.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher(&configuration);
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world(&dispatcher, &broadphase, &solver, &configuration);
    CollectorANE bars(world);
    for (const auto& [pattern, far] : {std::pair(Pattern::Diagonal, Point3D{390, 40, 390}),
                                       {Pattern::Linear, {25, 40, 390}},
                                       {Pattern::Finish, {25, 40, 290}}}) {
        bars.runCollecting(pattern);
        // Each pattern puts the bars at its own start at once, wherever the last sweep left them.
        EXPECT_LT(distance(bars.barPosition(1), far), 0.01);
        for (int frame = 0; frame < 300; ++frame) {
            bars.update();
            // With 0 substeps the world takes one step of exactly this length, so 300 frames are
            // five seconds.
            world.stepSimulation(1 / 60.f, 0);
        }
        EXPECT_EQ(bars.state(), CollectorANE::State::Paused);
        // Whichever pattern began, the sweep goes over into the finish and pauses there.
        EXPECT_EQ(bars.pattern(), Pattern::Finish);
        EXPECT_NEAR(bars.barPosition(0).x, 82, 8);
        EXPECT_NEAR(bars.barPosition(3).z, -82, 8);
    }
    bars.stopCollecting();
    EXPECT_EQ(bars.state(), CollectorANE::State::Stopped);
    // Stopping must take the bars out of the world again.
    EXPECT_EQ(world.getNumCollisionObjects(), 0);
}

}
