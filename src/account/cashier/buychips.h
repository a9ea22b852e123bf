#pragma once

#include "account/cashier/chiplotrenderer.h"

namespace mj {

class OffersModel;

/// The cashier's page of chips. Its states are "normal" and, with the banner of an offer, "hasMessage".
class BuyChips : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// A ChipLotRenderer for each cell of the grid.
    Q_PROPERTY(QList<QObject*> lots READ lots NOTIFY lotsChanged)
    Q_PROPERTY(QString pageTitle READ pageTitle NOTIFY pageTitleChanged)
public:
    /// With the Lot2SellVO.
    static constexpr Name GET_CHIPS_N_COINS{u"getChipsNCoins"};
    static constexpr Name OPEN_CONVERT_COINS{u"openConvertCoins"};

    explicit BuyChips(View* parent = nullptr);

    /// Replaces all offers; null ends them.
    void setOffersModel(const std::shared_ptr<OffersModel>& offers);
    const QList<QObject*>& lots() const { return m_lots; }
    const QString& pageTitle() const { return m_pageTitle; }
    double priceDiscountRate() const { return m_priceDiscountRate; }
    double chipsBonusRate() const { return m_chipsBonusRate; }

Q_SIGNALS:
    void lotsChanged();
    void pageTitleChanged();

protected:
    using Lots = QList<std::optional<Lot2SellVO>>;

    virtual void updateLots();
    /// Those of the prices that this device may ask, with the offer where it applies.
    Lots lotsOf(const QString& type, int perDollar, std::initializer_list<int> prices) const;
    void setLots(const Lots& lots);

private:
    void setPageTitle(const QString& title);

    QList<QObject*> m_lots;
    QString m_pageTitle;
    double m_priceDiscountRate = 1;
    double m_chipsBonusRate = 1;
};

}
