/*
 * Compares two profiles property by property, and copies a profile together with its record.
 */
#include "models/user/userprofilemodel.h"

namespace mj {

bool UserProfileModel::compare(const UserProfileModel& other) const
{
    using M = UserProfileModel;
    // The fold over || stops at the first pair that differs. PartnerId, regDate and Guild aren't
    // in the list, so they don't count.
    const auto differIn = [&](auto... members) {
        return (!same((this->*members)(), (other.*members)()) || ...);
    };
    return differIn(&M::address, &M::city, &M::country, &M::email, &M::FacebookUid, &M::firstName,
                    &M::genderID, &M::isShowEmail, &M::isValidEmail, &M::lastName, &M::MatchmoveUid,
                    &M::province, &M::stateID, &M::userID, &M::userName, &M::zipCode);
}

std::shared_ptr<UserProfileModel> UserProfileModel::clone() const
{
    return std::make_shared<UserProfileModel>(m_dto ? m_dto->clone() : nullptr);
}

}
