/*
 * Lets two complete clients meet on one TestServer: Ann lives in the test's own process, Bob in a
 * child process that runs the disabled test. Bob learns the server's address, his session and
 * Ann's id from an environment variable. The two tests are the halves of one conversation, in
 * which either side waits for a line or a state of the other before it goes on, so they can only
 * be changed together. The last test needs no client and works on the server's classes directly.
 */
#include "chat/chats/chatmanager.h"
#include "chat/contacts/friendsandchatevent.h"
#include "chat/contacts/friendsandchatmediator.h"
#include "chat/contacts/playeractions.h"
#include "chat/panel/friendsandchatui.h"
#include "chat/routing/chatpmmediator.h"
#include "chat/routing/chatpublicbasemediator.h"
#include "controls/frame/mapplication.h"
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/social/managersmediator.h"
#include "session/social/onlineplayersmanager.h"
#include "session/user/userproxy.h"
#include "settings/collections/gametypesbasiccollection.h"
#include "settings/vocabulary/notifconst.h"
#include "support/fixture.h"
#include "support/gameserver.h"

#include <QProcess>

using namespace mj;

namespace {

/// Long enough for another process to start on a busy machine.
constexpr Patience Brisk{.ms = 90000, .speed = 4};
constexpr int TableRoom = 500;

/// A process holds one client, so the second one is this program started again.
class TwoClients : public Fixture
{
protected:
    // Returns when the lobby is joined and the other player is online. A failed ASSERT leaves only
    // this method, so callers wrap it in ASSERT_NO_FATAL_FAILURE to stop as well.
    void signIn(const QString& session, int otherId)
    {
        auto& facade = Notifier::facade();
        const auto user = std::make_shared<UserProxy>();
        facade.addProxy(user);
        // Only players of the edition's games count as online.
        user->partnerSettings().gameTypesMax = std::make_shared<GameTypesBasicCollection>(
            QString::number(Enum::GameType::HK) + '|' + QString::number(Enum::GameType::AM));
        facade.addProxy(std::make_shared<GameProxy>());
        facade.addProxy(chat);
        user->setSessionKey(session);
        user->getInfo(session);
        ASSERT_TRUE(until([&] { return bool(user->playerInfo()); }, Brisk));
        facade.addMediator(std::make_shared<GamControllerMediator>());
        facade.addMediator(std::make_shared<ChatPmMediator>());
        facade.addMediator(std::make_shared<ChatPublicBaseMediator>());
        facade.addMediator(mediator);
        facade.addMediator(std::make_shared<ManagersMediator>());
        other = otherId;
        // Ann gets past this before Bob's process is started, so a player who has merely signed up
        // must already count as online on the server.
        ASSERT_TRUE(
            until([&] { return chat->joinedChatID() == 1 && OnlinePlayersManager::hasUser(other); }, Brisk));
        mediator->showUI();
    }
    FriendsAndChatUI& panel() const { return *mediator->gui(); }
    void write(const QString& text) const
    {
        // Goes to whichever chat the panel has open, so the caller chooses that first, for
        // instance with publicClicked.
        panel().chatUI()->messageInput().setText(text);
        panel().chatUI()->send();
    }
    [[nodiscard]] static bool hears(int chatId, const QString& text)
    {
        // Looks for the whole text among the chat's lines, older ones included. A text said twice
        // would be found at once the second time, so the lines of the conversation all differ.
        const auto isThere = [&] {
            if (!ChatManager::hasChat(chatId)) return false;
            const auto& all = ChatManager::getChat(chatId)->messages()->all();
            return std::any_of(all.begin(), all.end(),
                               [&](const auto& one) { return one->message() == text; });
        };
        return until(isThere, Brisk);
    }
    /// The other one is taken from wherever he is into that group.
    [[nodiscard]] bool moves(const QString& action, const ContactList& group) const
    {
        // The contact is looked up across the groups before the action. Success is that he turns
        // up in the given group, which may take an answer from the server.
        panel().dispatch(FriendsAndChatEvent(FriendsAndChatEvent::FR_AND_C_ACTION,
                                             mediator->contacts().find(other), action));
        return until([&] { return bool(group.find(other)); }, Brisk);
    }
    [[nodiscard]] bool entersTableRoom() const
    {
        Notifier::notify(NotifConst::MEDIATOR::JOIN_CHAT,
                         {.chatId = TableRoom, .imAccountant = true, .numOfParticipants = 0});
        return until([&] { return chat->joinedChatID() == TableRoom; }, Brisk);
    }
    static void signOut()
    {
        Notifier::facade().dropAllMediators();
        Notifier::facade().dropAllProxies();
    }

    // Declared first, so it exists before the mediator is made and outlives it.
    MApplication application;
    const std::shared_ptr<ChatProxy> chat = std::make_shared<ChatProxy>();
    const std::shared_ptr<FriendsAndChatMediator> mediator = std::make_shared<FriendsAndChatMediator>();
    // Set by signIn. The waiting helpers that look up the other player rely on it.
    int other = 0;
};

}

TEST_F(TwoClients, MeetTalkBefriendAndIgnore)
{
    TestServer server;
    const QString annsSession = server.signUp("Ann"), bobsSession = server.signUp("Bob");
    const auto& ann = *server.world().users.find(QString("Ann"));
    const auto& bob = *server.world().users.find(QString("Bob"));
    ASSERT_NO_FATAL_FAILURE(signIn(annsSession, bob.id()));

    auto environment = QProcessEnvironment::systemEnvironment();
    // GoogleTest takes its flags from GTEST_ variables too. Inherited ones, such as a filter or an
    // output file, would steer the child as well.
    for (const QString& name : environment.keys())
        if (name.startsWith("GTEST_")) environment.remove(name);
    // Three values with blanks between them, which Bob's side splits again. None of them may
    // contain a blank.
    environment.insert("MAHJONG_PEER", QString("%1 %2 %3").arg(server.address(), bobsSession).arg(ann.id()));
    QProcess peer;
    peer.setProcessEnvironment(environment);
    // What the child's checks report appears in the output of this process.
    peer.setProcessChannelMode(QProcess::ForwardedChannels);
    peer.start(QCoreApplication::applicationFilePath(),
               {"--gtest_also_run_disabled_tests", "--gtest_filter=TwoClients.DISABLED_BobsSide"});

    ASSERT_TRUE(hears(Chat::Public, "Anybody here?"));
    // Opens Bob's chat, so that the write below goes to him and not to the room.
    Notifier::notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, {other, "Bob"});
    ASSERT_TRUE(moves(PlayerActions::ADD_FRIEND, mediator->contacts().fcFriends));
    // She is in the room before she calls him there, otherwise she could miss his "Good luck".
    ASSERT_TRUE(entersTableRoom());
    write("Come to my table");
    ASSERT_TRUE(hears(other, "Coming"));
    ASSERT_TRUE(hears(Chat::Public, "Good luck"));
    // Bob has made Ann a friend before he wrote "Coming", and he ignores her only after her last
    // line, which is still unwritten. Between the two both friendships hold, so this check must
    // stay ahead of that line.
    EXPECT_TRUE(ann.friends.contains(bob.id()) && bob.friends.contains(ann.id()));
    panel().publicClicked();
    write("You will need it");

    // The exit code means something only when the process has ended.
    ASSERT_TRUE(until([&] { return peer.state() == QProcess::NotRunning; }, Brisk));
    EXPECT_EQ(peer.exitStatus(), QProcess::NormalExit);
    EXPECT_EQ(peer.exitCode(), 0);
    // Ignoring Ann has also taken her off Bob's list of friends on the server.
    EXPECT_TRUE(bob.ignored.contains(ann.id()) && bob.friends.isEmpty());
    signOut();
}

/// Run by the test above only.
TEST_F(TwoClients, DISABLED_BobsSide)
{
    const QStringList given = qEnvironmentVariable("MAHJONG_PEER").split(' ');
    // Without the variable the split yields one empty string, so a run on its own ends here.
    ASSERT_EQ(given.size(), 3);
    // Points this client at the server in the parent process, which must be done before signIn
    // makes the first call.
    CoreSettings::Config.amfEndpoint = CoreSettings::Config.amfEndpointSecure = given[0] + "Gateway.aspx";
    CoreSettings::Config.Root = CoreSettings::Config.RootS = given[0];
    ASSERT_NO_FATAL_FAILURE(signIn(given[1], given[2].toInt()));
    panel().publicClicked();
    write("Anybody here?");

    // The one unread line is "Come to my table". It stays unread because he has the public chat
    // open.
    ASSERT_TRUE(until([&] { return panel().unreadMsgCountRecent() == 1; }, Brisk));
    ASSERT_TRUE(hears(other, "Come to my table"));
    // The chat must be opened and its lines seen before the count of unread ones goes back to 0.
    panel().setSelectedGroup(ContactGroup::RECENTS);
    panel().contactClicked(other);
    panel().chatUI()->seen(0);
    ASSERT_TRUE(until([&] { return panel().unreadMsgCountRecent() == 0; }, Brisk));
    // Done before he answers, because Ann checks both friendships once she has heard him.
    ASSERT_TRUE(moves(PlayerActions::ADD_FRIEND, mediator->contacts().fcFriends));
    write("Coming");

    ASSERT_TRUE(entersTableRoom());
    panel().publicClicked();
    write("Good luck");
    // Ann's last line, sent after her check of the friendships. Only now may he ignore her.
    ASSERT_TRUE(hears(Chat::Public, "You will need it"));
    ASSERT_TRUE(moves(PlayerActions::ADD_IGNORE, mediator->contacts().fcIgnored));
    EXPECT_FALSE(mediator->contacts().fcFriends.find(other));
    signOut();
}

TEST_F(TwoClients, ResidentsComeGoTalkAndAnswer)
{
    QTemporaryDir folder;
    server::Users users(folder.filePath("accounts.json"));
    server::Chats chats;
    const server::Orders orders;
    server::Regulars regulars(users, chats, orders);
    const auto& me = users.add("Ann", "secret", Enum::Gender::Female);

    regulars.answer(*users.residents().first(), me, "Hello");
    // The resident takes AnswerMs to reply. Then exactly one private message is waiting for the
    // player.
    step(server::Regulars::AnswerMs);
    EXPECT_EQ(chats.newFor(me, server::Chats::Lobby, 0)->Private.size(), 1);

    QList<qsizetype> away;
    for (int i = 0; i < 3; ++i) {
        step(server::Regulars::ComeOrGoMs);
        away << users.residents().size() - users.online().size();
    }
    // One resident comes or goes per round: two leave one after the other, then one returns.
    EXPECT_EQ(away, (QList<qsizetype>{1, 2, 1}));
    EXPECT_GT(chats.lastId(server::Chats::Lobby), 1);
}
