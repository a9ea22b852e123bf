/*
 * Builds old-style avatars from one fixed table of five parts, as descriptions in three XML
 * formats and as SVG drawings packed into a ZIP archive. The functions below walk the table in its
 * order from the bottom up, so that order decides how elements are listed, packed and grouped. A
 * description names parts by id, and archive() delivers the drawings under the same ids. The
 * origin ties both together: drawing() moves that point to zero, and element() gives its place on
 * the stage.
 */
#include "localserver/avatarparts.h"

#include "remote/ziparchive.h"

#include <QPointF>

namespace mj::server::AvatarParts {

namespace {

struct Part {
    int id;
    int element;
    /// As the old formats name it.
    const char* kind;
    const char* folder;
    // The point of the old stage that the part is placed by; drawing() shifts it to 0,0.
    QPointF origin;
    /// Drawn on the old stage of about 200 by 250; white pieces take the colours.
    QStringList layers;
    // The avatar's number picks one colour from each by remainder. Parts without palettes, such as
    // eyes and lips, keep the colours of their drawing.
    QList<QList<int>> palettes = {};
};

const QList<int> skin{0xf6d2b0, 0xe3b184, 0xb97f52, 0x8a5a38};

/// From the bottom up.
const QList<Part>& parts()
{
    // clang-format off
    static const QList<Part> all{
        {61, 0, "bg", "bg", {0, 0},
         {R"(<g><rect width="200" height="250" fill="#d8d8d8"/><circle cx="100" cy="120" r="88" fill="#fff"/></g>)"},
         {{0x6fb3a0, 0x7f9fd4, 0xe8b45c, 0xc98a9a, 0x9cb86a}}},
        {118, 1, "face", "face", {93, 164},
         {R"(<g><rect x="77" y="130" width="28" height="50" fill="#e2e2e2"/><ellipse cx="91" cy="96" rx="46" ry="54" fill="#fff"/></g>)",
          R"(<g><path d="M8 230 Q10 168 75 164 Q91 182 107 164 Q172 168 174 230 Z" fill="#fff"/></g>)"},
         {skin, {0x9c2f3a, 0x2f4f86, 0xf0ead8}}},
        {106, 3, "eyes", "eyes", {86.2, 119.5},
         {R"(<path d="M69 92 a5 6 0 1 0 .1 0 M113 92 a5 6 0 1 0 .1 0" fill="#2b2018"/>)"}},
        {160, 6, "lips", "lips", {85.9, 154.1},
         {R"(<path d="M76 122 Q91 136 106 122" fill="none" stroke="#8c3a30" stroke-width="4" stroke-linecap="round"/>)"}},
        {136, 5, "hair", "hair", {85, 94.5},
         {R"(<g><path d="M41 104 Q30 32 91 32 Q152 32 141 104 Q134 76 112 64 Q84 84 52 76 Z" fill="#fff"/></g>)"},
         {{0x2a211c, 0x6b4226, 0xb8b2a8, 0xa8552a, 0x1c1c28}}},
    };
    // clang-format on
    return all;
}

QByteArray drawing(const Part& part)
{
    // Starts with a space, since it is inserted right behind a tag name.
    const QString shift =
        QString(R"lit( transform="translate(%1 %2)")lit").arg(-part.origin.x()).arg(-part.origin.y());
    QString layers;
    // The copy is needed, as insert() changes the string. The position is the length of "<g" or
    // "<path", so a layer must begin with "<g" or with a tag name of four letters.
    for (QString layer : part.layers)
        layers += layer.insert(layer.startsWith("<g") ? 2 : 5, shift);
    // The view box starts at minus the origin, so the shifted layers still show the whole stage of
    // 200 by 250.
    return QString(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="%1 %2 200 250">%3</svg>)")
        .arg(-part.origin.x())
        .arg(-part.origin.y())
        .arg(layers)
        .toUtf8();
}

QString tag(const QString& name, const QString& content)
{
    return QString("<%1>%2</%1>").arg(name, content);
}

/// Where an old avatar's part comes to lie, in the units of the present stage.
QString element(const Part& part, int number)
{
    QString colours;
    // With number 5, the skin palette of four gives index 1, 0xe3b184, written in decimal. The
    // number must not be negative.
    for (const QList<int>& palette : part.palettes)
        colours += tag("colorObject", QString::number(palette[number % palette.size()]));
    // The face at 93,164 comes to 182.4,345.2.
    const QPointF place = part.origin * 1.8 + QPointF(15, 50);
    return QString(
               R"(<element url="%1" elementID="%2" posX="%3" posY="%4" scaleX="1.8" scaleY="1.8">%5</element>)")
        .arg(part.id)
        .arg(part.element)
        .arg(place.x())
        .arg(place.y())
        .arg(colours);
}

QString pic(const Part& part, int number, bool isSingle)
{
    QString fields = tag("caption", QString("parts/%1/%2%3.svg").arg(part.folder, part.kind, "1")) +
                     tag("thumbnail", part.kind) + tag("image", QString::number(part.palettes.size()));
    // Single counts from xy1 to xy4, multi from xy0 to xy3; the first two are 100, the others 0.
    for (int i = 0; i < 4; ++i)
        fields += tag("xy" + QString::number(i + isSingle), i < 2 ? "100" : "0");
    // Two palettes become "link" and "link2" in the single format, "link0" and "link1" in the
    // multi format.
    for (int i = 0; i < part.palettes.size(); ++i)
        fields += tag(isSingle && !i ? "link" : "link" + QString::number(i + isSingle),
                      "0x" + QString::number(part.palettes[i][number % part.palettes[i].size()], 16));
    return R"(<pic vis="1">)" + fields + "</pic>";
}

}

QString description(Format format, int number)
{
    QString all;
    for (const Part& part : parts())
        all += format == Format::Present ? element(part, number)
                                         : pic(part, number, format == Format::OldSingle);
    if (format == Format::OldSingle) return tag("images", all);
    const QString slot =
        R"(<avatar id="0" defaults="True" subCategoryID="2" jpgimage="none">)" + all + "</avatar>";
    return tag(format == Format::Present ? "body" : "avatars", slot);
}

QByteArray archive(const QStringList& ids)
{
    QList<ZipArchive::Entry> entries;
    // Unknown ids are skipped, and an id asked for twice is packed once.
    for (const Part& part : parts())
        if (const QString id = QString::number(part.id); ids.contains(id))
            entries.append({id, drawing(part)});
    return ZipArchive::pack(entries);
}

QVariantList elementTable()
{
    QVariantList table;
    for (const Part& part : parts())
        table << QVariantMap{{"Id", part.element}, {"Group", int(table.size())}};
    return table;
}

}
