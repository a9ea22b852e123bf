/*
 * Plays one long session of the user, game and chat proxies against a test server whose answers
 * can be dropped, delayed, garbled or refused. It goes from login through the table list, a table
 * with its chat, the table's poll and leaving, to the lobby's poll. Earlier stages hand later ones
 * the session key and the ids, so their order is fixed. The mediator called timer is started and
 * stopped by notifications, the fixture steps the clock, Heard keeps the names announced, and
 * Reader gathers the messages delivered.
 */
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "support/fixture.h"
#include "support/gameserver.h"
#include "support/heard.h"

#include <QCoreApplication>
#include <gtest/gtest.h>

using namespace mj;

namespace GAM = NotifConst::GAM;
namespace GAME = NotifConst::MODEL::GAME;
namespace CHAT = NotifConst::MODEL::CHAT;
namespace USER = NotifConst::MODEL::USER;
namespace ERRORS = NotifConst::ERRORS;

namespace {

/// Hears the lists of messages and keeps the ids, to see that none is lost or comes twice.
struct Reader : Mediator {
    // Both lists grow for the whole test and are not cleared between stages, so a message that is
    // delivered twice shows up as an extra entry and a lost one as a gap.
    Reader()
        : Mediator("reader")
    {
        on(NotifConst::COMMAND::GAMES::HISTORY_UPDATED, [this](const ModelList<GameMessageModel>& messages) {
            for (const auto& message : messages)
                game << message->id();
        });
        on(CHAT::PUBLIC_MESSAGES_UPDATED, [this](const ModelList<ChatMessageModel>& messages) {
            for (const auto& message : messages)
                chat << message->message();
        });
    }
    QList<int> game;
    QStringList chat;
};

/// The session against a real server, its time stepped by hand.
class Evening : public Fixture
{
protected:
    Evening()
    {
        facade.addProxy(user);
        facade.addProxy(game);
        facade.addProxy(chat);
        facade.addMediator(timer);
        facade.addMediator(reader);
        user->partnerSettings().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10|20");
    }

    /// Skips the pauses between polls, but not the time in which an answer is awaited.
    template <class Condition>
    bool pollsUntil(Condition holds)
    {
        // The condition is asked before the clock is touched, so no time passes once it holds.
        // While a poll awaits its answer the clock isn't stepped here, or a merely slow answer
        // would be driven into its timeout.
        const auto skipping = [&] {
            if (holds()) return true;
            if (polls && !game->gamIsInProgress && !chat->cgamIsInProgress) step(100);
            return false;
        };
        return until(skipping, {.speed = 2.5});
    }
    // A name heard earlier and not yet taken satisfies this at once. Before waiting a second time
    // for the same name, as with JOIN_CHAT_SUCCESS, heard.take() has to come first.
    bool hears(const QString& name)
    {
        return pollsUntil([&] { return heard.has(name); });
    }

    void startPolling(const QString& kind)
    {
        polls = true;
        Notifier::notify(GAM::START, kind);
    }
    void stopPolling()
    {
        polls = false;
        Notifier::notify(GAM::STOP);
    }

    bool polls = false;
    TestServer server;
    ApplicationFacade& facade = Notifier::facade();
    const std::shared_ptr<UserProxy> user = std::make_shared<UserProxy>();
    const std::shared_ptr<GameProxy> game = std::make_shared<GameProxy>();
    const std::shared_ptr<ChatProxy> chat = std::make_shared<ChatProxy>();
    const std::shared_ptr<GamControllerMediator> timer = std::make_shared<GamControllerMediator>();
    const std::shared_ptr<Reader> reader = std::make_shared<Reader>();
    Heard heard{{USER::LOGIN_SUCCESS, USER::USER_DATA_GET_SUCCESS, GAME::GET_LIST_SUCCESS,
                 GAME::JOIN_GAME_SUCCESS, GAME::LEAVE_GAME_SUCCESS, GAME::GAM_FAILED, CHAT::JOIN_CHAT_SUCCESS,
                 ERRORS::DISCONNECT}};
};

}

TEST_F(Evening, SurvivesABadNetworkFromTheLoginToTheLobbyChat)
{
    server.world().users.add("Ann", "secret", Enum::Gender::Female);
    const server::User& bob = server.world().users.add("Bob", "secret", Enum::Gender::Male);

    user->login("Ann", "secret", Enum::LoginAppType::MOBILE_ANDROID_PHONE);
    ASSERT_TRUE(hears(USER::LOGIN_SUCCESS));
    user->getInfo(user->sessionKey());
    ASSERT_TRUE(hears(USER::USER_DATA_GET_SUCCESS));
    EXPECT_EQ(user->playerInfo()->profile()->userName(), "Ann");

    game->getGames(Enum::GameMode::Fun, Enum::GameType::HK, 0);
    ASSERT_TRUE(hears(GAME::GET_LIST_SUCCESS));
    const auto tables = heard.body(GAME::GET_LIST_SUCCESS);
    ASSERT_FALSE(tables.isEmpty());
    game->join(tables[0]->roomID(), tables[0]->gameID());
    ASSERT_TRUE(hears(GAME::JOIN_GAME_SUCCESS));
    // Copied while the table is joined, since both numbers are still needed after further calls
    // have changed the proxy.
    const int id = game->_joinedGame->gameID(), room = game->_joinedGame->playerChatID();
    chat->join(room);
    ASSERT_TRUE(hears(CHAT::JOIN_CHAT_SUCCESS));
    heard.take();

    // At the table, while people come and talk. Answers get lost, are late or unreadable.
    startPolling("GAM");
    QStringList said;
    const auto say = [&](int room, const QString& text) {
        server.world().chats.say(bob, room, text);
        said << text;
    };
    // Compares the whole talk so far, not just the newest line, and wants the proxy to have read
    // up to the server's last message. The check for an empty list has to precede last(), which
    // needs an element.
    const auto isUpToDate = [&] {
        const auto all = server.world().lobby.table(id).messagesAfter(0);
        return reader->chat == said && !all.isEmpty() && game->messageID() == all.last()->Id;
    };
    // The first element spells out std::pair because the braces after it take their type from it.
    // The counter in the text keeps the two "drop" rounds apart: the lines are drop0, delay1,
    // garbage2 and drop3.
    for (const auto& [fault, times] : {std::pair("drop", 2), {"delay", 1}, {"garbage", 1}, {"drop", 1}}) {
        server.fault("Game.Gam", fault, times);
        say(room, fault + QString::number(said.size()));
        server.world().lobby.table(id).tell(MoveTypes::ID::SAID, bob.id(), fault);
        ASSERT_TRUE(pollsUntil(isUpToDate)) << fault;
    }
    QList<int> ids;
    for (const auto& message : server.world().lobby.table(id).messagesAfter(0))
        ids << message->Id;
    EXPECT_EQ(reader->game, ids);
    // Nothing heard means that none of the five lost or spoilt answers was reported as GAM_FAILED
    // or DISCONNECT.
    EXPECT_EQ(heard.take(), "");

    // The server refuses a poll: the table is to be left.
    server.fault("Game.Gam", "error");
    ASSERT_TRUE(hears(GAME::GAM_FAILED));
    stopPolling();
    game->leave(tables[0]->roomID(), id);
    ASSERT_TRUE(hears(GAME::LEAVE_GAME_SUCCESS));
    heard.take();

    // Back in the lobby, where the chat has a poll of its own.
    chat->join(server::Chats::Lobby);
    ASSERT_TRUE(hears(CHAT::JOIN_CHAT_SUCCESS));
    startPolling("CGAM");
    // A refusal belongs to this list, unlike at the table: the lobby's poll carries on after an
    // "error", where the table's poll ends in GAM_FAILED.
    for (const auto& [fault, times] : {std::pair("drop", 2), {"error", 1}, {"delay", 1}}) {
        server.fault("Chat.Cgm", fault, times);
        say(server::Chats::Lobby, fault + QString::number(said.size()));
        ASSERT_TRUE(pollsUntil([&] { return reader->chat == said; })) << fault;
    }
    EXPECT_EQ(chat->joinedChatID(), server::Chats::Lobby);
    EXPECT_FALSE(timer->isGamRunning());
    EXPECT_FALSE(game->gamIsInProgress);
    EXPECT_EQ(heard.take(), "JOIN_CHAT_SUCCESS");

    // A server that is gone for good is noticed, and no sooner.
    const double goneSince = Scheduler::now();
    // With 1000 drops in store no poll gets through again. The clock must have moved by more than
    // 40000 before DISCONNECT, so the shorter failures above stay below the limit.
    server.fault("Chat.Cgm", "drop", 1000);
    EXPECT_TRUE(hears(ERRORS::DISCONNECT));
    EXPECT_GT(Scheduler::now() - goneSince, 40000);
}
