#include "base/scheduler.h"
#include "chat/chats/chatmanager.h"
#include "chat/routing/chatpmmediator.h"
#include "chat/routing/chatpublicbasemediator.h"
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/social/recentcontactsmanager.h"
#include "session/user/userproxy.h"
#include "support/gameserver.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QThread>

#include <gtest/gtest.h>

using namespace mj;

namespace {

/// The client's timers run ten times as fast as the network.
bool waitUntil(const std::function<bool()>& condition)
{
    QElapsedTimer watch;
    watch.start();
    while (!condition() && watch.elapsed() < 10000) {
        QThread::msleep(5);
        QCoreApplication::processEvents();
        Scheduler::advance(50);
    }
    return condition();
}

std::string shown(int chatId)
{
    QStringList texts;
    if (ChatManager::hasChat(chatId))
        for (const auto& message : ChatManager::getChat(chatId)->messages()->all())
            texts << message->message();
    return texts.join(", ").toStdString();
}

}

TEST(LiveChat, GoesBothWays)
{
    Scheduler::useManualClock();
    TestServer server;
    auto& facade = Notifier::facade();
    const auto user = std::make_shared<UserProxy>();
    facade.addProxy(user);
    facade.addProxy(std::make_shared<GameProxy>());
    facade.addProxy(std::make_shared<ChatProxy>());
    user->setSessionKey(server.signUp("Me"));
    server.signUp("Ann");
    user->getInfo(user->sessionKey());
    ASSERT_TRUE(waitUntil([&] { return bool(user->playerInfo()); }));
    facade.addMediator(std::make_shared<GamControllerMediator>());
    facade.addMediator(std::make_shared<ChatPmMediator>());
    facade.addMediator(std::make_shared<ChatPublicBaseMediator>());
    ASSERT_TRUE(waitUntil([&] { return facade.getProxy<ChatProxy>()->joinedChatID() == 1; }));

    auto& world = server.world();
    const auto& ann = *world.users.find(QString("Ann"));
    const auto& me = *world.users.find(QString("Me"));
    ChatManager::getChat(Chat::Public)->sendMessage("Good evening 你好");
    EXPECT_TRUE(waitUntil([] { return shown(Chat::Public) == "Good evening 你好"; }));
    world.chats.tell(ann, me, "Shall we play?");
    EXPECT_TRUE(waitUntil([&] { return shown(ann.id()) == "Shall we play?"; }));
    ChatManager::getChat(ann.id())->sendMessage("Yes!");
    EXPECT_TRUE(waitUntil([&] { return shown(ann.id()) == "Shall we play?, Yes!"; }));

    facade.dropAllMediators();
    facade.dropAllProxies();
    RecentContactsManager::forget();
    Scheduler::useRealClock();
}
