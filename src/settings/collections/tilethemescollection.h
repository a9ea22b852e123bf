#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// The tile backs of the edition. It has none until the edition gives it their ids.
class TileThemesCollection final : public IdListCollection, public SharedInstance<TileThemesCollection>
{
public:
    TileThemesCollection()
        : IdListCollection(QString())
    {
    }

    void setThemes(const QString& ids)
    {
        setIds(ids.isEmpty() ? QString() : ids);
        refreshData();
    }
    /// The given theme, or the first one where the edition doesn't offer it.
    int getAvailableData(int theme) const
    {
        return getIndex(theme) < 0 ? items().value(0).toMap().value("data").toInt() : theme;
    }

protected:
    bool needsIds() const override { return false; }
    QVariantMap makeItem(const QVariant& id) const override
    {
        return {{"data", id}, {"label", Res::getValue(EnumLabels::TileTheme.key(id.toInt()))}};
    }
};

}
