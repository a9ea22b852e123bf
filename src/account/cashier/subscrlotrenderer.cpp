/*
 * Prices a membership tile in whole cents and words its labels. priceValue() gives the price of
 * the lot's whole term, and savingsValue() sets a yearly one against twelve single months. On iOS
 * the yearly prices are fixed; elsewhere they follow from the list price and the percent off. Both
 * methods read data() unchecked, so the labels test it first.
 */
#include "account/cashier/subscrlotrenderer.h"

#include "settings/device/deviceinfo.h"
#include "settings/texts/res.h"

namespace mj {

namespace {

/// Prices on iOS come in fixed steps, and there is one for this sale alone.
constexpr int SaleOnIos = 25;

bool hasIosPrices()
{
    return DeviceInfo::os() == DeviceInfo::OS::IOS;
}

QString membershipText(const char* key)
{
    return Res::getValue(QString("Lobby.Cashier.SubscriptionPage.") + key);
}

}

qint64 SubscrLotRenderer::perMonth(double listPrice)
{
    // A list price of 7.95 becomes 8 * 100 - 1 = 799 cents on iOS and stays 795 elsewhere.
    return hasIosPrices() ? qRound64(listPrice) * 100 - 1 : cents(listPrice);
}

qint64 SubscrLotRenderer::priceValue() const
{
    const Lot2SellVO& lot = *data();
    if (!lot.isYearly()) return perMonth(lot.price);
    // For a membership this is a percent, not a factor. Off iOS, 25 percent off 59.95 gives (5995
    // * 75 + 99) / 100 = 4497 cents, up from 4496.25.
    const qint64 sale = qRound64(lot.priceDiscount);
    if (hasIosPrices()) {
        if (lot.isVip()) return sale == SaleOnIos ? 5999 : 7999;
        return sale == SaleOnIos ? 3799 : 4999;
    }
    // A part of a cent is rounded up.
    return (cents(lot.price) * (100 - sale) + 99) / 100;
}

qint64 SubscrLotRenderer::savingsValue() const
{
    // The months are priced for the same system as the year: a VIP year on iOS without the sale
    // saves 12 * 799 - 7999 = 1589 cents.
    return data()->isYearly() ? 12 * perMonth(monthlyPrice(data()->isVip())) - priceValue() : 0;
}

QString SubscrLotRenderer::periodLabel() const
{
    return data() ? membershipText(data()->isYearly() ? "YearTerm" : "MonthTerm") : QString();
}

QString SubscrLotRenderer::priceLabel() const
{
    return data() ? money(priceValue()) : QString();
}

QString SubscrLotRenderer::saveLabel() const
{
    if (!data()) return {};
    if (!data()->isYearly()) return Res::labelled(membershipText("StartingAt"), "");
    // A year that costs as much as twelve months, or more, gets no label.
    return savingsValue() > 0 ? Res::labelled(membershipText("YouSave"), money(savingsValue())) : QString();
}

}
