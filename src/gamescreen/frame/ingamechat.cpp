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
    connect(m_chatUI->chat().get(), &Chat::hasUnreadMessagesChanged, this,
            &InGameChat::hasUnreadMessagesChanged);
}

void InGameChat::messagesAdded(const QModelIndex&, int first, int last)
{
    for (int index = first; index <= last && !m_hasNewMessages; ++index) {
        m_hasNewMessages = !m_isWaiting || m_chatUI->row(index).kind != "system";
        if (m_hasNewMessages) Q_EMIT hasNewMessagesChanged();
    }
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
