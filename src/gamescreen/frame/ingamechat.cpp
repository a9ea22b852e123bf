#include "gamescreen/frame/ingamechat.h"

#include "chat/chats/chatmanager.h"
#include "play/controller/gameviewactions.h"

namespace mj {

InGameChat::InGameChat(View* parent)
    : View(parent)
    , m_chatUI(new ChatDGS(this))
{
    setState("normal");
    m_chatUI->setStyleName("inGame");
    m_chatUI->setChat(ChatManager::getChat(Chat::Public));
    connect(m_chatUI->messages(), &ChatMessageList::rowsInserted, this, &InGameChat::messagesAdded);
}

void InGameChat::messagesAdded(const QModelIndex&, int first, int last)
{
    for (int index = first; index <= last; ++index) {
        if (!m_chatUI->isInRoom(*m_chatUI->messages()->all()[index]) ||
            (m_isWaiting && m_chatUI->row(index).kind == "system"))
            continue;
        m_hasNewMessages = true;
        m_hasUnreadMessages = !m_isShown;
        Q_EMIT newsChanged();
    }
}

void InGameChat::updateState()
{
    setState(m_isShown ? "complete" : "compact");
    m_hasUnreadMessages &= !m_isShown;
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
