#pragma once

#include "base/failure.h"

namespace mj::server {

/// An error that a player is told, by the number for which the client has a text.
class Refusal : public Failure
{
public:
    enum Id {
        Unknown = 500,
        WrongPassword = 501,
        NameTaken = 502,
        BadTile = 518,
        TooLate = 521,
        JokerInPass = 577,
        BeltTooLow = 590,
        NotNow = 999,
        NoSession = 1100,
        NotEnoughCoins = 1314,
        NotEnoughChips = 1316
    };

    Refusal(int id, const QString& message)
        : Failure(message)
        , id(id)
    {
    }
    const int id;
};

}
