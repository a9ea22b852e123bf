#include "gamescreen/frame/ingamechat.h"

#include "chat/chats/chatmanager.h"
#include "controls/frame/ui.h"
#include "play/controller/gameviewactions.h"

namespace mj {

static constexpr int FreshMs = 8000;

InGameChat::InGameChat(View* parent)
    : View(parent)
    , m_chatUI(new ChatDGS(this))
{
    setState("normal");
    m_chatUI->setStyleName("inGame");
    m_chatUI->setChat(ChatManager::getChat(Chat::Public));
    // Until his own words are there to be read.
    m_chatUI->chat()->listen<ChatEvent>(ChatEvent::SEND_MESSAGE, this, [this](ChatEvent&) { refresh(); });
    connect(m_chatUI->messages(), &ChatMessageList::rowsInserted, this, &InGameChat::messagesAdded);
    connect(m_chatUI, &ChatUI::roomChanged, this, &InGameChat::roomChanged);
    // While the menu stood open, the line may have gone out of sight, and there it takes no keys.
    connect(m_chatUI, &ChatUI::addressed, this, &InGameChat::refresh);
}

/// He has waited in the lobby's room, and what was said there is no news at the table.
void InGameChat::roomChanged()
{
    m_hasNewMessages = m_hasUnreadMessages = false;
    Scheduler::cancel(std::exchange(m_end, 0));
    Q_EMIT newsChanged();
}

void InGameChat::messagesAdded(const QModelIndex&, int first, int last)
{
    for (int index = first; index <= last; ++index) {
        if (!m_chatUI->chat()->isInRoom(*m_chatUI->messages()->all()[index]) ||
            (m_isWaiting && m_chatUI->row(index).kind == "system"))
            continue;
        m_hasNewMessages = true;
        m_hasUnreadMessages |= !staysInSight() && !m_chatUI->isOwn(index);
        refresh();
    }
}

bool InGameChat::staysInSight() const
{
    return m_isShown && (Ui::instance().isRoomy() || m_chatUI->isWriting());
}

void InGameChat::refresh()
{
    Scheduler::cancel(m_end);
    m_end = Scheduler::after(this, FreshMs, [this] {
        m_end = 0;
        Q_EMIT newsChanged();
    });
    Q_EMIT newsChanged();
}

void InGameChat::read()
{
    m_hasUnreadMessages = false;
    if (m_hasNewMessages) refresh();
}

void InGameChat::updateState()
{
    setState(m_isShown ? "complete" : "compact");
    m_hasUnreadMessages &= !staysInSight();
    Q_EMIT newsChanged();
}

void InGameChat::setIsShown(bool shown)
{
    if (std::exchange(m_isShown, shown) != shown) updateState();
}

void InGameChat::setMainViewState(const QString& viewState)
{
    if (std::exchange(m_mainViewState, viewState) != viewState) updateState();
}

void InGameChat::maximize()
{
    actUp(GameViewAction::CHAT_CHANGE_STATE, GameViewAction::MAXIMIZE.str());
}

void InGameChat::minimize()
{
    actUp(GameViewAction::CHAT_CHANGE_STATE, GameViewAction::MINIMIZE.str());
}

}
