/*
 * Builds an alert from message, buttons and callback, opens it over the application and disposes
 * of it after its answer. A pressed button travels as the result of close() through the CLOSE
 * event to the callback. The alert owns itself from create() on, so the returned pointer holds
 * only until the frame after closing.
 */
#include "controls/popups/simplealert.h"

#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "settings/device/screencore.h"

namespace mj {

SimpleAlertButton SimpleAlertButton::OK{"OK"};

SimpleAlert* SimpleAlert::create(const QString& message, const QString& title, bool modal,
                                 QList<SimpleAlertButton> buttons, const Callback& callback,
                                 std::optional<QPointF> at, const QString& styleName)
{
    auto* alert = new SimpleAlert;
    alert->setParent(MApplication::instance());
    alert->message = message;
    alert->title = title;
    alert->buttons = buttons.isEmpty() ? QList{SimpleAlertButton::OK} : std::move(buttons);
    alert->setStyleName(styleName);
    if (at) {
        alert->setCentered(false);
        alert->place(at->x(), at->y());
    }
    alert->listen<PopUpEvent>(PopUpEvent::CLOSE, alert, [alert, callback](PopUpEvent& event) {
        Scheduler::nextFrame(alert, [alert, callback, result = event.data()] {
            // Closed without a button, as by a click outside, the callback gets an invalid
            // QVariant.
            if (callback) callback(result);
            alert->dispose();
        });
    });
    alert->open(MApplication::instance(), modal);
    return alert;
}

void SimpleAlert::setLABEL_OK(const QString& label)
{
    // The label also becomes the button's data. Alerts made earlier keep their own copy of the old
    // button.
    SimpleAlertButton::OK = SimpleAlertButton(label);
}

void SimpleAlert::buttonPressed(int index)
{
    // An index outside the list is ignored, and the alert stays open.
    if (index >= 0 && index < buttons.size()) close(true, QVariant::fromValue(buttons[index]));
}

void SimpleAlert::clickedOutside()
{
    if (closeOnClickOutside) close();
}

QVariantList SimpleAlert::buttonList() const
{
    QVariantList list;
    for (const SimpleAlertButton& button : buttons)
        list.append(QVariant::fromValue(button));
    return list;
}

double SimpleAlert::maxWidth() const
{
    return 0.8 * ScreenCore::fullScreenWidth();
}

}
