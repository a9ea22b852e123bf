#pragma once

#include <QDomDocument>
#include <QList>
#include <QPointF>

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

    /// The same for emptying that slot, and (TempXML alone) for making it the one that others see.
    bool deleteAvatar(int position);
    bool setAsDefaultAvatar(int position);

    QList<QDomElement> savedSlots() const;
    /// From a slot's position to its id and back; -1 without such a slot.
    int getIDavatarByPos(int position) const;
    int getNrOfAvatarByID(int id) const;
    /// The slot of that id; null without one.
    QDomElement getXMLpartFromMAINXML(int id) const { return savedSlots().value(getNrOfAvatarByID(id)); }
    /// A list of that slot alone.
    QDomDocument cuttedUserAvatarXLM(int id) const;
    /// The id of the slot that others see; -1 without one.
    int getDefaultValueFromUserXML() const;
    /// Whether the slot at that position holds an uploaded picture, and whether neither that nor parts.
    bool isLoadableAvatar(int position) const;
    bool isEmpty(int position) const;
    /// The position of the first empty slot, or -1.
    int currentEmptyAvatar() const;

    // What the current slot says of one of its parts
    QPointF extractPositions(int partId) const { return pointOf(partId, "posX", "posY"); }
    QPointF extractScale(int partId) const { return pointOf(partId, "scaleX", "scaleY"); }
    QList<quint32> extractColor(int partId) const;
    /// Its element, by which the editor knows its group; -1 for a part that the slot lacks.
    int extractGroup(int partId) const { return partOf(partId).attribute("elementID", "-1").toInt(); }

    QDomDocument TempXML;
    /// The id of the slot that gets the picture.
    QString TempDATA;
    /// The default slot of the first list that had one.
    int currentAvatarID = -1;
    int currentSubcategorySelected = 0;
    int TempSelectedAvatar = -1;

private:
    /// Copies the saved slots into TempXML and gives the copy of that one; null, and no copy, without it.
    QDomElement prepare(int position);
    bool prepareBareSlot(int position, const QString& jpgimage);
    QDomElement partOf(int partId) const;
    QPointF pointOf(int partId, const QString& x, const QString& y) const;

    QDomDocument m_saved;
};

template <class T>
QList<T> removeElementfromArray(qsizetype index, QList<T> list)
{
    if (index >= 0 && index < list.size()) list.removeAt(index);
    return list;
}

/// Also true of the empty text.
inline bool isNumber(const QString& text)
{
    return std::all_of(text.begin(), text.end(), [](QChar c) { return c >= '0' && c <= '9'; });
}

}
