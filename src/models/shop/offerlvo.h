#pragma once

#include <QString>

namespace mj {

/// A purchase offer.
struct OfferLVO {
    int PriceDiscountPc = 0;
    int AdditionalItemsPc = 0;
    /// One of Offers::Type.
    QString OfferType;
    /// One of Offers::Status.
    int Status = 0;
};

}
