/*
 * Carries a user's personal data and guild, and can make a twin of itself that has its own guild
 * record.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/guilddto.h"

namespace mj {

/// Who a user is. Sent back whole when the player edits it.
class UserProfileDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(QString, FirstName)
    FIELD(QString, LastName)
    FIELD(int, GenderId)
    FIELD(QString, Email)
    FIELD(bool, IsValidEmail)
    FIELD(bool, IsShowEmail)
    FIELD(QString, Address)
    FIELD(QString, City)
    FIELD(int, PartnerId)
    FIELD(QString, Province)
    FIELD(int, StateId)
    FIELD(QString, Country)
    FIELD(QString, ZipCode)
    FIELD(QDateTime, RegDate)
    FIELD(QString, FacebookUid)
    FIELD(QString, MatchmoveUid)
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
    FIELD(bool, EmailState)
    FIELD(QDateTime, LastDateEmailVerified)
    FIELD(QDateTime, DateEmailStateChanged)

public:
    // The twin can be edited while the original keeps its values, guild included.
    std::shared_ptr<UserProfileDTO> clone() const
    {
        // The cast is unchecked: it relies on copy() giving a record of this same class.
        auto twin = std::static_pointer_cast<UserProfileDTO>(copy());
        // The guild hangs on a shared pointer, so it is copied by itself; otherwise a change to
        // the twin's guild could show in the original too. A null Guild needs no copy.
        if (Guild) twin->Guild = std::static_pointer_cast<GuildDTO>(Guild->copy());
        return twin;
    }
};

}
