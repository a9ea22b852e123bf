/*
 * Checks what an edition of the application offers, as decided by its packaged configuration.
 * start() writes the keys into an XML text, hands it to CoreSettings and then has the shared
 * PartnerSettings read it in init(). This order matters, as init() takes its values from the
 * configuration set before. Later calls of init() on the same instance change nothing, so a test
 * that needs several editions has to forget the shared instances in between.
 */
#include "settings/config/partnersettings.h"

#include "settings/collections/marathontypescollection.h"
#include "settings/collections/tilethemescollection.h"
#include "settings/config/coresettings.h"
#include "settings/datafolder.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class Edition : public Fixture
{
protected:
    void SetUp() override
    {
        DataFolder::use();
        Res::getInstance().setLoadedLang("en_US");
    }

    /// The packaged keys, those given here in place of theirs.
    static PartnerSettings& start(QMap<QString, QString> changes = {}, int edition = Enum::Partner::QUENFALL)
    {
        QMap<QString, QString> keys{{"CashGames", "10"},
                                    {"GameTypeTabs", "0|10|70|20|30|40"},
                                    {"GameTypes", "10|20|30|40|70"},
                                    {"GameTypesMax", "10|20|30|40|70|80|90"},
                                    {"InfoTabs", "100|115|106|102|101|108|110|107|109|111|113"},
                                    {"InfoTabsGame", "100|107|105|110"},
                                    {"InviteMeTo", "10|20|30|40|70|80"},
                                    {"LangTypes", "10 | 30 | 40"},
                                    {"MainTabs", "103|101|102|104|105|107"},
                                    {"MarathonTypes", "20|10|30|40"},
                                    {"TileThemes", "0|10|20|30"},
                                    {"AutoSeatGameTypes", "10|20|30|40|80|70"}};
        // Inserting a map overwrites the keys that exist already, so a test can replace a single
        // list, or empty it with "".
        keys.insert(changes);
        QString pcfg;
        for (auto key = keys.cbegin(); key != keys.cend(); ++key)
            pcfg += QString("<%1>%2</%1>").arg(key.key(), key.value());
        configure("<pcfg>" + pcfg + "</pcfg>", edition);
        PartnerSettings& settings = PartnerSettings::getInstance();
        settings.init();
        return settings;
    }
    static void configure(const QString& content, int edition = Enum::Partner::QUENFALL)
    {
        const QString xml =
            "<config><pid>%1</pid><channels><channel id=\"amf\" endpoint=\"x\"/></channels>%2</config>";
        // The content goes in last, so that a percent sign within it is not taken for a
        // placeholder.
        CoreSettings::setConfig(xml.arg(edition).arg(content).toUtf8());
    }

    static QString ids(const BaseCollection* list)
    {
        // Keeps a list that was not built apart from one that is empty, which gives "".
        if (!list) return "none";
        QStringList ids;
        for (const QVariant& item : list->items())
            ids << item.toMap()["data"].toString();
        return ids.join('|');
    }
};

}

TEST_F(Edition, ReadsThePackagedKeysOnce)
{
    PartnerSettings& settings = start();
    // 90 stands in GameTypesMax but not in GameTypes, so hasGameType() goes by the wider list. 50
    // and 31 are in neither.
    EXPECT_TRUE(settings.hasGameType(90));
    EXPECT_FALSE(settings.hasGameType(50));
    EXPECT_FALSE(settings.hasGameType(31));
    EXPECT_EQ(ids(settings.mainTabs()), "103|101|102|104|105|107");
    EXPECT_EQ(ids(settings.gameModes()), "0|1|2|3");
    // The blanks around the bars in the key "10 | 30 | 40" do not become part of the ids.
    EXPECT_EQ(ids(settings.langTypes()), "10|30|40");
    EXPECT_EQ(settings.autoSeatGameTypes, QList<int>({10, 20, 30, 40, 80, 70}));
    // Theme 40 is not in the TileThemes key, so the first theme offered, 0, takes its place.
    EXPECT_EQ(TileThemesCollection::getInstance().getAvailableData(40), 0);

    // The settings are the same shared instance, which has already read its keys. The new
    // configuration must leave both values as they were.
    start({{"GameTypes", "50"}, {"CashGames", "30"}});
    EXPECT_EQ(ids(settings.gameTypes.get()), "10|20|30|40|70");
    EXPECT_EQ(settings.useCash(), 10);
}

TEST_F(Edition, ForFunOnlyHasNothingAboutMoney)
{
    PartnerSettings& settings = start({{"CashGames", "30"}});
    // The ids count separately in each list: 102 is a tab about money in the main tabs and goes,
    // while 102 in the info tabs stays.
    EXPECT_EQ(ids(settings.mainTabs()), "103|101|104|105|107");
    EXPECT_EQ(ids(settings.infoTabs()), "100|115|106|102|101|109|111|113");
    EXPECT_EQ(ids(settings.infoTabsGame()), "100|105");
    EXPECT_EQ(ids(settings.gameModes()), "0|1|3");
}

TEST_F(Edition, ListsWithoutIdsStayUnbuilt)
{
    // An empty key leaves these lists as null pointers and the optional without a value, so
    // callers must test for that before use.
    PartnerSettings& settings = start({{"InfoTabsGame", ""}, {"MainTabs", ""}, {"AutoSeatGameTypes", ""}});
    EXPECT_EQ(settings.infoTabsGame(), nullptr);
    EXPECT_EQ(settings.mainTabs(), nullptr);
    EXPECT_NE(settings.infoTabs(), nullptr);
    EXPECT_FALSE(settings.autoSeatGameTypes.has_value());
    // Refreshing must pass over the lists that were not built.
    settings.refreshAll();
}

TEST_F(Edition, AnEmptyListLeavesTheOthersWhole)
{
    // Here an empty key gives an empty list, not a null pointer, and does not keep the remaining
    // keys from being read.
    PartnerSettings& settings = start({{"MarathonTypes", ""}, {"InviteMeTo", ""}});
    EXPECT_EQ(ids(MarathonTypesCollection::existing()), "");
    EXPECT_EQ(ids(settings.gameTypes.get()), "10|20|30|40|70");
    EXPECT_TRUE(settings.hasGameType(90));
}

TEST_F(Edition, WithoutAnyKeysStillStarts)
{
    // The expected failure has to be announced before it happens, since init() catches and reports
    // it itself.
    expectCaught("The configuration has no ids");
    configure("", Enum::Partner::PELLIS);
    PartnerSettings& settings = PartnerSettings::getInstance();
    // Refreshing must also work before init() has built a single list.
    settings.refreshAll();
    settings.init();
    EXPECT_FALSE(settings.hasGameType(10));
    // No key sets the cash mode, so it stays 0, for which the list of game modes is empty.
    EXPECT_EQ(settings.useCash(), 0);
    EXPECT_EQ(ids(settings.gameModes()), "");
    // With its full keys this same edition has no join button, as the next test shows. Without
    // keys the switch keeps its default.
    EXPECT_TRUE(PartnerSettings::SETTINGS.hasJoinButton);
    settings.refreshAll();
}

TEST_F(Edition, DecidesRegistrationAndSeats)
{
    const struct {
        int edition, registration;
        bool seats;
    } cases[] = {{Enum::Partner::PELLIS, 975, false}, {Enum::Partner::MIRADEN, 964, true},
                 {Enum::Partner::SELUNE, 973, true},  {Enum::Partner::VARNOK, 974, true},
                 {Enum::Partner::QUENFALL, 1, true},  {Enum::Partner::HALCYRA, 1, true}};
    for (const auto& [edition, registration, seats] : cases) {
        // init() works once per instance, so each edition needs a new one. SETTINGS is static and
        // survives forgetAll(); without the reset, a switch turned off for PELLIS would stay off
        // for the editions after it.
        SharedInstances::forgetAll();
        PartnerSettings::SETTINGS = {};
        EXPECT_EQ(start({}, edition).subpartnerForRegistration(), registration) << edition;
        EXPECT_EQ(PartnerSettings::SETTINGS.hasJoinButton, seats) << edition;
        EXPECT_EQ(PartnerSettings::SETTINGS.hasAutoSeatConfig, seats) << edition;
        EXPECT_EQ(PartnerSettings::SETTINGS.hasAutoSeatOnWaiting, seats) << edition;
    }
}
