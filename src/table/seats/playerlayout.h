#pragma once

#include "table/discards/discardplaces.h"
#include "table/seats/player.h"

namespace mj {

/// A seat that lays its tiles out on its side of the table.
class PlayerLayout : public Player
{
    Q_OBJECT
public:
    explicit PlayerLayout(const QString& seat = EAST)
        : Player(seat)
    {
    }

    /// The discards of the table; a tile about to be thrown goes there.
    static inline DiscardPlaces* discards = nullptr;

    /// The line of the seat's row: z for s and n, x for w and e, with two hands a player always z.
    double zPos() const;
    /// The place in the concealed row under a tile that is dragged to x.
    int getTileIndexByX(double x) const;
    /// Holds a tile over the row at x, before its neighbours, which make room.
    void dragTile(GameTile* tile, double x);
    /// Its tiles lie face up, as after a deal.
    bool handIsOpen() const;
    /// At most one tile is under the pointer.
    void setTileOver(GameTile* tile);

    void updateConcealedTile(GameTile* tile) override;
    void updateTilesMelded() override;
    void updateTilesFlowers() override;

private:
    MntParams concealedMove(GameTile* tile) const;
    MntParams throwMove(GameTile* tile) const;
    /// Of four covered tiles the upper one tells their owner what they are.
    bool showsCoveredKong(int index) const;
    /// How much the melds have to shrink to stay clear of the concealed tiles; 1 as a rule.
    double meldedFit() const;
    double meldsStart() const;
    MntParams placed(const Rotation::Vector& anchor, const TilePosRot& pose, double scale) const;
    void mnt(GameTile* tile, MntParams move) const;

    QPointer<GameTile> m_overTile;
};

}
