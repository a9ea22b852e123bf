#include "chat/routing/chatpublicbasemediator.h"

#include "base/log.h"
#include "chat/chats/chatmanager.h"
#include "session/chat/chatproxy.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/recentcontactsmanager.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace CHAT = NotifConst::MODEL::CHAT;

const QString PublicCategory = "ChatPublicBaseMediator";
constexpr int SystemUser = 1;

void sayNotSent()
{
    Notifier::notify(NotifConst::SYSTEM::SHOW_BUBBLE_TIP, Res::getValue("Chat.NotSent"));
}

int myId()
{
    return required(Notifier::need<UserProxy>()->playerInfo()->profile())->userID();
}

}

ChatPublicBaseMediator::ChatPublicBaseMediator(QObject* view, const QString& name)
    : Mediator(name.isEmpty() ? NAME.str() : name, view)
{
    on(CHAT::PUBLIC_MESSAGE_ADD, &handlePublicMessageAdd);
    on(CHAT::PRIVATE_MESSAGE_ADD, &handlePrivateMessageAdd);
    on(NotifConst::MEDIATOR::CHAT_PUBLIC_POST,
       [](const QString& text) { need<ChatProxy>()->say(text, &sayNotSent); });

    ChatManager::instance().listen<ChatEvent>(ChatEvent::SEND_MESSAGE, this,
                                              [](ChatEvent& event) { onChatSendMessage(event); });
}

void ChatPublicBaseMediator::onDropped()
{
    ChatManager::dispose();
}

void ChatPublicBaseMediator::onChatSendMessage(const ChatEvent& event)
{
    const QString text = event.data().toString();
    if (!event.chat || text.isEmpty()) {
        Log::warn(PublicCategory, "onChatSendMessage(): Cannot send message.");
        if (!event.chat) Log::warn(PublicCategory, "onChatSendMessage(): chat is missing");
        if (text.isEmpty()) Log::warn(PublicCategory, "onChatSendMessage(): text is missing");
        return;
    }
    const auto giveBack = [known = std::weak_ptr(event.chat), text] {
        const auto chat = known.lock();
        if (!chat) return;
        chat->returnMessage(text);
        sayNotSent();
    };
    if (event.chat->id() == Chat::Public)
        need<ChatProxy>()->say(text, giveBack);
    else
        need<ChatProxy>()->postPrivateMessage(event.chat->id(), text, giveBack);
}

void ChatPublicBaseMediator::handlePublicMessageAdd(const std::shared_ptr<ChatMessageModel>& message)
{
    const int author = required(message)->userId();
    // The list of players may not hold the player himself yet.
    if (author == SystemUser || OnlinePlayersManager::hasUser(author) || author == myId())
        ChatManager::addPublicMessages({message});
    else
        Log::debug(PublicCategory,
                   "handlePublicMessageAdd -- looks like user is not in online players list: {0}|{1}",
                   {message->userName(), author});
}

void ChatPublicBaseMediator::handlePrivateMessageAdd(const std::shared_ptr<PrivateChatMessageModel>& message)
{
    const bool isMine = required(message)->fromUserId() == myId();
    const User party = isMine ? User{message->toUserId(), message->toName()}
                              : User{message->fromUserId(), message->fromName()};
    if (party.id == SystemUser)
        return Log::debug(PublicCategory, "handlePrivateMessageAdd(): >> Private message from System: {0}",
                          {message->message()});
    if (!ChatManager::hasChat(party.id) && !RecentContactsManager::hasUser(party.id))
        RecentContactsManager::add(std::make_shared<User>(party));
    ChatManager::addPrivateMessages(party.id, {message});
}

}
