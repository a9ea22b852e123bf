#include "controls/frame/ui.h"
#include "support/fakeplatform.h"
#include "support/windowdriver.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include <gtest/gtest.h>

using namespace mj;

TEST(HelpTipsTest, SlideInOneAfterAnother)
{
    FakePlatform::install("phone");
    Ui::registerTypes();
    QQmlEngine engine;
    engine.addImportPath("qrc:/qml");
    QQmlComponent component(&engine);
    component.setData("import QtQuick; import Mahjong.Controls\n"
                      "HelpTipsLayout { width: 400; sight: 100\n"
                      "Repeater { model: [40, 60, 30]; Rectangle { width: parent.width; height: modelData } "
                      "} }",
                      {});
    const std::unique_ptr<QQuickItem> tips(qobject_cast<QQuickItem*>(component.create()));
    ASSERT_TRUE(tips) << component.errorString().toStdString();
    QQuickWindow window;
    window.resize(500, 300);
    tips->setParentItem(window.contentItem());
    window.show();
    const WindowDriver driver(window);
    const auto tip = [&](int index) { return tips->childItems().value(index); };

    // The third lies out of sight and is there at once.
    EXPECT_TRUE(driver.waitUntil([&] { return tip(2)->opacity() == 1 && tip(2)->x() == 0; }, 400));
    EXPECT_LT(tip(1)->opacity(), 0.01);
    EXPECT_TRUE(driver.waitUntil([&] { return tip(0)->opacity() == 1; }, 1500));
    EXPECT_LT(tip(1)->opacity(), 1);
    EXPECT_TRUE(driver.waitUntil([&] { return tip(1)->opacity() == 1 && tip(1)->x() == 0; }, 2000));

    const double places[] = {0, 50, 120};
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(tip(i)->position(), QPointF(0, places[i]));
        EXPECT_EQ(tip(i)->width(), 400);
    }
    EXPECT_EQ(tips->height(), 160);
}
