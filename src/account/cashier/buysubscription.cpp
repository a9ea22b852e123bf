/*
 * Fills four fixed membership lots and tells how many days the player's membership has left. Type
 * and end date come through separate setters in either order; both signal the message, which is
 * put together from the two when read. A sale lowers the yearly lots and also supplies the banner.
 */
#include "account/cashier/buysubscription.h"

#include "base/clock.h"
#include "base/stringutil.h"
#include "controls/popups/zalert.h"
#include "models/shop/offersmodel.h"
#include "settings/device/deviceinfo.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/offers.h"

namespace mj {

BuySubscription::BuySubscription(View* parent)
    : View(parent)
{
    LotRenderer::catchTaps(
        *this, [this](const Lot2SellVO& lot) { actUp(GET_SUBSCRIPTION, QVariant::fromValue(lot)); });
    setMembType(-1);
    updateLots();
}

void BuySubscription::setMembType(int type)
{
    m_membType = type;
    // Free alone gives "normal"; any other type, even one unknown here, gives "hasMembership", so
    // on iOS "hasMembership_ios".
    setState(QString(type == Enum::Membership::Free ? "normal" : "hasMembership") +
             (DeviceInfo::os() == DeviceInfo::OS::IOS ? "_ios" : "_android"));
    Q_EMIT updMembMessage();
}

void BuySubscription::setMembEndDate(const QDateTime& end)
{
    m_membEndDate = end;
    Q_EMIT updMembMessage();
}

void BuySubscription::setOffersModel(const std::shared_ptr<OffersModel>& offers)
{
    const auto sale = offers ? offers->getOffer(Offers::Type::MembershipSale) : nullptr;
    // A percentage here, with 0 for no sale, where BuyChips keeps a factor: 20 percent off is 20
    // here and 0.8 there.
    m_priceDiscountRate = sale && sale->Status == Offers::Status::IS_ACTIVE ? sale->PriceDiscountPc : 0;
    // Without a sale the text must be null, not merely empty, because offerMessageVisible() tests
    // for null.
    m_offerMessage = m_priceDiscountRate > 0
                         ? StringUtil::replace2(Res::getValue("Lobby.Cashier.SubscriptionPage.Sale"),
                                                {{"%%rate%%", QString::number(m_priceDiscountRate)}})
                         : QString();
    // Must follow the new rate, which the yearly lots take over.
    updateLots();
    Q_EMIT offerChanged();
}

void BuySubscription::updateLots()
{
    // Filled by position, so this line depends on the order of the fields in Lot2SellVO.
    const auto lot = [](const char* subType, double price, int sale) {
        return Lot2SellVO{{}, Lot2SellType::SUBSCRIPTION, 1, price, 0, double(sale), subType};
    };
    m_vipYearly->setData(lot("VipYearly", 79.95, m_priceDiscountRate));
    m_vipMonthly->setData(lot("VipMonthly", SubscrLotRenderer::monthlyPrice(true), 0));
    m_premiumYearly->setData(lot("PremiumYearly", 49.95, m_priceDiscountRate));
    m_premiumMonthly->setData(lot("PremiumMonthly", SubscrLotRenderer::monthlyPrice(false), 0));
}

QString BuySubscription::membMessage() const
{
    using namespace Enum::Membership;
    const bool isVip = m_membType == VipMonthly || m_membType == VipYearly;
    const bool isPremium = m_membType == PremiumMonthly || m_membType == PremiumYearly;
    // Says nothing until a valid end date and a paid type are both there.
    if (!m_membEndDate.isValid() || !(isVip || isPremium)) return {};
    constexpr qint64 day = 86'400'000;
    // Whole days, cut off and not rounded: 36 hours left count as 1 day, and the last 23 hours as
    // 0.
    const qint64 days = Clock::dateTime().msecsTo(m_membEndDate) / day;
    // It has ended, or never will.
    if (days < 0 || days > 36'500) return {};
    return StringUtil::replace2(Res::getValue(isVip ? "Lobby.Cashier.SubscriptionPage.vipMessage"
                                                    : "Lobby.Cashier.SubscriptionPage.premMessage"),
                                {{"%%days%%", QString::number(days)}});
}

void BuySubscription::showHelp()
{
    ZAlert::show(Res::getValue("Lobby.Cashier.SubscriptionHelp"));
}

}
