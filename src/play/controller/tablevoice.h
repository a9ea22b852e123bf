#pragma once

#include <QString>

namespace mj {

/// What is heard at the table: the tiles, and the players who name their moves, each in the voice of his
/// gender. What fails here is reported and stops no move.
class TableVoice
{
public:
    bool isOn = true;

    void playSound(const QString& soundId) const;
    /// Silent for a move that nobody calls out.
    void playVoiceTileCombinations(int playerId, const QString& move, bool inJapanese) const;
    void playVoiceTileNames(int playerId, int fullId) const;

    /// One of the four ways to declare a kong.
    static bool isKong(const QString& move);
    static bool isMahjong(const QString& move);
};

}
