#pragma once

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
    Q_PROPERTY(bool hasMessages READ hasMessages NOTIFY hasMessagesChanged)
    Q_PROPERTY(bool hasUnreadMessages READ hasUnreadMessages NOTIFY hasUnreadMessagesChanged)
public:
    explicit InGameChat(View* parent = nullptr);

    ChatDGS* chatUI() const { return m_chatUI; }
    bool hasMessages() const { return !m_chatUI->messages()->isEmpty(); }
    bool hasUnreadMessages() const { return m_chatUI->chat()->hasUnreadMessages(); }
    void setIsShown(bool shown);
    void setMainViewState(const QString& viewState);

    Q_INVOKABLE void maximize();
    Q_INVOKABLE void minimize();

Q_SIGNALS:
    void hasMessagesChanged();
    void hasUnreadMessagesChanged();

private:
    void updateState() { setState(m_isShown ? "complete" : "compact"); }

    ChatDGS* m_chatUI;
    bool m_isShown = true;
    QString m_mainViewState;
};

}
