#pragma once

#include "chat/chats/chat.h"
#include "chat/views/chatrow.h"
#include "controls/forms/formfield.h"
#include "controls/frame/view.h"

namespace mj {

/// Shows one chat: its messages, a line to write in and a button to send it.
class ChatUI : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::ChatMessageList* messages READ messages NOTIFY chatChanged)
    Q_PROPERTY(bool hasChat READ hasChat NOTIFY chatChanged)
    Q_PROPERTY(mj::FormField* messageInput READ messageInputObject NOTIFY chatChanged)
    /// Nobody would read more than that of it.
    Q_PROPERTY(int longestText READ longestText CONSTANT)
    /// A new line moves those before it: then they take no tap yet, which was meant for another.
    Q_PROPERTY(mj::View* lines READ lines CONSTANT)
    /// Whether a word is still with the keyboard, which the draft doesn't know yet.
    Q_PROPERTY(bool isComposing MEMBER m_isComposing)
public:
    explicit ChatUI(View* parent = nullptr);

    const std::shared_ptr<Chat>& chat() const { return m_chat; }
    bool hasChat() const { return bool(m_chat); }
    /// Without one, nothing can be written or done.
    void setChat(const std::shared_ptr<Chat>& chat);
    /// The chat's own list, or an empty one.
    ChatMessageList* messages();
    /// The chat's own draft.
    FormField& messageInput() { return m_chat ? m_chat->draft : m_noDraft; }
    static int longestText() { return ChatRow::LongestText; }
    /// The line may keep the keys when all has been sent.
    bool hasBegunText() { return m_hasFocus && (m_isComposing || !messageInput().text().isEmpty()); }
    View* lines() const { return m_lines; }

    /// The Enter key or the button.
    Q_INVOKABLE void send();
    Q_INVOKABLE void focusChanged(bool hasFocus);

    Q_INVOKABLE mj::ChatRow row(int index) const;
    /// Null for a private one.
    std::shared_ptr<ChatMessageModel> publicMessage(int index) const;
    /// Whether the player has written that public message.
    bool isOwn(int index) const;
    /// Opens the menu of the message's author at a point of the screen.
    Q_INVOKABLE void authorClicked(int index, double x, double y);
    Q_INVOKABLE void rankClicked(int index);

Q_SIGNALS:
    void chatChanged();
    void focused(bool hasFocus);
    void sent();
    /// The player wants to write to the author whose name has just been put into the draft.
    void addressed();

protected:
    virtual void onChatMessagesUpdated() {}

private:
    FormField* messageInputObject() { return &messageInput(); }
    void actOn(const QString& action, const std::shared_ptr<ChatMessageModel>& message);

    std::shared_ptr<Chat> m_chat;
    ChatMessageList m_none;
    FormField m_noDraft;
    View* const m_lines = new View(this);
    bool m_hasFocus = false;
    bool m_isComposing = false;
};

}
