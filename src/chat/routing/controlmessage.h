#pragma once

#include "base/name.h"
#include "remote/foreign/foreigntext.h"

#include <QStringList>

namespace mj {

/// A chat text by which clients and the server talk to each other: a kind and its fields. Nothing in it can
/// be escaped.
class ControlMessage
{
public:
    static constexpr Name SEPARATOR{u"#$#"};
    /// Between the parts of a field.
    static constexpr Name BAR{u"|"};
    static constexpr Name PART{u"@$@"};

    explicit ControlMessage(const QString& text)
        : m_pieces(text.split(SEPARATOR))
    {
    }
    /// The fields may hold names that others chose: none of them can begin another field.
    static QString write(const QString& kind, QStringList fields)
    {
        fields.replaceInStrings("#$", "# ");
        return (QStringList{kind} + fields).join(SEPARATOR.str());
    }

    /// What a player writes himself: words only, whatever they look like where they are read.
    static QString words(const QString& text) { return foreignText(text.toUtf8()).replace("$#", "$ #"); }

    QString kind() const { return m_pieces.first(); }
    bool hasFields() const { return m_pieces.size() > 1; }
    /// From 0; null when there is no such field.
    QString field(int index) const { return m_pieces.value(index + 1); }
    /// 0 when it holds no number.
    int number(int index) const { return field(index).toInt(); }

private:
    const QStringList m_pieces;
};

/// What a room's members tell each other.
namespace PublicKind {
inline constexpr Name VOICE{u"voChat"};
inline constexpr Name JOINED{u"joined"};
inline constexpr Name LEFT{u"left"};
inline constexpr Name MEMBERS_COUNT{u"membersCount"};
}

/// What other players send.
namespace UserKind {
inline constexpr Name INVITE{u"sysInv"};
inline constexpr Name INVITE_ACCEPTED{u"sysAcc"};
inline constexpr Name INVITE_DECLINED{u"sysDec"};
inline constexpr Name GUILD_REQUEST_ACCEPTED{u"greqacc"};
inline constexpr Name GUILD_REQUEST_DECLINED{u"greqdecl"};
inline constexpr Name GUILD_ACCEPTED{u"guildacc"};
inline constexpr Name GUILD_DECLINED{u"guilddecl"};
inline constexpr Name GUILD_INVITE{u"guildinv"};
}

/// What only the server sends.
namespace SystemKind {
inline constexpr Name NOTIFICATION{u"sysnotify"};
inline constexpr Name INFORMATION{u"sysInf"};
inline constexpr Name ALERT{u"sysAlr"};
inline constexpr Name JACKPOT{u"jackpot"};
inline constexpr Name TOUR_NEW_ROUND{u"tournr"};
inline constexpr Name COLLUSION{u"mcollus"};
}

}
