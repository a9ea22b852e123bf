/*
 * Gives chat tests a signed-in player and a fake server. The constructor plays the sign-in
 * through, so a test body begins in the lobby with an empty record of calls. Incoming lines are
 * made by says, saysAll and tells, which send the notifications directly and leave the server out.
 * Outgoing ones are gathered from the server's calls by posted, which also clears them.
 */
#pragma once

#include "chat/chats/chatmanager.h"
#include "chat/routing/chatpmmediator.h"
#include "chat/routing/chatpublicbasemediator.h"
#include "remote/records/userinfostoredto.h"
#include "session/atserver.h"
#include "session/game/gamcontrollermediator.h"

namespace mj {

/// Player 42 called Me, signed in and in the lobby's room, with the poll and the chats at work.
class SignedIn : public AtServer
{
protected:
    static constexpr int Me = 42;

    SignedIn()
    {
        const auto info = std::make_shared<UserInfoStoreDTO>();
        info->UserId = Me;
        info->Profile = std::make_shared<UserProfileDTO>();
        info->Profile->UserId = Me;
        info->Profile->UserName = "Me";
        // The answer must be in place before getInfo asks for it. The step then delivers it, so
        // the mediators added below find a known player.
        answer("User.GetInfo", FakeServer::result(info));
        user->getInfo("key");
        step();
        Notifier::facade().addMediator(poll);
        reader = std::make_shared<ChatPmMediator>();
        Notifier::facade().addMediator(reader);
        Notifier::facade().addMediator(std::make_shared<ChatPublicBaseMediator>());
        step();
        // The calls of signing in and joining the lobby would otherwise turn up in the first
        // posted of a test.
        server.forgetCalls();
    }

    /// Enters a table's room.
    void atTable(int chatId, bool isPlayer, int spectators)
    {
        Notifier::notify(NotifConst::MEDIATOR::JOIN_CHAT,
                         {.chatId = chatId, .imAccountant = isPlayer, .numOfParticipants = spectators});
        // The first step answers the join, upon which the greeting goes out. The second one
        // answers the greeting. Both calls are then forgotten.
        step();
        step();
        server.forgetCalls();
    }
    static void says(int userId, const QString& name, const QString& text) { saysAll(userId, name, {text}); }
    /// Within one answer of the poll.
    static void saysAll(int userId, const QString& name, const QStringList& texts)
    {
        ModelList<ChatMessageModel> messages;
        for (const QString& text : texts) {
            const auto record = std::make_shared<ChatMessageDTO>();
            // The line belongs to the room joined at this moment, so a test that changes rooms
            // must mind when it calls this. A ChatProxy has to be registered.
            record->ChatId = Notifier::need<ChatProxy>()->joinedChatID();
            record->UserId = userId;
            record->UserName = name;
            record->Message = text;
            messages << std::make_shared<ChatMessageModel>(record);
        }
        Notifier::notify(NotifConst::MODEL::CHAT::PUBLIC_MESSAGES_UPDATED, messages);
    }
    static std::shared_ptr<PrivateChatMessageModel> told(int from, int to, const QString& text)
    {
        const auto record = std::make_shared<PrivateChatMessageDTO>();
        record->FromUserId = from;
        // Names follow from the ids, as user7 for 7, so the player himself is user42 here and not
        // Me.
        record->FromName = QString("user%1").arg(from);
        record->ToUserId = to;
        record->ToName = QString("user%1").arg(to);
        record->Message = text;
        return std::make_shared<PrivateChatMessageModel>(record);
    }
    static void tells(int from, int to, const QString& text)
    {
        Notifier::notify(NotifConst::MODEL::CHAT::PRIVATE_MESSAGES_UPDATED,
                         ModelList<PrivateChatMessageModel>{told(from, to, text)});
    }
    /// What the client has sent to the chats, without the polls: "500: text" to a room, "@7: text" to a user,
    /// "join 1".
    std::string posted()
    {
        QStringList posts;
        for (const auto& call : server.calls()) {
            // The addressee is the second argument and the text the third. With value a shorter
            // call, such as a join without a text, yields an empty string instead of an access
            // beyond the list.
            const QString to = call.arguments.value(1).toString(), text = call.arguments.value(2).toString();
            if (call.name == "Chat.PostMessage") posts << to + ": " + text;
            if (call.name == "Chat.PostPrivateMessage") posts << '@' + to + ": " + text;
            if (call.name == "Chat.Join") posts << "join " + to;
        }
        // Whoever calls this twice in a row gets an empty text the second time.
        server.forgetCalls();
        return posts.join(", ").toStdString();
    }
    /// The texts of a chat.
    static std::string shown(int chatId)
    {
        QStringList texts;
        // The public chat yields the lines of the room in view, so the result changes when the
        // room does.
        for (const auto& message : ChatManager::getChat(chatId)->messages()->all())
            texts << message->message();
        return texts.join(", ").toStdString();
    }

    // Made before the constructor's body runs, which needs it there. The reader is made in that
    // body, after the player's info has come.
    const std::shared_ptr<GamControllerMediator> poll = std::make_shared<GamControllerMediator>();
    std::shared_ptr<ChatPmMediator> reader;
};

}
