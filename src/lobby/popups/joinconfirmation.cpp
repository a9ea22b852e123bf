#include "lobby/popups/joinconfirmation.h"

namespace mj {

void JoinConfirmation::setLines(const QString& balance, const QString& fee)
{
    lblLine0 = balance;
    lblLine1 = fee;
    Q_EMIT changed();
}

}
