/*
 * Builds two lists of named drawings out of glyphs, tiles, coins and panels. An entry pairs a name
 * and a size with a function that paints later, when the drawing is asked for its image. The
 * helpers for tiles, badges and piles get places on a canvas of 100 by 100, whatever size the
 * drawing has; entries that pass a fourth value paint in units of that size instead. The painting
 * functions may run on several threads after the lists are gone, so they carry copies of what they
 * need and otherwise read only constants.
 */
#include "icons.h"

#include "badges.h"
#include "birds.h"
#include "flowers.h"
#include "glyph.h"
#include "tileface.h"

#include <QLinearGradient>

namespace mj {

static const QColor orange{0xf0, 0x92, 0x2a}, warning{0xe0, 0x4a, 0x3a};

// Paints a darker tile and then an ivory one over it that is 5% shorter, so a strip of the darker
// one stays visible as the tile's thickness: 4.2 units for a height of 84. The corner radius
// follows the width, 9.24 for a width of 66. The painter is left without a pen, and paintGroup
// relies on that to draw its dots without an outline.
static void blankTile(QPainter& painter, const QRectF& area)
{
    const qreal round = area.width() * 0.14;
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0xb9, 0xa5, 0x78));
    painter.drawRoundedRect(area, round, round);
    painter.setBrush(ivory);
    painter.drawRoundedRect(area.adjusted(0, 0, 0, -area.height() * 0.05), round, round);
}

// Paints a tile face on a blank tile by scaling the face's own ground to the area. The save and
// restore pair keeps that scaling away from whatever the caller draws next, such as a badge.
static void tile(QPainter& painter, const QRectF& area, int kind)
{
    blankTile(painter, area);
    painter.save();
    // The face starts 4% in from the left and top. With 92% of the width it also ends 4% before
    // the right side, and with 90% of the height it leaves 6% below, which clears the 5% strip
    // that blankTile leaves at the bottom.
    painter.translate(area.topLeft() + QPointF(area.width(), area.height()) * 0.04);
    painter.scale(area.width() * 0.92 / TileFace::ground.width(),
                  area.height() * 0.9 / TileFace::ground.height());
    TileFace{FaceStyle::Classic, kind}.paint(painter);
    painter.restore();
}

// A group of tiles with so many dots on each, for the menu entries that pass on such a claim.
static void paintGroup(QPainter& painter, const QList<int>& dots)
{
    // Up to three tiles stand in one row, four make two rows of two, and five or six go in rows of
    // three. The list must hold at least one entry, because perRow would otherwise be 0 and the
    // next line divides by it.
    const int count = dots.size(), perRow = count > 4 ? 3 : count == 4 ? 2 : count;
    const int rows = (count + perRow - 1) / perRow;
    const qreal width = rows == 1 ? 29 : 27, height = rows == 1 ? 42 : 39;
    for (int i = 0; i < count; ++i) {
        // How many tiles this row really has, so that a short last row is centred too. With five
        // tiles, i = 3 gives qMin(3, 5 - 3) = 2, and that row starts at x = 50 - 30 + 1.5 = 21.5.
        const int inRow = qMin(perRow, count - i / perRow * perRow);
        // A step is the tile plus a gap of 3, and the 1.5 gives back half of the gap counted after
        // the last tile. Three tiles of 29 run from 3.5 to 96.5, the same margin on both sides.
        const qreal x = 50 + (i % perRow - inRow / 2.0) * (width + 3) + 1.5,
                    y = 50 + (i / perRow - rows / 2.0) * (height + 3) + 1.5;
        blankTile(painter, {x, y, width, height});
        // Has to be set again for each tile, because blankTile leaves the ivory brush behind.
        painter.setBrush(classicInk().blue);
        // The dots are spread evenly up and down from 48% of the height, a little above the middle
        // because of the strip at the bottom. Three dots on a tile 42 high sit 11.76 apart, more
        // than their diameter of 9.2, so they don't touch.
        for (int dot = 0; dot < dots[i]; ++dot)
            painter.drawEllipse(
                QPointF(x + width / 2, y + height * 0.48 + (dot - (dots[i] - 1) / 2.0) * height * 0.28), 4.6,
                4.6);
    }
}

// Puts a round sign in the lower right corner, covering 58 to 98 both ways, with the glyph's box
// centred on it. It expects the plain 100 by 100 canvas, so callers must undo their own shifts
// first.
static void badge(QPainter& painter, const QString& glyph, QColor colour)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(colour);
    painter.drawEllipse(QPointF(78, 78), 20, 20);
    paintGlyph(painter, glyph, {67, 67, 22, 22}, ivory);
}

// Each place is the upper left corner of a coin, and size is how much of the canvas the coin's own
// 100 units cover. Coins are painted in list order, so later ones lie on top of earlier ones.
static void pile(QPainter& painter, void (*coin)(QPainter&), const QList<QPointF>& places, qreal size)
{
    for (const QPointF& place : places) {
        painter.save();
        painter.translate(place);
        painter.scale(size / 100, size / 100);
        coin(painter);
        painter.restore();
    }
}

// The lowest coins come first, so that the upper ones overlap them. With coins of 46 the heap
// reaches 98 to the right (52 + 46) and 96 down (50 + 46), just inside the canvas.
static const QList<QPointF> heap{{4, 46}, {52, 46}, {28, 50}, {16, 18}, {42, 16}, {29, 2}};

void paintNoImage(QPainter& painter)
{
    // Half of the pen's width falls outside the rectangle, so the frame really covers 4 to 96.
    painter.setPen(QPen(QColor(0xa9, 0xb8, 0xae), 4));
    painter.setBrush(QColor(0x2c, 0x5c, 0x4a));
    painter.drawRoundedRect(QRectF(6, 6, 88, 88), 12, 12);
    paintGlyph(painter, "image", {26, 26, 48, 48}, {0xa9, 0xb8, 0xae});
}

QList<Drawing> icons()
{
    // A picture that is nothing but one glyph in one colour, ivory unless the entry says
    // otherwise. The name becomes the file's name, while the glyph is what paintGlyph looks up.
    struct Plain {
        QString name, glyph;
        QColor colour = ivory;
    };
    static const QList<Plain> plain{{"arrowDown", "chevron-down"},
                                    {"arrowR", "chevron-right"},
                                    {"arrowUp", "chevron-up"},
                                    {"arrowleft", "chevron-left"},
                                    {"cashierIcon", "cash-register"},
                                    {"helpIcon", "question-circle"},
                                    {"ho_Hide", "eye-slash"},
                                    {"ho_dots", "ellipsis-h"},
                                    {"ho_settings", "cog"},
                                    {"ic_menu_close_clear_cancel", "times"},
                                    {"ic_menu_preferences", "sliders-h"},
                                    {"ic_menu_refresh", "sync-alt"},
                                    {"iconTipT", "lightbulb", accent},
                                    {"iconTipC", "comments", accent},
                                    {"iconTipA", "bullhorn", accent},
                                    {"icon_inboxmessage", "envelope"},
                                    {"keyb", "keyboard"},
                                    {"kubok", "trophy", gold.middle},
                                    {"optionsList", "list-ul"},
                                    {"page", "file-alt"},
                                    {"points", "star", gold.middle},
                                    {"gameItem3_1", "coffee", orange},
                                    {"gameItem3_2", "clock", orange},
                                    {"gameItem3_3", "microphone", orange},
                                    {"gameItem3_4", "eye", orange},
                                    {"rlm_default", "hand-paper"},
                                    {"rlm_leave", "sign-out-alt"},
                                    {"rlm_passall", "forward"},
                                    {"rlm_right", "arrow-right"},
                                    {"rlm_sort", "sort-amount-down"},
                                    {"rlm_voice", "volume-up"},
                                    {"rotHandL", "undo-alt"},
                                    {"rotHandR", "redo-alt"}};
    const QSizeF menu(32, 32), large(64, 64);
    QList<Drawing> list;
    // The entry is captured as a copy, so the function doesn't depend on the loop's reference.
    for (const Plain& icon : plain)
        list << Drawing{icon.name, menu,
                        [icon](QPainter& p) { paintGlyph(p, icon.glyph, {12, 12, 76, 76}, icon.colour); }};
    list << Drawing{
        "person_orange", {16, 16}, [](QPainter& p) { paintGlyph(p, "user", {8, 6, 84, 88}, orange); }};

    const std::pair<QString, QList<int>> groups[] = {{"rlm_ichow", {1, 2, 3}},
                                                     {"rlm_ipung", {2, 2, 2}},
                                                     {"rlm_ikong", {2, 2, 2, 2}},
                                                     {"rlm_iquint", {2, 2, 2, 2, 2}},
                                                     {"rlm_isixtet", {2, 2, 2, 2, 2, 2}}};
    // The binding is copied into a capture of its own, since C++17 doesn't let a lambda capture a
    // structured binding by its name.
    for (const auto& [name, dots] : groups)
        list << Drawing{name, menu, [dots = dots](QPainter& p) {
                            p.save();
                            // Lifts the group to make room for the badge: a single row moves from
                            // 29 to 71 up to 20 to 62. The shift has to be restored before the
                            // badge is drawn, or the badge would move as well.
                            p.translate(0, -9);
                            paintGroup(p, dots);
                            p.restore();
                            badge(p, "forward", warning);
                        }};
    // The place of a tile that stands alone, centred on the canvas: 17 units are free on the left
    // and right, 8 above and below.
    const QRectF single(17, 8, 66, 84);
    list << Drawing{"rlm_ijoker", menu, [=](QPainter& p) {
                        tile(p, single, 81);
                        badge(p, "forward", warning);
                    }};
    struct TileIcon {
        QString name;
        int kind;
        QString glyph;
        QColor colour;
    };
    // This list lives only as long as the loop, so the lambda's capture by value is needed: it
    // copies the whole entry together with the tile's place.
    for (const TileIcon& icon : {TileIcon{"joker", 81, {}, {}},
                                 {"flower", 61, {}, {}},
                                 {"ho_Joker", 81, {}, {}},
                                 {"ho_StealJoker", 81, "exchange-alt", felt},
                                 {"ho_DeadHand", 42, "skull", warning},
                                 {"falseMahjong", 42, "times", warning},
                                 {"furiten", 42, "ban", warning}})
        list << Drawing{icon.name, menu, [=](QPainter& p) {
                            tile(p, single, icon.kind);
                            // An entry without a glyph shows the bare tile, and its unset colour
                            // is never read.
                            if (!icon.glyph.isEmpty()) badge(p, icon.glyph, icon.colour);
                        }};

    // The ways on from the lobby: tiles, each with its sign painted on it.
    list << Drawing{"signSchool", large, [=](QPainter& p) { tile(p, single, 61); }};
    list << Drawing{"signFun", large, [=](QPainter& p) { tile(p, single, 31); }};
    for (const auto& [name, glyph, colour] : {std::tuple("signMine", "user", classicInk().blue),
                                              {"signTournaments", "trophy", classicInk().red},
                                              {"signFriends", "comments", classicInk().green}})
        list << Drawing{name, large, [=, glyph = glyph, colour = colour](QPainter& p) {
                            blankTile(p, single);
                            paintGlyph(p, glyph, {28, 26, 44, 44}, colour);
                        }};
    list << Drawing{"signCashier", large, [=](QPainter& p) {
                        blankTile(p, single);
                        // One coin of 54 at x = 23 is centred across the tile, since 23 + 27 = 50.
                        pile(p, paintGoldCoin, {{23, 21}}, 54);
                    }};

    list << Drawing{"reradeVuze", menu, paintChip};
    list << Drawing{"goldenCoin", menu, paintGoldCoin};
    // The places for each size of heap, lowest coins first as in the shared heap. When adding one,
    // keep place plus coin size within 100: the largest heap has 14 coins of 35 and its lowest one
    // ends at 65 + 35 = 100.
    const struct {
        const char* size;
        QList<QPointF> places;
        // The fuller heaps override this with smaller coins, 40 and 35, to stay on the canvas.
        qreal coin = 46;
    } heaps[] = {
        {"1", {{27, 30}}},
        {"2", {{14, 36}, {42, 20}}},
        {"3", {{6, 36}, {48, 36}, {27, 14}}},
        {"4", {{4, 46}, {52, 46}, {28, 50}, {16, 18}, {42, 16}}},
        {"", heap},
        {"6", {{0, 54}, {60, 54}, {20, 58}, {40, 58}, {8, 32}, {52, 32}, {30, 34}, {18, 10}, {42, 10}}, 40},
        {"7",
         {{0, 62},
          {64, 62},
          {16, 64},
          {48, 64},
          {32, 65},
          {8, 43},
          {56, 43},
          {24, 45},
          {40, 45},
          {16, 24},
          {48, 24},
          {32, 26},
          {24, 6},
          {40, 5}},
         35}};
    // Each heap is used twice, once with chips and once with gold coins. The loop's variable hides
    // the shared heap of the same name, and the lambdas copy it.
    for (const auto& heap : heaps) {
        list << Drawing{QString("dcLot") + heap.size, large,
                        [=](QPainter& p) { pile(p, paintChip, heap.places, heap.coin); }};
        list << Drawing{QString("gcLot") + heap.size, large,
                        [=](QPainter& p) { pile(p, paintGoldCoin, heap.places, heap.coin); }};
    }
    list << Drawing{"convertCoins", large, [](QPainter& p) {
                        pile(p, paintGoldCoin, {{2, 4}}, 52);
                        pile(p, paintChip, {{46, 44}}, 52);
                        paintGlyph(p, "share", {60, 6, 34, 34}, accent);
                        // A half turn about the middle of the canvas takes (x, y) to (100 - x, 100
                        // - y), so the same call now draws the arrow in the lower left, from 6 to
                        // 40 across and 60 to 94 down, pointing back. Nothing is drawn after it,
                        // so the turn isn't undone.
                        p.translate(100, 100);
                        p.rotate(180);
                        paintGlyph(p, "share", {60, 6, 34, 34}, accent);
                    }};
    list << Drawing{"noImage", menu, paintNoImage};
    return list;
}

static const QColor edge(0xc9, 0xa3, 0x62);

// A raised panel in the lobby's green with a thin warm edge.
static void panel(QPainter& painter, const QPainterPath& shape, bool pressed)
{
    // The gradient runs from the top to the bottom of the shape's own bounds, so panels of
    // different heights get the same shading. Pressed panels use darker greens that get lighter
    // downwards instead of darker, and the brighter accent for their edge.
    const QRectF area = shape.boundingRect();
    QLinearGradient fill(area.topLeft(), area.bottomLeft());
    fill.setColorAt(0, pressed ? QColor(0x0d, 0x38, 0x2a) : QColor(0x26, 0x72, 0x57));
    fill.setColorAt(1, pressed ? QColor(0x16, 0x50, 0x3c) : QColor(0x10, 0x42, 0x31));
    painter.setPen(QPen(pressed ? accent : edge, 1.5));
    painter.setBrush(fill);
    painter.drawPath(shape);
}

static QPainterPath rounded(const QRectF& area, qreal radius)
{
    QPainterPath shape;
    shape.addRoundedRect(area, radius, radius);
    return shape;
}

// A panel shape with one upper corner drawn in: the left one for a positive slant, the right one
// for a negative. With a width of 74, a slant of 9 starts the top side at x = 9, and -9 ends it at
// 65. The inset of 1 leaves room for the outer half of the 1.5 wide edge.
static QPainterPath tab(QSizeF size, qreal slant)
{
    QPainterPath shape(QPointF(slant > 0 ? slant : 1, 1));
    shape.lineTo(size.width() - (slant < 0 ? -slant : 1), 1);
    shape.lineTo(size.width() - 1, size.height() - 1);
    shape.lineTo(1, size.height() - 1);
    shape.closeSubpath();
    return shape;
}

// Draws a ringed ivory disc on a canvas of 500 by 500 and the art on top of it. The ring reaches
// 238 + 7 = 245 from the centre, so it stays inside. The art must come last, because the painter
// stays shifted and scaled.
static void paintLogo(QPainter& painter, const std::function<void(QPainter&)>& art)
{
    painter.setPen(QPen(accent, 14));
    painter.setBrush(ivory);
    painter.drawEllipse(QPointF(250, 250), 238, 238);
    // Art that is 400 wide and 500 high lands at 92 to 408 across and 52 to 447 down, which is the
    // middle of the disc.
    painter.translate(92, 52);
    painter.scale(0.79, 0.79);
    art(painter);
}

QList<Drawing> lobbyArt()
{
    QList<Drawing> list;
    // Passes the size a second time as the drawing's ground, so these pieces are laid out in their
    // own units and not on 100 by 100.
    auto art = [&](const QString& name, QSizeF size, const std::function<void(QPainter&)>& paint) {
        list << Drawing{name, size, paint, size};
    };
    art("lobbyMenuM", {350, 74}, [](QPainter& p) {
        // The two sides mirror each other about x = 175: 296 answers to 54, 320 to 30 and 338 to
        // 12. A change on one side needs its counterpart on the other.
        QPainterPath shape(QPointF(1, 1));
        shape.lineTo(349, 1);
        shape.cubicTo(338, 40, 320, 73, 296, 73);
        shape.lineTo(54, 73);
        shape.cubicTo(30, 73, 12, 40, 1, 1);
        panel(p, shape, false);
    });
    // A charm on a cord, of the same warm metal as the panels' edges: it can't be pressed.
    for (const QString name : {"lobbyMenuBL0", "lobbyMenuBR0"})
        art(name, {51, 40}, [](QPainter& p) {
            p.setPen(QPen(edge, 1.5));
            p.drawLine(QPointF(25.5, 0), QPointF(25.5, 8));
        });
    for (const auto& [name, glyph, slant] :
         {std::tuple("lobbyMenuBL1", "cog", 9.0), std::tuple("lobbyMenuBR1", "power-off", -9.0)})
        art(name, {74, 50}, [glyph = glyph, slant = slant](QPainter& p) {
            panel(p, tab({74, 50}, slant), false);
            paintGlyph(p, glyph, {25, 13, 24, 24}, ivory);
        });
    art("LobbyButton_up", {70, 70}, [](QPainter& p) { panel(p, rounded({1, 1, 68, 68}, 12), false); });
    art("LobbyButton_down", {70, 70}, [](QPainter& p) { panel(p, rounded({1, 1, 68, 68}, 12), true); });

    const QSizeF large(96, 96);
    // The shared heap is a constant of the file, so these lambdas can use it without capturing it.
    list << Drawing{"VodazeZoridBig", large, [](QPainter& p) { pile(p, paintChip, heap, 46); }};
    // The ending is part of the name here. The skins' suffix and ending are still added after it,
    // as in VerariZeredPNG.png_240.png.
    list << Drawing{"VerariZeredPNG.png", large, [](QPainter& p) { pile(p, paintGoldCoin, heap, 46); }};
    list << Drawing{"moneyBig.png", large, [](QPainter& p) {
                        // Counts down so that the rear note is painted first. It lies at (14, 12)
                        // and is the darkest; the front one lies at (6, 30) in the plain colour.
                        for (int i = 2; i >= 0; --i) {
                            p.setPen(QPen(QColor(0x1c, 0x50, 0x2e), 2));
                            p.setBrush(QColor(0x8c, 0xc0, 0x8a).darker(100 + i * 14));
                            p.drawRoundedRect(QRectF(6 + i * 4, 30 - i * 9, 80, 46), 5, 5);
                        }
                        p.setBrush(Qt::NoBrush);
                        // The circle and the sign are both centred on (46, 53), the middle of the
                        // front note, and must follow if that note moves.
                        p.drawEllipse(QPointF(46, 53), 17, 17);
                        p.fillPath(letters("$", {37, 40, 18, 26}), QColor(0x1c, 0x50, 0x2e));
                        pile(p, paintGoldCoin, {{62, 60}}, 36);
                    }};
    list << Drawing{"GameItemsAllIcon", large, [](QPainter& p) {
                        const QString glyphs[] = {"coffee", "clock", "microphone", "eye"};
                        for (int i = 0; i < 4; ++i) {
                            // Whole number arithmetic gives column i % 2 and row i / 2: i = 3
                            // lands at (52, 52) and ends at 96, so the margin of 4 is the same all
                            // round.
                            const QRectF cell(4 + i % 2 * 48, 4 + i / 2 * 48, 44, 44);
                            panel(p, rounded(cell, 10), false);
                            paintGlyph(p, glyphs[i], cell.adjusted(9, 9, -9, -9), orange);
                        }
                    }};
    // Painted over the full 100 by 100, which the drawing's size then turns into a tile of 48 by
    // 60.
    list << Drawing{"TileBackground", {48, 60}, [](QPainter& p) { blankTile(p, {0, 0, 100, 100}); }};

    // Logos are laid out on paintLogo's 500 by 500, hence the ground given with each of them.
    const QSizeF logo(128, 128), ground(500, 500);
    list << Drawing{
        "tileLogo", logo,
        [](QPainter& p) { paintLogo(p, [](QPainter& q) { TileFace{FaceStyle::Classic, 31}.paint(q); }); },
        ground};
    list << Drawing{"LOGO_Dragon", logo,
                    [](QPainter& p) {
                        paintLogo(p,
                                  [](QPainter& q) { paintDragon(q, classicInk().green, classicInk().red); });
                    },
                    ground};
    list << Drawing{"LOGO_Peacock", logo,
                    [](QPainter& p) { paintLogo(p, [](QPainter& q) { paintPeacock(q, classicInk()); }); },
                    ground};
    list << Drawing{
        "LOGO_Lotus", logo,
        [](QPainter& p) { paintLogo(p, [](QPainter& q) { paintFlowerArt(q, 72, classicInk()); }); }, ground};
    return list;
}

}
