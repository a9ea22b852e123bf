#include "controls/badges/museravatar.h"
#include "controls/frame/ui.h"
#include "controls/text/chars.h"
#include "support/fixture.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <gtest/gtest.h>

using namespace mj;

namespace {

class SkinsTest : public Fixture
{
protected:
    /// Each device gets an engine of its own, as each start of the client does.
    QQuickItem* make(const QByteArray& qml, const QSize& screen = {1136, 640}, double dpi = 326)
    {
        device.size = screen;
        device.dots = dpi;
        // The old item must go before the engine that it was created in is replaced.
        item = nullptr;
        engine = std::make_unique<QQmlEngine>();
        Ui::registerTypes();
        engine->addImportPath("qrc:/qml");
        QQmlComponent component(engine.get());
        component.setData("import QtQuick\nimport Mahjong.Controls\n" + qml, {});
        item.reset(qobject_cast<QQuickItem*>(component.create()));
        EXPECT_TRUE(item) << qPrintable(component.errorString());
        return item.get();
    }
    // NAN is near no number and greater than none, so a piece that failed to build also fails the
    // comparison.
    double number(const char* property) { return item ? item->property(property).toDouble() : NAN; }

    std::unique_ptr<QQmlEngine> engine;
    std::unique_ptr<QQuickItem> item;
};

TEST_F(SkinsTest, GrowWithTheScreen)
{
    // Sizes do not simply follow the dots per inch: the side padding of FlatButtonSkin is 8 at
    // 120, 16 at 240, but 48 at 480.
    const struct {
        const char* skin;
        QSize screen;
        double dpi;
        const char* property;
        double value;
    } cases[] = {
        {"MButtonScrSkin", {480, 317}, 160, "cornerRadius", 11},
        {"MButtonScrSkin", {480, 317}, 160, "topPadding", 14.08},
        {"MButtonScrSkin", {1920, 1080}, 420, "topPadding", 51.2},
        {"FlatButtonSkin", {800, 480}, 240, "sidePadding", 16},
        {"FlatButtonSkin", {1136, 640}, 320, "topPadding", 35.2},
        {"FlatButtonSkin", {1920, 1080}, 480, "sidePadding", 48},
        {"FlatButtonSkin", {480, 320}, 120, "sidePadding", 8},
        {"BBButtonSkin", {1136, 640}, 320, "implicitHeight", 96},
        {"FComp", {800, 480}, 240, "r", 12},
    };
    for (const auto& c : cases) {
        make(QByteArray(c.skin) + " {}", c.screen, c.dpi);
        EXPECT_NEAR(number(c.property), c.value, 0.001) << c.skin << ' ' << c.property;
    }
}

TEST_F(SkinsTest, AFormRowShowsHelpOrWhatIsWrong)
{
    // An error takes the indicator's place even in a required row, and needs no required flag to
    // show. A row with neither has no picture, and a disabled row is drawn at half opacity.
    const struct {
        const char* set;
        bool error;
        const char* indicator;
        double opacity;
    } cases[] = {
        {"", false, "", 1},
        {"required: true", false, "Dice1", 1},
        {"required: true; errorString: 'no'", true, "Dice2", 1},
        {"errorString: 'no'", true, "Dice2", 1},
        {"required: true; enabled: false", false, "Dice1", 0.5},
    };
    for (const auto& c : cases) {
        make("FormSkin { FormItemSkin { label: 'Name'; requiredIndicatorSource: Ui.picture('Dice1');"
             "errorIndicatorSource: Ui.picture('Dice2'); " +
             QByteArray(c.set) + " } FormItemSkin { label: 'A much longer label' } }");
        const auto* mark = item->findChild<QQuickItem*>("indicatorDisplay");
        EXPECT_EQ(item->findChild<QQuickItem*>("errorTextDisplay")->isVisible(), c.error) << c.set;
        // Keeps what follows the last slash, up to the first underscore, so the comparison does
        // not depend on the folder or on the rest of the file name. An empty source stays empty.
        EXPECT_EQ(mark->property("source").toString().section('/', -1).section('_', 0, 0), c.indicator)
            << c.set;
        // The row lies two levels above the indicator. Its own label, "Name", is the shorter of
        // the two, so the form's width must exceed it.
        const QQuickItem* row = mark->parentItem()->parentItem();
        EXPECT_EQ(row->opacity(), c.opacity) << c.set;
        // All labels are as wide as the widest.
        EXPECT_GT(number("labelWidth"), row->property("labelWidth").toDouble());
    }
}

TEST_F(SkinsTest, AGlyphIsTintedByAddition)
{
    EXPECT_EQ(Chars::comment_dots.str(), QString(QChar(0xF4AD)));
    // The tint 0xFF7A33 is (255, 122, 51). Each channel of the ink is added and capped at 255:
    // with #808080, which is 128 per channel, the result is 255, 250 and 179. Black ink therefore
    // gives the pure tint and white ink stays white.
    const struct {
        const char* ink;
        QColor shown;
    } cases[] = {{"#000000", {255, 122, 51}}, {"#808080", {255, 250, 179}}, {"#ffffff", {255, 255, 255}}};
    for (const auto& c : cases) {
        make(QByteArray("FALabel { text: Chars.user_plus; tintColor: 0xFF7A33; ink: '") + c.ink + "' }");
        EXPECT_EQ(item->property("color").value<QColor>().rgb(), c.shown.rgb());
        EXPECT_EQ(item->property("text").toString(), QString(QChar(0xF234)));
    }
}

TEST(UserAvatarTest, LoadsAPictureOnlyForAnotherPlayer)
{
    struct Loader : AvatarPicture {
        QList<int> loaded;
        void clearAvatar() override {}
        void startLoad(int userId) override { loaded << userId; }
    };
    auto* loader = new Loader;
    MUserAvatar avatar(loader);
    const auto show = [&](int userId) { avatar.setUserData(QVariantMap{{"userId", userId}}); };
    show(7);
    show(7);
    // Data without a user id leaves the picture visible, while an id of 0 hides it.
    avatar.setUserData({});
    EXPECT_TRUE(loader->isVisible());
    show(0);
    EXPECT_FALSE(loader->isVisible());
    show(7);
    EXPECT_TRUE(loader->isVisible());
    // Three calls with id 7 give two loads: the immediate repeat is skipped, but coming back to 7
    // after other data loads it again.
    EXPECT_EQ(loader->loaded, (QList<int>{7, 7}));
}

}
