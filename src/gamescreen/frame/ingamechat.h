#pragma once

#include "base/scheduler.h"
#include "chat/views/chatdgs.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The table's chat: in the state "complete" its messages, in "compact" a button that tells of unread ones.
/// Its buttons only ask for the other face; the answer comes through setIsShown().
class InGameChat : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::ChatDGS* chatUI READ chatUI CONSTANT)
    Q_PROPERTY(bool hasNewMessages READ hasNewMessages NOTIFY newsChanged)
    Q_PROPERTY(bool hasUnreadMessages READ hasUnreadMessages NOTIFY newsChanged)
    Q_PROPERTY(bool isFresh READ isFresh NOTIFY newsChanged)
public:
    explicit InGameChat(View* parent = nullptr);

    ChatDGS* chatUI() const { return m_chatUI; }
    /// Written at this table since the player came. The chat also keeps the lines of other rooms.
    bool hasNewMessages() const { return m_hasNewMessages; }
    /// Written while the messages were out of sight. Private words may have been read elsewhere since.
    bool hasUnreadMessages() const;
    /// Some were written, or the player has turned to them, within the last seconds. On a small screen the
    /// messages stand for no longer: they hide what lies on the table.
    bool isFresh() const { return Scheduler::isPending(m_end); }
    void setIsShown(bool shown);
    /// Who comes and goes before the game, the player himself from his last table included, is no news.
    void setIsWaiting(bool isWaiting) { m_isWaiting = isWaiting; }
    void setMainViewState(const QString& viewState);

    Q_INVOKABLE void maximize();
    Q_INVOKABLE void minimize();
    /// The player turns to the messages.
    Q_INVOKABLE void read();

Q_SIGNALS:
    void newsChanged();

private:
    void roomChanged();
    void messagesAdded(const QModelIndex&, int first, int last);
    void updateState();
    bool staysInSight() const;
    void refresh();

    ChatDGS* m_chatUI;
    bool m_isShown = true;
    bool m_isWaiting = false;
    bool m_hasNewMessages = false;
    /// Whose messages: Chat::Public, or who has written privately.
    QSet<int> m_unread;
    Scheduler::Id m_end = 0;
    QString m_mainViewState;
};

}
