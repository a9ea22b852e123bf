/*
 * Lays out lots for a list of dollar prices and sends their taps up. A new offer sets the two
 * rates, rebuilds the lots through the virtual updateLots() and picks the banner, whose title
 * decides the state. A derived page keeps all this and supplies its own type, rate and prices.
 */
#include "account/cashier/buychips.h"

#include "models/shop/offersmodel.h"
#include "settings/device/deviceinfo.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/offers.h"

namespace mj {

namespace {

constexpr int ChipsPerDollar = 1000;
/// Smaller heaps always sell at face value.
constexpr int LowestPriceWithOffer = 50;
// The limit itself is still sold: of the chip prices, iOS loses 150 and 250 but keeps 50.
constexpr int HighestPriceOnIos = 50;

}

BuyChips::BuyChips(View* parent)
    : View(parent)
{
    setState("normal");
    LotRenderer::catchTaps(*this, [this](const Lot2SellVO& lot) {
        if (lot.type == Lot2SellType::CONVERT_COINS)
            actUp(OPEN_CONVERT_COINS);
        else
            actUp(GET_CHIPS_N_COINS, QVariant::fromValue(lot));
    });
    // A virtual call from a constructor reaches no derived version, so a derived page must lay out
    // its own lots in its own constructor.
    BuyChips::updateLots();
}

void BuyChips::setOffersModel(const std::shared_ptr<OffersModel>& offers)
{
    const auto offer = offers ? offers->getCurrentOffer() : nullptr;
    // Both rates are factors: 20 percent off gives 0.8, and 20 percent more chips gives 1.2.
    // Without an offer both are 1.
    m_priceDiscountRate = offer ? 1 - offer->PriceDiscountPc / 100.0 : 1;
    m_chipsBonusRate = offer ? 1 + offer->AdditionalItemsPc / 100.0 : 1;
    updateLots();
    const auto special = offers ? offers->getOffer(Offers::Type::Special20Pc) : nullptr;
    if (offers && offers->isFirstTimeBuyer)
        setPageTitle(Res::getValue("Lobby.Cashier.OfferFirst"));
    else if (!special)
        setPageTitle({});
    else if (!offers->TryGetAddittionalBonus)
        setPageTitle(special->Status == Offers::Status::IS_ACTIVE ? Res::getValue("Lobby.Cashier.Offer24h")
                                                                  : QString());
}

void BuyChips::setPageTitle(const QString& title)
{
    m_pageTitle = title;
    Q_EMIT pageTitleChanged();
    // The test is for null, not for empty: an empty text that is not null would still select
    // "hasMessage".
    setState(title.isNull() ? "normal" : "hasMessage");
}

void BuyChips::updateLots()
{
    // An empty cell and the conversion tile follow the prices, which makes eight cells, or six on
    // iOS.
    setLots(lotsOf(Lot2SellType::CHIP, ChipsPerDollar, {2, 5, 10, 50, 150, 250}) +
            Lots{std::nullopt, Lot2SellVO{.type = Lot2SellType::CONVERT_COINS}});
}

BuyChips::Lots BuyChips::lotsOf(const QString& type, int perDollar, std::initializer_list<int> prices) const
{
    Lots lots;
    for (const int price : prices) {
        if (price > HighestPriceOnIos && DeviceInfo::os() == DeviceInfo::OS::IOS) continue;
        // At 1000 per dollar, a price of 10 gives 10000 chips. The offer's rates go into the lot
        // beside this plain quantity and price, not into them.
        Lot2SellVO lot{.type = type, .quantity = price * perDollar, .price = double(price)};
        if (price >= LowestPriceWithOffer) {
            lot.quantityBonus = m_chipsBonusRate;
            lot.priceDiscount = m_priceDiscountRate;
        }
        lots << lot;
    }
    return lots;
}

void BuyChips::setLots(const Lots& lots)
{
    // The tiles stay where they can: an offer may arrive while a finger is on one.
    if (m_lots.size() != lots.size()) {
        // The list is emptied before its tiles are deleted, so that m_lots never holds dangling
        // pointers.
        qDeleteAll(std::exchange(m_lots, {}));
        while (m_lots.size() < lots.size())
            m_lots << new ChipLotRenderer(this);
        Q_EMIT lotsChanged();
    }
    for (qsizetype i = 0; i < lots.size(); ++i)
        static_cast<ChipLotRenderer*>(m_lots[i])->setData(lots[i]);
}

}
