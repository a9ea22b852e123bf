#include "lobby/popups/submitterms.h"

#include "settings/vocabulary/events.h"

namespace mj {

void SubmitTerms::setWaiting(bool waiting)
{
    if (m_isWaiting == waiting) return;
    m_isWaiting = waiting;
    Q_EMIT waitingChanged();
}

void SubmitTerms::agree()
{
    dispatch(ActionEvent(ActionEvent::ACTION, "agree"));
}

void SubmitTerms::decline()
{
    dispatch(ActionEvent(ActionEvent::ACTION, "decline"));
}

void SubmitTerms::linkClicked(const QString& target)
{
    const QString scheme = "event:";
    if (target.startsWith(scheme))
        dispatch(ActionEvent(ActionEvent::ACTION, target.mid(scheme.size()), {}, true, true));
}

}
