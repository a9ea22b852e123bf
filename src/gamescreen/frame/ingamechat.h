#pragma once

#include "base/scheduler.h"
#include "chat/views/chatdgs.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The table's chat: in the state "complete" its messages, in "compact" a button that tells of unread ones.
/// Its buttons only ask for the other state; the answer comes through setIsShown().
class InGameChat : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::ChatDGS* chatUI READ chatUI CONSTANT)
    Q_PROPERTY(Face face READ face NOTIFY faceChanged)
    Q_PROPERTY(bool hasUnreadMessages READ hasUnreadMessages NOTIFY newsChanged)
public:
    enum Face {
        Folded, ///< a button: in "compact", and on a small screen but for a moment
        Bare,   ///< the line to write in, as nothing was said here
        Reading,
        Writing
    };
    Q_ENUM(Face)

    explicit InGameChat(View* parent = nullptr);

    ChatDGS* chatUI() const { return m_chatUI; }
    Face face() const { return m_face; }
    /// Written while the messages were out of sight. Private words may have been read elsewhere since.
    bool hasUnreadMessages() const;
    void setIsShown(bool shown);
    /// At the end of a deal it makes room for the results, until the player asks for it.
    void setIsGameActive(bool isActive);
    void setMainViewState(const QString& viewState);

    Q_INVOKABLE void maximize();
    Q_INVOKABLE void minimize();
    /// The player turns to the messages.
    Q_INVOKABLE void read();
    /// The line is about to get the keys, which only a visible one can be given.
    Q_INVOKABLE void write();

Q_SIGNALS:
    void faceChanged();
    void newsChanged();

private:
    void roomChanged();
    void messagesAdded(const QModelIndex&, int first, int last);
    void messagesRemoved();
    void updateState();
    void setFace(Face face);
    /// When nobody writes.
    Face restingFace() const;
    void updateFace();
    bool staysInSight() const;
    void stayOpen();

    ChatDGS* m_chatUI;
    Face m_face = Folded;
    bool m_isShown = true;
    bool m_isGameActive = false;
    /// By message whose words it is about: Chat::Public, or who has written privately.
    QHash<ChatMessagePtr, int> m_unread;
    Scheduler::Id m_end = 0;
    QString m_mainViewState;
};

}
