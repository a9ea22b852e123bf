#pragma once

#include "account/cashier/lotrenderer.h"

namespace mj {

/// A membership for a month or a year, at the price of this device's system.
class SubscrLotRenderer : public mj::LotRenderer
{
    Q_OBJECT
    QML_ELEMENT
    /// "vip" or "premium"
    Q_PROPERTY(QString subscriptionType READ subscriptionType NOTIFY dataUpdated)
    /// "year" or "month"
    Q_PROPERTY(QString subscriptionPeriod READ subscriptionPeriod NOTIFY dataUpdated)
    Q_PROPERTY(QString periodLabel READ periodLabel NOTIFY dataUpdated)
    Q_PROPERTY(QString priceLabel READ priceLabel NOTIFY dataUpdated)
    Q_PROPERTY(QString saveLabel READ saveLabel NOTIFY dataUpdated)
public:
    using LotRenderer::LotRenderer;

    /// In dollars, without a sale.
    static double monthlyPrice(bool isVip) { return isVip ? 7.95 : 4.95; }

    QString subscriptionType() const { return data() && data()->isVip() ? "vip" : "premium"; }
    QString subscriptionPeriod() const { return data() && data()->isYearly() ? "year" : "month"; }
    QString periodLabel() const;
    QString priceLabel() const;
    QString saveLabel() const;

private:
    // Both in cents.
    qint64 priceValue() const;
    /// Against twelve single months.
    qint64 savingsValue() const;
    static qint64 perMonth(double listPrice);
};

}
