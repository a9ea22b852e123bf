/*
 * Writes a lot as one line of text for the log, where a null string appears as "null" and so
 * differs from an empty one.
 */
#include "account/cashier/lot2sellvo.h"

#include "base/stringutil.h"

namespace mj {

QString Lot2SellVO::toString() const
{
    const auto text = [](const QString& field) { return field.isNull() ? "null" : field; };
    // One arg() call fills all the places, so a "%1" inside a field's text is not replaced in
    // turn.
    return QString("[Lot2SellVO: id=%1, type=%2, quantity=%3, price=%4, quantityBonus=%5, priceDiscont=%6, "
                   "subType=%7]")
        .arg(text(id), text(type), QString::number(quantity), StringUtil::text(price),
             StringUtil::text(quantityBonus), StringUtil::text(priceDiscount), text(subType));
}

}
