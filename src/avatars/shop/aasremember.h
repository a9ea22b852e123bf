#pragma once

#include <QDomDocument>

namespace mj::aas {

/// The player's avatar slots as the shop has fetched them, and the list that goes with the next upload.
class Remember
{
public:
    /// Saves a fetched list; an empty one becomes five empty slots.
    void userXML(const QDomDocument& xml);
    const QDomDocument& userXMLsaved() const { return m_saved; }
    /// Prepares TempXML and TempDATA for a picture in the slot at that position; false, and both empty,
    /// without such a slot.
    bool setUserXMLToIMAGE_contain(int position);

    QDomDocument TempXML;
    /// The id of the slot that gets the picture.
    QString TempDATA;
    /// The default slot of the first list that had one.
    int currentAvatarID = -1;
    int currentSubcategorySelected = 0;

private:
    QDomDocument m_saved;
};

}
