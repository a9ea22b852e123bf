#include "shell/login/userdataupdatedcommand.h"

#include "base/ids.h"
#include "bus/applicationfacade.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audiomanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

namespace mj {

namespace {

/// Gives a player whose default game type the edition lacks the edition's first one. A server that doesn't
/// keep it would be told for ever, so each login tells it once.
void mendGameType(const std::shared_ptr<UserProxy>& user)
{
    static std::weak_ptr<UserProxy> told;
    const auto& types = user->partnerSettings().gameTypesMax;
    const auto settings = user->playerInfo()->settings();
    if (!types || types->items().isEmpty() || types->getIndex(settings->ratingID()) >= 0) return;
    settings->setRatingID(types->items().first().toMap()["data"].toInt());
    if (told.lock() == user) return;
    told = user;
    user->updateSettings(user->sessionKey(), settings);
}

}

void UserDataUpdatedCommand::execute(Notification&)
{
    const auto user = need<UserProxy>();
    if (!user->playerInfo()) throw Failure("there are no user data");
    const auto& player = *user->playerInfo();
    const auto settings = player.settings();
    if (!settings) throw Failure("the user has no settings");
    CoreSettings::myUserId = player.userID();

    AudioManager::setVolume(settings->soundVolume() / 100.0);
    AudioManager::isSound = settings->isSound();
    AudioManager::isVoiceChat = settings->isVoiceChat();
    AudioManager::isTileComb = settings->isTileComb();
    AudioManager::isTileName = settings->isTileName();
    Res::NMJLCardVersion = QString::number(player.NMJLCardVersion());

    const bool isFree = player.account() && player.account()->memID() == Enum::Membership::Free;
    if (isFree && CoreSettings::GAME.tileMatching) CoreSettings::GAME.tileMatching = false;
    // The getter maps the stored theme to one that the edition offers; this stores that one.
    settings->setTileTheme(settings->tileTheme());
    mendGameType(user);
    if (CoreSettings::pellisMode()) CoreSettings::GAME.dynamicActionMenu = false;
}

}
