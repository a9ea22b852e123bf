#pragma once

#include <QRandomGenerator>

namespace mj {

/// A text for a game message that fits few or none: no tile, too many, impossible ones, unknown words.
inline QString nonsenseText(QRandomGenerator& chance)
{
    const QString texts[] = {{},        "",
                             "15",      "215",
                             "101",     "101^101^101^101^101",
                             "-7",      "99999999999",
                             "415",     "61^^x",
                             "81",      "54",
                             "e",       "x|y|z",
                             "|",       "kong",
                             "mahjong", "start",
                             "6666",    "pass|chow|mahjong"};
    return texts[chance.bounded(int(std::size(texts)))];
}

/// One more than the highest type of a game message.
inline constexpr int MessageTypes = 94;

}
