/*
 * Builds the menu once from the edition, then works out anew at each question whether the bar
 * shows. That depends on the edition, the device, the state and the current place; a change of the
 * last three raises placeChanged.
 */
#include "lobby/entrance/navigationbar.h"

#include "controls/frame/ui.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

NavigationBar::NavigationBar(View* parent)
    : View(parent)
    , m_hasLobby(CoreSettings::partnerId() == Enum::Partner::QUENFALL)
{
    using namespace MEnum::Screen;
    // A phone may unfold.
    connect(&Ui::instance(), &Ui::metricsChanged, this, &NavigationBar::placeChanged);
    const auto add = [this](const QString& name, const QString& data) {
        m_menu << QVariantMap{{"label", "Lobby.Bar." + name}, {"data", data}};
    };
    // With a lobby the menu gets five entries, from Lobby to Tournaments; without one it has
    // three: Home, School and Fun.
    m_hasLobby ? add("Lobby", LOBBY) : add("Home", HOME);
    // Both entries name the list of games; the suffix keeps them apart, also when the current
    // place is compared with an entry's data.
    add("School", GAMES_LIST + QString("_school"));
    add("Fun", GAMES_LIST + QString("_fun"));
    if (m_hasLobby) {
        add("Community", COMMUNITY);
        add("Tournaments", TOURNAMENTS_LIST);
    }
    setState("default");
}

void NavigationBar::changeGuiState(const QString& state)
{
    // The state must change before the signal, because isShown() reads it.
    setState(state);
    Q_EMIT placeChanged();
}

bool NavigationBar::isShown() const
{
    return m_hasLobby && Ui::instance().isTablet() && state() == "lobby" && m_current != MEnum::Screen::GAME;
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
