/*
 * Turns the maps of an answer into a list of offers and searches that list. The constructor
 * appends the offers in the order they came, and every lookup goes through one shared linear
 * search. Order therefore matters: where several offers match, the earliest is returned.
 */
#include "models/shop/offersmodel.h"

#include "base/mathutil.h"
#include "settings/vocabulary/offers.h"

#include <algorithm>

namespace mj {

OffersModel::OffersModel(const QVariantList& offers, bool firstTimeBuyer, bool additionalBonus)
    : isFirstTimeBuyer(firstTimeBuyer)
    , TryGetAddittionalBonus(additionalBonus)
{
    for (const QVariant& item : offers) {
        const QVariantMap offer = item.toMap();
        // A key that is missing from the map yields an invalid QVariant, which reads as the number
        // 0.
        const auto whole = [&](const char* key) { return toInt(offer.value(key).toDouble()); };
        OffersArray << std::make_shared<OfferLVO>(
            OfferLVO{whole("PriceDiscountPc"), whole("AdditionalItemsPc"),
                     offer.value("OfferType").toString(), whole("Status")});
    }
}

template <class Matches>
std::shared_ptr<OfferLVO> OffersModel::first(Matches matches) const
{
    const auto found = std::find_if(OffersArray.begin(), OffersArray.end(), matches);
    return found == OffersArray.end() ? nullptr : *found;
}

std::shared_ptr<OfferLVO> OffersModel::getOffer(const QString& type) const
{
    return first([&](const auto& offer) { return offer->OfferType == type; });
}

std::shared_ptr<OfferLVO> OffersModel::getCurrentOffer() const
{
    // Two statuses count here, while hasActiveOffer() accepts IS_ACTIVE alone: an offer just
    // activated is current but not yet active.
    return first([](const auto& offer) {
        return offer->Status == Offers::Status::IS_ACTIVE || offer->Status == Offers::Status::JUST_ACTIVATED;
    });
}

bool OffersModel::hasActiveOffer() const
{
    return first([](const auto& offer) {
               return offer->Status == Offers::Status::IS_ACTIVE &&
                      offer->OfferType != Offers::Type::Basic.str();
           }) != nullptr;
}

}
