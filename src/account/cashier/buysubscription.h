#pragma once

#include "account/cashier/subscrlotrenderer.h"

#include <QDateTime>

namespace mj {

class OffersModel;

/// The cashier's page of memberships. Its states are "normal" or "hasMembership", with "_ios" or "_android".
class BuySubscription : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    // Each two SubscrLotRenderers: the year and the month.
    Q_PROPERTY(QList<QObject*> sVip READ sVip CONSTANT)
    Q_PROPERTY(QList<QObject*> sPrem READ sPrem CONSTANT)
    /// How many days the player's membership has left.
    Q_PROPERTY(QString membMessage READ membMessage NOTIFY updMembMessage)
    /// With markup.
    Q_PROPERTY(QString offerMessage READ offerMessage NOTIFY offerChanged)
    Q_PROPERTY(bool offerMessageVisible READ offerMessageVisible NOTIFY offerChanged)
public:
    /// With the Lot2SellVO.
    static constexpr Name GET_SUBSCRIPTION{u"getSubscription"};

    explicit BuySubscription(View* parent = nullptr);

    /// One of Enum::Membership.
    void setMembType(int type);
    void setMembEndDate(const QDateTime& end);
    void setOffersModel(const std::shared_ptr<OffersModel>& offers);

    QList<QObject*> sVip() const { return {m_vipYearly, m_vipMonthly}; }
    QList<QObject*> sPrem() const { return {m_premiumYearly, m_premiumMonthly}; }
    QString membMessage() const;
    /// The percent off a year.
    int priceDiscountRate() const { return m_priceDiscountRate; }
    const QString& offerMessage() const { return m_offerMessage; }
    bool offerMessageVisible() const { return !m_offerMessage.isNull(); }

    Q_INVOKABLE void showHelp();

Q_SIGNALS:
    void updMembMessage();
    void offerChanged();

private:
    void updateLots();

    SubscrLotRenderer* const m_vipYearly = new SubscrLotRenderer(this);
    SubscrLotRenderer* const m_vipMonthly = new SubscrLotRenderer(this);
    SubscrLotRenderer* const m_premiumYearly = new SubscrLotRenderer(this);
    SubscrLotRenderer* const m_premiumMonthly = new SubscrLotRenderer(this);
    int m_membType = -1;
    QDateTime m_membEndDate;
    int m_priceDiscountRate = 0;
    QString m_offerMessage;
};

}
