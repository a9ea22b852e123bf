#include "lobby/entrance/lobbymediator.h"

#include "lobby/entrance/lobby.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

LobbyMediator::LobbyMediator()
    : EntranceMediator(NAME, viewFactory<Lobby>())
{
}

bool LobbyMediator::isOwnView(QObject* view) const
{
    return qobject_cast<Lobby*>(view);
}

void LobbyMediator::onUserData()
{
    const auto player = user().playerInfo();
    const auto account = player ? player->account() : nullptr;
    if (!account) return;
    view<Lobby>()->setChips(account->chips());
    view<Lobby>()->setCoins(account->coins());
}

void LobbyMediator::onAction(const QString& action)
{
    if (action == "friendsAndChats")
        notify(NotifConst::COMMAND::FRIENDS_AND_CHAT);
    else
        EntranceMediator::onAction(action);
}

}
