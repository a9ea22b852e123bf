#pragma once

#include "account/cashier/cashierbasemediator.h"
#include "settings/vocabulary/popups.h"

namespace mj {

struct Lot2SellVO;

/// The cashier of phones and tablets. What costs money is paid for on the service's pages, in the browser.
class CashierMediator : public CashierBaseMediator
{
public:
    static constexpr Name NAME = PopupMediators::CASHIER;

    /// A screen change gives neither; CASHIER_SHOW gives the root view and its CashierRequest.
    explicit CashierMediator(View* host = nullptr, const QVariant& request = {});

private:
    void payInBrowser(const Lot2SellVO& lot, const QString& page, const QString& query);
    static bool isPremiumForVip(const Lot2SellVO& lot);

    quint64 m_justChosen = 0;
};

}
