/*
 * Checks how CoreSettings combines the XML configuration with the launch parameters, and what it
 * derives from them: edition, language, session, addresses and encoded game ids. Its state is
 * static, so the fixture loads a small configuration before each test, and tests that change the
 * device address set another one and call init() again at the end. The usual path is setConfig()
 * first, then launch(), which hands parameters to the device and runs init(), then the getters.
 * One test reads the packaged configuration instead and needs the data to be built.
 */
#include "settings/config/coresettings.h"

#include "base/failure.h"
#include "base/log.h"
#include "base/stringutil.h"
#include "settings/config/partnersettings.h"
#include "support/fixture.h"

#include <QFile>
#include <gtest/gtest.h>

using namespace mj;

namespace {
// Supplies the channel list, without which setConfig() refuses a configuration, so a test writes
// only the elements it is about.
QByteArray configuration(const QByteArray& inner)
{
    return "<config><channels><channel id='amf' endpoint='https://h/g'/></channels>" + inner + "</config>";
}

class CoreSettingsTest : public Fixture
{
protected:
    CoreSettingsTest() { CoreSettings::setConfig(configuration("<pid>1</pid>")); }

    // Replaces the whole parameter set, so whatever survives from an earlier launch was kept by
    // CoreSettings and not by the device.
    void launch(const QHash<QString, QString>& parameters)
    {
        device.launch = parameters;
        CoreSettings::init();
    }
};
}

TEST_F(CoreSettingsTest, TheLaunchChoosesTheEdition)
{
    struct Case {
        QString pid;
        int before, edition;
        QString name;
        bool invites;
    };
    // A known pid wins over the configured one, 67 is turned into 71, and the unlisted 68 ends as
    // 1. Zero, negative and non-numeric values leave the configured edition, as 69 stays 69 for
    // "-5". With an empty pid, a configured 24 becomes 1.
    const Case cases[] = {
        {"76", 1, 76, "Pellis.Mahjong", false}, {"75", 1, 75, "Quenfall", true},
        {"69", 1, 69, "Miraden", true},         {"71", 1, 71, "Q.com", true},
        {"67", 1, 71, "Q.com", true},           {"68", 1, 1, "Quenfall", true},
        {"0", 69, 69, "Miraden", true},         {"-5", 69, 69, "Miraden", true},
        {"x", 76, 76, "Pellis.Mahjong", false}, {"", 24, 1, "Quenfall", true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.pid.toStdString());
        // The name expected for edition 71 is the qfcomName given here.
        CoreSettings::setConfig(configuration("<deployment><qfcomName>Q.com</qfcomName></deployment><pid>" +
                                              QByteArray::number(c.before) + "</pid>"));
        launch({{"pid", c.pid}});
        EXPECT_EQ(CoreSettings::partnerId(), c.edition);
        EXPECT_EQ(CoreSettings::partnerName(), c.name);
        EXPECT_EQ(PartnerSettings::SETTINGS.inviteEnabled, c.invites);
    }

    launch({{"pid", "76"}});
    CoreSettings::setConfig(configuration("<pid>24</pid>"));
    EXPECT_EQ(CoreSettings::partnerId(), 24);
    EXPECT_EQ(CoreSettings::partnerName(), "Quenfall");
    EXPECT_FALSE(CoreSettings::pellisMode());
    // Still the value set by the launch as 76: setConfig() changes the partner id and name but
    // leaves PartnerSettings as it was.
    EXPECT_FALSE(PartnerSettings::SETTINGS.inviteEnabled);
    // Without a pid element the id falls to 0 instead of keeping the earlier 24.
    CoreSettings::setConfig(configuration(""));
    EXPECT_EQ(CoreSettings::partnerId(), 0);
}

TEST_F(CoreSettingsTest, TheLaunchSetsLanguageSessionAndPath)
{
    CoreSettings::setLang(50);
    // Language 0 is ignored. In the path, %20 becomes a space and %u4E2D one character, the
    // malformed %zz stays as it is, and a closing slash is added.
    launch({{"lang", "0"}, {"flashPath", "my%20files%u4E2D/%zz"}, {"sid", "s1"}, {"fbtoken", "t"}});
    EXPECT_EQ(CoreSettings::lang(), 50);
    EXPECT_EQ(CoreSettings::flashPath(), "my files中/%zz/");
    EXPECT_EQ(CoreSettings::FB.access_token, "t");

    launch({{"lang", "70"}, {"flashPath", ""}});
    EXPECT_EQ(CoreSettings::lang(), 70);
    // Changing the language from 50 to 70 records the one that was left.
    EXPECT_EQ(CoreSettings::GAME.lastUsedLangId, 50);
    EXPECT_EQ(CoreSettings::flashPath(), "my files中/%zz/");
    EXPECT_EQ(CoreSettings::sid, "s1");
    // A sid that is present but empty clears the session, whereas a launch without sid kept s1 and
    // an empty flashPath kept the old path.
    launch({{"sid", ""}});
    EXPECT_EQ(CoreSettings::sid, "");
}

TEST_F(CoreSettingsTest, SecretsOfTheLaunchAreNeverLogged)
{
    struct Lines : LogTarget {
        QString all;
        void write(const LogLine& line) override { all += line.text(); }
    };
    const auto lines = std::make_shared<Lines>();
    Log::addTarget(lines);
    device.address = "https://h/app?sid=SECRET0";
    // Besides the known parameters, an unknown one and the query of the address carry a marker,
    // and all the markers share the prefix searched for below.
    launch({{"pid", "69"}, {"sid", "SECRET1"}, {"fbtoken", "SECRET2"}, {"other", "SECRET3"}});
    Log::removeTarget(lines);
    device.address = "app:/client";
    CoreSettings::init();
    // Proves that init() did log to this target; otherwise the missing markers would mean nothing.
    EXPECT_TRUE(lines->all.contains("init(): end."));
    EXPECT_FALSE(lines->all.contains("SECRET"));
}

TEST_F(CoreSettingsTest, AddressesBecomeSecureWhenAskedOrLoadedSecurely)
{
    const QString plain = "http://h/p", secure = "https://h/p";
    device.address = "http://h/app";
    CoreSettings::init();
    EXPECT_EQ(CoreSettings::getUrl444(plain), plain);
    EXPECT_EQ(CoreSettings::getUrl444(plain, true), secure);
    // Compared as QUrl because that class lowercases the scheme, so the test does not fix the
    // letter case of the returned text.
    EXPECT_EQ(QUrl(CoreSettings::getUrl444("HTTP://h/p", true)), QUrl(secure));
    EXPECT_EQ(CoreSettings::getUrl444(secure, true), secure);
    EXPECT_TRUE(CoreSettings::getUrl444({}, true).isNull());
    device.address = "https://h/app";
    CoreSettings::init();
    EXPECT_EQ(CoreSettings::getUrl444(plain), secure);
    // Starts with http but has no such scheme, so it must come back unchanged even when loaded
    // securely.
    EXPECT_EQ(CoreSettings::getUrl444("httpx"), "httpx");
    device.address = "app:/client";
    CoreSettings::init();
}

TEST_F(CoreSettingsTest, ReadsThePackagedConfiguration)
{
    QFile file(device.configFile());
    ASSERT_TRUE(file.open(QIODevice::ReadOnly)) << "the data are not built";
    CoreSettings::setConfig(file.readAll());
    const ConfigModel& config = CoreSettings::Config;
    EXPECT_EQ(CoreSettings::partnerId(), 1);
    EXPECT_FALSE(config.amfEndpointSecure.isEmpty());
    EXPECT_EQ(config.getConfigParam("pcfg.CashGames"), "10");
    EXPECT_EQ(config.getConfigParam(ConfigEnum::pages::faq::Root), "Mahjong-Help-FAQ-account.html");
    // QString's == treats null and empty as equal, so it could not tell an entry that is empty
    // from an unknown one, which is null.
    EXPECT_TRUE(sameText(config.getConfigParam(ConfigEnum::pages::CreateGuild), ""));
    EXPECT_TRUE(sameText(config.getConfigParam(ConfigEnum::pages::SignUp), ""));
    EXPECT_TRUE(config.getConfigParam("nothing.Here").isNull());
    // The page entry is empty, so the address is the root alone.
    EXPECT_EQ(CoreSettings::getConfigPageUrl(ConfigEnum::pages::CreateGuild), config.Root);
    EXPECT_EQ(CoreSettings::getConfigPageUrl(ConfigEnum::pages::News), config.Root + "Mahjong-news.aspx");
    EXPECT_EQ(CoreSettings::bannersURL(), config.Assets + "swf/Banners/1");
    EXPECT_TRUE(CoreSettings::offersURL().endsWith("/fb/Payment/Callback.aspx/GetChipsDiscountPc"));
    // Only the length is checked, which keeps the salt itself out of the test.
    EXPECT_EQ(CoreSettings::signingSalt().size(), 9);
}

TEST_F(CoreSettingsTest, RefusesUnsoundConfigurations)
{
    CoreSettings::setConfig(configuration("<pid>69</pid>"));
    // The helper's channel has the id amf, and it does not fill the secure endpoint even though
    // its address is https.
    EXPECT_EQ(CoreSettings::Config.amfEndpointSecure, "");
    // In turn: no channels, no text, an unclosed element, no markup, and a document type in front
    // of an otherwise accepted configuration. The entity is never used, so declaring it is enough
    // for refusal.
    const QByteArray unsound[] = {"<config><pid>1</pid></config>", "", "<config>", "no xml",
                                  "<!DOCTYPE config [<!ENTITY e SYSTEM 'file:///etc/passwd'>]>" +
                                      configuration("<pid>1</pid>")};
    for (const QByteArray& xml : unsound) {
        EXPECT_THROW(CoreSettings::setConfig(xml), Failure) << xml.toStdString();
        // Two of the refused texts carry pid 1, so 69 shows that a failed load leaves the earlier
        // configuration in place.
        EXPECT_EQ(CoreSettings::partnerId(), 69);
    }
}

TEST_F(CoreSettingsTest, EncodesGameIdsForTheArchive)
{
    CoreSettings::setConfig(
        configuration("<deployment><gameIdKey>0123456789abcdef</gameIdKey></deployment>"));
    // A published example of the cipher.
    EXPECT_EQ(CoreSettings::gameIdEncode("Now is t"), "3fa40e8a984d4815");
    // Only the full block of eight characters is enciphered; the remaining "90" is appended as its
    // plain character codes, 39 and 30 in hex.
    EXPECT_EQ(CoreSettings::gameIdEncode("Now is t90"), "3fa40e8a984d48153930");
    // Input shorter than a block is filled with zero characters, here 5 + 3 = 8, and eight bytes
    // give the 16 hex digits checked next.
    EXPECT_EQ(CoreSettings::gameIdEncode("12345"),
              CoreSettings::gameIdEncode(QString("12345") + QString(3, QChar(0))));
    EXPECT_EQ(CoreSettings::gameIdEncode("12345").size(), 16);

    // Without a gameIdKey there is nothing to encipher with, and the result is empty rather than
    // the plain id.
    CoreSettings::setConfig(configuration(""));
    EXPECT_EQ(CoreSettings::gameIdEncode("12345"), "");
}
