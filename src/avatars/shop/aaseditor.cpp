/*
 * Works out which parts on the stage the player still has to buy. xmlValue() fills the price list
 * and SetarrDisplayElementsOnModelingPanel() the stage; GetAccesoriesAttributes() joins both with
 * the free elements and the saved slots into a status, from which the purchase list is made. The
 * current slot is read from m_remember at each call, so the answers change with it. UserStatus
 * must be set before prices are read.
 */
#include "avatars/shop/aaseditor.h"

#include "avatars/xml/foreignxml.h"
#include "settings/vocabulary/enum.h"

#include <QSet>

namespace mj::aas {

namespace {

constexpr int FaceCategory = 2;
constexpr int LastFaceElement = 14;

int timesWorn(const QDomElement& slot, int id)
{
    const QList<QDomElement> parts = ForeignXml::children(slot, "element");
    return int(std::count_if(parts.begin(), parts.end(),
                             [=](const QDomElement& part) { return part.attribute("url").toInt() == id; }));
}

}

int Editor::getGroupOfElement(int id) const
{
    for (const Element& element : elementsProp)
        if (element.Id == id) return element.Group;
    return -1;
}

// The selected category decides which side of LastFaceElement counts. If elements 5 and 20 share a
// group, the face category gives 5 and any other gives 20.
int Editor::getIDofElementByGroup(int group) const
{
    const bool isFace = m_remember.currentSubcategorySelected == FaceCategory;
    for (const Element& element : elementsProp)
        if (element.Group == group && (element.Id <= LastFaceElement) == isFace) return element.Id;
    return -1;
}

QString Editor::getUserStatus() const
{
    using namespace Enum::Membership;
    if (UserStatus == VipMonthly || UserStatus == VipYearly) return "vip";
    return UserStatus == PremiumMonthly || UserStatus == PremiumYearly ? "premium" : "free";
}

// What is free

QList<int> Editor::getFreeSlots() const
{
    QList<int> ids;
    for (const FreeElements& slot : UserFreeElements)
        ids << slot.AvatarId;
    return ids;
}

QList<int> Editor::getFreeElementsForAvatar(int slotId) const
{
    // For a slot that isn't listed the index is -1, and value() then gives an entry without
    // elements.
    return UserFreeElements.value(getFreeSlots().indexOf(slotId)).ElementFree;
}

bool Editor::isThisElementInFree(int slotId, int elementId) const
{
    return getFreeElementsForAvatar(slotId).contains(elementId);
}

// What is sold

void Editor::xmlValue(const QDomDocument& prices)
{
    const QString member = getUserStatus();
    for (const QDomElement& element : ForeignXml::children(prices.documentElement(), "element")) {
        for (const QDomElement& attr : ForeignXml::children(element, "attr")) {
            Accessory one{.id = attr.attribute("id").toInt(),
                          .elementID = element.attribute("id").toInt(),
                          .nome = element.attribute("name", ""),
                          .price = attr.attribute("price").toDouble(),
                          .pricePremium = attr.attribute("pricePremium").toDouble(),
                          .priceVip = attr.attribute("priceVip").toDouble(),
                          .buyed = attr.attribute("buyed").toInt(),
                          .status = "Cost"};
            // Settled while reading, so a later change of UserStatus leaves it as it is. With a
            // price of 10 and a priceVip of 6, a "vip" pays 6.
            if (member != "free") one.price = member == "vip" ? one.priceVip : one.pricePremium;
            // Replaces an entry of the same id; those from earlier lists stay.
            m_accessories.insert(one.id, one);
        }
    }
}

Accessory Editor::GetAccesoriesAttributes(int id) const
{
    // What isn't sold has an empty status, and so never gets into the purchase list.
    if (!m_accessories.contains(id)) return {};
    Accessory one = m_accessories[id];
    const bool isOnStage = isInUseThere(id);
    const int elsewhere = usesElsewhere(id);
    one.status = isOnStage ? "Selected" : "Cost";
    // Free comes before owned. Otherwise, with two owned and one worn in another slot, a piece in
    // use on the stage is "InUse 2/2", and "InUse 1/2" when it isn't there. With one owned and
    // that one worn elsewhere, it stays "Selected" and must be bought.
    if (isThisElementInFree(m_remember.currentAvatarID, one.elementID))
        one.status += "_Free";
    else if (elsewhere < one.buyed)
        one.status = QString("InUse %1/%2").arg(elsewhere + isOnStage).arg(one.buyed);
    return one;
}

int Editor::usesElsewhere(int id) const
{
    int uses = 0;
    for (const QDomElement& slot : m_remember.savedSlots())
        if (slot.attribute("id").toInt() != m_remember.currentAvatarID) uses += timesWorn(slot, id);
    return uses;
}

bool Editor::isFromCurrentAvatar(int id) const
{
    return timesWorn(m_remember.getXMLpartFromMAINXML(m_remember.currentAvatarID), id) > 0;
}

bool Editor::isInUseThere(int id) const
{
    return std::any_of(m_stage.begin(), m_stage.end(),
                       [=](const StagePiece& piece) { return piece.id == id && piece.inUse; });
}

QString Editor::getXMLofPurchasedElements() const
{
    QString bought;
    // Hidden pieces are passed over, as are those that are free or covered by an owned copy. With
    // nothing to buy the body is empty.
    for (const StagePiece& piece : m_stage)
        if (piece.visible && forPriceList_mustShow(piece.id))
            bought += QString("<attr id=\"%1\"/>").arg(piece.id);
    return "<body>" + bought + "</body>";
}

// The stage

void Editor::SetarrDisplayElementsOnModelingPanel(const QList<StagePiece>& pieces)
{
    // Collected apart from m_stage, so the caller may pass the present stage itself.
    QList<StagePiece> kept;
    QSet<int> ids;
    for (const StagePiece& piece : pieces) {
        // A piece without a picture doesn't claim its id, so a later one of that id with a picture
        // is still kept.
        if (!piece.hasPicture || ids.contains(piece.id)) continue;
        ids << piece.id;
        kept << piece;
    }
    m_stage = kept;
}

void Editor::resetChangedStates()
{
    Modified = false;
    CurrentSelectedElement = AccessSelectedGroup = AccessCurrentSelected = -1;
}

// The price list and the counter behind GETunicID() stay, so ids handed out before aren't
// repeated.
void Editor::reset()
{
    resetChangedStates();
    m_stage.clear();
}

}
