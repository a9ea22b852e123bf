/*
 * Stands between a cashier screen and UserProxy: the screen's actions become calls, and the
 * notifications that answer them become updates of the screen. onViewAdded() opens the wished
 * page, shows what is known and asks for offers and a fresh account. Purchases all pass through
 * purchase(), which lets one run at a time and leaves a PurchaseMediator on the bus, so that a
 * screen opened later can still follow it.
 */
#include "account/cashier/cashierbasemediator.h"

#include "account/cashier/buygameitems.h"
#include "account/cashier/convertcoins.h"
#include "account/cashier/purchasemediator.h"
#include "base/mathutil.h"
#include "bus/applicationfacade.h"
#include "session/user/userproxy.h"
#include "settings/config/configenum.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

// Takes handlers with or without the notification's body. Nothing is handled while no screen is
// up, so they may use screen() unchecked. Topic and handler are captured by copy, as they are
// needed long after this call.
template <class Body, class Handler>
void CashierBaseMediator::onShown(const Topic<Body>& topic, Handler handler)
{
    onName(topic, [=, this](Notification& notification) {
        if (!screen()) return;
        if constexpr (std::is_invocable_v<Handler>)
            handler();
        else
            handler(notification.body(topic));
    });
}

CashierBaseMediator::CashierBaseMediator(const QString& name, const ScreenClass& screenClass,
                                         CashierRequest request)
    : ScreenMediator(name, screenClass)
    , m_request(std::move(request))
{
    using namespace NotifConst;
    onAction(ICashier::CHANGE_PAGE, [this](const QVariant& page) { changePage(page.toInt()); });
    // Choosing the same page again is enough: changePage() shows the waiting state and asks for
    // the items.
    onAction(BuyGameItems::RELOAD_ITEMS, [this] { changePage(MenuConst::Cashier::BUY_GAME_ITEMS); });
    onAction(ConvertCoins::CONVERT_COINS, &CashierBaseMediator::convertCoins);
    onAction(BuyGameItems::BUY_PACKAGE, &CashierBaseMediator::buyPackage);
    onAction(ICashier::OPEN_TERMS, [] { notify(SYSTEM::OPEN_PAGE, ConfigEnum::pages::TermsAndConditions); });
    onAction(ICashier::OPEN_PRIVACY_POLICY,
             [] { notify(SYSTEM::OPEN_PAGE, ConfigEnum::pages::PrivacyPolicy); });

    onShown(MODEL::USER::GET_PURCHASE_OFFER_SUCCESS,
            [this](const std::shared_ptr<OffersModel>& offers) { screen()->setOffersModel(offers); });
    onShown(MODEL::USER::GET_PURCHASE_OFFER_FAILED, [this] {
        // Drops a retry that is still pending, so that failures in a row do not pile up requests.
        // The wait doubles each time: after w come 2w and 4w.
        Scheduler::cancel(m_nextOffers);
        m_nextOffers = Scheduler::after(this, m_offersWaitMs, [] { userProxy().getPurchaseOffer(false); });
        m_offersWaitMs *= 2;
    });
    // showAccount() is true when coins, chips or membership differ from those last shown, so a
    // refresh that brings nothing new asks for no offers.
    onShown(MODEL::USER::USER_DATA_GET_SUCCESS, [this] {
        // What he has bought may have ended an offer.
        if (showAccount()) userProxy().getPurchaseOffer(false);
    });
    onShown(MODEL::USER::GET_ITEMS_SUCCESS,
            [this](const ModelList<GameItemModel>& items) { screen()->setAllGameItems(items); });
    onShown(MODEL::USER::GET_ITEMS_FAILED, [this] { screen()->failGameItems(); });
    onShown(MODEL::USER::MY_PROMOTIONS_GET_SUCCESS,
            [this](const ModelList<UserPromotionInfoModel>& all) { screen()->promotionsCollection = all; });
    // Cleared on success alone: after a failure the typed amount stays.
    onShown(MODEL::USER::PURCHASE_CHIPS_SUCCESS, [this] { screen()->clearConversion(); });
    // Needs no screen, so a failure is traced even after the player has left the cashier.
    on(MODEL::USER::PURCHASE_CHIPS_FAILED, [] { notify(SYSTEM::TRACE, "Purchase chips operation failed"); });
}

UserProxy& CashierBaseMediator::userProxy()
{
    return *need<UserProxy>();
}

// Null as long as the player is not known; callers must check.
std::shared_ptr<UserAccountModel> CashierBaseMediator::account()
{
    const auto player = userProxy().playerInfo();
    return player ? player->account() : nullptr;
}

bool CashierBaseMediator::showAccount()
{
    const auto mine = account();
    if (!mine) return false;
    screen()->setMyAccountModel(mine);
    screen()->setMembType(mine->memID());
    screen()->setMembEndDate(mine->memEndDate());
    // Remembers what was shown and compares it with the time before: chips going from 5000 to
    // 15000 give true, and the same 15000 once more gives false.
    const decltype(m_owned) owned(mine->coins(), mine->chips(), mine->memID(), mine->memEndDate());
    return std::exchange(m_owned, owned) != owned;
}

void CashierBaseMediator::activateGUI(const QVariant& request)
{
    // A body of another type yields a default request; without a subTab it changes nothing.
    const auto wish = request.value<CashierRequest>();
    if (wish.subTab.isEmpty()) return;
    // Kept even when no screen is up, so that onViewAdded() opens the wished page later.
    m_request = wish;
    if (screen()) changePage(toInt(wish.subTab.toDouble()));
}

void CashierBaseMediator::onViewAdded(ICashier& cashier)
{
    changePage(m_request.subTab.isEmpty() ? MenuConst::Cashier::GENERAL_INFO
                                          : toInt(m_request.subTab.toDouble()));
    cashier.initSecondaryTab = toInt(m_request.data.toDouble());
    cashier.cashMode = userProxy().partnerSettings().useCash();
    // Shows the account as far as it is known already; the refresh asked for below brings the
    // newer one through the handler for USER_DATA_GET_SUCCESS.
    showAccount();
    // A purchase may have outlived an earlier screen, and this one must then start out busy.
    followPurchase();
    userProxy().getPurchaseOffer(false);
    notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
}

// Needs a screen. Actions come from one, onViewAdded() has just got one, and activateGUI() checks
// first.
void CashierBaseMediator::changePage(int page)
{
    screen()->setSelectedPage(page);
    if (page == MenuConst::Cashier::BUY_GAME_ITEMS) {
        // The waiting state goes up before the request, so that it cannot cover an answer or a
        // failure.
        screen()->awaitGameItems();
        userProxy().GetAllItems();
    } else if (page == MenuConst::Cashier::PROMOTION_ACCOUNT) {
        userProxy().getMyPromotion();
    }
}

void CashierBaseMediator::convertCoins(const QVariant& typed)
{
    // An amount that comes to 0 whole coins sends nothing and starts no purchase.
    if (const int coins = ConvertCoins::wholeCoins(typed.toDouble()))
        purchase([=] { userProxy().purchaseChips(coins); });
}

void CashierBaseMediator::buyPackage(const QVariant& pack)
{
    const QVariantMap ids = pack.toMap();
    // Capturing by reference works because purchase() calls this before it returns and does not
    // keep it.
    purchase([&] { userProxy().BuyItems(ids["itemId"].toInt(), ids["packageId"].toInt()); });
}

void CashierBaseMediator::purchase(const std::function<void()>& send)
{
    // While one purchase runs, a second is dropped without a message, whichever kind it is.
    if (facade().hasMediator(PurchaseMediator::NAME)) return;
    // No outcome comes before the call has returned, and one that throws leaves nothing to wait for.
    send();
    facade().addMediator(std::make_shared<PurchaseMediator>());
    followPurchase();
}

void CashierBaseMediator::followPurchase()
{
    const auto running = facade().getMediator<PurchaseMediator>();
    if (!running) return;
    ICashier* cashier = screen();
    cashier->setBusy(true);
    // The screen is the context of the connection, which therefore ends with it, and the lambda
    // cannot touch a screen that is gone.
    connect(running.get(), &PurchaseMediator::ended, cashier, [cashier] { cashier->setBusy(false); });
}

}
