#pragma once

#include "chat/contacts/contactlist.h"

#include <array>

namespace mj {

/// Friends, ignored players and recent contacts, kept in step with the session's lists. A contact keeps his
/// row for as long as he is listed, because it holds his chat and whether he is muted.
class ContactGroups : public QObject
{
    Q_OBJECT
public:
    ContactList fcFriends{ContactGroup::FRIENDS};
    ContactList fcIgnored{ContactGroup::IGNORED};
    ContactList fcRecents{ContactGroup::RECENTS};

    /// Each group fills at once, and again with every update of its list.
    void follow();
    void stopFollowing();

    /// His row among the friends, else the ignored, else the recent contacts; none without one.
    ContactPtr find(int userId) const;
    /// What the player hasn't read of this group. Who is in several groups counts where find() meets him.
    uint unreadCount(const ContactList& group) const;
    void refresh();

Q_SIGNALS:
    /// Rows may have come or gone.
    void rebuilt();

private:
    std::array<ContactList*, 3> groups() { return {&fcFriends, &fcIgnored, &fcRecents}; }
    template <class Entries>
    void rebuild(ContactList& group, const Entries& entries);
    void takeOnlinePlayers();
    void takeRanks();
};

}
