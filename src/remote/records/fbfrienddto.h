/*
 * Carries a player's ids, name and rating, either filled from the wire or built in one step from
 * known values.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/userratingdto.h"

namespace mj {

/// A player found on a social platform or among the richest in chips.
class FbFriendDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId, -1)
    FIELD(QString, UserName)
    FIELD(int, VodazeZorid, -1)
    FIELD(QString, FacebookUid)
    FIELD(QString, MatchmoveUid)
    FIELD(bool, isMe)
    FIELD(std::shared_ptr<mj::UserRatingDTO>, Rating)

public:
    // Every argument has a default, as the registry creates its records without arguments. isMe
    // can't be given here and starts as false.
    explicit FbFriendDTO(int userId = -1, const QString& userName = {}, int vodazeZorid = -1,
                         const QString& facebookUid = {}, const std::shared_ptr<UserRatingDTO>& rating = {},
                         const QString& matchmoveUid = {})
        : UserId(userId)
        , UserName(userName)
        , VodazeZorid(vodazeZorid)
        , FacebookUid(facebookUid)
        , MatchmoveUid(matchmoveUid)
        , Rating(rating)
    {
    }
};

}
