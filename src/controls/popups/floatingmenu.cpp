/*
 * Takes a menu from its opening to its callback. choose() dispatches a RENDER_CLICK, whose
 * listener closes the popup with the item as its data. The CLOSE listener then hands that data to
 * the callback, or null if it is invalid.
 */
#include "controls/popups/floatingmenu.h"

#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/fmevent.h"
#include "settings/device/screencore.h"

#include <cmath>

namespace mj {

// The menu disposes of itself once closed, so the caller must not delete it.
FloatingMenu* FloatingMenu::create(const QList<FMItem>& items, const Callback& callback, double x, double y,
                                   const QString& styleName)
{
    auto* menu = new FloatingMenu;
    menu->setParent(MApplication::instance());
    menu->openIt(items, callback, x, y, styleName);
    return menu;
}

void FloatingMenu::openIt(const QList<FMItem>& items, const Callback& callback, double x, double y,
                          const QString& styleName)
{
    m_items = items;
    m_pressedX = x;
    m_pressedY = y;
    setStyleName(styleName);
    setCentered(false);
    listen<FMEvent>(FMEvent::RENDER_CLICK, this, [this](FMEvent& event) {
        event.stopPropagation();
        close(true, event.selectedItem ? QVariant::fromValue(*event.selectedItem) : QVariant());
    });
    listen<PopUpEvent>(PopUpEvent::CLOSE, this, [this, callback](PopUpEvent& event) {
        // The choice is copied, since the event need not live until the next frame.
        Scheduler::nextFrame(this, [this, callback, choice = event.data()] {
            dispose();
            // The item is local to this call; a callback that needs it longer must copy it.
            const auto item = choice.value<FMItem>();
            if (callback) callback(choice.isValid() ? &item : nullptr, *this);
        });
    });
    open(MApplication::instance());
}

void FloatingMenu::choose(int index)
{
    if (index >= 0 && index < m_items.size())
        dispatch(FMEvent(FMEvent::RENDER_CLICK, m_items[index], true, true));
}

void FloatingMenu::sizeReported()
{
    const double screenWidth = ScreenCore::fullScreenWidth(), screenHeight = ScreenCore::fullScreenHeight();
    // One NaN coordinate is enough to ignore both.
    const bool isPlaced = !std::isnan(m_pressedX) && !std::isnan(m_pressedY);
    const double x = isPlaced ? m_pressedX : screenWidth / 3 - width() / 2;
    const double y = isPlaced ? m_pressedY : screenHeight / 2 - height() / 2;
    // On a screen 800 wide, a menu of 200 pressed at 700 moves to 600. One wider than the screen
    // starts at 0.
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
