/*
 * Lists the faces of each style, names them and paints them. A face is a style, a kind and a red
 * flag; the tens digit of the kind selects the group and the units digit the tile within it. paint
 * picks the ink, then passes the face to one painter according to kind and style, and paintIndexed
 * in turn calls paintSuit or paintHonour for its smaller art. picture and unknownFace share
 * onGround, which sets up an image scaled to the ground.
 */
#include "tileface.h"

#include "birds.h"
#include "flowers.h"
#include "suits.h"

namespace mj {

QString TileFace::prefix(FaceStyle style)
{
    // The enumerator's number is the position, so the strings must stay in the order of FaceStyle
    // and a new style needs an entry here.
    static const QString prefixes[] = {"bcs", "bts", "bbn", "bjm", "bam"};
    return prefixes[int(style)];
}

QString TileFace::name() const
{
    // A red five of characters in the first style becomes bcs25red. The atlas uses these names for
    // its regions, so each face needs a different one.
    return prefix(style) + QString::number(kind) + (red ? "red" : "");
}

QList<TileFace> TileFace::all(FaceStyle style)
{
    if (style == FaceStyle::American) {
        QList<TileFace> faces;
        // This style has the single suit tile 11, the dragons, winds and seasons, and the joker:
        // 13 faces against 46 for the others.
        for (int kind : {11, 41, 42, 43, 51, 52, 53, 54, 71, 72, 73, 74, 81})
            faces << TileFace{style, kind};
        return faces;
    }
    QList<TileFace> faces;
    static const std::pair<int, int> runs[] = {{11, 19}, {21, 29}, {31, 39}, {41, 43},
                                               {51, 54}, {61, 64}, {71, 74}, {81, 81}};
    for (const auto& [first, last] : runs)
        for (int kind = first; kind <= last; ++kind)
            faces << TileFace{style, kind};
    // The red fives are extra faces that share the kind of the ordinary ones, so only the flag
    // tells them apart.
    for (int kind : {15, 25, 35})
        faces << TileFace{style, kind, true};
    return faces;
}

// Expects a kind below 40: 27 goes to the characters with number 7.
static void paintSuit(QPainter& painter, const TileFace& face, const Ink& ink)
{
    const int number = face.kind % 10;
    if (face.kind < 20)
        paintBamboo(painter, number, ink, face.style == FaceStyle::American);
    else if (face.kind < 30)
        paintCharacter(painter, number, ink);
    else
        paintCircles(painter, number, ink);
}

// The white dragon: an empty frame.
static void paintFrame(QPainter& painter, QColor colour, bool slim)
{
    painter.setBrush(Qt::NoBrush);
    // Square caps and mitred joins keep the corners of the thick line sharp.
    painter.setPen(QPen(colour, slim ? 12 : 26, Qt::SolidLine, Qt::SquareCap, Qt::MiterJoin));
    painter.drawRect(QRectF(64, 66, 272, 368));
    if (slim) return;
    painter.setPen(QPen(colour, 9));
    painter.drawRect(QRectF(96, 98, 208, 304));
    // Squares of 34 sit on the corners of the inner frame. They start at 79, just inside the outer
    // line, which ends at 77.
    for (const QPointF& corner : {QPointF(96, 98), QPointF(304, 98), QPointF(96, 402), QPointF(304, 402)})
        painter.fillRect(QRectF(corner - QPointF(17, 17), QSizeF(34, 34)), colour);
}

static void paintHonour(QPainter& painter, const TileFace& face, const Ink& ink)
{
    const QRectF whole(28, 44, 344, 412);
    switch (face.kind) {
    case 41:
        return painter.fillPath(ideograph("發", whole, 10), ink.green);
    case 42:
        return painter.fillPath(ideograph("中", whole, 16), ink.red);
    case 43:
        return paintFrame(painter, ink.blue, face.style == FaceStyle::Japanese);
    // The winds, 51 to 54, so kind 53 reads the third sign.
    default:
        static const QString winds = "東南西北";
        const QColor colour = face.style == FaceStyle::Japanese ? ink.black : ink.blue;
        painter.fillPath(ideograph(winds.mid(face.kind - 51, 1), whole, 12), colour);
    }
}

static QString initial(int kind)
{
    return QString("ESWN").mid(kind - 51, 1);
}

static void paintFlower(QPainter& painter, const TileFace& face, const Ink& ink)
{
    static const QString flowers = "梅蘭菊竹", seasons = "春夏秋冬";
    const bool season = face.kind > 70;
    const QColor colour = season ? ink.red : ink.blue;
    paintFlowerArt(painter, face.kind, ink);
    // The number goes to the upper right; the sign or word takes the upper left.
    painter.fillPath(letters(QString::number(face.kind % 10), {286, 34, 80, 108}, Qt::AlignRight), colour);
    if (face.style == FaceStyle::American) {
        static const QStringList words{"SPRING", "SUMMER", "AUTUMN", "WINTER"};
        // The list of words starts at kind 71. That holds because the American faces include the
        // seasons but not 61 to 64.
        painter.fillPath(letters(words[face.kind - 71], {32, 46, 232, 60}, Qt::AlignLeft), colour);
    } else {
        painter.fillPath(
            ideograph((season ? seasons : flowers).mid(face.kind % 10 - 1, 1), {28, 24, 128, 128}, 6),
            colour);
    }
}

static void paintJoker(QPainter& painter, const TileFace& face, const Ink& ink)
{
    painter.save();
    // The shift lifts the cap alone; the restore puts the word back at the same place in every
    // style.
    if (face.style != FaceStyle::American) painter.translate(0, -18);
    paintCap(painter, ink);
    painter.restore();
    painter.fillPath(letters("JOKER", {24, 366, 352, 100}), ink.red);
}

static void paintAmerican(QPainter& painter, const TileFace& face, const Ink& ink)
{
    static const QString winds = "東南西北";
    switch (face.kind) {
    case 41:
        return paintDragon(painter, ink.green, ink.red);
    case 42:
        return paintDragon(painter, ink.red, ink.blue);
    case 43:
        return paintFrame(painter, ink.blue, false);
    default:
        painter.fillPath(index(initial(face.kind), {66, 40, 268, 240}, Qt::AlignHCenter), ink.black);
        painter.fillPath(ideograph(winds.mid(face.kind - 51, 1), {116, 302, 168, 168}, 7), ink.red);
    }
}

// The art a little smaller, and its number or letter in the corner that this leaves free.
static void paintIndexed(QPainter& painter, const TileFace& face, const Ink& ink, qreal scale,
                         const QRectF& corner)
{
    painter.save();
    // Puts the lower right corner of the scaled art 6 units inside the ground. At a scale of 0.73
    // the shift is 102 and 129, so the art ends at 394 and 494. It comes before the scale because
    // it is measured in full units.
    painter.translate(TileFace::ground.width() * (1 - scale) - 6,
                      TileFace::ground.height() * (1 - scale) - 6);
    painter.scale(scale, scale);
    if (face.kind < 40)
        paintSuit(painter, face, ink);
    else
        paintHonour(painter, face, ink);
    painter.restore();
    if (face.kind > 50) {
        // Letters get a wider and lower box than digits: 96 by 168 becomes about 130 by 131.
        const QRectF wide(corner.topLeft(), QSizeF(corner.width() * 1.35, corner.height() * 0.78));
        return painter.fillPath(index(initial(face.kind), wide), ink.black);
    }
    const QColor colour = face.kind < 20 ? ink.green : face.kind < 30 ? ink.red : ink.blue;
    const int number = face.kind % 10;
    if (number != 6 && number != 9) return painter.fillPath(index(QString::number(number), corner), colour);
    // Discards lie at any angle: a line tells where the foot of these two is.
    const qreal line = corner.height() * 0.14;
    // The digit gives up the height of the line, so that both fit near the corner. In a box 168
    // high the line is 23.5 thick, the digit's box ends at 172.5 and the line starts at 187.8.
    const QPainterPath digit = index(QString::number(number), corner.adjusted(0, 0, 0, -line));
    const QRectF foot(corner.left(), corner.bottom() - line * 0.35, digit.boundingRect().width(), line);
    painter.fillPath(digit, colour);
    painter.fillRect(foot, colour);
}

void TileFace::paint(QPainter& painter) const
{
    // The red flag goes before the style, so a Japanese red five is drawn in the red ink too.
    const Ink& ink = red ? redInk() : style == FaceStyle::Japanese ? japaneseInk() : classicInk();
    // Suits and winds carry an index. Dragons do not, so Tournament 42 falls through to
    // paintHonour at full size.
    const bool indexed = kind < 40 || (kind > 50 && kind < 60);
    // The order of these tests matters. The joker's 81 would also pass as a flower, and American
    // seasons must reach paintFlower before paintAmerican, which has no case for them. American 11
    // passes all of these and ends in paintSuit.
    if (kind == 81)
        paintJoker(painter, *this, ink);
    else if (kind > 60)
        paintFlower(painter, *this, ink);
    else if (style == FaceStyle::American && kind > 40)
        paintAmerican(painter, *this, ink);
    else if (style == FaceStyle::BigNumbers && indexed)
        paintIndexed(painter, *this, ink, 0.73, {26, 28, 96, 168});
    else if (style == FaceStyle::Tournament && indexed)
        paintIndexed(painter, *this, ink, 0.86, {24, 26, 52, 84});
    else if (kind < 40)
        paintSuit(painter, *this, ink);
    else
        paintHonour(painter, *this, ink);
}

// Width and height scale separately, so a size of other proportions stretches the art instead of
// cropping it. What the callback leaves bare stays transparent.
static QImage onGround(QSize size, const std::function<void(QPainter&)>& paint)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(size.width() / TileFace::ground.width(), size.height() / TileFace::ground.height());
    paint(painter);
    return image;
}

QImage TileFace::picture(QSize size) const
{
    // The callback runs before onGround returns, so holding `this` in it is enough.
    return onGround(size, [this](QPainter& painter) { paint(painter); });
}

QImage unknownFace(QSize size)
{
    return onGround(size, [](QPainter& painter) {
        painter.setPen(QPen(QColor(0xb9, 0xa9, 0x84), 12));
        painter.drawRoundedRect(QRectF(70, 80, 260, 340), 30, 30);
        // Three rings, at heights 170, 250 and 330 inside the frame; no brush is set, so they stay
        // hollow.
        for (int i = 0; i < 3; ++i)
            painter.drawEllipse(QPointF(200, 170 + i * 80), 18, 18);
    });
}

}
