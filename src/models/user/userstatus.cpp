/*
 * Parses a player's online state text into a status, two numbers and a table name.
 */
#include "models/user/userstatus.h"

#include "remote/fieldtype.h"
#include "settings/vocabulary/onlineplayerstatus.h"

namespace mj {

UserStatus UserStatus::parse(const QString& state)
{
    if (state.isEmpty()) return {OnlinePlayerStatus::AVAILABLE, 0, 0, {}};

    const QStringList fields = state.split('#');
    // value() gives an empty string for a missing field, so a short text is no error.
    UserStatus parsed{{}, wire::toWhole(fields.value(1)), wire::toWhole(fields.value(2)), fields.value(3)};
    for (const Name code : {OnlinePlayerStatus::FREE, OnlinePlayerStatus::WAITING,
                            OnlinePlayerStatus::PLAYING, OnlinePlayerStatus::WATCHING})
        if (code == fields[0]) parsed.status = code;
    // "#12#7#East" is thus available, in room 12 and game 7.
    if (fields[0].isEmpty()) parsed.status = OnlinePlayerStatus::AVAILABLE;
    return parsed;
}

}
