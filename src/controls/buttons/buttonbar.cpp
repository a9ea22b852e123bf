/*
 * Builds a button for each item and keeps the selection among them. Taps and code both end in
 * setSelectedIndex(), which updates the buttons and books VALUE_COMMIT.
 */
#include "controls/buttons/buttonbar.h"

namespace mj {

ButtonBarButton::ButtonBarButton(QVariantMap item, View* bar)
    : View(bar)
    , m_item(std::move(item))
{
}

void ButtonBarButton::setSelected(bool selected)
{
    if (std::exchange(m_selected, selected) != selected) Q_EMIT selectedChanged();
}

void ButtonBar::setDataProvider(const QVariantList& items)
{
    // Done while the old buttons are still listed, so that no stale index is left pointing into
    // the new row.
    setSelectedIndex(-1);
    const auto before = std::exchange(m_buttons, {});
    for (const QVariant& item : items)
        m_buttons << makeButton(item.toMap(), count(), int(items.size()));
    Q_EMIT buttonsChanged();
    for (ButtonBarButton* gone : before)
        gone->dispose();
}

void ButtonBar::setSelectedIndex(int index)
{
    if (!button(index)) index = -1;
    if (std::exchange(m_selectedIndex, index) == index) return;
    for (int i = 0; i < count(); ++i)
        m_buttons[i]->setSelected(i == index);
    // Cancelling the earlier booking leaves one event per frame; going from 0 to 1 and back to 0
    // still raises it.
    Scheduler::cancel(m_commit);
    m_commit = Scheduler::nextFrame(this, [this] { dispatch(Event(VALUE_COMMIT)); });
}

QVariantMap ButtonBar::selectedItem() const
{
    return m_selectedIndex < 0 ? QVariantMap() : m_buttons[m_selectedIndex]->item();
}

void ButtonBar::tapped(int index)
{
    if (isEnabled() && button(index) && button(index)->isEnabled()) setSelectedIndex(index);
}

}
