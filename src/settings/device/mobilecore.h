#pragma once

#include <QString>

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
