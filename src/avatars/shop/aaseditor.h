#pragma once

#include "avatars/shop/aasremember.h"

#include <QMap>

namespace mj::aas {

/// Something to wear that the shop sells. Its id is that of its part.
struct Accessory {
    int id = 0;
    int elementID = 0;
    /// The name of its element; null for one that isn't sold.
    QString nome = {};
    /// What this player pays.
    double price = 0;
    double pricePremium = 0;
    double priceVip = 0;
    /// How many of it he owns.
    int buyed = 0;
    QString status = {};
};

/// A part on the editing stage.
struct StagePiece {
    int id = 0;
    bool hasPicture = true;
    bool inUse = true;
    bool visible = true;
};

/// The work on one avatar slot: what lies on the stage, what of it is free or owned, and what must be bought.
class Editor
{
public:
    struct Element {
        int Id;
        int Group;
    };
    struct FreeElements {
        int AvatarId;
        QList<int> ElementFree;
    };

    /// It works on that state's current slot.
    explicit Editor(const Remember& remember)
        : m_remember(remember)
    {
    }

    QList<Element> elementsProp;
    /// Both -1 for what isn't listed. Faces and all other categories each have their own element of a group.
    int getGroupOfElement(int id) const;
    int getIDofElementByGroup(int group) const;

    /// One of Enum::Membership.
    int UserStatus = 0;
    /// "free", "premium" or "vip".
    QString getUserStatus() const;

    /// Slots that come with a membership, and the elements that cost nothing in them.
    QList<FreeElements> UserFreeElements;
    QList<int> getFreeSlots() const;
    bool isVIPorPremiumSlot(int slotId) const { return getFreeSlots().contains(slotId); }
    QList<int> getFreeElementsForAvatar(int slotId) const;
    bool isThisElementInFree(int slotId, int elementId) const;

    /// Reads a price list, at the prices of the present UserStatus.
    void xmlValue(const QDomDocument& prices);
    const QMap<int, Accessory>& Accessories() const { return m_accessories; }
    /// With its status: "Cost" or, on the stage, "Selected"; both with "_Free" where the slot gets it for
    /// nothing; "InUse 1/2" where one that he owns will do.
    Accessory GetAccesoriesAttributes(int id) const;
    /// Its place in the list, or -1.
    int GetPositionOfAccessorieByID(int id) const { return int(m_accessories.keys().indexOf(id)); }
    /// Whether another saved slot wears it, the current one as it was saved, or the stage.
    bool isInUseInOverAvatar(int id) const { return usesElsewhere(id) > 0; }
    bool isFromCurrentAvatar(int id) const;
    bool isInUseThere(int id) const;
    bool forPriceList_mustShow(int id) const { return GetAccesoriesAttributes(id).status == "Selected"; }
    /// What has to be bought to save the stage.
    QString getXMLofPurchasedElements() const;

    const QList<StagePiece>& objectOnModelingPanel() const { return m_stage; }
    /// Keeps the pieces that have a picture, the first of each id.
    void SetarrDisplayElementsOnModelingPanel(const QList<StagePiece>& pieces);
    bool isModelingStageEmpty() const { return m_stage.isEmpty(); }
    int GETunicID() { return m_nextId++; }

    bool Modified = false;
    /// -1 for none.
    int CurrentSelectedElement = -1;
    int AccessSelectedGroup = -1;
    int AccessCurrentSelected = -1;
    /// Forgets the selections and that anything was changed; reset() also clears the stage.
    void resetChangedStates();
    void reset();

private:
    int usesElsewhere(int id) const;

    const Remember& m_remember;
    QMap<int, Accessory> m_accessories;
    QList<StagePiece> m_stage;
    int m_nextId = 0;
};

}
