/*
 * Tests a login screen from outside: it is pushed onto an application's navigator, driven through
 * its own methods or through clicks and keys in a window, and judged by the requests it sends. The
 * fixture's show() has to run first, because it builds the application and adds the listener that
 * collects the name of each request in wishes and its payload in data. A test then calls take(),
 * which hands over the names and empties the list, so an expectation covers just what was sent
 * since the last one.
 */
#include "account/login/login.h"
#include "account/registration.h"
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/frame/ui.h"
#include "controls/popups/zalert.h"
#include "settings/stores/localstorage.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "support/testwindow.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

/// A login screen on a device, and what it asks of its controller.
class LoginTest : public Fixture
{
protected:
    // May run again within a test, as it does for each screen style below: a new application then
    // replaces the old one and login points to the new screen. Whatever refers to the old
    // application, such as a TestWindow, has to be gone by then.
    void show()
    {
        app = std::make_unique<MApplication>();
        // The navigator gets a factory instead of a finished view, and it is the factory that sets
        // login. The pointer stays null until the navigator has called it.
        app->navigator()->pushView([this] { return login = new Login; });
        Scheduler::advance(20);
        login->listen<EventExt>(EventExt::CLICK, app.get(), [this](EventExt& event) {
            const QVariantMap wish = event.data().toMap();
            wishes << wish["action"].toString();
            data = wish["data"];
        });
        login->showLogin();
    }
    // Leaves data as it is, so the last payload can still be read after the names were taken.
    QStringList take() { return std::exchange(wishes, {}); }

    std::unique_ptr<MApplication> app;
    Login* login = nullptr;
    QStringList wishes;
    // The payload of the latest request; the next one overwrites it.
    QVariant data;
};

TEST_F(LoginTest, RemembersOnlyWhatItWasGiven)
{
    show();
    EXPECT_EQ(login->state(), "normalExt");
    login->setCurrentState("register");
    // Asking for "normal" ends in "normalExt" here, because no login has been given to the screen
    // yet.
    login->setCurrentState("normal");
    EXPECT_EQ(login->state(), "normalExt");

    login->showLogin(LoginLVO{"Ann", "secret", true, {}, {}});
    EXPECT_EQ(login->state(), "normal");
    login->setCbSave(false);
    // Without an argument the login given before is kept, even though the save box was cleared.
    // The form sent below still holds Ann/secret, with saveLogin false.
    login->showLogin();
    EXPECT_EQ(login->state(), "normal");
    login->submitLogin();
    const auto form = data.value<LoginLVO>();
    EXPECT_EQ(form.name + '/' + form.password, "Ann/secret");
    EXPECT_FALSE(form.saveLogin);

    // A name with an empty password doesn't count as a remembered login, so the state falls back
    // to "normalExt" although Ann's was complete.
    login->showLogin(LoginLVO{"Bob", "", false, {}, {}});
    EXPECT_EQ(login->state(), "normalExt");
}

TEST_F(LoginTest, ARegistrationNeedsEveryField)
{
    show();
    login->setCurrentState("register");
    const QList<FormField*> fields{login->tiName(), login->tiPassword(), login->tiEmail(), login->rgGender()};
    login->submitRegister();
    for (FormField* field : fields)
        EXPECT_EQ(field->errorString(), "*");
    // The check at the top of a round looks at the submit before it: with no field filled, then
    // one, two and three, nothing may go out. The fourth round fills the last gap, and its request
    // is read after the loop.
    for (FormField* field : fields) {
        EXPECT_TRUE(take().isEmpty());
        field->setText("x");
        login->submitRegister();
        EXPECT_EQ(field->errorString(), "");
    }
    EXPECT_EQ(take(), QStringList{"submitRegister"});
    EXPECT_EQ(data.value<LoginLVO>().email, "x");
}

TEST_F(LoginTest, SendsNothingTwiceUntilARequestHasFailed)
{
    show();
    login->submitLogin();
    login->startProcessing();
    EXPECT_EQ(login->pendingAction(), "submitLogin");
    // While the first request is pending, a repeated login and a guest login are both dropped, so
    // the list below holds a single entry.
    login->submitLogin();
    login->submitGuest();
    // Ending the request without an argument must not add to the list either. It is
    // finishProcessing(false), the failed request, after which the guest login goes out.
    login->finishProcessing();
    login->submitRegister();
    EXPECT_EQ(take(), QStringList{"submitLogin"});
    login->finishProcessing(false);
    login->submitGuest();
    EXPECT_EQ(take(), QStringList{"submitGuest"});
}

TEST_F(LoginTest, AsksAGuestForTheGender)
{
    const struct {
        unsigned button;
        QString gender;
    } cases[] = {{ZAlert::YES, "male"}, {ZAlert::NO, "female"}};
    show();
    for (const auto& c : cases) {
        login->chooseGenderGuest();
        // The question itself sends nothing; the button does. The alert just opened is the last
        // one in the list.
        ZAlert::openAlerts().last()->buttonPressed(c.button);
        EXPECT_EQ(take(), QStringList{"submitGuestGender"});
        EXPECT_EQ(data.toString(), c.gender);
    }
    login->chooseGenderGuest();
    // An alert that goes away without a button is no answer, so no gender is made up for the
    // guest.
    ZAlert::openAlerts().last()->remove();
    EXPECT_TRUE(take().isEmpty());
}

TEST_F(LoginTest, QuitsOnlyWhenThePlayerWantsTo)
{
    show();
    login->setCurrentState("register");
    login->tiName()->setText("Ann");
    // From the register form the back key only leads back to the login form, and the name typed
    // there survives. Pressed on the login form it asks to close, as the panel's close button
    // does, which makes the two "close" entries below.
    app->backKeyPressed();
    EXPECT_TRUE(take().isEmpty());
    EXPECT_EQ(login->state(), "normalExt");
    EXPECT_EQ(login->tiName()->text(), "Ann");

    app->backKeyPressed();
    login->lPopup()->closeButtonClicked();
    EXPECT_EQ(take(), (QStringList{"close", "close"}));
    login->showLogin();

    // Its panel goes with the screen, at once and silently.
    const QPointer<MPanel> panel = login->lPopup();
    app->navigator()->pushView([] { return new ViewExt; });
    Scheduler::advance(20);
    // A QPointer turns null when its object is deleted, so this makes sure that the panel still
    // exists before it is asked whether it is open.
    ASSERT_TRUE(panel);
    EXPECT_FALSE(panel->isOpen());
    EXPECT_TRUE(app->popupLayer()->all().isEmpty());
    // Leaves time for a delayed closing to come through. A "close" sent now would look like the
    // player's wish to quit.
    Scheduler::advance(1000);
    EXPECT_TRUE(take().isEmpty());
}

TEST_F(LoginTest, TheMenuKeyBringsThePanelBack)
{
    registerAccount();
    show();
    TestWindow window(*app);
    ASSERT_TRUE(window.click("closeButton"));
    ASSERT_TRUE(window.waitFor("openPanel"));
    // Keys go to the active window, so the menu key has to wait until this one has become active.
    window.view().requestActivate();
    ASSERT_TRUE(until([&] { return window.view().isActive(); }));
    window.key(Qt::Key_Menu);
    EXPECT_TRUE(login->isPanelOpen());
}

TEST_F(LoginTest, IsFilledInByHand)
{
    registerAccount();
    for (const QString style : {"phone", "tablet", "2400x1080@435"}) {
        // Has to come before show(), so that the application and its screen are built for this
        // style.
        device.setScreen(style);
        show();
        TestWindow window(*app);
        const auto picture = [&](const QString& name) {
            window.savePicture(style + "-login-" + name + ".png");
        };

        ASSERT_TRUE(window.waitFor("submitLogin"));
        const QQuickItem* half = window.find("closeButton")->parentItem();
        EXPECT_LE(half->height(), window.view().height());
        picture("new");
        // Return in the password field submits the form, just like a click on the button.
        window.click("tiPassword");
        window.key(Qt::Key_Return);
        EXPECT_EQ(take(), QStringList{"submitLogin"});
        window.click("openRegister");
        window.click("submitRegister");
        EXPECT_TRUE(take().isEmpty());
        picture("gaps");
        window.click("tiName");
        window.type("Ann");
        // Return in the name field moves on to the password: "secret" is typed without another
        // click and still arrives as form.password.
        window.key(Qt::Key_Return);
        window.type("secret");
        // The keyboard never covers what is being typed.
        const double keyboardTop = window.view().height() * 0.4;
        Ui::instance().setKeyboardTop(keyboardTop);
        const QQuickItem* password = window.waitFor("tiPassword");
        ASSERT_TRUE(password);
        // Scene coordinates grow downwards, so the lower edge of the field must end at or above
        // the keyboard's top. In a window 1000 high that is 400 or less.
        EXPECT_TRUE(until([&] { return password->mapToScene({0, password->height()}).y() <= keyboardTop; }));
        picture("keyboard");
        // A keyboard that begins at infinity covers nothing, so this puts it away.
        Ui::instance().setKeyboardTop(INFINITY);
        window.click("tiEmail");
        window.type("ann@example.org");
        window.click("rgGenderF");
        window.click("cbSave");
        picture("filled");
        window.click("submitRegister");
        EXPECT_EQ(take(), QStringList{"submitRegister"});
        const auto form = data.value<LoginLVO>();
        EXPECT_EQ(QStringList({form.name, form.password, form.email, form.gender}).join(' '),
                  "Ann secret ann@example.org female");
        EXPECT_TRUE(form.saveLogin);
        login->startProcessing();
        picture("busy");
        login->finishProcessing(false);
        login->showLogin(form);
        step(150);
        picture("back");
        // Only when it is asked to remember does a device say that it can't.
        device.hasKeystore = false;
        // The callback is empty because the value read doesn't matter here.
        LocalStorage::getString("userName", login, [](const QString&) {});
        EXPECT_TRUE(window.click("cbSave"));
        EXPECT_TRUE(until([&] { return !window.find("cbSave"); }));
        picture("forgetful");
        device.hasKeystore = true;
        LocalStorage::getString("userName", login, [](const QString&) {});
        login->setCbSave(!login->cbSave());

        login->chooseGenderGuest();
        window.waitFor("alertButton1");
        picture("guest");
        // The list of alerts is static and not tied to one application, so an alert left open
        // could reach into the next round.
        ZAlert::removeAll();
    }
}

}
