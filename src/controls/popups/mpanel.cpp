/*
 * Holds a dialog panel's title and close button, and signals when they change.
 */
#include "controls/popups/mpanel.h"

#include "base/scheduler.h"
#include "base/stringutil.h"

namespace mj {

void MPanel::setTitle(const QString& title)
{
    if (sameText(m_title, title)) return;
    m_title = title;
    dispatch(Event(TITLE_UPDATED));
    Q_EMIT titleChanged();
}

void MPanel::setShowCloseButton(bool show)
{
    if (m_showCloseButton == show) return;
    m_showCloseButton = show;
    Q_EMIT showCloseButtonChanged();
}

void MPanel::centerPopup()
{
    Scheduler::nextFrame(this, [this] { setCentered(true); });
}

void MPanel::closeButtonClicked()
{
    // Listeners to the closing may delete the panel, so the pointer is checked before this object
    // is used again.
    const QPointer<MPanel> self(this);
    close(true, QVariantMap{{"action", "close"}});
    if (self) dispatch(Event(CLOSE_CLICKED));
}

}
