#include "account/cashier/chiplotrenderer.h"

#include "base/stringutil.h"
#include "settings/texts/res.h"

namespace mj {

QString ChipLotRenderer::icon() const
{
    if (!data()) return {};
    return isConvertEntry() ? "convertCoins" : data()->type == Lot2SellType::COIN ? "gcLot" : "dcLot";
}

QString ChipLotRenderer::quantity() const
{
    if (!data()) return {};
    if (isConvertEntry()) return Res::getValue("Lobby.Cashier.ConvertPage.btnConvert");
    return QString::number(qRound64(data()->quantity * data()->quantityBonus));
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
