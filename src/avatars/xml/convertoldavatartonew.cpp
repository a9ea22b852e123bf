/*
 * Rewrites the two older avatar formats as the present "body". convertXML tells the formats apart
 * by the root's tag and creates an avatar for each old one, and elementOf turns each visible pic
 * into an element with its part id, scale, position and colours. The categories table supplies the
 * bases and origins for that. Unreadable numbers don't stop the conversion: they travel on as NaN
 * and are written as "NaN".
 */
#include "avatars/xml/convertoldavatartonew.h"

#include "avatars/xml/colormath.h"
#include "avatars/xml/foreignxml.h"

#include <QLocale>

namespace mj::ConvertOldAvatarToNew {

namespace {

// The folder and the name are searched for in a pic's caption to get the part id, while the name
// alone is matched with its thumbnail to get the element id and origin.
struct OldCategory {
    const char* name;
    const char* folder;
    int partIdBase;
    int elementId;
    double originX, originY;
};

/// In the order in which a caption is searched for their folders. The name is also the stem of the files.
constexpr OldCategory categories[] = {
    {"bg", "bg/", 60, 0, 0, 0},
    {"beard", "beards/", 52, 9, 85.3, 163.8},
    {"cigar", "cigars/", 72, 14, 62.8, 175.8},
    {"earrings", "earrings/", 78, 11, 84.8, 140.8},
    {"ears", "ears/", 85, 8, 85.3, 126.8},
    {"eyebrows", "eyebrows/", 93, 4, 86.8, 109.2},
    {"eyes", "eyes/", 105, 3, 86.2, 119.5},
    {"face", "face/", 117, 1, 93, 164},
    {"glasses", "glasses/", 129, 12, 85.8, 123.8},
    {"hair", "hair/", 135, 5, 85, 94.5},
    {"hat", "hats/", 147, 13, 114.8, 101.8},
    {"lips", "lips/", 159, 6, 85.9, 154.1},
    {"mustache", "mustache/", 171, 10, 85.3, 147.8},
    {"neckless", "neckless/", 183, 2, 102.8, 147.7},
    {"nose", "noses/", 192, 7, 86.4, 138.2},
};

/// No part has more pieces; the count comes from the document.
constexpr int MostColours = 32;

// Blank text counts as 0, other text that isn't a number as NaN.
double numberIn(const QString& text)
{
    bool isNumber = false;
    const double value = text.toDouble(&isNumber);
    return isNumber ? value : text.trimmed().isEmpty() ? 0 : NAN;
}

QString written(double number)
{
    // The shortest digits that read back as the same number, without an exponent: 138 gives "138".
    return std::isnan(number) ? "NaN" : QString::number(number, 'f', QLocale::FloatingPointShortest);
}

// The id is the category's base plus the number in the file name: "hair/hair3.png" loses its
// ending, "hair/" leaves "hair3", "hair" leaves "3", and 135 + 3 is 138. A caption without a known
// folder gives -1, and a file name without the category's name gives NaN.
double partIdOf(QString caption)
{
    // Searching only after the last slash keeps a dot in a folder's name from cutting off the
    // file.
    if (const qsizetype dot = caption.indexOf('.', caption.lastIndexOf('/') + 1); dot >= 0)
        caption.truncate(dot);
    for (const OldCategory& category : categories) {
        const QStringList around = caption.split(category.folder);
        if (around.size() != 2) continue;
        const QStringList pieces = around[1].split(category.name);
        return pieces.size() < 2 ? NAN : category.partIdBase + numberIn(pieces[1]);
    }
    return -1;
}

QDomElement elementOf(const QDomElement& pic, bool isSingle, QDomDocument& into)
{
    const auto text = [&](const QString& name) { return pic.firstChildElement(name).text(); };
    const auto* named = std::find_if(std::begin(categories), std::end(categories), [&](const auto& category) {
        return text("thumbnail") == category.name;
    });
    // An unknown thumbnail falls back to the first row, with element id 0 and no shift.
    const OldCategory& category = named == std::end(categories) ? categories[0] : *named;

    QDomElement element = into.createElement("element");
    const auto set = [&](const char* attribute, const QString& source, double value) {
        // Only a list of "avatars" can have "undefined" values; compare() gives 0 for equal texts,
        // hence the negation.
        const bool isMissing = !isSingle && !text(source).compare("undefined", Qt::CaseInsensitive);
        element.setAttribute(attribute, isMissing ? "none" : written(value));
    };
    // The single format counts from xy1, the list from xy0. The first two values are percentages,
    // so 100 becomes a scale of 1. The next two are offsets from the origin, with y turned round:
    // for hair, 10 and 10 give 95 and 84.5.
    const auto xy = [&](int index) { return "xy" + QString::number(index + isSingle); };
    set("url", "caption", partIdOf(text("caption")));
    set("elementID", "thumbnail", category.elementId);
    set("scaleX", xy(0), numberIn(text(xy(0))) / 100);
    set("scaleY", xy(1), numberIn(text(xy(1))) / 100);
    set("posX", xy(2), numberIn(text(xy(2))) + category.originX);
    set("posY", xy(3), category.originY - numberIn(text(xy(3))));

    const double colours = numberIn(text("image"));
    // A count of NaN fails the comparison, so such a pic gets no colours.
    for (int i = 0; i < colours && i < MostColours; ++i) {
        // The single format names them "link", "link2", "link3", the list "link0", "link1",
        // "link2".
        const QString link = text(isSingle && !i ? "link" : "link" + QString::number(i + isSingle));
        // The digits after the first x count: "0xFF0000" is written as 16711680, the decimal form
        // that Remember::extractColor reads.
        const double colour = link.contains('x') ? ColorMath::hex2dec(link.section('x', 1)) : NAN;
        element.appendChild(into.createElement("colorObject"))
            .appendChild(into.createTextNode(written(colour)));
    }
    return element;
}

}

QDomDocument convertXML(const QDomDocument& xml)
{
    const QDomElement root = xml.documentElement();
    // Returned as it is, sharing its tree with the argument.
    if (root.tagName() == "body") return xml;
    const bool isSingle = root.tagName() == "images";
    QDomDocument result;
    if (!isSingle && root.tagName() != "avatars") return result;

    QDomElement body = result.appendChild(result.createElement("body")).toElement();
    body.setAttribute("date", "old");
    // In the single format the root itself is the one avatar and holds the pics directly.
    for (const QDomElement& old : isSingle ? QList{root} : ForeignXml::children(root, "avatar")) {
        QDomElement avatar = body.appendChild(result.createElement("avatar")).toElement();
        avatar.setAttribute("id", isSingle ? "0" : old.attribute("id", ""));
        avatar.setAttribute("defaults", isSingle ? "True" : old.attribute("defaults", ""));
        avatar.setAttribute("subCategoryID", "2");
        avatar.setAttribute("jpgimage", isSingle ? "none" : old.attribute("jpgimage", ""));
        avatar.setAttribute("date", "old");
        for (const QDomElement& pic : ForeignXml::children(old, "pic"))
            if (numberIn(pic.attribute("vis")) == 1) avatar.appendChild(elementOf(pic, isSingle, result));
    }
    return result;
}

}
