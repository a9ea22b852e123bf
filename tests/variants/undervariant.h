#pragma once

#include "../play/attable.h"
#include "variants/leaves.h"

namespace mj {

/// The table of four under a variant's own layers.
class UnderVariant : public AtTable
{
protected:
    template <class TableSide = VariantMediator>
    void use(const VariantRules& rules)
    {
        settings->GameTypeId = rules.gameType;
        makeController = [this, &rules] {
            return std::make_shared<OnFakeScreen<TableSide>>(view, space, rules, nullptr);
        };
    }

    PlayerLayout& seatAt(const QString& side = "s") const { return *space.getPlayerBySide(side); }
    /// The kinds in a seat's hand and flower row that carry a mark.
    QList<int> marked(const QString& side = "s") const
    {
        step(100);
        QList<int> kinds;
        for (const GameTile* tile : seatAt(side).concealedArray() + seatAt(side).flowersArray())
            if (tile->tileEffect()) kinds << tile->id();
        std::sort(kinds.begin(), kinds.end());
        return kinds;
    }
    /// Plays a draw, and tells whether the front of the wall stayed as it was.
    bool drawsFromEnd(const QString& draw = "102:draws 101")
    {
        const int front = space.wallGetCurrentPos();
        play({draw});
        return space.wallGetCurrentPos() == front;
    }
};

}
