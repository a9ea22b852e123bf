/*
 * Mirrors the session's friends, ignored players and recent contacts into three lists of rows. An
 * update of one of these lists leads to rebuild(), which keeps the rows of those still listed,
 * adds newcomers and drops the rest. News of online players, ranks and chats is written into the
 * rows that exist. A user may have a row in several groups, so find() decides which of them stands
 * for him.
 */
#include "chat/contacts/contactgroups.h"

#include "base/log.h"
#include "chat/chats/chatmanager.h"
#include "session/social/friendsmanager.h"
#include "session/social/ignoremanager.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/recentcontactsmanager.h"
#include "session/social/topplayersmanager.h"
#include "session/social/topplayersmanagerevent.h"
#include "session/social/topplayersmanagerupdater.h"
#include "settings/config/coresettings.h"

namespace mj {

namespace {

User whoIs(const User& user)
{
    return user;
}

// Lets rebuild() treat both kinds of entries alike: a User passes as it is, a model is reduced to
// its id and name.
User whoIs(const auto& model)
{
    return {model.id(), model.name()};
}

ContactPtr newContact(const User& user)
{
    const auto row = std::make_shared<FriendAndChatModel>(user.id, user.name);
    row->setOnlineInformation(OnlinePlayersManager::getPlayer(user.id));
    row->setPlayerRank(TopPlayersManager::instance().getPlayerRank(user.id));
    // Who changes groups takes his unread messages along.
    if (ChatManager::hasChat(user.id)) row->setChat(ChatManager::getChat(user.id));
    return row;
}

}

template <class Entries>
void ContactGroups::rebuild(ContactList& group, const Entries& entries)
{
    // Each row counts as outdated until an entry claims it. With rows 5 and 7 and entries 7 and 9,
    // row 7 stays, 9 is appended and 5 is removed.
    for (const ContactPtr& row : group.all())
        row->outdated = true;
    for (const auto& entry : entries) {
        const User user = whoIs(*entry);
        const ContactPtr known = group.find(user.id);
        const ContactPtr row = known ? known : newContact(user);
        row->outdated = false;
        // Compiled only where the entry is a friend's record. The stored mute setting is read for
        // a new row alone; a known row keeps its own flag.
        if constexpr (requires { row->setFriendModel(entry); }) {
            row->setFriendModel(entry);
            if (!known) row->notificationsEnabled = !CoreSettings::F_Notifications.isTurnedOff(uint(user.id));
        }
        if (!known) group.append(row);
    }
    group.removeOutdated();
    group.refresh();
    // Comes last, so that whoever counts unread messages now finds the group complete.
    Q_EMIT rebuilt();
}

void ContactGroups::follow()
{
    FriendsManager::instance().listen(FriendsManagerEvent::FRIENDS_LIST_UPDATED, this, [this](Event&) {
        guarded("ContactGroups", "handleFriendsList()",
                [this] { rebuild(fcFriends, FriendsManager::friends()); });
    });
    IgnoreManager::instance().listen(IgnoreManagerEvent::IGNORE_LIST_UPDATED, this,
                                     [this](Event&) { rebuild(fcIgnored, IgnoreManager::ignored()); });
    RecentContactsManager::instance().listen(RecentContactsManagerEvent::LIST_UPDATED, this, [this](Event&) {
        rebuild(fcRecents, RecentContactsManager::contacts());
    });
    OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, this,
                                            [this](Event&) { takeOnlinePlayers(); });
    TopPlayersManagerUpdater::instance().listen(TopPlayersManagerEvent::LIST_UPDATED, this,
                                                [this](Event&) { takeRanks(); });
    // newContact() attaches a chat that exists already; this catches one that begins after the row
    // was made.
    ChatManager::instance().listen<ChatEvent>(ChatEvent::CHAT_CREATED, this, [this](ChatEvent& event) {
        for (const ContactList* group : groups())
            if (const ContactPtr row = group->find(event.chat->id())) row->setChat(event.chat);
    });
    // What the managers already hold brings no event, so each group is built once here.
    rebuild(fcFriends, FriendsManager::friends());
    rebuild(fcIgnored, IgnoreManager::ignored());
    rebuild(fcRecents, RecentContactsManager::contacts());
}

void ContactGroups::stopFollowing()
{
    // The rows stay, and a later follow() would find them again by id.
    FriendsManager::instance().unlisten(this);
    IgnoreManager::instance().unlisten(this);
    RecentContactsManager::instance().unlisten(this);
    OnlinePlayersManager::instance().unlisten(this);
    TopPlayersManagerUpdater::instance().unlisten(this);
    ChatManager::instance().unlisten(this);
}

ContactPtr ContactGroups::find(int userId) const
{
    for (const ContactList* group : {&fcFriends, &fcIgnored, &fcRecents})
        if (const ContactPtr row = group->find(userId)) return row;
    return nullptr;
}

uint ContactGroups::unreadCount(const ContactList& group) const
{
    uint count = 0;
    // A friend who is also a recent contact has two rows with the same chat. His 3 unread messages
    // count with the friends only, so the groups can be added up.
    for (const ContactPtr& row : group.all())
        if (row->chat() && find(row->id()) == row) count += row->chat()->unreadMessagesCount();
    return count;
}

void ContactGroups::refresh()
{
    for (ContactList* group : groups())
        group->refresh();
}

void ContactGroups::takeOnlinePlayers()
{
    for (const ContactList* group : groups())
        for (const ContactPtr& row : group->all())
            row->setOnlineInformation(OnlinePlayersManager::getPlayer(row->id()));
    refresh();
}

void ContactGroups::takeRanks()
{
    for (const ContactPtr& row : fcFriends.all() + fcIgnored.all())
        row->setPlayerRank(TopPlayersManager::instance().getPlayerRank(row->id()));
    refresh();
}

}
