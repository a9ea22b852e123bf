#include "controls/popups/floatingmenu.h"

#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "settings/device/screencore.h"

#include <cmath>

namespace mj {

FloatingMenu* FloatingMenu::create(const QList<FMItem>& items, const Callback& callback, double x, double y,
                                   const QString& styleName)
{
    auto* menu = new FloatingMenu;
    menu->setParent(MApplication::instance());
    menu->m_items = items;
    menu->m_pressedX = x;
    menu->m_pressedY = y;
    menu->setStyleName(styleName);
    menu->setCentered(false);
    menu->listen<PopUpEvent>(PopUpEvent::CLOSE, menu, [menu, callback](PopUpEvent& event) {
        const int chosen = event.commit() ? event.data().toInt() : -1;
        Scheduler::nextFrame(menu, [menu, callback, chosen] {
            menu->dispose();
            if (callback) callback(chosen < 0 ? nullptr : &menu->m_items[chosen], *menu);
        });
    });
    menu->open(MApplication::instance());
    return menu;
}

void FloatingMenu::choose(int index)
{
    if (index >= 0 && index < m_items.size()) close(true, index);
}

void FloatingMenu::sizeReported()
{
    const double screenWidth = ScreenCore::screenWidth(), screenHeight = ScreenCore::screenHeight();
    const bool isPlaced = !std::isnan(m_pressedX) && !std::isnan(m_pressedY);
    const double x = isPlaced ? m_pressedX : screenWidth / 3 - width() / 2;
    const double y = isPlaced ? m_pressedY : screenHeight / 2 - height() / 2;
    place(std::max(0.0, std::min(x, screenWidth - width())),
          std::max(0.0, std::min(y, screenHeight - height())));
}

QVariantList FloatingMenu::dataProvider() const
{
    QVariantList list;
    for (const FMItem& item : m_items)
        list.append(QVariant::fromValue(item));
    return list;
}

}
