#include "base/scheduler.h"
#include "controls/badges/playerbelt.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/simplealert.h"
#include "controls/popups/zalert.h"
#include "controls/screens/homeview.h"
#include "support/testwindow.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class WindowTest : public Fixture
{
protected:
    MApplication app;
    TestWindow window{app};
};

TEST_F(WindowTest, AViewTakesThePlaceOfOneThatHasEnded)
{
    const auto badge = [] {
        const auto belt = makeView<PlayerBelt>();
        belt->setStyleName("header");
        belt->setGameTypeId(10);
        return belt;
    };
    auto first = badge();
    app.setNavArea(first.get());
    ASSERT_TRUE(window.waitFor("beltLabel"));
    first.reset();
    EXPECT_TRUE(until([&] { return !window.find("beltLabel"); }));
    const auto second = badge();
    app.setNavArea(second.get());
    EXPECT_TRUE(window.waitFor("beltLabel"));
}

TEST_F(WindowTest, AnAlertFadesInAndItsCloseButtonEndsIt)
{
    ZAlert* alert = ZAlert::show("Hello");
    EXPECT_FALSE(window.find("message"));
    ASSERT_TRUE(window.waitFor("message"));
    EXPECT_FALSE(window.find("closeButton"));
    alert->setShowCloseButton(true);
    ASSERT_TRUE(window.click("closeButton"));
    EXPECT_TRUE(ZAlert::openAlerts().isEmpty());
}

TEST_F(WindowTest, ASimpleAlertFollowsTheFingerAndAnswers)
{
    QString answer;
    const SimpleAlert* alert = SimpleAlert::create(
        "Hello", {}, false, {},
        [&](const QVariant& button) { answer = button.value<SimpleAlertButton>().label; }, QPointF(100, 100));
    ASSERT_TRUE(window.waitFor("=Hello"));
    window.drag({120, 120}, {320, 220});
    EXPECT_LT((QPointF(alert->x(), alert->y()) - QPointF(300, 200)).manhattanLength(), 30);
    window.click("=OK");
    EXPECT_TRUE(until([&] { return answer == "OK"; }));
}

TEST_F(WindowTest, ThePlainContainersAndButtonsAreDrawnAndAnswer)
{
    const QQuickItem* sheet = window.add(R"(
        import QtQuick
        import Mahjong.Controls
        Flow {
            id: sheet
            property string heard
            width: 1100; padding: 16; spacing: 16
            BgBoxSkin { TextLine { text: "Box" } }
            BgBoxContentSkin { TextLine { text: "Content"; color: "white" } }
            FComp { labelText: "Round"; valueText: "East" }
            GContainer { bottomColor: "wheat"; LabelGradient { text: "Plain"; topColor: "red" } }
            ColoredContainer { id: tinted; color: "#336699"; GLabel { text: "Round" } }
            ColoredContainer { box: true; isSelected: true; color: "#64c8ff"; GLabel { text: "Lit" } }
            BgBoxSkin { CloseButtonSkin { label: "Shut"; onClicked: sheet.heard += tinted.g + " " } }
            MButtonScrSkin { text: "Round one"; onClicked: sheet.heard += "round " }
            FlatButtonSkin { text: "Flat one"; onClicked: sheet.heard += "flat " }
            BBSkin { dataProvider: [{ label: "A" }, { label: "B" }]; onChanged: index => sheet.heard += index }
        })");
    for (const char* label : {"=Shut", "=Round one", "=Flat one", "=A", "=B", "=B"})
        window.click(label);
    EXPECT_EQ(sheet->property("heard"), "102 round flat 1");
    window.savePicture("plain-controls.png");
}

TEST_F(WindowTest, ANameFromTheRightBeginsWhereItsRowDoes)
{
    const auto alignment = [&](const QByteArray& wrapping) {
        const QQuickItem* text = window.add("import QtQuick; import Mahjong.Controls\n"
                                            "TextLine { width: 300; text: \"אבי\"; wrapMode: " +
                                            wrapping + " }");
        return text ? text->property("effectiveHorizontalAlignment").toInt() : 0;
    };
    EXPECT_EQ(alignment("Text.NoWrap"), Qt::AlignLeft);
    EXPECT_EQ(alignment("Text.Wrap"), Qt::AlignRight) << "a paragraph";
}

TEST_F(WindowTest, ARealClickAnswersTheAlert)
{
    BubbleTip::setStartPosition(1136, 0);
    BubbleTip::show("Welcome <b>back</b>");
    unsigned answer = 0;
    ZAlert::show(
        "<b>Nobody</b> wants to leave, do you?", "Quit", ZAlert::YES | ZAlert::NO,
        [&](const ZAlertEvent& event) { answer = event.buttonClicked; }, {}, true);
    ASSERT_TRUE(window.waitFor("alertButton2"));
    window.savePicture("alert.png");
    // Other people's text is never read as markup.
    EXPECT_EQ(window.find("message")->property("textFormat").toInt(), int(Qt::PlainText));
    EXPECT_TRUE(window.click("alertButton2"));
    EXPECT_EQ(answer, ZAlert::NO);
    EXPECT_TRUE(until([&] { return !window.find("message"); }));

    // A box that fades away is no longer in the way of what lies beneath it.
    int answers = 0;
    const auto placeOfOk = [&](const QString& message) {
        ZAlert::show(message, {}, ZAlert::OK, [&](const ZAlertEvent&) { ++answers; });
        EXPECT_TRUE(window.waitFor('=' + message));
        const QQuickItem* ok = window.waitFor("alertButton4");
        return ok ? ok->mapToScene({ok->width() / 2, ok->height() / 2}) : QPointF();
    };
    const QPointF beneath = placeOfOk("beneath"), onTop = placeOfOk("on top");
    EXPECT_NE(beneath, onTop) << "two alerts look like one";
    window.clickAt(onTop);
    window.clickAt(beneath);
    EXPECT_EQ(answers, 2);

    EXPECT_TRUE(window.click("toastText"));
    EXPECT_TRUE(until([&] { return BubbleTip::shown().isEmpty(); }));
}

}
