/*
 * Turns the bytes of one SVG drawing into an AvatarPart. The root and its view box are checked
 * first, then the tree is stripped to shapes in place, and only then is each layer written out as
 * a small document of its own. That order matters: fronts, backs and the definitions copied beside
 * them all come from the stripped tree.
 */
#include "avatars/parts/partdecoder.h"

#include "avatars/xml/foreignxml.h"

#include <QRegularExpression>

namespace mj::PartDecoder {

namespace {

// Counted before definitions are skipped, so each "defs" under the root uses up a place as well.
constexpr int MostLayers = 32;

// The element is a handle, so the caller's document itself changes. An unlisted child goes with
// its whole subtree, even if there are paths inside it.
void keepOnlyShapes(QDomElement element)
{
    static const QStringList harmless{"g",       "path",           "rect",           "circle",
                                      "ellipse", "line",           "polygon",        "polyline",
                                      "defs",    "linearGradient", "radialGradient", "stop"};
    // Dashes can be made so fine that drawing them never ends.
    for (const char* attribute : {"href", "xlink:href", "stroke-dasharray"})
        element.removeAttribute(attribute);
    // The whole style goes, not just the dashes: "fill:red;stroke-dasharray:1" loses its fill too.
    if (element.attribute("style").contains("dash")) element.removeAttribute("style");
    for (const QDomElement& child : ForeignXml::children(element))
        harmless.contains(child.tagName()) ? keepOnlyShapes(child) : void(element.removeChild(child));
}

/// The drawing with its definitions and nothing else than this.
QByteArray alone(const QDomElement& root, const QDomNode& layer)
{
    QDomDocument document;
    // A shallow import brings the root's attributes, the view box among them, but none of its
    // children.
    QDomNode svg = document.appendChild(document.importNode(root, false));
    for (const QDomElement& definitions : ForeignXml::children(root, "defs"))
        svg.appendChild(document.importNode(definitions, true));
    svg.appendChild(document.importNode(layer, true));
    return document.toByteArray(-1);
}

}

std::optional<AvatarPart> decode(const QByteArray& drawing)
{
    static const QRegularExpression separator("[\\s,]+");
    const auto document = ForeignXml::parse(drawing);
    const QDomElement root = document ? document->documentElement() : QDomElement();
    const QStringList box = root.attribute("viewBox").split(separator, Qt::SkipEmptyParts);
    if (root.tagName() != "svg" || box.size() != 4) return {};
    AvatarPart part;
    part.bounds = {box[0].toDouble(), box[1].toDouble(), box[2].toDouble(), box[3].toDouble()};
    // Text that is no number reads as 0, so a width of "abc" is refused here.
    if (!part.bounds.isValid()) return {};

    keepOnlyShapes(root);
    for (QDomElement& layer : ForeignXml::children(root).mid(0, MostLayers)) {
        if (layer.tagName() == "defs") continue;
        AvatarPartChild child;
        child.isPiece = layer.tagName() == "g";
        for (const QDomElement& inner : ForeignXml::children(layer)) {
            if (inner.attribute("id") != "back") continue;
            // The back gets an empty copy of its layer around it, so that the layer's attributes
            // still apply to it. Taking it out of the layer must come before the front is written
            // below, or it would be drawn twice.
            QDomNode holder = layer.cloneNode(false);
            holder.appendChild(layer.removeChild(inner));
            child.back = alone(root, holder);
            break;
        }
        child.drawing = alone(root, layer);
        part.childs << child;
    }
    return part;
}

}
