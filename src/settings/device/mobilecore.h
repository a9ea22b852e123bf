#pragma once

#include <QString>

#include <utility>

namespace mj {

/// What the client knows and wants of the phone or tablet itself.
class MobileCore
{
public:
    MobileCore() = delete;

    /// "AND", "IOS", "BB", "WIN" or "UNK".
    static QString os();
    /// The identity of a guest login; null when no network interface has an address.
    static QString hwAddress();

    /// Whether the last login was a guest's.
    inline static bool loggedAsGuest = false;
    /// Whether the last login was to an account that was made here: a guest's, or one just registered.
    inline static bool loggedAsOwn = false;
    /// A guest has left to register: the next login screen opens with that form.
    inline static bool wantsToRegister = false;
    /// The session has ended without the player's wish: the next one leads straight to a game that still
    /// runs.
    inline static bool wantsBackToGame = false;
    /// The room and the game that he was playing then; zeros without one.
    inline static std::pair<int, int> playedAt;

    class Vibration
    {
    public:
        Vibration() = delete;

        static constexpr int VIBRATE_SHORT = 70;
        /// Does nothing when the player has switched vibration off, or the device cannot.
        static void vibrate(int ms);
    };
};

}
