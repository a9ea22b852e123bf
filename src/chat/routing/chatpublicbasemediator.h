#pragma once

#include "base/name.h"
#include "bus/mediator.h"
#include "chat/chats/chatevent.h"
#include "models/social/privatechatmessagemodel.h"

namespace mj {

/// The way between the chats and the server: sends what the player writes and files what arrives. With it
/// go all chats of the login.
class ChatPublicBaseMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.chat.ChatPublicBaseMediator"};

    explicit ChatPublicBaseMediator(QObject* view = nullptr, const QString& name = {});

    void onDropped() override;

private:
    static void onChatSendMessage(const ChatEvent& event);
    static void handlePublicMessageAdd(const std::shared_ptr<ChatMessageModel>& message);
    static void handlePrivateMessageAdd(const std::shared_ptr<PrivateChatMessageModel>& message);
    static void silenceIgnored();
};

}
