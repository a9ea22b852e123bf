/*
 * Decides which face the table's chat shows and which messages count as unread. New lines, the
 * keyboard focus, the window's metrics and the state of the table all lead to a new face; when
 * nobody writes, restingFace() derives it from the state, the room on the screen and the timer
 * that stayOpen() starts. The unread messages are kept in a map that is emptied when the room
 * changes or the player gets to see the messages.
 */
#include "gamescreen/frame/ingamechat.h"

#include "chat/chats/chatmanager.h"
#include "controls/frame/ui.h"
#include "play/controller/gameviewactions.h"

namespace mj {

/// On a small screen the messages stand for no longer: they hide what lies on the table.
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
    const auto chat = ChatManager::getChat(Chat::Public);
    m_chatUI->setChat(chat);
    // What the player sends is there to be read only with the next poll.
    chat->listen<ChatEvent>(ChatEvent::SEND_MESSAGE, this, [this](ChatEvent&) { stayOpen(); });
    connect(chat.get(), &Chat::roomChanged, this, &InGameChat::roomChanged);
    connect(chat->messages(), &ChatMessageList::rowsInserted, this, &InGameChat::messagesAdded);
    connect(chat->messages(), &ChatMessageList::rowsRemoved, this, &InGameChat::messagesRemoved);
    connect(&ChatManager::instance(), &ChatManager::unreadChanged, this, &InGameChat::newsChanged);
    connect(m_chatUI, &ChatUI::focused, this,
            [this](bool hasFocus) { setFace(hasFocus ? Writing : restingFace()); });
    // While the author's menu was open, the chat may have folded, and a hidden line takes no keys.
    connect(m_chatUI, &ChatUI::addressed, this, &InGameChat::stayOpen);
    connect(&Ui::instance(), &Ui::metricsChanged, this, &InGameChat::updateFace);
}

void InGameChat::roomChanged()
{
    // Unread lines and the running timer belong to the room that was left.
    m_unread.clear();
    Scheduler::cancel(std::exchange(m_end, 0));
    updateFace();
    Q_EMIT newsChanged();
}

void InGameChat::messagesAdded(const QModelIndex&, int first, int last)
{
    for (int index = first; index <= last; ++index) {
        const auto line = m_chatUI->publicMessage(index);
        // Notices of who comes and goes unfold it only during a deal.
        if (!line || (!m_isGameActive && m_chatUI->row(index).kind == "system")) continue;
        // This must come before stayOpen(), which may unfold the chat: a line that finds it folded
        // counts as unread even though it opens it. A line without an id goes under its author if
        // that chat has unread words, so that reading them there settles it; otherwise it goes
        // under Chat::Public.
        if (!staysInSight() && !m_chatUI->isOwn(index))
            m_unread[line] = !line->id() && hasUnreadFrom(line->userId()) ? line->userId() : Chat::Public;
        stayOpen();
    }
}

void InGameChat::messagesRemoved()
{
    // The rows are gone by now, so each entry is looked up among the messages that remain.
    m_unread.removeIf([this](const decltype(m_unread)::iterator& one) {
        return !m_chatUI->messages()->all().contains(one.key());
    });
    updateFace();
    Q_EMIT newsChanged();
}

bool InGameChat::hasUnreadMessages() const
{
    // A private entry stays in the map but no longer counts once its author's chat has nothing
    // unread.
    return std::ranges::any_of(m_unread, [](int id) { return id == Chat::Public || hasUnreadFrom(id); });
}

bool InGameChat::staysInSight() const
{
    // On a small screen an unfolded chat soon folds by itself, so only writing proves that the
    // player is looking.
    return m_face == Writing || (m_face != Folded && Ui::instance().isRoomy());
}

void InGameChat::setFace(Face face)
{
    if (std::exchange(m_face, face) != face) Q_EMIT faceChanged();
}

InGameChat::Face InGameChat::restingFace() const
{
    // With room enough the messages stand for good; otherwise they need a pending timer, and 8
    // seconds after the last call of stayOpen() the chat is a button again.
    if (state() != "complete" || !(Ui::instance().isRoomy() || Scheduler::isPending(m_end))) return Folded;
    return m_chatUI->messages()->isEmpty() ? Bare : Reading;
}

void InGameChat::updateFace()
{
    // Writing outlasts the timer, but not the loss of "complete".
    if (m_face != Writing || state() != "complete") setFace(restingFace());
}

void InGameChat::stayOpen()
{
    // The former timer has to go, or it would fold the chat too early after a newer message.
    Scheduler::cancel(m_end);
    m_end = Scheduler::after(this, FreshMs, [this] {
        // Cleared first, because restingFace() asks whether this timer is still pending.
        m_end = 0;
        updateFace();
    });
    updateFace();
    Q_EMIT newsChanged();
}

void InGameChat::read()
{
    m_unread.clear();
    if (!m_chatUI->messages()->isEmpty()) stayOpen();
}

void InGameChat::write()
{
    if (state() == "complete") setFace(Writing);
}

void InGameChat::updateState()
{
    setState(m_isShown ? "complete" : "compact");
    updateFace();
    // Asked only after updateFace(), since the answer depends on the new face.
    if (staysInSight()) m_unread.clear();
    Q_EMIT newsChanged();
}

void InGameChat::setIsShown(bool shown)
{
    if (std::exchange(m_isShown, shown) != shown) updateState();
}

void InGameChat::setIsGameActive(bool isActive)
{
    if (std::exchange(m_isGameActive, isActive) == isActive) return;
    // A new deal returns to what m_isShown says, even if the end of the last one folded the chat.
    if (isActive) return updateState();
    if (m_face == Writing) return;
    // m_isShown stays untouched here, so the next deal or maximize() can bring the messages back.
    // Somebody who is writing is not interrupted.
    setState("compact");
    updateFace();
}

void InGameChat::setMainViewState(const QString& viewState)
{
    if (std::exchange(m_mainViewState, viewState) != viewState) updateState();
}

void InGameChat::maximize()
{
    actUp(GameViewAction::CHAT_CHANGE_STATE, GameViewAction::MAXIMIZE.str());
    // Between two deals it is folded without being switched off.
    updateState();
}

void InGameChat::minimize()
{
    actUp(GameViewAction::CHAT_CHANGE_STATE, GameViewAction::MINIMIZE.str());
}

}
