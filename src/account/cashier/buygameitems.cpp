/*
 * Lists the game items at their cheapest price and opens a window with the packs of one. The rows
 * are worked out at each reading from the models and the membership, so the setters store and
 * signal. A tap leaves as an event that the page itself catches to open the window; buying closes
 * the window and sends the two ids up.
 */
#include "account/cashier/buygameitems.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"

#include <cmath>

namespace mj {

/// An item that is newer than this client goes by the server's name for it.
static QString nameOfItem(const GameItemModel& item)
{
    const QString name = Res::getValue("Enum.GameItems." + QString::number(item.Id()));
    return name == Res::UNDEF ? item.Name() : name;
}

BuyGameItems::BuyGameItems(View* parent)
    : View(parent)
{
    listen<EventExt>(EventExt::ITEM_CLICK, this, [this](EventExt& event) {
        event.stopImmediatePropagation();
        openPacks(event.data().toInt());
    });
}

void BuyGameItems::setAllGameItems(const ModelList<GameItemModel>& items)
{
    m_allGameItems = items;
    m_listState.show(items.size());
    Q_EMIT itemsChanged();
}

void BuyGameItems::awaitItems()
{
    m_listState.retry();
    // listState shares this signal with the items, so it must go out even though the items are the
    // same.
    Q_EMIT itemsChanged();
}

void BuyGameItems::failItems()
{
    m_listState.fail();
    Q_EMIT itemsChanged();
}

void BuyGameItems::setMembType(int type)
{
    if (std::exchange(m_membType, type) == type) return;
    // The discount enters both the prices in the list and those in the window, so both have to be
    // read again.
    Q_EMIT itemsChanged();
    Q_EMIT pkWindowChanged();
}

void BuyGameItems::setBusy(bool isBusy)
{
    if (std::exchange(m_isBusy, isBusy) != isBusy) Q_EMIT busyChanged();
}

int BuyGameItems::discountOn(const GameItemPackDTO& pack) const
{
    using namespace Enum::Membership;
    if (m_membType == VipMonthly || m_membType == VipYearly) return pack.VipDiscountPc;
    if (m_membType == PremiumMonthly || m_membType == PremiumYearly) return pack.PremiumDiscountPc;
    // Also the case for -1, before the membership is known, and for types not named above.
    return pack.FreeDiscountPc;
}

double BuyGameItems::priceOf(const GameItemPackDTO& pack) const
{
    // Rounds to cents: 9.99 with 15 percent off is 849.15, rounded to 849, hence 8.49.
    return std::round(pack.Price * (100.0 - discountOn(pack))) / 100;
}

QVariantList BuyGameItems::items() const
{
    QVariantList rows;
    for (const auto& item : m_allGameItems) {
        // Packs compete after the discount: 12 with 25 percent off is 9 and beats a plain 10. Of
        // equal prices the first stays.
        std::shared_ptr<GameItemPackDTO> cheapest;
        for (const auto& pack : item->Packs())
            if (pack && (!cheapest || priceOf(*pack) < priceOf(*cheapest))) cheapest = pack;
        rows << QVariantMap{{"id", item->Id()},
                            {"name", nameOfItem(*item)},
                            {"price", cheapest ? priceOf(*cheapest) : -1},
                            {"currency", cheapest ? cheapest->PriceCurrencyId : 0}};
    }
    return rows;
}

QString BuyGameItems::pkLabel() const
{
    return m_openItem ? nameOfItem(*m_openItem) : QString();
}

QVariantList BuyGameItems::packages() const
{
    QVariantList rows;
    if (!m_openItem) return rows;
    for (const auto& pack : m_openItem->Packs()) {
        if (!pack) continue;
        rows << QVariantMap{{"itemId", pack->ItemId},
                            {"packageId", pack->Id},
                            {"count", pack->ItemsCount},
                            {"price", priceOf(*pack)},
                            {"currency", pack->PriceCurrencyId},
                            {"discount", discountOn(*pack)}};
    }
    return rows;
}

void BuyGameItems::tapItem(int id)
{
    dispatch(EventExt(EventExt::ITEM_CLICK, id, true));
}

void BuyGameItems::openPacks(int itemId)
{
    for (const auto& item : std::as_const(m_allGameItems)) {
        if (item->Id() != itemId) continue;
        // A shared pointer, so the window keeps its item when setAllGameItems() brings another
        // list. An unknown id opens nothing.
        m_openItem = item;
        m_isPkWindowVisible = true;
        Q_EMIT pkWindowChanged();
    }
}

void BuyGameItems::closePacks()
{
    // The open item is kept, so that the label and the packs can still be read while the window
    // goes away.
    if (std::exchange(m_isPkWindowVisible, false)) Q_EMIT pkWindowChanged();
}

void BuyGameItems::buy(int itemId, int packageId)
{
    closePacks();
    actUp(BUY_PACKAGE, QVariantMap{{"itemId", itemId}, {"packageId", packageId}});
}

}
