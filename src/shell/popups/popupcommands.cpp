/*
 * Carries out the notifications that open and close popups, mostly by passing a mediator's name, a
 * host view and parameters to PopupRegistry. Closing a popup means dropping its mediator from the
 * facade. The host is either the root view, reached through NavigationMediator, or a view named in
 * the body. The commands keep no state of their own, so whether a popup is open is always settled
 * by the facade. Toasts and the contacts panel go past the registry.
 */
#include "shell/popups/popupcommands.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "chat/contacts/friendsandchatbasemediator.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/popupregistry.h"
#include "models/requests/infotablvo.h"
#include "models/requests/popuprequests.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "shell/nav/navigationmediator.h"

namespace mj {

namespace {

namespace COMMAND = NotifConst::COMMAND;

const QString category = "net.kelstrom.game.mobile.controller.popups";

// Null while no NavigationMediator is registered. Callers test this before they open a popup,
// since the result is its host.
View* root()
{
    const auto navigation = Notifier::facade().getMediator<NavigationMediator>();
    return navigation ? navigation->rootView() : nullptr;
}

/// A failure is logged with the notification's type, which names the popup.
void opening(const Notification& notification, const std::function<void()>& open)
{
    // Everything is caught, so an unknown popup or one that fails to build ends as a log entry and
    // doesn't reach the sender of the notification.
    try {
        open();
    } catch (...) {
        logCaught(category, "execute()", "type: " + StringUtil::text(notification.type()));
    }
}

}

void ShowPopupCommand::execute(Notification& notification)
{
    const auto request = notification.body(COMMAND::SHOW_POPUP);
    // A repeated request leaves an open popup and its contents as they are, because open() never
    // activates.
    if (root() && !request.med.isEmpty()) PopupRegistry::open(request.med, root(), request.params);
}

void RemovePopupCommand::execute(Notification& notification)
{
    facade().dropMediator(notification.body(COMMAND::REMOVE_POPUP).med);
}

void ShowPopupByNameCommand::execute(Notification& notification)
{
    const QString& name = notification.type();
    if (name.isEmpty()) return;
    opening(notification, [&] {
        View* host = notification.body(COMMAND::SHOW_POPUP_BY_NAME).viewComponent;
        // Called only for its exception: an unknown name is logged even when there is no host and
        // nothing would be opened.
        PopupRegistry::find(name);
        // An open popup can be activated without a host, which is needed only to build a new one.
        if (host || PopupRegistry::isOpen(name))
            PopupRegistry::openOrActivate(name, host, notification.anyBody());
    });
}

void RemovePopupByNameCommand::execute(Notification& notification)
{
    // The lookup makes an unknown name throw instead of passing silently on to dropMediator().
    facade().dropMediator(PopupRegistry::find(notification.type()).mediator);
}

void NotEnoughShowCommand::execute(Notification& notification)
{
    opening(notification, [&] {
        if (root()) PopupRegistry::open(PopupMediators::NOT_ENOUGH, root(), notification.anyBody());
    });
}

void NotEnoughRemoveCommand::execute(Notification&)
{
    facade().dropMediator(PopupMediators::NOT_ENOUGH);
}

void ShowCashierCommand::execute(Notification& notification)
{
    // Past this test a NavigationMediator is certain to be registered, so the lookup below can be
    // used without another check.
    if (!root()) return;
    // The cashier takes the place of the game's screen, and its way back leads to the lobby: the game must
    // not run on behind it. A player keeps his seat, and the lobby offers him the way back to it.
    if (facade().getMediator<NavigationMediator>()->currentScreen == MEnum::Screen::GAME)
        notify(COMMAND::GAMES::EXIT_GAME, COMMAND::GAMES::KEEP_SEAT);
    // The game is left first because ChangeScreenCommand drops the cashier whenever it replaces a
    // screen: opened earlier, the cashier would go with any such change that leaving brings about.
    PopupRegistry::openOrActivate(PopupMediators::CASHIER, root(), notification.anyBody());
}

void RemoveCashierCommand::execute(Notification&)
{
    facade().dropMediator(PopupMediators::CASHIER);
}

void ShowInfoTabCommand::execute(Notification& notification)
{
    // A missing tab, another tab's ID or invalid data ends here without a message. What remains is
    // sent on as SHOW_POPUP and so opens over the root view.
    const auto tab = notification.body(COMMAND::NAVSYSTEM::CHANGE_INFO_TAB);
    if (tab && tab->tabID == MenuConst::InfoTab::TABLE_INFO_ID && tab->data.isValid())
        notify(COMMAND::SHOW_POPUP, {.med = PopupMediators::TABLE_INFO, .params = tab->data});
}

void ShowMEndGamePopupCommand::execute(Notification& notification)
{
    // A failure goes out as a TRACE notification here, so this command doesn't use opening(),
    // which would write it to the log.
    try {
        PopupRegistry::openOrActivate(PopupMediators::END_GAME,
                                      notification.body(COMMAND::SHOW_END_GAME_POPUP).mView,
                                      notification.anyBody());
    } catch (const std::exception& e) {
        notify(NotifConst::ERRORS::TRACE, QString("ERROR: ShowEndGamePopupCommand -- %1").arg(e.what()));
    }
}

void RemoveMEndGamePopupCommand::execute(Notification&)
{
    facade().dropMediator(PopupMediators::END_GAME);
}

void ShowBubbleTipCommand::execute(Notification& notification)
{
    const QString text = notification.body(NotifConst::SYSTEM::SHOW_BUBBLE_TIP);
    BubbleTip::show(text)->setSubject(text);
}

void FriendsAndChatCommand::execute(Notification& notification)
{
    const auto panel = facade().getMediator<FriendsAndChatBaseMediator>();
    if (!panel) return Log::warn(category, "execute(): there is no FriendsAndChat mediator registered!");
    const QString wish = notification.body(COMMAND::FRIENDS_AND_CHAT);
    if (wish == "hide" || wish == "remove")
        panel->hideUI();
    else if (wish == "show" || wish == "display")
        panel->showUI();
    else
        panel->switchUIVisibility();
}

}
