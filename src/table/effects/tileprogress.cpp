/*
 * Draws the time left to claim a tile in two ways: as a glow with swirls that goes from yellow to
 * red, and as eight coloured spheres of which one is lit at a time. In both, setMoveTimer first
 * ends the countdown before it, and a value below 1 leaves it ended. The countdown runs whether or
 * not it is shown, so setIsShown may come at any point of it.
 */
#include "table/effects/tileprogress.h"

#include "table/discards/discards.h"
#include "table/space/repaint.h"
#include "table/tiles/tile3d.h"

namespace mj {

// The whirl

static constexpr double WarningSeconds = 3.5;

TileProgressTurbillon::TileProgressTurbillon()
{
    position.y = 2;
    visible = false;
}

void TileProgressTurbillon::setMoveTimer(int seconds)
{
    hide();
    setColor(0xFFFF00);
    if (seconds < 1) return;
    start();
    // The rest of the time is red: of 10 seconds the last 3.5, after a wait of 6500 ms, and of 3
    // seconds all, since the wait is held at 0.
    m_warning = Scheduler::after(this, std::max(seconds - WarningSeconds, 0.0) * 1000,
                                 [this] { setColor(0xFF0000); });
}

void TileProgressTurbillon::setIsShown(bool on)
{
    if (on == visible) return;
    setVisible(on);
    on ? start() : stop();
}

void TileProgressTurbillon::hide()
{
    setVisible(false);
    stop();
    // An old warning left running would turn the next countdown red too early.
    Scheduler::cancel(std::exchange(m_warning, 0));
}

void TileProgressTurbillon::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    // The tile is still on its way.
    if (age < Discards::SPD) return;
    // A steady light, by which it is found among the others.
    canvas.lying(Spark::Glow, position, 130, {m_color, std::min((age - Discards::SPD) * 3, 0.75)});
    const double time = age - 2 * Discards::SPD;
    if (time < 0) return;
    for (int i = 0; i < 8; ++i) {
        // Each swirl repeats its life every 2 to 3 seconds, at its own pace, so the eight do not
        // pulse together.
        const double life = std::fmod(time / random(2, 3), 1);
        const double size = 40 * random(1.3, 1.5) * (1 + 0.49 * life);
        const double turn = random(0, 360);
        canvas.lying(Spark::Swirl, position, size,
                     {m_color, along(life, {{0, 0.05}, {0.1, 0.5}, {0.32, 0.3}, {1, 0}}) * 2},
                     turn + 360 * time / random(3, 6));
    }
}

// The spheres

struct Bubble {
    /// In halves of the tile.
    int x, z;
    unsigned color;
};
static constexpr Bubble Bubbles[] = {{0, 1, 0x01FF4C},  {1, 1, 0xADFF00},  {1, 0, 0xFFFC01},
                                     {1, -1, 0xFFC700}, {0, -1, 0xFF9B01}, {-1, -1, 0xFF4E02},
                                     {-1, 0, 0xE30504}, {-1, 1, 0xE20401}};

void TileProgressBubbles::setMoveTimer(int seconds)
{
    stopMoveTimer();
    // m_isShown is left alone here, so a countdown that is restarted while shown comes back with
    // its ticks.
    m_lit = -1;
    m_ticks = 0;
    if (seconds < 1) return;
    // One second has no steps to count: its one tick lights the last sphere.
    const int count = std::max(seconds - 1, 1);
    m_moveTimer =
        Scheduler::every(this, 1000, [this, count] { showProgress(double(++m_ticks) / count); }, count);
}

void TileProgressBubbles::showProgress(double progress)
{
    // With 10 seconds count is 9: the first tick gives ceil(8 / 9) - 1 = 0, the ninth gives 7, the
    // last sphere, a second before the end.
    m_lit = int(std::ceil(progress * std::size(Bubbles))) - 1;
    setVisible(m_isShown && progress > 0.1);
}

void TileProgressBubbles::stopMoveTimer()
{
    Scheduler::cancel(std::exchange(m_moveTimer, 0));
    setVisible(false);
}

void TileProgressBubbles::setIsShown(bool on)
{
    if (std::exchange(m_isShown, on) != on) setVisible(on);
}

void TileProgressBubbles::hide()
{
    m_isShown = false;
    setMoveTimer(0);
}

void TileProgressBubbles::setVisible(bool on)
{
    if (std::exchange(visible, on) || on) Repaint::request();
}

void TileProgressBubbles::moveTo(double x, double z, double turn)
{
    position = {x, Tile3D::DEPTH + 4, z};
    rotationY = turn;
    if (visible) Repaint::request();
}

void TileProgressBubbles::draw(EffectCanvas& canvas) const
{
    if (!visible) return;
    for (int i = 0; i < int(std::size(Bubbles)); ++i) {
        // Until the first tick m_lit is -1 and all eight are drawn.
        if (m_lit >= 0 && i != m_lit) continue;
        const Bubble& bubble = Bubbles[i];
        const Point3D half{bubble.x * Tile3D::WIDTH / 2, 0, bubble.z * Tile3D::HEIGHT / 2};
        const Point3D at = position + Rotation::aboutY(rotationY) * half * Discards::SCALE;
        // A dark rim sets it off against the ivory.
        canvas.facing(Spark::Ball, at, 10, {.color = 0x101010, .opacity = 0.7, .onTop = true});
        canvas.facing(Spark::Ball, at, 8, {.color = bubble.color, .opacity = 0.9, .onTop = true});
    }
}

}
