/*
 * Checks the settings that are kept on the device, from the typed settings of CoreSettings down to
 * the JSON files of the named stores. A test typically writes or reads a typed setting and then
 * looks at the raw value with stored(), or calls restart() to see what survives. Writing is
 * delayed: a changed value reaches its file some time later or at LocalStore::flush(). The last
 * two tests deal with secrets, which go to the device's keystore and are answered through a
 * callback.
 */
#include "base/failure.h"
#include "base/stringutil.h"
#include "settings/config/coresettings.h"
#include "settings/stores/localstorage.h"
#include "support/fixture.h"

#include <QFile>
#include <gtest/gtest.h>

#include <cmath>
#include <csignal>
#include <sys/resource.h>

using namespace mj;

namespace {

class LocalStores : public Fixture
{
protected:
    /// Ends the run and begins another on the same device.
    void restart()
    {
        // Changes may still be waiting to be written, and the switch of folders below would
        // otherwise lose them.
        LocalStore::flush();
        const QString folder = device.storage;
        // Using a store while the device names another folder makes the stores let go of the
        // values they hold in memory. Once the folder is set back, values have to come from the
        // files, as in a new run.
        device.storage = folder + "/elsewhere";
        LocalStore("qf.game").value("");
        device.storage = folder;
    }

    // Reads the raw value past the typed settings, which may store a default or a corrected value
    // when read. An invalid QVariant means that the store has no such key.
    static QVariant stored(const QString& store, const QString& key)
    {
        return LocalStore(store).value(key).toVariant();
    }
};
}

TEST_F(LocalStores, FirstReadsGiveTheDefaultAndSomeStoreIt)
{
    const auto& game = CoreSettings::GAME;
    struct Case {
        const char* store;
        const char* key;
        std::function<QVariant()> read;
        QVariant value, stored;
    };
    // Marks the settings whose default is returned but not written down by the first read.
    const QVariant nothing;
    // The default of panAngle is NaN, which is unequal even to itself, so its row compares the
    // outcome of isnan() instead of the value.
    const Case cases[] = {
        {"qf.settings", "lastUsedLangId", [&] { return game.lastUsedLangId.value(); }, 10, 10},
        {"qf.table", "disableAnimation", [&] { return game.disableAnimation.value(); }, false, false},
        {"qf.table", "tileTextureMipmap", [&] { return game.tileTextureMipmap.value(); }, false, false},
        {"qf.table", "tablePosition", [&] { return game.tablePosition.value(); }, "tablePosition.X0",
         nothing},
        {"qf.table", "useCustomSettings", [&] { return game.useCustomSettings.value(); }, false, nothing},
        {"qf.table", "panAngle", [&] { return std::isnan(game.panAngle.value()); }, true, nothing},
        {"qf.table", "moveBarPosition", [&] { return game.moveBarPosition.value(); }, "right", "right"},
        {"qf.table", "viewState", [&] { return game.viewState.value(); }, "expanded", "expanded"},
        {"qf.table", "tableTexture", [&] { return game.tableTexture.value(); }, 0, 0},
        {"qf.table", "gameChatOn", [&] { return game.gameChatOn.value(); }, true, true},
        {"qf.game", "dynamicActionMenu", [&] { return game.dynamicActionMenu.value(); }, true, true},
        {"qf.game", "tilePlacementTop", [&] { return game.tilePlacementTop.value(); }, false, nothing},
        {"qf.game", "LMenu_OpenMode", [&] { return game.LMenu_OpenMode.value(); }, false, nothing},
        {"qf.notifications", "friendOnlineStatus",
         [&] { return CoreSettings::Notifications.friendOnlineStatus.value(); }, true, nothing},
        {"qf.helpOverlays.desktop", "gameType31",
         [&] { return CoreSettings::HELP_OVERLAYS.gameType(31).value(); }, true, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.key);
        // The key must be absent before the read; otherwise the value might come from the store
        // and prove nothing about the default.
        EXPECT_FALSE(stored(c.store, c.key).isValid());
        EXPECT_EQ(c.read(), c.value);
        EXPECT_EQ(stored(c.store, c.key), c.stored);
    }
    // An id without a help overlay is refused with an exception instead of creating a new key.
    EXPECT_THROW(CoreSettings::HELP_OVERLAYS.gameType(11), Failure);
}

TEST_F(LocalStores, StrangeValuesAreReadAsTheNearestSoundOne)
{
    const auto& game = CoreSettings::GAME;
    // Writing through the raw store gets values past the checks that the typed settings make on
    // assignment.
    LocalStore table("qf.table");
    table.setValue("tablePosition", "upside down");
    table.setValue("tableTexture", 15);
    table.setValue("viewState", "half");
    table.setValue("tileTextureMipmap", true);
    table.setValue("shadowsEnabled", "yes");

    EXPECT_EQ(game.tablePosition.value(), "tablePosition.X0");
    EXPECT_EQ(game.tableTexture, 0);
    EXPECT_EQ(game.viewState.value(), "collapsed");
    EXPECT_FALSE(game.tileTextureMipmap);
    EXPECT_TRUE(game.shadowsEnabled);
    // The settings differ in what reading does to a strange value: tablePosition leaves it in the
    // store, while tableTexture and viewState replace it with the value they returned.
    EXPECT_EQ(stored("qf.table", "tablePosition"), "upside down");
    EXPECT_EQ(stored("qf.table", "tableTexture"), 0);
    EXPECT_EQ(stored("qf.table", "viewState"), "collapsed");

    // Assignments are checked too, and not as reads are: "half" is stored as expanded here, though
    // reading it gave collapsed above. tilePlacementTop stores the true it is given but still
    // reads as false.
    game.tablePosition = "tablePosition.X3";
    game.tableTexture = 30;
    game.viewState = "half";
    game.tilePlacementTop = true;
    EXPECT_EQ(stored("qf.table", "tablePosition"), "tablePosition.X0");
    EXPECT_EQ(stored("qf.table", "tableTexture"), 0);
    EXPECT_EQ(stored("qf.table", "viewState"), "expanded");
    EXPECT_EQ(stored("qf.game", "tilePlacementTop"), true);
    EXPECT_FALSE(game.tilePlacementTop);
}

TEST_F(LocalStores, OutliveTheRun)
{
    const ASPData preferences{{{"entryFee", 5}}, {10, 40}};
    CoreSettings::GAME.tableTexture = 20;
    CoreSettings::GAME.panAngle = -12.5;
    // A character outside ASCII shows that the file keeps its encoding.
    CoreSettings::GAME.moveBarPosition = "左";
    CoreSettings::GAME.setAutoSeatPreferences(preferences);
    // This id is above 2147483647, the largest signed 32-bit number, so it would come back changed
    // if it passed through an int.
    CoreSettings::F_Notifications.setTurnedOff(4000000000u, true);
    restart();
    EXPECT_EQ(CoreSettings::GAME.tableTexture, 20);
    EXPECT_EQ(CoreSettings::GAME.panAngle, -12.5);
    EXPECT_EQ(CoreSettings::GAME.moveBarPosition.value(), "左");
    EXPECT_TRUE(CoreSettings::GAME.autoSeatPreferences() == preferences);
    EXPECT_TRUE(CoreSettings::F_Notifications.isTurnedOff(4000000000u));

    // A stored value that is not a set of preferences reads as having none.
    LocalStore("qf.settings").setValue("autoSeatPreferences", "none");
    EXPECT_FALSE(CoreSettings::GAME.autoSeatPreferences());
}

TEST_F(LocalStores, ReachTheDeviceWithoutAnOrderlyEnd)
{
    // There is no flush here on purpose: the file has to appear by itself while until() waits, as
    // it must when the application is killed.
    CoreSettings::GAME.tableTexture = 10;
    EXPECT_TRUE(until([&] { return QFile::exists(device.storage + "/qf.table.json"); }));
}

TEST_F(LocalStores, KeepWhatTheyHadWhenTheDeviceIsFull)
{
    // The value 20 must lie in the file before the limit is set, as it is the one that has to
    // survive.
    CoreSettings::GAME.tableTexture = 20;
    LocalStore::flush();
    // Here no file can grow, which fails as late as on a full disk.
    std::signal(SIGXFSZ, SIG_IGN);
    // With SIGXFSZ ignored, a write beyond the limit returns an error instead of ending the
    // process.
    rlimit sizes;
    getrlimit(RLIMIT_FSIZE, &sizes);
    // Only the soft limit drops to zero. The hard limit stays, because an ordinary process could
    // not raise it again afterwards.
    const rlimit full{0, sizes.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    CoreSettings::GAME.tableTexture = 10;
    LocalStore::flush();
    // The limit has to go before restart(), which flushes once more. The test still expects 20, so
    // the write that failed must neither damage the old file nor be made up for later.
    setrlimit(RLIMIT_FSIZE, &sizes);
    restart();
    EXPECT_EQ(CoreSettings::GAME.tableTexture, 20);
}

TEST_F(LocalStores, AreForTheirOwnersEyes)
{
    const QString path = device.storage + "/qf.table.json";
    QFile earlier(path);
    // A file that group and others may read lies there already, so it is not enough to create new
    // files with narrow permissions.
    ASSERT_TRUE(earlier.open(QIODevice::WriteOnly) && earlier.setPermissions(QFile::Permissions(0x6444)));
    CoreSettings::GAME.tableTexture = 10;
    LocalStore::flush();
    // Opening the file for writing left it empty, so a size above zero proves that the flush has
    // written it.
    EXPECT_GT(QFileInfo(path).size(), 0);
    // The mask 0x77 covers the read, write and execute bits of group and others.
    EXPECT_FALSE(QFileInfo(path).permissions() & QFile::Permissions(0x77));
}

TEST_F(LocalStores, FriendsAreTurnedOffOnceAndForGoodTurnedOn)
{
    auto& friends = CoreSettings::F_Notifications;
    friends.setTurnedOff(12, true);
    friends.setTurnedOff(1, true);
    friends.setTurnedOff(12, true);
    // Turning 12 off a second time adds no second entry, and the order of the first calls stays.
    EXPECT_EQ(stored("qf.notifications", "friendsOff"), "12|1");
    friends.setTurnedOff(12, false);
    EXPECT_FALSE(friends.isTurnedOff(12));
    // Whole ids are compared: taking out 12 must not touch 1, although the text "12" contains it.
    EXPECT_TRUE(friends.isTurnedOff(1));
    friends.setTurnedOff(1, false);
    restart();
    EXPECT_TRUE(friends.nt().isEmpty());
}

TEST_F(LocalStores, AllHelpOverlaysShowAgainAfterClearing)
{
    const auto& overlays = CoreSettings::HELP_OVERLAYS;
    overlays.gamesList = false;
    // gameType(90) refers to the same setting as the member gameType90, so an assignment through
    // one is seen through the other.
    overlays.gameType(90) = false;
    EXPECT_FALSE(overlays.gameType90);
    overlays.clearAll();
    restart();
    EXPECT_FALSE(stored("qf.helpOverlays.mobile", "gamesList").isValid());
    EXPECT_TRUE(overlays.gamesList);
    EXPECT_TRUE(overlays.gameType90);
}

TEST_F(LocalStores, TheFirstLanguageIsTheDevices)
{
    // German is not among the offered languages and gets 10, the id of English.
    const QHash<QString, int> languages{{"fr", 50},    {"es", 40},    {"ru", 70}, {"ja", 80},
                                        {"zh-CN", 30}, {"zh-TW", 20}, {"en", 10}, {"de", 10}};
    for (auto it = languages.begin(); it != languages.end(); ++it) {
        // The first read stores the id it found, so without clearing, the next round would get the
        // language of the one before.
        LocalStore("qf.settings").clear();
        device.language = it.key();
        EXPECT_EQ(CoreSettings::GAME.lastUsedLangId, it.value()) << it.key().toStdString();
    }
}

TEST_F(LocalStores, SecretsAreKeptOnlyWhereTheDeviceCan)
{
    QObject owner;
    // This works only because the fixture's device answers before getString() returns; a later
    // answer would write to a variable that is gone. "no answer" would show that the callback was
    // not called.
    const auto read = [&](const QString& key) {
        QString answer = "no answer";
        LocalStorage::getString(key, &owner, [&](const QString& text) { answer = text; });
        return answer;
    };
    LocalStorage::setString("userName", "Ana");
    LocalStorage::setString("userPass", "");
    EXPECT_EQ(read("userName"), "Ana");
    // QString's == takes null and empty for equal, so sameText() is used: an empty password that
    // was kept is something else than a name that was removed.
    EXPECT_TRUE(sameText(read("userPass"), ""));
    LocalStorage::removeValue("userName");
    EXPECT_TRUE(sameText(read("userName"), {}));
    EXPECT_TRUE(LocalStorage::isSupported());

    device.hasKeystore = false;
    // Without a keystore the text is dropped, and the read below gives null instead of the name.
    LocalStorage::setString("userName", "Ana");
    EXPECT_FALSE(LocalStorage::isSupported());
    EXPECT_TRUE(sameText(read("userName"), {}));
}

TEST_F(LocalStores, ADeviceWithoutAKeystoreSaysSo)
{
    // Goes past the fake's own keystore to the general implementation in Platform, whose failure
    // is what this test is about.
    class NoKeystore : public FakePlatform
    {
    public:
        void readSecret(const QString& key, SecretAnswer answer) override
        {
            Platform::readSecret(key, answer);
        }
    };
    // Points the session bus to a socket that does not exist, so that the desktop's real keystore
    // cannot answer.
    qputenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere");
    Platform::set(std::make_unique<NoKeystore>());
    QObject owner;
    int answers = 0;
    LocalStorage::getString("userName", &owner, [&](const QString& text) { answers += text.isNull(); });
    // The null answer must not come from within the call but later, while until() waits. Callers
    // can thus rely on getString() having returned.
    EXPECT_EQ(answers, 0);
    EXPECT_TRUE(until([&] { return answers == 1; }));
    EXPECT_FALSE(LocalStorage::isSupported());
}
