/*
 * Turns a contact or a chat into the plain values that a row shows, and builds the menu for a
 * contact. of() and ofChat() begin with the same named row and add their own mark, colour and
 * status. The result is a snapshot: it doesn't follow the model, so a view has to read it again
 * after a change.
 */
#include "chat/contacts/contactrow.h"

#include "chat/contacts/playeractions.h"
#include "controls/text/chars.h"
#include "session/social/topplayershelper.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/onlineplayerstatus.h"

#include <QTextBoundaryFinder>

namespace mj {

namespace {

const QString NoMark = QStringLiteral(u"•");
const QColor NobodysColor(0x666666);

ContactRow namedRow(const FriendAndChatModel& model)
{
    ContactRow row;
    row.userId = model.id();
    row.name = model.name();
    // Without a chat nothing is unread.
    row.hasUnread = model.chat() && model.chat()->hasUnreadMessages();
    return row;
}

void showStatus(ContactRow& row, const OnlineUserModel* online)
{
    const auto show = [&](QRgb color, const QString& text, Name glyph) {
        // QColor ignores the alpha of a QRgb, so colours written with six digits are opaque.
        row.nameColor = QColor(color);
        row.statusString = text;
        row.statusCharString = glyph.str();
    };
    if (!online) return show(0x888888, Res::getValue("Chat.Status.Offline"), Chars::circle_notch);
    const UserStatus now = online->status();
    // Who waits or plays is shown with the name of the game. Others online share one text, in
    // green when they are free and otherwise in the same grey as offline contacts, from whom the
    // glyph tells them apart.
    if (now.status == OnlinePlayerStatus::WAITING) return show(0xFF9933, now.gameName, Chars::clock);
    if (now.status == OnlinePlayerStatus::PLAYING) return show(0xFF3300, now.gameName, Chars::dice);
    const bool isFree = now.status == OnlinePlayerStatus::FREE || now.status == OnlinePlayerStatus::AVAILABLE;
    show(isFree ? 0x00CC00 : 0x888888, Res::getValue("Chat.Status.Online"), Chars::circle);
}

FMItem menuItem(Name action, const char* key, Name glyph)
{
    return {.data = action.str(), .label = Res::getValue(key), .iconChar = glyph.str()};
}

}

ContactRow ContactRow::of(const FriendAndChatModel* contact, const QString& group)
{
    ContactRow row = contact ? namedRow(*contact) : ContactRow();
    // Letter and colour are set before the check for null, so that a placeholder shows the mark in
    // grey.
    row.nameLetter = initialOf(row.name);
    row.nameColor = NobodysColor;
    if (!contact) return row;
    showStatus(row, contact->onlineInformation().get());
    // Ignored players are shown without a rank.
    if (group != ContactGroup::IGNORED) {
        row.playerRankIcon = TopPlayersHelper::getRankIcon(contact->playerRank());
        row.playerRankIconTooltip = TopPlayersHelper::getRankString(contact->playerRank());
    }
    return row;
}

ContactRow ContactRow::ofChat(const FriendAndChatModel* chat)
{
    ContactRow row = chat ? namedRow(*chat) : ContactRow();
    // No model gives the dot, the public chat's id the users' glyph, another id the dice.
    row.nameChar = !chat ? NoMark : chat->id() == Chat::Public ? Chars::users.str() : Chars::dice.str();
    row.nameColor = chat ? QColor(0x8EB4ED) : NobodysColor;
    if (chat) row.statusString = Res::getValue("Chat.Group");
    return row;
}

QString ContactRow::initialOf(const QString& name)
{
    if (name.isEmpty()) return NoMark;
    // A whole character, however many code units it takes.
    return name.left(QTextBoundaryFinder(QTextBoundaryFinder::Grapheme, name).toNextBoundary()).toUpper();
}

QList<FMItem> ContactRow::menuOf(const FriendAndChatModel& contact, const QString& group)
{
    using namespace PlayerActions;
    // Both items serve in more than one group: befriend for recent and ignored contacts, ignore
    // for recent contacts and friends.
    const FMItem befriend = menuItem(ADD_FRIEND, "Lobby.InfoTabs.Friends.Add", Chars::user_plus);
    const FMItem ignore = menuItem(ADD_IGNORE, "Lobby.InfoTabs.Friends.AddIgnore", Chars::user_slash);
    QList<FMItem> items;
    if (group == ContactGroup::RECENTS) return items << befriend << ignore;
    if (group == ContactGroup::IGNORED)
        return items << befriend
                     << menuItem(REMOVE_IGNORE, "Lobby.InfoTabs.Ignore.Remove", Chars::user_minus);

    // Offered only while the contact is online with a gameId other than 0; askForTableOf() takes
    // the table from the same record.
    if (contact.onlineInformation() && contact.onlineInformation()->status().gameId != 0)
        items << menuItem(GAME_INFO, "Lobby.InfoTabs.TableInfo.Caption", Chars::dice);
    items << menuItem(REMOVE_FRIEND, "Lobby.InfoTabs.Friends.Remove", Chars::user_minus) << ignore;
    // The action names the present state and the label what a tap will do: while notifications are
    // on, the item carries NOTIFICATIONS_ON and reads "turnOff". playerAction() relies on this, so
    // both must change together.
    return items << (contact.notificationsEnabled
                         ? menuItem(NOTIFICATIONS_ON, "Chat.Notifications.turnOff", Chars::bell)
                         : menuItem(NOTIFICATIONS_OFF, "Chat.Notifications.turnOn", Chars::bell_slash));
}

}
