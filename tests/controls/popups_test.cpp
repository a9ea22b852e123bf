/*
 * Exercises what appears above or in place of a screen: alerts, panels, toasts, simple alerts and
 * the navigator's change of screens. Time moves only when a test advances the scheduler, so
 * durations and slides can be checked at exact moments. Alerts and toasts are also kept in static
 * lists, which a test reads to see what is still open. Toasts need a call to resized, standing in
 * for the layout of their text, before their places can be checked.
 */
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/simplealert.h"
#include "controls/popups/zalert.h"
#include "controls/screens/homeview.h"
#include "support/fixture.h"

#include <QCoreApplication>
#include <gtest/gtest.h>

using namespace mj;

namespace {

class PopupTest : public Fixture
{
protected:
    PopupTest() { device.setScreen("tablet"); }
    void settle()
    {
        Scheduler::advance(1000);
        // Deferred deletions need a running event loop, which a test lacks, so they are delivered
        // by hand.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
    QStringList labels(ZAlert* alert)
    {
        QStringList result;
        for (const QVariant& button : alert->buttons())
            result << button.toMap()["label"].toString();
        return result;
    }

    MApplication app;
};

TEST_F(PopupTest, AnAlertShowsItsButtonsByFlagAndSlot)
{
    const unsigned all = ZAlert::YES | ZAlert::NO | ZAlert::OK | ZAlert::CANCEL;
    // Labels go by slot in the order Yes, No, OK, Cancel, whether or not the button is shown. In
    // the third case "Male" replaces Yes, the empty label keeps No, "Fine" replaces OK, and Cancel
    // has no slot left and keeps its own. "For Yes" is therefore lost when OK stands alone. The
    // unknown bit 64 adds no button.
    const struct {
        unsigned flags;
        QStringList labels;
        QStringList shown;
    } cases[] = {
        {ZAlert::OK, {}, {"OK"}},
        {all, {}, {"Yes", "No", "OK", "Cancel"}},
        {all | 64, {"Male", "", "Fine"}, {"Male", "No", "Fine", "Cancel"}},
        {ZAlert::OK, {"For Yes"}, {"OK"}},
        {0, {}, {}},
    };
    for (const auto& c : cases) {
        ZAlert* alert = ZAlert::show("m", {}, c.flags, {}, c.labels);
        EXPECT_EQ(labels(alert), c.shown);
        EXPECT_TRUE(!alert->showTitle() && alert->isModal());
    }
}

TEST_F(PopupTest, AnAlertThatStandsIsNotSaidAgain)
{
    // The repeated text opens nothing, so three calls leave two alerts. Once removed, the same
    // text can be shown again.
    for (const char* news : {"Your seat is gone.", "Your seat is gone.", "The table is gone."})
        ZAlert::show(news);
    EXPECT_EQ(ZAlert::openAlerts().size(), 2);
    ZAlert::removeAll();
    settle();
    ZAlert::show("Your seat is gone.");
    EXPECT_EQ(ZAlert::openAlerts().size(), 1);
}

TEST_F(PopupTest, APressedButtonAnswersOnceAndCloses)
{
    int answers = 0;
    QPointer<ZAlert> alert =
        ZAlert::show("Quit?", "Sure", ZAlert::YES | ZAlert::NO, [&](const ZAlertEvent& event) {
            // Adding up the flags lets one number show both which button answered and that the
            // second press was ignored. Removing the alert inside its own callback is allowed,
            // because the object lives on until the deferred deletion; that is why it can still be
            // pressed below.
            answers += int(event.buttonClicked);
            // As the quit confirmation does.
            event.mobAlert->remove();
        });
    ZAlert* other = ZAlert::show("stays");
    alert->buttonPressed(ZAlert::NO);
    alert->buttonPressed(ZAlert::YES);
    EXPECT_EQ(answers, int(ZAlert::NO));
    EXPECT_EQ(ZAlert::openAlerts(), QList<ZAlert*>{other});
    settle();
    EXPECT_TRUE(alert.isNull());
    EXPECT_EQ(app.alertContainer()->all().size(), 1);
}

TEST_F(PopupTest, AnAlertClosesItselfSilentlyAfterFiveSeconds)
{
    bool called = false;
    ZAlert::show("m", {}, ZAlert::OK, [&](const ZAlertEvent&) { called = true; }, {}, false, true);
    // The two steps bracket the limit: still open at 4990 ms, gone at 5010 ms.
    Scheduler::advance(4990);
    EXPECT_EQ(ZAlert::openAlerts().size(), 1);
    Scheduler::advance(20);
    EXPECT_TRUE(ZAlert::openAlerts().isEmpty());
    EXPECT_FALSE(called);
}

TEST_F(PopupTest, APanelReportsItsCloseButtonTwice)
{
    const auto panel = makeView<MPanel>();
    EXPECT_FALSE(panel->showTitle());
    // A title that has been set is shown even when it is empty.
    panel->setTitle("");
    EXPECT_TRUE(panel->showTitle());

    QStringList heard;
    panel->listen<PopUpEvent>(PopUpEvent::CLOSE, nullptr, [&](PopUpEvent& event) {
        heard << event.data().toMap()["action"].toString() << (event.commit() ? "commit" : "refuse");
    });
    panel->listen(MPanel::CLOSE_CLICKED, nullptr, [&](Event&) { heard << "clicked"; });
    panel->open(&app);
    // The button sends the CLOSE event first and CLOSE_CLICKED after it. The later close() finds
    // the panel closed already and adds nothing to the list.
    panel->closeButtonClicked();
    panel->close();
    EXPECT_EQ(heard, (QStringList{"close", "commit", "clicked"}));
    panel->open(&app);
    EXPECT_TRUE(panel->isOpen());
}

TEST_F(PopupTest, ToastsStackUnderTheNewestAndSlideUp)
{
    // The position is the right edge, so a tip 200 wide starts at x 800. The newest, 42 high, lies
    // at 0; with a gap of 10 the next is at 52, and after its 41 the oldest is at 103.
    BubbleTip::setStartPosition(1000, 0);
    BubbleTip* tips[3];
    for (int i = 0; i < 3; ++i) {
        tips[i] = BubbleTip::show(QString::number(i), i == 1 ? 0 : -1);
        tips[i]->resized(200, 40 + i);
    }
    Scheduler::advance(600);
    EXPECT_EQ(tips[2]->y(), 0);
    EXPECT_EQ(tips[1]->y(), 52);
    EXPECT_EQ(tips[0]->y(), 103);
    EXPECT_EQ(tips[0]->x(), 800);
    EXPECT_TRUE(tips[0]->takesTap({}));

    // With the middle tip gone the oldest moves up to 52, and it refuses taps while it moves.
    tips[1]->tapped();
    EXPECT_FALSE(tips[0]->takesTap({})) << "it slides under the finger";
    Scheduler::advance(600);
    EXPECT_EQ(tips[0]->y(), 52);
    // -1 stands for six seconds.
    Scheduler::advance(4000);
    // At 5200 ms both timed tips are still up; at 7200 ms they are gone.
    EXPECT_EQ(BubbleTip::shown().size(), 2);
    Scheduler::advance(2000);
    EXPECT_TRUE(BubbleTip::shown().isEmpty());
}

TEST_F(PopupTest, InAPlaceForOneNoticeTheNewestHidesTheOthers)
{
    // This rectangle holds one notice at a time, centred: a width of 300 gives x 200 + (600 - 300)
    // / 2 = 350, and a width of 200 gives 400.
    app.setProperty("noticePlace", QRectF(200, 0, 600, 40));
    BubbleTip* older = BubbleTip::show("older", 1000);
    older->resized(200, 30);
    BubbleTip* newer = BubbleTip::show("newer", 1000);
    newer->resized(300, 30);
    Scheduler::advance(600);
    EXPECT_FALSE(older->isVisible());
    EXPECT_EQ(QPointF(newer->x(), newer->y()), QPointF(350, 0));
    Scheduler::advance(1000);
    EXPECT_TRUE(older->isVisible());
    EXPECT_EQ(QPointF(older->x(), older->y()), QPointF(400, 0));
    // Time spent hidden does not count. The older tip is still there 600 ms after it was seen to
    // return, and has gone after another 600.
    Scheduler::advance(600);
    EXPECT_EQ(BubbleTip::shown().size(), 1) << "it has its time in sight";
    Scheduler::advance(600);
    EXPECT_TRUE(BubbleTip::shown().isEmpty());
}

TEST_F(PopupTest, AStandingNoticeHidesNoPassingOneAndNoneComesUpLate)
{
    app.setProperty("noticePlace", QRectF(200, 0, 600, 40));
    BubbleTip::show("late", 1000);
    const BubbleTip* passing = BubbleTip::show("passing", 11000);
    // A duration of 0 means that the tip has no end. Though newest, it waits behind the passing
    // one and takes the place once both timed tips are gone.
    BubbleTip* standing = BubbleTip::show("standing", 0);
    // Loops over a copy, so a change to the list while a tip is resized cannot upset the loop.
    for (BubbleTip* tip : QList(BubbleTip::shown()))
        tip->resized(200, 30);
    EXPECT_TRUE(passing->isVisible());
    EXPECT_FALSE(standing->isVisible());
    Scheduler::advance(12000);
    EXPECT_EQ(BubbleTip::shown(), QList{standing});
    EXPECT_TRUE(standing->isVisible());
}

TEST_F(PopupTest, AWarningOutlastsTheWordsOfTwoFriends)
{
    app.setProperty("noticePlace", QRectF(200, 0, 600, 40));
    const QPointer<BubbleTip> warning = BubbleTip::show("Make a move soon", 5000);
    for (const char* words : {"Ann writes", "Bob writes"}) {
        warning->resized(200, 30);
        Scheduler::advance(500);
        BubbleTip::show(words)->resized(200, 30);
        Scheduler::advance(3500);
        EXPECT_FALSE(warning->isVisible());
    }
    // Now 17.5 seconds have passed since the warning came up with 5 seconds to live. It is still
    // in sight, because the friends' words covered it for part of that time.
    Scheduler::advance(9500);
    ASSERT_TRUE(warning);
    EXPECT_TRUE(warning->isVisible());
    Scheduler::advance(6000);
    EXPECT_TRUE(BubbleTip::shown().isEmpty());
}

TEST_F(PopupTest, OfManyToastsTheNewestStay)
{
    BubbleTip* standing = BubbleTip::show("standing", 0);
    for (int i = 0; i < 200; ++i)
        BubbleTip::show(QString::number(i));
    QStringList texts;
    for (const BubbleTip* tip : BubbleTip::shown())
        texts << tip->property("message").toString();
    // Four timed toasts survive, newest first. The standing one is older than all of them but is
    // not pushed out.
    EXPECT_EQ(texts, (QStringList{"199", "198", "197", "196", "standing"}));
    // No timer would end this one, and the list outlives the test.
    standing->tapped();
}

TEST_F(PopupTest, ASimpleAlertAnswersAFrameAfterItHasClosed)
{
    QVariant answer;
    // A click outside does not close this alert. The answer is still empty right after the press
    // and arrives once time has moved on. A button given no data answers with its label, here
    // "No".
    SimpleAlert* alert = SimpleAlert::create("m", {}, false, {{"Yes", 1}, {"No"}},
                                             [&](const QVariant& result) { answer = result; });
    alert->clickedOutside();
    EXPECT_TRUE(alert->isOpen());
    alert->buttonPressed(1);
    EXPECT_FALSE(answer.isValid());
    settle();
    EXPECT_EQ(answer.value<SimpleAlertButton>().data, "No");
}

class Screen : public HomeView
{
public:
    // Shared by all screens, so that the order of events between them can be compared; the test
    // clears it first.
    inline static QStringList log;
    explicit Screen(QString name)
        : m_name(std::move(name))
    {
    }

protected:
    void backKeyHandler() override { log << m_name + " back"; }
    void destroy() override { log << m_name + " gone"; }

private:
    QString m_name;
};

TEST_F(PopupTest, TheNavigatorDestroysTheScreenThatItLeaves)
{
    Screen::log.clear();
    bool added = false;
    app.navigator()->listen(ViewNavigator::ELEMENT_ADDED, nullptr, [&](Event&) { added = true; });
    // The push waits for the next frame, so ELEMENT_ADDED has not been sent yet.
    app.navigator()->pushView([] { return new Screen("a"); });
    EXPECT_FALSE(added);
    Scheduler::advance(20);
    EXPECT_TRUE(added);
    app.backKeyPressed();
    // Both pushes are made before time moves on. Screen b is still built and destroyed on the way
    // to c, and the back key then reaches c alone.
    app.navigator()->pushView([] { return new Screen("b"); });
    app.navigator()->pushView([] { return new Screen("c"); });
    Scheduler::advance(1000);
    app.backKeyPressed();
    EXPECT_EQ(Screen::log, (QStringList{"a back", "a gone", "b gone", "c back"}));
}

}
