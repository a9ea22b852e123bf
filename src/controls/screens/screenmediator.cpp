/*
 * Ties a mediator to its screen's view: it requests the view on construction, adopts it when it is
 * added, and releases it when dropped.
 */
#include "controls/screens/screenmediator.h"

#include "base/log.h"
#include "models/requests/changescreenlvo.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

namespace NAVIGATION = MConst::NAVIGATION;

ScreenMediatorBase::ScreenMediatorBase(const QString& name, const ScreenClass& screen)
    : ViewMediator(name)
{
    on(NAVIGATION::VIEW_ADDED, [this, type = screen.type](View* added) {
        // Views of other classes are announced here too and must be passed over.
        if (!type->cast(added)) return;
        // When the screen was asked for twice in one frame, two views come; the later one is seen.
        letGo();
        setView(added);
        hearActions(*added);
        viewAdded();
    });
    notify(NAVIGATION::ADD_VIEW, screen.make);
}

void ScreenMediatorBase::onDropped()
{
    // onLeaving() comes first because it may still use the view, which letGo() takes away.
    guarded(name(), "onLeaving()", [this] { onLeaving(); });
    letGo();
}

void ScreenMediatorBase::changeScreen(const QString& screen, const QVariant& data)
{
    notify(NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{screen, data});
}

void ScreenMediatorBase::letGo()
{
    if (View* screen = view<View>()) {
        screen->unlisten(this);
        screen->disconnect(this);
    }
    setView(nullptr);
}

}
