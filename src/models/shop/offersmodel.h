#pragma once

#include "models/shop/offerlvo.h"

#include <QVariantList>

#include <memory>

namespace mj {

/// The purchase offers that the player has now.
class OffersModel
{
public:
    /// The offers as they came in the answer, each a map.
    OffersModel(const QVariantList& offers, bool firstTimeBuyer, bool additionalBonus);

    /// The first offer of a type; null when there is none.
    std::shared_ptr<OfferLVO> getOffer(const QString& type) const;
    /// The first offer that is active or has just become so.
    std::shared_ptr<OfferLVO> getCurrentOffer() const;
    /// Whether an offer beyond the basic one is active.
    bool hasActiveOffer() const;

    QList<std::shared_ptr<OfferLVO>> OffersArray;
    bool isFirstTimeBuyer;
    /// Whether the additional bonus was asked for.
    bool TryGetAddittionalBonus;

private:
    template <class Matches>
    std::shared_ptr<OfferLVO> first(Matches matches) const;
};

}
