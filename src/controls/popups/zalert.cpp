/*
 * Shows message boxes and passes the flag of the pressed button to a callback. show() sets up
 * text, buttons, kind and lifetime before it opens the alert, since these decide how it behaves at
 * a table. Both a button and the timer end in remove(), but only buttonPressed() calls the
 * callback. Once closed and faded out, the alert disposes of itself.
 */
#include "controls/popups/zalert.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "settings/device/screencore.h"

namespace mj {

ZAlert* ZAlert::show(const QString& message, const QString& title, unsigned flags, Callback callback,
                     const QStringList& labels, bool modal, bool autoClose)
{
    // What is said again while it still stands there would only bury the screen: others can have it said
    // often.
    if (flags == OK && !callback && !modal && !autoClose)
        for (ZAlert* told : openAlerts())
            if (told->m_message == message && told->title() == title && !told->m_autoClose) return told;
    auto* alert = new ZAlert;
    alert->setParent(MApplication::instance());
    alert->listen(PopUpEvent::CLOSE, alert, [alert](Event&) { alert->dispose(); });
    alert->setAutoClose(autoClose);
    alert->m_callback = std::move(callback);
    if (!title.isNull()) alert->setTitle(title);
    alert->setMessage(message);
    alert->showButtons(flags, labels);
    // Two buttons make a question even when the caller didn't ask for a modal alert.
    const bool asks = modal || alert->m_buttons.size() > 1;
    alert->setKind(asks ? PopupKind::Asks : PopupKind::Tells);
    // What was told is to be read, wherever the player is by then.
    alert->setUntil(asks ? Until::Screen : Until::Answered);
    // The modal flag here follows autoClose, not the parameter modal: a plain message dims the
    // lobby, but as PopupKind::Tells it only stands aside at a table.
    alert->open(MApplication::instance()->alertContainer(), !autoClose);
    alert->centerPopup();
    return alert;
}

void ZAlert::removeAll()
{
    const auto alerts = openAlerts();
    for (ZAlert* alert : alerts)
        alert->remove();
}

QList<ZAlert*> ZAlert::openAlerts()
{
    QList<ZAlert*> alerts;
    // Prepending reverses the order of the open popups.
    for (PopupView* popup : MApplication::openPopups())
        if (auto* alert = qobject_cast<ZAlert*>(popup)) alerts.prepend(alert);
    return alerts;
}

void ZAlert::showButtons(unsigned flags, const QStringList& labels)
{
    const QString defaults[] = {YesLabel, NoLabel, OkLabel, CancelLabel};
    for (int slot = 0; slot < 4; ++slot) {
        // Each slot is one bit of the flags. With flags 5, slots 0 and 2 give Yes and OK, and OK
        // takes its label from labels[2] although it is the second button.
        if (!(flags & (1u << slot))) continue;
        const QString own = labels.value(slot);
        m_buttons.append(QVariantMap{{"flag", 1u << slot}, {"label", own.isEmpty() ? defaults[slot] : own}});
    }
    Q_EMIT buttonsChanged();
}

void ZAlert::setLit(int flag)
{
    m_lit = flag;
    Q_EMIT buttonsChanged();
}

void ZAlert::setAutoClose(bool autoClose)
{
    m_autoClose = autoClose;
    if (!autoClose) return;
    // Setting it again restarts the wait, so no earlier call closes the alert too soon.
    Scheduler::cancel(m_closeCall);
    m_closeCall = Scheduler::after(this, AUTOCLOSE_DELAY * 1000, [this] { remove(); });
}

void ZAlert::setMessage(const QString& message)
{
    if (m_message == message) return;
    m_message = message;
    Q_EMIT messageChanged();
}

double ZAlert::maxWidth() const
{
    return 0.92 * ScreenCore::fullScreenWidth();
}

// With a single button the back key counts as pressing it, so the callback runs; otherwise the
// alert closes without an answer.
bool ZAlert::backKeyHandler()
{
    // There is no other answer than to have read it.
    m_buttons.size() == 1 ? buttonPressed(m_buttons[0].toMap()["flag"].toUInt()) : remove();
    return true;
}

void ZAlert::buttonPressed(unsigned flag)
{
    // While it fades out, it answers no more.
    if (!isOpen()) return;
    // The callback may delete the alert, so only the guarded pointer tells whether it can still be
    // closed. The local copy of the callback outlives the alert too.
    const QPointer<ZAlert> self(this);
    if (const auto callback = m_callback)
        guarded("ZAlert", "callback", [&] { callback(ZAlertEvent(ZAlertEvent::SUBMIT, flag, {}, this)); });
    if (self) remove();
}

}
