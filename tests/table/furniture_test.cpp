/*
 * Checks the furniture of the table, from the middle block, counter and dice to the ready bars,
 * racks and players' plates, by reading back the meshes that describe it. A test gives a command,
 * lets Scheduler::advance carry out any movement and then fetches the meshes. Pictures are found
 * through texture coordinates: the vertex that carries a corner of a named cell tells where that
 * picture lies and how it is turned. Several tests pick meshes from table.furniture() by place and
 * so rest on its order: 1 and 2 are the dice, 3 is the counter, and a ready bar comes last.
 */
#include "table/furniture/tilessupport.h"
#include "table/space/spacemobileflex.h"
#include "table/tablefixture.h"
#include "table/tiles/texturepack.h"

#include <QVector3D>

namespace mj {

class FurnitureTest : public TableTest
{
protected:
    // Members are built before this body runs, so the table already exists when the textures are
    // set up; the tests look up their cells afterwards.
    FurnitureTest() { TexturePack::initTextures(); }

    struct Corner {
        Point3D at;
        Point3D normal;
    };

    /// The corner that shows a point of the texture, in the table's frame; nothing when none does.
    static std::optional<Corner> showing(const MeshData& mesh, const QPointF& picturePoint)
    {
        const Rotation turn = Rotation::of(mesh.degrees.x, mesh.degrees.y, mesh.degrees.z);
        for (const Geometry::Vertex& vertex : mesh.geometry->vertices) {
            // Points of the texture count downwards from its top while v counts upwards, hence 1 -
            // v.
            const QPointF off = picturePoint - QPointF(vertex.u, 1 - vertex.v);
            // The first vertex that fits is taken, so a picture that occurs twice on a mesh is
            // reported at the earlier one.
            if (off.manhattanLength() > 1e-5) continue;
            // The z of a vertex runs against that of the table's frame, so it is negated before
            // the turn, for the point and the normal alike. The position is in the table's frame
            // already and is added after the turn.
            return Corner{mesh.position + turn * Point3D{vertex.x, vertex.y, -vertex.z},
                          turn * Point3D{vertex.normalX, vertex.normalY, -vertex.normalZ}};
        }
        return {};
    }
    static QRectF cell(const QString& name) { return TexturePack::middleTextureATF.part(name); }

    /// Where the upper left corner of a picture lies, and which way its upper edge runs.
    static void expectPicture(const MeshData& mesh, const QString& name, const Point3D& corner,
                              const Point3D& right)
    {
        const auto left = showing(mesh, cell(name).topLeft());
        const auto end = showing(mesh, cell(name).topRight());
        // Keeps the empty results below from being dereferenced. A failure leaves this helper but
        // not the test that called it.
        ASSERT_TRUE(left && end) << name.toStdString();
        expectNear(left->at, corner, name);
        expectNear(normalized(end->at - left->at), right, name);
    }
    static void expectNear(const Point3D& at, const Point3D& expected, const QString& name)
    {
        const Point3D off = at - expected;
        // The limit applies to the squared distance, so a point may be off by about 0.32. For two
        // directions of length 1 that allows an angle of about 18 degrees.
        EXPECT_LT(dot(off, off), 0.1)
            << name.toStdString() << " is at " << at.x << ' ' << at.y << ' ' << at.z;
    }
    /// The value that a die shows, 0 when it stands on an edge or shows no whole picture.
    static int upperSide(const MeshData& die)
    {
        const Rotation turn = Rotation::of(die.degrees.x, die.degrees.y, die.degrees.z);
        // The six pictures lie in two rows of three.
        const auto inPictures = [](const Geometry::Vertex& at) { return QPointF(3 * at.u, 2 * (1 - at.v)); };
        // The first corner of a side has the upper left corner of its picture, the third one the lower right.
        for (int i = 0; i < die.geometry->vertices.size(); i += 4) {
            const Geometry::Vertex& corner = die.geometry->vertices[i];
            // Passes over the sides that do not face straight up; 0.999 lets a die lean by about
            // 2.5 degrees. If no side passes, the die stands on an edge and the result is 0.
            if ((turn * Point3D{corner.normalX, corner.normalY, -corner.normalZ}).y < 0.999) continue;
            const QPointF from = inPictures(corner), to = inPictures(die.geometry->vertices[i + 2]);
            // toPoint rounds to the nearest whole picture, and off then measures how far the side
            // is from starting exactly there and from spanning exactly one picture.
            const QPoint picture = from.toPoint();
            const double off =
                (from - picture).manhattanLength() + (to - from - QPointF(1, 1)).manhattanLength();
            // Column 2 in row 1 gives 2 + 3 * 1 + 1 = 6, and the first picture gives 1.
            return off < 0.01 ? picture.x() + 3 * picture.y() + 1 : 0;
        }
        return 0;
    }
    static MeshData block(const Middle2GUI& middle) { return middle.meshes().first(); }

    SpaceMobileFlex table;
};

TEST_F(FurnitureTest, WindsReadUprightForTheirSeat)
{
    const MeshData fresh = block(table.middle);
    expectPicture(fresh, "wind_s", {13, 0, -32.3}, {0, 0, -1});
    EXPECT_TRUE(showing(fresh, cell("arrow_lit").topLeft())) << "the west begins";

    // The corners are one another's quarter turns about the middle: (-28, -32.3) for the south
    // becomes (32.3, -28) for the east. No seat gets its own wind, so mixing up seat and wind
    // would be noticed.
    const struct {
        const char* seat;
        const char* wind;
        Point3D corner, right;
    } cases[] = {{"s", "e", {-28, 0, -32.3}, {1, 0, 0}},
                 {"w", "n", {-32.3, 0, 28}, {0, 0, -1}},
                 {"n", "w", {28, 0, 32.3}, {-1, 0, 0}},
                 {"e", "s", {32.3, 0, -28}, {0, 0, 1}}};
    // All names are set before the first check, so a later seat that overwrote an earlier one
    // would fail.
    for (const auto& [seat, wind, corner, right] : cases)
        table.displayPlayerName(seat, "Ann", wind);
    for (const auto& [seat, wind, corner, right] : cases)
        expectPicture(block(table.middle), QString("wind_%1_lit").arg(wind), corner, right);

    // An empty name puts the unlit picture back. The two calls after it name an unknown wind and
    // an unknown seat and must leave that picture as it is.
    table.displayPlayerName("s", "", "s");
    table.displayPlayerName("s", "Ann", "x");
    table.displayPlayerName("x", "Ann", "n");
    expectPicture(block(table.middle), "wind_s", {-28, 0, -32.3}, {1, 0, 0});
}

TEST_F(FurnitureTest, OneArrowIsLit)
{
    table.arrowRotate("s");
    expectPicture(block(table.middle), "arrow_lit", {-50, 0, -59}, {1, 0, 0});
    table.arrowRotate("e");
    expectPicture(block(table.middle), "arrow_lit", {59, 0, -50}, {0, 0, 1});
    // Unlike an unknown seat for a name, an unknown side here does change the block: no arrow
    // stays lit.
    table.arrowRotate("x");
    EXPECT_FALSE(showing(block(table.middle), cell("arrow_lit").topLeft()));
}

TEST_F(FurnitureTest, TheCounterShowsTwoDigits)
{
    for (const auto& [count, tens, units] :
         {std::tuple(34, 3, 4), {144, 4, 4}, {100, 0, 0}, {7, 0, 7}, {90, 9, 0}}) {
        SCOPED_TRACE(count);
        // 34 is what the counter shows before it is told anything, so the first case checks the
        // untouched state. Above 99 just the last two digits remain, 144 giving 4 and 4, and 7 is
        // filled up to 0 and 7.
        if (count != 34) table.tilesCounter.showCounter(count);
        const MeshData mesh = table.tilesCounter.mesh();
        expectPicture(mesh, "digit_" + QString::number(tens), {-20, 0, 15}, {1, 0, 0});
        // With equal digits the search would find the tens again, 20 to the left of the units, so
        // the second check is left out.
        if (tens != units) expectPicture(mesh, "digit_" + QString::number(units), {0, 0, 15}, {1, 0, 0});
    }
}

TEST_F(FurnitureTest, TheCounterIsBlankUntilThereIsAWall)
{
    // Fetches the counter's mesh at each call and looks for one digit of the expected number; an
    // empty result means that it is not shown.
    const auto showsDigits = [&] { return showing(table.furniture()[3], cell("digit_6").topLeft()); };
    table.wallCreate(17);
    EXPECT_FALSE(showsDigits());
    table.wallMoveToTable();
    EXPECT_TRUE(showsDigits());
}

TEST_F(FurnitureTest, ASmallScreenShowsNoPlateThatTilesHide)
{
    table.wallCreate(17);
    // The table itself serves as the view of each plate, since the count below asks just whether
    // there is one.
    for (const char* side : {"e", "n", "s", "w"})
        table.displayPlayerInfo(side, &table);
    const auto plates = [&](const char* screen) {
        device.setScreen(screen);
        const QList<MeshData> meshes = table.furniture();
        // A plate counts when it is visible and has a view, which leaves out the other furniture.
        // The count does not tell which plate went missing.
        return std::ranges::count_if(meshes, [](const MeshData& mesh) { return mesh.visible && mesh.view; });
    };
    const auto expectPlates = [&](int onPhone, int onTablet) {
        EXPECT_EQ(plates("phone"), onPhone);
        EXPECT_EQ(plates("tablet"), onTablet);
    };
    // The steps build on each other: nothing is hidden before the wall lies on the table, an
    // active deal hides a plate on both screens, and an opened tile costs the phone a second one.
    expectPlates(4, 4);
    table.wallMoveToTable();
    table.from_wall_to_concealed("s", 11);
    table.dealIsActive = true;
    expectPlates(3, 3);
    table.dealIsActive = false;
    expectPlates(3, 4);
    table.showTileConcealed("s", 11);
    expectPlates(2, 4);
}

TEST_F(FurnitureTest, TheCounterIsReadFromTheSeatToWhichTheTableTurns)
{
    for (const int angle : {0, 90, 180, 270}) {
        table.rotateTable(angle);
        Scheduler::advance(2000);
        const Rotation turned = Rotation::aboutY(table.furniture()[3].degrees.y);
        // Takes a point on either side of the counter's middle, turns both with the counter and
        // projects them to the screen.
        const QPointF tens = table.project(turned * Point3D{-10, 0, 0}),
                      units = table.project(turned * Point3D{10, 0, 0});
        // The units must lie to the right of the tens, on a line that is less than about 11
        // degrees from level.
        EXPECT_GT(units.x() - tens.x(), 5 * std::abs(units.y() - tens.y())) << angle;
    }
}

TEST_F(FurnitureTest, DiceShowWhatWasRolled)
{
    for (int value = 1; value <= 6; ++value) {
        // The two values add up to 7 and so are never equal, which would reveal swapped dice.
        table.rollDices(value, 7 - value);
        Scheduler::advance(2500);
        const QList<MeshData> meshes = table.furniture();
        EXPECT_TRUE(meshes[1].visible && meshes[2].visible);
        EXPECT_FALSE(table.tilesCounter.visible) << "it lies over the dice";
        EXPECT_EQ(upperSide(meshes[1]), value);
        EXPECT_EQ(upperSide(meshes[2]), 7 - value);
    }
    // The counter returns once no new roll has followed for a while; within the loop the next roll
    // comes too early for that.
    Scheduler::advance(1000);
    EXPECT_TRUE(table.tilesCounter.visible);
}

TEST_F(FurnitureTest, AReadyBarRisesSettlesAndIsTakenAwayAlone)
{
    ReadyGUI bar("n");
    bar.open(0.5);
    Scheduler::advance(600);
    EXPECT_EQ(bar.mesh().position.y, 60);
    // The second number is a delay: after 150 the bar still stands at 60, and after 800 the delay
    // of 200 and the movement of 500 are both over.
    bar.close(0.5, 0.2);
    Scheduler::advance(150);
    EXPECT_EQ(bar.mesh().position.y, 60);
    Scheduler::advance(650);
    EXPECT_EQ(bar.mesh().position.y, 0);

    // Calling ready twice for one side must not leave a second bar behind, as a single clear has
    // to remove it. Clearing the west, which has none, changes nothing.
    for (const char* side : {"s", "s", "e"})
        table.ready(side);
    table.readyClearBySide("s");
    table.readyClearBySide("w");
    EXPECT_TRUE(table.readyBars().size() == 1 && table.readyBars().contains("e"));
}

TEST_F(FurnitureTest, ARackIsClosedAllAroundAndAsLongAsAHand)
{
    const MeshData rack = TilesSupport("s").mesh();
    const auto point = [&](int corner) {
        const Geometry::Vertex& vertex = rack.geometry->vertices[rack.geometry->indexes[corner]];
        return QVector3D(vertex.x, vertex.y, vertex.z);
    };
    // What its faces show to the right, to the left and upwards.
    QVector3D area;
    for (int i = 0; i < rack.geometry->indexes.size(); i += 3) {
        const QVector3D out = QVector3D::crossProduct(point(i + 1) - point(i), point(i + 2) - point(i)) / 2;
        // Half the cross product is the area of a triangle, pointing to the side it shows. Long
        // faces that begin at an end add nothing to x there, as they do not face sideways.
        area += {point(i).x() > 699 ? out.x() : 0, point(i).x() < 1 ? -out.x() : 0, out.y()};
    }
    // Equal ends alone would also hold if both were missing, so the size is checked first.
    EXPECT_GT(area.x(), 300);
    EXPECT_NEAR(area.x(), area.y(), 0.1);
    // Faces that look down would be subtracted. The full 700 by 50 shows that the rack covers its
    // ground and has no underside to cancel it.
    EXPECT_NEAR(area.z(), 700 * 50, 1);
}

TEST_F(FurnitureTest, ShapesHaveTheirSizesAndShowTheirOutside)
{
    table.ready("w");
    table.displayPlayerInfo("s", &table);
    QObject* view = &table;
    for (const MeshData& mesh : table.furniture()) {
        const auto& at = mesh.geometry->vertices;
        const QList<quint32>& corners = mesh.geometry->indexes;
        for (int i = 0; i < corners.size(); i += 3) {
            const auto point = [&](int corner) {
                const Geometry::Vertex& vertex = at[corners[i + corner]];
                return QVector3D(vertex.x, vertex.y, vertex.z);
            };
            const Geometry::Vertex& first = at[corners[i]];
            const QVector3D normal = QVector3D::crossProduct(point(1) - point(0), point(2) - point(0));
            // The order of a triangle's corners decides which side is shown, so it has to agree
            // with the normal stored at its first corner. A triangle without area gives 0 and
            // passes.
            EXPECT_GE(QVector3D::dotProduct(normal, {first.normalX, first.normalY, first.normalZ}), 0);
        }
        if (mesh.picture == MeshData::Picture::View) {
            // One plate was given a view, so a plate with another view or none has to be hidden.
            EXPECT_EQ(mesh.visible, mesh.view == view);
        }
    }

    const MeshData bar = table.furniture().last();
    double low[3] = {1e9, 1e9, 1e9}, high[3] = {-1e9, -1e9, -1e9};
    for (const Geometry::Vertex& vertex : bar.geometry->vertices) {
        const Point3D at =
            bar.position + Rotation::aboutY(bar.degrees.y) * Point3D{vertex.x, vertex.y, -vertex.z};
        const double values[] = {at.x, at.y, at.z};
        for (int i = 0; i < 3; ++i) {
            low[i] = std::min(low[i], values[i]);
            high[i] = std::max(high[i], values[i]);
        }
    }
    // The bar of the west lies along z, 102 long, 6.6 wide and 2 high. Its lower edge is at 0
    // because no time has passed since ready() was called.
    const double expectedLow[] = {-76.5, 0, -51}, expectedHigh[] = {-69.9, 2, 51};
    for (int i = 0; i < 3; ++i) {
        EXPECT_NEAR(low[i], expectedLow[i], 0.01);
        EXPECT_NEAR(high[i], expectedHigh[i], 0.01);
    }
}

}
