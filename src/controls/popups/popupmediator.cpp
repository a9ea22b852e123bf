/*
 * Ties a popup to its mediator in both directions. When the popup closes, the mediator asks to be
 * removed; when the mediator is dropped, onLeaving() runs first and letGo() then closes the popup.
 */
#include "controls/popups/popupmediator.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "models/requests/popuprequests.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

PopupMediatorBase::PopupMediatorBase(const QString& name, View* host, std::shared_ptr<PopupView> popup,
                                     Opening opening)
    : ViewMediator(name, host)
    , m_popup(std::move(popup))
{
    hearActions(*m_popup);
    m_popup->listen(PopUpEvent::CLOSE, this, [this](Event&) { closePopup(); });
    if (opening == Opening::Now) openPopup();
}

/// A mediator whose constructor throws is never dropped.
PopupMediatorBase::~PopupMediatorBase()
{
    // After onDropped() this is the second call, so letGo() must bear repeating.
    letGo();
}

void PopupMediatorBase::onDropped()
{
    guarded(name(), "onLeaving()", [this] { onLeaving(); });
    letGo();
}

void PopupMediatorBase::openPopup(bool isModal)
{
    m_popup->open(view<View>(), isModal);
    if (auto* panel = qobject_cast<MPanel*>(m_popup.get())) panel->centerPopup();
}

void PopupMediatorBase::closePopup() const
{
    notify(NotifConst::COMMAND::REMOVE_POPUP, {name()});
}

void PopupMediatorBase::letGo()
{
    Scheduler::cancelAll(this);
    // Done before close(), whose CLOSE event would otherwise ask for the removal again.
    m_popup->unlisten(this);
    m_popup->disconnect(this);
    guarded(name(), "destroy()", [this] { m_popup->close(); });
}

}
