/*
 * Offers a list of items to the skin and closes with the chosen one's data.
 */
#include "gamescreen/actions/blmenu.h"

namespace mj {

BLMenu::BLMenu(View* parent)
    : PopupView(parent)
{
    setCentered(false);
}

void BLMenu::setDataProvider(const QList<ActMenuItem>& items)
{
    m_items.clear();
    for (const ActMenuItem& item : items)
        m_items << QVariant::fromValue(item);
    Q_EMIT itemsChanged();
}

void BLMenu::choose(int index)
{
    // An index outside the list closes the menu without a choice.
    if (index < 0 || index >= m_items.size()) return close();
    close(true, m_items[index].value<ActMenuItem>().data);
}

}
