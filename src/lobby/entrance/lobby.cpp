/*
 * Ties the lobby to its menu: the user goes down to it, while its balance changes and submitted
 * actions come back as the lobby's own signals and clicks.
 */
#include "lobby/entrance/lobby.h"

#include "settings/vocabulary/events.h"

namespace mj {

Lobby::Lobby(View* parent)
    : EntranceView(parent)
    , m_menu(this)
{
    connect(this, &Lobby::userChanged, this, [this] { m_menu.setUser(user()); });
    connect(&m_menu, &LobbyMenu::balancesChanged, this, &Lobby::balancesChanged);
    listen<EventExt>(LobbyMenu::DO_SUBMIT, this,
                     [this](EventExt& event) { click(event.data().toMap()["action"].toString()); });
}

}
