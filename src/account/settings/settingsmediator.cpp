/*
 * Links the settings screen with the user's data. Each time user data arrive, the two drafts take
 * a fresh copy with the player's edits put back in, and the screen gets these copies. On leaving,
 * the copies go to the user proxy.
 */
#include "account/settings/settingsmediator.h"

#include "bus/applicationfacade.h"
#include "models/requests/notenoughvo.h"
#include "session/user/userproxy.h"
#include "settings/collections/tilethemescollection.h"
#include "settings/config/partnersettings.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

SettingsMediator::SettingsMediator(const QVariant& page)
    : ScreenMediator(NAME)
    , m_page(page.toString())
{
    onAction(Settings::BACK, [] { changeScreen(MEnum::Screen::LOBBY); });
    // The leaving saves and speaks the new language, and the screen is made again in it.
    onAction(Settings::LANGUAGE_CHOSEN, [] { changeScreen(MEnum::Screen::SETTINGS); });
    onAction(Settings::ONLY_FOR_VIP_MEMBERS,
             [] { notify(NotifConst::COMMAND::NOT_ENOUGH_SHOW, NotEnoughVO{"vipMembership"}); });
    on(NotifConst::MODEL::USER::USER_DATA_GET_SUCCESS, &SettingsMediator::followUserData);
    on(NotifConst::MODEL::USER::FORCE_UPDATE_EMAIL_SUCCESS, &SettingsMediator::followUserData);
    // The data may be there already, in which case no notice would come. The drafts are then ready
    // before the view exists.
    followUserData();
}

void SettingsMediator::onViewAdded(Settings& view)
{
    const PartnerSettings& edition = need<UserProxy>()->partnerSettings();
    view.setGameTypes(edition.gameTypes);
    view.setLangTypes(edition.langTypes());
    view.setTileStyles(std::make_shared<TileStylesCollection>());
    view.setTileThemes(&TileThemesCollection::getInstance());
    view.setGenders(&edition.genderCollection());
    // The page is the name of a state, such as "audio", and replaces the "basic" set by the
    // constructor.
    if (!m_page.isEmpty()) view.setState(m_page);
    followUserData();
}

void SettingsMediator::followUserData()
{
    const auto user = need<UserProxy>();
    const auto player = user->playerInfo();
    if (!player) return;
    // follow() replaces the copy, so the screen must be given the new one below. If the player has
    // switched an option and new data arrive, the new copy has his option and otherwise the new
    // values.
    m_settings.follow(user->editedSettings());
    m_profile.follow(user->editedProfile());
    if (!screen()) return;
    if (player->account()) screen()->setMembType(player->account()->memID());
    screen()->setSettingsData(m_settings.copy());
    screen()->setProfileData(m_profile.copy());
}

void SettingsMediator::onLeaving()
{
    // Asked for without need(), since the proxy may be gone by now; nothing is saved then.
    const auto user = facade().getProxy<UserProxy>();
    if (!user) return;
    // Null if no user data ever came.
    if (const auto settings = m_settings.copy()) {
        user->updateSettings(user->sessionKey(), settings);
        // The next screen is in the new language from the start.
        notify(NotifConst::SYSTEM::CHANGE_LANG, settings->languageID());
    }
    user->updateProfile(user->sessionKey(), m_profile.copy());
}

}
