#pragma once

#include "chat/chats/chatmessagelist.h"
#include "models/social/privatechatmessagemodel.h"

#include <QColor>
#include <QUrl>

namespace mj {

/// What a chat shows of one message.
struct ChatRow {
    Q_GADGET
    QML_VALUE_TYPE(chatRow)
    /// "public", "private" or, for the notices of the client and the server, "system".
    VALUE(QString, kind)
    VALUE(QString, author)
    /// One paragraph of at most LongestText characters: all that a chat keeps is laid out at once, and others
    /// write as much as they like.
    VALUE(QString, text)
    VALUE(QString, time)
    /// Whether the author has to be named: always in public.
    VALUE(bool, authorChanged, true)
    /// The player's own private message.
    VALUE(bool, isMine)
    VALUE(QString, nameLetter)
    VALUE(QColor, bgColor)
    VALUE(QString, tooltip)
    /// The author's laurel among the best players, and what it means.
    VALUE(QUrl, playerRankIcon)
    VALUE(QString, playerRankIconTooltip)

public:
    static constexpr int LongestText = 500;

    /// An empty row when there is no such message.
    static ChatRow of(const QList<ChatMessagePtr>& messages, int index, int myId);
};

}
