#pragma once

#include "remote/record.h"

namespace mj {

/// A pack of one game item for sale. ItemId is filled in by the item's model.
class GameItemPackDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id)
    FIELD(QString, Name)
    FIELD(int, ItemsCount)
    FIELD(double, Price)
    FIELD(int, FreeDiscountPc)
    FIELD(int, VipDiscountPc)
    FIELD(int, PremiumDiscountPc)
    FIELD(int, PriceCurrencyId)
    FIELD(int, ItemId)
};

}
