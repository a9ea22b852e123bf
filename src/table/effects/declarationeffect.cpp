/*
 * Shows a word that pops up, swells and shrinks while a white echo grows out of it, over a short
 * burst of rays. show() sets the word and restarts the effect, and drawAt() derives everything
 * from the age alone, through the curves of lookAt().
 */
#include "table/effects/declarationeffect.h"

namespace mj {

static constexpr double DeclarationSeconds = 1.5;
static constexpr int SplashRays = 128;

DeclarationEffect::Look DeclarationEffect::lookAt(double progress)
{
    return {along(progress, {{0, 0.2}, {0.04, 1}, {0.4, 0.95}, {0.46, 1.2}, {0.54, 0.6}, {1, 0.6}}),
            along(progress, {{0, 0}, {0.04, 1}, {0.9, 1}, {1, 0}}),
            along(progress, {{0.46, 0}, {0.54, 1}, {0.9, 1.5}, {1, 2}}),
            along(progress, {{0.4, 0}, {0.46, 0.08}, {0.54, 0.16}, {0.9, 0.1}, {1, 0}})};
}

DeclarationEffect::DeclarationEffect()
    : Particles(DeclarationSeconds)
{
}

void DeclarationEffect::show(const QString& text, unsigned color)
{
    m_word.setText(text);
    m_word.tint = color;
    restart();
}

void DeclarationEffect::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    // Fast at first and slow at the end: at half the time, 0.75 seconds, the progress is already 1
    // - 0.25 = 0.75. The word shrinks between about 0.4 and 0.48 seconds and begins to fade after
    // about 1.03.
    const Look look = lookAt(1 - std::pow(1 - age / DeclarationSeconds, 2));
    const auto word = [&](double size) {
        return m_word.sprite(position, canvas.right() * size, canvas.up() * size);
    };
    Sprite echo = word(look.echoScale);
    echo.ink = {0xFFFFFF, look.echoAlpha, 1, true};
    Sprite text = word(look.textScale);
    text.ink.opacity = look.textAlpha;

    // From back to front, as later sprites cover earlier ones.
    drawSplash(canvas, age, random);
    canvas.add(echo);
    canvas.add(text);
}

void DeclarationEffect::drawSplash(EffectCanvas& canvas, double age, Scatter& random) const
{
    // Thin rays: sheets of light of that reach would wash the table out and double the time of a frame.
    for (int i = 0; i < SplashRays; ++i) {
        // Rays start after 0.1 seconds and last 0.1 to 0.3, so the burst is over by 0.4.
        const double life = (age - 0.1) / random(0.1, 0.3);
        const Point3D round = Rotation::aboutZ(random(0, 360)) * Point3D{1, 0, 0};
        const Point3D way =
            (canvas.right() * round.x + canvas.up() * (round.y * 0.6)) * (random(25, 51) * (3 + life));
        // With a reach of 40 a ray spans 36 to 120 at its start and 48 to 160 at its end.
        canvas.streak(Spark::Ray, position + way * 0.3, position + way, 4,
                      {Glint::Pale, along(life, {{0, 0}, {0.2, 0.5}, {0.6, 0.5}, {1, 0}}), 1, true});
    }
}

}
