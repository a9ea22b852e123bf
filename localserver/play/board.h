#pragma once

#include "localserver/play/wall.h"
#include "localserver/rules/scorer.h"

namespace mj::server {

/// A move as clients send it: see MoveTypes::GAME.
struct Move {
    QString name;
    int tile = 0;
    bool operator==(const Move&) const = default;
};

/// What one seat has and may do.
struct Hand {
    /// The concealed tiles. A joker that its owner has defined carries that mark; no other tile has one.
    TileList tiles;
    /// The last tile was just drawn, and clients show it so.
    bool isLit = false;
    /// His turn began with a new tile, not with a claim.
    bool hasDrawn = false;
    /// Oldest first.
    QList<Meld> melds;
    /// Flowers, or norths.
    TileList aside;
    /// The kinds of all his discards, claimed ones too.
    TileList thrown;

    bool isAwaited = false;
    QStringList offers;
    /// Enum::AutoMoveOption
    int autoPass = 0;

    enum class Riichi { No, Declared, Paid };
    Riichi riichi = Riichi::No;
    bool isOneShot = false;
    bool owesSidewaysTile = false;
    /// He let a winning tile go by since his last discard, or since his riichi.
    bool hasMissedWin = false;
    /// What his client shows as locked.
    TileList locked;

    /// Named for a pass of the Charleston, and still in the hand or blind.
    TileList chosen;
    /// Put forward for that pass.
    TileList passing;
    bool isDead = false;

    Tile drawn() const { return isLit ? tiles.last() : 0; }
    /// As its owner's table holds it.
    Tile asItLies(qsizetype index) const;
    /// Where the tile of that name is; -1 when he has none. A plain name also finds the lit tile.
    qsizetype find(Tile name) const;
    /// Takes a tile out, which ends the light, and gives the name under which it lay.
    Tile takeAt(qsizetype index);
    /// Real tiles of that group, red ones last.
    TileList ofGroup(int group) const;
    TileList without(const TileList& some) const;
};

/// The rules that a table sets.
struct TableRules {
    bool flowers = false;
    /// The points that a hand needs.
    int minimum = 0;
    bool autoPass = true;
    bool showsWinnerOnly = false;
    bool isPractice = false;
};

/// All there is to know about one deal, hidden or not.
struct Board {
    Board(const Variant& variant, const TableRules& rules, QRandomGenerator& chance,
          const Stacking* stacking = nullptr);

    const Variant& variant;
    TableRules rules;
    Wall wall;
    QString dice;
    int roundWind = East;
    /// Japanese: deals in a row that the dealer or nobody won, and riichi bets on the table.
    int repeats = 0;
    int bets = 0;

    /// By wind.
    QList<Hand> hands;
    struct Discard {
        int seat;
        Tile tile;
    };
    /// Those that nobody claimed, in their order.
    QList<Discard> discards;
    /// The mover's tile that waits for claims; 0 for none.
    Tile slot = 0;
    enum class SlotUse { Discard, Kong, North };
    SlotUse slotUse = SlotUse::Discard;
    int kongs = 0;
    bool isAfterKong = false;

    enum class Phase { Intro, Flowers, Charleston, Turn, Window, Over };
    Phase phase = Phase::Intro;
    /// Enum::DealState
    int state;
    int mover = East;
    int turn = 0;
    /// Rises whenever somebody is asked anew, so that his time begins again.
    int question = 0;

    int after(int seat, int steps = 1) const { return (seat + steps) % variant.seats; }
    /// The other seats, the nearest in the order of play first.
    QList<int> others(int seat) const;
    QList<int> awaited() const;
    /// Nobody has discarded yet.
    bool isFirstMove() const { return hands[East].thrown.isEmpty(); }
    TileList indicators() const;
    TileList discardsOf(int seat) const;
    /// The seat's hand as a win: with the tile in the slot if there is one, else as self-drawn.
    Win winOf(int seat) const;
};

}
