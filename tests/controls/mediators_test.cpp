/*
 * Drives one screen mediator and one popup mediator through their whole life with hand-sent
 * notifications. The two small mediators write what happens to them into a shared log or into the
 * popup's title, and the fixture plays the part of the frame: it creates the view that was asked
 * for and announces it. A screen test must therefore ask for the screen before it brings a view.
 */
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/popupmediator.h"
#include "controls/popups/popupregistry.h"
#include "controls/screens/homeview.h"
#include "controls/screens/screenmediator.h"
#include "controls/screens/screenregistry.h"
#include "models/requests/popuprequests.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "support/fixture.h"
#include "support/heard.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

namespace NAVIGATION = MConst::NAVIGATION;

QStringList told;

// Emptying the log on each read makes an expectation cover just the events since the last one.
std::string take()
{
    return std::exchange(told, {}).join(' ').toStdString();
}

struct SomeScreen : ScreenMediator<HomeView> {
    static constexpr Name NAME{u"test.screen"};

    explicit SomeScreen(const QVariant& data)
        : ScreenMediator(NAME)
    {
        told << "built:" + data.toString();
        onAction("go", [](const QVariant& where) { told << "go:" + where.toString(); });
    }
    void onViewAdded(HomeView& view) override { told << "added:" + view.objectName(); }
    void onLeaving() override { told << "leaving:" + (screen() ? screen()->objectName() : ""); }
};

struct SomePopup : PopupMediator<MPanel> {
    static constexpr Name NAME{u"test.popup"};

    SomePopup(View* host, const QVariant& params)
        : PopupMediator(NAME, host)
    {
        // Throwing here, before registration is complete, is how a test gets a popup that fails
        // halfway: an empty QVariant is not valid.
        if (!params.isValid()) throw Failure("nothing to show");
        activateGUI(params);
        onAction("close", [this] { closePopup(); });
    }
    void activateGUI(const QVariant& params) { popup().setTitle(params.toString()); }
};

class ViewMediators : public Fixture
{
protected:
    ViewMediators()
    {
        ScreenRegistry::add<SomeScreen>("some");
        PopupRegistry::add<SomePopup>();
        told.clear();
    }
    void askForScreen() { Notifier::facade().addMediator(ScreenRegistry::find("some")->make("data")); }
    View* bringView(const QString& name)
    {
        // The note's body is a callable that makes the view. The name must be set before
        // VIEW_ADDED goes out, because onViewAdded logs it.
        View* view = heard.body(NAVIGATION::ADD_VIEW)();
        view->setParent(&app);
        view->setObjectName(name);
        Notifier::notify(NAVIGATION::VIEW_ADDED, view);
        return view;
    }
    // An empty layer yields a null variable here, and qobject_cast passes null on, so callers can
    // test the result.
    MPanel* shownPopup() { return qobject_cast<MPanel*>(app.popupLayer()->all().value(0)); }

    MApplication app;
    Heard heard{{NAVIGATION::ADD_VIEW, NotifConst::COMMAND::REMOVE_POPUP}};
};

TEST_F(ViewMediators, AScreenTakesOnlyItsOwnViewAndHearsItHoweverItTells)
{
    askForScreen();
    ViewExt other;
    // Neither a view of another kind nor null may be taken, so the log holds nothing but the
    // construction.
    Notifier::notify(NAVIGATION::VIEW_ADDED, &other);
    Notifier::notify(NAVIGATION::VIEW_ADDED, nullptr);
    other.act("go");
    EXPECT_EQ(take(), "built:data");

    View* view = bringView("a");
    view->act("go", "act");
    view->click("go", "click");
    // A temporary child, gone at the end of the statement, passes its action up through the
    // parent.
    View(view).actUp("go", "part");
    view->act("unknown");
    EXPECT_EQ(take(), "added:a go:act go:click go:part");
}

TEST_F(ViewMediators, AScreenHearsOnlyTheLaterViewAndNoneOnceDropped)
{
    askForScreen();
    // Held so that silence after the drop comes from the mediator having stopped listening, not
    // from its destruction.
    const auto stillHeld = Notifier::facade().getMediator(SomeScreen::NAME);
    View* covered = bringView("a");
    View* seen = bringView("b");
    covered->act("go", "a");
    seen->act("go", "b");
    Notifier::facade().dropMediator(SomeScreen::NAME);
    seen->act("go", "late");
    EXPECT_EQ(take(), "built:data added:a added:b go:b leaving:b");
}

TEST_F(ViewMediators, APopupIsOpenWhileItsMediatorIsRegistered)
{
    PopupRegistry::open(SomePopup::NAME, &app, "first");
    MPanel* popup = shownPopup();
    ASSERT_TRUE(popup);
    EXPECT_TRUE(popup->isModal());
    // Opening a name that is already open changes nothing, while openOrActivate hands the new data
    // to activateGUI.
    PopupRegistry::open(SomePopup::NAME, &app, "second");
    EXPECT_EQ(popup->title(), "first");
    PopupRegistry::openOrActivate(SomePopup::NAME, &app, "third");
    EXPECT_EQ(popup->title(), "third");

    // Closing only sends a request that names the mediator; the popup stays until that mediator is
    // dropped.
    popup->act("close");
    EXPECT_EQ(heard.body(NotifConst::COMMAND::REMOVE_POPUP).med, SomePopup::NAME.str());
    heard.take();
    const auto stillHeld = Notifier::facade().getMediator(SomePopup::NAME);
    Notifier::facade().dropMediator(SomePopup::NAME);
    EXPECT_FALSE(shownPopup());
    popup->act("close");
    EXPECT_EQ(heard.take(), "");
}

TEST_F(ViewMediators, APopupThatCannotBeBuiltLeavesNothingOpen)
{
    EXPECT_THROW(PopupRegistry::open(SomePopup::NAME, &app, {}), Failure);
    // These parameters are valid, so the failure comes from the null host.
    EXPECT_THROW(PopupRegistry::open(SomePopup::NAME, nullptr, "no host"), Failure);
    EXPECT_FALSE(shownPopup());
    EXPECT_FALSE(PopupRegistry::isOpen(SomePopup::NAME));
}

}
