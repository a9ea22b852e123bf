#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// Rule variants, each with a short "label", its "name" and a "toolTip".
class GameTypesBasicCollection : public IdListCollection
{
public:
    explicit GameTypesBasicCollection(const QString& ids);

    bool hasGameType(const QVariant& id) const { return getIndex(id) >= 0; }
    /// Empty when the list lacks it.
    QVariantMap getGameType(const QVariant& id) const { return item(id); }
    /// "UNK" when the list lacks it.
    QString getName(const QVariant& id) const;
    /// The items but those of the given ids.
    QVariantList excludeGameTypes(const QVariantList& ids) const;

protected:
    QVariantMap makeItem(const QVariant& id) const override;
};

}
