/*
 * Keeps the player's messages and the one that he has opened. Data comes in through setMessages()
 * and listFailed(), tipSelected() switches between list and details, and other taps leave as
 * actions. The open message has its own shared pointer, so a new list doesn't take it away.
 */
#include "lobby/tips/viewtips.h"

#include "settings/texts/formatterslib.h"

namespace mj {

static QVariantMap tipRow(const UserMessageDTO& message)
{
    static const QHash<int, QString> icons{
        {1, "assets.dpi640.iconTipT"}, {2, "assets.dpi640.iconTipC"}, {20, "assets.dpi640.iconTipA"}};
    const QString date =
        message.CreatedAt.isValid() ? FormattersLib::dateFormatter().format(message.CreatedAt) : QString();
    // An Icon outside the table, such as 3, gives an empty name.
    return {{"text", message.Message}, {"date", date}, {"icon", icons.value(message.Icon)}};
}

ViewTips::ViewTips(View* parent)
    : ViewExt(parent)
{
    setState("normal");
}

void ViewTips::setMessages(const QList<std::shared_ptr<UserMessageDTO>>& messages)
{
    m_messages = messages;
    // rows() dereferences each entry, and its indices must match those of tipSelected().
    m_messages.removeAll(nullptr);
    m_listState.show(m_messages.size());
    Q_EMIT messagesChanged();
}

void ViewTips::listFailed()
{
    m_listState.fail();
    Q_EMIT messagesChanged();
}

QVariantList ViewTips::rows() const
{
    QVariantList rows;
    for (const auto& message : m_messages)
        rows << tipRow(*message);
    return rows;
}

QVariantMap ViewTips::details() const
{
    return m_selectedTip ? tipRow(*m_selectedTip) : tipRow(UserMessageDTO());
}

void ViewTips::tipSelected(int index)
{
    // For -1 or an index past the end this is null, which leads back to the list.
    m_selectedTip = m_messages.value(index);
    const QString address = m_selectedTip ? m_selectedTip->ImageUrl : QString();
    m_picture->load(address);
    setState(!m_selectedTip ? "normal" : address.isEmpty() ? "detailsText" : "detailsImage");
    // A second tap on "back" was meant for the text that has gone.
    arrival.begin();
    Q_EMIT selectedTipUpdated();
}

void ViewTips::back()
{
    m_selectedTip ? tipSelected(-1) : act(CLOSE);
}

void ViewTips::pictureTapped()
{
    const QString action = m_selectedTip ? m_selectedTip->ActionUrl : QString(), link = "url:";
    // An action "url:abc" is sent as a link to "abc", while "abc" alone goes out as ACTION_CLICK.
    if (action.startsWith(link))
        act(LINK_CLICK, action.mid(link.size()));
    else if (!action.isEmpty())
        act(ACTION_CLICK, action);
}

void ViewTips::retry()
{
    // With a message open, the list is left as it is.
    if (m_selectedTip) return m_picture->load(m_selectedTip->ImageUrl);
    m_listState.retry();
    Q_EMIT messagesChanged();
    act(REFRESH);
}

}
