/*
 * Turns choices on the cashier's screen into page changes, trace uploads and payments in the
 * browser. The constructor registers the handlers; the two that sell something unpack the chosen
 * lot, build the query for the service's page and hand both to payInBrowser(). That method drops a
 * quick second tap, asks first when a VIP picks Premium, and then sends OPEN_PAGE.
 */
#include "account/cashier/cashiermediator.h"

#include "account/cashier/cashiermobile.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "controls/popups/zalert.h"
#include "models/requests/uploadtracerequest.h"
#include "models/user/useraccountmodel.h"
#include "settings/config/configenum.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

int membershipOf(const Lot2SellVO& lot)
{
    using namespace Enum::Membership;
    // Both tests look for words in subType, so a lot that names neither Vip nor Yearly comes out
    // as PremiumMonthly.
    if (lot.isVip()) return lot.isYearly() ? VipYearly : VipMonthly;
    return lot.isYearly() ? PremiumYearly : PremiumMonthly;
}

/// Two taps within this time are one.
constexpr double DoubleTapMs = 1000;

}

void CashierMediator::payInBrowser(const Lot2SellVO& lot, const QString& page, const QString& query)
{
    if (Scheduler::isPending(m_justChosen)) return;
    // The empty task serves as a timer: while it is pending, the line above turns further choices
    // away, those of other lots too, since one id covers them all.
    m_justChosen = Scheduler::after(this, DoubleTapMs, [] {});
    Log::debug(CashierMediator::NAME, "payInBrowser(): {0}", {lot.toString()});
    // Captured by value, because the answer to the alert may come after this call has returned and
    // its reference parameters are gone.
    const auto pay = [=] { notify(NotifConst::SYSTEM::OPEN_PAGE, page, query); };
    if (!isPremiumForVip(lot)) return pay();
    ZAlert::show(Res::getValue("Lobby.Cashier.SubscriptionPage.StillVip"), {}, ZAlert::YES | ZAlert::NO,
                 [pay](const ZAlertEvent& answer) {
                     if (answer.buttonClicked == ZAlert::YES) pay();
                 })
        ->setLit(ZAlert::NO);
}

bool CashierMediator::isPremiumForVip(const Lot2SellVO& lot)
{
    // Without an account there is nothing to compare with, so the result is false and the payment
    // goes on unasked.
    const auto mine = account();
    return lot.type == Lot2SellType::SUBSCRIPTION && !lot.isVip() && mine &&
           (mine->memID() == Enum::Membership::VipMonthly || mine->memID() == Enum::Membership::VipYearly);
}

CashierMediator::CashierMediator(View*, const QVariant& request)
    : CashierBaseMediator(NAME, screenClass<CashierMobile>(), request.value<CashierRequest>())
{
    onAction(CashierMobile::BACK, [] { changeScreen(MEnum::Screen::LOBBY); });
    onAction(CashierMobile::REPORT,
             [] { notify(NotifConst::COMMAND::UPLOAD_TRACE_INFO, {.param = "Cashier"}); });
    onAction(BuyChips::OPEN_CONVERT_COINS, [this] { changePage(MenuConst::Cashier::CONVERTATION); });
    // The page gets the list's quantity: what an offer adds is for the service to say.
    onAction(BuyChips::GET_CHIPS_N_COINS, [this](const QVariant& chosen) {
        const auto lot = chosen.value<Lot2SellVO>();
        payInBrowser(lot, ConfigEnum::pages::Buy,
                     QString("code=%1&amount=%2").arg(lot.type).arg(lot.quantity));
    });
    onAction(BuySubscription::GET_SUBSCRIPTION, [this](const QVariant& chosen) {
        const auto lot = chosen.value<Lot2SellVO>();
        payInBrowser(lot, ConfigEnum::pages::Subsription, QString("memType=%1").arg(membershipOf(lot)));
    });
}

}
