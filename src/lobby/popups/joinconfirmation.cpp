/*
 * Takes both lines and the mark together, so the skin is notified once.
 */
#include "lobby/popups/joinconfirmation.h"

namespace mj {

void JoinConfirmation::setLines(const QString& balance, const QString& fee, bool isHighFee)
{
    lblLine0 = balance;
    lblLine1 = fee;
    isHigh = isHighFee;
    Q_EMIT changed();
}

}
