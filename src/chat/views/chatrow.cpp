/*
 * Turns a chat message into the row that a view shows, with its text flattened and shortened.
 * ChatRow::of picks the public or the private form by the message's type; a private row also looks
 * at the message before it to decide whether the author is named again.
 */
#include "chat/views/chatrow.h"

#include "chat/contacts/contactrow.h"
#include "models/social/chatmessagemodel.h"
#include "session/social/topplayershelper.h"
#include "settings/texts/formatterslib.h"

#include <QRegularExpression>
#include <QTextBoundaryFinder>

namespace mj {

namespace {

constexpr int SystemUser = 1;

QString shownText(const QString& message)
{
    // But for one that doesn't break, as before a French question mark.
    static const QRegularExpression spaces("(?![\\x{A0}\\x{202F}]\\S)\\s+",
                                           QRegularExpression::UseUnicodePropertiesOption);
    // Each run of white space, line breaks included, becomes one space, so "a", two line breaks
    // and "b" give "a b".
    const QString text = QString(message).replace(spaces, " ").trimmed();
    if (text.size() <= ChatRow::LongestText) return text;
    QTextBoundaryFinder end(QTextBoundaryFinder::Grapheme, text);
    // The cut must not split a character: if an emoji takes up units 499 and 500, position 500
    // lies inside it and the text ends at 499.
    end.setPosition(ChatRow::LongestText);
    if (!end.isAtBoundary()) end.toPreviousBoundary();
    return text.left(end.position()) + QStringLiteral(u"…");
}

ChatRow publicRow(const ChatMessageModel& message)
{
    ChatRow row;
    row.kind = message.userId() == SystemUser ? "system" : "public";
    row.author = message.userName();
    row.text = shownText(message.message());
    row.time = FormattersLib::timeShortFormatter().format(message.postTime());
    row.playerRankIcon = TopPlayersHelper::getRankIcon(message.playerRank);
    row.playerRankIconTooltip = TopPlayersHelper::getRankString(message.playerRank);
    return row;
}

ChatRow privateRow(const PrivateChatMessageModel& message, const PrivateChatMessageModel* previous, int myId)
{
    ChatRow row;
    row.kind = "private";
    row.author = message.fromName();
    row.text = shownText(message.message());
    row.time = FormattersLib::timeShort24Formatter().format(message.postTime());
    // Compared by name. The first message has none before it and so names its author, as does one
    // that follows a message of another type.
    row.authorChanged = !previous || previous->fromName() != message.fromName();
    row.isMine = message.fromUserId() == myId;
    row.nameLetter = ContactRow::initialOf(message.fromName());
    row.bgColor = row.isMine ? "#c5d6e7" : "#c4e8d2";
    row.tooltip = row.author + " @" + row.time;
    return row;
}

}

ChatRow ChatRow::of(const QList<ChatMessagePtr>& messages, int index, int myId)
{
    const auto message = messages.value(index);
    // value() gives null for an index outside the list, and the casts pass null on: a bad index
    // ends at the empty row, and row 0 gets no previous message.
    if (const auto* open = qobject_cast<ChatMessageModel*>(message.get())) return publicRow(*open);
    if (const auto* secret = qobject_cast<PrivateChatMessageModel*>(message.get()))
        return privateRow(*secret, qobject_cast<PrivateChatMessageModel*>(messages.value(index - 1).get()),
                          myId);
    // The kind stays empty, which also stops ChatDGS::seen from walking on past the last message.
    ChatRow empty;
    empty.nameLetter = QStringLiteral(u"•");
    empty.bgColor = "#ff9900";
    return empty;
}

}
