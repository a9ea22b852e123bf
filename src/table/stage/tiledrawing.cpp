#include "table/stage/tiledrawing.h"

#include "table/stage/stagepose.h"
#include "table/stage/tableground.h"
#include "table/tiles/geometrypack.h"

namespace mj {

using Entry = QQuick3DInstancing::InstanceTableEntry;

/// The lamp hangs high behind the viewer: no shadow falls in front of a tile, where it would seem to hover.
static constexpr float LampHeight = 1400;
static constexpr float LampBehind = 700;
/// How far the edge of a shadow spreads on the table, and the more the higher the tile.
static constexpr float Softness = 6;
static constexpr float SoftnessPerHeight = 0.35f;

/// Light goes through translucent tiles.
static constexpr float GlassShadow = 0.4f;

/// No light falls through a narrower gap between two tiles.
static constexpr float WidestJoint = 1.5f;

/// A tile in the frame of the drawing: its middle and the halves of its edges.
struct Box {
    QVector3D middle;
    QVector3D edges[3];

    explicit Box(const TilePosition& at)
    {
        const StagePose pose = StagePose::of({at.x, at.y, at.z}, {at.xRotation, at.yRotation, at.zRotation});
        middle = pose.position;
        const float half = float(at.scale) / 2;
        edges[0] = pose.rotation * QVector3D(float(Tile3D::WIDTH) * half, 0, 0);
        edges[1] = pose.rotation * QVector3D(0, float(Tile3D::HEIGHT) * half, 0);
        edges[2] = pose.rotation * QVector3D(0, 0, float(Tile3D::DEPTH) * half);
    }

    /// From the middle to its end in a direction.
    float reach(const QVector3D& direction) const
    {
        float sum = 0;
        for (const QVector3D& edge : edges)
            sum += std::abs(QVector3D::dotProduct(edge, direction));
        return sum;
    }

    /// Grows by a box that continues it sideways, as in a hand or the wall.
    bool takeIn(const Box& next)
    {
        if (!isSame(edges[1], next.edges[1]) || !isSame(edges[2], next.edges[2])) return false;
        const QVector3D along = edges[0].normalized();
        const float distance = QVector3D::dotProduct(next.middle - middle, along);
        const float own = edges[0].length(), other = next.edges[0].length();
        if (!isSame(middle + along * distance, next.middle) || std::abs(distance) > own + other + WidestJoint)
            return false;
        const float from = std::min(-own, distance - other), to = std::max(own, distance + other);
        middle += along * (from + to) / 2;
        edges[0] = along * (to - from) / 2;
        return true;
    }

private:
    static bool isSame(const QVector3D& a, const QVector3D& b) { return (a - b).lengthSquared() < 0.01f; }
};

/// Swept tiles can be seen in the opening in the middle; all others under the table are put away.
static bool isInOpening(const QVector3D& at)
{
    return std::max(std::abs(at.x()), std::abs(at.z())) < TableGround::MiddleEdge;
}

static float brightness(TileMesh::BlendMode mode)
{
    switch (mode) {
    case TileMesh::BlendMode::Multiply:
        return 0.72f;
    case TileMesh::BlendMode::Additive:
        return 1.2f;
    default:
        return 1;
    }
}

/// Ivory is too light to take more colour, so a tint takes the other colours away: enough to be told at a
/// glance, and so little that the face still reads. A grey has no hue to help it and has to be stronger.
static QVector3D filterOf(const TileMesh::Tint& tint)
{
    const QVector3D colour(float(tint.red), float(tint.green), float(tint.blue));
    const auto most = float(std::max({tint.red, tint.green, tint.blue, 0}));
    const bool isGrey = tint.red == tint.green && tint.green == tint.blue;
    return (colour - QVector3D(most, most, most)).normalized() * (isGrey ? 0.52f : 0.28f);
}

static Entry place(const QVector3D (&axes)[3], const QVector3D& at)
{
    return {{axes[0].x(), axes[1].x(), axes[2].x(), at.x()},
            {axes[0].y(), axes[1].y(), axes[2].y(), at.y()},
            {axes[0].z(), axes[1].z(), axes[2].z(), at.z()},
            {},
            {}};
}

static Entry tileEntry(const Box& box, const TilePosition& at)
{
    QVector3D axes[3];
    for (int i = 0; i < 3; ++i)
        axes[i] = box.edges[i].normalized() * float(at.scale);
    return place(axes, box.middle);
}

static QVector4D area(const QRectF& part)
{
    return {float(part.x()), float(part.y()), float(part.width()), float(part.height())};
}

static Entry shadowOf(const Box& box, const QVector3D& underLamp)
{
    const QVector3D up(0, 1, 0);
    const float height = box.reach(up);
    const float lift = std::max(0.0f, box.middle.y() - height);
    const float top = box.middle.y() + height;

    // The tile's outline on the table, along its straightest edge.
    QVector3D along;
    for (const QVector3D& edge : box.edges) {
        const QVector3D flat(edge.x(), 0, edge.z());
        if (flat.length() / edge.length() > along.length()) along = flat / edge.length();
    }
    along.normalize();
    const QVector3D across(-along.z(), 0, along.x());
    const QVector3D away =
        (QVector3D(box.middle.x(), 0, box.middle.z()) - underLamp) * ((lift + top) / 2 / LampHeight);
    const float softness = Softness + lift * SoftnessPerHeight;
    const float length = box.reach(along) + std::abs(QVector3D::dotProduct(away, along)) / 2;
    const float width = box.reach(across) + std::abs(QVector3D::dotProduct(away, across)) / 2;

    Entry entry = place({along * (length + softness), up, across * (width + softness)},
                        {box.middle.x() + away.x(), 0, box.middle.z() + away.z()});
    entry.color = {0, 0, 0, 1 / (1 + lift / 50)};
    entry.instanceData = {length, width, softness, 0};
    return entry;
}

/// What a nearer tile covers is then never painted.
static void sortNearestFirst(TileInstances::Entries& entries, const QVector3D& eye)
{
    std::ranges::sort(entries, {}, [&](const Entry& entry) {
        return (QVector3D(entry.row0.w(), entry.row1.w(), entry.row2.w()) - eye).lengthSquared();
    });
}

/// A row casts one shadow: those of its tiles would overlap, and what costs is the area filled.
static void addToRows(std::vector<Box>& rows, Box box)
{
    // A tile may close the gap between two rows.
    std::erase_if(rows, [&](const Box& row) { return box.takeIn(row); });
    rows.push_back(box);
}

TileDrawing::TileDrawing()
{
    m_shadowShape.setGeometry({.vertices = {{-1, 0, 1, 0, 1, 0, -1, -1},
                                            {1, 0, 1, 0, 1, 0, 1, -1},
                                            {1, 0, -1, 0, 1, 0, 1, 1},
                                            {-1, 0, -1, 0, 1, 0, -1, 1}},
                               .indexes = {0, 1, 2, 0, 2, 3}});
    // A frame with a shape that was never given ends the program.
    takeShape(TileGeometryType::MOBILE_CLASSIC);
}

void TileDrawing::takeShape(int geometryType)
{
    if (std::exchange(m_shape, geometryType) == geometryType) return;
    const bool japanese = TileGeometryType::isJapanese(geometryType);
    m_bodyShape.setGeometry(japanese ? GeometryPack::tileJMBody : GeometryPack::tileClassicBody);
    m_faceShape.setGeometry(japanese ? GeometryPack::tileJMFace : GeometryPack::tileClassicFace);
}

void TileDrawing::rehearse()
{
    for (TileInstances* instances : {&m_bodies, &m_faces, &m_shadows})
        instances->setEntries({Entry{}});
}

void TileDrawing::follow(const TileRow& tiles, const QVector3D& eye, double lightOnDiscards)
{
    TileInstances::Entries bodies, faces, glassBodies, glassFaces, shadows;
    std::vector<Box> rows;
    if (!tiles.isEmpty()) takeShape(tiles.first()->tile3D.shape);
    const QVector3D underLamp = QVector3D(eye.x(), 0, eye.z()).normalized() * LampBehind;
    for (const GameTile* tile : tiles) {
        const TileMesh& mesh = tile->tile3D;
        if (!mesh.isVisible()) continue;
        const TilePosition& at = mesh.position();
        const Box box(at);
        const bool isUnder = box.middle.y() + box.reach({0, 1, 0}) < 0;
        if (isUnder && !isInOpening(box.middle)) continue;

        const bool isGlass = mesh.tileType() == "washizu";
        Entry face = tileEntry(box, at);
        const double light = GTile::TYPES::DISCARD == tile->type() ? lightOnDiscards : 1;
        face.color = {filterOf(mesh.tint()), float(light) * brightness(mesh.blendMode())};
        Entry body = face;
        face.instanceData = area(mesh.faceArea());
        if (!isGlass) body.instanceData = area(mesh.backArea());

        if (isGlass)
            glassFaces << face;
        else if (QVector3D::dotProduct(box.edges[2], eye - box.middle - box.edges[2]) > 0)
            faces << face;
        (isGlass ? glassBodies : bodies) << body;
        // In the wall, the lower tile casts the shadow of both.
        const bool isOnTop = GTile::TYPES::WALL == tile->type() && at.y > Tile3D::DEPTH * at.scale;
        if (box.middle.y() < 0 || isOnTop) continue;
        if (isGlass) {
            shadows << shadowOf(box, underLamp);
            shadows.last().color *= GlassShadow;
        } else {
            addToRows(rows, box);
        }
    }
    for (const Box& row : rows)
        shadows << shadowOf(row, underLamp);
    sortNearestFirst(bodies, eye);
    sortNearestFirst(faces, eye);
    m_bodies.setEntries(bodies);
    m_faces.setEntries(faces);
    m_glassBodies.setEntries(glassBodies);
    m_glassFaces.setEntries(glassFaces);
    m_shadows.setEntries(shadows);
}

}
