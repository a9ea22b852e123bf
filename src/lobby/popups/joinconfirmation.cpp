#include "lobby/popups/joinconfirmation.h"

#include "settings/vocabulary/events.h"

namespace mj {

void JoinConfirmation::setLines(const QString& balance, const QString& fee)
{
    lblLine0 = balance;
    lblLine1 = fee;
    Q_EMIT changed();
}

void JoinConfirmation::click(const QString& action)
{
    dispatch(EventExt(EventExt::CLICK, QVariantMap{{"action", action}}));
}

}
