#pragma once

#include "account/cashier/lotrenderer.h"

namespace mj {

/// A heap of chips or coins, or the way to the conversion.
class ChipLotRenderer : public mj::LotRenderer
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isConvertEntry READ isConvertEntry NOTIFY dataUpdated)
    /// The name of a picture.
    Q_PROPERTY(QString icon READ icon NOTIFY dataUpdated)
    /// The icon as a heap of this item's size.
    Q_PROPERTY(QString picture READ picture NOTIFY dataUpdated)
    Q_PROPERTY(QString quantity READ quantity NOTIFY dataUpdated)
    Q_PROPERTY(QString priceLabel READ priceLabel NOTIFY dataUpdated)
    Q_PROPERTY(QString oldPriceLabel READ oldPriceLabel NOTIFY dataUpdated)
    Q_PROPERTY(bool isReduced READ isReduced NOTIFY dataUpdated)
    Q_PROPERTY(int bonusPercent READ bonusPercent NOTIFY dataUpdated)
public:
    using LotRenderer::LotRenderer;

    bool isConvertEntry() const { return data() && data()->type == Lot2SellType::CONVERT_COINS; }
    QString icon() const;
    QString picture() const;
    QString quantity() const;
    QString priceLabel() const;
    QString oldPriceLabel() const;
    bool isReduced() const { return data() && data()->priceDiscount < 1; }
    int bonusPercent() const { return data() ? qRound((data()->quantityBonus - 1) * 100) : 0; }
};

}
