#pragma once

#include "models/user/awardmodel.h"
#include "models/user/useraccountmodel.h"
#include "models/user/userprofilemodel.h"
#include "models/user/userratingmodel.h"
#include "models/user/usersettingsmodel.h"
#include "models/user/userstatisticsmodel.h"
#include "remote/records/userinfostoredto.h"

namespace mj {

/// All that the client knows about one user: the signed-in player or somebody whom he looks at.
class UserInfoStoreModel : public Model<UserInfoStoreDTO>
{
    Q_OBJECT
    EDITS(uint, userID, setUserID, UserId)
    READS(bool, isFriend, IsFriend)
    READS(bool, isShowWebPage, IsShowWebPage)
    EDITS(QString, mood, setMood, Mood)
    READS(int, crown, Crown)
    READS(QString, status, Status)
    READS(QString, ps, PS)
    READS(bool, UsedAir, UsedAir, true)
    READS(int, lastLoginApp, LastLoginApp)
    READS(int, NMJLCardVersion, NMJLCardVersion)
    READS(bool, ShowAgreement, ShowAgreement)

public:
    explicit UserInfoStoreModel(std::shared_ptr<UserInfoStoreDTO> dto = nullptr);

    /// The parts of the record, each the same model every time; null when the record lacks the part.
    std::shared_ptr<UserProfileModel> profile() const;
    std::shared_ptr<UserAccountModel> account() const;
    std::shared_ptr<UserRatingModel> rating() const;
    std::shared_ptr<UserSettingsModel> settings() const;
    std::shared_ptr<UserStatisticsModel> statistics() const;

    /// Each stands in for the record's own part; null brings that back.
    void setProfile(const std::shared_ptr<UserProfileModel>& profile);
    void setSettings(const std::shared_ptr<UserSettingsModel>& settings);
    /// Stands in for the record's own account. Null is told to the listeners, but the account stays.
    void setAccount(const std::shared_ptr<UserAccountModel>& account);

    const QVariantList& goldenTiles() const { return m_goldenTiles; }
    const QList<std::shared_ptr<AwardModel>>& awards() const { return m_awards; }

    /// In the player's default game type; 0 while that has no rating.
    double defaultRatingValue() const { return defaultRating()->rating(); }
    int defaultRankValue() const { return defaultRating()->rank(); }
    int defaultBeltValue() const { return defaultRating()->belt(); }

private:
    std::shared_ptr<TypeRatingModel> defaultRating() const;

    mutable std::shared_ptr<UserProfileModel> m_profile;
    mutable std::shared_ptr<UserAccountModel> m_account;
    mutable std::shared_ptr<UserRatingModel> m_rating;
    mutable std::shared_ptr<UserSettingsModel> m_settings;
    mutable std::shared_ptr<UserStatisticsModel> m_statistics;
    QVariantList m_goldenTiles;
    QList<std::shared_ptr<AwardModel>> m_awards;
};

}
