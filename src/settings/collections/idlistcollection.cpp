/*
 * Splits the text of ids and lets the subclass drop pieces or turn them into items.
 */
#include "settings/collections/idlistcollection.h"

#include "base/failure.h"

namespace mj {

QVariantList IdListCollection::generateSource() const
{
    QVariantList items;
    if (m_ids.isNull()) {
        if (needsIds()) throw Failure("The configuration has no ids for a list of choices");
        return items;
    }
    // An empty text that is not null still gives one empty piece, which becomes an item unless
    // skips() drops it.
    for (const QString& piece : m_ids.split('|'))
        if (!skips(piece))
            items << makeItem(m_form == IdForm::Text ? QVariant(piece) : QVariant(piece.toInt()));
    return items;
}

}
