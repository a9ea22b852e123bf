#pragma once

#include "settings/config/coresettings.h"
#include "settings/sharedinstance.h"

#include <QString>

#include <optional>

namespace mj {

/// How the player has signed in, and what his next login is to lead to. Unlike the session it outlives a
/// logout.
struct LoginState : SharedInstance<LoginState> {
    bool isGuest = false;
    /// To an account that was made for it: a guest's first, or one just registered.
    bool isNewAccount = false;
    /// A guest has left to register: the next login screen opens with that form.
    bool wantsToRegister = false;
    /// The user whose session has ended without his wish, or 0: his next one leads straight to a game that
    /// still runs.
    int wantsBackToGame = 0;
    /// The games to which he didn't want to return, until he goes from a table again.
    QSet<int> declinedGames;
    /// Nobody has looked for his games since the client was started.
    bool isNewRun = true;
    struct Played {
        int userId = 0, roomId = 0, gameId = 0;
        /// What he knows it by. The next session has heard no tournament's name yet.
        QString name = {};

        /// On this device: the client may end while he plays.
        void store() const
        {
            CoreSettings::GAME.playedAt = QString("%1|%2|%3|").arg(userId).arg(roomId).arg(gameId) + name;
        }
        static Played stored()
        {
            const QString text = CoreSettings::GAME.playedAt;
            const auto id = [&](int part) { return text.section('|', part, part).toInt(); };
            return {id(0), id(1), id(2), text.section('|', 3)};
        }
    };
    /// The game that this user plays, or that went on when he went from its table with a seat there; zeros
    /// when he has gone from another table since.
    Played playedAt = Played::stored();
    void forgetPlayed()
    {
        playedAt = {};
        playedAt.store();
    }
};

}
