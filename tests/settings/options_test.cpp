/*
 * Checks the lists of choices shown to the player, such as game types, languages, tabs and themes.
 * Most lists are built from a text of ids separated by bars, and ids() brings the result back to
 * the bare ids for comparison. Labels come from the en_US texts that SetUp() loads before any list
 * is built. Some lists are shared instances that keep their content between calls, which the tests
 * on tabs and game modes look at.
 */
#include "base/failure.h"
#include "settings/collections/countrycollection.h"
#include "settings/collections/crowncollection.h"
#include "settings/collections/gamemodescollection.h"
#include "settings/collections/gametypesjackpotcollection.h"
#include "settings/collections/gametypetabscollection.h"
#include "settings/collections/headermenucollection.h"
#include "settings/collections/langcollection.h"
#include "settings/collections/marathontypescollection.h"
#include "settings/collections/membershipcollection.h"
#include "settings/collections/tabscollection.h"
#include "settings/collections/tilenamescollection.h"
#include "settings/collections/tilethemescollection.h"
#include "settings/datafolder.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class Options : public Fixture
{
protected:
    void SetUp() override
    {
        DataFolder::use();
        Res::getInstance().setLoadedLang("en_US");
    }

    // Keeps order and duplicates, and also the type of the ids: game types carry numbers,
    // languages carry texts.
    static QVariantList ids(const QVariantList& items)
    {
        QVariantList ids;
        for (const QVariant& item : items)
            ids << item.toMap().value("data");
        return ids;
    }
};

}

TEST_F(Options, ComeFromTheIdsOfTheEdition)
{
    // The lists treat odd input differently. For game types the gap between two bars becomes the
    // id 0, and the second 10 is kept; marathon types drop blank parts. A null text gives an empty
    // language list, but an exception for game types.
    GameTypesBasicCollection gameTypes("10||20|10");
    EXPECT_EQ(ids(gameTypes.items()), QVariantList({10, 0, 20, 10}));
    EXPECT_EQ(ids(MarathonTypesCollection("20| |10|").items()), QVariantList({20, 10}));
    EXPECT_EQ(ids(LangCollection("10|30").items()), QVariantList({"10", "30"}));
    EXPECT_EQ(ids(LangCollection(QString()).items()), QVariantList());
    EXPECT_THROW(GameTypesBasicCollection{QString()}, Failure);

    // An id is found whether it is given as text or as number, however the list itself keeps it.
    // The index is that of the first match, and -1 stands for none.
    EXPECT_EQ(gameTypes.getIndex("20"), 2);
    EXPECT_EQ(LangCollection("10|30").getIndex(30), 1);
    EXPECT_EQ(gameTypes.getIndex(70), -1);
    EXPECT_EQ(gameTypes.getLabel(70), "");
    EXPECT_EQ(gameTypes.getName(10), "Hong Kong");
    EXPECT_EQ(gameTypes.getName(70), "UNK");
    EXPECT_EQ(ids(GameTypesBasicCollection("10|20|30").excludeGameTypes({10, "20"})), QVariantList{30});
    EXPECT_EQ(GameTypeTabsCollection("0|40").getShortName(40), "Riichi Competition Rules");
}

TEST_F(Options, TabsTakeNewIdsOnlyWhenReloaded)
{
    // The list is shared by the whole process, so one left over from an earlier test would keep
    // its ids here.
    InfoTabsCollection::forget();
    InfoTabsCollection::getInstance("100|101");
    // The ids are used only when the shared list is first built; a later call returns the existing
    // list and ignores its argument. reload() takes the new ids.
    EXPECT_EQ(ids(InfoTabsCollection::getInstance("102").items()), QVariantList({"100", "101"}));
    EXPECT_EQ(ids(InfoTabsCollection::reload("102").items()), QVariantList({"102"}));
    // The second argument hides tab 102 for the time being. updateExcludeTabs() without an
    // argument ends that, and the tab returns to its place from the first argument.
    NavSystemCollection mainTabs("103|101|102", {102});
    EXPECT_EQ(ids(mainTabs.items()), QVariantList({"103", "101"}));
    mainTabs.updateExcludeTabs();
    EXPECT_EQ(ids(mainTabs.items()), QVariantList({"103", "101", "102"}));
}

TEST_F(Options, ThemesAndJackpotsFallBackToWhatIsOffered)
{
    TileThemesCollection themes;
    EXPECT_EQ(themes.getAvailableData(20), 0);
    themes.setThemes("10|20");
    EXPECT_EQ(themes.getAvailableData(20), 20);
    // A theme that is not offered is replaced by the first one offered, here 10. Before there are
    // any themes, the answer is 0.
    EXPECT_EQ(themes.getAvailableData(40), 10);
    themes.setThemes("");
    EXPECT_TRUE(themes.items().isEmpty());

    GameTypesJackpotCollection jackpots;
    EXPECT_EQ(jackpots.getGameTypeIdDefault(70), 70);
    // Game type 20 has no jackpot of its own in this list, so the default 10 is given.
    EXPECT_EQ(jackpots.getGameTypeIdDefault(20), 10);
    EXPECT_EQ(jackpots.getIndexDefault(40), 2);
}

TEST_F(Options, GameModesFollowTheCashMode)
{
    // Cash mode 10 offers the four modes, 20 leaves out mode 1 and 30 leaves out mode 2. An
    // unknown cash mode such as 0 gives an empty list.
    EXPECT_EQ(ids(GameModesCollection(10).items()), QVariantList({0, 1, 2, 3}));
    EXPECT_EQ(ids(GameModesCollection(20).items()), QVariantList({0, 2, 3}));
    EXPECT_EQ(ids(GameModesCollection(30).items()), QVariantList({0, 1, 3}));
    EXPECT_EQ(ids(GameModesCollection(0).items()), QVariantList());
    const auto cash = GameModesCollection::getInstance(20);
    EXPECT_EQ(GameModesCollection::getInstance(20), cash);
    EXPECT_NE(GameModesCollection::getInstance(10), cash);
}

TEST_F(Options, TileNames)
{
    const TileNamesCollection tiles;
    // The tens of an id give the suit and the units the number: 15 is 10 + 5. With true as second
    // argument, a single flower tile gets the name of its group.
    EXPECT_EQ(tiles.getTileName(15), "5 Bam");
    EXPECT_EQ(tiles.getTileName(71), "Spring");
    EXPECT_EQ(tiles.getTileName(71, true), "Flower");
    EXPECT_EQ(tiles.getTileName(81, true), "Joker");
    EXPECT_EQ(tiles.getTileName(99), "");
    for (int suit : {10, 20, 30})
        for (int number = 1; number <= 9; ++number)
            EXPECT_TRUE(tiles.getTileName(suit + number).startsWith(QString::number(number)));
}

TEST_F(Options, HeaderMenuListsTheHelpOfEachRuleVariant)
{
    // The help is the last entry of the menu, and its children hold one submenu for each kind of
    // help.
    const auto help = [](const HeaderMenuCollection& menu) {
        return menu.items().last().toMap()["children"].toList();
    };
    EXPECT_TRUE(help(HeaderMenuCollection()).isEmpty());
    const GameTypesBasicCollection gameTypes("10|20");
    const HeaderMenuCollection menu(&gameTypes);
    // The ids are sums of a base and the game type: 600 + 10 = 610 and 400 + 20 = 420.
    EXPECT_EQ(ids(help(menu)[0].toMap()["children"].toList()), QVariantList({610, 620}));
    EXPECT_EQ(ids(help(menu)[1].toMap()["children"].toList()), QVariantList({410, 420}));
    EXPECT_EQ(help(menu)[0].toMap()["children"].toList()[0].toMap()["label"], "Hong Kong");
    EXPECT_THROW(menu.getIndex(6), Failure);
}

TEST_F(Options, FixedLists)
{
    EXPECT_EQ(ids(TileStylesCollection().items()), QVariantList({10, 20, 30, 50, 40}));
    EXPECT_EQ(ids(GenderCollection().items()), QVariantList({"10", "20"}));
    EXPECT_EQ(ids(CrownCollection().items()), QVariantList({"1", "2", "3", "4", "5"}));
    const MembershipCollection memberships;
    EXPECT_EQ(memberships.getLabelWithCash(10, false), "Free");
    EXPECT_EQ(memberships.getLabelWithCash(10, true), "No membership");
    EXPECT_EQ(memberships.getLabelWithCash(20, true), "Premium, monthly");
    // The label of membership 10 depends on whether cash is played, so getLabel(), which is not
    // told, refuses it.
    EXPECT_THROW(memberships.getLabel(10), Failure);
    const TournamentTabCollection tabs(0);
    EXPECT_EQ(tabs.cashMode, -1);
    EXPECT_EQ(ids(tabs.items()), QVariantList({0, 1, 2, 3, 4}));

    const CountryCollection countries;
    EXPECT_EQ(countries.items().size(), 219);
    // The empty id is a valid entry and stands first in the list.
    EXPECT_EQ(countries.getIndex(""), 0);
    EXPECT_EQ(countries.getLabel("UK"), "United Kingdom");
    for (const QVariant& country : countries.items())
        EXPECT_NE(country.toMap()["label"], "undef") << country.toMap()["data"].toString().toStdString();
}

TEST_F(Options, FollowTheTextsOnRefresh)
{
    GameTypesBasicCollection gameTypes("30");
    int changes = 0;
    QObject::connect(&gameTypes, &BaseCollection::itemsChanged, [&changes] { ++changes; });
    Res::NMJLCardVersion = "2024";
    // The names are made when the list is built, so the version set a line earlier does not show
    // until refreshData().
    EXPECT_EQ(gameTypes.getName(30), "American ");
    gameTypes.refreshData();
    EXPECT_EQ(gameTypes.getName(30), "American 2024");
    EXPECT_EQ(changes, 1);
    // The version is static and would otherwise change the names in later tests.
    Res::NMJLCardVersion.clear();
}
