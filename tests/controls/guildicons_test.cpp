/*
 * Tests how guild pictures are asked for, decoded and shown. A container that is missing is
 * announced by an event, whose id the fixture notes in absent; arrive() then plays the answer by
 * handing over bytes and waiting until they are decoded. Icons and logos share that one list, so
 * its order tells who asked when. The manager outlives a test, which is why the fixture empties it
 * at the end.
 */
#include "base/scheduler.h"
#include "controls/badges/guildicon.h"
#include "controls/frame/ui.h"
#include "settings/vocabulary/events.h"
#include "support/fixture.h"

#include <QBuffer>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QThreadPool>

#include <gtest/gtest.h>

using namespace mj;

namespace {

QByteArray picture(QColor color, int side = 16)
{
    QImage image(side, side, QImage::Format_RGB32);
    image.fill(color);
    QBuffer png;
    image.save(&png, "PNG");
    return png.data();
}

class GuildIcons : public Fixture
{
protected:
    GuildIcons()
    {
        for (const Name type : {IconManager::Events::IMAGE_ABSENT, IconManager::Events::LOGO_ABSENT})
            IconManager::getInstance().listen<EventExt>(
                type, &owner, [this](EventExt& event) { absent.append(event.data().toInt()); });
    }
    ~GuildIcons() override
    {
        IconManager::clearAllData();
        // clearAllData() spares the logos, so the one that a test asks for is removed by itself.
        IconManager::removeLogo(7);
    }
    static void arrive(int guildId, QColor color)
    {
        bool isThere = false;
        QObject waiting;
        const auto icon = IconManager::getIcon(guildId);
        // The listener has to be there before the bytes are, or the event could pass unheard.
        icon->listen(IconContainer::Events::IMAGE_LOADED, &waiting, [&](Event&) { isThere = true; });
        IconManager::setIconBytes(guildId, picture(color));
        step(Scheduler::FrameMs);
        EXPECT_FALSE(isThere) << "decoded on the UI thread";
        EXPECT_TRUE(until([&] { return isThere; }));
    }

    QObject owner;
    QList<int> absent;
};

}

TEST_F(GuildIcons, AreAskedForOnce)
{
    const auto icon = IconManager::getIcon(7);
    EXPECT_EQ(IconManager::getIcon(7), icon);
    // Bytes for an unknown guild make its container too, and that announces 8 as absent.
    IconManager::setIconBytes(8, picture(Qt::red));
    EXPECT_EQ(absent, (QList{7, 8}));
    IconManager::removeIcon(7);
    IconManager::getIcon(7);
    EXPECT_EQ(absent, (QList{7, 8, 7}));

    const auto logo = IconManager::getLogo(7);
    IconManager::clearAllData();
    EXPECT_EQ(IconManager::getLogo(7), logo);
    EXPECT_NE(IconManager::getIcon(7), icon);
    // The last two are the logo and then the icon that was cleared; both carry the id 7.
    EXPECT_EQ(absent, (QList{7, 8, 7, 7, 7}));
}

TEST_F(GuildIcons, AreAskedForAgainWhenTheyGotLost)
{
    GuildIcon shown;
    shown.setLogoId(7);
    for (int i = 0; i < 2; ++i)
        IconManager::iconLost(7);
    EXPECT_EQ(absent, QList{7});
    GuildIcon next, third;
    next.setLogoId(7);
    third.setLogoId(7);
    EXPECT_EQ(absent, (QList{7, 7}));
    arrive(7, Qt::red);
    EXPECT_FALSE(shown.source().isEmpty()) << "who waited all the time sees it too";
}

TEST_F(GuildIcons, ShowThePictureOfTheGuildChosenLast)
{
    GuildIcon shown, same;
    shown.setLogoId(7);
    shown.setLogoId(8);
    same.setLogoId(8);
    EXPECT_EQ(absent, (QList{7, 8}));
    arrive(7, Qt::red);
    // The answer for 7 comes after the icon has moved on to 8, so it must not be shown.
    EXPECT_TRUE(shown.source().isEmpty());
    arrive(8, Qt::blue);
    EXPECT_FALSE(shown.source().isEmpty());
    EXPECT_EQ(shown.source(), same.source());
    arrive(7, Qt::green);
    EXPECT_EQ(shown.source(), same.source());

    // The picture of 7 is already decoded, so no frame has to pass.
    shown.setLogoId(7); // at once
    EXPECT_FALSE(shown.source().isEmpty());
    EXPECT_NE(shown.source(), same.source());
    shown.setLogoId(0);
    EXPECT_TRUE(shown.source().isEmpty());
}

TEST_F(GuildIcons, StayEmptyWhenTheBytesAreNoSmallPicture)
{
    GuildIcon shown;
    shown.setLogoId(7);
    // Refused are bytes that are no image, a picture of 200 pixels a side, and an SVG although it
    // measures only 16.
    for (const QByteArray& bytes : {QByteArray("no picture"), picture(Qt::red, 200),
                                    QByteArray("<svg xmlns='http://www.w3.org/2000/svg' width='16' "
                                               "height='16'><rect width='16' height='16'/></svg>")}) {
        IconManager::setIconBytes(7, bytes);
        // A refusal raises no event to wait for: the workers have to finish, and then a frame has
        // to pass in which a picture would have turned up.
        QThreadPool::globalInstance()->waitForDone();
        pass(Scheduler::FrameMs);
        EXPECT_TRUE(shown.source().isEmpty());
        EXPECT_FALSE(IconManager::getIcon(7)->hasImage());
    }
    // The refused bytes leave the container usable for good ones.
    arrive(7, Qt::red);
    EXPECT_FALSE(shown.source().isEmpty());
}

TEST_F(GuildIcons, ASkinMakesItsOwn)
{
    Ui::registerTypes();
    // The engine is declared before the icon, so it is destroyed after it.
    QQmlEngine engine;
    QQmlComponent skin(&engine);
    skin.setData("import Mahjong.Controls\nGuildIcon { logoId: 7 }", {});
    const std::unique_ptr<QObject> icon(skin.create());
    ASSERT_TRUE(icon) << qPrintable(skin.errorString());
    EXPECT_EQ(absent, QList{7});
    arrive(7, Qt::red);
    EXPECT_FALSE(icon->property("source").toUrl().isEmpty());
}
