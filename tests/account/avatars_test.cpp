/*
 * Tests the way from a tapped avatar to its upload, with a fake server in place of the real one.
 * The fixture logs a user in, adds the mediator and then reports the chooser as a new view, which
 * joins the two. Most tests prepare a slot list, tap a picture and look at the arguments of the
 * last call. They cover the choice of the slot, the source of the picture, taps and departures
 * while a call is under way, and failures.
 */
#include "account/avatar/avatarsmediator.h"

#include "avatars/shop/aasproxy.h"
#include "avatars/xml/foreignxml.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "models/requests/changescreenlvo.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "support/heard.h"

#include <QDir>
#include <QImage>

using namespace mj;

namespace {

const QString SlotsCall = "Ivaduv.GetUserCharacters", UploadCall = "Ivaduv.UploadUserAvatar";

class ChoosingAnAvatar : public AtServer
{
protected:
    ChoosingAnAvatar()
    {
        answer("User.GetInfo", FakeServer::result(RecordPtr(std::make_shared<UserInfoStoreDTO>())));
        user->getInfo("key");
        step();
        // The mediator has to be there before VIEW_ADDED is sent, or it wouldn't hear of the
        // chooser.
        Notifier::facade().addMediator(std::make_shared<AvatarsMediator>());
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, chooser);
    }
    // Chooses picture 2 while the server holds the given slot list. Earlier calls are forgotten
    // first, so that counts and the last call belong to this tap; step() then lets the answers
    // arrive.
    void tapWithSlots(const QString& xml)
    {
        answer(SlotsCall, FakeServer::result(QVariantMap{{"Xml", xml}}));
        server.forgetCalls();
        chooser->choose(2);
        EXPECT_TRUE(chooser->showSaving());
        step();
    }
    /// The uploaded list, each slot as "id defaults category jpgimage parts".
    std::string uploaded() const
    {
        // Argument 2 of the upload is the slot list as XML; value() gives an empty one if there
        // are fewer arguments.
        const auto list = ForeignXml::parse(server.calls().last().arguments.value(2).toByteArray()).value();
        QStringList all;
        for (const QDomElement& slot : ForeignXml::children(list.documentElement()))
            all << QStringList{slot.attribute("id"), slot.attribute("defaults"),
                               slot.attribute("subCategoryID"), slot.attribute("jpgimage"),
                               QString::number(slot.childNodes().size())}
                       .join(' ');
        return all.join(", ").toStdString();
    }

    // Members are created in this order, and the chooser takes app as its parent, so app must come
    // first.
    MApplication app;
    Avatars* chooser = new Avatars(&app);
    Heard heard{{MConst::NAVIGATION::CHANGE_SCREEN, NotifConst::ERRORS::EXCEPTION}};
};

TEST_F(ChoosingAnAvatar, UploadsThePictureIntoTheFirstSlotByText)
{
    // The first upload gets no answer, yet the test ends in the lobby: the call is sent again.
    server.breakOff(UploadCall);
    tapWithSlots("<body><avatar id='2' defaults='True' subCategoryID='2' jpgimage='none'><element/></avatar>"
                 "<avatar id='9' defaults='False' jpgimage='none'/>"
                 "<avatar id='10' defaults='False' subCategoryID='2'><element/></avatar></body>");
    // As text "10" sorts before "2", so slot 10 takes the picture: its jpgimage turns true and its
    // parts go. Slot 9 had no category and gets 26, while slot 2 keeps its own.
    EXPECT_EQ(uploaded(), "10 False 26 true 0, 2 True 2 none 1, 9 False 26 none 0");
    const QVariantList sent = server.calls().last().arguments;
    EXPECT_EQ(sent[1].toInt(), 10);
    EXPECT_EQ(QImage::fromData(sent[4].toByteArray(), "JPEG").size(), QSize(70, 90));
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::LOBBY.str());

    // An empty list is replaced by five new slots, 0 to 4, of which the first takes the picture
    // and the last is the default.
    tapWithSlots("");
    EXPECT_EQ(uploaded(),
              "0 False 26 true 0, 1 False 26 none 0, 2 False 26 none 0, 3 False 26 none 0, 4 True 26 none 0");
}

TEST_F(ChoosingAnAvatar, TakesTheServicesPictureWhereItHasOne)
{
    const QTemporaryDir service;
    QDir(service.path()).mkdir("av_mobile");
    QImage red(300, 300, QImage::Format_RGB32);
    red.fill(Qt::red);
    // This is the one picture the service has, so the male pictures have to come from elsewhere.
    ASSERT_TRUE(red.save(service.filePath("av_mobile/av_female_2.png")));
    EXPECT_EQ(chooser->property("served").toMap().size(), 1) << "one at a time";
    CoreSettings::Config.Assets = "file://" + service.path() + '/';
    chooser->selectTab(Enum::Gender::Female);
    const QString ours = chooser->pictures().at(2);
    // The picture is loaded in the background; choosing before it has arrived would not test it.
    ASSERT_TRUE(until([&] { return !chooser->property("served").toMap()[ours].toString().isEmpty(); }));

    const auto uploadedColour = [this] {
        tapWithSlots("");
        // The upload is 70 by 90, so this is its middle. Pure red has saturation 255, and the
        // bound of 250 leaves room for losses of the JPEG format.
        return QImage::fromData(server.calls().last().arguments[4].toByteArray()).pixelColor(35, 45);
    };
    EXPECT_GT(uploadedColour().saturation(), 250);
    chooser->selectTab(Enum::Gender::Male);
    EXPECT_LT(uploadedColour().saturation(), 250);
}

TEST_F(ChoosingAnAvatar, WhoGoesBackMeanwhileHasChosenAllTheSame)
{
    answer(SlotsCall, FakeServer::result(QVariantMap{{"Xml", ""}}));
    chooser->choose(2);
    // Both the mediator and the view leave before step() delivers the slot list. The upload must
    // go out regardless, but no change of screen may follow.
    Notifier::facade().dropMediator(AvatarsMediator::NAME);
    chooser->leaveStage();
    step();
    EXPECT_EQ(server.count(UploadCall), 1);
    EXPECT_EQ(heard.take(), "") << "he is somewhere else";
}

TEST_F(ChoosingAnAvatar, TheLastPictureStandsWhateverIsStillOnItsWay)
{
    answer(SlotsCall, FakeServer::result(QVariantMap{{"Xml", ""}}));
    bool isFirst = true;
    // The second choice is made while the first upload is still being handled, and only once, or
    // each upload would cause another.
    server.on(UploadCall, [&](const QVariantList&) {
        // Before this answer is there.
        if (std::exchange(isFirst, false)) chooser->choose(3);
        return FakeServer::result(QVariant());
    });
    chooser->choose(2);
    step();
    step();
    ASSERT_EQ(server.count(UploadCall), 2);
    const QVariant last = server.calls().last().arguments[4];
    // Picture 2 is uploaded once more for comparison: had the last upload been picture 2 as well,
    // the bytes would be the same.
    tapWithSlots("");
    EXPECT_NE(server.calls().last().arguments[4], last) << "that was the third picture";
}

TEST_F(ChoosingAnAvatar, EveryFailureEndsTheSavingAndIsTold)
{
    // Each failure shows one more toast and the earlier ones remain, so the expected number grows
    // with each call.
    int toasts = 0;
    const auto expectFailure = [&](const QString& slotList, int uploads) {
        tapWithSlots(slotList);
        EXPECT_EQ(server.count(UploadCall), uploads);
        EXPECT_FALSE(chooser->showSaving());
        EXPECT_EQ(BubbleTip::shown().size(), ++toasts);
    };
    // Three broken calls are as many as are tried, and then the upload counts as failed.
    server.breakOff(UploadCall, 3);
    expectFailure("<body/>", 3);
    // A list without an avatar and one that isn't XML both fail before anything is uploaded.
    expectFailure("<body><other/></body>", 0);
    expectFailure("<body", 0);
    EXPECT_EQ(heard.take(), "");
    // An error that the server does answer with isn't tried again, and it is heard as an exception
    // besides the toast.
    answer(UploadCall, FakeServer::error(999));
    expectFailure("<body/>", 1);
    EXPECT_EQ(heard.take(), "Exception");
}

}
