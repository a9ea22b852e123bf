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
    /// The game that this user was playing then; zeros without one.
    struct {
        int userId = 0, roomId = 0, gameId = 0;
    } playedAt;
};

}
