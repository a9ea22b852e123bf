/*
 * Tests a segmented button bar, with an action bar beside it in the drawing test. A bar is written
 * as a string, one letter per button: lay() turns it into data, flags and a selection, and
 * buttons() reads the bar back. A case is thus a string before, a call and a string after; what
 * the bar puts off shows only after step().
 */
#include "controls/buttons/gameactionbuttonbar.h"
#include "controls/buttons/gsbuttonbar.h"
#include "support/testwindow.h"

namespace mj {

class SegmentedBar : public Fixture
{
protected:
    /// A letter for each button: o enabled, x disabled, in upper case when it is selected.
    void lay(const QString& buttons)
    {
        QVariantList items;
        for (int i = 0; i < buttons.size(); ++i)
            items << QVariantMap{{"label", QString("Tab %1").arg(i)}, {"data", 10 * i}};
        bar.setDataProvider(items);
        for (int i = 0; i < buttons.size(); ++i) {
            bar.button(i)->setEnabled(buttons[i].toLower() == 'o');
            if (buttons[i].isUpper()) bar.setSelectedIndex(i);
        }
    }
    std::string buttons() const
    {
        std::string letters;
        // The flag picks from the pair, false x and true o, so a selected but disabled button
        // reads X.
        for (int i = 0; i < bar.count(); ++i)
            letters += (bar.button(i)->isSelected() ? "XO" : "xo")[bar.button(i)->isEnabled()];
        return letters;
    }

    GSButtonBar bar;
};

TEST_F(SegmentedBar, TheSelectionLeavesAButtonThatIsSwitched)
{
    // Full also gives the unlisted buttons the opposite state, Only leaves them alone. A listed
    // button loses the selection, even by being enabled, and the first enabled one gets it: ooOo
    // with 2 and 0 disabled becomes xOxo. With none enabled nothing is selected, and a repeated
    // index or one past the end changes nothing.
    const struct {
        const char* before;
        bool isFull;
        QList<int> indices;
        bool enabled;
        const char* after;
    } cases[] = {
        {"ooOo", false, {2}, false, "Ooxo"},      {"ooOo", false, {0, 0, 9}, false, "xoOo"},
        {"ooOo", false, {2, 0}, false, "xOxo"},   {"ooXo", false, {2}, true, "Oooo"},
        {"ooOo", false, {}, false, "ooOo"},       {"ooOo", true, {1, 3}, true, "xOxo"},
        {"ooOo", true, {1, 3, 9}, false, "oxOx"}, {"ooOo", true, {}, true, "xxxx"},
        {"xxXx", true, {}, false, "ooOo"},        {"ooXo", true, {2}, true, "xxOx"},
    };
    for (const auto& c : cases) {
        lay(c.before);
        if (c.isFull)
            bar.setEnabledIndecesFull(c.indices, c.enabled);
        else
            bar.setEnabledIndecesOnly(c.indices, c.enabled);
        EXPECT_EQ(buttons(), c.after) << c.before << ' ' << testing::PrintToString(c.indices);
    }
}

TEST_F(SegmentedBar, AMovedSelectionIsCommittedOnceInTheNextFrame)
{
    lay("ooOo");
    step(20);
    QVariantList commits;
    bar.listen(ButtonBar::VALUE_COMMIT, &bar, [&](Event&) { commits << bar.selectedItem().value("data"); });
    // The selection ends on button 1, whose data is 10 * 1; nothing it passed on the way is
    // committed.
    bar.setEnabled(2, false);
    bar.setEnabled(0, false);
    EXPECT_TRUE(commits.isEmpty());
    step(20);
    EXPECT_EQ(commits, QVariantList{10});
}

TEST_F(SegmentedBar, AStoredListIsAppliedOnceAndTheDisablingOneLast)
{
    EXPECT_FALSE(bar.setEnabledIndecesFull({0}, true));
    bar.setEnableIndecesFull({1});
    step(20);
    // Were the list {1} still in force in the next frame, buttons 0 and 2 would end up disabled.
    lay("ooo");
    step(20);
    EXPECT_EQ(buttons(), "ooo");
    bar.setDisableIndecesFull({0});
    // Alone this would give ooxx. The disabling list is applied after it, though set before, and
    // leaves only button 0 off.
    bar.setEnableIndecesFull({0, 1});
    lay("oooo");
    step(20);
    EXPECT_EQ(buttons(), "xooo");
}

TEST_F(SegmentedBar, IsDrawnAndAnswersTaps)
{
    lay("Oxoo");
    GameActionButtonBar actions;
    actions.setDataProvider({QVariantMap{{"iconNormal", "Dice1"}}, QVariantMap{{"iconNormal", "Dice2"}}});
    TestWindow window;
    for (const auto& [view, y] : {std::pair<View*, int>(&bar, 20), {&actions, 140}})
        window.add("import Mahjong.Controls\nViewSkin { x: 20; y: " + QByteArray::number(y) + " }")
            ->setProperty("view", QVariant::fromValue(view));

    window.click("segment2");
    // Button 1 is disabled, so this tap leaves the selection on 2.
    window.click("segment1", 100);
    window.click("action1");
    EXPECT_EQ(buttons(), "oxOo");
    EXPECT_EQ(actions.selectedIndex(), 1);
    EXPECT_FALSE(actions.button(1)->isSelected());
    const auto shows = [&](const char* segment, const char* part) {
        return window.find(segment)->findChild<QQuickItem*>(part)->isVisible();
    };
    EXPECT_TRUE(shows("segment2", "fill") && shows("segment2", "sep"));
    EXPECT_FALSE(shows("segment3", "fill") || shows("segment3", "sep"));
    window.savePicture("button-bars.png");

    lay("o");
    ASSERT_TRUE(window.waitFor("segment0"));
    EXPECT_TRUE(shows("segment0", "sep"));
}

}
