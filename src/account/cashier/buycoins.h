#pragma once

#include "account/cashier/buychips.h"

namespace mj {

/// The cashier's page of coins.
class BuyCoins : public mj::BuyChips
{
    Q_OBJECT
    QML_ELEMENT
public:
    explicit BuyCoins(View* parent = nullptr);

protected:
    void updateLots() override;
};

}
