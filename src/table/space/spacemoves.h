#pragma once

#include "table/camera/spacecamera.h"

namespace mj {

/// The table's moves: each takes a tile out of one zone, gives it the full id that the server names and hands
/// it to another zone. A tile that is not there is logged and nothing moves. Sides are those of the screen.
class SpaceMoves : public SpaceCamera
{
    Q_OBJECT
public:
    /// Throws when the wall has no tile there.
    void from_wall_to_concealed(const QString& side, int fullId, bool fromEnd = false);
    void from_wall_to_melded(const QString& side, int fullId, int group = -1, bool plainMode = false,
                             bool asFlower = false);
    void from_wall_to_slot(const QString& side, int fullId);
    void from_wall_to_discards(const QString& side, int fullId);

    /// Prefers the tile that the player has thrown himself.
    GameTile* from_concealed_to_slot(const QString& side, int fullId);
    void from_concealed_to_melded(const QString& side, int fullId, const QString& moveType = {},
                                  bool plainMode = false);
    void from_concealed_to_melded_hidden(const QString& side, int fullId, const QString& moveType = {});
    void from_concealed_to_flower(const QString& side, int fullId);
    void from_concealed_to_wall(const QString& side, int fullId, bool toEnd = false);
    void fromHandToHand(const QString& fromSide, const QString& toSide, int fullId);

    void from_slot_to_concealed(const QString& side, int fullId, int insertIndex = -1);
    void from_slot_to_melded(const QString& side, int fullId, int insertIndex = -1,
                             const QString& moveType = {}, int group = -1, bool plainMode = false);
    void from_slot_to_discards(int fullId);
    void from_discards_to_slot(int fullId);

    void from_melded_to_slot(const QString& side, int fullId);
    void from_melded_to_condealed(const QString& side, int fullId);
    void from_melded_to_condealed_all(const QString& side);
    void from_flower_to_concealed(const QString& side, int fullId);

    void startMeldedGroup(const QString& side);
    void endMeldedGroup(const QString& side);

    // Tiles that the server shows or forbids to throw.

    void showTileConcealed(const QString& side, int fullId);
    void showTileMelded(const QString& side, int fullId);
    void showTileFlower(const QString& side, int fullId);
    void hideTileConcealed(const QString& side, int fullId);
    void lockTile(const QString& side, int fullId);
    void unlockTile(const QString& side, int fullId);

    /// The throw of the local player was refused.
    void playerClearPrepareToThrowFlag();

protected:
    using SpaceCamera::SpaceCamera;

private:
    /// The seat at a side; logs when there is none.
    PlayerLayout* seatAt(const QString& side);
    /// Null when the wall has none there.
    GameTile* nextWallTile(bool fromEnd = false);
    GameTile* takeForMeld(PlayerLayout& seat, int fullId, bool leavesGap = false);
    GameTile* takeMelded(PlayerLayout& seat, int fullId);
    void discard(GameTile* tile, const QString& side, int fullId, int subType);
};

}
