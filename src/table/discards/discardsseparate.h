#pragma once

#include "table/discards/discards.h"

namespace mj {

/// Rows of six in front of each seat, growing away from the centre; the third takes all that is left.
class DiscardsSeparate : public Discards
{
    Q_OBJECT
public:
    static constexpr int COLUMN_COUNT = 6;

    DiscardsSeparate()
        : Discards(TYPES::SEPARATE, 1.38)
    {
    }

    int getNextTileIndex(const QString& side = "s") override { return int(getTilesBySide(side).size()); }
    TilePosition getTilePositionByIndex(const QString& side, int index, int state = 0, double shiftAlong = 0,
                                        double shiftAcross = 0) override;

protected:
    TilePosition placeOf(const GameTile* tile) override
    {
        return getTilePositionByIndex(tile->side, tile->inHandIndex(), tile->state());
    }
    /// A tile may turn to lie sideways.
    bool movesOn(const QStringList& changes) const override
    {
        return Discards::movesOn(changes) || changes.contains(GameTile::CHANGE_ID);
    }
    std::pair<double, double> slotShift(const QString& side) const override;
};

}
