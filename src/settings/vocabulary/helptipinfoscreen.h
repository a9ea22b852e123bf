#pragma once

/// The screen that a help tip from the server belongs to.
namespace mj::HelpTipInfoScreen {

inline constexpr int ALL = 0;
inline constexpr int LOBBY = 10;
inline constexpr int WAITING = 20;

}
