/*
 * Stands a list of options above or below the rectangle given to openAt() and closes with the
 * option chosen. The place is worked out anew when the side changes or the skin reports its size,
 * but only while there is an owner.
 */
#include "gamescreen/actions/olpopupmenu.h"

namespace mj {

OLPopupMenu::OLPopupMenu(View* parent)
    : PopupView(parent)
{
    setCentered(false);
}

void OLPopupMenu::setDataProvider(const QList<MenuOption>& items)
{
    m_items = items;
    Q_EMIT itemsChanged();
}

QStringList OLPopupMenu::labels() const
{
    QStringList labels;
    for (const MenuOption& item : m_items)
        labels << item.label;
    return labels;
}

void OLPopupMenu::setMenuPosition(const QString& position)
{
    m_isAbove = position == "above";
    follow();
}

void OLPopupMenu::openAt(View* owner, const QRectF& bounds)
{
    m_bounds = bounds;
    open(owner);
    follow();
}

void OLPopupMenu::follow()
{
    // Above, the menu's own height counts: with a top of 300 and a height of 120 it stands at 300
    // - 120 - 2 = 178.
    if (owner()) place(m_bounds.x(), m_isAbove ? m_bounds.top() - height() - 2 : m_bounds.bottom());
}

void OLPopupMenu::choose(int index)
{
    if (index >= 0 && index < m_items.size()) close(true, QVariant::fromValue(m_items[index]));
}

}
