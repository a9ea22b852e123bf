#pragma once

#include "models/model.h"
#include "remote/records/gameuserinfodto.h"

namespace mj {

/// Like HOLDS, for a member that keeps its value when a new one makes no sense.
#define HOLDS_IF(accepts, Type, name, setName)                                                               \
    Q_PROPERTY(Type name READ name WRITE setName NOTIFY changed)                                             \
private:                                                                                                     \
    Type m_##name{};                                                                                         \
                                                                                                             \
public:                                                                                                      \
    Type name() const                                                                                        \
    {                                                                                                        \
        return m_##name;                                                                                     \
    }                                                                                                        \
    void setName(const Type& value)                                                                          \
    {                                                                                                        \
        if (accepts) set(m_##name, value, #name);                                                            \
    }

/// Somebody at a table, from when he enters the room: a spectator, a seated player, the local user himself.
class GameUserInfoModel : public Observable
{
    Q_OBJECT
    /// Negative for a hidden bot and for the clone hand of a game for two.
    HOLDS(int, userId, setUserId)
    HOLDS_IF(!value.isEmpty(), QString, userName, setUserName)
    HOLDS_IF(value > 0, int, belt, setBelt)
    HOLDS_IF(value > 0, int, gender, setGender)
    /// What he is at the table, one of Enum::GameUserStatus.
    HOLDS_IF(value >= 0, int, stateId, setStateId)
    HOLDS(bool, isInGame, setIsInGame)
    HOLDS(bool, isOnline, setIsOnline)
    HOLDS(std::shared_ptr<GuildDTO>, Guild, setGuild)
    HOLDS(double, Rating, setRating)
    HOLDS(QString, Country, setCountry)
    /// The side of the screen where he is drawn; the local player sits at "s".
    HOLDS_IF(!value.isNull(), QString, location, setLocation)
    /// His seat wind, the one before the last change of seats, and the one that the server sent.
    HOLDS_IF(!value.isEmpty(), QString, realside, setRealside)
    HOLDS_IF(!value.isEmpty(), QString, oldSide, setOldSide)
    HOLDS(QString, sideServer, setSideServer)
    HOLDS(bool, isMySelf, setIsMySelf)
    /// Seconds; -1 when none is known.
    HOLDS_IF(value >= -1, int, timeBank, setTimeBank)
    HOLDS(int, Chips, setChips)
    HOLDS(QString, FacebookUid, setFacebookUid)
    HOLDS(QString, MatchmoveUid, setMatchmoveUid)
    HOLDS(double, points, setPoints)
    HOLDS(bool, isHiddenBot, setIsHiddenBot)

public:
    /// Takes over the record's values as they are.
    explicit GameUserInfoModel(const std::shared_ptr<GameUserInfoDTO>& dto = nullptr);
};

#undef HOLDS_IF

}
