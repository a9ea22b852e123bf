/*
 * Lists the marathon kinds that a text of ids names, with their labels.
 */
#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// The kinds of marathon whose results are shown.
class MarathonTypesCollection final : public IdListCollection, public SharedInstance<MarathonTypesCollection>
{
public:
    explicit MarathonTypesCollection(const QString& ids = {})
        : IdListCollection(ids)
    {
        refreshData();
    }

protected:
    // Splitting an empty text gives one empty piece, which would otherwise become an item with the
    // id 0.
    bool skips(const QString& piece) const override { return piece.trimmed().isEmpty(); }
    QVariantMap makeItem(const QVariant& id) const override
    {
        return {{"data", id}, {"label", Res::getValue(EnumLabels::MarathonType.key(id.toInt()))}};
    }
};

}
