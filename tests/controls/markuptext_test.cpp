/*
 * Lays out the same words in a MarkupText and a TextLine, each one unit narrower than its own
 * implicit width, and expects both to wrap to the same content width.
 */
#include "support/testwindow.h"

#include <gtest/gtest.h>

using namespace mj;

using MarkupTextTest = Fixture;

TEST_F(MarkupTextTest, BreaksNoLineAtANoBreakSpace)
{
    TestWindow window(QSize(500, 300));
    const auto widest = [&](const QByteArray& text) {
        const QQuickItem* line =
            window.add("import QtQuick; import Mahjong.Controls\n" + text +
                       ": \"Inscription a\\u00a0!\"; width: implicitWidth - 1; wrapMode: Text.Wrap }");
        return line ? line->property("contentWidth").toDouble() : 0;
    };
    EXPECT_EQ(widest("MarkupText { markup"), widest("TextLine { text"));
}
