/*
 * Lists the variants with a jackpot and maps any other variant to a default, so that a table of
 * any type has a jackpot to show.
 */
#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// The rule variants that have a jackpot.
class GameTypesJackpotCollection final : public IdListCollection,
                                         public SharedInstance<GameTypesJackpotCollection>
{
public:
    static constexpr int DEFAULT_GAMETYPE = Enum::GameType::HK;

    GameTypesJackpotCollection()
        : IdListCollection("10|70|40")
    {
        refreshData();
    }

    /// The variant whose jackpot is shown at a table.
    int getGameTypeIdDefault(int gameType) const
    {
        // A listed type such as 70 is returned as it is, and one outside the list becomes
        // DEFAULT_GAMETYPE.
        return getIndex(gameType) < 0 ? DEFAULT_GAMETYPE : gameType;
    }
    // Finds a position for every type only as long as DEFAULT_GAMETYPE is itself among the ids
    // given to the constructor.
    int getIndexDefault(int gameType) const { return getIndex(getGameTypeIdDefault(gameType)); }

protected:
    QVariantMap makeItem(const QVariant& id) const override
    {
        return {{"data", id}, {"label", Res::getValue(EnumLabels::GameTypeShort.key(id.toInt()))}};
    }
};

}
