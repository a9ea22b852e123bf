/*
 * Makes marked tiles glow and sends wisps of light up round them, in bursts set off by a timer.
 * Each tick collects the tiles that are marked at that moment and restarts the clock if there are
 * some; drawAt then follows their present positions for the 3 seconds of a burst. Whether a tile
 * is lit is asked again in each drawing, so one that loses its effect or is hidden goes dark at
 * once.
 */
#include "table/effects/windparticles.h"

#include "table/tiles/gametile.h"

namespace mj {

static constexpr double WindTickMs = 8000;
/// Each ring starts within the first time and lives for the second.
static constexpr double WindStagger = 1.2;
static constexpr double WindLife = 1.8;
static constexpr int WindRings = 6;
static constexpr int WispsPerRing = 3;

static bool isMarked(const TileMesh* tile)
{
    return tile && tile->isVisible() && !tile->effectType().isEmpty();
}

WindParticles::WindParticles(std::function<TileRow()> tiles)
    : Particles(WindStagger + WindLife)
    , m_etimer(this, WindTickMs, [this, tiles = std::move(tiles)] { burst(tiles()); })
{
}

void WindParticles::stopTicking()
{
    m_etimer.stop();
    stop();
}

bool WindParticles::isLit(const TileMesh* tile) const
{
    // Only the concealed tiles of the south side are spared; its other tiles are still lit.
    return isMarked(tile) && !(sparesOwnHand && tile->extra && tile->extra->side == Enum::Side::SOUTH &&
                               tile->extra->type() == GTile::TYPES::CONCEALED);
}

void WindParticles::burst(const TileRow& tiles)
{
    m_marked.clear();
    for (GameTile* tile : tiles)
        if (isMarked(&tile->tile3D)) m_marked << &tile->tile3D;
    if (!m_marked.isEmpty()) restart();
}

void WindParticles::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    for (const TileMesh* tile : m_marked) {
        // A tile may be deleted during the burst; its pointer is then null and a default position
        // stands in, unlit.
        const TilePosition at = tile ? tile->position() : TilePosition();
        const Rotation turn = Rotation::of(at.xRotation, at.yRotation, at.zRotation);
        const auto onTile = [&](const Point3D& own) {
            return Point3D{at.x, at.y, at.z} + turn * own * at.scale;
        };
        if (isLit(tile))
            canvas.facing(Spark::Glow, onTile({0, Tile3D::HEIGHT * 0.45, 2}), 44 * at.scale,
                          {Glint::Gold, along(age, {{0, 0}, {1, 0.85}, {2, 0.85}, {3, 0}}), 0.2});
        for (int ring = 0; ring < WindRings; ++ring) {
            const double time = age - random(0, WindStagger);
            const double height = 16 * random(0.5, 1);
            const double angle = random(0, 360) + 180 * time;
            // The skip comes after the three random draws, so an unlit tile uses up as many as a
            // lit one and the rings of the tiles after it do not change.
            if (!isLit(tile)) continue;
            const double opacity = along(time / WindLife, {{0, 0}, {0.4, 0.8}, {1, 0}});
            // It starts at the lower edge of the tile and rises by 16 a second, almost 29 in the
            // life of a ring.
            const double foot = 16 * time - Tile3D::HEIGHT / 2;
            for (int wisp = 0; wisp < WispsPerRing; ++wisp) {
                const Rotation round = Rotation::aboutY(angle + wisp * 360.0 / WispsPerRing);
                const Point3D own = round * Point3D{11, foot, 0};
                // It is faint before the face, which has to stay readable.
                const bool isOnFace = own.z < 0 && std::abs(own.x) < 9 && own.y < Tile3D::HEIGHT / 2 - 3;
                const Ink ink{ring % 2 ? Glint::Gold : Glint::Amber, isOnFace ? opacity / 3 : opacity, 0.1};
                const Point3D from = onTile(own);
                canvas.streak(Spark::Ray, from, onTile(round * Point3D{12, foot + height, 0}), 6 * at.scale,
                              ink);
                if (wisp == 0) canvas.facing(Spark::Star, from, 11 * at.scale, ink);
            }
        }
    }
}

}
