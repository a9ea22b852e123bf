#include "models/user/usersettingsmodel.h"

#include "settings/collections/tilethemescollection.h"
#include "settings/vocabulary/enum.h"

namespace mj {

namespace {

struct Invitation {
    int gameType;
    bool (UserSettingsModel::*accepts)() const;
    void (UserSettingsModel::*setAccepts)(const bool&);
};

using M = UserSettingsModel;
constexpr Invitation Invitations[] = {
    {Enum::GameType::HK, &M::isAcceptInvHk, &M::setIsAcceptInvHk},
    {Enum::GameType::CO, &M::isAcceptInvCo, &M::setIsAcceptInvCo},
    {Enum::GameType::AM, &M::isAcceptInvAm, &M::setIsAcceptInvAm},
    {Enum::GameType::AS, &M::isAcceptInvAs, &M::setIsAcceptInvAs},
    {Enum::GameType::EC, &M::isAcceptInvEc, &M::setIsAcceptInvEc},
    {Enum::GameType::JM, &M::isAcceptInvJm, &M::setIsAcceptInvJm},
    {Enum::GameType::RCR, &M::isAcceptInvRcr, &M::setIsAcceptInvRcr},
    {Enum::GameType::TW, &M::isAcceptInvTw, &M::setIsAcceptInvTw},
    {Enum::GameType::WS, &M::isAcceptInvWs, &M::setIsAcceptInvWs},
    {Enum::GameType::SM, &M::isAcceptInvSm, &M::setIsAcceptInvSm},
};

}

int UserSettingsModel::tileTheme() const
{
    if (!m_dto || !m_dto->FlashUI) return 0;
    return TileThemesCollection::getInstance().getAvailableData(m_dto->FlashUI->TilesTheme);
}

void UserSettingsModel::setTileTheme(int theme)
{
    if (m_dto && m_dto->FlashUI)
        write(&FlashUIDTO::TilesTheme, tileTheme(), theme, "TilesTheme", "tileTheme");
}

bool UserSettingsModel::getAcceptInvByType(int gameType) const
{
    for (const Invitation& invitation : Invitations)
        if (invitation.gameType == gameType) return (this->*invitation.accepts)();
    return false;
}

void UserSettingsModel::setAcceptInvByType(int gameType, bool value)
{
    for (const Invitation& invitation : Invitations)
        if (invitation.gameType == gameType) (this->*invitation.setAccepts)(value);
}

bool UserSettingsModel::compare(const UserSettingsModel& other) const
{
    const auto differIn = [&](auto... members) {
        return (!same((this->*members)(), (other.*members)()) || ...);
    };
    return differIn(&M::chatColour, &M::enableAnimation, &M::facebookAuthToken, &M::facebookLike, &M::hotKeys,
                    &M::isAcceptInvHk, &M::isAcceptInvCo, &M::isAcceptInvAm, &M::isAcceptInvEc,
                    &M::isAcceptInvJm, &M::isAcceptInvRcr, &M::isAcceptInvWs, &M::isAcceptInvTw,
                    &M::isAcceptInvCash, &M::isCreateWebPage, &M::isDiscardOnTable, &M::isShowEmail,
                    &M::AppStyle, &M::GameBackground, &M::JpLangAnimation, &M::isSound, &M::isTileComb,
                    &M::isTileName, &M::isVoiceChat, &M::languageID, &M::ratingID, &M::soundVolume,
                    &M::tileAutoSort, &M::tilesColor, &M::tileStyle, &M::tileTheme, &M::timeBankSec,
                    &M::userID, &M::verticalLayout, &M::AutoPassMode, &M::EnableProfanityFilter);
}

std::shared_ptr<UserSettingsModel> UserSettingsModel::clone() const
{
    return std::make_shared<UserSettingsModel>(m_dto ? m_dto->clone() : nullptr);
}

}
