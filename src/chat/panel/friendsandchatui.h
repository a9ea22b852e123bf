#pragma once

#include "chat/contacts/contactgroups.h"
#include "chat/contacts/friendsandchatsettings.h"
#include "chat/panel/friendbadge.h"
#include "chat/views/chatdgs.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/mpanel.h"
#include "settings/texts/res.h"

namespace mj {

/// The contacts panel: the public chat, one group of contacts at a time, and the chosen conversation. What is
/// chosen in it leaves as a FriendsAndChatEvent.
class FriendsAndChatUI : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::ContactList* friendsList READ friendsList NOTIFY listsChanged)
    Q_PROPERTY(mj::ContactList* ignoredList READ ignoredList NOTIFY listsChanged)
    Q_PROPERTY(mj::ContactList* recentList READ recentList NOTIFY listsChanged)
    Q_PROPERTY(int unreadMsgCountFriends READ unreadMsgCountFriends NOTIFY unreadChanged)
    Q_PROPERTY(int unreadMsgCountIgnore READ unreadMsgCountIgnore NOTIFY unreadChanged)
    Q_PROPERTY(int unreadMsgCountRecent READ unreadMsgCountRecent NOTIFY unreadChanged)
    Q_PROPERTY(mj::ContactRow publicChat READ publicChat NOTIFY unreadChanged)
    Q_PROPERTY(QString selectedGroup READ selectedGroup WRITE setSelectedGroup NOTIFY selectedGroupChanged)
    Q_PROPERTY(int activeId READ activeId NOTIFY activeModelUpdated)
    Q_PROPERTY(QString activeName READ activeName NOTIFY activeModelUpdated)
    /// Then it offers nothing that would lead away.
    Q_PROPERTY(bool isOverTable READ isOverTable NOTIFY modalChanged)
    /// All that a running game leaves to it; empty where it fills the screen.
    Q_PROPERTY(QRectF room READ room NOTIFY modalChanged)
    Q_PROPERTY(mj::ChatDGS* chatUI READ chatUI CONSTANT)
    Q_PROPERTY(mj::FriendBadge* gpp READ gpp CONSTANT)
public:
    VIEW_ACTION(CLOSE, "close")
    VIEW_ACTION(RESIZE, "resize")
    VIEW_ACTION(DRAG_COMPLETE, "dragComplete")
    VIEW_ACTION(SHOW_NOTIFICATION_SETTINGS, "showNotificationSettings")

    FriendsAndChatUI();

    void setContacts(const std::shared_ptr<ContactGroups>& contacts);
    ContactList* friendsList() const { return m_contacts ? &m_contacts->fcFriends : nullptr; }
    ContactList* ignoredList() const { return m_contacts ? &m_contacts->fcIgnored : nullptr; }
    ContactList* recentList() const { return m_contacts ? &m_contacts->fcRecents : nullptr; }

    /// For a skin that is a window; the one that fills the screen has no use for it.
    std::optional<FriendsAndChatSettings> winSettings;

    void setUnreadCounts(uint friends, uint ignored, uint recent);
    uint unreadMsgCountFriends() const { return m_unreadFriends; }
    uint unreadMsgCountIgnore() const { return m_unreadIgnored; }
    uint unreadMsgCountRecent() const { return m_unreadRecent; }

    const ContactPtr& publicFChat() const { return m_publicFChat; }
    ContactRow publicChat() const { return ContactRow::ofChat(m_publicFChat.get()); }

    /// One of ContactGroup.
    const QString& selectedGroup() const { return m_selectedGroup; }
    void setSelectedGroup(const QString& group);

    const ContactPtr& activeFACModel() const { return m_active; }
    /// Turns to the row's group and shows its chat.
    void setActiveFACModel(const ContactPtr& row);
    std::shared_ptr<Chat> activeChat() const { return m_active ? m_active->chat() : nullptr; }
    int activeId() const { return m_active ? m_active->id() : 0; }
    QString activeName() const { return m_active ? m_active->name() : QString(); }

    static bool isOverTable() { return MApplication::isAtTable(); }
    static QRectF room() { return MApplication::instance()->panelPlace(); }

    ChatDGS* chatUI() const { return m_chatUI; }
    FriendBadge* gpp() const { return m_badge; }

    // What the skin tells. The contacts are those of the group shown.

    /// The first row with unread messages, or -1.
    Q_INVOKABLE int firstUnread() const;
    Q_INVOKABLE void publicClicked();
    Q_INVOKABLE void contactClicked(int userId);
    Q_INVOKABLE void contactHeld(int userId);
    Q_INVOKABLE void rankClicked(int userId);
    /// Opens the contact's menu at a point of the screen.
    Q_INVOKABLE void menuClicked(int userId, double x, double y);

Q_SIGNALS:
    void listsChanged();
    void unreadChanged();
    void selectedGroupChanged();
    void activeModelUpdated();

private:
    QList<ContactList*> lists() const;
    const ContactList* shownContacts() const;
    ContactPtr shownContact(int userId) const;
    void actOn(const ContactPtr& row, const QString& action);

    const ContactPtr m_publicFChat =
        std::make_shared<FriendAndChatModel>(Chat::Public, Res::getValue("Chat.Public"));
    ChatDGS* const m_chatUI = new ChatDGS(this);
    FriendBadge* const m_badge = new FriendBadge(this);
    std::shared_ptr<ContactGroups> m_contacts;
    ContactPtr m_active;
    QString m_selectedGroup = ContactGroup::FRIENDS;
    uint m_unreadFriends = 0;
    uint m_unreadIgnored = 0;
    uint m_unreadRecent = 0;
};

}
