/*
 * Carries chat texts in both directions: what the player writes goes from a chat's SEND_MESSAGE
 * event to the ChatProxy, and what arrives is filed with the ChatManager. Outgoing text passes
 * through ControlMessage::words, so that it can't be read as a control message. The ignore list
 * works on both sorts of incoming message, but differently: public lines of ignored players are
 * dropped, private ones are kept as read. When that list changes, silenceIgnored applies it to
 * what has already been filed.
 */
#include "chat/routing/chatpublicbasemediator.h"

#include "base/log.h"
#include "chat/chats/chatmanager.h"
#include "chat/routing/controlmessage.h"
#include "session/chat/chatproxy.h"
#include "session/social/friendsmanager.h"
#include "session/social/ignoremanager.h"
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
    // No chat stands behind a text posted this way, so a failure only shows the tip and nothing is
    // given back.
    on(NotifConst::MEDIATOR::CHAT_PUBLIC_POST,
       [](const QString& text) { need<ChatProxy>()->say(ControlMessage::words(text), &sayNotSent); });

    ChatManager::instance().listen<ChatEvent>(ChatEvent::SEND_MESSAGE, this,
                                              [](ChatEvent& event) { onChatSendMessage(event); });
    // The list may arrive after the first lines of ignored players, and whoever is put on it later has lines,
    // too.
    IgnoreManager::instance().listen(IgnoreManagerEvent::IGNORE_LIST_UPDATED, this,
                                     [](Event&) { silenceIgnored(); });
}

void ChatPublicBaseMediator::onDropped()
{
    // The listener on the ignore list is taken off by hand, while the ChatManager is disposed of
    // as a whole.
    IgnoreManager::instance().unlisten(this);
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
    // The failure may be reported after the chat has gone, so the callback must not keep it alive;
    // then there is neither text nor tip. It holds the text as typed, not the altered words, so
    // the player gets back what he wrote.
    const auto giveBack = [known = std::weak_ptr(event.chat), text] {
        const auto chat = known.lock();
        if (!chat) return;
        chat->returnMessage(text);
        sayNotSent();
    };
    // A typed "#$#" leaves as "#$ #", which no longer separates fields.
    const QString words = ControlMessage::words(text);
    // Any chat but the public one has the other player's id as its own, which makes it the
    // address.
    if (event.chat->id() == Chat::Public)
        need<ChatProxy>()->say(words, giveBack);
    else
        need<ChatProxy>()->sayTo(event.chat->id(), words, giveBack);
}

void ChatPublicBaseMediator::handlePublicMessageAdd(const std::shared_ptr<ChatMessageModel>& message)
{
    if (IgnoreManager::hasUser(required(message)->userId())) return;
    // The player's own lines come back from the server like others and must not count as unread.
    if (message->userId() == myId()) message->setRead(true);
    ChatManager::addPublicMessages({message});
}

void ChatPublicBaseMediator::handlePrivateMessageAdd(const std::shared_ptr<PrivateChatMessageModel>& message)
{
    // The party is whoever is at the other end. For player 7, a message from 7 to 9 and one from 9
    // to 7 both belong to party 9 and so land in one chat.
    const bool isMine = required(message)->fromUserId() == myId();
    const User party = isMine ? User{message->toUserId(), message->toName()}
                              : User{message->fromUserId(), message->fromName()};
    // Nothing to or from the system user is filed as a chat; it is only logged.
    if (party.id == SystemUser)
        return Log::debug(PublicCategory, "handlePrivateMessageAdd(): >> Private message from System: {0}",
                          {message->message()});
    // Unlike in public, an ignored player's message is still filed, but it is read from the start
    // and doesn't put him among the recent contacts.
    const bool isIgnored = IgnoreManager::hasUser(party.id);
    if (isMine || isIgnored) message->setRead(true);
    // The chat with a former friend would be listed nowhere.
    const bool isFriendsChat = ChatManager::hasChat(party.id) && FriendsManager::hasUser(party.id);
    if (!isIgnored && !isFriendsChat && !RecentContactsManager::hasUser(party.id))
        RecentContactsManager::add(std::make_shared<User>(party));
    ChatManager::addPrivateMessages(party.id, {message});
}

void ChatPublicBaseMediator::silenceIgnored()
{
    // Entries that aren't public player messages fail the cast and stay.
    ChatManager::getChat(Chat::Public)->removeIf([](const IChatMsgModel& message) {
        const auto* line = dynamic_cast<const ChatMessageModel*>(&message);
        return line && IgnoreManager::hasUser(line->userId());
    });
    // Private chats keep their messages and are only marked as read, up to the last one. The check
    // for an empty list is needed because last() must not be called on one.
    for (const auto& player : IgnoreManager::ignored()) {
        if (!ChatManager::hasChat(player->id())) continue;
        const auto chat = ChatManager::getChat(player->id());
        if (!chat->messages()->isEmpty()) chat->setRead(chat->messages()->all().last());
        RecentContactsManager::removeUser(player->id());
    }
}

}
