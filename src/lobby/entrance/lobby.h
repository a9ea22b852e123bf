/*
 * Keeps the unread count itself but leaves chips and coins to the menu, so there is one place for
 * the balances. Setting them here makes the menu raise its signal, which the lobby passes on as
 * its own.
 */
#pragma once

#include "lobby/entrance/entranceview.h"
#include "lobby/entrance/lobbymenu.h"

namespace mj {

/// Where a player lands after the login: the ways to games, tournaments, cashier and friends.
class Lobby : public mj::EntranceView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int chips READ chips WRITE setChips NOTIFY balancesChanged)
    Q_PROPERTY(int coins READ coins WRITE setCoins NOTIFY balancesChanged)
    /// Private messages that wait behind "Friends and chat".
    Q_PROPERTY(int unreadCount READ unreadCount WRITE setUnreadCount NOTIFY unreadCountChanged)
    Q_PROPERTY(mj::LobbyMenu* menu READ menuObject CONSTANT)
public:
    VIEW_ACTION(FRIENDS_AND_CHATS, "friendsAndChats")

    explicit Lobby(View* parent = nullptr);

    int chips() const { return m_menu.chips(); }
    void setChips(int chips) { m_menu.setChips(chips); }
    int coins() const { return m_menu.coins(); }
    void setCoins(int coins) { m_menu.setCoins(coins); }
    LobbyMenu& menu() { return m_menu; }
    int unreadCount() const { return m_unreadCount; }
    void setUnreadCount(int count)
    {
        // exchange() stores the new count and returns the old one: going from 3 to 5 raises the
        // signal, 5 again does not.
        if (std::exchange(m_unreadCount, count) != count) Q_EMIT unreadCountChanged();
    }

Q_SIGNALS:
    void unreadCountChanged();
    void balancesChanged();

protected:
    // The back key counts as a log-off click, which the mediator answers with a confirmation. It
    // doesn't pass through the menu's submit().
    void backKeyHandler() override { click(LOG_OFF); }

private:
    LobbyMenu* menuObject() { return &m_menu; }

    // Held by value, so the pointer given out by the menu property stays the same as long as the
    // lobby lives.
    LobbyMenu m_menu;
    int m_unreadCount = 0;
};

}
