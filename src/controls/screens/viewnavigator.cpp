/*
 * Swaps screens in steps: pushView makes the new one on a later frame, show moves the active one
 * to the leaving slot, and endFade empties that slot, by timer or early.
 */
#include "controls/screens/viewnavigator.h"

#include "base/scheduler.h"

namespace mj {

void ViewNavigator::pushView(const ViewFactory& factory)
{
    Q_EMIT screenWanted();
    Scheduler::nextFrame(this, [this, factory] {
        auto* view = qobject_cast<ViewExt*>(factory());
        if (!view) return;
        view->setParent(this);
        show(view);
        dispatch(Event(ELEMENT_ADDED));
    });
}

void ViewNavigator::popView()
{
    if (m_active) show(nullptr);
}

void ViewNavigator::show(ViewExt* view)
{
    // There is just one leaving slot, so a fade that still runs is finished before the slot is
    // filled again.
    endFade();
    m_leaving = m_active;
    m_active = view;
    m_isSecondActive = !m_isSecondActive;
    if (m_leaving) {
        m_leaving->setEnabled(false);
        m_fade = Scheduler::after(this, fadeTime(), [this] { endFade(); });
    }
    Q_EMIT activeViewChanged();
    // The skin has been built by now, which may have taken longer than the eye needs.
    if (view) view->arrival.begin();
}

void ViewNavigator::endFade()
{
    Scheduler::cancel(std::exchange(m_fade, 0));
    const QPointer<ViewExt> left = m_leaving;
    m_leaving = nullptr;
    if (!left) return;
    Q_EMIT activeViewChanged();
    left->leaveStage();
}

}
