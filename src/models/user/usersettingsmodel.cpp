/*
 * Handles the settings that need more than a plain read or write: the tile theme, which is mapped
 * to an available one, and the invitations, which are reached by a property name built from the
 * game type. For editing on a copy, clone() makes the copy and compare() finds whether two sets
 * differ.
 */
#include "models/user/usersettingsmodel.h"

#include "settings/collections/tilethemescollection.h"
#include "settings/vocabulary/gametypes.h"

namespace mj {

int UserSettingsModel::tileTheme() const
{
    if (!m_dto || !m_dto->FlashUI) return 0;
    return TileThemesCollection::getInstance().getAvailableData(m_dto->FlashUI->TilesTheme);
}

void UserSettingsModel::setTileTheme(int theme)
{
    // The comparison is with the theme as shown, not as stored: choosing the one already shown
    // writes nothing.
    if (m_dto && m_dto->FlashUI)
        write(&FlashUIDTO::TilesTheme, tileTheme(), theme, "TilesTheme", "tileTheme");
}

/// The property for the record's field; none is called "is" alone.
static QByteArray invitationsTo(int gameType)
{
    // An entry AcceptInvHk, for example, gives isAcceptInvHk, the name of the property above that
    // field.
    return QByteArray("is") + GameTypeInfo::of(gameType).invitations;
}

bool UserSettingsModel::getAcceptInvByType(int gameType) const
{
    // An unknown name gives an invalid QVariant, which toBool() turns into false.
    return property(invitationsTo(gameType)).toBool();
}

void UserSettingsModel::setAcceptInvByType(int gameType, bool value)
{
    // Without this check Qt would add an unknown name to the object as a dynamic property.
    if (property(invitationsTo(gameType)).isValid()) setProperty(invitationsTo(gameType), value);
}

bool UserSettingsModel::compare(const UserSettingsModel& other) const
{
    using M = UserSettingsModel;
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
