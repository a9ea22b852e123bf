#pragma once

#include "base/name.h"

/// What a tile is: the words for its place and state, and its identity as the server writes it.
namespace mj {

namespace GTile {

/// The zone that a tile lies in.
namespace TYPES {
inline constexpr Name CONCEALED{u"concealed"};
inline constexpr Name MELDED{u"melded"};
inline constexpr Name FLOWER{u"flower"};
inline constexpr Name WALL{u"wall"};
inline constexpr Name DISCARD{u"discard"};
}

/// The tile's role within its zone.
namespace SUBTYPE {
inline constexpr int NORMAL = 0;
inline constexpr int WALL_DEAD = 20;
/// A revealed indicator.
inline constexpr int WALL_DORA = 25;
inline constexpr int WALL_OPEN = 27;
/// Put away under the table.
inline constexpr int WALL_HIDDEN = 28;
/// The last discard while it can be claimed.
inline constexpr int SLOT = 32;
inline constexpr int DISCARD_LIFTED = 33;
inline constexpr int WALL_HIDDEN_FAST = 40;
inline constexpr int WALL_HIDDEN_TO_OPEN = 41;
}

/// The hundreds digit of a full id.
namespace STATES {
inline constexpr int NORMAL = 0;
/// Face down in a meld.
inline constexpr int TURNED_BACK = 1;
/// As a rule the tile just drawn.
inline constexpr int HILIGHTED = 2;
inline constexpr int WRONG_MAHJONG = 3;
/// A joker that stands for the tile of the id.
inline constexpr int DEFINED_JOKER = 4;
inline constexpr int MELDED_FROM_LEFT = 5;
inline constexpr int MELDED_FROM_CENTER = 6;
inline constexpr int MELDED_FROM_RIGHT = 7;
/// May not be discarded.
inline constexpr int LOCKED = 8;
/// A north wind set aside: lies beside the claimed tile of its id.
inline constexpr int MELDED_SANMA = 9;
inline constexpr int RED_FIVE = 10;
}

/// Ids (the last two digits of a full id) without a face.
inline constexpr int CLOSED = 1;
inline constexpr int BLANK = 90;

}

/// A full id, decoded: ten thousands washizu, thousands red five, hundreds state, the rest the tile's id.
class TileData
{
public:
    explicit TileData(int fullId = GTile::CLOSED) { setFullId(fullId); }

    int fullId() const { return m_fullId; }
    void setFullId(int fullId);

    int id() const { return m_id; }
    bool isFlower() const { return m_id >= 61 && m_id <= 74; }
    bool isHighlighted() const { return m_state == GTile::STATES::HILIGHTED; }
    bool isRedFive() const { return m_isRedFive; }
    /// Has a translucent body.
    bool isWashizu() const { return m_isWashizu; }
    int state() const { return m_state; }
    QString toString() const;

private:
    int m_fullId;
    int m_id;
    int m_state;
    bool m_isRedFive;
    bool m_isWashizu;
};

}
