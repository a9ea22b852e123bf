/*
 * Maps mediator names to the functions that build and activate popups, and opens a popup by
 * registering what its function makes with the ApplicationFacade. The table is filled from the
 * built-in list on first use. It holds no record of what is open; that is asked of the facade by
 * the same name, so a mediator must be registered under the name of its entry.
 */
#include "shell/popups/popupregistry.h"

#include "base/failure.h"
#include "bus/applicationfacade.h"
#include "controls/frame/view.h"
#include "lobby/popups/joinconfirmationmediator.h"
#include "lobby/popups/notenoughmediator.h"
#include "lobby/popups/returntogamemediator.h"
#include "lobby/popups/submittermsmediator.h"

namespace mj {

namespace {

using Popup = PopupRegistry::Popup;

/// A popup mediator is built from its host and the request's parameters.
template <class M>
Popup popup()
{
    Popup popup{M::NAME, [](View* host, const QVariant& params) -> std::shared_ptr<Mediator> {
                    return std::make_shared<M>(host, params);
                }};
    // Only a mediator whose activateGUI() accepts the parameters gets this function. For the
    // others it stays empty, and openOrActivate() leaves the open popup alone.
    if constexpr (requires(M & open, const QVariant& params) { open.activateGUI(params); })
        popup.activate = [](Mediator& open, const QVariant& params) {
            // The cast relies on the mediator registered under M::NAME being an M.
            static_cast<M&>(open).activateGUI(params);
        };
    return popup;
}

// all() copies this list once, on its first call, so that call must come after this file's static
// initialisation.
const std::initializer_list<Popup> popups{
    popup<SubmitTermsMediator>(),
    popup<NotEnoughMediator>(),
    popup<JoinConfirmationMediator>(),
    popup<ReturnToGameMediator>(),
};

}

QHash<QString, Popup>& PopupRegistry::all()
{
    static QHash<QString, Popup> all = [] {
        QHash<QString, Popup> all;
        for (const Popup& popup : popups)
            all.insert(popup.mediator, popup);
        return all;
    }();
    return all;
}

void PopupRegistry::add(const Popup& popup)
{
    // An entry of the same name is replaced. References from find() shouldn't be kept across this
    // call, as the hash may move its entries.
    all().insert(popup.mediator, popup);
}

const Popup& PopupRegistry::find(const QString& mediator)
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
    // Looked up before the facade is asked, so an unknown name throws in either case.
    const Popup& popup = find(mediator);
    const auto open = ApplicationFacade::getInstance().getMediator(mediator);
    if (!open)
        PopupRegistry::open(mediator, host, params);
    else if (popup.activate)
        popup.activate(*open, params);
}

}
