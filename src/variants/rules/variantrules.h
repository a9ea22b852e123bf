#pragma once

#include "base/name.h"
#include "settings/vocabulary/enum.h"

namespace mj {

/// What a rule variant settles about the wall, the opening of a deal and the look of the table.
struct VariantRules {
    /// Where the wall is broken: by the sum of three dice, by two pairs of dice, or on the dealer's own side.
    enum class Break { ThreeDice, TwoPairs, DealersWall };
    /// Which tiles carry a mark.
    enum Lit { Dragons = 1, AllWinds = 2, SeatAndRoundWind = 4, SeatFlower = 8, Joker = 16 };
    /// Melds that lie as the server names them, without a stacked kong.
    enum Plain { FromHand = 1, FromWall = 2, FromSlot = 4 };

    int gameType;
    /// The type as the trace calls it.
    const char* label;
    /// The name of its controller on the bus.
    Name controller;
    /// Stacks along one side, without flowers and with them.
    int stacks = 17;
    int stacksWithFlowers = stacks;
    Break wallBreak = Break::TwoPairs;
    int deadWall = 0;
    /// Places of the live wall that the variant's set of tiles doesn't fill.
    int surplus = 0;
    bool separateDiscards = false;
    double tileScale = 1.6;
    /// Flowers lie in a row of their own, and one from the wall is replaced from the wall's end.
    bool flowerRow = false;
    bool kongDrawsFromEnd = true;
    bool helperCountsFlowers = true;
    int plain = 0;
    int lit = 0;

    /// The place where the draws begin. The dealer sits at that side of the screen; the dice are digits.
    int startPoint(int wallLength, const QString& dealerSide, const QString& dice) const;
};

namespace Variants {

using Rules = VariantRules;
#define MJ_VARIANT(type)                                                                                     \
    .gameType = Enum::GameType::type, .label = #type,                                                        \
    .controller = u"net.kelstrom.game.mahjong.view.mediators.MobileGameMediator_" #type

// clang-format off
inline constexpr Rules HK{MJ_VARIANT(HK), .stacksWithFlowers = 18, .wallBreak = Rules::Break::ThreeDice,
    .deadWall = 14, .flowerRow = true, .lit = Rules::Dragons | Rules::SeatAndRoundWind | Rules::SeatFlower};
inline constexpr Rules TW{MJ_VARIANT(TW), .stacksWithFlowers = 18, .deadWall = 16, .tileScale = 1.42,
    .flowerRow = true, .lit = Rules::Dragons | Rules::AllWinds};
inline constexpr Rules EC{MJ_VARIANT(EC), .deadWall = 14, .flowerRow = true, .helperCountsFlowers = false,
    .lit = Rules::Dragons | Rules::SeatAndRoundWind};
inline constexpr Rules WS{MJ_VARIANT(WS), .stacksWithFlowers = 18, .wallBreak = Rules::Break::ThreeDice,
    .deadWall = 14, .separateDiscards = true, .flowerRow = true, .plain = Rules::FromHand};
inline constexpr Rules CO{MJ_VARIANT(CO), .stacksWithFlowers = 18, .separateDiscards = true, .flowerRow = true,
    .lit = Rules::Dragons | Rules::SeatAndRoundWind};
inline constexpr Rules AM{MJ_VARIANT(AM), .stacks = 19, .wallBreak = Rules::Break::DealersWall,
    .kongDrawsFromEnd = false, .plain = Rules::FromHand | Rules::FromWall, .lit = Rules::Joker};

#define MJ_JAPANESE .separateDiscards = true, .helperCountsFlowers = false, \
    .plain = Rules::FromHand | Rules::FromWall | Rules::FromSlot, .lit = Rules::Dragons | Rules::SeatAndRoundWind
inline constexpr Rules RCR{MJ_VARIANT(RCR), .deadWall = 14, MJ_JAPANESE};
inline constexpr Rules JM{MJ_VARIANT(JM), .deadWall = 14, MJ_JAPANESE};
// Of the 144 places 126 are live; of the 108 tiles, 94.
inline constexpr Rules SM{MJ_VARIANT(SM), .stacks = 18, .deadWall = 18, .surplus = 32, MJ_JAPANESE};
// clang-format on

#undef MJ_JAPANESE
#undef MJ_VARIANT

}

}
