#include "lobby/entrance/navigationbar.h"

#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

NavigationBar::NavigationBar(View* parent)
    : View(parent)
{
    using namespace MEnum::Screen;
    const bool hasLobby = CoreSettings::partnerId() == Enum::Partner::QUENFALL;
    m_isOfUse = hasLobby && CoreSettings::appStyle() == "tablet";
    const auto add = [this](const QString& name, const QString& data) {
        m_menu << QVariantMap{{"label", "Lobby.Bar." + name}, {"data", data}};
    };
    hasLobby ? add("Lobby", LOBBY) : add("Home", HOME);
    add("School", GAMES_LIST + QString("_school"));
    add("Fun", GAMES_LIST + QString("_fun"));
    if (hasLobby) {
        add("Community", COMMUNITY);
        add("Tournaments", TOURNAMENTS_LIST);
    }
    setState("default");
}

void NavigationBar::changeGuiState(const QString& state)
{
    setState(state);
    Q_EMIT placeChanged();
}

bool NavigationBar::isShown() const
{
    return m_isOfUse && state() == "lobby" && m_current != MEnum::Screen::GAME;
}

void NavigationBar::setCurrent(const QString& place)
{
    if (std::exchange(m_current, place) != place) Q_EMIT placeChanged();
}

void NavigationBar::pass_click(const QVariantMap& entry)
{
    act(SWITCH_SCREEN, entry.value("data"));
}

}
