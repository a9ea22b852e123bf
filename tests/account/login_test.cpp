#include "account/login/login.h"
#include "account/registration.h"
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/frame/ui.h"
#include "controls/popups/zalert.h"
#include "settings/stores/localstorage.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "support/fakeplatform.h"
#include "support/windowdriver.h"

#include <QQmlEngine>
#include <QQuickView>
#include <gtest/gtest.h>

using namespace mj;

namespace {

/// A login screen on a device, and what it asks of its controller.
class LoginTest : public testing::Test
{
protected:
    void show(const QString& device = "phone")
    {
        FakePlatform::install(device);
        app = std::make_unique<MApplication>();
        app->navigator()->pushView([this] { return login = new Login; });
        Scheduler::advance(20);
        login->listen<EventExt>(EventExt::CLICK, app.get(), [this](EventExt& event) {
            const QVariantMap wish = event.data().toMap();
            wishes << wish["action"].toString();
            data = wish["data"];
        });
        login->showLogin();
    }
    void SetUp() override { Scheduler::useManualClock(); }
    void TearDown() override
    {
        // The test with a window runs on the real clock.
        Scheduler::useManualClock();
        ZAlert::removeAll();
        Scheduler::advance(1000);
        Scheduler::useRealClock();
    }
    QStringList take() { return std::exchange(wishes, {}); }

    std::unique_ptr<MApplication> app;
    Login* login = nullptr;
    QStringList wishes;
    QVariant data;
};

TEST_F(LoginTest, RemembersOnlyWhatItWasGiven)
{
    show();
    EXPECT_EQ(login->state(), "normalExt");
    login->setCurrentState("register");
    login->setCurrentState("normal");
    EXPECT_EQ(login->state(), "normalExt");

    login->showLogin(LoginLVO{"Ann", "secret", true, {}, {}});
    EXPECT_EQ(login->state(), "normal");
    login->setCbSave(false);
    login->showLogin();
    EXPECT_EQ(login->state(), "normal");
    login->submitLogin();
    const auto form = data.value<LoginLVO>();
    EXPECT_EQ(form.name + '/' + form.password, "Ann/secret");
    EXPECT_FALSE(form.saveLogin);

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
    login->submitLogin();
    login->submitGuest();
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
        ZAlert::openAlerts().last()->buttonPressed(c.button);
        EXPECT_EQ(take(), QStringList{"submitGuestGender"});
        EXPECT_EQ(data.toString(), c.gender);
    }
    login->chooseGenderGuest();
    ZAlert::openAlerts().last()->remove();
    EXPECT_TRUE(take().isEmpty());
}

TEST_F(LoginTest, QuitsOnlyWhenThePlayerWantsTo)
{
    show();
    app->backKeyPressed();
    login->lPopup()->closeButtonClicked();
    EXPECT_EQ(take(), (QStringList{"close", "close"}));
    login->showLogin();

    // Its panel goes with the screen, at once and silently.
    const QPointer<MPanel> panel = login->lPopup();
    app->navigator()->pushView([] { return new ViewExt; });
    Scheduler::advance(20);
    ASSERT_TRUE(panel);
    EXPECT_FALSE(panel->isOpen());
    EXPECT_TRUE(app->popupLayer()->all().isEmpty());
    Scheduler::advance(1000);
    EXPECT_TRUE(take().isEmpty());
}

TEST_F(LoginTest, IsFilledInByHand)
{
    FakePlatform::install();
    Res::getInstance().setLoadedLang("en_US");
    Ui::registerTypes();
    registerAccount();
    QQuickView window;
    window.engine()->addImportPath("qrc:/qml");
    window.setResizeMode(QQuickView::SizeRootObjectToView);
    for (const QString device : {"phone", "tablet"}) {
        Scheduler::useManualClock();
        show(device);
        Scheduler::useRealClock();
        Q_EMIT Ui::instance().metricsChanged();
        window.resize(Platform::instance().resolution());
        window.setInitialProperties({{"host", QVariant::fromValue<QObject*>(app.get())}});
        window.setSource(app->skin());
        ASSERT_EQ(window.status(), QQuickView::Ready);
        window.show();
        WindowDriver driver(window);
        const auto picture = [&](const QString& name) {
            driver.savePicture(device + "-login-" + name + ".png");
        };

        ASSERT_TRUE(driver.waitFor("submitLogin"));
        picture("new");
        driver.click("openRegister");
        driver.click("submitRegister");
        EXPECT_TRUE(take().isEmpty());
        picture("gaps");
        driver.click("tiName");
        driver.type("Ann");
        driver.key(Qt::Key_Return);
        driver.type("secret");
        // The keyboard never covers what is being typed.
        const double keyboardTop = window.height() * 0.4;
        Ui::instance().setKeyboardTop(keyboardTop);
        driver.wait(250);
        picture("keyboard");
        const QQuickItem* password = driver.find("tiPassword");
        EXPECT_LE(password->mapToScene({0, password->height()}).y(), keyboardTop);
        Ui::instance().setKeyboardTop(INFINITY);
        driver.wait(250);
        driver.click("tiEmail");
        driver.type("ann@example.org");
        driver.click("rgGenderF");
        driver.click("cbSave");
        picture("filled");
        driver.click("submitRegister");
        EXPECT_EQ(take(), QStringList{"submitRegister"});
        const auto form = data.value<LoginLVO>();
        EXPECT_EQ(QStringList({form.name, form.password, form.email, form.gender}).join(' '),
                  "Ann secret ann@example.org female");
        EXPECT_TRUE(form.saveLogin);
        login->startProcessing();
        driver.wait(50);
        picture("busy");
        login->finishProcessing(false);
        login->showLogin(form);
        driver.wait(150);
        picture("back");
        // Only when it is asked to remember does a device say that it can't.
        static_cast<FakePlatform&>(Platform::instance()).hasKeystore = false;
        LocalStorage::getString("userName", login, [](const QString&) {});
        EXPECT_TRUE(driver.click("cbSave"));
        EXPECT_TRUE(driver.waitUntil([&] { return !driver.find("cbSave"); }));
        picture("forgetful");
        static_cast<FakePlatform&>(Platform::instance()).hasKeystore = true;
        LocalStorage::getString("userName", login, [](const QString&) {});
        login->setCbSave(!login->cbSave());

        login->chooseGenderGuest();
        driver.waitFor("alertButton1");
        picture("guest");
        ZAlert::removeAll();
        window.setSource({});
    }
}

}
