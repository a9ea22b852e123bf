/*
 * Splits one user's record into models for its parts, each built on first request and then kept.
 * The getters go through part(), which checks the record before the kept model; the setters put
 * another model in its place and tell the listeners the old and the new one. defaultRating() joins
 * two parts: the settings name the game type and the ratings supply its figures.
 */
#include "models/user/userinfostoremodel.h"

namespace mj {

namespace {

// The kept model comes in by reference and is filled here, which is why those members are mutable:
// the getters are const.
template <class T, class Dto>
std::shared_ptr<T> part(const std::shared_ptr<UserInfoStoreDTO>& user,
                        std::shared_ptr<Dto> UserInfoStoreDTO::* field, std::shared_ptr<T>& model)
{
    if (!user || !(user.get()->*field)) return nullptr;
    if (!model) model = std::make_shared<T>(user.get()->*field);
    return model;
}

}

UserInfoStoreModel::UserInfoStoreModel(std::shared_ptr<UserInfoStoreDTO> dto)
    : Model(std::move(dto))
{
    // Without a record the awards and golden tiles stay empty.
    if (!m_dto) return;
    m_awards = modelsOf<AwardModel>(m_dto->Awards);
    m_goldenTiles = m_dto->GoldenTiles.toList();
}

std::shared_ptr<UserProfileModel> UserInfoStoreModel::profile() const
{
    return part(m_dto, &UserInfoStoreDTO::Profile, m_profile);
}

std::shared_ptr<UserAccountModel> UserInfoStoreModel::account() const
{
    return part(m_dto, &UserInfoStoreDTO::Account, m_account);
}

std::shared_ptr<UserRatingModel> UserInfoStoreModel::rating() const
{
    return part(m_dto, &UserInfoStoreDTO::Rating, m_rating);
}

std::shared_ptr<UserSettingsModel> UserInfoStoreModel::settings() const
{
    return part(m_dto, &UserInfoStoreDTO::Settings, m_settings);
}

std::shared_ptr<UserStatisticsModel> UserInfoStoreModel::statistics() const
{
    return part(m_dto, &UserInfoStoreDTO::Statistics, m_statistics);
}

void UserInfoStoreModel::setProfile(const std::shared_ptr<UserProfileModel>& profile)
{
    // Asked through the getter, so that the listeners get the record's own part as the old value
    // even if nobody had requested it yet.
    const auto before = this->profile();
    if (before == profile) return;
    m_profile = profile;
    tell("profile", QVariant::fromValue(before), QVariant::fromValue(profile));
}

void UserInfoStoreModel::setSettings(const std::shared_ptr<UserSettingsModel>& settings)
{
    const auto before = this->settings();
    if (before == settings) return;
    m_settings = settings;
    tell("settings", QVariant::fromValue(before), QVariant::fromValue(settings));
}

void UserInfoStoreModel::setAccount(const std::shared_ptr<UserAccountModel>& account)
{
    const auto before = this->account();
    if (before == account) return;
    if (account) m_account = account;
    tell("account", QVariant::fromValue(before), QVariant::fromValue(account));
}

std::shared_ptr<TypeRatingModel> UserInfoStoreModel::defaultRating() const
{
    const auto ratings = rating();
    const auto settings = this->settings();
    // Without ratings or settings an empty model answers, so the callers need no null check.
    return ratings && settings ? ratings->getValueByType(settings->ratingID())
                               : std::make_shared<TypeRatingModel>();
}

}
