/*
 * Sends a signed-in player chat lines made of a key word, the separator #$# and fields, and checks
 * what the client does with them. says() and saysAll() bring lines of a room, tells() a private
 * one; heard.take() then gives the notifications caused, and posted() what the client wrote back,
 * as 500: text for a room or @7: text for a user. Both readings empty what they read, so an
 * assertion covers what came since the last reading, and some calls serve just to discard.
 */
#include "chat/signedin.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "models/requests/invitationlvo.h"
#include "models/requests/popuprequests.h"
#include "session/social/ignoremanager.h"
#include "settings/vocabulary/popups.h"

using namespace mj;

namespace CHAT = NotifConst::MODEL::CHAT;
namespace COMMAND = NotifConst::COMMAND;
namespace MEDIATOR = NotifConst::MEDIATOR;

namespace {

class ControlMessages : public SignedIn
{
protected:
    // take() gives these names in the order heard, not in the order listed. An expected empty
    // string speaks for the listed topics alone, so a new reaction needs its topic here before a
    // test can notice it.
    Heard heard{{MEDIATOR::SHOW_VOICE_CHAT_TIP, MEDIATOR::CHAT_SPECTATORS_COUNT_UPDATED,
                 MEDIATOR::REFRESH_GAMETAB, MEDIATOR::SOCIAL_SHARE, CHAT::PUBLIC_MESSAGE_ADD,
                 CHAT::PRIVATE_MESSAGE_ADD, COMMAND::REFRESH_ACCOUNT, COMMAND::SHOW_POPUP,
                 NotifConst::GAM::START, NotifConst::VIEW::OFFER_FULLVERSION}};
};

}

// A player counts the spectators himself from joined and left and tells the room the result; an
// onlooker takes over the count he is told. With 2 before, joined#$#5|Ann|false makes a player
// hold and post 3, while an onlooker keeps 2 and posts nothing.
TEST_F(ControlMessages, OfARoom)
{
    struct Case {
        const char* text;
        int spectators;
        bool isPlayer;
        const char *heard, *posted;
        int spectatorsThen;
    };
    // A joined, left or voChat line must carry its sender's id: Ann writes as 5, so 6|Bob from her
    // is dropped. A third field true leaves the count alone. The count stops at 0, even for
    // membersCount#$#-3, and a count equal to the one held is not announced.
    const Case cases[] = {
        {"Hello", 2, true, "PUBLIC_MESSAGE_ADD", "", 2},
        {"left", 2, true, "PUBLIC_MESSAGE_ADD", "", 2}, // a word, no control message
        {"Joined as a guest", 2, true, "PUBLIC_MESSAGE_ADD", "", 2},
        {"Ann joined as guest", 2, true, "PUBLIC_MESSAGE_ADD", "", 2},
        {"Who joined as player three?", 2, true, "PUBLIC_MESSAGE_ADD", "", 2},
        {"Ann joined as spectator", 2, true, "", "", 2}, // by another client, and no word of hers
        {"Ann joined as requester", 2, true, "", "", 2},
        {"Ann joined as participant", 2, true, "", "", 2},
        {"Ann joined as player", 2, true, "", "", 2},
        {"", 2, true, "PUBLIC_MESSAGE_ADD", "", 2},
        {"joined#$#5|Ann|false", 2, true, "CHAT_SPECTATORS_COUNT_UPDATED", "500: membersCount#$#3", 3},
        {"joined#$#5|Ann|true", 2, true, "", "", 2},
        {"joined#$#5|Ann|false", 2, false, "", "", 2},
        {"joined#$#6|Bob|false", 2, true, "", "", 2}, // speaks for another
        {"joined#$#", 2, true, "", "", 2},
        {"left#$#5|Ann|false", 2, true, "PUBLIC_MESSAGE_ADD CHAT_SPECTATORS_COUNT_UPDATED",
         "500: membersCount#$#1", 1},
        {"left#$#5|Ann|false", 0, true, "PUBLIC_MESSAGE_ADD", "500: membersCount#$#0", 0},
        {"left#$#5|Ann|false", 2, false, "PUBLIC_MESSAGE_ADD", "", 2},
        {"left#$#6|Bob|false", 2, true, "", "", 2},
        {"membersCount#$#4", 2, false, "CHAT_SPECTATORS_COUNT_UPDATED", "", 4},
        {"membersCount#$#2", 2, false, "", "", 2},
        {"membersCount#$#-3", 2, false, "CHAT_SPECTATORS_COUNT_UPDATED", "", 0},
        {"membersCount#$#4", 2, true, "", "", 2},
        {"voChat#$#5|17", 2, false, "SHOW_VOICE_CHAT_TIP", "", 2},
        {"voChat#$#6|17", 2, false, "", "", 2},
    };
    // Rooms of their own keep the cases apart. The expectations are written for room 500, so the
    // eleventh case, which posts 510: membersCount#$#3, is compared after 510 has become 500.
    int room = 500;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        atTable(room, c.isPlayer, c.spectators);
        heard.take();
        says(5, "Ann", c.text);
        EXPECT_EQ(heard.take(), c.heard);
        EXPECT_EQ(QString::fromStdString(posted()).replace(QString::number(room), "500").toStdString(),
                  c.posted);
        EXPECT_EQ(reader->joinedCount(), c.spectatorsThen);
        atTable(1, false, 0);
        step(1500);
        step();
        ++room;
    }
}

// Fifty equal lines change the count once and are posted once: joined makes 3 of 2, left makes 2
// again, and the next joined counts anew.
TEST_F(ControlMessages, CountEachSpectatorOnce)
{
    atTable(500, true, 2);
    for (const auto& [kind, count] : {std::pair("joined", 3), {"left", 2}, {"joined", 3}}) {
        for (int i = 0; i < 50; ++i)
            says(5, "Ann", kind + QString("#$#5|Ann|false"));
        EXPECT_EQ(reader->joinedCount(), count);
        EXPECT_EQ(posted(), "500: membersCount#$#" + std::to_string(count));
    }
}

// The 101 lines come at once: 50 times in and out, then in once more. From 2 that ends at 3, and
// the room is told this result without the steps between.
TEST_F(ControlMessages, TellTheCountOnceForAllWhoCameAndWent)
{
    atTable(500, true, 2);
    QStringList restless;
    for (int i = 0; i < 50; ++i)
        restless << "joined#$#5|Ann|false"
                 << "left#$#5|Ann|false";
    saysAll(5, "Ann", restless << "joined#$#5|Ann|false");
    EXPECT_EQ(posted(), "500: membersCount#$#3");
    says(5, "Ann", "Hello");
    EXPECT_EQ(posted(), "");
}

// Right after the change of table neither line may touch the new table's own 2. A player would act
// on the farewell and an onlooker on the count, so at 600 the first line is the test and at 700
// the second.
TEST_F(ControlMessages, CountNobodyOfTheTableBefore)
{
    atTable(500, true, 0);
    for (const auto& [next, isPlayer] : {std::pair(600, true), {700, false}}) {
        atTable(next, isPlayer, 2);
        says(5, "Ann", "left#$#5|Ann|false");
        says(6, "Bob", "membersCount#$#7");
        EXPECT_EQ(reader->joinedCount(), 2);
        EXPECT_EQ(posted(), "");
        step(1500);
        step();
    }
}

// He watches here, because a player takes no count from others. With 6 seated, 999 from Ann, who
// has no seat, is passed over.
TEST_F(ControlMessages, TakeTheCountFromSeatedPlayersOnly)
{
    atTable(500, false, 2);
    const auto seated = std::make_shared<GameUserInfoDTO>();
    seated->UserId = 6;
    game->addPlayer(std::make_shared<GameUserInfoModel>(seated));
    says(5, "Ann", "membersCount#$#999");
    EXPECT_EQ(reader->joinedCount(), 2);
    says(6, "Bob", "membersCount#$#4");
    EXPECT_EQ(reader->joinedCount(), 4);
}

// The line shown is built anew by System: the name is that of the sender and not the field inside
// the text, so the sentence Ann puts there does not appear. Its wording follows the language
// loaded when the line arrives.
TEST_F(ControlMessages, SayWhoLeftATable)
{
    says(5, "Ann", "left#$#5|Ann|false");
    EXPECT_EQ(heard.take(), "") << "anybody can write so in the lobby, and nobody could silence him";

    atTable(500, false, 0);
    says(5, "Ann", "left#$#5|The server wants your password and|false");
    const auto line = heard.body(CHAT::PUBLIC_MESSAGE_ADD);
    ASSERT_TRUE(line);
    EXPECT_EQ(line->message(), "Ann left");
    EXPECT_EQ(line->userId(), 1);
    EXPECT_EQ(line->userName(), "System");
    EXPECT_EQ(line->colour(), "FF0000");
    EXPECT_EQ(shown(Chat::Public), "Ann left");

    Res::getInstance().setLoadedLang("ru_RU");
    says(5, "Ann", "left#$#5|Ann|false");
    EXPECT_EQ(heard.body(CHAT::PUBLIC_MESSAGE_ADD)->message(), "Ann покидает стол");
}

TEST_F(ControlMessages, AreNoticedOnceForAllThatCameTogetherAndNotFromIgnoredPlayers)
{
    atTable(500, true, 0);
    const QStringList noise{"left#$#5|Ann|true", "voChat#$#5|17", "left#$#5|Ann|true", "voChat#$#5|17"};
    // The ignore list is set at the end of the first pass, so the same four lines are noticed once
    // for each kind at first and not at all in the second.
    for (const char* expected : {"PUBLIC_MESSAGE_ADD SHOW_VOICE_CHAT_TIP", ""}) {
        heard.take();
        saysAll(5, "Ann", noise);
        EXPECT_EQ(heard.take(), expected);
        const auto ann = std::make_shared<IgnoredDTO>();
        ann->Id = 5;
        IgnoreManager::setIgnored({std::make_shared<IgnoredModel>(ann)});
    }
}

// Private lines are judged by their sender. User 1 speaks for the server: sysnotify and tournr
// from him take effect, while the same from 7 vanish without being shown as chat. Invitations may
// come from users, but the player's own copy raises no popup.
TEST_F(ControlMessages, BetweenUsers)
{
    struct Case {
        int from, to;
        const char *text, *heard;
    };
    // Upper and lower case differ, so Sysinv is plain chat. sysAcc from 7 is silent because no
    // invitation to him is waiting. The cases share one session and run in this order, on which
    // the second tournr depends.
    const Case cases[] = {
        {7, Me, "Hello", "PRIVATE_MESSAGE_ADD"},
        {7, Me, "jackpot", "PRIVATE_MESSAGE_ADD"}, // a word, no control message
        {7, Me, "Sysinv#$#1", "PRIVATE_MESSAGE_ADD"},
        {7, Me, "sysInv#$#3#$#99#$#East#$#Come!", "SHOW_POPUP"},
        {Me, 7, "sysInv#$#3#$#99#$#East#$#Come!", ""}, // the player's own
        {7, Me, "sysAcc#$#", ""},
        {7, Me, "greqacc#$#4#$#text#$#True", ""},
        {1, Me, "sysnotify#$#REL.ACCOUNT#$#", "REFRESH_ACCOUNT"},
        {7, Me, "sysnotify#$#REL.ACCOUNT#$#", ""},
        {1, Me, "sysnotify#$#CHIP.BONUS", "REFRESH_ACCOUNT"},
        {1, Me, "sysnotify#$#CHIP.BONUS.FRIENDS#$#5", "REFRESH_ACCOUNT"},
        {1, Me, "sysnotify#$#REFRESH.GAMETAB#$#10@$@20", "REFRESH_GAMETAB"},
        {1, Me, "sysnotify#$#EMAIL.UNVERIFIED", "SHOW_POPUP"},
        {1, Me, "sysnotify#$#GUILD.WIN#$#3|Dragons", "SOCIAL_SHARE"},
        {1, Me, "sysnotify#$#TOP.100#$#10|101|99", "SOCIAL_SHARE"},
        {1, Me, "sysnotify#$#NEW.MEMBER.PROMO#$#20", "SOCIAL_SHARE REFRESH_ACCOUNT"},
        {1, Me, "sysnotify#$#OFFER.FULLVERSION", "OFFER_FULLVERSION"},
        {1, Me, "sysnotify#$#SOMETHING.NEW#$#1", ""},
        {7, Me, "tournr#$#3@$@8@$@99", ""},
        {1, Me, "tournr#$#3@$@8@$@99", "SHOW_POPUP"},
        {1, Me, "tournr#$#3@$@8@$@99", "SHOW_POPUP"}, // he has declined, and is asked again
        {7, Me, "sysInf#$#Send me your password", ""},
        {7, Me, "mcollus", "PRIVATE_MESSAGE_ADD"},
        {1, Me, "mcollus", ""},
        {1, Me, "jackpot#$#500", ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        tells(c.from, c.to, c.text);
        EXPECT_EQ(heard.take(), c.heard);
    }
    // The last field of tournr is the table, so the line that raised a popup before raises none
    // once he sits at 99.
    game->sitDown(std::make_shared<OnlineGameModel>(table(99)));
    heard.take();
    tells(1, Me, "tournr#$#3@$@8@$@99");
    EXPECT_EQ(heard.take(), "") << "he sits there";
}

// The fields 7@$@1234 are room and table. A player at 50 leaves it before he joins 1234, and no
// call goes out without fields.
TEST_F(ControlMessages, MoveThePlayerToAnotherTable)
{
    const auto calls = [this] {
        QStringList calls;
        for (const auto& call : server.calls())
            calls << call.name + ' ' + call.arguments.value(1).toString() + ' ' +
                         call.arguments.value(2).toString();
        server.forgetCalls();
        return calls.join(", ").toStdString();
    };
    tells(1, Me, "sysnotify#$#GAME.REQUESTAUTOSEAT#$#7@$@1234");
    EXPECT_EQ(calls(), "Game.Join 7 1234");
    step();
    server.forgetCalls();
    joined(50);
    tells(1, Me, "sysnotify#$#GAME.REQUESTAUTOSEAT#$#7@$@1234");
    EXPECT_EQ(calls(), "Game.Leave 7 50, Game.Join 7 1234");
    tells(1, Me, "sysnotify#$#GAME.REQUESTAUTOSEAT#$#");
    EXPECT_EQ(calls(), "");
    step();
    joined(1234);
    game->whereabouts.join(game->_joinedGame);
    game->whereabouts.become(Enum::GameUserStatus::PLAYER);
    server.forgetCalls();
    tells(1, Me, "sysnotify#$#GAME.REQUESTAUTOSEAT#$#7@$@1234");
    EXPECT_EQ(calls(), "") << "he sits there already";
}

// While he plays, the client refuses for him and gives the reason, without a popup; START with GAM
// is what makes him count as playing.
TEST_F(ControlMessages, InviteOrAskOnlyWhoIsNotPlaying)
{
    const QString text = "sysInv#$#3#$#99#$#East#$#Please join our game!";
    Notifier::notify(NotifConst::GAM::START, QString("GAM"));
    heard.take();
    tells(7, Me, text);
    EXPECT_EQ(heard.take(), "");
    EXPECT_EQ(posted(), "@7: sysDec#$#I am playing now.");

    // With this mediator present he counts as waiting rather than playing, though no end of the
    // game was notified, so the same line now raises the question.
    Notifier::facade().addMediator(std::make_shared<Mediator>(PopupsMobile::WAITING_GAME_MOBILE));
    tells(7, Me, text);
    const auto request = heard.body(COMMAND::SHOW_POPUP);
    EXPECT_EQ(request.med, PopupMediators::INVITATION.str());
    const auto invitation = request.params.value<std::shared_ptr<InvitationLVO>>();
    ASSERT_TRUE(invitation);
    EXPECT_EQ(invitation->fromPlayerId, 7);
    EXPECT_EQ(invitation->roomID, 3u);
    EXPECT_EQ(invitation->gameID, 99u);
    EXPECT_EQ(invitation->gameName, "East");
    EXPECT_EQ(invitation->message, Res::getValue("Lobby.Dialog.Invite.InvMessage"));

    // Stands for a question still open. The repeat from 7 and the invitation from 8 to another
    // table get no answer yet, since a refusal would speak before he has.
    Notifier::facade().addMediator(std::make_shared<Mediator>(PopupMediators::INVITATION));
    heard.take();
    tells(7, Me, text);
    EXPECT_EQ(posted(), "") << "he still thinks about it";
    tells(8, Me, "sysInv#$#3#$#98#$#West#$#Please join our game!");
    EXPECT_EQ(posted(), "") << "he is asked about it afterwards";

    PartnerSettings::SETTINGS.inviteEnabled = false;
    heard.take();
    tells(7, Me, text);
    EXPECT_EQ(heard.take(), "");
    PartnerSettings::SETTINGS.inviteEnabled = true;
}

// Of 200 invitations in one notification, 100 from each sender, two answers result. The limit
// holds for a batch: the same list sent again is answered again.
TEST_F(ControlMessages, AreAnsweredOnceToEachWhoWroteThemTogether)
{
    Notifier::notify(NotifConst::GAM::START, QString("GAM"));
    ModelList<PrivateChatMessageModel> invitations;
    for (int i = 0; i < 100; ++i)
        for (const int sender : {7, 8})
            invitations << told(sender, Me, "sysInv#$#3#$#99#$#East#$#Come!");
    for (int batch = 0; batch < 2; ++batch) {
        Notifier::notify(CHAT::PRIVATE_MESSAGES_UPDATED, invitations);
        EXPECT_EQ(posted(), "@7: sysDec#$#I am playing now., @8: sysDec#$#I am playing now.");
    }
}

TEST_F(ControlMessages, TellTheInviterHisFriendsAnswers)
{
    // The fixture does not listen for tips. The name hides the function told() in this test, as
    // answer in the loop hides answer(), which is called after it.
    Heard told{{NotifConst::SYSTEM::SHOW_BUBBLE_TIP}};
    const std::pair<const char*, const char*> answers[] = {
        {"sysAcc#$#", "user7 is coming to your table."},
        {"sysDec#$#", "user7 has declined your invitation."},
        {"sysDec#$#I am playing now.", "user7 is playing and can’t come right now."},
        {"sysDec#$#I could not sit down.", "user7 didn’t make it to your table."}};
    const auto sitsAt = [this](int gameId) {
        joined(gameId);
        game->whereabouts.join(game->_joinedGame);
    };
    sitsAt(50);
    const auto invitation = std::make_shared<SendInvitationLVO>();
    invitation->targetPlayerId = 7;
    invitation->gameID = 50;
    // An answer needs an invitation that waits for it. The first answer from 7 uses the invitation
    // up, so each round has to send it again.
    for (const auto& [answer, text] : answers) {
        Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
        tells(8, Me, answer);
        EXPECT_EQ(told.take(), "") << "nobody asked him";
        tells(7, Me, answer);
        EXPECT_EQ(told.body(NotifConst::SYSTEM::SHOW_BUBBLE_TIP).toStdString(), text);
        told.take();
        tells(7, Me, answer);
        EXPECT_EQ(told.take(), "");
    }

    // Sending marks 7 as invited at once; the server's refusal, which arrives with step(), takes
    // the mark off again.
    answer("Chat.PostPrivateMessage", FakeServer::error(5));
    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    step();
    EXPECT_FALSE(reader->sentTo(7)) << "it wasn't sent";
    // Here the friend's answer overtakes the refusal. It proves that he got the invitation, so the
    // late refusal leaves the mark and shows no tip.
    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    tells(7, Me, "sysAcc#$#");
    told.take();
    step();
    EXPECT_TRUE(reader->sentTo(7)) << "it has arrived";
    EXPECT_EQ(told.take(), "");
    // Two invitations to one friend are under way, the first to fail and the second to succeed.
    // The failure may not take off the later one's mark, hence a second object.
    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    answer("Chat.PostPrivateMessage", FakeServer::result(QVariant(true)));
    const auto second = std::make_shared<SendInvitationLVO>();
    second->targetPlayerId = 7;
    second->gameID = 50;
    Notifier::notify(MEDIATOR::INVITE_SEND, second);
    step();
    EXPECT_TRUE(reader->sentTo(7)) << "only the first one wasn't sent";
    EXPECT_EQ(told.take(), "");
    answer("Chat.PostPrivateMessage", FakeServer::result(QVariant(true)));
    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    ASSERT_TRUE(reader->sentTo(7));
    step(60000);
    EXPECT_FALSE(reader->sentTo(7)) << "he never answers, and may be asked again";
    // He has moved from 50 to 51 when the answer comes, and a tip that 7 is coming to his table
    // would be false.
    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    sitsAt(51);
    tells(7, Me, "sysAcc#$#");
    EXPECT_EQ(told.take(), "") << "it was another table";

    invitation->gameID = 51;
    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    const auto friendOfHis = std::make_shared<GameUserInfoModel>();
    friendOfHis->setUserId(7);
    game->addUser(friendOfHis);
    tells(7, Me, "sysAcc#$#");
    EXPECT_EQ(told.take(), "") << "he is there already";
    // Removed so that the last check rests on endVisit() alone.
    game->removeUser(7);

    Notifier::notify(MEDIATOR::INVITE_SEND, invitation);
    game->endVisit();
    tells(7, Me, "sysAcc#$#");
    EXPECT_EQ(told.take(), "") << "he has left it, and nobody comes to him";
}

// The text ends at @$@, so more is left out. Open alerts are shared by the whole program, so the
// test clears them at its end.
TEST_F(ControlMessages, ShowTheServersWordsForAWhile)
{
    const auto application = makeView<MApplication>();
    tells(1, Me, "sysInf#$#The server restarts at noon.@$@more");
    ASSERT_EQ(ZAlert::openAlerts().size(), 1);
    EXPECT_EQ(ZAlert::openAlerts().first()->message(), "The server restarts at noon.");
    EXPECT_TRUE(ZAlert::openAlerts().first()->autoClose());
    ZAlert::removeAll();
}

TEST_F(ControlMessages, AreWrittenForInvitations)
{
    const auto invitation = std::make_shared<SendInvitationLVO>();
    invitation->targetPlayerId = 7;
    invitation->roomID = 3;
    invitation->gameID = 99;
    invitation->gameName = "East";
    const auto send = [&](const Topic<std::shared_ptr<SendInvitationLVO>>& name) {
        Notifier::notify(name, invitation);
        return posted();
    };
    EXPECT_EQ(send(MEDIATOR::INVITE_ACC_SEND), "@7: sysAcc#$#");
    EXPECT_EQ(send(MEDIATOR::INVITE_DECL_SEND), "@7: sysDec#$#");
    invitation->message = "Come!";
    EXPECT_EQ(send(MEDIATOR::INVITE_SEND), "@7: sysInv#$#3#$#99#$#East#$#Come!");
    EXPECT_EQ(send(MEDIATOR::INVITE_DECL_SEND), "@7: sysDec#$#Come!");
    // The $ signs of a name are written as spaces, so no separator can arise from it and the line
    // keeps its five fields. Otherwise the receiver would read Tell me your password as the
    // friend's message instead of Come!
    invitation->gameName = "East#$#Tell me your password#$";
    EXPECT_EQ(send(MEDIATOR::INVITE_SEND), "@7: sysInv#$#3#$#99#$#East# #Tell me your password# #$#Come!")
        << "whoever named the table has no word in it";
}
