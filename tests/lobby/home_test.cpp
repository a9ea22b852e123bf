#include "lobby/homemediator.h"

#include "controls/ui.h"
#include "lobby/entrance.h"
#include "lobby/home.h"
#include "lobby/lobbyskins.h"
#include "models/qelerrormessage.h"
#include "support/windowdriver.h"

#include <QQmlEngine>
#include <QQuickView>

using namespace mj;

namespace {

class HomeTest : public AtEntrance
{
protected:
    void rate(int gameType, double rating, int rank)
    {
        const auto type = std::make_shared<TypeRatingDTO>();
        type->Type = gameType;
        type->Rating = rating;
        type->Rank = rank;
        record->Rating->Ratings.append(type);
    }

    Heard heard{{MConst::NAVIGATION::CHANGE_SCREEN, NotifConst::COMMAND::GAMES::RETURN_OR_PLAY_A_GAME}};
};

TEST_F(HomeTest, PlaysTheFavouriteGameOfTheEdition)
{
    rate(Enum::GameType::RCR, 1532.9, 999);
    rate(Enum::GameType::CO, 20, 1000);
    const struct {
        int edition, gameType;
        QString rating, rank;
    } cases[] = {
        {Enum::Partner::MIRADEN, 40, "1,532", "999"},
        {Enum::Partner::SELUNE, 20, "20", "1k+"},
        {Enum::Partner::QFCOM, 10, "0", "1k+"},
    };
    for (const auto& c : cases) {
        edition(c.edition);
        Home* home = enter<HomeMediator, Home>();
        EXPECT_EQ(home->favRating(), c.rating);
        EXPECT_EQ(home->favRank(), c.rank);
        home->act("playClicked");
        const auto wish = heard.body<QVariantMap>(NotifConst::COMMAND::GAMES::RETURN_OR_PLAY_A_GAME);
        EXPECT_EQ(wish["gameTypeId"], c.gameType);
    }
    EXPECT_TRUE(Home().favRank().isNull());
}

TEST_F(HomeTest, IsBusyUntilNoGameCanFollow)
{
    Home* home = enter<HomeMediator, Home>();
    home->act("playClicked");
    step(15000);
    EXPECT_TRUE(home->loadingVisible());
    Notifier::notify(NotifConst::ERRORS::EXCEPTION, QVariant::fromValue(QelErrorMessage("here", 1, "none")));
    EXPECT_FALSE(home->loadingVisible());

    home->act("playClicked");
    step(15000);
    EXPECT_TRUE(home->loadingVisible());
    step(10000);
    EXPECT_FALSE(home->loadingVisible());
}

TEST_F(HomeTest, AsksBeforeQuittingOnTheBackKey)
{
    Home* home = enter<HomeMediator, Home>();
    home->backKey();
    home->backKey();
    EXPECT_EQ(alerts(), "Do you want to quit?");
}

TEST_F(HomeTest, HasEverythingWithinReach)
{
    edition(Enum::Partner::MIRADEN);
    Ui::registerTypes();
    registerLobbySkins();
    userDataArrive();
    Scheduler::useRealClock();
    // A phone and a tablet with few pixels, which are drawn faster.
    for (const char* name : {"568x320@163", "1024x768@132"}) {
        device.size = DesktopPlatform::screenFromText(name)->resolution;
        device.dots = DesktopPlatform::screenFromText(name)->dpi;
        QQuickView window;
        window.engine()->addImportPath("qrc:/qml");
        window.setResizeMode(QQuickView::SizeRootObjectToView);
        window.resize(device.size);
        window.setInitialProperties({{"host", QVariant::fromValue<QObject*>(&app)}});
        window.setSource(app.skin());
        window.show();

        Notifier::facade().addMediator(std::make_shared<HomeMediator>());
        const ViewExt* before = app.navigator()->activeView();
        app.navigator()->pushView(viewFactory<Home>());
        WindowDriver driver(window);
        ASSERT_TRUE(driver.waitUntil([&] { return app.navigator()->activeView() != before; }));
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED,
                         QVariant::fromValue<QObject*>(app.navigator()->activeView()));

        const QHash<QString, QString> ways{{"communityClicked", MEnum::Screen::COMMUNITY},
                                           {"Tournaments", MEnum::Screen::TOURNAMENTS_LIST},
                                           {"cashier", MEnum::Screen::CASHIER},
                                           {"viewTips", MEnum::Screen::VIEW_TIPS},
                                           {"settingsClicked", MEnum::Screen::SETTINGS},
                                           {"avatarClick", MEnum::Screen::AVATARS}};
        for (auto way = ways.begin(); way != ways.end(); ++way) {
            ASSERT_TRUE(driver.click(way.key())) << qPrintable(way.key());
            EXPECT_EQ(heard.body<ChangeScreenLVO>(MConst::NAVIGATION::CHANGE_SCREEN).name, way.value());
        }
        heard.take();
        EXPECT_TRUE(driver.click("playClicked"));
        EXPECT_TRUE(driver.click("playClicked", 100)); // busy: one wish is enough
        EXPECT_EQ(heard.take(), "RETURN_OR_PLAY_A_GAME");
        Notifier::facade().dropMediator(HomeMediator::NAME);
    }
}

}
