#pragma once

#include "models/model.h"
#include "models/user/userstatus.h"
#include "remote/records/onlineuserdto.h"

namespace mj {

/// A player who is online. He keeps his model while fresh records come in.
class OnlineUserModel : public Observable
{
    Q_OBJECT
    READS(int, userId, UserId)
    READS(QString, userName, UserName)
    READS(double, userRating, UserRating)
    READS(int, userBelt, UserBelt)
    READS(int, defRatingType, DefRatingId)
    READS(bool, isCash, IsCash)
    READS(QString, country, Country)
    EDITS(QString, state, setState, State)
    READS(QString, membership, Membership)
    READS(QString, ps, PS)
    EDITS(QString, mood, setMood, Mood)
    READS(std::shared_ptr<GuildDTO>, guild, Guild)

public:
    /// Needs a record.
    explicit OnlineUserModel(const std::shared_ptr<OnlineUserDTO>& dto);

    const std::shared_ptr<OnlineUserDTO>& dto() const { return m_dto; }
    /// Tells what changed in mood and state first and takes the record then: listeners read both new values
    /// beside the rest of the old record.
    void setDTO(const std::shared_ptr<OnlineUserDTO>& dto);
    UserStatus status() const { return UserStatus::parse(state()); }

private:
    std::shared_ptr<OnlineUserDTO> m_dto;
};

}
