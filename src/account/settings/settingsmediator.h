#pragma once

#include "account/settings/draft.h"
#include "account/settings/settings.h"
#include "controls/screens/screenmediator.h"
#include "models/user/userprofilemodel.h"
#include "models/user/usersettingsmodel.h"

namespace mj {

/// Gives the settings screen copies of the player's settings and profile, and sends both to the server when
/// the screen is left, changed or not.
class SettingsMediator : public ScreenMediator<Settings>
{
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.SettingsMediator"};

    /// Opens on that page, or else on the first.
    explicit SettingsMediator(const QVariant& page = {});

protected:
    void onViewAdded(Settings& view) override;
    void onLeaving() override;

private:
    void followUserData();

    const QString m_page;
    Draft<UserSettingsModel> m_settings;
    Draft<UserProfileModel> m_profile;
};

}
