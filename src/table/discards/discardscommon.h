#pragma once

#include "table/discards/discards.h"

#include <QSet>

namespace mj {

/// One area in the middle of the table for all seats: thrown loosely into four rings, or in rows.
class DiscardsCommon : public Discards
{
    Q_OBJECT
public:
    DiscardsCommon();

    int getNextTileIndex(const QString& side = "s") override;
    TilePosition getTilePositionByIndex(const QString& side, int index, int state = 0, double shiftAlong = 0,
                                        double shiftAcross = 0) override;
    void clearForNewDeal() override;
    bool slotCanBeHiddenByMenu() const override;

protected:
    TilePosition placeOf(const GameTile* tile) override
    {
        return getTilePositionByIndex(tile->side, tile->inHandIndex());
    }
    std::pair<double, double> slotShift(const QString&) const override { return {5, -5}; }
    void placeTaken(int index) override { m_usedIndeces << index; }
    void placeLeft(int index) override { m_usedIndeces.remove(index); }

private:
    int freeRingSlot(const QString& side) const;
    TilePosition placeInRing(int slot) const;
    static TilePosition placeInRows(int index, double shiftAlong, double shiftAcross);

    QSet<int> m_usedIndeces;
    /// As the player has set it when the deal began.
    bool m_inRings;
};

}
