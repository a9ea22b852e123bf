#pragma once

#include "chat/chats/chat.h"
#include "models/social/friendmodel.h"
#include "models/social/onlineusermodel.h"

namespace mj {

/// One row of the contacts panel: a contact or the public chat.
class FriendAndChatModel : public Observable
{
    Q_OBJECT
    Q_PROPERTY(int id READ id CONSTANT)
    Q_PROPERTY(QString name READ name CONSTANT)
    Q_PROPERTY(QString status READ status NOTIFY changed)
    Q_PROPERTY(bool isPublicChat READ isPublicChat NOTIFY changed)
    HOLDS(uint, playerRank, setPlayerRank)

public:
    FriendAndChatModel(int id, const QString& name)
        : m_id(id)
        , m_name(name)
    {
    }

    /// Chat::Public for the public chat.
    int id() const { return m_id; }
    const QString& name() const { return m_name; }

    /// The record of the list of friends, told as "friend"; only friends have one.
    const std::shared_ptr<FriendModel>& friendModel() const { return m_friend; }
    void setFriendModel(const std::shared_ptr<FriendModel>& model) { set(m_friend, model, "friend"); }
    /// Null without a record.
    QString status() const { return m_friend ? m_friend->status() : QString(); }

    /// None while the contact is offline.
    const std::shared_ptr<OnlineUserModel>& onlineInformation() const { return m_onlineInformation; }
    void setOnlineInformation(const std::shared_ptr<OnlineUserModel>& information)
    {
        set(m_onlineInformation, information, "onlineInformation");
    }

    const std::shared_ptr<Chat>& chat() const { return m_chat; }
    void setChat(const std::shared_ptr<Chat>& chat)
    {
        set(m_isPublicChat, chat && chat->id() == Chat::Public, "isPublicChat");
        set(m_chat, chat, "chat");
    }
    bool isPublicChat() const { return m_isPublicChat; }

    /// Whether the player hears of this contact's comings and goings.
    bool notificationsEnabled = true;
    /// Marks the rows that are left over while a group is rebuilt.
    bool outdated = false;

private:
    const int m_id;
    const QString m_name;
    std::shared_ptr<FriendModel> m_friend;
    std::shared_ptr<OnlineUserModel> m_onlineInformation;
    std::shared_ptr<Chat> m_chat;
    bool m_isPublicChat = false;
};

}
