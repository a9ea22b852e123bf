/*
 * Tests a data grid and the items that draw its headers, rows and pictures. The fixture fills the
 * grid with four records but doesn't display it; a test has to call show() before it can tap a
 * header or look at a row. The order of the rows is read from the grid itself, while arrows and
 * colours are read from the properties of the drawn items.
 */
#include "controls/grids/datagrid.h"
#include "support/testwindow.h"

namespace mj {

class Grids : public Fixture
{
protected:
    Grids()
    {
        grid.setColumns({QVariantMap{{"headerText", "Name"}, {"dataField", "name"}},
                         QVariantMap{{"headerText", "Score"}, {"dataField", "score"}}});
        QVariantList records;
        // Dee and Bob share a score, which shows what sorting does with equals.
        for (const auto& [name, score] : {std::pair("Cid", 9), {"Ann", 100}, {"Dee", 20}, {"Bob", 20}})
            records << QVariantMap{{"name", name}, {"score", score}};
        grid.setDataProvider(records);
    }
    void show(const char* style)
    {
        grid.setStyleName(style);
        add("ViewSkin { x: 20; y: 20 }")->setProperty("view", QVariant::fromValue(&grid));
        // A failed ASSERT leaves only show(), not the test that called it. The last of the four
        // rows is awaited.
        ASSERT_TRUE(window.waitFor("row3"));
    }
    QQuickItem* add(const QByteArray& qml) { return window.add("import Mahjong.Controls\n" + qml); }
    std::string names() const
    {
        QStringList names;
        for (const QVariant& row : grid.rows())
            names << row.toMap()["name"].toString();
        return names.join(' ').toStdString();
    }
    std::string arrowOf(const char* header)
    {
        const auto* arrow = window.find(header)->findChild<QQuickItem*>("sortIndicatorGroup");
        // A hidden arrow still has a rotation, so its visibility is asked first.
        return !arrow->isVisible() ? "none" : arrow->rotation() == 0 ? "down" : "up";
    }
    static std::string colorOf(const QObject* item, const char* property = "color")
    {
        // name() gives #rrggbb without the alpha, so transparency goes unnoticed here.
        return item->property(property).value<QColor>().name().toStdString();
    }

    DataGrid grid;
    TestWindow window;
};

TEST_F(Grids, AHeaderSortsAndShowsWhichWay)
{
    show("");
    window.click("row1");
    window.click("header1");
    // Scores compare as numbers, 9, 20, 20, 100; as text 100 would come first. The selection
    // follows its record: Ann was tapped in row 1 and is now in row 3.
    EXPECT_EQ(names(), "Cid Dee Bob Ann");
    EXPECT_EQ(grid.selectedIndex(), 3);
    EXPECT_EQ(arrowOf("header0") + ' ' + arrowOf("header1"), "none up");
    window.click("header1");
    // Turning the order round doesn't swap equals: Dee still stands before Bob.
    EXPECT_EQ(names(), "Ann Dee Bob Cid");
    EXPECT_EQ(arrowOf("header1"), "down");
    window.click("header0");
    EXPECT_EQ(names(), "Ann Bob Cid Dee");
    EXPECT_EQ(arrowOf("header0") + ' ' + arrowOf("header1"), "up none");
    window.savePicture("grid-plain.png");
}

TEST_F(Grids, RowsTakeTheirColoursInTurnOrAreWhite)
{
    grid.styleColor = QColor(0xe9a23b);
    show("gradient");
    EXPECT_EQ(colorOf(window.find("row1")), "#ffffff");
    grid.setProperty("alternatingRowColors", QVariantList{"ivory", QColor(0xf3ead6), "#e4d7bb"});
    EXPECT_EQ(colorOf(window.find("row1")), "#f3ead6");
    // The colours repeat after the third, so row 3 takes number 3 % 3 = 0, ivory.
    EXPECT_EQ(colorOf(window.find("row3")), "#fffff0");
    window.click("header1");
    window.savePicture("grid-gradient.png");
}

TEST_F(Grids, TheChromeColourIsAddedToAHeadersGround)
{
    QQuickItem* header = add("DGGradientHeaderRenderer { chromeColor: '#ff0000'; "
                             "property var light: tinted(1, 1) }");
    EXPECT_EQ(colorOf(header->findChild<QObject*>("lowlight")), "#ff0000");
    // The expected colours are the chrome colour plus 0x33 in each channel, capped at 0xff: 00
    // becomes 33 and cc becomes ff.
    EXPECT_EQ(colorOf(header, "light"), "#ff3333");
    header->setProperty("chromeColor", QColor(0xcccccc));
    EXPECT_EQ(colorOf(header, "light"), "#ffffff");
}

TEST_F(Grids, APicturesFrameTellsThatItIsChosen)
{
    QQuickItem* item = add("BackgroundItemRenderer { objectName: 'felt'; source: Ui.picture('assets.AppBg'); "
                           "onClicked: selected = true }");
    EXPECT_NE(colorOf(item, "frameColor"), "#ff0000");
    window.click("felt");
    EXPECT_EQ(colorOf(item, "frameColor"), "#ff0000");
}

}
