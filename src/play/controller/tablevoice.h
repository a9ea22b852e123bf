#pragma once

#include <QString>

namespace mj {

/// What is heard at the table: the tiles, and the players who name their moves, each in the voice of his
/// gender.
class TableVoice
{
public:
    bool isOn = true;

    void playSound(const QString& soundId) const;
    /// Silent for a move that nobody calls out.
    void playVoiceTileCombinations(int gender, const QString& move, bool inJapanese) const;
    void playVoiceTileNames(int gender, int fullId) const;

    /// One of the four ways to declare a kong.
    static bool isKong(const QString& move);
    static bool isMahjong(const QString& move);
};

}
