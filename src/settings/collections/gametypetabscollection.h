/*
 * Turns the ids of an edition into the tabs that filter games by rule variant, each with a full
 * name, a shorter label and a tool tip.
 */
#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// The tabs of the games list; 0 stands for all rule variants.
class GameTypeTabsCollection final : public IdListCollection, public SharedInstance<GameTypeTabsCollection>
{
public:
    explicit GameTypeTabsCollection(const QString& ids = {})
        : IdListCollection(ids)
    {
        // Called here and not in the base constructor, because building the items needs the
        // makeItem() of this class.
        refreshData();
    }

    QString getName(const QVariant& id) const { return text(id, "name"); }
    QString getShortName(const QVariant& id) const { return getLabel(id); }

protected:
    QVariantMap makeItem(const QVariant& id) const override
    {
        const QString name = Res::getValue(EnumLabels::GameTypes.key(id.toInt()));
        // The label differs from the name for RCR alone, so getShortName() and getName() give
        // different texts there.
        return {{"data", id},
                {"label", id.toInt() == Enum::GameType::RCR ? Res::getValue("Enum.GameTypes.Riichi") : name},
                {"name", name},
                {"toolTip", Res::getValue("Lobby.MainTabs.Games.GameTypeTips." + id.toString())}};
    }
};

}
