/*
 * Compares the drawing of the table with the table's own geometry. StagePose is measured first
 * against Rotation and then against Camera, by sending the same points both ways. The StageTest
 * fixture hands rows of tiles to TileDrawing::follow() and reads the result back from the instance
 * buffers of bodies, faces, glass and shadows. The last test puts a TableStage into a window and
 * sends clicks and drags there, while a listener on the shared SpaceMobileFlex notes what arrives.
 * That table outlives the test, so the listener and the deal have to be removed at its end.
 */
#include "support/testwindow.h"
#include "table/space/spacemobileflex.h"
#include "table/stage/tablestage.h"
#include "table/tablefixture.h"
#include "table/tiles/texturepack.h"

#include <QMatrix4x4>

namespace mj {

static QVector3D inDrawing(const Point3D& point)
{
    return StagePose::of(point).position;
}

TEST(StagePoseTest, TurnsTilesAsTheTableDoes)
{
    // Three different coordinates, so that two swapped axes or a wrong sign move the result and
    // show up as a distance.
    const Point3D mark{3, 5, 7};
    // Several of these turn about two or three axes at once, where the order of the turns matters;
    // a turn about one axis alone would not reveal a wrong order.
    for (const Rotation::Vector& turn : {Rotation::Vector{90, 0, 0},
                                         {0, 90, 0},
                                         {-90, 0, 180},
                                         {25, -90, 10},
                                         {105, 90, 0},
                                         {-75, 0, 180}}) {
        // Convert then turn must equal turn then convert: one side turns the mark with the
        // drawing's quaternion, the other turns it on the table and converts it afterwards.
        const QVector3D drawn = StagePose::of({}, turn).rotation * inDrawing(mark);
        const QVector3D wanted = inDrawing(Rotation::of(turn.x, turn.y, turn.z) * mark);
        EXPECT_LT((drawn - wanted).length(), 1e-4) << turn.x << ' ' << turn.y << ' ' << turn.z;
    }
}

TEST(StagePoseTest, TheDrawingSeesWhatTheTableThinksItSees)
{
    const QSizeF view(1280, 720);
    Camera camera;
    for (double pan : {0, 75, 90, 180, 270}) {
        camera.setPosition(SmoothHoverController::orbit(pan, -21, -1660, 2));
        camera.lookAt({10, -20, 30});
        const StagePose eye = StagePose::of(camera);
        QMatrix4x4 toEye, lens;
        // QMatrix4x4 multiplies from the right, so a point is first turned and then moved. The
        // result places the eye in the scene, which is why its inverse is needed to look from it.
        toEye.translate(eye.position);
        toEye.rotate(eye.rotation);
        // Qt takes the vertical angle here. The near and far planes change only the depth, which
        // is not compared.
        lens.perspective(float(camera.fieldOfView), float(view.width() / view.height()), 128, 5120);
        for (const Point3D& point : {Point3D{0, 0, 0}, {-370, -22, -370}, {200, 50, 300}}) {
            const QVector3D drawn = (lens * toEye.inverted()).map(inDrawing(point));
            // map() has divided by w, so the view spans -1 to 1. Height grows upwards there and
            // downwards in pixels: (0, 0) becomes (640, 360), and y = 1 becomes pixel row 0.
            const QPointF pixel((1 + drawn.x()) * view.width() / 2, (1 - drawn.y()) * view.height() / 2);
            const QPointF away = pixel - camera.project(point, view).value();
            EXPECT_LT(away.manhattanLength(), 0.1) << "pan " << pan;
        }
    }
}

class StageTest : public TableTest
{
protected:
    static int count(TileInstances* instances)
    {
        int count = 0;
        instances->instanceBuffer(&count);
        return count;
    }
    GameTile* lying(int fullId, const TilePosition& at)
    {
        GameTile* tile = this->tile(fullId);
        tile->tile3D.setPosition(at);
        return tile;
    }
    // Kept for the whole test, since follow() compares a row with what it was given before.
    TileDrawing drawing;
    const QVector3D eye{0, 1200, 1500};
};

TEST_F(StageTest, DrawsWhatCanBeSeen)
{
    // y is the height of a tile's centre: the tile at y = 18 shares x = 50 with one at y = 6 and
    // lies 12 above it. Six bodies remain after the one put away, the translucent one and the
    // invisible one.
    const TileRow tiles{
        lying(11, {.y = 6, .xRotation = 90}),              // face up
        lying(12, {.x = 50, .y = 6, .xRotation = -90}),    // face down
        lying(13, {.x = 100, .y = 14}),                    // stands before the player
        lying(14, {.x = 150, .y = 14, .yRotation = 180}),  // stands before his opponent
        lying(15, {.x = 300, .y = -50}),                   // put away
        lying(16, {.y = -50}),                             // falls through the middle
        lying(17, {.x = 50, .y = 18, .xRotation = -90}),   // on another tile of the wall
        lying(10018, {.x = 200, .y = 6, .xRotation = 90}), // translucent
        lying(19, {.y = 6}),                               // taken away
    };
    for (GameTile* standing : tiles.mid(2, 2))
        standing->setType(GTile::TYPES::CONCEALED);
    tiles.last()->tile3D.setVisible(false);
    drawing.follow(tiles, eye);
    EXPECT_EQ(count(drawing.bodies()), 6);
    EXPECT_EQ(count(drawing.faces()), 3) << "face up, before the player, in the opening";
    EXPECT_EQ(count(drawing.glassBodies()), 1);
    EXPECT_EQ(count(drawing.glassFaces()), 1);
    EXPECT_EQ(count(drawing.shadows()), 5);

    // Connected after the first follow(), so that only later changes are counted.
    int changes = 0;
    QObject::connect(drawing.bodies(), &QQuick3DInstancing::instanceTableChanged, &drawing,
                     [&] { ++changes; });
    drawing.follow(tiles, eye);
    EXPECT_EQ(changes, 0) << "nothing has moved";
    tiles.first()->tile3D.setPosition({.x = 1, .y = 6, .xRotation = 90});
    drawing.follow(tiles, eye);
    EXPECT_EQ(changes, 1);
}

TEST_F(StageTest, ARowCastsOneShadow)
{
    const double step = Tile3D::WIDTH_SPACE;
    // The first two tiles stand at -step and step with one free place between them. A third at 0
    // makes one run of three; at 2 * step it joins only its neighbour, which leaves two runs. Any
    // difference in height, depth or turn keeps it apart.
    const struct {
        const char* what;
        TilePosition third;
        int shadows;
    } cases[] = {{"closes the gap", {.y = 14}, 1},
                 {"continues one end", {.x = 2 * step, .y = 14}, 2},
                 {"stands apart", {.x = 2.5 * step, .y = 14}, 3},
                 {"is lifted", {.y = 20}, 3},
                 {"is pushed forward", {.y = 14, .z = 5}, 3},
                 {"is turned", {.y = 14, .yRotation = 20}, 3}};
    for (const auto& one : cases) {
        const TileRow tiles{lying(11, {.x = -step, .y = 14}), lying(12, {.x = step, .y = 14}),
                            lying(13, one.third)};
        for (GameTile* standing : tiles)
            standing->setType(GTile::TYPES::CONCEALED);
        drawing.follow(tiles, eye);
        EXPECT_EQ(count(drawing.shadows()), one.shadows) << one.what;
        if (one.shadows > 1) continue;
        // Held in a variable because the pointer below reads from its memory.
        const QByteArray shadows = drawing.shadows()->instanceBuffer(nullptr);
        const auto* shadow =
            reinterpret_cast<const QQuick3DInstancing::InstanceTableEntry*>(shadows.constData());
        // row0.w is the shift along x: the run from -step to step has its middle at 0.
        EXPECT_NEAR(shadow->row0.w(), 0, 0.01);
        // Half the length of the shadow: the outer edges lie half a tile beyond the centres at
        // -step and step.
        EXPECT_NEAR(shadow->instanceData.x(), step + Tile3D::WIDTH / 2, 0.01) << "from end to end";
    }
}

TEST_F(StageTest, EachStateColoursTheFaceInItsOwnWay)
{
    QList<QVector3D> seen;
    // The same tile 11 with five different hundreds digits, which carry the state.
    for (int fullId : {11, 211, 311, 411, 811}) {
        GameTile* tile = lying(GTile::CLOSED, {.y = 14});
        tile->changeId(fullId);
        drawing.follow({tile}, eye);
        const QByteArray faces = drawing.faces()->instanceBuffer(nullptr);
        // Has to stop the test here, as the first entry is read next.
        ASSERT_FALSE(faces.isEmpty());
        const QVector3D filter =
            reinterpret_cast<const QQuick3DInstancing::InstanceTableEntry*>(faces.constData())
                ->color.toVector3D();
        EXPECT_LE(std::max({filter.x(), filter.y(), filter.z()}), 0) << "ivory gets no lighter: " << fullId;
        for (const QVector3D& other : seen)
            EXPECT_GT((filter - other).length(), 0.25) << fullId;
        seen << filter;
    }
}

TEST_F(StageTest, FingersReachTheTiles)
{
    TexturePack::initTextures();
    SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    table.wallCreate(17);
    table.setIsShown(true);
    table.setSizeAndPosition(0, 0, 1280, 720);
    table.setTablePositionActive(TablePosition::ZoomX0);
    table.wallMoveToTable();
    table.wallSetStartPoint(0);
    for (int id : {11, 12, 13})
        table.from_wall_to_concealed("s", id);
    // Lets the tiles reach their places, because onScreen() reads where they are at that moment.
    Scheduler::advance(3000);

    QStringList heard;
    // Registered under &drawing, which serves as the key for unlisten() below. The handler refers
    // to the local list, so it must not stay on the shared table.
    table.listen<EventExt>(SpaceMobileFlex::TILE_CLICK, &drawing, [&](EventExt& event) {
        heard << QString::number(event.data().value<GameTile*>()->fullId());
    });
    const TestWindow fingers(QSize(1280, 720));
    TableStage stage(fingers.view().contentItem());
    stage.setSize({1280, 720});
    ASSERT_TRUE(until([&] { return fingers.view().isExposed(); }));
    const auto onScreen = [&](int index) {
        const TilePosition& at = table.getPlayerBySide("s")->concealedArray()[index]->tile3D.position();
        return table.project({at.x, at.y + table.container.position.y, at.z});
    };

    fingers.clickAt(onScreen(1));
    EXPECT_EQ(heard, QStringList{"12"});
    fingers.drag(onScreen(0), onScreen(2));
    fingers.drag(onScreen(0), onScreen(0) - QPointF(0, 200));
    EXPECT_EQ(heard.size(), 1) << "pushed along the hand or off it, it stays";

    table.dragNdropEnabled = true;
    // From the place of 11 to that of 13: the two others move up and 11 becomes the last.
    fingers.drag(onScreen(0), onScreen(2));
    EXPECT_EQ(table.getPlayerTileConcealedIds("s"), (QList<int>{12, 13, 11}));
    EXPECT_EQ(heard.size(), 1) << "a drag is no tap";

    table.dragNdropEnabled = false;
    table.unlisten(&drawing);
    table.setIsShown(false);
    table.clearOnExit();
}

}
