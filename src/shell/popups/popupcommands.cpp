#include "shell/popups/popupcommands.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "models/requests/notenoughvo.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "shell/nav/navigationmediator.h"
#include "shell/nav/notopenyet.h"
#include "shell/popups/popupregistry.h"

namespace mj {

namespace {

const QString category = "net.kelstrom.game.mobile.controller.popups";

View* root()
{
    const auto navigation = Notifier::facade().getMediator<NavigationMediator>();
    return navigation ? navigation->rootView() : nullptr;
}

View* hostIn(const QVariantMap& body, const QString& key)
{
    return qobject_cast<View*>(body[key].value<QObject*>());
}

}

void ShowPopupCommand::execute(Notification& notification)
{
    const QVariantMap body = notification.body<QVariantMap>();
    const QString mediator = body["med"].toString();
    if (root() && !mediator.isEmpty()) PopupRegistry::open(mediator, root(), body["params"]);
}

void RemovePopupCommand::execute(Notification& notification)
{
    facade().dropMediator(notification.body<QVariantMap>()["med"].toString());
}

void ShowPopupByNameCommand::execute(Notification& notification)
{
    const QString& name = notification.type();
    if (name.isEmpty()) return;
    const QVariantMap body = notification.body<QVariantMap>();
    PopupRegistry::find(name);
    if (View* host = hostIn(body, "viewComponent"); host || PopupRegistry::isOpen(name))
        PopupRegistry::openOrActivate(name, host, body);
}

void RemovePopupByNameCommand::execute(Notification& notification)
{
    facade().dropMediator(PopupRegistry::find(notification.type()).mediator);
}

void NotEnoughShowCommand::execute(Notification& notification)
{
    if (root() && notification.body().canConvert<NotEnoughVO>())
        PopupRegistry::open(PopupMediators::NOT_ENOUGH, root(), notification.body());
}

void NotEnoughRemoveCommand::execute(Notification&)
{
    facade().dropMediator(PopupMediators::NOT_ENOUGH);
}

void ShowCashierCommand::execute(Notification& notification)
{
    if (!PopupRegistry::has(PopupMediators::CASHIER)) {
        Log::warn(category, "execute(): the cashier is yet to come");
        return sayNotOpenYet();
    }
    if (root()) PopupRegistry::open(PopupMediators::CASHIER, root(), notification.body());
}

void RemoveCashierCommand::execute(Notification&)
{
    facade().dropMediator(PopupMediators::CASHIER);
}

void ShowMEndGamePopupCommand::execute(Notification& notification)
{
    try {
        PopupRegistry::openOrActivate(PopupMediators::END_GAME,
                                      hostIn(notification.body<QVariantMap>(), "mView"), notification.body());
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
    BubbleTip::show(notification.body().toString());
}

void FriendsAndChatCommand::execute(Notification& notification)
{
    const auto panel = facade().getMediator(PopupMediators::FRIENDS_AND_CHAT);
    if (!panel) {
        Log::warn(category, "execute(): there is no FriendsAndChat mediator registered!");
        return sayNotOpenYet();
    }
    const QString wish = notification.body().toString();
    const char* operation = wish == "hide" || wish == "remove"    ? "hideUI"
                            : wish == "show" || wish == "display" ? "showUI"
                                                                  : "switchUIVisibility";
    if (!QMetaObject::invokeMethod(panel.get(), operation)) throw Failure(QString("no ") + operation);
}

}
