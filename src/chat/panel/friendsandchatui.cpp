/*
 * Shows the contact lists and the chat of the active contact, and reports what the player picks.
 * Clicks arrive as user ids, are looked up in the list on show and leave as events that carry the
 * row. A click by itself changes neither tab nor chat: that happens when setActiveFACModel() is
 * called.
 */
#include "chat/panel/friendsandchatui.h"

#include "chat/chats/chatmanager.h"
#include "chat/contacts/friendsandchatevent.h"
#include "chat/contacts/playeractions.h"

#include <algorithm>

namespace mj {

FriendsAndChatUI::FriendsAndChatUI()
{
    setTitle(Res::getValue("Chat.Title"));
    setShowCloseButton(true);
    setCentered(false);
    m_publicFChat->setChat(ChatManager::getChat(Chat::Public));
    // The close button closes the popup before it reports itself, so this hears of every way out, and once.
    listen(PopUpEvent::CLOSE, this, [this](Event&) { act(CLOSE); });
}

void FriendsAndChatUI::setContacts(const std::shared_ptr<ContactGroups>& contacts)
{
    m_contacts = contacts;
    Q_EMIT listsChanged();
}

void FriendsAndChatUI::setUnreadCounts(uint friends, uint ignored, uint recent)
{
    m_unreadFriends = friends;
    m_unreadIgnored = ignored;
    m_unreadRecent = recent;
    Q_EMIT unreadChanged();
}

void FriendsAndChatUI::setSelectedGroup(const QString& group)
{
    // Without a change there is no signal, so calling this again with the same group is harmless
    // to the view.
    if (m_selectedGroup == group) return;
    m_selectedGroup = group;
    Q_EMIT selectedGroupChanged();
}

void FriendsAndChatUI::setActiveFACModel(const ContactPtr& row)
{
    // The tab follows the row into the list that holds it; a row in none of the lists leaves the
    // tab as it is.
    m_active = row;
    for (const ContactList* list : lists())
        if (list->all().contains(row)) setSelectedGroup(list->group());
    m_chatUI->setChat(activeChat());
    Q_EMIT activeModelUpdated();
}

QList<ContactList*> FriendsAndChatUI::lists() const
{
    // Before setContacts() there are no lists, and everything that looks up a row then finds
    // nothing.
    if (!m_contacts) return {};
    return {friendsList(), ignoredList(), recentList()};
}

const ContactList* FriendsAndChatUI::shownContacts() const
{
    for (const ContactList* list : lists())
        if (list->group() == m_selectedGroup) return list;
    return nullptr;
}

// Only the selected list is searched. Null when the contact has left it since the view was drawn,
// and the handlers below then ignore the click.
ContactPtr FriendsAndChatUI::shownContact(int userId) const
{
    return shownContacts() ? shownContacts()->find(userId) : nullptr;
}

int FriendsAndChatUI::firstUnread() const
{
    // A copy held for the whole search, so that the iterators compared below belong to one list.
    // If the third row is the first with unread messages the result is 2; rows without a chat are
    // passed over, and -1 means none.
    const QList<ContactPtr> rows = shownContacts() ? shownContacts()->all() : QList<ContactPtr>();
    const auto unread = std::ranges::find_if(
        rows, [](const ContactPtr& row) { return row->chat() && row->chat()->hasUnreadMessages(); });
    return unread == rows.end() ? -1 : int(unread - rows.begin());
}

void FriendsAndChatUI::publicClicked()
{
    dispatch(FriendsAndChatEvent(FriendsAndChatEvent::FR_AND_C_SELECTED, m_publicFChat));
}

void FriendsAndChatUI::contactClicked(int userId)
{
    if (const ContactPtr row = shownContact(userId))
        dispatch(FriendsAndChatEvent(FriendsAndChatEvent::FR_AND_C_SELECTED, row));
}

void FriendsAndChatUI::contactHeld(int userId)
{
    if (const ContactPtr row = shownContact(userId)) m_badge->setFriend(*row);
}

void FriendsAndChatUI::rankClicked(int userId)
{
    if (const ContactPtr row = shownContact(userId)) actOn(row, PlayerActions::RANK_SELECTED);
}

void FriendsAndChatUI::menuClicked(int userId, double x, double y)
{
    const ContactPtr row = shownContact(userId);
    if (!row) return;
    // The list may change while the menu is open, so the menu holds its contact.
    const auto onChoice = [self = QPointer(this)](const FMItem* chosen, FloatingMenu& menu) {
        // Nothing happens if the panel is gone by now or no item was chosen. The contact comes
        // from the menu's data, which is set right after the menu is created.
        if (self && chosen) self->actOn(menu.data.value<ContactPtr>(), chosen->data.toString());
    };
    auto* menu =
        FloatingMenu::create(ContactRow::menuOf(*row, m_selectedGroup), onChoice, x, y, "fmFACLinear");
    menu->data = QVariant::fromValue(row);
    menu->setKind(PopupKind::StepsAside);
    menu->bringBack();
    // The menu is a popup of its own, so it has to be closed explicitly when the panel is disposed
    // of.
    connect(this, &View::disposed, menu, [menu] { menu->close(); });
}

void FriendsAndChatUI::actOn(const ContactPtr& row, const QString& action)
{
    // Unlike a selection, an action bubbles and can be cancelled.
    dispatch(FriendsAndChatEvent(FriendsAndChatEvent::FR_AND_C_ACTION, row, action, true, true));
}

}
