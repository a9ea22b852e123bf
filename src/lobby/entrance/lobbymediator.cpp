/*
 * Fills the lobby with the unread messages from the chat and the balances from the player's
 * account. fillView() runs when the view is added, when user data arrives and when the unread
 * count changes, so it must cope with a chat or an account that isn't there yet.
 */
#include "lobby/entrance/lobbymediator.h"

#include "lobby/entrance/lobby.h"
#include "session/chat/chatproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

LobbyMediator::LobbyMediator()
    : EntranceMediator(NAME, screenClass<Lobby>())
{
    onAction(Lobby::FRIENDS_AND_CHATS, [] { notify(NotifConst::COMMAND::FRIENDS_AND_CHAT, {}); });
}

void LobbyMediator::onViewAdded(EntranceView& lobby)
{
    // At the login the chat comes a little later than this mediator.
    if (const auto chat = facade().getProxy<ChatProxy>())
        connect(chat.get(), &ChatProxy::unreadCountChanged, this, [this] {
            // The connection belongs to the mediator, and the count may change while it has no
            // view.
            if (view()) fillView();
        });
    EntranceMediator::onViewAdded(lobby);
}

void LobbyMediator::fillView()
{
    if (const auto chat = facade().getProxy<ChatProxy>()) view<Lobby>()->setUnreadCount(chat->unreadCount());
    const auto player = user().playerInfo();
    const auto account = player ? player->account() : nullptr;
    // Without an account the balances stay as they were; the unread count has been set already.
    if (!account) return;
    view<Lobby>()->setChips(account->chips());
    view<Lobby>()->setCoins(account->coins());
}

}
