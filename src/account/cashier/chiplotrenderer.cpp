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
    const double dollars = data()->price;
    return icon() + (dollars < 5 ? "1" : dollars < 10 ? "2" : dollars < 50 ? "3" : dollars < 100 ? "4" : "");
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
    return money(cents(data()->price * data()->priceDiscount));
}

QString ChipLotRenderer::oldPriceLabel() const
{
    if (!data() || isConvertEntry()) return {};
    return StringUtil::replace2(Res::getValue("Lobby.Cashier.BuyCoins.Was"),
                                {{"%%value%%", money(cents(data()->price))}});
}

}
