#pragma once

#include "localserver/rules/meld.h"
#include "localserver/rules/variant.h"

#include <optional>

namespace mj::server {

/// A hand that wants to win, and how it came about.
struct Win {
    /// The concealed tiles, the winning one last.
    TileList tiles = {};
    QList<Meld> melds = {};
    /// Flowers, or norths.
    TileList aside = {};
    bool isSelfDrawn = false;
    int seat = East;
    int roundWind = East;

    bool isRiichi = false;
    bool isOneShot = false;
    bool isAfterKong = false;
    bool isRobbedKong = false;
    bool isLastTile = false;
    TileList indicators = {};
    TileList hiddenIndicators = {};
};

/// One line of a result. Numbers begin at 9000, where no other server has any.
struct ScoreLine {
    int id;
    int points;
    QString name;
};
using Score = QList<ScoreLine>;

namespace Scorer {

/// The best that the hand counts. Nothing for an incomplete one, and for a Japanese one without a yaku.
std::optional<Score> score(const Variant& variant, const Win& win);
int sum(const Score& score);
/// What the discarder pays for so many points.
int value(const Variant& variant, int points);

}

}
