#pragma once

#include "settings/sharedinstance.h"

namespace mj {

/// How the player has signed in, and what his next login is to lead to. Unlike the session it outlives a
/// logout.
struct LoginState : SharedInstance<LoginState> {
    bool isGuest = false;
    /// To an account that was made here: a guest's, or one just registered.
    bool isOwnAccount = false;
    /// A guest has left to register: the next login screen opens with that form.
    bool wantsToRegister = false;
    /// The session has ended without the player's wish: the next one leads straight to a game that still
    /// runs.
    bool wantsBackToGame = false;
    /// The room and the game that he was playing then; zeros without one.
    std::pair<int, int> playedAt;
};

}
