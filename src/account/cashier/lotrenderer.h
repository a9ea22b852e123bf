#pragma once

#include "account/cashier/lot2sellvo.h"
#include "controls/frame/view.h"

#include <optional>

namespace mj {

/// The tile of one sale item. Its states are "normal" and, under the finger, "selected".
class LotRenderer : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its page makes it.")
    Q_PROPERTY(bool isShown READ isShown NOTIFY dataUpdated)
public:
    /// With the Lot2SellVO.
    static constexpr Name LOT_CLICK{u"lotClick"};

    explicit LotRenderer(View* page = nullptr);

    const std::optional<Lot2SellVO>& data() const { return m_data; }
    void setData(const std::optional<Lot2SellVO>& lot);
    bool isShown() const { return m_data.has_value(); }

    Q_INVOKABLE void tap();

    /// Keeps the taps on a page's tiles from going further, and tells the handler of them.
    static void catchTaps(View& page, std::function<void(const Lot2SellVO&)> handler);

Q_SIGNALS:
    void dataUpdated();

protected:
    /// Prices are reckoned in whole cents, so that no binary fraction tips a rounding.
    static qint64 cents(double dollars);
    static QString money(qint64 cents);

private:
    std::optional<Lot2SellVO> m_data;
};

}
