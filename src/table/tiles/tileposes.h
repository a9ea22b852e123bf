#pragma once

#include "table/space/rotation.h"

#include <QString>

namespace mj {

/// The angles of one pose at each seat.
struct TileRot {
    Rotation::Vector s;
    Rotation::Vector w;
    Rotation::Vector n;
    Rotation::Vector e;

    const Rotation::Vector& at(const QString& side) const;
};

/// A tile beside its anchor point, as the south seat sees it.
struct TilePosRot {
    Rotation::Vector pos;
    TileRot rot;
};

struct ConcealedTransform {
    TilePosRot regular;
    TilePosRot opened;
    /// Lies across the top of the row.
    TilePosRot top_placed;
    /// Chosen for a Charleston.
    TilePosRot selected;
};

struct TilesTransform {
    TilePosRot regular;
    /// On the tile before it.
    TilePosRot regular_top;
    TilePosRot regular_no_pitch;
    /// Turned to the seat that it was claimed from.
    TilePosRot turned_left;
    TilePosRot turned_right;
    TilePosRot turned_left_kong;
    TilePosRot turned_back;
    TilePosRot turned_back_no_pitch;
    /// On the tile before it.
    TilePosRot turned_back_kong;
};

struct FlowersTransform {
    TilePosRot regular;
    /// Leans back as the own hand does, its top at the anchor's line.
    TilePosRot standing;
    /// Its back at the anchor's line.
    TilePosRot upright;
    /// Looks into the table, its face at the anchor's line.
    TilePosRot inward;
};

/// How the tiles of a hand lie, for the sizes and racks of the moment (SeatSizes).
struct TilePoses {
    ConcealedTransform conc_regular;
    /// Leans back toward the player who looks at it.
    ConcealedTransform conc_player;
    TilesTransform meld;
    FlowersTransform flwr;

    static TilePoses build();
};

}
