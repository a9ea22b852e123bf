/*
 * Connects a view with the one chat it shows: it forwards the chat's updates, sends the draft and
 * opens the menu on an author. The chat can be exchanged or missing at any time, so the methods
 * fall back on an empty list and an empty draft or do nothing. Menu choices and clicks on a rank
 * meet in actOn, which passes them to the chat.
 */
#include "chat/views/chatui.h"

#include "bus/applicationfacade.h"
#include "chat/contacts/playeractions.h"
#include "controls/popups/floatingmenu.h"
#include "controls/text/chars.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"

namespace mj {

static int myId()
{
    // 0 as long as there is no user proxy or no player info.
    const auto user = Notifier::facade().getProxy<UserProxy>();
    return user && user->playerInfo() ? int(user->playerInfo()->userID()) : 0;
}

ChatUI::ChatUI(View* parent)
    : View(parent)
{
}

void ChatUI::setChat(const std::shared_ptr<Chat>& chat)
{
    if (m_chat == chat) return;
    // The skin still shows its draft until it hears of the new one.
    const auto before = std::exchange(m_chat, chat);
    // The old chat holds two kinds of link to this view, the event listeners and the signal
    // roomChanged, and each has to be undone in its own way. Otherwise a chat no longer shown
    // would go on updating the view.
    if (before) {
        before->unlisten(this);
        before->disconnect(this);
    }
    if (chat) {
        chat->listen(ChatEvent::CHAT_MESSAGES_UPDATED, this, [this](Event&) { onChatMessagesUpdated(); });
        connect(chat.get(), &Chat::roomChanged, this, &ChatUI::chatChanged);
    }
    Q_EMIT chatChanged();
}

ChatMessageList* ChatUI::messages()
{
    return m_chat ? m_chat->messages() : &m_none;
}

void ChatUI::send()
{
    if (!m_chat) return;
    // Emptied first: a text that can't leave may come back at once.
    const QString text = m_chat->draft.text().trimmed();
    m_chat->draft.setText("");
    m_chat->sendMessage(text);
    // ChatDGS answers this by going to the newest message, even if the player had scrolled up.
    Q_EMIT sent();
}

void ChatUI::focusChanged(bool hasFocus)
{
    m_hasFocus = hasFocus;
    Q_EMIT focused(hasFocus);
    if (m_chat) m_chat->dispatchUIEvent(hasFocus ? ChatEvent::FOCUS_IN : ChatEvent::FOCUS_OUT);
}

ChatRow ChatUI::row(int index) const
{
    return ChatRow::of(m_chat ? m_chat->messages()->all() : m_none.all(), index, myId());
}

std::shared_ptr<ChatMessageModel> ChatUI::publicMessage(int index) const
{
    // Both an index outside the list and a private message end as null here, which the callers
    // take as nothing to act on.
    return m_chat ? std::dynamic_pointer_cast<ChatMessageModel>(m_chat->messages()->all().value(index))
                  : nullptr;
}

bool ChatUI::isOwn(int index) const
{
    const auto message = publicMessage(index);
    return message && message->userId() == myId();
}

void ChatUI::authorClicked(int index, double x, double y)
{
    const auto message = publicMessage(index);
    // The system is no player.
    if (!message || isOwn(index) || row(index).kind == "system") return;
    QList<FMItem> items{
        {PlayerActions::PRIVATE_MESSAGE.str(),
         Res::getValue("Lobby.InfoTabs.Friends.SendMsg"),
         {},
         Chars::comment_dots},
        {PlayerActions::WRITE_MESSAGE.str(), Res::getValue("Chat.Write"), {}, Chars::pencil_alt},
        {PlayerActions::ADD_IGNORE.str(),
         Res::getValue("Lobby.InfoTabs.Friends.AddIgnore"),
         {},
         Chars::user_slash},
    };
    // The menu may outlast the view, hence the guarded pointer. It holds the message itself, not
    // the index, since the list can change while the menu is open. Nothing chosen means nothing
    // done.
    const auto onChoice = [self = QPointer(this), message](const FMItem* chosen, FloatingMenu&) {
        if (self && chosen) self->actOn(chosen->data.toString(), message);
    };
    // It may hide his hand.
    FloatingMenu::create(items, onChoice, x, y, "fmLinearIcon")->setUntil(Until::Question);
}

void ChatUI::rankClicked(int index)
{
    if (const auto message = publicMessage(index)) actOn(PlayerActions::RANK_SELECTED, message);
}

void ChatUI::actOn(const QString& action, const std::shared_ptr<ChatMessageModel>& message)
{
    // The chat may have been taken away while the menu was open. If it was exchanged, the action
    // goes to the new one.
    if (!m_chat) return;
    m_chat->dispatchUserAction(action, message);
    if (action != PlayerActions::WRITE_MESSAGE) return;
    // The name is added at the end, so what was already written stays: "Hello " becomes "Hello
    // Ann, ".
    m_chat->draft.setText(m_chat->draft.text() + message->userName() + ", ");
    Q_EMIT addressed();
}

}
