/*
 * Tests who gets a key or a tap when screens, popups and the keyboard lie over each other. Each
 * test has its own application and window; enter() puts a screen at the bottom, open() names the
 * popups above it, and Ground counts the back keys that got through to the screen. Other tests lay
 * a small QML scene into the window and let it count its taps. Much depends on time: a wait either
 * lets a guard period or an animation run out or deliberately stays within it, so its length is
 * part of the test.
 */
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/floatingmenu.h"
#include "controls/popups/mpanel.h"
#include "controls/popups/zalert.h"
#include "controls/screens/helpoverlay.h"
#include "controls/screens/homeview.h"
#include "support/testwindow.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class Ground : public HomeView
{
public:
    // Static, as the navigator gets only a function that makes the screen and the test holds no
    // pointer to it.
    inline static int backs = 0;
    // The fixture doesn't reset this one, so a test that sets it has to leave it false.
    inline static bool awaitsHim = false;
    explicit Ground(bool isTable)
        : m_isTable(isTable)
    {
    }
    bool isTable() const override { return m_isTable; }
    bool awaitsMove() const override { return awaitsHim; }

protected:
    void backKeyHandler() override { ++backs; }

private:
    const bool m_isTable;
};

class Layers : public Fixture
{
protected:
    Layers() { Ground::backs = 0; }
    void enter(bool table)
    {
        app.navigator()->pushView([table] { return new Ground(table); });
        // Long enough for the new screen to take taps and back keys, which it refuses at first.
        window.wait(1000);
    }
    /// From the top down.
    std::string open() const
    {
        QStringList names;
        for (PopupView* popup : app.openPopups()) {
            auto* panel = qobject_cast<MPanel*>(popup);
            // A panel that shows its title goes by it, so tests can tell several apart. Others go
            // by their class, without the leading mj::.
            names << (panel && panel->showTitle() ? panel->title()
                                                  : QString(popup->metaObject()->className()).mid(4));
        }
        return names.join(' ').toStdString();
    }
    static std::shared_ptr<MPanel> panel(const QString& title, Until until = Until::Screen)
    {
        const auto made = makeView<MPanel>();
        made->setTitle(title);
        made->setUntil(until);
        return made;
    }

    // Declared before the window, which is built on it and has to be destroyed first.
    MApplication app;
    TestWindow window{app};
};

TEST_F(Layers, TheBackKeyClosesWhatLiesOnTopAndOnlyThenLeavesTheScreen)
{
    enter(false);
    const auto question = panel("question");
    question->open(&app, true);
    QQuickItem* sheet = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        Item {
            id: sheet
            property alias open: list.open
            anchors.fill: parent
            PushButton { id: button }
            DropDown { id: list; button: button; overlay: sheet; row: Item {} }
        })");
    BubbleTip::show("no business of the back key");
    ZAlert::show("m", "alert");
    FloatingMenu::create({{1, "One"}}, {});
    sheet->setProperty("open", true);
    // An alert lies over all else, whatever has come later.
    const std::vector<std::string> rest{"OpenPart FloatingMenu question BubbleTip",
                                        "FloatingMenu question BubbleTip", "question BubbleTip", "BubbleTip"};
    EXPECT_EQ(open(), "alert " + rest.front());
    window.wait(300);
    for (const std::string& left : rest) {
        window.key(Qt::Key_Back);
        EXPECT_EQ(open(), left);
    }
    EXPECT_FALSE(sheet->property("open").toBool());
    EXPECT_EQ(Ground::backs, 0);
    // The bubble tip is still open but doesn't take the key, so the screen gets it.
    window.key(Qt::Key_Back);
    EXPECT_EQ(Ground::backs, 1);
}

TEST_F(Layers, AQuestionHasTheKeysAndEnterTapsItsLitButton)
{
    enter(false);
    // The inner field gives Tab somewhere to go; without it the focus would stay put anyway.
    QQuickItem* field = window.add(
        "import Mahjong.Controls\nTextField { property int sent; onAccepted: ++sent; TextField { } }");
    QMetaObject::invokeMethod(field, "takeFocus");
    const QQuickItem* writes = window.window().activeFocusItem();
    unsigned answer = 0;
    ZAlert::show("m", {}, ZAlert::YES | ZAlert::NO, [&](const ZAlertEvent& event) {
        answer = event.buttonClicked;
    })->setLit(ZAlert::NO);
    window.key(Qt::Key_Return);
    EXPECT_EQ(answer, 0u) << "it has just appeared";
    window.wait(400);
    window.type("a");
    window.key(Qt::Key_Tab);
    EXPECT_EQ(window.window().activeFocusItem(), writes);
    window.key(Qt::Key_Return);
    EXPECT_EQ(answer, 0u) << "he was still writing";
    window.wait(800);
    window.key(Qt::Key_Return);
    EXPECT_EQ(answer, ZAlert::NO);
    // The question is gone by now and the field has the keys again. The same Return, still
    // pressed, must not send off what is written there.
    window.key(Qt::Key_Return);
    EXPECT_EQ(field->property("sent"), 0) << "it is still held";
    window.wait(100);
    window.type("b");
    // Only b is there: the a typed while the question was open didn't reach the field.
    EXPECT_EQ(field->property("text"), "b");
}

TEST_F(Layers, TheBackKeyThatClosesAHelpDoesNothingElse)
{
    enter(false);
    auto* help = new HelpOverlay("");
    // The help doesn't remove itself. The back key reaches it as an action, and this listener does
    // the rest.
    help->listen<ActionEvent>(ActionEvent::ACTION, help, [help](Event&) { help->remove(); });
    help->show2({});
    window.wait(300);
    window.key(Qt::Key_Back);
    EXPECT_EQ(Ground::backs, 0);
    // The help is still fading when this key comes, yet it no longer takes it.
    window.key(Qt::Key_Back);
    EXPECT_EQ(Ground::backs, 1) << "it only fades away";
}

TEST_F(Layers, AHelpThatComesByItselfLiesBelowAnOpenQuestion)
{
    for (const bool atTable : {false, true}) {
        enter(atTable);
        const auto question = panel("question");
        question->setKind(PopupKind::StepsAside);
        question->open(&app, true);
        auto* help = new HelpOverlay("");
        help->show2({});
        // The help was shown last and would lie on top if only the order of opening counted.
        EXPECT_EQ(open(), "question HelpOverlay");
        help->remove();
        // The help has to be gone before the next round, or it would appear in that list as well.
        window.wait(600);
    }
}

TEST_F(Layers, AtATableANoticeStandsBelowWhatStandsAside)
{
    enter(true);
    app.navigator()->activeView()->setProperty("noticePlace", QRectF(200, 0, 600, 40));
    // Stays for 20 seconds, longer than all the waits below together.
    const BubbleTip* notice = BubbleTip::show("The deal begins", 20000);
    ASSERT_TRUE(window.waitFor("toastText"));
    // Waits until the notice has come to rest before its place is read; 0 means that nothing
    // pushes it down.
    const auto top = [&] {
        window.wait(700);
        EXPECT_TRUE(notice->isVisible());
        return notice->y();
    };
    EXPECT_EQ(top(), 0);
    ZAlert* alert = ZAlert::show("He may never close it");
    EXPECT_GT(top(), alert->height());
    alert->remove();
    const auto question = panel("question");
    question->open(&app, true);
    question->setKind(PopupKind::StepsAside);
    EXPECT_GT(top(), question->height());
    Ground::awaitsHim = true;
    // Ground's flag is a plain variable that tells nobody of a change, so the application has to
    // be told to look again.
    MApplication::screenChanged();
    EXPECT_EQ(top(), 0) << "the question is out of sight";
    question->bringBack();
    EXPECT_GT(top(), question->height());
    Ground::awaitsHim = false;
    question->close();
    EXPECT_EQ(top(), 0);
}

TEST_F(Layers, TwoQuickBackKeysAreOne)
{
    enter(false);
    // Sends bare events 200 ms apart. With window.key() each key counts, as where one popup after
    // another is closed without a wait.
    const auto press = [this] {
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, Qt::Key_Back, Qt::NoModifier);
            QCoreApplication::sendEvent(&window.view(), &event);
        }
        window.wait(200);
    };
    ZAlert::show("m", "alert");
    window.wait(300);
    press();
    press();
    EXPECT_EQ(open(), "");
    EXPECT_EQ(Ground::backs, 0);
    // The first key closed the alert and the second was swallowed. This one comes 200 ms after the
    // swallowed key and counts, so that key didn't begin a new pause.
    press();
    EXPECT_EQ(Ground::backs, 1);
}

TEST_F(Layers, ANewScreenTakesNoTapOrBackKeyThatWasMeantForTheLast)
{
    enter(false);
    app.navigator()->pushView([] { return new Ground(false); });
    // Not enter(), which waits a second: the screen has to be new when it is asked.
    step(20);
    const ViewExt* screen = app.navigator()->activeView();
    EXPECT_FALSE(screen->takesTap({}));
    window.key(Qt::Key_Back);
    EXPECT_EQ(Ground::backs, 0);
    window.key(Qt::Key_Back);
    EXPECT_EQ(Ground::backs, 1);
    EXPECT_TRUE(screen->takesTap({}));
}

TEST_F(Layers, WhoTapsOnWhileAButtonWaitsMeansNothingThatComesThere)
{
    QQuickItem* gate = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        TapGate {
            id: gate
            property string taps
            property alias subject: next.subject
            width: 900
            height: 600
            MouseArea {
                anchors.fill: parent
                enabled: next.subject === ""
                onClicked: gate.taps += "first "
            }
            MouseArea {
                readonly property RowView host: RowView { id: next }
                anchors.fill: parent
                visible: next.subject !== ""
                onClicked: gate.taps += "next "
            }
        })");
    window.clickAt({450, 300});
    gate->childItems().first()->setEnabled(false);
    // Taps follow each other every 450 ms on the same spot. Three meet the disabled button; from
    // the fourth on the next subject's area lies there, but they still belong to the same run and
    // count for nothing. Only the pause of 700 ms ends the run.
    for (int i = 0; i < 6; ++i) {
        window.wait(450);
        if (i == 3) gate->setProperty("subject", "next");
        window.clickAt({450, 300});
    }
    EXPECT_EQ(gate->property("taps").toString(), "first ");
    window.wait(700);
    window.clickAt({450, 300});
    EXPECT_EQ(gate->property("taps").toString(), "first next ");
}

TEST_F(Layers, AScreensWayBackTakesEachTapThatTheEyeCanHaveMeant)
{
    QQuickItem* gate = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        TapGate {
            id: gate
            property int place: 0
            width: 900
            height: 600
            Repeater {
                model: 5
                Item {
                    id: screen
                    required property int index
                    readonly property RowView host: RowView { subject: String(screen.visible) }
                    anchors.fill: parent
                    visible: index === gate.place
                    BackButton { onClicked: ++gate.place }
                }
            }
        })");
    window.wait(1000);
    // A finger stays on the glass for a moment, and begins the next tap 0.35 s after this one.
    const auto tap = [this] { window.clickAt({20, 20}, [this] { window.wait(40); }); };
    // Five screens have their back button in the same place, so each tap that counts brings a new
    // button under the finger. The second tap of a pair falls on it too soon, while 110 ms later
    // the next may count. Four steps end on the last screen, so there is a button throughout.
    for (int place = 1; place < 5; ++place) {
        tap();
        EXPECT_EQ(gate->property("place").toInt(), place);
        tap();
        EXPECT_EQ(gate->property("place").toInt(), place) << "he has tapped twice";
        window.wait(110);
    }
}

TEST_F(Layers, WhoClosesAPanelWithADoubleTapStaysOnTheScreenBeneath)
{
    QQuickItem* gate = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        TapGate {
            id: gate
            property string taps
            width: 900
            height: 600
            BackButton { onClicked: gate.taps += "back " }
            CloseButton { onClicked: { visible = false; gate.taps += "close " } }
        })");
    window.wait(1000);
    // The close button is declared later and so lies over the back button. Once it is hidden, the
    // second tap meets the back button in the same place and has to be swallowed.
    window.clickAt({20, 20});
    window.wait(100);
    window.clickAt({20, 20});
    EXPECT_EQ(gate->property("taps").toString(), "close ");
    window.wait(200);
    window.clickAt({20, 20});
    EXPECT_EQ(gate->property("taps").toString(), "close back ");
}

TEST_F(Layers, WhoTypesOnWhenHisTurnTakesTheKeyboardAwayMeansNoTile)
{
    enter(true);
    QQuickItem* gate = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        TapGate {
            property int taps: 0
            width: 900
            height: 600
            MouseArea { anchors.fill: parent; onClicked: ++parent.taps }
        })");
    // Tells whether a tap got through by comparing the count before and after it.
    const auto taken = [&](const QPointF& at) {
        const int before = gate->property("taps").toInt();
        window.clickAt(at);
        return gate->property("taps").toInt() > before;
    };
    // The round without his turn comes last, which also leaves the static flag false.
    for (const bool awaitsHim : {true, false}) {
        Ui::instance().setKeyboardTop(400);
        window.wait(1000);
        // The window is 600 high, so a top of 600 means that the keyboard covers nothing any more,
        // just as infinity does.
        Ui::instance().setKeyboardTop(awaitsHim ? 600 : INFINITY);
        Ground::awaitsHim = awaitsHim;
        window.wait(200);
        // The keyboard began at 400. In his turn the taps at 450 and 500 hit where keys have just
        // been and are lost, while 390 was free all along. The fourth tap, at 550, counts again
        // although that place was covered too. Out of his turn all four count.
        EXPECT_EQ(taken({300, 450}), !awaitsHim);
        EXPECT_TRUE(taken({700, 390})) << "this place wasn't covered";
        EXPECT_EQ(taken({500, 500}), !awaitsHim);
        EXPECT_TRUE(taken({300, 550}));
    }
}

TEST_F(Layers, OnlyWhatIsTypedIntoIsLiftedAboveTheKeyboardAndStaysThere)
{
    const QQuickItem* layer = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        Item {
            id: layer
            width: 900
            height: 600
            transform: KeyboardLift { layer: layer }
            MouseArea {
                objectName: "panel"
                width: 900
                height: 500
                onClicked: forceActiveFocus()
                TextField { objectName: "field"; y: 300; width: 500 }
            }
        })");
    Ui::instance().setKeyboardTop(200);
    // This gives the focus to the panel, which isn't a field, so the layer has to stay where it
    // is.
    window.clickAt({700, 100});
    window.wait(1000);
    EXPECT_EQ(layer->mapToScene({}).y(), 0) << "nobody types";
    const QQuickItem* field = window.find("field");
    // The lift is a transform of the layer, so it shows only in scene coordinates; the field's own
    // y stays 300.
    const auto isReadable = [&] { return field->mapToScene({0, field->height()}).y() <= 200; };
    window.clickAt({100, 310});
    window.wait(1000);
    EXPECT_TRUE(isReadable());
    // Moves the field 80 down without any change of focus or keyboard; the lift has to follow by
    // itself.
    window.find("panel")->setY(80);
    window.wait(1000);
    EXPECT_TRUE(isReadable()) << "it has moved";
}

TEST_F(Layers, ATapOnARollingListOnlyStopsIt)
{
    QQuickItem* gate = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        TapGate {
            property int taps: 0
            readonly property alias list: list
            width: 900
            height: 600
            ListView {
                id: list
                anchors.fill: parent
                model: 200
                delegate: MouseArea { width: 900; height: 60; onClicked: ++list.parent.taps }
            }
        })");
    auto* list = gate->property("list").value<QQuickItem*>();
    const auto place = [&] { return list->property("contentY").toDouble(); };
    // A negative speed rolls towards the end of the list. Its 200 rows of 60 make 12000, so it is
    // still far from the end after 100 ms.
    QMetaObject::invokeMethod(list, "flick", Q_ARG(qreal, 0), Q_ARG(qreal, -3000));
    window.wait(100);
    ASSERT_GT(place(), 0);
    window.clickAt({450, 300});
    EXPECT_EQ(gate->property("taps").toInt(), 0);
    const double stopped = place();
    // A list that was only slowed down would have moved on by now.
    window.wait(600);
    EXPECT_EQ(place(), stopped);
    window.clickAt({450, 300});
    EXPECT_EQ(gate->property("taps").toInt(), 1);
}

TEST_F(Layers, AListLeavesItsFieldReadableOrCoversAllOfIt)
{
    QQuickItem* sheet = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        Item {
            id: sheet
            property alias open: list.open
            readonly property rect place: list.place
            readonly property real fieldHeight: button.height
            property alias fieldY: button.y
            width: 900
            height: 600
            PushButton { id: button }
            DropDown { id: list; button: button; overlay: sheet; entries: [1, 2, 3, 4, 5]; rowHeight: 60; row: Item {} }
        })");
    // The rows need 5 * 60 = 300. Below a field at 0 there is room for them, but below one at 480
    // less than 120 is left before the window ends at 600.
    for (int y = 0; y <= 480; y += 40) {
        sheet->setProperty("fieldY", y);
        sheet->setProperty("open", true);
        const QRectF place = sheet->property("place").toRectF();
        const double height = sheet->property("fieldHeight").toDouble(), end = y + height;
        // Either the list begins in the lowest quarter of the field or below it, so that the field
        // can be read, or it hides the field from top to bottom. Anything between would cut
        // through its text.
        EXPECT_TRUE(place.top() >= end - height / 4 || (place.top() <= y && place.bottom() >= end)) << y;
        EXPECT_LE(place.bottom(), 600) << y;
        sheet->setProperty("open", false);
    }
}

TEST_F(Layers, TheBackKeyIsHeardAfterAFieldHasGoneWithTheKeys)
{
    enter(false);
    // Made without an owner, so that the test can destroy it while it has the focus.
    // setParentItem() only places it in the scene and doesn't take it over.
    std::unique_ptr<QQuickItem> field(qobject_cast<QQuickItem*>([&] {
        QQmlComponent component(window.view().engine());
        component.setData("import Mahjong.Controls\nTextField {}", {});
        return component.create();
    }()));
    field->setParentItem(window.view().contentItem());
    QMetaObject::invokeMethod(field.get(), "takeFocus");
    field.reset();
    window.wait(50);
    window.key(Qt::Key_Back);
    EXPECT_EQ(Ground::backs, 1);
}

TEST_F(Layers, WhatBelongsToSomethingEndsWithIt)
{
    // Opened last means named first: all four would read answered screen deal move. Each step
    // takes away the one that ends with it.
    const std::vector<std::pair<Until, std::string>> ends{{Until::Move, "answered screen deal"},
                                                          {Until::Deal, "answered screen"}};
    const QList<std::shared_ptr<MPanel>> panels{panel("move", Until::Move), panel("deal", Until::Deal),
                                                panel("screen"), panel("answered", Until::Answered)};
    for (const auto& one : panels)
        one->open(&app);
    for (const auto& [ended, left] : ends) {
        MApplication::closeWith(ended);
        EXPECT_EQ(open(), left);
    }
    // So do questions, but what was told is still to be read.
    ZAlert::show("m", "question", ZAlert::YES | ZAlert::NO);
    ZAlert::show("m", "news");
    enter(false);
    // The panel called screen and the alert with yes and no went with the old screen. The news and
    // the panel that waits for an answer outlast it.
    EXPECT_EQ(open(), "news answered");
}

TEST_F(Layers, AQuestionLetsNoTapThroughButAtATableNewsDo)
{
    BubbleTip::setStartPosition(1136, 0);
    const struct {
        bool atTable;
        unsigned buttons;
        bool isBlocked;
    } cases[] = {{false, ZAlert::YES | ZAlert::NO, true},
                 {false, ZAlert::OK, true},
                 {true, ZAlert::YES | ZAlert::NO, true},
                 {true, ZAlert::OK, false}};
    for (const auto& c : cases) {
        // News that came before are still there, and let go of the table.
        ZAlert* alert = c.buttons == ZAlert::OK ? ZAlert::show("news", "Information") : nullptr;
        enter(c.atTable);
        // A question is asked only now, as entering a screen would have closed it.
        if (!alert) alert = ZAlert::show("question?", "Confirmation", c.buttons);
        BubbleTip::show("beneath", 0);
        ASSERT_TRUE(window.waitFor("message"));
        window.savePicture(QString("layers-%1-%2.png").arg(c.atTable).arg(c.buttons));
        ASSERT_TRUE(window.click("toastText"));
        window.wait(50);
        // A tip that gets the tap disappears, so one left over means that the alert kept the tap
        // to itself.
        EXPECT_EQ(BubbleTip::shown().size(), int(c.isBlocked)) << c.atTable << ' ' << c.buttons;
        // Clears away a tip that was shielded, or the next round would count it too.
        for (BubbleTip* tip : BubbleTip::shown())
            tip->tapped();
        alert->remove();
        window.wait(500);
    }
}

}
