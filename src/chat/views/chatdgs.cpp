#include "chat/views/chatdgs.h"

#include "base/scheduler.h"

namespace mj {

namespace {
constexpr double WheelStep = 25;
}

ChatDGS::ChatDGS(View* parent)
    : ChatUI(parent)
{
    connect(this, &ChatUI::chatChanged, this, &ChatDGS::opened);
    connect(this, &ChatUI::sent, this, &ChatDGS::opened);
}

void ChatDGS::opened()
{
    m_keepScroll = m_isScrolling = m_isPlaced = false;
    onChatMessagesUpdated();
}

double ChatDGS::keptPlace(double position, double goneHeight)
{
    if (!m_keepScroll) return position;
    m_scrollValue = std::max(0.0, position - goneHeight);
    return m_scrollValue;
}

void ChatDGS::setScrollValue(double value)
{
    m_scrollValue = value;
    // Less than a pixel is no way up.
    m_keepScroll = value + 1 <= newest();
    Q_EMIT scrollIUpdated();
}

void ChatDGS::measured(double contentHeight, double viewportHeight, double newestHeight)
{
    m_contentHeight = contentHeight;
    m_viewportHeight = viewportHeight;
    m_newestHeight = newestHeight;
    // A list that grows may reach the newest message by itself.
    m_keepScroll = m_keepScroll && m_scrollValue + 1 <= newest();
    if (!m_keepScroll) lines()->arrival.begin();
    keepAtBottom();
}

void ChatDGS::onChatMessagesUpdated()
{
    Scheduler::nextFrame(this, [this] { keepAtBottom(); });
}

void ChatDGS::keepAtBottom()
{
    if (m_keepScroll || m_isScrolling) return;
    setScrollValue(m_isPlaced ? std::clamp(m_scrollValue, newest(), bottom()) : newest());
}

void ChatDGS::dragEnded(double position)
{
    // It has been opened anew since then.
    if (!std::exchange(m_isScrolling, false)) return;
    m_isPlaced = true;
    setScrollValue(position);
}

void ChatDGS::wheelTurned(double steps)
{
    m_isPlaced = true;
    setScrollValue(std::clamp(m_scrollValue - steps * WheelStep, 0.0, bottom()));
}

void ChatDGS::seen(int index)
{
    // Below a long word there may be no room for them.
    while (row(index + 1).kind == "system")
        ++index;
    if (chat() && index >= 0 && index < messages()->count()) chat()->setRead(messages()->all()[index]);
}

}
