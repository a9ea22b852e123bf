/*
 * Holds the player and his balances for the menu bar and sends a chosen action out as an event,
 * which the lobby turns into a click. Both balances go through the same formatter.
 */
#include "lobby/entrance/lobbymenu.h"

#include "avatars/picture/avatarloader.h"
#include "settings/device/deviceinfo.h"
#include "settings/texts/formatterslib.h"
#include "settings/vocabulary/events.h"

namespace mj {

LobbyMenu::LobbyMenu(View* parent)
    : View(parent)
    , m_avatar(new AvatarLoader)
{
}

void LobbyMenu::setUser(const QVariantMap& user)
{
    // The avatar comes first, so that listeners to userChanged already find it up to date.
    m_avatar.setUserData(user);
    m_user = user;
    Q_EMIT userChanged();
}

void LobbyMenu::setChips(int chips)
{
    m_chips = chips;
    Q_EMIT balancesChanged();
}

void LobbyMenu::setCoins(int coins)
{
    m_coins = coins;
    // Chips and coins share one signal, so a change of either makes bindings read both numbers and
    // both texts again.
    Q_EMIT balancesChanged();
}

QString LobbyMenu::chipsText() const
{
    return FormattersLib::chipsFormatter().format(m_chips);
}

QString LobbyMenu::coinsText() const
{
    return FormattersLib::chipsFormatter().format(m_coins);
}

void LobbyMenu::submit(const QString& action)
{
    if (action == EntranceView::LOG_OFF && DeviceInfo::os() == DeviceInfo::OS::IOS) return;
    dispatch(EventExt(DO_SUBMIT, QVariantMap{{"action", action}}, true, true));
}

}
