/*
 * Draws columns of light behind a tile, rings that spread around it and stars that rise from its
 * foot. The look follows from the age of the run and the seeded numbers, with no state of its own.
 * The curves of along() are 0 outside their range, which hides a part before its start and after
 * its end.
 */
#include "table/effects/mjtileeffect.h"

namespace mj {

static constexpr double ColumnSeconds = 1.4;
static constexpr double HaloSeconds = 1.6;
static constexpr double MotesSeconds = 2.2;
/// The light stands this far behind the tile, which so stays readable.
static constexpr double BehindTile = 26;

MjTileEffect::MjTileEffect()
    : Particles(MotesSeconds)
{
}

void MjTileEffect::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    const Point3D away = normalized({position.x - canvas.eye().x, 0, position.z - canvas.eye().z});
    const Point3D foot = position + away * BehindTile;
    const auto column = [&](double width, double height, double seconds, unsigned color, double opacity) {
        const double life = age / seconds;
        const double grown = along(life, {{0, 0.2}, {0.25, 1}, {1, 1}});
        canvas.streak(Spark::Ray, foot, foot + Point3D{0, height * scale * grown, 0}, width * scale,
                      {color, opacity * along(life, {{0, 0}, {0.15, 1}, {0.5, 1}, {1, 0}}), 0.7});
    };
    column(400, 1400, HaloSeconds, Glint::Amber, 0.4);
    column(200, 1400, HaloSeconds, Glint::Gold, 0.4);
    column(80, 2000, ColumnSeconds, Glint::Pale, 0.6);

    for (const double delay : {0.0, 0.35}) {
        const double life = (age - delay) / 1.2;
        canvas.lying(Spark::Ring, position, (160 + 520 * life) * scale,
                     {Glint::Gold, along(life, {{0, 0}, {0.15, 0.9}, {1, 0}}), 0.6});
    }
    // A star starts between 0 and 0.9 seconds and lives 1.3, so the last is gone at 2.2, when the
    // run ends. The count of numbers drawn must not depend on age, or the later stars would jump
    // between frames.
    for (int i = 0; i < 28; ++i) {
        const double life = (age - random(0, MotesSeconds - 1.3)) / 1.3;
        const Point3D way = canvas.right() * random(-130, 130) + Point3D{0, 120 + random(300, 700) * life, 0};
        canvas.facing(Spark::Star, foot + way * scale, random(36, 72) * scale,
                      {Glint::Pale, along(life, {{0, 0}, {0.2, 1}, {1, 0}}), 0.7});
    }
}

}
