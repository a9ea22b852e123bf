/*
 * Keeps the waiting flag for QML and turns links into actions: "event:showTerms" is sent as
 * "showTerms".
 */
#include "lobby/popups/submitterms.h"

namespace mj {

void SubmitTerms::setWaiting(bool waiting)
{
    if (m_isWaiting == waiting) return;
    m_isWaiting = waiting;
    Q_EMIT waitingChanged();
}

void SubmitTerms::linkClicked(const QString& target)
{
    const QString scheme = "event:";
    if (target.startsWith(scheme)) actUp(target.mid(scheme.size()));
}

}
