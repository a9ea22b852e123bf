/*
 * Paints a two-line label into an image, without a window, and compares the red of the ink in the
 * upper and the lower half. The halves match when each line has its own gradient and differ widely
 * when one gradient spans both.
 */
#include "controls/text/gradienttext.h"

#include <QPainter>
#include <gtest/gtest.h>

using namespace mj;

namespace {

// Searches the rows from fromY up to but not including toY. Nearly opaque pixels alone count, as
// the smoothed edges of a letter are see-through. Without a hit the colour is invalid and its red
// is 0.
QColor inkAt(const QImage& image, int fromY, int toY)
{
    for (int y = fromY; y < toY; ++y)
        for (int x = 0; x < image.width(); ++x)
            if (const QColor c = image.pixelColor(x, y); c.alpha() > 250) return c;
    return {};
}

TEST(GradientTextTest, EveryLineHasItsOwnGradient)
{
    GradientText label;
    QFont font;
    font.setPixelSize(40);
    font.setBold(true);
    label.setProperty("font", font);
    label.setProperty("topColor", QColor(Qt::red));
    label.setProperty("bottomColor", QColor(Qt::blue));
    label.setProperty("text", QString("HH\nHH"));
    const int height = int(label.implicitHeight());
    label.setSize({label.implicitWidth(), label.implicitHeight()});

    const auto painted = [&] {
        QImage image(label.size().toSize(), QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        label.paint(&painter);
        return image;
    };
    // The second line begins as red as the first one did.
    QImage image = painted();
    EXPECT_NEAR(inkAt(image, 0, height / 2).red(), inkAt(image, height / 2, height).red(), 12);
    label.setProperty("perLine", false);
    image = painted();
    EXPECT_GT(inkAt(image, 0, height / 2).red(), inkAt(image, height / 2, height).red() + 80);

    label.setProperty("maxDisplayedLines", 1);
    // One line of two takes about half the height.
    EXPECT_LT(label.implicitHeight(), height * 0.6);
}

}
