#pragma once

#include "chat/views/chatui.h"

namespace mj {

/// A chat whose list stays at the newest message, unless the player has scrolled up or is dragging it, and
/// that knows what he has seen.
class ChatDGS : public mj::ChatUI
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double scrollValue READ scrollValue WRITE setScrollValue NOTIFY scrollIUpdated)
public:
    explicit ChatDGS(View* parent = nullptr);

    /// Where the list is asked to stand. The skin follows every write.
    double scrollValue() const { return m_scrollValue; }
    void setScrollValue(double value);

    // What the skin tells

    /// Goes to the newest message: the chat is another one, is shown anew, or the player has written.
    Q_INVOKABLE void opened();
    Q_INVOKABLE void measured(double contentHeight, double viewportHeight, double newestHeight = 0);
    /// A message has gone, and with it so much height above those in view.
    Q_INVOKABLE double keptPlace(double position, double goneHeight);
    Q_INVOKABLE void dragStarted() { m_isScrolling = true; }
    Q_INVOKABLE void dragEnded(double position);
    /// Up for positive steps.
    Q_INVOKABLE void wheelTurned(double steps);
    /// The newest message that is at least partly in view.
    Q_INVOKABLE void seen(int index);

Q_SIGNALS:
    void scrollIUpdated();

protected:
    void onChatMessagesUpdated() override;

private:
    double bottom() const { return std::max(0.0, m_contentHeight - m_viewportHeight); }
    /// The bottom, but not past the head of the newest message: that says who has written it.
    double newest() const
    {
        return std::max(0.0, m_contentHeight - std::max(m_viewportHeight, m_newestHeight));
    }
    void keepAtBottom();

    double m_contentHeight = 0;
    double m_viewportHeight = 0;
    double m_newestHeight = 0;
    double m_scrollValue = 0;
    bool m_isScrolling = false;
    /// The player has moved it: he may be reading the end of a long message.
    bool m_isPlaced = false;
    /// The player has scrolled up.
    bool m_keepScroll = false;
};

}
