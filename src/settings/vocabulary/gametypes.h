#pragma once

#include "settings/vocabulary/enum.h"

#include <limits>
#include <span>

namespace mj {

/// What is known of a rule variant wherever one is met. How its game is played stands in `variants`.
struct GameTypeInfo {
    enum class Family { Classic, Official, Japanese, American };

    int id = 0;
    /// The field of a player's settings record that accepts invitations to its games.
    const char* invitations = "";
    /// The device's flag for the tips in its waiting room.
    Name helpOverlay = u"";
    Family family = Family::Classic;
    int seats = 4;
    /// A table is on offer until so many have sat down, and can start with them.
    int places = seats;
    /// With so few its owner can start it, unless it is for money.
    int fewest = places;
    /// The names by which its tables are found, the preferred one first; without any they are found by type.
    std::span<const Name> tableNames = {};
    /// A hand that brings more points is worth a flight along its tiles.
    int grandHand = std::numeric_limits<int>::max();
    /// After a game for money the seat is kept for whoever plays again.
    bool keepsSeat = false;
    /// False for what only other clients play yet: nobody is called to its tables.
    bool isPlayable = true;

    constexpr bool isJapanese() const { return family == Family::Japanese; }
    constexpr bool isAmerican() const { return family == Family::American; }

    /// An unknown type has four seats and nothing special.
    static constexpr GameTypeInfo of(int id);
};

namespace Enum::GameType {

using Family = GameTypeInfo::Family;
inline constexpr Name RiichiTables[] = {u"European", u"Ari Ari"};

// clang-format off
inline constexpr GameTypeInfo All[] = {
    {.id = HK, .invitations = "AcceptInvHk", .helpOverlay = u"gameType10",
     .grandHand = 16, .keepsSeat = true},
    {.id = CO, .invitations = "AcceptInvCo", .helpOverlay = u"gameType20", .family = Family::Official,
     .grandHand = 20},
    {.id = AM, .invitations = "AcceptInvAm", .helpOverlay = u"gameType30", .family = Family::American,
     .fewest = 3, .grandHand = 40},
    {.id = AS, .invitations = "AcceptInvAs", .helpOverlay = u"gameType31", .family = Family::American,
     .seats = 2, .places = 4, .grandHand = 40, .isPlayable = false},
    {.id = RCR, .invitations = "AcceptInvRcr", .helpOverlay = u"gameType40", .family = Family::Japanese,
     .tableNames = RiichiTables, .grandHand = 5000, .keepsSeat = true},
    {.id = EC, .invitations = "AcceptInvEc", .helpOverlay = u"gameType50", .grandHand = 10},
    {.id = WS, .invitations = "AcceptInvWs", .helpOverlay = u"gameType60", .grandHand = 30},
    {.id = TW, .invitations = "AcceptInvTw", .helpOverlay = u"gameType70",
     .grandHand = 10, .keepsSeat = true},
    {.id = JM, .invitations = "AcceptInvJm", .helpOverlay = u"gameType80", .family = Family::Japanese,
     .tableNames = RiichiTables, .grandHand = 5000},
    {.id = SM, .invitations = "AcceptInvSm", .helpOverlay = u"gameType90", .family = Family::Japanese,
     .seats = 3, .grandHand = 5000},
};
// clang-format on

}

constexpr GameTypeInfo GameTypeInfo::of(int id)
{
    for (const GameTypeInfo& type : Enum::GameType::All)
        if (type.id == id) return type;
    return {};
}

}
