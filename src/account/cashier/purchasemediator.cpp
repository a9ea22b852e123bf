#include "account/cashier/purchasemediator.h"

#include "base/scheduler.h"
#include "base/stringutil.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "models/requests/qelerrormessage.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

/// Short: on a phone the toast lies over the new balance.
constexpr int PurchaseToastMs = 2500;
/// The second tap of a double one must not buy again.
constexpr double RestMs = 1000;
/// The subject of the toast.
constexpr Name AboutPurchase{u"purchase"};

}

PurchaseMediator::PurchaseMediator()
    : Mediator(NAME)
{
    using namespace NotifConst;
    // The outcome of the last one would be taken for this one's.
    BubbleTip::closeAbout(AboutPurchase);
    on(MODEL::USER::PURCHASE_CHIPS_SUCCESS, [this] { succeeded("Lobby.Cashier.ConvertPage.Converted"); });
    on(MODEL::USER::BUY_ITEMS_SUCCESS, [this] { succeeded("Lobby.Cashier.BuyGameItems.Bought"); });
    for (const char* purchase : {"purchaseChips", "BuyItems"})
        on(MODEL::CALL_FAILED, {UserProxy::NAME, purchase},
           [this](const FailedCall& call) { call.refusal ? refused(*call.refusal) : unanswered(); });
}

void PurchaseMediator::succeeded(const char* textKey)
{
    end();
    notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
    BubbleTip::show(Res::getValue(textKey), PurchaseToastMs)->setSubject(AboutPurchase);
}

void PurchaseMediator::refused(double errorId)
{
    end();
    // Errors with a text of their own are told by the error log.
    if (Res::getValue("Error." + StringUtil::text(errorId)) == Res::UNDEF)
        ZAlert::show(Res::getValue("Lobby.Cashier.Refused"));
}

void PurchaseMediator::unanswered()
{
    end();
    notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
    ZAlert::show(Res::getValue("Lobby.Cashier.NoAnswer"));
}

void PurchaseMediator::end()
{
    Scheduler::after(this, RestMs, [this] {
        // No second purchase before the new balance is shown: the first may have been paid for.
        if (!need<UserProxy>()->isBalanceKnown()) return end();
        facade().dropMediator(NAME);
        Q_EMIT ended();
    });
}

}
