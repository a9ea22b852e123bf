/*
 * Tests a layout that stacks tips below each other and slides those within sight in, one after
 * another, while one further down is in place from the start.
 */
#include "support/testwindow.h"

#include <gtest/gtest.h>

using namespace mj;

using HelpTipsTest = Fixture;

TEST_F(HelpTipsTest, SlideInOneAfterAnother)
{
    TestWindow window(QSize(500, 300));
    const QQuickItem* tips =
        window.add("import QtQuick; import Mahjong.Controls\n"
                   "HelpTipsLayout { width: 400; sight: 100\n"
                   "Repeater { model: [40, 60, 30]; Rectangle { height: modelData } } }");
    ASSERT_TRUE(tips);
    const auto tip = [&](int index) { return tips->childItems().value(index); };

    // The third lies out of sight and is there at once.
    EXPECT_TRUE(until([&] { return tip(2)->opacity() == 1 && tip(2)->x() == 0; }));
    EXPECT_LT(tip(1)->opacity(), 0.01);
    EXPECT_TRUE(until([&] { return tip(0)->opacity() == 1; }));
    EXPECT_LT(tip(1)->opacity(), 1);
    EXPECT_TRUE(until([&] { return tip(1)->opacity() == 1 && tip(1)->x() == 0; }));

    // Each tip is followed by a gap of 10: 40 + 10 = 50, then 50 + 60 + 10 = 120. The last one has
    // it too, so the height is 120 + 30 + 10 = 160.
    const double places[] = {0, 50, 120};
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(tip(i)->position(), QPointF(0, places[i]));
        EXPECT_EQ(tip(i)->width(), 400);
    }
    EXPECT_EQ(tips->height(), 160);
}
