/*
 * Holds the lot behind one tile and carries a tap on it to the page. tap() sends a copy of the lot
 * upwards as LOT_CLICK; catchTaps(), set up on the page, stops that action there and gives the lot
 * to the handler. An empty tile sends nothing.
 */
#include "account/cashier/lotrenderer.h"

#include "settings/texts/formatterslib.h"
#include "settings/vocabulary/events.h"

namespace mj {

LotRenderer::LotRenderer(View* page)
    : View(page)
{
    setState("normal");
}

void LotRenderer::setData(const std::optional<Lot2SellVO>& lot)
{
    m_data = lot;
    Q_EMIT dataUpdated();
}

void LotRenderer::tap()
{
    if (m_data) actUp(LOT_CLICK, QVariant::fromValue(*m_data));
}

void LotRenderer::catchTaps(View& page, std::function<void(const Lot2SellVO&)> handler)
{
    page.listen<ActionEvent>(ActionEvent::ACTION, &page, [handler = std::move(handler)](ActionEvent& event) {
        // This test comes before the stop, so that other actions travel on.
        if (event.action() != LOT_CLICK) return;
        event.stopImmediatePropagation();
        handler(event.data().value<Lot2SellVO>());
    });
}

qint64 LotRenderer::cents(double dollars)
{
    // Rounded, not cut: 19.99 * 100 may land just beside 1999.
    return qRound64(dollars * 100);
}

QString LotRenderer::money(qint64 cents)
{
    return FormattersLib::moneyFormatter().format(double(cents) / 100);
}

}
