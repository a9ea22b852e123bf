/*
 * Keeps the fetched slot list, answers questions about it and builds the changed list for the next
 * upload. The queries read m_saved through savedSlots, by position in the list or by id. The
 * changing methods start with prepare, which copies the slots into TempXML, so m_saved stays as it
 * is until userXML takes the next list. Queries about parts look in the slot whose id is
 * currentAvatarID.
 */
#include "avatars/shop/aasremember.h"

#include "avatars/xml/convertoldavatartonew.h"
#include "avatars/xml/foreignxml.h"

namespace mj::aas {

namespace {

QDomDocument emptySlots()
{
    // The ids run from 0 to 4 and equal the positions; the last slot is the default one.
    constexpr int count = 5;
    QDomDocument list;
    QDomNode body = list.appendChild(list.createElement("body"));
    for (int id = 0; id < count; ++id) {
        QDomElement slot = body.appendChild(list.createElement("avatar")).toElement();
        slot.setAttribute("id", id);
        slot.setAttribute("defaults", id == count - 1 ? "True" : "False");
        slot.setAttribute("subCategoryID", 2);
        slot.setAttribute("jpgimage", "none");
    }
    return list;
}

}

void Remember::userXML(const QDomDocument& xml)
{
    // A document without a root takes the same way as one with an empty root. A list already in
    // the present format isn't copied: m_saved then shares its tree with the caller's document.
    m_saved = xml.documentElement().hasChildNodes() ? ConvertOldAvatarToNew::convertXML(xml) : emptySlots();
    // A later list leaves the player's selection alone. If several slots are marked "True", the
    // last one wins, as in getDefaultValueFromUserXML.
    if (currentAvatarID != -1) return;
    for (const QDomElement& slot : savedSlots()) {
        if (slot.attribute("defaults") != "True") continue;
        currentAvatarID = TempSelectedAvatar = slot.attribute("id").toInt();
        currentSubcategorySelected = slot.attribute("subCategoryID").toInt();
    }
}

// The list that is sent next

QDomElement Remember::prepare(int position)
{
    // Cleared before the position is checked, so that a failure leaves nothing of an earlier
    // preparation behind.
    TempXML = QDomDocument();
    TempDATA.clear();
    const QList<QDomElement> saved = savedSlots();
    if (position < 0 || position >= saved.size()) return {};
    QDomNode body = TempXML.appendChild(TempXML.createElement("body"));
    for (const QDomElement& slot : saved)
        body.appendChild(TempXML.importNode(slot, true));
    // The body holds nothing but the copied slots, so the position in the saved list fits here
    // too.
    return body.childNodes().at(position).toElement();
}

bool Remember::prepareBareSlot(int position, const QString& jpgimage)
{
    const QDomElement old = prepare(position);
    if (old.isNull()) return false;
    // A new element instead of a changed one: this drops the parts and all attributes but the
    // three copied below.
    QDomElement bare = TempXML.createElement("avatar");
    for (const char* kept : {"defaults", "id", "subCategoryID"})
        bare.setAttribute(kept, old.attribute(kept, ""));
    bare.setAttribute("jpgimage", jpgimage);
    TempDATA = old.attribute("id");
    // Replacing, rather than removing and appending, keeps the slot at its position.
    TempXML.documentElement().replaceChild(bare, old);
    return true;
}

bool Remember::setUserXMLToIMAGE_contain(int position)
{
    return prepareBareSlot(position, "true");
}

bool Remember::deleteAvatar(int position)
{
    return prepareBareSlot(position, "none");
}

bool Remember::setAsDefaultAvatar(int position)
{
    const QDomElement chosen = prepare(position);
    for (QDomElement& slot : ForeignXml::children(TempXML.documentElement()))
        slot.setAttribute("defaults", slot == chosen ? "True" : "False");
    return !chosen.isNull();
}

// The saved list

QList<QDomElement> Remember::savedSlots() const
{
    return ForeignXml::children(m_saved.documentElement(), "avatar");
}

int Remember::getIDavatarByPos(int position) const
{
    // Outside the list, value() gives a null element, whose attribute() returns the fallback "-1".
    return savedSlots().value(position).attribute("id", "-1").toInt();
}

int Remember::getNrOfAvatarByID(int id) const
{
    const QList<QDomElement> saved = savedSlots();
    for (int position = 0; position < saved.size(); ++position)
        if (saved[position].attribute("id").toInt() == id) return position;
    return -1;
}

QDomDocument Remember::cuttedUserAvatarXLM(int id) const
{
    QDomDocument list;
    QDomNode body = list.appendChild(list.createElement("body"));
    // For an unknown id the result is a "body" without slots.
    if (const QDomElement slot = getXMLpartFromMAINXML(id); !slot.isNull())
        body.appendChild(list.importNode(slot, true));
    return list;
}

int Remember::getDefaultValueFromUserXML() const
{
    int id = -1;
    for (const QDomElement& slot : savedSlots())
        if (slot.attribute("defaults") == "True") id = slot.attribute("id").toInt();
    return id;
}

bool Remember::isLoadableAvatar(int position) const
{
    return savedSlots().value(position).attribute("jpgimage") == "true";
}

bool Remember::isEmpty(int position) const
{
    // A position outside the list counts as empty too, so callers that need a real slot must check
    // the range, as currentEmptyAvatar does by its loop.
    return !isLoadableAvatar(position) && savedSlots().value(position).firstChildElement("element").isNull();
}

int Remember::currentEmptyAvatar() const
{
    for (int position = 0, count = int(savedSlots().size()); position < count; ++position)
        if (isEmpty(position)) return position;
    return -1;
}

QDomElement Remember::partOf(int partId) const
{
    // The url is compared as text, so 55 finds "55" but not "055". Without a match the null
    // element gives a point of (0, 0), no colours and the group -1.
    for (const QDomElement& part : ForeignXml::children(getXMLpartFromMAINXML(currentAvatarID), "element"))
        if (part.attribute("url") == QString::number(partId)) return part;
    return {};
}

QPointF Remember::pointOf(int partId, const QString& x, const QString& y) const
{
    const QDomElement part = partOf(partId);
    return {part.attribute(x).toDouble(), part.attribute(y).toDouble()};
}

QList<quint32> Remember::extractColor(int partId) const
{
    QList<quint32> colours;
    // Read as 64 bits and then cut to 32, because a colour such as 4294967295 doesn't fit an int.
    // A text that isn't a number, such as "NaN", becomes 0.
    for (const QDomElement& colour : ForeignXml::children(partOf(partId), "colorObject"))
        colours << quint32(colour.text().toLongLong());
    return colours;
}

}
