#include "gamescreen/frame/ingamechat.h"

#include "chat/chats/chatmanager.h"
#include "controls/frame/ui.h"
#include "play/controller/gameviewactions.h"

namespace mj {

static constexpr int FreshMs = 8000;

static bool hasUnreadFrom(int userId)
{
    return ChatManager::hasChat(userId) && ChatManager::getChat(userId)->hasUnreadMessages();
}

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
    connect(&ChatManager::instance(), &ChatManager::unreadChanged, this, &InGameChat::newsChanged);
    // While the menu stood open, the line may have gone out of sight, and there it takes no keys.
    connect(m_chatUI, &ChatUI::addressed, this, &InGameChat::refresh);
}

/// He has waited in the lobby's room, and what was said there is no news at the table.
void InGameChat::roomChanged()
{
    m_hasNewMessages = false;
    m_unread.clear();
    Scheduler::cancel(std::exchange(m_end, 0));
    Q_EMIT newsChanged();
}

void InGameChat::messagesAdded(const QModelIndex&, int first, int last)
{
    for (int index = first; index <= last; ++index) {
        const auto line = m_chatUI->publicMessage(index);
        if (!line || !m_chatUI->chat()->isInRoom(*line) ||
            (m_isWaiting && m_chatUI->row(index).kind == "system"))
            continue;
        m_hasNewMessages = true;
        if (!staysInSight() && !m_chatUI->isOwn(index))
            m_unread.insert(!line->id() && hasUnreadFrom(line->userId()) ? line->userId() : Chat::Public);
        refresh();
    }
}

bool InGameChat::hasUnreadMessages() const
{
    return std::ranges::any_of(m_unread, [](int id) { return id == Chat::Public || hasUnreadFrom(id); });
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
    m_unread.clear();
    if (m_hasNewMessages) refresh();
}

void InGameChat::updateState()
{
    setState(m_isShown ? "complete" : "compact");
    if (staysInSight()) m_unread.clear();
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
