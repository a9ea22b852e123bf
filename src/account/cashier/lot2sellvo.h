#pragma once

#include "base/name.h"

#include <QMetaType>
#include <QString>

namespace mj {

namespace Lot2SellType {
inline constexpr Name CHIP{u"Chips"};
inline constexpr Name COIN{u"Coins"};
inline constexpr Name GAME_ITEM{u"GameItem"};
inline constexpr Name SUBSCRIPTION{u"Subscription"};
/// No page lists both.
inline constexpr Name CONVERT_COINS = SUBSCRIPTION;
}

/// One thing that a page of the cashier sells.
struct Lot2SellVO {
    QString id = {};
    /// One of Lot2SellType.
    QString type = {};
    /// Before any bonus.
    int quantity = 0;
    /// The list price in US dollars.
    double price = 0;
    /// A factor on the quantity.
    double quantityBonus = 1;
    /// A factor on the price of chips and coins, but the percent off a membership.
    double priceDiscount = 1;
    /// Of a membership: "VipYearly", "VipMonthly", "PremiumYearly" or "PremiumMonthly".
    QString subType = {};

    bool isVip() const { return subType.contains("Vip"); }
    bool isYearly() const { return subType.contains("Yearly"); }
    QString toString() const;
};

}

Q_DECLARE_METATYPE(mj::Lot2SellVO)
