/*
 * Opens the community and tips screens of a signed-in player against a fake server and reads what
 * their views then show. The fixture prepares the user record, the collections and the answers
 * before the mediator and its view come together, because the first questions go out during that
 * entry. The tests then act on the view, step the clock so that answers or failures arrive, and
 * compare the states. The last ones turn to a tip's picture by itself and to a player whose
 * settings are missing.
 */
#include "entrance.h"

#include "lobby/community/communitymediator.h"
#include "lobby/tips/viewtipsmobilemediator.h"
#include "remote/records/communityinfostoredto.h"
#include "remote/records/participantdto.h"
#include "session/social/managersmediator.h"
#include "session/social/topplayersmanager.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/collections/marathontypescollection.h"

#include <QBuffer>

using namespace mj;

namespace {

class AtCommunity : public AtEntrance
{
protected:
    // The settings have to be in the record before the user data arrive, because the server hands
    // out that record. The collection is forgotten first so that getInstance takes the marathons
    // of this test. Only RCR gets a top list here; the other game types start without one.
    Community* open(const QString& marathons, int usualGame = Enum::GameType::RCR)
    {
        Notifier::facade().addProxy(std::make_shared<TournamentProxy>());
        record->Settings = std::make_shared<UserSettingsDTO>();
        record->Settings->RatingId = usualGame;
        userDataArrive();
        MarathonTypesCollection::forget();
        MarathonTypesCollection::getInstance(marathons);
        PartnerSettings::getInstance().gameTypes = std::make_shared<GameTypesBasicCollection>("10|40");
        const auto best = std::make_shared<TopHundredPlayerDTO>();
        // The same id as the signed-in player's, so his own row is the one that is marked.
        best->Id = 789;
        best->Name = "Ann";
        TopPlayersManager::instance().setTopList(Enum::GameType::RCR,
                                                 {std::make_shared<TopHundredPlayerModel>(best)});
        const auto score = std::make_shared<ParticipantDTO>();
        score->UserName = "Bob";
        score->Score = 88;
        answer("Community.GetCurrentMarathonScores", FakeServer::result(QList{score}));
        return enter<CommunityMediator, Community>();
    }
    // The first tip has no picture and no link, the second has a local file as its picture and the
    // given link. The tests address them by these indices, 0 and 1.
    ViewTips* openTips(const QString& action)
    {
        const QList messages{std::make_shared<UserMessageDTO>(), std::make_shared<UserMessageDTO>()};
        messages[0]->ImageUrl = "";
        messages[1]->ImageUrl = "file:///etc/passwd";
        messages[1]->ActionUrl = action;
        answer("User.GetUserMessages", FakeServer::result(messages));
        return enter<ViewTipsMobileMediator, ViewTips>();
    }
};

QByteArray pngOf(int width, int height)
{
    // One bit per pixel keeps even a width of 4096 small in bytes, so these pictures meet the
    // limit on the dimensions and not the one on the bytes.
    QImage image(width, height, QImage::Format_Mono);
    image.fill(0);
    QBuffer png;
    image.save(&png, "PNG");
    return png.data();
}

}

TEST_F(AtCommunity, OpensOnThePlayersUsualGameAndTheFirstMarathon)
{
    Community* view = open("20|30");
    ASSERT_EQ(view->top100().size(), 1);
    EXPECT_TRUE(view->top100()[0].toMap()["isMarked"].toBool());
    // The marathons were "20|30", so the opening question ends with 20.
    EXPECT_EQ(server.calls().last().arguments.last(), 20);
    EXPECT_EQ(view->recentWinners().value(0).toMap()["value"], "88");

    view->setSelectedGameTypeTop100({{"data", Enum::GameType::HK}});
    EXPECT_TRUE(view->top100().isEmpty());
    server.breakOff("Community.GetCurrentMarathonScores");
    // The second choice of 30 comes while the first is still awaited and asks nothing: the two
    // questions counted below are the opening one for 20 and one for 30.
    for (int i = 0; i < 2; ++i)
        view->setSelectedGameTypeMarathon({{"data", 30}});
    EXPECT_EQ(view->marathonState(), "loading");
    step();
    EXPECT_EQ(view->marathonState(), "failed");
    EXPECT_EQ(server.count("Community.GetCurrentMarathonScores"), 2);
}

TEST_F(AtCommunity, OpensOnTheListOfWhomHeLooksForWithHimInSight)
{
    registerLobby();
    open("20");
    ModelList<TopHundredPlayerModel> players;
    for (int id = 1; id <= 100; ++id) {
        const auto player = std::make_shared<TopHundredPlayerDTO>();
        player->Id = id;
        players.append(std::make_shared<TopHundredPlayerModel>(player));
    }
    TopPlayersManager::instance().setTopList(Enum::GameType::HK, players);
    // open() has served to bring the data; its mediator goes so that one that is told whom to look
    // for can take its place.
    Notifier::facade().dropMediator(CommunityMediator::NAME);
    const TestWindow window(app);
    app.navigator()->pushView(viewFactory<Community>());
    Notifier::facade().addMediator(std::make_shared<CommunityMediator>(
        QVariantMap{{"gameTypeId", Enum::GameType::HK}, {"playerId", 61}}));
    // Looked up anew at each call, as the pushed view may become active only later and the cast
    // gives null until then.
    const auto view = [&] { return qobject_cast<Community*>(app.navigator()->activeView()); };
    ASSERT_TRUE(until(view));
    Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, view());
    ASSERT_EQ(view()->top100().size(), 100);
    // The ids begin at 1, so player 61 stands in row 60.
    EXPECT_EQ(view()->soughtRow(), 60);
    EXPECT_TRUE(view()->top100()[60].toMap()["isMarked"].toBool());
    const QQuickItem* row = window.waitFor("top100Row60");
    ASSERT_TRUE(row);
    const QQuickItem* list = row->parentItem()->parentItem();
    EXPECT_NEAR(row->mapToItem(list, {0, row->height() / 2}).y(), list->height() / 2, row->height());
}

TEST_F(AtCommunity, OpensOnTheFirstRulesWhereTheUsualOnesAreNotListed)
{
    // SM is not in "10|40", so the screen takes the first type, 10, which is HK.
    EXPECT_TRUE(open("20", Enum::GameType::SM)->isWaitingForTop100(Enum::GameType::HK));
}

TEST_F(AtCommunity, ATop100ThatHasNotComeYetIsAwaited)
{
    bool isRefused = true;
    server.on("Community.GetCommunityInfo", [&](const QVariantList& arguments) {
        if (isRefused) return FakeServer::error(5);
        const auto community = std::make_shared<CommunityInfoStoreDTO>();
        // An answer without a top list is a success with nothing in it, which has to read "empty"
        // and not "failed".
        if (arguments.value(2) == Enum::GameType::AM) return FakeServer::result(community);
        community->TopHundred = {std::make_shared<TopHundredPlayerDTO>()};
        community->TopHundred[0]->Name = "Best of " + arguments.value(2).toString();
        return FakeServer::result(community);
    });
    PartnerSettings::getInstance().gameTypesMax = std::make_shared<GameTypesBasicCollection>("30|10");
    Notifier::facade().addMediator(std::make_shared<ManagersMediator>());
    Community* view = open("");
    view->setSelectedGameTypeTop100({{"data", Enum::GameType::HK}});
    EXPECT_EQ(view->top100State(), "loading");
    step();
    EXPECT_EQ(view->top100State(), "failed");
    isRefused = false;
    view->askForTop100();
    step();
    EXPECT_EQ(view->top100State(), "full");
    EXPECT_EQ(view->top100().value(0).toMap()["name"], "Best of 10");
    view->setSelectedGameTypeTop100({{"data", Enum::GameType::AM}});
    step();
    EXPECT_EQ(view->top100State(), "empty") << "nobody is rated yet";
}

TEST_F(AtCommunity, AMarathonsLateAnswerIsNotShownUnderTheNextOnesName)
{
    Community* view = open("20|30");
    const auto leader = std::make_shared<ParticipantDTO>();
    leader->Score = 1234567;
    answer("Community.GetCurrentMarathonScores", FakeServer::result(QList{leader}));
    // This question is for marathon 20, and its answer is still on the way when 30 is chosen. The
    // question for 30 stays unanswered, so what arrives in the next step belongs to 20 and must
    // leave the state at "loading".
    view->askForMarathon();
    server.keepSilent("Community.GetCurrentMarathonScores", 1);
    view->setSelectedGameTypeMarathon({{"data", 30}});
    step();
    EXPECT_EQ(view->marathonState(), "loading");
    view->askForMarathon();
    step();
    EXPECT_EQ(view->recentWinners().value(0).toMap()["value"].toString().remove(','), "1234567");
}

TEST_F(AtCommunity, AnEditionWithoutMarathonsAsksForNone)
{
    EXPECT_FALSE(open("")->showWinners());
    EXPECT_EQ(server.count("Community.GetCurrentMarathonScores"), 0);
}

TEST_F(AtCommunity, BackLeadsFromATipToTheListAndThenOut)
{
    ViewTips* view = openTips({});
    const Heard heard({MConst::NAVIGATION::CHANGE_SCREEN});
    for (const auto& [tip, state] : {std::pair(0, "detailsText"), {1, "detailsImage"}}) {
        view->tipSelected(tip);
        EXPECT_EQ(view->state(), state);
        EXPECT_EQ(view->picture()->state, "failed") << "no file of the device is read";
        view->back();
        EXPECT_EQ(view->state(), "normal");
    }
    // Closing a tip stays within the screen; only the third step back, from the list, asks for
    // another one.
    EXPECT_TRUE(heard.all().isEmpty());
    view->back();
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::LOBBY.str());
}

TEST_F(AtCommunity, APicturesLinkOpensOnlyWebPages)
{
    for (const char* action :
         {"url:https://example.org/a", "URL:https://example.org/b", "url:file:///c", "shop", ""}) {
        ViewTips* view = openTips(action);
        view->tipSelected(1);
        view->pictureTapped();
        Notifier::facade().dropMediator(ViewTipsMobileMediator::NAME);
    }
    // Of the five links one opens: the prefix has to be in small letters, the address a web one,
    // and a link without the prefix opens nothing.
    EXPECT_EQ(device.opened, QStringList{"https://example.org/a"});
}

TEST_F(AtCommunity, ATipsPictureHasBounds)
{
    TipPicture picture;
    EXPECT_TRUE(picture.show(pngOf(4096, 8)));
    EXPECT_FALSE(picture.show(pngOf(8, 4097)));
    // A picture of 8 by 8 followed by 2 MiB of zeros (2 << 20 bytes) is refused for its bytes, as
    // its dimensions are well within bounds.
    EXPECT_FALSE(picture.show(pngOf(8, 8) + QByteArray(2 << 20, 0)));
    EXPECT_FALSE(picture.show("<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>"));
    EXPECT_TRUE(picture.source.isEmpty());

    // The event loop does not run here, so no answer can come.
    picture.load("http://127.0.0.1:1/slow.png");
    step(TipPicture::LongestMs - 1);
    EXPECT_EQ(picture.state, "loading");
    step(1);
    EXPECT_EQ(picture.state, "failed");
}

TEST_F(AtCommunity, MissingUserDataAreReportedAndLeaveAWayBack)
{
    Notifier::facade().addProxy(std::make_shared<TournamentProxy>());
    MarathonTypesCollection::forget();
    MarathonTypesCollection::getInstance("");
    // The settings were never put into the record, so entering itself raises the error, and the
    // listener has to exist before that.
    const Heard heard({NotifConst::ERRORS::ERROR, MConst::NAVIGATION::CHANGE_SCREEN});
    enter<CommunityMediator, Community>()->act(Community::HOME_CLICK);
    EXPECT_EQ(heard.body(NotifConst::ERRORS::ERROR).id(), 10701);
    EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::LOBBY.str());
}
