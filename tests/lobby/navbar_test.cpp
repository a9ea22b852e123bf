/*
 * Checks the navigation bar, the place where notices appear in the lobby, the reading of system
 * and model names, and the popup that asks for agreement to the terms. The edition comes from the
 * launch parameter "pid" and takes effect through CoreSettings::init(), so both are set before a
 * bar is built. Some tests work on bare views, others open a window and click real items. The
 * terms tests also script the server's answers and follow the popup through failure, retry and
 * removal.
 */
#include "lobby/entrance/lobby.h"
#include "lobby/entrance/navigationbar.h"
#include "lobby/popups/submittermsmediator.h"
#include "lobby/registration.h"
#include "settings/device/deviceinfo.h"

#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "session/atserver.h"
#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/mconst.h"
#include "support/testwindow.h"

using namespace mj;

namespace {

TEST(NavigationBarTest, OffersTheScreensOfTheEdition)
{
    const struct {
        int edition;
        QString labels;
    } cases[] = {
        {Enum::Partner::MIRADEN, "Home, School Games, Fun Games"},
        {Enum::Partner::QUENFALL, "Lobby, School Games, Fun Games, Community, Tournaments"},
    };
    FakePlatform& device = FakePlatform::install();
    for (const auto& c : cases) {
        device.launch = QHash<QString, QString>{{"pid", QString::number(c.edition)}};
        CoreSettings::init();
        const auto bar = makeView<NavigationBar>();
        QStringList labels;
        // The entries hold text keys, not words, so they are looked up before being compared.
        for (const QVariant& entry : bar->menu())
            labels << Res::getValue(entry.toMap()["label"].toString());
        EXPECT_EQ(labels.join(", "), c.labels);

        QString wish;
        bar->listen<ActionEvent>(ActionEvent::ACTION, bar.get(), [&](ActionEvent& event) {
            wish = event.action() + ' ' + event.data().toString();
        });
        // The third entry is Fun Games in both editions, which is why one expected wish serves
        // both rows.
        bar->pass_click(bar->menu()[2].toMap());
        EXPECT_EQ(wish, "switchScreen " + MEnum::Screen::GAMES_LIST.str() + "_fun");
    }
}

using NavigationBarPlace = Fixture;

TEST_F(NavigationBarPlace, IsTheLobbyOfATablet)
{
    using namespace Enum::Partner;
    const struct {
        int edition;
        QString style, screen;
        bool isShown;
    } cases[] = {
        {QUENFALL, "tablet", MEnum::Screen::LOBBY, true},
        {QUENFALL, "tablet", MEnum::Screen::GAME, false},
        {QUENFALL, "phone", MEnum::Screen::LOBBY, false},
        {MIRADEN, "tablet", MEnum::Screen::HOME, false},
    };
    for (const auto& c : cases) {
        device.launch = QHash<QString, QString>{{"pid", QString::number(c.edition)}};
        CoreSettings::init();
        device.setScreen(c.style);
        const auto bar = makeView<NavigationBar>();
        bar->changeGuiState("lobby");
        bar->setCurrent(c.screen);
        EXPECT_EQ(bar->isShown(), c.isShown) << &c - cases;
    }
    device.launch = QHash<QString, QString>{{"pid", QString::number(QUENFALL)}};
    CoreSettings::init();
    device.setScreen("phone");
    const auto bar = makeView<NavigationBar>();
    bar->changeGuiState("lobby");
    int moved = 0;
    QObject::connect(bar.get(), &NavigationBar::placeChanged, bar.get(), [&] { ++moved; });
    device.setScreen("tablet");
    // The bar learns of the new screen through this signal. It must announce its change of place
    // exactly once and then be shown, though it was built for a phone.
    Q_EMIT Ui::instance().metricsChanged();
    EXPECT_EQ(moved, 1);
    EXPECT_TRUE(bar->isShown()) << "he has unfolded it";
}

TEST_F(NavigationBarPlace, ANoticeInTheLobbyLiesOverItsTitleAndOverNoKey)
{
    // Has to come before viewFactory<Lobby>() is asked for the view.
    registerLobby();
    device.launch = QHash<QString, QString>{{"pid", QString::number(Enum::Partner::QUENFALL)}};
    CoreSettings::init();
    MApplication app;
    for (const char* screen : {"phone", "2400x1080@420+90"}) {
        SCOPED_TRACE(screen);
        device.setScreen(screen);
        NavigationBar bar;
        bar.changeGuiState("lobby");
        bar.setCurrent(MEnum::Screen::LOBBY);
        app.setNavArea(&bar);
        TestWindow window(app);
        app.navigator()->pushView(viewFactory<Lobby>());
        // Waits until the item exists and gives its area in scene coordinates, so that it can be
        // compared with noticePlace(); an item that never appears gives an empty rectangle.
        const auto areaOf = [&](const QString& name) {
            const QQuickItem* item = window.waitFor(name);
            return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
        };
        // Where the bar is shown, the nearest key is one of its own entries; otherwise it is a
        // button of the lobby itself.
        const QRectF title = areaOf("=LOBBY"),
                     key = areaOf(bar.isShown() ? "navigation2" : "communityClicked");
        EXPECT_TRUE(app.noticePlace().contains(title.center()));
        EXPECT_NEAR(app.noticePlace().center().x(), title.center().x(), 1);
        EXPECT_FALSE(app.noticePlace().intersects(key));
        // The layout follows the new width only after some event handling, hence the wait instead
        // of a direct check.
        window.resize({window.view().width() / 2, window.view().height()});
        EXPECT_TRUE(until([&] { return app.noticePlace().isEmpty(); })) << "half a screen has no room there";
        // The bar dies at the end of each round while the app lives on, so the app has to let go
        // of it first.
        app.setNavArea(nullptr);
    }
}

TEST(DeviceInfoTest, ReadsTheNamesOfSystemsAndModels)
{
    // AND wins over WIN, and QNX does too; the match minds case, so "ios" stays unknown. The model
    // is the fourth piece between single spaces: in "a b  iPad1,1" the double space yields an
    // empty third piece, while with one word more or less the name is missed. Names are found
    // inside the piece, the more exact ones first: iPhone1,1 stays whole, iPhone1,2 and iPhone10,3
    // both give iPhone1, and iPad5,3 falls back to iPad.
    const struct {
        QString version, model, os, device;
    } cases[] = {
        {"WIN AND", "a b c iPhone1,1", "Android", "iPhone1,1"},
        {"IOS 9", "a b c iPhone1,2", "Apple", "iPhone1"},
        {"Apple", "a b c iPhone10,3", "Apple", "iPhone1"},
        {"QNX WIN", "a b c iPad5,3", "Blackberry", "iPad"},
        {"WIN 10", "a b c xiPod4,1", "Windows", "iPod4,1"},
        {"ios", "a b iPad1,1", "Unknown", "unknown"},
        {"", "a b  iPad1,1", "Unknown", "iPad1"},
        {"", "a b c d iPad1,1", "Unknown", "unknown"},
    };
    FakePlatform& device = FakePlatform::install();
    for (const auto& c : cases) {
        device.version = c.version;
        device.model = c.model;
        EXPECT_EQ(DeviceInfo::os(), c.os);
        EXPECT_EQ(DeviceInfo::deviceModel(), c.device) << qPrintable(c.model);
    }
}

// Opens the terms popup by adding its mediator and picks it up as the first entry of the popup
// layer. The popup is held by a QPointer, which turns null if the object is deleted.
class TermsTest : public AtServer
{
protected:
    TermsTest()
    {
        mediator = std::make_shared<SubmitTermsMediator>(&app);
        Notifier::facade().addMediator(mediator);
        popup = qobject_cast<SubmitTerms*>(app.popupLayer()->all().value(0));
    }
    // Sets what the server says about the agreement from now on. The popup goes by this record and
    // not by the success of its own call.
    void recordAsks(bool showAgreement)
    {
        const auto record = std::make_shared<UserInfoStoreDTO>();
        record->ShowAgreement = showAgreement;
        answer("User.GetInfo", FakeServer::result(record));
    }

    MApplication app;
    std::shared_ptr<SubmitTermsMediator> mediator;
    QPointer<SubmitTerms> popup;
    Heard heard{
        {NotifConst::COMMAND::REMOVE_POPUP, NotifConst::COMMAND::LOGOUT, NotifConst::SYSTEM::OPEN_PAGE}};
};

TEST_F(TermsTest, StayUntilTheRecordNoLongerAsks)
{
    recordAsks(true);
    Heard lost({NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION});
    const auto complaint = [&] {
        return lost.body(NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION).call.complaint;
    };
    // When accepting fails, the record must not be asked for at all, and the popup has to become
    // usable again for another try.
    server.breakOff("User.AcceptAgreement");
    popup->agree();
    EXPECT_TRUE(popup->isWaiting());
    step(10);
    EXPECT_EQ(server.count("User.GetInfo"), 0);
    EXPECT_EQ(complaint(), "Failed.Agreement");
    EXPECT_FALSE(popup->isWaiting());

    server.breakOff("User.GetInfo");
    popup->agree();
    // Two steps, as two calls follow one another: the first answers the agreement, the second the
    // request for the record.
    step(10);
    step(10);
    EXPECT_EQ(server.count("User.GetInfo"), 1);
    EXPECT_FALSE(popup->isWaiting()) << "nothing more will come";
    EXPECT_EQ(complaint(), "Error.10707");

    popup->agree();
    step(10);
    step(10);
    // Both calls succeed here, but the record still asks for the agreement, so the popup stays and
    // no notification goes out.
    EXPECT_EQ(server.count("User.GetInfo"), 2);
    EXPECT_EQ(heard.take(), "");

    recordAsks(false);
    // The link in the text must do the same as agree(). With a record that no longer asks, the
    // popup now requests its own removal.
    popup->linkClicked("event:agree");
    step(10);
    step(10);
    EXPECT_EQ(heard.take(), "REMOVE_POPUP");
    Notifier::facade().dropMediator(SubmitTermsMediator::NAME);
    EXPECT_FALSE(app.popupLayer()->all().contains(popup));
}

TEST_F(TermsTest, LinksOpenOnlyOurOwnPages)
{
    popup->linkClicked("event:openPrivacyPolicy");
    EXPECT_EQ(heard.body(NotifConst::SYSTEM::OPEN_PAGE), ConfigEnum::pages::PrivacyPolicy.str());
    popup->linkClicked("event:showTerms");
    EXPECT_EQ(heard.body(NotifConst::SYSTEM::OPEN_PAGE), ConfigEnum::pages::TermsAndConditions.str());
    heard.take();
    // The address merely ends in a known command. It must neither decline nor open a page, so
    // nothing may be heard.
    popup->linkClicked("https://example.org/event:decline");
    EXPECT_EQ(heard.take(), "");
    popup->decline();
    EXPECT_EQ(heard.take(), "LOGOUT");
}

TEST_F(TermsTest, LeaveTheLobbyOpenToTouchAndWaitWhileHeIsAtATable)
{
    registerLobby();
    device.setScreen("tablet");
    NavigationBar bar;
    bar.setCurrent(MEnum::Screen::LOBBY);
    bar.changeGuiState("lobby");
    app.setNavArea(&bar);
    QString screen;
    bar.listen<ActionEvent>(ActionEvent::ACTION, &bar,
                            [&](ActionEvent& event) { screen = event.data().toString(); });

    TestWindow window(app);
    window.savePicture("tablet-terms.png");
    // The popup is open, yet the bar beside it must still take clicks. Entries count from zero, so
    // navigation3 is the fourth.
    EXPECT_TRUE(window.click("navigation3"));
    EXPECT_EQ(screen, MEnum::Screen::COMMUNITY.str());
    // A view that calls itself a table makes the popup step aside; the plain view pushed after it
    // brings the popup back, still working.
    struct Table : ViewExt {
        bool isTable() const override { return true; }
    };
    app.navigator()->pushView([] { return new Table; });
    EXPECT_TRUE(until([&] { return !window.find("btnDecline"); }));
    app.navigator()->pushView([] { return new ViewExt; });
    EXPECT_TRUE(until([&] { return window.find("btnDecline"); }));
    EXPECT_TRUE(window.click("btnDecline"));
    EXPECT_EQ(heard.take(), "LOGOUT");
    Notifier::facade().dropMediator(SubmitTermsMediator::NAME);
    // The popup is gone by now, so this shows that the bar hides itself as soon as the state
    // changes from lobby to game.
    bar.changeGuiState("game");
    EXPECT_TRUE(until([&] { return !window.find("navigation3"); }));
}

}
