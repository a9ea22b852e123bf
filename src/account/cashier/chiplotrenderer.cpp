/*
 * Works out what a tile of chips or coins shows: its picture, amount, price and old price.
 * Everything is computed from data() when it is read, so a new lot needs no more than the
 * dataUpdated signal. A tile without a lot gives empty texts, and the way to the conversion shows
 * labels in place of amount and price.
 */
#include "account/cashier/chiplotrenderer.h"

#include "base/stringutil.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"

namespace mj {

QString ChipLotRenderer::icon() const
{
    if (!data()) return {};
    return isConvertEntry() ? "convertCoins" : data()->type == Lot2SellType::COIN ? "gcLot" : "dcLot";
}

QString ChipLotRenderer::picture() const
{
    if (!data() || isConvertEntry()) return icon();
    // Each price of either currency has a heap of its own.
    static constexpr std::pair<int, const char*> heaps[] = {{250, "7"}, {150, "6"}, {100, ""},
                                                            {50, "4"},  {10, "3"},  {5, "2"}};
    // The first step that the price reaches wins, so the list must run from high to low. A coin
    // lot of 60 dollars gives "gcLot4", one of 100 plain "gcLot", and one below 5 "gcLot1".
    for (const auto& [dollars, size] : heaps)
        if (data()->price >= dollars) return icon() + size;
    return icon() + "1";
}

QString ChipLotRenderer::quantity() const
{
    if (!data()) return {};
    if (isConvertEntry()) return Res::getValue("Lobby.Cashier.ConvertPage.btnConvert");
    return FormattersLib::chipsFormatter().format(double(qRound64(data()->quantity * data()->quantityBonus)));
}

QString ChipLotRenderer::priceLabel() const
{
    if (!data()) return {};
    if (isConvertEntry()) return Res::getValue("Lobby.Cashier.BuyCoins.Coins");
    // The factor is applied before the rounding: 9.99 at 0.8 is 7.992 dollars, shown as 799 cents.
    return money(cents(data()->price * data()->priceDiscount));
}

QString ChipLotRenderer::oldPriceLabel() const
{
    if (!data() || isConvertEntry()) return {};
    return StringUtil::replace2(Res::getValue("Lobby.Cashier.BuyCoins.Was"),
                                {{"%%value%%", money(cents(data()->price))}});
}

}
