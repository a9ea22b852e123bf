/*
 * Plays a whole evening of chat between a client and a TestServer, from signing up to a private
 * answer. The proxies come first, then the session and the player's info, and the mediators are
 * added once that info is there. Lines then travel by the server in both directions, so the checks
 * wait with until instead of looking once.
 */
#include "base/scheduler.h"
#include "chat/chats/chatmanager.h"
#include "chat/routing/chatpmmediator.h"
#include "chat/routing/chatpublicbasemediator.h"
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "support/fixture.h"
#include "support/gameserver.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

using LiveChat = Fixture;

/// Polls are seconds apart.
constexpr Patience Hurry{.speed = 10};

std::string shown(int chatId)
{
    // The condition is polled before Ann has written, so a chat that doesn't exist yet counts as
    // an empty text.
    QStringList texts;
    if (ChatManager::hasChat(chatId))
        for (const auto& message : ChatManager::getChat(chatId)->messages()->all())
            texts << message->message();
    return texts.join(", ").toStdString();
}

}

TEST_F(LiveChat, GoesBothWays)
{
    TestServer server;
    auto& facade = Notifier::facade();
    const auto user = std::make_shared<UserProxy>();
    facade.addProxy(user);
    facade.addProxy(std::make_shared<GameProxy>());
    facade.addProxy(std::make_shared<ChatProxy>());
    user->setSessionKey(server.signUp("Me"));
    server.signUp("Ann");
    user->getInfo(user->sessionKey());
    ASSERT_TRUE(until([&] { return bool(user->playerInfo()); }, Hurry));
    facade.addMediator(std::make_shared<GamControllerMediator>());
    facade.addMediator(std::make_shared<ChatPmMediator>());
    facade.addMediator(std::make_shared<ChatPublicBaseMediator>());
    // Room 1 is the lobby's. The public line below needs a joined room to go to.
    ASSERT_TRUE(until([&] { return facade.getProxy<ChatProxy>()->joinedChatID() == 1; }, Hurry));

    auto& world = server.world();
    const auto& ann = *world.users.find(QString("Ann"));
    const auto& me = *world.users.find(QString("Me"));
    ChatManager::getChat(Chat::Public)->sendMessage("Good evening 你好");
    EXPECT_TRUE(until([] { return shown(Chat::Public) == "Good evening 你好"; }, Hurry));
    world.chats.tell(ann, me, "Shall we play?");
    EXPECT_TRUE(until([&] { return shown(ann.id()) == "Shall we play?"; }, Hurry));
    ChatManager::getChat(ann.id())->sendMessage("Yes!");
    // His own answer is filed under Ann too, behind her question.
    EXPECT_TRUE(until([&] { return shown(ann.id()) == "Shall we play?, Yes!"; }, Hurry));

    // Taken out while the server, a local of this test, still lives.
    facade.dropAllMediators();
    facade.dropAllProxies();
}
