/*
 * Gives a player's profile record properties that can be read and written. Editing works on what
 * clone() returns, so that the profile in use keeps its values meanwhile, and compare() then tells
 * whether the two differ.
 */
#pragma once

#include "models/model.h"
#include "remote/records/userprofiledto.h"

namespace mj {

/// A player's profile. Edit a clone and send its record.
class UserProfileModel : public Model<UserProfileDTO>
{
    Q_OBJECT
    EDITS(int, userID, setUserID, UserId)
    EDITS(QString, userName, setUserName, UserName)
    EDITS(QString, firstName, setFirstName, FirstName)
    EDITS(QString, lastName, setLastName, LastName)
    EDITS(int, genderID, setGenderID, GenderId)
    EDITS(QString, email, setEmail, Email)
    EDITS(bool, isValidEmail, setIsValidEmail, IsValidEmail)
    EDITS(bool, isShowEmail, setIsShowEmail, IsShowEmail)
    EDITS(QString, address, setAddress, Address)
    EDITS(QString, city, setCity, City)
    EDITS(QString, province, setProvince, Province)
    EDITS(int, stateID, setStateID, StateId)
    EDITS(QString, country, setCountry, Country)
    EDITS(QString, zipCode, setZipCode, ZipCode)
    EDITS(int, PartnerId, setPartnerId, PartnerId)
    EDITS(QDateTime, regDate, setRegDate, RegDate)
    EDITS(std::shared_ptr<GuildDTO>, Guild, setGuild, Guild)
    EDITS(QString, FacebookUid, setFacebookUid, FacebookUid)
    EDITS(QString, MatchmoveUid, setMatchmoveUid, MatchmoveUid)

public:
    // The record has no default, so a null one has to be passed on purpose, as clone() does for a
    // model without a record.
    explicit UserProfileModel(std::shared_ptr<UserProfileDTO> dto)
        : Model(std::move(dto))
    {
    }

    /// True when the profiles differ in something that the player can edit.
    bool compare(const UserProfileModel& other) const;
    // The copy wraps a clone of the record, not the same pointer.
    std::shared_ptr<UserProfileModel> clone() const;
};

}
