#include "controls/frame/mapplication.h"
#include "gamescreen/dialogs/charlestonepopup.h"
#include "gamescreen/dialogs/chowchooserpopup.h"
#include "gamescreen/dialogs/deadhandconfirmationpopup.h"
#include "gamescreen/dialogs/definejokerpopup.h"
#include "gamescreen/dialogs/kongchooserpopup.h"
#include "gamescreen/dialogs/leavegameconfirmationpopup.h"
#include "gamescreen/dialogs/replaceflowers.h"
#include "gamescreen/registration.h"
#include "settings/pictures/skinloader.h"
#include "settings/texts/res.h"
#include "support/testwindow.h"
#include "table/space/spacemobileflex.h"

#include <QJsonDocument>

namespace mj {

class DialogsTest : public Fixture
{
protected:
    DialogsTest()
    {
        registerGameScreen();
        app.setBgVisible(false);
        for (MPanel* dialog :
             std::initializer_list<MPanel*>{&chow, &kong, &joker, &charlestone, &flowers, &leave, &deadHand})
            dialog->listen<PopUpEvent>(PopUpEvent::CLOSE, &app, [this](PopUpEvent& event) {
                const QByteArray json =
                    QJsonDocument::fromVariant(QVariantList{event.data()}).toJson(QJsonDocument::Compact);
                m_answer = event.commit() ? QString(json.mid(1).chopped(1)).remove('"') : "cancelled";
            });
        for (TileChooser* chooser : std::initializer_list<TileChooser*>{&chow, &kong, &joker})
            chooser->setTileStyle(Enum::TileStyle::BIG_NUMBERS);
    }

    /// What the dialog answers when that part of it is tapped.
    std::string tap(MPanel& dialog, const QString& part)
    {
        dialog.open(&app);
        m_answer = "nothing";
        EXPECT_TRUE(window().click(part)) << qPrintable(part);
        return m_answer.toStdString();
    }
    std::string answer() const { return m_answer.toStdString(); }
    /// The faces that a part shows, from the left.
    QList<QUrl> faces(const QString& part)
    {
        QList<QUrl> found;
        const std::function<void(const QQuickItem*)> collect = [&](const QQuickItem* item) {
            if (item->objectName() == "tileFace" && item->isVisible())
                found << item->property("source").toUrl();
            for (const QQuickItem* child : item->childItems())
                collect(child);
        };
        if (const QQuickItem* item = window().waitFor(part)) collect(item);
        return found;
    }
    static QList<QUrl> facesOf(const QList<int>& ids, int style = Enum::TileStyle::BIG_NUMBERS)
    {
        QList<QUrl> urls;
        for (int id : ids)
            urls << SkinLoader::getTileBitmapData(id, style);
        return urls;
    }
    static QRectF areaOf(const QQuickItem* item)
    {
        return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
    }
    QRectF panel() { return areaOf(window().waitFor("dialogPanel")); }
    /// Made at its first use, on the device of that moment.
    TestWindow& window()
    {
        if (!m_window) m_window.emplace(app);
        return *m_window;
    }

    MApplication app;
    ChowChooserPopup chow;
    KongChooserPopup kong;
    DefineJokerPopup joker;
    CharlestonePopup charlestone;
    ReplaceFlowers flowers;
    LeaveGameConfirmationPopup leave;
    DeadHandConfirmationPopup deadHand;

private:
    QString m_answer;
    std::optional<TestWindow> m_window;
};

TEST_F(DialogsTest, TheChowChooserShowsTheRunsOnOffer)
{
    chow.showChows(23, true, false, true);
    chow.open(&app);
    EXPECT_EQ(faces("chow1"), facesOf({23, 24, 25}));
    EXPECT_EQ(faces("chow3"), facesOf({21, 22, 23}));
    EXPECT_FALSE(window().find("chow2"));
    EXPECT_EQ(tap(chow, "chow3"), "{chow:3,tileId:23}");

    chow.open(&app);
    chow.showChows(15, true, true, false);
    EXPECT_EQ(faces("chow2"), facesOf({14, 15, 16})) << "filled anew while it is open";
    EXPECT_EQ(tap(chow, "closeButton"), "{action:close}");
}

TEST_F(DialogsTest, TheKongChooserAnswersWithTheKindOfItsLastRows)
{
    kong.showCustomKongs({{81, {43, 81, 81, 81}}, {43, {43, 43, 81, 81}}});
    kong.open(&app);
    EXPECT_EQ(faces("kong1"), facesOf({43, 43, 81, 81}));
    EXPECT_EQ(tap(kong, "kong0"), "{tileId:81,type:kongCustom}");

    kong.showSelfKongs({12, 43, 51});
    kong.open(&app);
    EXPECT_EQ(faces("kong1"), facesOf({43, 43})) << "the outer two lie closed";
    EXPECT_EQ(tap(kong, "kong1"), "{tileId:43,type:kongSelf}");
    EXPECT_EQ(tap(kong, "closeButton"), "{action:close}");

    kong.open(&app);
    ASSERT_TRUE(window().waitFor("lst"));
    window().key(Qt::Key_Return);
    EXPECT_TRUE(kong.isOpen()) << "no row has been reached";
    for (Qt::Key key : {Qt::Key_Down, Qt::Key_Down, Qt::Key_Down, Qt::Key_Down, Qt::Key_Return})
        window().key(key);
    EXPECT_EQ(answer(), "{tileId:51,type:kongSelf}");
}

TEST_F(DialogsTest, AJokerCanStandForEveryTileButNotForTheGap)
{
    EXPECT_TRUE(DefineJokerPopup().cells().isEmpty()) << "until it has a style";
    ASSERT_EQ(joker.cells().size(), 39);
    EXPECT_EQ(joker.cells().mid(26), (QList<int>{39, 51, 52, 53, 54, 0, 41, 42, 43, 61, 62, 63, 64}));
    EXPECT_EQ(tap(joker, "cell0"), "nothing");
    EXPECT_TRUE(faces("cell0").isEmpty());
    joker.setTileStyle(Enum::TileStyle::AMERICAN);
    EXPECT_EQ(faces("cell41"), facesOf({41}, Enum::TileStyle::AMERICAN));
    EXPECT_EQ(tap(joker, "cell43"), "43");
    EXPECT_EQ(tap(joker, "cell43"), "43") << "the same again";
    EXPECT_EQ(tap(joker, "submit"), "cancelled");
}

TEST_F(DialogsTest, EachStepOfTheCharlestonHasItsOwnButtons)
{
    const struct {
        int type;
        bool hasPutButton;
        QStringList buttons;
        std::vector<std::string> answers;
    } steps[] = {
        {0, true, {}, {}},
        {1, false, {}, {}},
        {1, true, {"btnPut"}, {"{action:put}"}},
        {2, true, {"btnYes", "btnNo"}, {"{action:confirm,value:yes}", "{action:confirm,value:no}"}},
        {3, false, {"btn2", "submit"}, {"{action:ch3,value:2}", "{action:ch3,value:0}"}},
        {7, false, {"btn2", "submit"}, {"{action:ch3,value:2}", "{action:ch3,value:0}"}},
    };
    for (const auto& step : steps) {
        SCOPED_TRACE(step.type);
        charlestone.open(&app);
        charlestone.setType(step.type);
        charlestone.setText("Step " + QString::number(step.type));
        charlestone.setHasPutButton(step.hasPutButton);
        ASSERT_TRUE(window().waitFor("=" + charlestone.text()));
        for (const char* button : {"btnPut", "btnYes", "btnNo", "btn2", "submit"})
            EXPECT_EQ(window().find(button) != nullptr, step.buttons.contains(button)) << button;
        for (int i = 0; i < step.buttons.size(); ++i)
            EXPECT_EQ(tap(charlestone, step.buttons[i]), step.answers[i]);
    }
}

TEST_F(DialogsTest, OnlyFlowersThatAreHeldCanBeReplaced)
{
    for (const auto& [count, buttons] : {std::pair{-1, 0}, {0, 0}, {10, 8}, {3, 3}}) {
        flowers.open(&app);
        flowers.setFlowersCount(count);
        ASSERT_TRUE(window().waitFor("=Flowers in your hand: " + QString::number(count)));
        for (int k = 1; k <= 9; ++k)
            EXPECT_EQ(window().find("btn" + QString::number(k)) != nullptr, k <= buttons)
                << count << ' ' << k;
        EXPECT_EQ(tap(flowers, "btnNone"), "{action:replaceFlowers,value:0}");
    }
    EXPECT_EQ(tap(flowers, "btn2"), "{action:replaceFlowers,value:2}");
}

TEST_F(DialogsTest, LeavingIsAnsweredWithItsAction)
{
    leave.setGameName("<b>Ann</b>");
    EXPECT_EQ(leave.warnMessage(), "Do you want to leave “<b>Ann</b>”?");
    EXPECT_EQ(tap(leave, "btnYes"), "leaveGame");
    leave.setIsTourGame(true);
    EXPECT_EQ(tap(leave, "btnYes"), "leaveTourGame");
    EXPECT_EQ(tap(leave, "btnNo"), "cancelled");
    window().resize({568, 640});
    leave.open(&app);
    EXPECT_LE(panel().right(), 568) << "half a phone's window shows both answers";
}

TEST_F(DialogsTest, TheDeadHandQuestionStandsBesideTheFinger)
{
    deadHand.setPlayerId(5);
    deadHand.setPlayerName("Ann");
    deadHand.open(&app);
    deadHand.placeBeside("e", {1000, 300});
    EXPECT_EQ(panel().right(), 980);
    EXPECT_NEAR(panel().center().y(), 300, 1);
    deadHand.placeBeside("w", {100, 300});
    EXPECT_EQ(panel().left(), 120);
    deadHand.placeBeside("n", {500, 40});
    EXPECT_EQ(panel().top(), 60);
    EXPECT_NEAR(panel().center().x(), 500, 1);
    deadHand.placeBeside("e", {1000, 10});
    EXPECT_GE(panel().top(), 0);

    deadHand.setPlayerId(7);
    EXPECT_EQ(tap(deadHand, "btnYes"), "7");
    EXPECT_EQ(tap(deadHand, "btnNo"), "cancelled");
}

TEST_F(DialogsTest, ATouchBesideADialogReachesWhatLiesBeneath)
{
    QQuickItem* beneath = window().add("import QtQuick\nMouseArea { property int taps; z: -1; width: 1136; "
                                       "height: 640; onClicked: ++taps }");
    charlestone.setText("Choose three tiles");
    charlestone.open(&app);
    window().clickAt(panel().center());
    EXPECT_EQ(beneath->property("taps"), 0);
    window().clickAt({400, 560});
    EXPECT_EQ(beneath->property("taps"), 1);
}

class DialogPlacesTest : public DialogsTest, public testing::WithParamInterface<const char*>
{
};

TEST_P(DialogPlacesTest, AtTheirLargestTheyLeaveTheHandAndTheDiscardsFree)
{
    FakePlatform::install(GetParam());
    const QRectF screen({}, Platform::instance().resolution());
    SpaceMobileFlex table;
    table.wallCreate(17);
    table.playerViewed("s", true);
    table.setSizeAndPosition(0, 0, screen.width(), screen.height());
    table.setTablePositionActive(TablePosition::ZoomX0);
    table.wallMoveToTable();
    table.from_wall_to_concealed("s", 11);
    step(3000);
    const auto onScreen = [&](const Point3D& point) {
        return table.project(point + table.container.position);
    };
    const TilePosition& own = table.getPlayerBySide("s")->concealedArray().first()->tile3D.position();
    const double handTop = onScreen({own.x, own.y + Player::TH2, own.z + Player::TH2}).y();
    // Three rings of discards hold a deal of ordinary length.
    QPolygonF discards;
    for (const auto& [x, z] : {std::pair{-1, -1}, {-1, 1}, {1, 1}, {1, -1}})
        discards << onScreen({x * 205.0, 14, z * 205.0});

    const QString longName(40, 'W');
    chow.showChows(25, true, true, true);
    kong.showSelfKongs({12, 26, 43, 51});
    charlestone.setType(3);
    charlestone.setText(Res::getValue("Game.Message.Am.wait4ch3"));
    flowers.setFlowersCount(8);
    leave.setGameName(longName);
    deadHand.setPlayerName(longName);
    deadHand.placeBeside("w", {screen.width() * 0.1, screen.height() * 0.8});
    const struct {
        MPanel& dialog;
        const char* button;
        bool keepsOffDiscards;
    } cases[] = {{chow, "chow3", true},        {kong, "kong3", false},   {joker, "cell64", false},
                 {charlestone, "btn3", false}, {flowers, "btn8", false}, {leave, "btnYes", true},
                 {deadHand, "btnYes", false}};
    for (const auto& [dialog, button, keepsOffDiscards] : cases) {
        const QString name = QString(dialog.metaObject()->className()).section(':', -1);
        SCOPED_TRACE(qPrintable(name));
        dialog.open(&app);
        const QRectF target = areaOf(window().waitFor(button));
        for (const char* question : {"warnMessage", "question"}) {
            const QQuickItem* text = window().find(question);
            EXPECT_FALSE(text && text->property("truncated").toBool()) << "it would lose its end";
        }
        EXPECT_GE(std::min(target.width(), target.height()), 44 * Ui::instance().dp() - 1);
        const double inset = Ui::instance().sideInset();
        EXPECT_TRUE(screen.adjusted(inset, 0, -inset, 0).contains(panel()) && panel().contains(target));
        EXPECT_LE(panel().bottom(), handTop);
        EXPECT_FALSE(keepsOffDiscards && discards.intersects(panel()));
        window().savePicture(QString("dialog-%1-%2.png").arg(screen.width()).arg(name));
        dialog.close();
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, DialogPlacesTest, testing::Values("phone", "2400x1080@420+90", "tablet"));

}
