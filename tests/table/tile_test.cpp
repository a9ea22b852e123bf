/*
 * Checks a single tile and its mesh: how the digits of a full id are read, how changes are
 * gathered into reports, which face is picked and found in the atlas, and how a move runs. Time is
 * stepped by hand with Scheduler::advance, so a test can look at a report before and after it is
 * sent, or at a move half way. The atlas and the joker switch are statics that the fixture's reset
 * does not cover, so the tests that change them put them back themselves.
 */
#include "base/failure.h"
#include "table/space/repaint.h"
#include "table/tablefixture.h"
#include "table/tiles/geometrypack.h"
#include "table/tiles/texturepack.h"

namespace mj {

using TileTest = TableTest;

TEST_F(TileTest, ReadsEachDigitOfAFullIdOnItsOwn)
{
    struct Case {
        int fullId, id, state;
        bool redFive, washizu, flower;
    };
    // The last two digits are the id, the hundreds the state, the thousands the red five and the
    // ten thousands the washizu mark. So 11561 is id 61 in state 5 with both marks. The flower
    // flag goes with the id: set for 61 and 74, not for 81 or 90.
    for (const Case& c : {Case{215, 15, 2, false, false, false}, Case{1035, 35, 0, true, false, false},
                          Case{12035, 35, 0, false, true, false}, Case{101, 1, 1, false, false, false},
                          Case{90, 90, 0, false, false, false}, Case{11561, 61, 5, true, true, true},
                          Case{74, 74, 0, false, false, true}, Case{81, 81, 0, false, false, false}}) {
        const TileData data(c.fullId);
        EXPECT_EQ(std::tuple(data.id(), data.state(), data.isRedFive(), data.isWashizu(), data.isFlower()),
                  std::tuple(c.id, c.state, c.redFive, c.washizu, c.flower))
            << c.fullId;
    }
}

TEST_F(TileTest, MarksOnFullIdsTouchTheStateOnly)
{
    struct Case {
        int (*change)(int);
        int from, to;
    };
    // Adding a highlight turns state 0 into 2 and leaves state 3 as it is; removing it turns 2
    // into 0 and leaves 8. Removing the melded flag clears the states 1, 5, 6 and 7, but not 2 or
    // 8. The higher marks survive, as in 1515 to 1015.
    for (const Case& c :
         {Case{GameTile::addHilight, 1015, 1215}, Case{GameTile::addHilight, 315, 315},
          Case{GameTile::removeHilight, 11215, 11015}, Case{GameTile::removeHilight, 815, 815},
          Case{GameTile::removeMeldedFlag, 115, 15}, Case{GameTile::removeMeldedFlag, 1515, 1015},
          Case{GameTile::removeMeldedFlag, 615, 15}, Case{GameTile::removeMeldedFlag, 715, 15},
          Case{GameTile::removeMeldedFlag, 215, 215}, Case{GameTile::removeMeldedFlag, 815, 815}})
        EXPECT_EQ(c.change(c.from), c.to) << c.from;
}

/// What a tile has reported since the last call.
class Reports
{
public:
    // The handler writes into this object, so it has to stay in place and alive as long as the
    // tile may still report.
    explicit Reports(GameTile* tile)
    {
        tile->listen<ActionEvent>(ActionEvent::ACTION, tile, [this](ActionEvent& event) {
            // One report can stand for several setters; "callers" names them in the order of their
            // calls.
            m_reports << event.data().toMap()["callers"].toStringList();
        });
    }
    QList<QStringList> take() { return std::exchange(m_reports, {}); }

private:
    QList<QStringList> m_reports;
};

TEST_F(TileTest, ChangesOfOneMomentAreReportedOnce)
{
    GameTile* tile = this->tile(15);
    Reports reports(tile);
    tile->setType(GTile::TYPES::DISCARD);
    tile->setSubType(GTile::SUBTYPE::SLOT);
    EXPECT_TRUE(reports.take().isEmpty());
    Scheduler::advance(2);
    EXPECT_EQ(reports.take(), (QList<QStringList>{{"type", "subType"}}));

    // Turning the tile open sends the waiting "isShifted" without any time passing.
    tile->setIsShifted(true);
    tile->setIsShown(true);
    EXPECT_EQ(reports.take(), (QList<QStringList>{{"isShifted"}})) << "a shown tile turns at once";
    Scheduler::advance(2);
    // One report without names still follows. A list holding one empty list is not the same as no
    // report at all.
    EXPECT_EQ(reports.take(), (QList<QStringList>{{}}));

    tile->changeId(25, GTile::SUBTYPE::SLOT);
    tile->setIsShown(true);
    Scheduler::advance(2);
    EXPECT_TRUE(reports.take().isEmpty()) << "a new face alone moves nothing";
    // The face is 25 already, but setFullId also touches the subtype, which had been SLOT, and
    // that is reported.
    tile->setFullId(25);
    Scheduler::advance(2);
    EXPECT_EQ(reports.take(), (QList<QStringList>{{"subType"}}));
}

TEST_F(TileTest, AnUnconfirmedDragIsSilentAndKeepsItsOwnPlace)
{
    GameTile* tile = this->tile(15);
    Reports reports(tile);
    tile->setInHandIndex(4);
    tile->setDragUnconfirmed(true);
    EXPECT_EQ(tile->inHandIndex(), 4);
    // While the drag is unconfirmed a new index goes to a place of its own: inHandIndex() answers
    // 9 and realInHandIndex() still 4. Ending the drag brings 4 back.
    tile->setInHandIndex(9);
    tile->setIsShifted(true);
    tile->setIsOver(true);
    Scheduler::advance(2);
    EXPECT_TRUE(reports.take().isEmpty());
    EXPECT_EQ(tile->inHandIndex(), 9);
    EXPECT_EQ(tile->realInHandIndex(), 4);

    tile->setDragUnconfirmed(false);
    EXPECT_EQ(tile->inHandIndex(), 4);
    // This call sends the report at once, and it carries the shift made during the drag. The hover
    // itself is not named in it.
    tile->setIsOver(false);
    EXPECT_EQ(reports.take(), (QList<QStringList>{{"isShifted"}}))
        << "what was held back comes with the next";
}

TEST_F(TileTest, TintFollowsStateAndDeadWall)
{
    using Tint = TileMesh::Tint;
    GameTile* tile = this->tile(15);
    // The hundreds digit picks the tint: 2 adds green, 3 red, 4 mostly blue, 8 darkens all three
    // channels and 5 changes nothing.
    const std::pair<int, Tint> cases[] = {
        {215, {0, 32, 0}}, {415, {16, 16, 64}}, {815, {-32, -32, -32}}, {515, {}}, {315, {32, 0, 0}}};
    for (const auto& [fullId, tint] : cases) {
        tile->setFullId(fullId);
        EXPECT_EQ(tile->tile3D.tint(), tint) << fullId;
        EXPECT_EQ(tile->isShown(), fullId == 315) << "only a false mahjong lies open";
    }
    // State 2 alone would give the green tint of the first case; lying in the dead wall outweighs
    // it.
    tile->changeId(215, GTile::SUBTYPE::WALL_DEAD);
    EXPECT_EQ(tile->tile3D.tint(), (Tint{-32, -32, -32}));
}

TEST_F(TileTest, PicksTheFaceOfTheStyle)
{
    using namespace Enum;
    // A style uses its own prefix where it has a face and falls back to the classic "bcs"
    // otherwise: American has its own 11 but takes "bcs12" for 12. A red five gets the ending
    // "red". Ids 1 and 90 give "NA", and the state digit is left out, so 415 is plain "bcs15".
    const std::tuple<int, int, const char*> cases[] = {
        {TileStyle::CLASSIC, 81, "bcs81"},     {TileStyle::TOURNAMENT, 1015, "bts15red"},
        {TileStyle::TOURNAMENT, 81, "bcs81"},  {TileStyle::BIG_NUMBERS, 1025, "bbn25red"},
        {TileStyle::BIG_NUMBERS, 81, "bcs81"}, {TileStyle::JAPANESE, 1015, "bjm15red"},
        {TileStyle::JAPANESE, 81, "bjm81"},    {TileStyle::AMERICAN, 51, "bam51"},
        {TileStyle::AMERICAN, 11, "bam11"},    {TileStyle::AMERICAN, 12, "bcs12"},
        {TileStyle::AMERICAN, 64, "bcs64"},    {TileStyle::AMERICAN, 71, "bam71"},
        {TileStyle::AMERICAN, 81, "bam81"},    {TileStyle::JAPANESE, 201, "NA"},
        {TileStyle::CLASSIC, 90, "NA"},        {TileStyle::CLASSIC, 415, "bcs15"}};
    for (const auto& [style, fullId, region] : cases)
        EXPECT_EQ(TileMesh::faceRegion(TileData(fullId), style), region);

    // With the switch on, a tile in state 4 shows the joker's face 81 in place of its own 15.
    TileMesh::useJokerImageForDefinedTiles = true;
    EXPECT_EQ(TileMesh::faceRegion(TileData(415), TileStyle::CLASSIC), "bcs81");
    TileMesh::useJokerImageForDefinedTiles = false;
}

TEST_F(TileTest, TakesFaceAndBodyFromItsId)
{
    TileMesh& mesh = tile(11025)->tile3D;
    EXPECT_TRUE(mesh.currentTileRegion().endsWith("25red"));
    EXPECT_EQ(mesh.tileType(), "washizu");
    // A name the mesh does not know falls back to "regular".
    mesh.setTileType("anything else");
    EXPECT_EQ(mesh.tileType(), "regular");
}

TEST_F(TileTest, TheAtlasHoldsEveryFaceAndBack)
{
    TexturePack::initTextures();
    QList<int> tiles{1, 90, 81, 1015, 1025, 1035};
    // The kinds below 40 have nine numbers, 40 has three and the rest four: 27 + 3 + 12 = 42
    // tiles, with the six above 48 for each style. Ids 1 and 90 are among them, so the atlas needs
    // a region for tiles without a face too.
    for (int kind : {10, 20, 30, 40, 50, 60, 70})
        for (int number = 1; number <= (kind < 40 ? 9 : kind == 40 ? 3 : 4); ++number)
            tiles << kind + number;
    for (int style : {10, 20, 30, 40, 50})
        for (int fullId : tiles) {
            // A part is given in fractions of the atlas, so it has to lie within the unit square.
            const QRectF part = TexturePack::fAtlas.part(TileMesh::faceRegion(TileData(fullId), style));
            EXPECT_TRUE(!part.isEmpty() && QRectF(0, 0, 1, 1).contains(part)) << style << " " << fullId;
        }
    for (int theme : {0, 10, 20, 30, 40})
        EXPECT_NO_THROW(TexturePack::fAtlas.region("tileBack_" + QString::number(theme)));
    // An unknown name throws instead of giving an empty region, so a misspelt face cannot pass
    // unnoticed.
    EXPECT_THROW(TexturePack::fAtlas.region("bcs95"), Failure);
    EXPECT_FALSE(tile(15)->tile3D.faceArea().isEmpty());
    // The atlas outlives the test; emptying it keeps these pictures from the next one.
    TexturePack::fAtlas = {};
}

TEST_F(TileTest, TheFirstTileWaitsForThePictures)
{
    const auto loading = TexturePack::load({}, {});
    // No time is stepped after load(), so initTextures has to see the loading through before it
    // returns.
    TexturePack::initTextures();
    EXPECT_TRUE(loading.isFinished());
    EXPECT_FALSE(tile(15)->tile3D.faceArea().isEmpty());
    TexturePack::fAtlas = {};
}

TEST_F(TileTest, TheModelsAreAsLargeAsTheTiles)
{
    GeometryPack::init();
    // Counts only vertices that the indexes reach. Twice the largest coordinate is the full size
    // as long as the model is centred on its origin.
    const auto spans = [](const Geometry& body) {
        float width = 0, length = 0, depth = 0;
        for (quint32 index : body.indexes) {
            const Geometry::Vertex& vertex = body.vertices.at(index);
            width = std::max(width, 2 * vertex.x);
            length = std::max(length, 2 * vertex.y);
            depth = std::max(depth, 2 * vertex.z);
        }
        return std::array{width, length, depth};
    };
    EXPECT_EQ(spans(GeometryPack::tileClassicBody), (std::array{22.f, 27.5f, 11.f}));
    EXPECT_EQ(spans(GeometryPack::tileJMBody), (std::array{22.f, 29.5f, 16.7f}));
    EXPECT_GT(spans(GeometryPack::tileClassicFace)[2], 11) << "the face lies on the body";
}

TEST_F(TileTest, MovesAndLeavesAloneWhatIsNotNamed)
{
    TileMesh& mesh = tile(15)->tile3D;
    mesh.setPosition({.x = 1, .y = 2, .z = 3});
    // Linear over one second from 1 to 11, so x is at 6 after 500 ms.
    mesh.moveAndTransform({.x = 11, .scale = 1.5, .duration = 1, .ease = QEasingCurve::Linear});
    EXPECT_EQ(mesh.position().scale, 1.5) << "the size changes at once";
    Scheduler::advance(500);
    EXPECT_NEAR(mesh.position().x, 6, 0.2);
    // Only y is named, so the running move of x goes on and reaches 11, and z keeps its 3.
    mesh.moveAndTransform({.y = 0, .immediate = true});
    Scheduler::advance(600);
    EXPECT_EQ(mesh.position().x, 11);
    EXPECT_EQ(mesh.position().y, 0);
    EXPECT_EQ(mesh.position().z, 3);
    // Once the move is over there is no target left, which reads as Keep.
    EXPECT_EQ(mesh.target().x, MntParams::Keep);

    // Lying face up its top edge points away from the player.
    mesh.moveAndTransform({.rx = 90, .immediate = true, .moveUp = 5});
    EXPECT_NEAR(mesh.position().z, 8, 1e-9);
    EXPECT_NEAR(mesh.position().y, 0, 1e-9);
}

TEST_F(TileTest, AnArcRisesAndTellsItsEnd)
{
    GameTile* tile = this->tile(215);
    QVariantList ends;
    tile->tile3D.listen<ActionEvent>(ActionEvent::ACTION, tile,
                                     [&](ActionEvent& event) { ends << event.data(); });
    const MntParams arc{
        .x = 12.7, .y = 0, .z = -40.6, .duration = 1, .ease = QEasingCurve::Linear, .needYMult = true};
    tile->tile3D.moveAndTransform(arc);
    // For x this gives 6 + 3.175 = 9.175, where a straight way would be at 6.35.
    Scheduler::advance(500);
    // Half way a quadratic curve is at a quarter of its ends and half of its control point.
    EXPECT_NEAR(tile->tile3D.position().x, 12.0 / 2 + 12.7 / 4, 0.4);
    // The arc ends at height 0, so 88 at half way means a control point 176 high.
    EXPECT_NEAR(tile->tile3D.position().y, 88, 1);
    EXPECT_NEAR(tile->tile3D.position().z, -40.0 / 2 - 40.6 / 4, 1);
    Scheduler::advance(600);
    ASSERT_EQ(ends.size(), 1);
    EXPECT_EQ(ends[0].toMap()["tileId"], 215);
    EXPECT_EQ(ends[0].toMap()["gametile"].value<GameTile*>(), tile);

    // Without animation the tile is at its end at once, and no further end is told, even after the
    // time the move would have taken.
    TileMesh::disableAnimation = true;
    tile->tile3D.setPosition({});
    tile->tile3D.moveAndTransform(arc);
    EXPECT_EQ(tile->tile3D.position().x, 12.7);
    Scheduler::advance(1100);
    EXPECT_EQ(ends.size(), 1);
}

TEST_F(TileTest, OnlyAChangeAsksForAFrame)
{
    TileMesh& mesh = tile(15)->tile3D;
    mesh.moveAndTransform({.x = 10, .duration = 0.1});
    // The move lasts 100 ms. Requests up to 50 ms are taken away, so the one found at 70 ms comes
    // from the move still running. At 170 ms it is over, and the last request is cleared before
    // the long rest.
    Scheduler::advance(50);
    Repaint::take();
    Scheduler::advance(20);
    EXPECT_TRUE(Repaint::take());
    Scheduler::advance(100);
    Repaint::take();
    Scheduler::advance(5000);
    EXPECT_FALSE(Repaint::take());
}

}
