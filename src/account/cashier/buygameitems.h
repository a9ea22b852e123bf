#pragma once

#include "controls/frame/view.h"
#include "controls/screens/liststate.h"
#include "models/shop/gameitemmodel.h"

namespace mj {

/// The cashier's page of game items; a tapped one opens a window with its packs.
class BuyGameItems : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// Each {id, name, price, currency}, with the price of its cheapest pack; -1 where it has none.
    Q_PROPERTY(QVariantList items READ items NOTIFY itemsChanged)
    Q_PROPERTY(QString listState READ listState NOTIFY itemsChanged)
    Q_PROPERTY(bool pkWindowVisible READ isPkWindowVisible NOTIFY pkWindowChanged)
    Q_PROPERTY(QString pkLabel READ pkLabel NOTIFY pkWindowChanged)
    /// Each {itemId, packageId, count, price, currency, discount}; the price is after the discount.
    Q_PROPERTY(QVariantList packages READ packages NOTIFY pkWindowChanged)
    /// A purchase is under way.
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY busyChanged)
public:
    /// With {itemId, packageId}.
    static constexpr Name BUY_PACKAGE{u"buyPackage"};
    static constexpr Name RELOAD_ITEMS{u"reloadItems"};

    explicit BuyGameItems(View* parent = nullptr);

    void setAllGameItems(const ModelList<GameItemModel>& items);
    void awaitItems();
    /// A list that is shown already stays.
    void failItems();
    /// One of Enum::Membership: it decides on the discounts.
    void setMembType(int type);
    bool isBusy() const { return m_isBusy; }
    void setBusy(bool isBusy);

    QVariantList items() const;
    const QString& listState() const { return m_listState.name(); }
    bool isPkWindowVisible() const { return m_isPkWindowVisible; }
    QString pkLabel() const;
    QVariantList packages() const;

    Q_INVOKABLE void tapItem(int id);
    Q_INVOKABLE void closePacks();
    Q_INVOKABLE void buy(int itemId, int packageId);
    Q_INVOKABLE void retry() { actUp(RELOAD_ITEMS); }

Q_SIGNALS:
    void itemsChanged();
    void pkWindowChanged();
    void busyChanged();

private:
    void openPacks(int itemId);
    int discountOn(const GameItemPackDTO& pack) const;
    double priceOf(const GameItemPackDTO& pack) const;

    ModelList<GameItemModel> m_allGameItems;
    ListState m_listState;
    std::shared_ptr<GameItemModel> m_openItem;
    int m_membType = -1;
    bool m_isPkWindowVisible = false;
    bool m_isBusy = false;
};

}
