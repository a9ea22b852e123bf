#include "shell/login/loggedcommand.h"

#include "bus/applicationfacade.h"
#include "chat/contacts/friendsandchatmediator.h"
#include "chat/routing/chatpmmediator.h"
#include "chat/routing/chatpublicbasemediator.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/popuprequests.h"
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/game/jackpotproxy.h"
#include "session/social/managersmediator.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

template <class M>
void addMediator()
{
    auto& facade = Notifier::facade();
    if (!facade.hasMediator(M::NAME)) facade.addMediator(std::make_shared<M>());
}

template <class P>
void addProxy()
{
    auto& facade = Notifier::facade();
    if (!facade.hasProxy(P::NAME)) facade.addProxy(std::make_shared<P>());
}

ChangeScreenLVO firstScreen()
{
    if (CoreSettings::partnerId() == Enum::Partner::MIRADEN)
        return {MEnum::Screen::GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::Fun}}};
    return {MEnum::Screen::LOBBY};
}

}

void LoggedCommand::execute(Notification&)
{
    notify(MConst::NAVIGATION::CHANGE_SCREEN, firstScreen());

    addMediator<GamControllerMediator>();
    addProxy<GameProxy>();
    addProxy<TournamentProxy>();
    addProxy<JackpotProxy>();
    addProxy<ChatProxy>();
    addMediator<ChatPmMediator>();
    addMediator<ChatPublicBaseMediator>();
    addMediator<FriendsAndChatMediator>();
    addMediator<ManagersMediator>();

    const auto user = facade().getProxy<UserProxy>();
    if (user && user->playerInfo() && user->playerInfo()->ShowAgreement())
        notify(NotifConst::COMMAND::SHOW_POPUP, {.med = PopupMediators::SUBMIT_TERMS});
    notify(NotifConst::COMMAND::REFRESH_DATA);
}

}
