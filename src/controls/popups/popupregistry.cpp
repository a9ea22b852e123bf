/*
 * Keeps a table of popups by mediator name and opens one by building its mediator and registering
 * that with the facade. The open state is not stored here but asked of the facade.
 */
#include "controls/popups/popupregistry.h"

#include "base/failure.h"
#include "bus/applicationfacade.h"

namespace mj {

QHash<QString, PopupRegistry::Popup>& PopupRegistry::all()
{
    static QHash<QString, Popup> all;
    return all;
}

void PopupRegistry::add(const Popup& popup)
{
    // A second popup under the same name replaces the first.
    all().insert(popup.mediator, popup);
}

const PopupRegistry::Popup& PopupRegistry::find(const QString& mediator)
{
    const auto found = all().constFind(mediator);
    if (found == all().constEnd()) throw Failure("there is no popup " + mediator);
    return *found;
}

bool PopupRegistry::isOpen(const QString& mediator)
{
    return ApplicationFacade::getInstance().hasMediator(mediator);
}

void PopupRegistry::open(const QString& mediator, View* host, const QVariant& params)
{
    if (!isOpen(mediator)) ApplicationFacade::getInstance().addMediator(find(mediator).make(host, params));
}

void PopupRegistry::openOrActivate(const QString& mediator, View* host, const QVariant& params)
{
    // An unknown name throws here, before the facade is asked. An open popup without activate is
    // left as it is.
    const Popup& popup = find(mediator);
    const auto open = ApplicationFacade::getInstance().getMediator(mediator);
    if (!open)
        PopupRegistry::open(mediator, host, params);
    else if (popup.activate)
        popup.activate(*open, params);
}

}
