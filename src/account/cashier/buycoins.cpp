/*
 * Sells coins on the chips page's grid, replacing the chips that the base constructor laid out.
 */
#include "account/cashier/buycoins.h"

namespace mj {

constexpr int CoinsPerDollar = 100;

BuyCoins::BuyCoins(View* parent)
    : BuyChips(parent)
{
    BuyCoins::updateLots();
}

void BuyCoins::updateLots()
{
    setLots(lotsOf(Lot2SellType::COIN, CoinsPerDollar, {2, 5, 10, 50, 100, 150}));
}

}
