#pragma once

#include "remote/records/chatmessagesdto.h"
#include "remote/records/gamemessagesdto.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"
#include "support/fakeserver.h"
#include "support/fixture.h"
#include "support/heard.h"

#include <gtest/gtest.h>

namespace mj {

/// A signed-in user with the proxies of table and chat, and a server that answers as the test says. Answers
/// come with the next step() of the time, those of resends too.
class AtServer : public Fixture
{
protected:
    AtServer()
    {
        user->setSessionKey("key");
        for (const std::shared_ptr<Proxy>& proxy :
             {std::shared_ptr<Proxy>(user), std::shared_ptr<Proxy>(game), std::shared_ptr<Proxy>(chat)})
            Notifier::facade().addProxy(proxy);
    }

    void answer(const QString& call, const QVariant& answer)
    {
        server.on(call, [answer](const QVariantList&) { return answer; });
    }
    static std::shared_ptr<OnlineGameDTO> table(int gameId, int gameType = 10, int state = 20)
    {
        const auto table = std::make_shared<OnlineGameDTO>();
        table->RoomId = 7;
        table->GameId = gameId;
        table->GameTypeId = gameType;
        table->StateId = state;
        return table;
    }
    void joined(int gameId) { game->beginVisit(std::make_shared<OnlineGameModel>(table(gameId))); }
    /// Joins a chat room whose last message has that id.
    void inChat(int chatId, int lastMessage)
    {
        answer("Chat.Join", FakeServer::result(QVariant(lastMessage)));
        chat->join(chatId);
        step();
    }

    FakeServer server;
    const std::shared_ptr<UserProxy> user = std::make_shared<UserProxy>();
    const std::shared_ptr<GameProxy> game = std::make_shared<GameProxy>();
    const std::shared_ptr<ChatProxy> chat = std::make_shared<ChatProxy>();
};

}
