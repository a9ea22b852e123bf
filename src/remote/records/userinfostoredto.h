#pragma once

#include "remote/record.h"
#include "remote/records/awarddto.h"
#include "remote/records/useraccountdto.h"
#include "remote/records/userprofiledto.h"
#include "remote/records/userratingdto.h"
#include "remote/records/usersettingsdto.h"
#include "remote/records/userstatisticsdto.h"

namespace mj {

/// All that the server tells about one user.
class UserInfoStoreDTO : public Record
{
    Q_OBJECT
    FIELD(uint, UserId)
    FIELD(std::shared_ptr<mj::UserProfileDTO>, Profile)
    FIELD(std::shared_ptr<mj::UserAccountDTO>, Account)
    FIELD(std::shared_ptr<mj::UserRatingDTO>, Rating)
    FIELD(std::shared_ptr<mj::UserSettingsDTO>, Settings)
    FIELD(std::shared_ptr<mj::UserStatisticsDTO>, Statistics)
    FIELD(bool, IsFriend)
    FIELD(bool, IsShowWebPage)
    FIELD(QString, Mood)
    FIELD(int, Crown)
    FIELD(QVariant, GoldenTiles)
    FIELD(mj::RecordList<mj::AwardDTO>, Awards)
    FIELD(QString, Status)
    FIELD(QString, PS)
    FIELD(bool, UsedAir)
    FIELD(int, LastLoginApp)
    FIELD(int, NMJLCardVersion)
    FIELD(bool, ShowAgreement)
};

}
