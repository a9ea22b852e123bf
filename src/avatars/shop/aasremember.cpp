#include "avatars/shop/aasremember.h"

#include "avatars/xml/convertoldavatartonew.h"
#include "avatars/xml/foreignxml.h"

namespace mj::aas {

namespace {

QDomDocument emptySlots()
{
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
    m_saved = xml.documentElement().hasChildNodes() ? ConvertOldAvatarToNew::convertXML(xml) : emptySlots();
    if (currentAvatarID != -1) return;
    for (const QDomElement& slot : ForeignXml::children(m_saved.documentElement(), "avatar")) {
        if (slot.attribute("defaults") != "True") continue;
        currentAvatarID = slot.attribute("id").toInt();
        currentSubcategorySelected = slot.attribute("subCategoryID").toInt();
    }
}

bool Remember::setUserXMLToIMAGE_contain(int position)
{
    TempXML = QDomDocument();
    TempDATA.clear();
    const QList<QDomElement> saved = ForeignXml::children(m_saved.documentElement(), "avatar");
    if (position < 0 || position >= saved.size()) return false;
    QDomNode body = TempXML.appendChild(TempXML.createElement("body"));
    for (const QDomElement& slot : saved) {
        if (slot != saved[position]) {
            body.appendChild(TempXML.importNode(slot, true));
            continue;
        }
        QDomElement picture = body.appendChild(TempXML.createElement("avatar")).toElement();
        for (const char* kept : {"defaults", "id", "subCategoryID"})
            picture.setAttribute(kept, slot.attribute(kept, ""));
        picture.setAttribute("jpgimage", "true");
        TempDATA = slot.attribute("id");
    }
    return true;
}

}
