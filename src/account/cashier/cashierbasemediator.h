#pragma once

#include "account/cashier/icashier.h"
#include "base/scheduler.h"
#include "controls/screens/screenmediator.h"
#include "models/requests/popuprequests.h"

namespace mj {

class UserProxy;

/// Asks the server for what the cashier's pages show, converts coins and buys packs.
class CashierBaseMediator : public ScreenMediator<ICashier>
{
public:
    /// Turns to the page that a CashierRequest names.
    void activateGUI(const QVariant& request);

protected:
    CashierBaseMediator(const QString& name, const ScreenClass& screen, CashierRequest request);

    void onViewAdded(ICashier& cashier) override;
    /// One of MenuConst::Cashier.
    void changePage(int page);
    static std::shared_ptr<UserAccountModel> account();

private:
    static UserProxy& userProxy();
    /// Whether what he owns has changed since it was shown last.
    bool showAccount();
    /// Answers a notification while there is a screen to show it on.
    template <class Body, class Handler>
    void onShown(const Topic<Body>& topic, Handler handler);

    void convertCoins(const QVariant& typed);
    void buyPackage(const QVariant& pack);
    /// Does nothing while another purchase is under way.
    void purchase(const std::function<void()>& send);
    void followPurchase();

    CashierRequest m_request;
    /// Coins, chips, membership and its end.
    std::tuple<int, int, int, QDateTime> m_owned;
    Scheduler::Id m_nextOffers = 0;
    /// Until it asks again. A shop that can't be reached is asked ever more rarely.
    double m_offersWaitMs = 5000;
};

}
