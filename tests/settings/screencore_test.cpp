/*
 * Checks what the application learns about its device and how it adapts to it: screen measures,
 * system name, hardware address, vibration, browser, windows and text sizes. Most tests install a
 * FakePlatform, set its fields and then ask the static functions, which look at the platform
 * installed at that time. The tests on DesktopPlatform use the real class instead. The expected
 * sizes follow from resolution and dots per inch.
 */
#include "settings/device/screencore.h"

#include "base/stringutil.h"
#include "settings/config/coresettings.h"
#include "settings/device/andnetworkinfo.h"
#include "settings/device/desktopplatform.h"
#include "settings/device/mobilecore.h"
#include "settings/texts/textstyles.h"
#include "support/fakeplatform.h"
#include "support/fixture.h"

#include <QScreen>
#include <QWindow>
#include <gtest/gtest.h>

using namespace mj;

TEST(ScreenCore, MeasuresPhonesAndTablets)
{
    struct Case {
        QSize size;
        double dpi, diagonal;
        bool isTablet, isSquare;
        double density, applicationDpi;
        int sspx10;
    };
    // Density is dpi / 160: 441 / 160 = 2.75625. The application DPI is a class instead, with
    // borders at 200, 280, 400 and 560 on phones. Tablets come out a class higher: 200 dpi gives
    // 240 at 800x480 but 320 at 2048x1536. The value of sspx(10) depends on the size and not on
    // the dpi, as the rows with equal sizes show.
    const Case cases[] = {
        {{1920, 1080}, 441, 4.995, false, false, 2.75625, 480, 28},
        {{1080, 1920}, 441, 4.995, false, false, 2.75625, 480, 28},
        {{2048, 1536}, 264, 9.697, true, true, 1.65, 320, 32},
        {{1280, 800}, 160, 9.434, true, false, 1, 240, 19},
        // On the borders of the DPI classes.
        {{800, 480}, 199, 4.688, false, false, 1.24375, 160, 12},
        {{800, 480}, 200, 4.665, false, false, 1.25, 240, 12},
        {{800, 480}, 280, 3.332, false, false, 1.75, 320, 12},
        {{800, 480}, 400, 2.332, false, false, 2.5, 480, 12},
        {{800, 480}, 560, 1.666, false, false, 3.5, 640, 12},
        {{2048, 1536}, 200, 12.8, true, true, 1.25, 320, 32},
    };
    FakePlatform& device = FakePlatform::install();
    for (const Case& c : cases) {
        SCOPED_TRACE(QString("%1x%2@%3").arg(c.size.width()).arg(c.size.height()).arg(c.dpi).toStdString());
        device.size = c.size;
        device.dots = c.dpi;
        // The width is the longer side however the device is held, so the turned phone in the
        // second row gives the same measures as the first.
        EXPECT_EQ(ScreenCore::screenWidth(), std::max(c.size.width(), c.size.height()));
        EXPECT_NEAR(ScreenCore::screenDiagonal(), c.diagonal, 0.002);
        EXPECT_EQ(ScreenCore::isTablet(), c.isTablet);
        EXPECT_EQ(ScreenCore::isSquareScreen(), c.isSquare);
        EXPECT_DOUBLE_EQ(ScreenCore::densityRatio(), c.density);
        EXPECT_EQ(ScreenCore::applicationDPI(), c.applicationDpi);
        // Sizes are meant for 160 dpi: 16 * 480 / 160 = 48, which is 480 / 10.
        EXPECT_EQ(dpipx(16), c.applicationDpi / 10);
        EXPECT_EQ(sspx(10), c.sspx10);
    }

    device.size = {1920, 1080};
    // 3.375 is 1080 / 320, and 2.1875 lies halfway between 1 and that.
    EXPECT_DOUBLE_EQ(ScreenCore::screenRatio(), 3.375);
    EXPECT_DOUBLE_EQ(ScreenCore::screenRatioHalf(), 2.1875);
}

TEST(ScreenCore, SpacingsFollowTheScreenOnceTheyAreInitialised)
{
    FakePlatform::install();
    int changes = 0;
    const QObject owner;
    // The sender outlives this test, but the connection ends with owner. Without it, a later
    // change would write to a counter that no longer exists.
    QObject::connect(&spt::instance(), &spt::changed, &owner, [&] { ++changes; });
    EXPECT_EQ(spt::spt8(), 8);
    spt::init();
    // On the fake's default screen the factor is 3.2, and 8 * 3.2 = 25.6.
    EXPECT_NEAR(spt::spt8(), 25.6, 1e-9);
    EXPECT_EQ(changes, 1);
}

TEST(MobileCore, TellsTheSystemAndTheIdentityOfAGuest)
{
    struct Case {
        QString version;
        QList<Platform::NetworkInterface> interfaces;
        QString os, address;
    };
    const Platform::NetworkInterface loopback{"lo", "00:00:00:00:00:00"}, tunnel{"tun0", {}},
        wlan{"wlan0", "0A:1B:2C:3D:4E:5F"}, cable{"eth0", "11:22:33:44:55:66"};
    // The first version text holds several system names, which fixes the order in which they are
    // looked for. The address is that of the first interface with a usable one, so loopback, all
    // zeros, and the tunnel without an address are passed over. iOS gives a constant instead of
    // the real address, and no usable interface gives null.
    const Case cases[] = {
        {"AND IOS QNX WIN", {loopback, tunnel, wlan, cable}, "AND", wlan.hwAddress},
        {"IOS 16", {wlan}, "IOS", "02:00:00:00:00:00"},
        {"QNX", {cable, wlan}, "BB", cable.hwAddress},
        {"WIN 11", {loopback, tunnel}, "WIN", {}},
        {"LNX 12", {}, "UNK", {}},
    };
    FakePlatform& device = FakePlatform::install();
    for (const Case& c : cases) {
        SCOPED_TRACE(c.version.toStdString());
        device.version = c.version;
        device.interfaces = c.interfaces;
        EXPECT_EQ(MobileCore::os(), c.os);
        EXPECT_TRUE(sameText(MobileCore::hwAddress(), c.address));
    }
    device.interfaces = {wlan, loopback};
    // An interface without a real address gives an empty text, an unknown one gives null.
    EXPECT_TRUE(sameText(ANDNetworkInfo::getHardwareAddress("lo"), ""));
    EXPECT_TRUE(sameText(ANDNetworkInfo::getHardwareAddress("eth7"), {}));
}

TEST(MobileCore, VibratesOnlyWhenThePlayerLikesIt)
{
    expectCaught("Vibration is not supported");
    FakePlatform& device = FakePlatform::install();
    // The three durations differ, so the list at the end tells which of the calls reached the
    // device.
    MobileCore::Vibration::vibrate(70);
    CoreSettings::GAME.vibrationEnabled = false;
    MobileCore::Vibration::vibrate(71);
    CoreSettings::GAME.vibrationEnabled = true;
    // Now the player's wish is granted but the device cannot: the failure is caught and reported,
    // as announced at the start, and does not reach the caller.
    device.hasVibration = false;
    MobileCore::Vibration::vibrate(72);
    EXPECT_EQ(device.vibrations, QList<int>{70});
}

TEST(Platform, HandsOnlyWebPagesToTheBrowser)
{
    FakePlatform& device = FakePlatform::install();
    // Besides foreign schemes, this refuses web addresses without a host and relative ones without
    // a scheme.
    for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", "tel:112", "https:", "",
                                "page.html", "intent://host/#Intent;end", "//host/page"})
        EXPECT_FALSE(device.openInBrowser(address)) << address;
    EXPECT_TRUE(device.openInBrowser("HTTPS://host/page?lang=10"));
    EXPECT_TRUE(device.openInBrowser("http://host/"));
    // The address is passed on in normal form, with its scheme in small letters.
    EXPECT_EQ(device.opened, QStringList({"https://host/page?lang=10", "http://host/"}));

    // Nothing may be printed when opening fails, because the query of an address can hold a
    // session key.
    testing::internal::CaptureStderr();
    EXPECT_FALSE(DesktopPlatform().openInBrowser("https://host/page?sid=key")) << "there is none here";
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

TEST(DesktopPlatform, PretendsToBeTheNamedDevice)
{
    const auto text = [](const QString& device) -> QString {
        const auto screen = DesktopPlatform::screenFromText(device);
        if (!screen) return "none";
        return QString("%1 %2 %3")
            .arg(screen->resolution.width())
            .arg(screen->resolution.height())
            .arg(screen->dpi);
    };
    EXPECT_EQ(text("phone"), "1136 640 326");
    EXPECT_EQ(text("tablet"), "2048 1536 264");
    EXPECT_EQ(text("800x480@160"), "800 480 160");
    // The whole text must match, so even a blank at the end is refused, as are sizes or a dpi of
    // zero.
    for (const char* wrong : {"", "watch", "800x480", "800x480@0", "0x480@160", "800x480@160 ", "-8x4@1"})
        EXPECT_EQ(text(wrong), "none") << wrong;
}

TEST(DesktopPlatform, OpensAWindowOfTheDevicesSizeOrOneThatFits)
{
    DesktopPlatform::Options phone;
    phone.screen = DesktopPlatform::screenFromText("phone");
    QWindow window;
    window.resize(1136, 640);
    DesktopPlatform(phone).show(window);
    EXPECT_EQ(window.windowState(), Qt::WindowNoState);
    EXPECT_EQ(window.size(), QSize(1136, 640));
    window.hide();

    DesktopPlatform().show(window);
    EXPECT_EQ(window.windowState(), Qt::WindowMaximized);
    // Leaving the maximised state brings out the size that lies behind it, which has to fit the
    // screen as well.
    window.showNormal();
    EXPECT_TRUE(QRect({}, window.screen()->availableSize()).contains(QRect({}, window.size())));
}

TEST(DesktopPlatform, ASecondStoreOnTheComputerIsAnotherGuest)
{
    EXPECT_TRUE(DesktopPlatform().networkInterfaces().isEmpty()) << "the tests have a store of their own";
}

TEST(TextStyles, GrowWithTheScreenEachByItsScale)
{
    // Styles grow at their own rates: btnLobbyBig goes from 44 to 105.6, a factor of 2.4, just as
    // the short side goes from 640 to 1536, while textXXXL stays at 52. Where two names are given,
    // the size of the second counts.
    const struct {
        const char* style;
        double phone, tablet;
    } cases[] = {
        {"textXXXL", 52, 52},       {"drTextXS", 20, 20},    {"textScrM", 28, 28},
        {"scrTextS", 26.08, 51.2},  {"fsScrL", 26, 51},      {"btnLobbyBig", 44, 105.6},
        {"glAlt textScrL", 32, 32}, {"textS textM", 24, 24}, {"glAlt", 28, 28},
    };
    for (const bool isTablet : {false, true}) {
        // The device must be in place before a size is asked for, as sizes are worked out from the
        // current screen.
        FakePlatform::install(isTablet ? "tablet" : "phone");
        for (const auto& c : cases)
            EXPECT_NEAR(TextStyles::fontSize(c.style), isTablet ? c.tablet : c.phone, 0.01) << c.style;
        EXPECT_DOUBLE_EQ(TextStyles::gridHeaderFontSize(), isTablet ? 36.96 : 28);
    }
}
