#pragma once

#include "bus/mediator.h"

namespace mj {

struct FailedCall;

/// On the bus while a conversion or the purchase of a pack is under way and for a second more, also when the
/// cashier has been left meanwhile. It tells the player how that ended, and has the account fetched wherever
/// it may have changed: the old balance would invite a second purchase.
class PurchaseMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.PurchaseMediator"};

    PurchaseMediator();

Q_SIGNALS:
    void ended();

private:
    void succeeded(const char* textKey);
    void refused(double errorId);
    void unanswered();
    void end();
};

}
