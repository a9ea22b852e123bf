/*
 * Checks the avatar shop without its user interface: the user's saved slots, the editor that
 * prices and buys parts, and the calls to the catalogue. The fixture saves a document with four
 * slots, and the editor is built on that same object, so what is current or in use follows from
 * the slots. Edits go to a temporary copy and leave the saved document alone. Results are
 * flattened into strings to compare a whole list at a time.
 */
#include "avatars/shop/aasavatarservice.h"
#include "avatars/shop/aaseditor.h"
#include "avatars/shop/aasproxy.h"
#include "avatars/xml/foreignxml.h"
#include "session/atserver.h"
#include "settings/vocabulary/enum.h"

using namespace mj;

namespace {

/// Slot 3 is the current one and wears part 140; slot 5 wears 141, 7 is a picture and 9 is empty.
class AvatarShop : public AtServer
{
protected:
    AvatarShop()
    {
        saved.userXML(documentOf(
            "<body><avatar id='3' defaults='True' subCategoryID='2' jpgimage='none'><element url='140' "
            "elementID='5' posX='10' posY='20.5' scaleX='1' scaleY='2'><colorObject>255</colorObject>"
            "</element></avatar><avatar id='5' defaults='False' jpgimage='none'><element url='141'/></avatar>"
            "<avatar id='7' defaults='False' jpgimage='true'/><avatar id='9' defaults='False' "
            "jpgimage='none'/></body>"));
    }
    static QDomDocument documentOf(const QByteArray& text) { return ForeignXml::parse(text).value(); }
    /// Each slot as "id defaults jpgimage parts".
    static std::string slotsOf(const QDomDocument& list)
    {
        QStringList all;
        for (const QDomElement& slot : ForeignXml::children(list.documentElement()))
            all << QStringList{slot.attribute("id"), slot.attribute("defaults"), slot.attribute("jpgimage"),
                               QString::number(slot.childNodes().size())}
                       .join(' ');
        return all.join(", ").toStdString();
    }
    // Part 140 has a price for each kind of member, and 140 and 141 are marked as bought once. The
    // hats form a second element, which a test can make free as a whole.
    void readPrices()
    {
        editor.xmlValue(documentOf("<body><element id='5' name='hair'>"
                                   "<attr id='140' price='9' pricePremium='6' priceVip='3' buyed='1'/>"
                                   "<attr id='141' buyed='1'/><attr id='142'/><attr id='143'/></element>"
                                   "<element id='13' name='hat'><attr id='150'/><attr id='151'/></element>"
                                   "</body>"));
    }

    // Declared before the editor, which is built from it and must not outlive it.
    aas::Remember saved;
    aas::Editor editor{saved};
};

}

TEST_F(AvatarShop, SlotsAreEditedInACopy)
{
    const std::string before = slotsOf(saved.userXMLsaved());
    // The argument is a position, not an id: 2 is the slot with id 7. The mark moves there, and
    // slot 3 loses it.
    EXPECT_TRUE(saved.setAsDefaultAvatar(2));
    EXPECT_EQ(slotsOf(saved.TempXML), "3 False none 1, 5 False none 1, 7 True true 0, 9 False none 0");
    // Deleting empties the slot but keeps it, with its id. Slot 3 is the default again, because
    // each edit starts from the saved document and not from the edit before.
    EXPECT_TRUE(saved.deleteAvatar(0));
    EXPECT_EQ(slotsOf(saved.TempXML), "3 True none 0, 5 False none 1, 7 False true 0, 9 False none 0");
    EXPECT_EQ(saved.TempDATA, "3");
    // There are positions 0 to 3. A failed edit also clears what the last one left, so an outdated
    // copy cannot be sent by mistake.
    EXPECT_FALSE(saved.deleteAvatar(4));
    EXPECT_EQ(slotsOf(saved.TempXML) + saved.TempDATA.toStdString(), "");

    EXPECT_EQ(
        slotsOf(aas::AASProxy::sortXMLByAttribute(saved.userXMLsaved(), "id", Qt::DescendingOrder, true)),
        "9 False none 0, 7 False true 0, 5 False none 1, 3 True none 1");
    EXPECT_EQ(slotsOf(saved.userXMLsaved()), before);
}

TEST_F(AvatarShop, SlotsAreReadByPositionAndById)
{
    EXPECT_EQ(saved.getIDavatarByPos(1), 5);
    EXPECT_EQ(saved.getIDavatarByPos(4), -1);
    // Slot 7 stands third, which is position 2 counted from zero.
    EXPECT_EQ(saved.getNrOfAvatarByID(7), 2);
    // The two threes differ in kind: the first is the id of the default slot, the second the
    // position of the empty slot 9. Slot 7 has no parts either, but it is a picture and does not
    // count as empty.
    EXPECT_EQ(saved.getDefaultValueFromUserXML(), 3);
    EXPECT_EQ(saved.currentEmptyAvatar(), 3);
    EXPECT_EQ(slotsOf(saved.cuttedUserAvatarXLM(5)), "5 False none 1");
    EXPECT_EQ(saved.extractPositions(140), QPointF(10, 20.5));
    EXPECT_EQ(saved.extractScale(140), QPointF(1, 2));
    EXPECT_EQ(saved.extractColor(140), QList<quint32>{255});
    EXPECT_EQ(saved.extractGroup(140), 5);
    // Part 141 is worn in slot 5 alone and has no elementID there.
    EXPECT_EQ(saved.extractGroup(141), -1);

    // Both elements belong to group 4, so the group alone does not settle the answer. It is 5 at
    // first, and 20 once subcategory 26 is selected.
    editor.elementsProp = {{20, 4}, {5, 4}};
    EXPECT_EQ(editor.getGroupOfElement(20), 4);
    EXPECT_EQ(editor.getIDofElementByGroup(4), 5);
    saved.currentSubcategorySelected = 26;
    EXPECT_EQ(editor.getIDofElementByGroup(4), 20);

    EXPECT_EQ(aas::removeElementfromArray(1, QList{1, 2, 3}), (QList{1, 3}));
    // The check asks whether there is anything but digits, so an empty text passes and a sign does
    // not.
    EXPECT_TRUE(aas::isNumber("") && aas::isNumber("09") && !aas::isNumber("-1"));
}

TEST_F(AvatarShop, MembersPayTheirOwnPrices)
{
    using namespace Enum::Membership;
    for (const auto& [member, price] : {std::pair(Free, 9), {PremiumYearly, 6}, {VipMonthly, 3}}) {
        editor.UserStatus = member;
        // The prices are read again after each change of status. Nothing is promised here for a
        // status that changes without that.
        readPrices();
        EXPECT_EQ(editor.GetAccesoriesAttributes(140).price, price);
    }
    EXPECT_EQ(editor.GetAccesoriesAttributes(140).nome, "hair");
    // An unknown part yields an empty entry and no failure.
    EXPECT_TRUE(editor.GetAccesoriesAttributes(1).nome.isNull());
}

TEST_F(AvatarShop, OnlyWhatIsNeitherFreeNorOwnedIsBought)
{
    readPrices();
    // Element 13, the hats, is free under key 3, the id of the current slot. Key 5 names the hair,
    // yet the hair keeps its price, so what is listed for another slot has no effect.
    editor.UserFreeElements = {{3, {13}}, {5, {5}}};
    editor.SetarrDisplayElementsOnModelingPanel({{.id = 140},
                                                 {.id = 141},
                                                 {.id = 141},
                                                 {.id = 142, .visible = false},
                                                 {.id = 143, .hasPicture = false},
                                                 {.id = 150}});
    QStringList statuses;
    for (const int id : editor.Accessories().keys())
        statuses << editor.GetAccesoriesAttributes(id).status;
    // The order is that of the ids, 140 to 151. Part 143 has no picture and counts as not
    // selected, while the hidden 142 is still selected.
    EXPECT_EQ(statuses.join(", ").toStdString(),
              "InUse 1/1, Selected, Selected, Cost, Selected_Free, Cost_Free");
    // Part 141 lies on the panel twice and gets one entry. Left out are 140, which is owned and in
    // use here, the hidden 142, 143 without its picture, and the free 150.
    EXPECT_EQ(editor.getXMLofPurchasedElements().toStdString(), "<body><attr id=\"141\"/></body>");
    EXPECT_TRUE(editor.isFromCurrentAvatar(140) && !editor.isInUseInOverAvatar(140));

    editor.reset();
    EXPECT_EQ(editor.getXMLofPurchasedElements().toStdString(), "<body></body>");
}

TEST_F(AvatarShop, TheCatalogueIsCalledByTheServersNames)
{
    // Calls made while the fixture was set up would otherwise stand at the head of the list.
    server.forgetCalls();
    aas::AvatarService shop;
    shop.rpcGetPropertiesOfElements();
    shop.rpcGetElementsFree("k");
    shop.rpcGetCategories("k", 1);
    shop.rpcGetParentPathCategory("k", 2);
    shop.rpcGetElementsWithAttributes("k", 3);
    shop.rpcGetComposedXml("k", 4);
    shop.rpcGetDefaultCharacter("k", 5);
    shop.rpcCreateDefaultCharacter("k", "jpeg", 6, "xml");
    shop.rpcDeleteDefaultCharacter("k", 7);
    shop.rpcDeleteUserAvatarImage("k", 8);
    step();
    QStringList sent;
    // The part of the name before the first dot is cut off. A call without arguments leaves a
    // blank before the semicolon, as in the first entry expected below. The number differs from
    // call to call, so swapped arguments would show.
    for (const auto& call : server.calls())
        sent << call.name.section('.', 1) + ' ' + QVariant(call.arguments).toStringList().join(',');
    EXPECT_EQ(sent.join("; ").toStdString(),
              "GetPropertiesOfElements ; GetElementsFree k; GetCategories k,1; GetParentPathCategory k,2; "
              "GetElementsWithAttributes k,3; GetComposedXml k,4; GetDefaultCharacters k,5; "
              "CreateDefaultCharacter k,jpeg,6,xml; DeleteDefaultCharacter k,7; DeleteUserAvatarImage k,8");
}
