#pragma once

#include "chat/contacts/friendandchatmodel.h"
#include "controls/popups/floatingmenu.h"

#include <QColor>
#include <QUrl>

namespace mj {

/// The groups of the contacts panel.
namespace ContactGroup {
inline constexpr Name FRIENDS{u"friends"};
inline constexpr Name RECENTS{u"recents"};
inline constexpr Name IGNORED{u"ignored"};
}

/// What the contacts panel shows of one contact, or of the public chat.
struct ContactRow {
    Q_GADGET
    QML_VALUE_TYPE(contactRow)
    VALUE(int, userId)
    VALUE(QString, name)
    /// The mark: a contact's initial or a chat's glyph, in the colour of the status.
    VALUE(QString, nameLetter)
    VALUE(QString, nameChar)
    VALUE(QColor, nameColor)
    VALUE(QString, statusString)
    VALUE(QString, statusCharString)
    VALUE(QUrl, playerRankIcon)
    VALUE(QString, playerRankIconTooltip)
    VALUE(bool, hasUnread)

public:
    /// Both give a placeholder without a model.
    static ContactRow of(const FriendAndChatModel* contact, const QString& group);
    static ContactRow ofChat(const FriendAndChatModel* chat);
    /// The first letter of a name, as large as such a mark shows it.
    static QString initialOf(const QString& name);
    /// What can be done with the contact as things stand.
    static QList<FMItem> menuOf(const FriendAndChatModel& contact, const QString& group);
};

}
