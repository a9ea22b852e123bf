/*
 * Holds the house rules of the game types and builds the wall for each. The pointers that of()
 * returns lead into a constant table and stay valid as long as the program runs.
 */
#include "localserver/rules/variant.h"

namespace mj::server {

// Family and seats follow from gameType by their defaults. Prices go by position: small, allChows,
// medium, large, base, limit. Five numbers therefore mean no limit.
static constexpr Variant variants[] = {
    {.gameType = Enum::GameType::HK, .dice = 3, .allowsFlowers = true, .prices = {1, 1, 3, 7, 1, 256}},
    {.gameType = Enum::GameType::WS,
     .dice = 3,
     .allowsFlowers = true,
     .hasSevenPairs = true,
     .prices = {1, 1, 1, 3, 20, 640}},
    {.gameType = Enum::GameType::EC, .prices = {1, 1, 1, 3, 20, 640}},
    {.gameType = Enum::GameType::TW,
     .sets = 5,
     .deadWall = 16,
     .allowsFlowers = true,
     .hidesKongs = true,
     .prices = {1, 2, 4, 8, 3}},
    {.gameType = Enum::GameType::CO,
     .deadWall = 0,
     .allowsFlowers = true,
     .hasSevenPairs = true,
     .hidesKongs = true,
     .prices = {2, 2, 6, 24, 8}},
    {.gameType = Enum::GameType::RCR, .hasSevenPairs = true},
    {.gameType = Enum::GameType::JM, .hasSevenPairs = true},
    {.gameType = Enum::GameType::SM, .hasSevenPairs = true},
    {.gameType = Enum::GameType::AM, .dice = 2, .deadWall = 0},
};

const Variant* Variant::of(int gameType)
{
    for (const Variant& variant : variants)
        if (variant.gameType == gameType) return &variant;
    return nullptr;
}

TileList Variant::tiles(bool withFlowers) const
{
    TileList all;
    for (Tile kind = 11; kind <= 39; ++kind) {
        if (numberOf(kind) == 0 || (seats == 3 && suitOf(kind) == 2 && isSimple(kind))) continue;
        // The fourth five is red, 1015 beside three of 15, so comparisons need kindOf.
        all += {kind, kind, kind, isJapanese() && numberOf(kind) == 5 ? kind + tile::Red : kind};
    }
    for (const Tile honour : {41, 42, 43, 51, 52, 53, 54})
        all += TileList(4, honour);
    // These flowers and jokers belong to the wall whatever withFlowers says: 136 + 8 + 8 = 152
    // tiles.
    if (isAmerican())
        all += TileList{61, 61, 62, 62, 63, 63, 64, 64} + TileList(8, tile::Joker);
    else if (withFlowers && allowsFlowers)
        all += {61, 62, 63, 64, 71, 72, 73, 74};
    return all;
}

}
