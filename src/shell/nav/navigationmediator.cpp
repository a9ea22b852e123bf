/*
 * Turns bus notifications into pushes and pops on the root view's navigator and keeps the
 * navigation bar in step with them. A choice on the bar leaves as CHANGE_SCREEN through
 * showPlace(); in the other direction markPlace() makes the name of a bar entry from currentScreen
 * and the list's mode. Both use the same suffixes, so a mode added to one must be added to the
 * other.
 */
#include "shell/nav/navigationmediator.h"

#include "base/log.h"
#include "lobby/entrance/navigationbar.h"
#include "lobby/gameslist/gameslist.h"
#include "models/requests/changescreenlvo.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace COMMAND = NotifConst::COMMAND;
namespace NAVIGATION = MConst::NAVIGATION;

NavigationMediator::NavigationMediator(QObject* application)
    : Mediator(NAME, application)
    , m_bar(makeView<NavigationBar>())
{
    on(NAVIGATION::ADD_VIEW, [this](const ViewFactory& factory) {
        if (factory) rootView()->navigator()->pushView(factory);
    });
    on(NAVIGATION::POP_VIEW, [this] { rootView()->navigator()->popView(); });
    const auto inGame = [this] { m_bar->changeGuiState("game"); };
    const auto inLobby = [this] { m_bar->changeGuiState("lobby"); };
    on(COMMAND::LOGGED, inLobby);
    on(COMMAND::GAMES::ENTER_GAME, inGame);
    on(COMMAND::GAMES::EXIT_GAME, inLobby);
    on(COMMAND::ARCHIVE::ENTER_ARCHIVE_GAME, inGame);
    on(COMMAND::ARCHIVE::EXIT_ARCHIVE_GAME, inLobby);

    // The screen is made again, as all that it shows may be in the old language.
    on(NotifConst::SYSTEM::LANGUAGE_CHANGED, [this] { showPlace(m_bar->current()); });

    m_bar->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        if (event.action() == NavigationBar::SWITCH_SCREEN) showPlace(event.data().toString());
    });
    rootView()->setNavArea(m_bar.get());
    // The list's connection needs no undoing: Qt drops it when either end is destroyed.
    rootView()->navigator()->listen(ViewNavigator::ELEMENT_ADDED, this, [this](Event&) {
        // The list switches between its modes by itself.
        if (auto* list = qobject_cast<GamesList*>(rootView()->navigator()->activeView()))
            connect(list, &GamesList::choiceChanged, this, &NavigationMediator::markPlace);
        notify(NAVIGATION::VIEW_ADDED, rootView()->navigator()->activeView());
    });
}

NavigationMediator::~NavigationMediator() = default;

// The root view may live on, so it is told to forget this listener and the bar. It got the bar as
// a bare pointer, and must let go of it before the bar is released.
void NavigationMediator::onDropped()
{
    if (!rootView()) return;
    rootView()->navigator()->unlisten(this);
    rootView()->setNavArea(nullptr);
    m_bar = nullptr;
}

void NavigationMediator::markPlace()
{
    // ChangeScreenCommand calls this from outside; after onDropped() there is no bar left to mark.
    if (!m_bar) return;
    QString place = currentScreen;
    const auto* list = qobject_cast<GamesList*>(rootView()->navigator()->activeView());
    // Both conditions are needed. ChangeScreenCommand sets currentScreen only after adding the new
    // mediator, so until then a list on top would be marked under the previous screen's name. In a
    // mode without a suffix the bare name is the place.
    if (list && place == MEnum::Screen::GAMES_LIST) {
        if (list->selectedMode() == Enum::GameMode::School) place += "_school";
        if (list->selectedMode() == Enum::GameMode::Fun) place += "_fun";
        if (list->selectedMode() == Enum::GameMode::MyGames) place += "_my";
    }
    m_bar->setCurrent(place);
}

void NavigationMediator::showPlace(const QString& choice)
{
    using namespace MEnum::Screen;
    // The mode travels as the request's data; a screen chosen by its bare name gets none, and a
    // choice that matches nothing below sends nothing.
    const auto show = [](const QString& screen, const QVariant& data = {}) {
        notify(NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{screen, data});
    };
    if (choice == GAMES_LIST + QString("_school"))
        show(GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::School}});
    else if (choice == GAMES_LIST + QString("_fun"))
        show(GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::Fun}});
    else if (choice == GAMES_LIST + QString("_my"))
        show(GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::MyGames}});
    else if (QStringList{HOME, LOBBY, GAMES_LIST, COMMUNITY, TOURNAMENTS_LIST}.contains(choice))
        show(choice);
}

}
