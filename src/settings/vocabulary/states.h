#pragma once

namespace mj::States {

/// The state of a game table. The codes are ordered: below COMPLETED a table can be joined or watched.
namespace Game {
inline constexpr int EMPTY = 10;
inline constexpr int WAITING = 20;
inline constexpr int READYTOSTART = 25;
inline constexpr int PLAYING = 30;
inline constexpr int PAUSED = 40;
inline constexpr int STOPPED = 45;
inline constexpr int COMPLETED = 50;
inline constexpr int STORED = 60;

/// A game is under way there, though it may stand still.
constexpr bool isPlayed(int state)
{
    return state >= PLAYING && state <= PAUSED;
}
}

}
