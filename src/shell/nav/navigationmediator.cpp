#include "shell/nav/navigationmediator.h"

#include "base/log.h"
#include "lobby/entrance/navigationbar.h"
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
    m_bar->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) { onBarAction(event); });
    rootView()->setNavArea(m_bar.get());
    rootView()->navigator()->listen(ViewNavigator::ELEMENT_ADDED, this, [this](Event&) {
        notify(NAVIGATION::VIEW_ADDED, QVariant::fromValue<QObject*>(rootView()->navigator()->activeView()));
    });
}

NavigationMediator::~NavigationMediator() = default;

QStringList NavigationMediator::interests() const
{
    return {NAVIGATION::ADD_VIEW,
            NAVIGATION::POP_VIEW,
            COMMAND::LOGGED,
            COMMAND::GAMES::ENTER_GAME,
            COMMAND::GAMES::EXIT_GAME,
            COMMAND::ARCHIVE::ENTER_ARCHIVE_GAME,
            COMMAND::ARCHIVE::EXIT_ARCHIVE_GAME};
}

void NavigationMediator::onNotification(Notification& notification)
{
    const QString& name = notification.name();
    if (name == NAVIGATION::ADD_VIEW) {
        if (const auto factory = notification.body<ViewFactory>()) rootView()->navigator()->pushView(factory);
    } else if (name == NAVIGATION::POP_VIEW) {
        rootView()->navigator()->popView();
    } else {
        const bool isGame =
            name == COMMAND::GAMES::ENTER_GAME || name == COMMAND::ARCHIVE::ENTER_ARCHIVE_GAME;
        m_bar->changeGuiState(isGame ? "game" : "lobby");
    }
}

void NavigationMediator::onDropped()
{
    if (!rootView()) return;
    rootView()->navigator()->unlisten(this);
    rootView()->setNavArea(nullptr);
    m_bar = nullptr;
}

void NavigationMediator::onBarAction(const ActionEvent& event)
{
    using namespace MEnum::Screen;
    if (event.action() != "switchScreen") return;
    const auto show = [](const QString& screen, const QVariant& data = {}) {
        notify(NAVIGATION::CHANGE_SCREEN, QVariant::fromValue(ChangeScreenLVO{screen, data}));
    };
    const QString choice = event.data().toString();
    if (choice == GAMES_LIST + QString("_school"))
        show(GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::School}});
    else if (choice == GAMES_LIST + QString("_fun"))
        show(GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::Fun}});
    else if (QStringList{HOME, LOBBY, COMMUNITY, TOURNAMENTS_LIST}.contains(choice))
        show(choice);
}

}
