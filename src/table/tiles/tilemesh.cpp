/*
 * Keeps the drawn state of a tile and requests a repaint when it changes. Moves come in through
 * moveAndTransform(), which writes the pose at once or lets a tween write it, and notes target,
 * slide and arrival for later questions such as isHeadingFor() and slidLately(). Identity, style
 * and theme come in through changeTile() and updateTexture(), which look up the matching areas in
 * the shared atlas of TexturePack.
 */
#include "table/tiles/tilemesh.h"

#include "base/log.h"
#include "base/mathutil.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/repaint.h"
#include "table/space/rotation.h"
#include "table/tiles/gametile.h"
#include "table/tiles/texturepack.h"

namespace mj {

/// The height of an arc's control point.
static constexpr double ArcHeight = 176;
/// The screen may lag behind the scheduler by so much.
static constexpr double SlowFrameMs = 50;
static constexpr char NoFace[] = "NA";

TileMesh::TileMesh(GameTile* extra)
    : extra(extra)
    , shape(geometryType)
{
    updateTexture();
}

void TileMesh::setPosition(const TilePosition& position)
{
    m_position = position;
    Repaint::request();
}

void TileMesh::setVisible(bool visible)
{
    if (std::exchange(m_visible, visible) != visible) Repaint::request();
}

bool TileMesh::isHeadingFor(const MntParams& move) const
{
    // Exact comparison works since m_target holds the numbers of the last move unchanged, Keep
    // included. Duration, delay and ease do not count.
    const TilePosition& to = m_target;
    return std::tie(to.x, to.y, to.z, to.xRotation, to.yRotation, to.zRotation, to.scale) ==
               std::tie(move.x, move.y, move.z, move.rx, move.ry, move.rz, move.scale) &&
           Tween::isRunning(this);
}

std::optional<double> TileMesh::slidLately() const
{
    if (!m_slide) return {};
    // Progress of the slide at the moment that the eye reacts to, which lies EyeMs and one slow
    // frame back. The clamp gives 0 before the slide began and 1 after its end.
    const double seen = (Scheduler::now() - Arrival::EyeMs - SlowFrameMs - m_slide->begin) / m_slide->ms;
    const double way = TweenOptions().ease.valueForProgress(std::clamp(seen, 0.0, 1.0));
    // If the tile is at 80 now and was at 30 at that moment, the answer is 50.
    return m_position.x - std::lerp(m_slide->from, m_slide->to, way);
}

void TileMesh::moveAndTransform(const MntParams& move)
{
    const bool isAtOnce = move.immediate || disableAnimation;
    m_slide.reset();
    // Only a shift across the table by more than half a tile's width, 11 units at a width of 22,
    // counts as a new place; height and angles do not matter.
    if (move.x != MntParams::Keep && move.z != MntParams::Keep &&
        std::hypot(move.x - m_position.x, move.z - m_position.z) > Tile3D::WIDTH / 2) {
        const bool staysInRow = std::abs(move.z - m_position.z) < 1 && !move.needYMult;
        // slidLately() recomputes the way with the default ease and without a delay, so only such
        // tweens are noted. isSeen() is asked before arrival.begin() below, so it speaks of the
        // place the tile is leaving.
        if (staysInRow && arrival.isSeen() && !isAtOnce && !move.ease && move.delay == 0)
            m_slide = Slide{m_position.x, move.x, Scheduler::now(), move.duration * 1000};
        // In milliseconds: a delay of 0.1 and a duration of 0.3 give 400.
        arrival.begin(isAtOnce ? 0 : (move.delay + move.duration) * 1000);
    }
    m_isArc = move.needYMult;
    m_target = {move.x, move.y, move.z, move.rx, move.ry, move.rz, move.scale};
    // The scale is never tweened; it jumps even when the rest glides.
    if (move.scale != MntParams::Keep) m_position.scale = move.scale;
    Repaint::request();

    // x, y and z have to come first and in this order, since the arc pairs the first three entries
    // with its controls by index.
    const std::pair<double*, double> values[] = {
        {&m_position.x, move.x},          {&m_position.y, move.y},          {&m_position.z, move.z},
        {&m_position.xRotation, move.rx}, {&m_position.yRotation, move.ry}, {&m_position.zRotation, move.rz}};

    if (isAtOnce) {
        for (const auto& [value, to] : values)
            if (to != MntParams::Keep) *value = to;
        if (move.moveUp == MntParams::Keep) return;
        // Taken after the new angles are set, so the shift follows the up axis of the new pose.
        // With no rotation, a moveUp of 5 just adds 5 to y.
        const auto up = Rotation::of(m_position.xRotation, m_position.yRotation, m_position.zRotation) *
                        Rotation::Vector{0, move.moveUp, 0};
        m_position.x += up.x;
        m_position.y += up.y;
        m_position.z += up.z;
        return;
    }

    const bool arc = move.needYMult;
    // The control point stands high over the goal, so the tile comes down on it from above. This
    // is why an arc needs x and z.
    const double controls[] = {double(toInt(move.x)), ArcHeight, double(toInt(move.z))};
    std::vector<TweenValue> tweened;
    for (size_t i = 0; i < std::size(values); ++i) {
        const auto& [value, to] = values[i];
        if (to == MntParams::Keep) continue;
        // Values without a control go straight, as the rotations do even on an arc.
        tweened.emplace_back(value, to, arc && i < 3 ? std::vector{controls[i]} : std::vector<double>());
    }
    TweenOptions options{.delay = move.delay, .overwrite = move.overwrite};
    if (move.ease) options.ease = *move.ease;
    // The tween writes into m_position directly, past setPosition(), so it has to request the
    // repaints itself.
    options.onUpdate = [] { Repaint::request(); };
    if (arc)
        options.onComplete = [this] {
            // Read when the arc ends, so the event carries the place that was reached.
            const QVariantMap data{{"x", m_position.x},
                                   {"y", m_position.y},
                                   {"z", m_position.z},
                                   {"tileId", m_identity.fullId()},
                                   {"gametile", QVariant::fromValue(extra)}};
            dispatch(ActionEvent(ActionEvent::ACTION, TWEEN_COMPLETE, data, true, true));
        };
    Tween::to(this, move.duration, std::move(tweened), std::move(options));
}

void TileMesh::changeTile(const TileData& identity)
{
    m_identity = identity;
    // The identity decides the body again, so what setTileType() had set is lost.
    m_washizu = identity.isWashizu();
    m_face = faceRegion(identity, tileStyle);
    if (const TextureAtlas& atlas = TexturePack::fAtlas; !atlas.isEmpty()) {
        if (!atlas.has(m_face)) {
            Log::warn("TileMesh", "changeTile(): no picture " + m_face);
            // The atlas has to contain this fallback, as part() throws for an unknown name.
            m_face = NoFace;
        }
        m_faceArea = atlas.part(m_face);
        // Who looks at a covered tile from its front sees its back all the same.
        if (identity.id() == GTile::CLOSED) {
            // Cuts a piece out of the back's picture, from 44 to 82 percent across and 4 to 96
            // percent down. A skin at 0.5, 0 with the size 0.1 by 0.2 gives 0.544, 0.008, 0.038,
            // 0.184.
            const QRectF skin = atlas.part("tileBack_" + QString::number(tileTheme));
            m_faceArea = {skin.x() + skin.width() * 0.44, skin.y() + skin.height() * 0.04,
                          skin.width() * 0.38, skin.height() * 0.92};
        }
    }
    Repaint::request();
}

void TileMesh::updateTexture()
{
    // The same identity again, to look up its face in the current style. Before the atlas is
    // loaded both areas stay as they are, so tiles made earlier need another call afterwards.
    changeTile(m_identity);
    if (!TexturePack::fAtlas.isEmpty())
        m_backArea = TexturePack::fAtlas.part("tileBack_" + QString::number(tileTheme));
}

QString TileMesh::faceRegion(const TileData& identity, int style)
{
    // A defined joker carries the id of the tile it stands for; only the state tells that it is a
    // joker.
    const bool showsJoker = useJokerImageForDefinedTiles && identity.state() == GTile::STATES::DEFINED_JOKER;
    const int id = showsJoker ? Tiles::JOKER : identity.id();
    if (id == GTile::CLOSED || id == GTile::BLANK) return NoFace;

    const auto set = [&]() -> QString {
        switch (style) {
        case Enum::TileStyle::CLASSIC:
            return "bcs";
        case Enum::TileStyle::JAPANESE:
            return "bjm";
        case Enum::TileStyle::AMERICAN:
            // 11, 41 to 59 and all above 70 have American pictures; the rest borrow the classic
            // ones.
            return id == 11 || (id > 40 && id < 60) || id > 70 ? "bam" : "bcs";
        case Enum::TileStyle::TOURNAMENT:
            return id == Tiles::JOKER ? "bcs" : "bts";
        default:
            return id == Tiles::JOKER ? "bcs" : "bbn";
        }
    };
    // Id 15 as a red five in the classic style gives "bcs15red".
    return set() + QString::number(id) + (identity.isRedFive() ? "red" : "");
}

void TileMesh::setTileType(const QString& type)
{
    // Holds until the next changeTile() or updateTexture().
    m_washizu = type == "washizu";
    Repaint::request();
}

void TileMesh::changeTileColor(int red, int green, int blue)
{
    m_tint = {red, green, blue};
    Repaint::request();
}

void TileMesh::setBlendMode(BlendMode mode)
{
    if (std::exchange(m_blendMode, mode) != mode) Repaint::request();
}

void TileMesh::setEffectType(const QString& type)
{
    if (m_effectType == type) return;
    m_effectType = type;
    Repaint::request();
}

}
