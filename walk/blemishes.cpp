/*
 * Checks a rendered scene for texts and touch areas that are hard to use. The constructor walks
 * the items roughly in the order in which they are painted, notes labels and touch areas, and
 * drops those that a later rectangle covers. find() then works on these notes and the picture
 * alone, apart from reading the language's texts from disk. Scene coordinates serve directly as
 * pixel positions, so the picture must have one pixel per scene unit.
 */
#include "blemishes.h"

#include "controls/frame/ui.h"
#include "settings/device/platform.h"
#include "settings/texts/res.h"

#include <QFile>
#include <QJSValue>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickItem>
#include <QRegularExpression>

using namespace mj;

namespace {

/// In points, less what the rounding to whole pixels may take.
constexpr double SMALLEST_TEXT = 9.7, LARGE_TEXT = 17.7, SMALLEST_TARGET = 43.7;

/// What stands between the placeholders of the texts.
QStringList ownWords()
{
    // Splits at %name%, {0}, a written-out \n and tags: "Hello %name%, wait<br>please" gives
    // "Hello", ", wait" and "please".
    static const QRegularExpression gap(R"(%+\w+%+|\{\d\}|\\n|<[^>]*>)");
    QFile bundle(Platform::instance().dataDir() + "/texts/" + Res::locale() + "/Resources.properties");
    QStringList words;
    // Without the file there are no words, and find() then reports no label as cut off.
    if (!bundle.open(QIODevice::ReadOnly)) return words;
    for (const QString& line : QString::fromUtf8(bundle.readAll()).split('\n'))
        for (const QString& piece : line.section('=', 1).split(gap))
            if (piece.trimmed().toUtf8().size() > 3) words << piece.trimmed();
    return words;
}

bool isCutOff(const QQuickItem& label)
{
    // Covers both texts shortened with an ellipsis and texts that run over their box; one unit is
    // left for rounding.
    return label.property("truncated").toBool() ||
           label.property("contentWidth").toReal() > label.width() + 1;
}

/// The file that the item is written in, and the first one around it that isn't a shared control.
QString skinOf(const QQuickItem& item)
{
    QString skin;
    // Climbs until it meets a file outside the shared controls. A label in Controls/Button.qml
    // that is used in Table.qml gives "Table.qml > Button.qml".
    for (const QQuickItem* at = &item; at; at = at->parentItem()) {
        const QQmlContext* context = qmlContext(at);
        // Items without a QML context name no file, so the search goes on with their parent.
        if (!context) continue;
        const QString path = context->baseUrl().path();
        const QString file = path.section('/', -1);
        if (skin.isEmpty())
            skin = file;
        else if (!skin.endsWith(file) && !path.contains("/Controls/"))
            skin = file + " > " + skin;
        if (!path.contains("/Controls/")) break;
    }
    return skin;
}

/// Areas that only keep touches off what lies below them hear none.
struct TouchArea : QQuickItem {
    // isSignalConnected is protected in QObject. Naming it through a derived type gives access to
    // it, and the pointer then fits any item, so no TouchArea has to exist.
    static bool isHeard(const QQuickItem& item)
    {
        const QMetaObject& type = *item.metaObject();
        return std::ranges::any_of(std::array{"clicked", "pressed", "released"}, [&](const char* name) {
            const int signal = type.indexOfSignal(name + QByteArray("(QQuickMouseEvent*)"));
            return signal >= 0 && (item.*&TouchArea::isSignalConnected)(type.method(signal));
        });
    }
};

/// Where the letters stand in the scene.
QRectF placeOf(const QQuickItem& label)
{
    const QSizeF size(label.property("contentWidth").toReal(), label.property("contentHeight").toReal());
    // Negative where the text is larger than its box. A centred text of 120 in a box of 100 then
    // starts at -10, which is where its letters really are.
    const QSizeF room = label.size() - size;
    const int across = label.property("effectiveHorizontalAlignment").toInt();
    const int down = label.property("verticalAlignment").toInt();
    const QPointF corner(across == Qt::AlignRight     ? room.width()
                         : across == Qt::AlignHCenter ? room.width() / 2
                                                      : 0,
                         down == Qt::AlignBottom    ? room.height()
                         : down == Qt::AlignVCenter ? room.height() / 2
                                                    : 0);
    return label.mapRectToScene(QRectF(corner, size));
}

using Colour = std::array<double, 3>;

Colour colourOf(QRgb pixel)
{
    return {double(qRed(pixel)), double(qGreen(pixel)), double(qBlue(pixel))};
}

double distance(const Colour& a, const Colour& b)
{
    return std::hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2]);
}

// Relative luminance from 0 for black to 1 for white; the sRGB curve has to be undone before the
// channels may be weighted.
double luminance(const Colour& colour)
{
    const auto linear = [](double part) {
        part /= 255;
        return part <= 0.04045 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * linear(colour[0]) + 0.7152 * linear(colour[1]) + 0.0722 * linear(colour[2]);
}

// Takes a copy, as nth_element reorders the values. The list must not be empty; of an even number,
// the upper of the two middle values is returned.
template <typename T>
T median(QList<T> values)
{
    const auto middle = values.begin() + values.size() / 2;
    std::nth_element(values.begin(), middle, values.end());
    return *middle;
}

/// How much the letters differ from the pixels around them; nothing where they can't be seen, as something
/// covers them.
std::optional<double> contrast(const QImage& picture, const QRect& place, const QColor& ink, double opacity)
{
    std::array<QList<double>, 3> parts;
    for (int y = place.top(); y <= place.bottom(); ++y)
        for (int x = place.left(); x <= place.right(); ++x)
            for (int i = 0; i < 3; ++i)
                parts[i] << colourOf(picture.pixel(x, y))[i];
    if (parts[0].isEmpty()) return {};
    // Letters usually fill less than half of their area, so the median of each channel falls on
    // the background.
    const Colour ground{median(parts[0]), median(parts[1]), median(parts[2])};
    Colour letter = colourOf(ink.rgb());
    // The colour the letters should have on screen: black ink at half opacity on white comes out
    // as 127.5.
    for (int i = 0; i < 3; ++i)
        letter[i] = std::lerp(ground[i], letter[i], opacity * ink.alphaF());
    const double difference = distance(letter, ground);
    // Ink this close to its background can't be told apart from it, so no statement is made.
    if (difference < 24) return {};

    const auto isLetter = [&](int x, int y) {
        // The tolerance grows with the difference: at a distance of 200 from the ground, pixels
        // within 60 of the ink count as letters.
        return distance(colourOf(picture.pixel(x, y)), letter) < 0.3 * difference;
    };
    QList<double> around;
    for (int y = place.top(); y <= place.bottom(); ++y)
        for (int x = place.left() + 2; x <= place.right() - 2; ++x)
            for (const int side : {-1, 1})
                if (isLetter(x, y) && !isLetter(x + side, y) && !isLetter(x + 2 * side, y))
                    around << luminance(colourOf(picture.pixel(x + 2 * side, y)));
    // Visible letters give at least about one edge for each row of pixels; fewer mean that
    // something lies over them.
    if (around.size() < place.height()) return {};
    // The contrast ratio of the web guidelines, from 1 to 21; the larger value goes on top, so
    // light on dark counts like dark on light.
    const double a = luminance(letter) + 0.05, b = median(around) + 0.05;
    return std::max(a, b) / std::min(a, b);
}

}

Blemishes::Blemishes(const QQuickItem& root, QImage picture)
    : m_dp(Ui::instance().dp())
    , m_picture(std::move(picture))
{
    // The rectangle comes from the member, as the parameter has been moved from by now.
    collect(root, 1, m_picture.rect());
}

// `opacity` and `clip` are passed by value, so what an item changes reaches its children but not
// its siblings.
void Blemishes::collect(const QQuickItem& item, double opacity, QRectF clip)
{
    // Opacities multiply on the way down: 0.6 inside 0.8 makes 0.48, and the item is left out with
    // everything below it.
    opacity *= item.opacity();
    if (!item.isVisible() || opacity < 0.5) return;
    // An emptied list keeps its rows for later and doesn't draw them.
    if (item.inherits("QQuickItemView") && item.property("count") == 0) return;
    const QRectF place = item.mapRectToScene(item.boundingRect());
    if (item.clip()) clip &= place;
    // The rectangle is handled before its own children are collected, so it hides what was noted
    // earlier and not what stands on it.
    if (item.inherits("QQuickRectangle") && item.property("color").value<QColor>().alphaF() * opacity > 0.2)
        cover(place & clip);
    if (item.inherits("QQuickText")) addLabel(item, opacity, clip);
    QList<QQuickItem*> children = item.childItems();
    // The sort is stable because children with an equal z are painted in their given order.
    std::stable_sort(children.begin(), children.end(), [](auto* a, auto* b) { return a->z() < b->z(); });
    for (const QQuickItem* child : children)
        collect(*child, opacity, clip);
    // Noted after the children, so that a rectangle inside the area doesn't remove it, while one
    // painted later still can.
    if (item.inherits("QQuickMouseArea") && item.isEnabled() && clip.intersects(place) &&
        TouchArea::isHeard(item))
        m_targets << Target{skinOf(item), place};
}

void Blemishes::addLabel(const QQuickItem& item, double opacity, const QRectF& clip)
{
    const QString text = item.property("text").toString().simplified();
    const QRectF place = placeOf(item);
    // Pictograms are no texts, and what is scrolled half away can be scrolled back.
    if (text.isEmpty() || item.property("font").value<QFont>().family() == Ui::instance().iconFamily() ||
        !clip.adjusted(-1, -1, 1, 1).contains(place))
        return;
    // The root of the determinant is the mean scale up to the scene: doubling both directions
    // gives 4 and thus 2, and a rotation leaves it at 1.
    const double scale = std::sqrt(std::abs(item.itemTransform(nullptr, nullptr).determinant()));
    const double pixels = item.property("fontInfo").value<QJSValue>().property("pixelSize").toNumber();
    m_labels << Label{.text = text,
                      .skin = skinOf(item),
                      .place = place,
                      .ink = item.property("color").value<QColor>(),
                      .opacity = opacity,
                      .points = pixels * scale / m_dp,
                      .isResting = !item.isEnabled(),
                      .isCutOff = isCutOff(item)};
}

void Blemishes::cover(const QRectF& place)
{
    // Shrunk by two units, so that neighbours which merely touch or overlap by a hair stay. Any
    // larger overlap drops the whole entry.
    const auto isUnder = [inner = place.adjusted(2, 2, -2, -2)](const auto& part) {
        return inner.intersects(part.place);
    };
    m_labels.removeIf(isUnder);
    m_targets.removeIf(isUnder);
}

QStringList Blemishes::find() const
{
    QStringList found;
    const auto add = [&](const QString& skin, const QString& what) { found << skin + ": " + what; };
    // Six moves share the edge of a phone; those on offer are also large words before the hand.
    for (const Target& target : m_targets)
        if (const double side = std::min(target.place.width(), target.place.height()) / m_dp;
            side < SMALLEST_TARGET && target.skin != "GameBBTransSkin.qml")
            add(target.skin, QString("target of %1 pt").arg(side, 0, 'f', 1));

    QList<Label> seen;
    const QStringList words = ownWords();
    for (const Label& label : m_labels) {
        const std::optional<double> difference =
            contrast(m_picture, label.place.toAlignedRect() & m_picture.rect(), label.ink, label.opacity);
        // Nothing measurable means that the label is hidden in the picture, so it is left out of
        // the overlap check too.
        if (!difference) continue;
        seen << label;
        // A word has to make up more than half of the label, or a player's name that happens to
        // contain it would count: "Pass" is too little of "Passenger".
        const auto isMostOfIt = [&](const QString& word) {
            return label.text.contains(word) && 2 * word.size() > label.text.size();
        };
        if (label.isCutOff && std::ranges::any_of(words, isMostOfIt))
            add(label.skin, "cut off: " + label.text);
        if (label.points < SMALLEST_TEXT)
            add(label.skin, QString("%1 pt: %2").arg(label.points, 0, 'f', 1).arg(label.text));
        // Larger letters may be fainter, and labels of disabled items are exempt.
        if (!label.isResting && *difference < (label.points < LARGE_TEXT ? 4.5 : 3))
            add(label.skin, QString("contrast %1: %2").arg(*difference, 0, 'f', 1).arg(label.text));
    }
    for (int i = 0; i < seen.size(); ++i)
        for (int k = i + 1; k < seen.size(); ++k) {
            const Label &a = seen[i], &b = seen[k];
            const QRect both = (a.place & b.place).toAlignedRect();
            // Equal texts are skipped, as are slight overlaps: fewer than 3 pixels across or less
            // than 0.4 of the first label's height.
            if (a.text == b.text || both.width() < 3 || both.height() < 0.4 * a.place.height()) continue;
            // Both inks must show within the shared area; where one label hides the other, nothing
            // is reported.
            if (contrast(m_picture, both, a.ink, a.opacity) && contrast(m_picture, both, b.ink, b.opacity))
                add(a.skin, QString("\"%1\" overlaps \"%2\"").arg(a.text, b.text));
        }
    found.removeDuplicates();
    return found;
}
