#pragma once

#include "base/name.h"
#include "models/social/chatmessagemodel.h"
#include "models/social/privatechatmessagemodel.h"
#include "remote/foreign/foreignemoji.h"
#include "session/baseproxy.h"
#include "session/calls.h"
#include "session/pollsilence.h"

namespace mj {

class UserProxy;

/// The chat of the game server: one joined room, its new messages and the user's private ones, and what he
/// posts. At a table the game poll brings the messages; elsewhere this proxy's own poll does.
class ChatProxy : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.model.proxy.ChatProxy"};

    explicit ChatProxy(const QString& name = NAME);
    void onDropped() override;

    /// The last public message received in the joined room.
    int _lastPeekID = 0;
    /// A chat poll is under way.
    bool cgamIsInProgress = false;

    /// The room joined last, 0 before the first; 1 is the lobby's.
    int joinedChatID() const { return m_joinedChatID; }

    /// The room in which the player talks, whether it is joined yet or not.
    int shownChatID() const { return m_shownChatID; }
    void setShownChatID(int chatId);

    /// Is sent again after a fault, unless another room has been asked for since.
    void join(int chatId);
    /// Without a room it brings the private messages alone. Does nothing while a chat poll is under way.
    void requestChatMessages();
    /// What the player says in the room that he sees. It waits until that room is joined, and until what he
    /// said there before is answered or shown, as it would overtake that on a bad line; but not for long. It
    /// comes back when he has left.
    void say(const QString& text, const std::function<void()>& onFailed);
    /// The same to one person.
    void sayTo(int userId, const QString& text, const std::function<void()>& onFailed);
    /// To the joined room. The notifications of a failure don't say which text it was, and the player hears
    /// of none: what he has written himself has an `onFailed`. That runs when the server refuses the text,
    /// when there is no line to send it, or when its answer is lost and the next polls of that room don't
    /// bring the text either.
    void postMessage(const QString& text, const std::function<void()>& onFailed = [] {});
    void postPrivateMessage(int userId, const QString& text, const std::function<void()>& onFailed = [] {});
    /// Only at a table.
    void postVoiceMessage(const QString& text);

    /// The private messages that the player has not read, as the chats count them.
    int unreadCount() const { return m_unreadCount; }
    void setUnreadCount(int count)
    {
        if (std::exchange(m_unreadCount, count) != count) Q_EMIT unreadCountChanged();
    }

    UserProxy& userProxy() const;

    /// Takes over what a poll of that room has brought. The last message counts only in the joined room.
    ModelList<ChatMessageModel> received(const RecordList<ChatMessageDTO>& messages, int chatId);
    /// Passes on to the chats what a poll has brought; sends nothing for an empty list.
    void announce(const ModelList<ChatMessageModel>& publicChat,
                  const ModelList<PrivateChatMessageModel>& privateChat);

Q_SIGNALS:
    void unreadCountChanged();

private:
    void onMessages(const SResult& answer);
    void endPoll();

    /// To a room or a person; the other is 0.
    struct Said {
        int chatId;
        int userId;
        QString text;
        std::function<void()> onFailed;
        /// For how long the room may still be joined before it comes back.
        double waitsUntil;
    };
    void sendInTurn(const Said& said);
    /// Whatever needs to wait no more.
    void sendNext();
    /// Until when something may hold up what is said. By then sendNext() runs.
    double patience();
    void endWait();
    bool isHeard(const Said& said) const;
    void send(const Said& said);

    /// A text that is out, or has yet to come back with a poll. Each line that does is that of one text.
    struct Post {
        /// As it will come back.
        QString text;
        std::function<void()> onFailed;
        /// What is said after it in the same place waits for its answer, but no longer.
        double holdsUntil;
        /// The room that hears it; 0 for a private one.
        int chatId = 0;
        /// Who alone hears that.
        int userId = 0;
        bool isTold = false;
        /// The polls that may still bring it, once it is answered or its answer is lost.
        int pollsLeft = 0;
    };
    /// Ends a post with the next polls, or now if one has brought it.
    void awaitLine(const std::shared_ptr<Post>& post);
    /// As a poll would bring them.
    void showOwnWords(int userId, const QString& text);
    /// Ends a failed post, now or with the next polls.
    void fail(const std::shared_ptr<Post>& post, const CallFailure& failure);

    int m_joinedChatID = 0;
    /// The room before, and up to where it was heard. One of its answers may be late.
    struct {
        int chatId = 0;
        int peek = 0;
    } m_lastRoom;
    int m_shownChatID = 0;
    QList<Said> m_waiting;
    QList<std::shared_ptr<Post>> m_posts;
    /// To whom, and what: private words that are shown though no poll has brought them. A late one still may.
    QList<std::pair<int, QString>> m_shownUnheard;
    ForeignEmoji m_emoji;
    PollSilence m_silence;
    /// Joins are numbered, so that a late answer does not bring back a room that he has left.
    int m_joins = 0;
    int m_joined = 0;
    int m_privateChatUserId = 0;
    int m_unreadCount = 0;
    mutable std::shared_ptr<UserProxy> m_userProxy;
};

}
