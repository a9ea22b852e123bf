#include "shell/errors/mlogmediator.h"

#include "bus/applicationfacade.h"
#include "controls/frame/ui.h"
#include "controls/popups/zalert.h"
#include "models/requests/notenoughvo.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "remote/remotechannel.h"
#include "session/calls.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

namespace COMMAND = NotifConst::COMMAND;

/// Session, money and item errors that have words of their own.
constexpr int SessionEnded = 1100;
constexpr int NotEnoughCoins = 1314;
constexpr int NotEnoughChips = 1316;
constexpr int BeltTooLow = 590;
/// The screens that asked deal with these.
constexpr int Silent[] = {1329, 1315, 565, 1703, 536, 1301, 1300};
/// From here on the ids are no concern of the player's.
constexpr int Internal = 50000;

QPointer<ZAlert>& theDisconnectAlert()
{
    static QPointer<ZAlert> alert;
    return alert;
}

/// Shows the one alert that outlives the logout.
void sayWhySignedOut(const QString& text, const QString& title)
{
    if (const auto user = Notifier::facade().getProxy<UserProxy>(); user && user->playerInfo())
        LoginState::getInstance().wantsBackToGame = int(user->playerInfo()->userID());
    if (theDisconnectAlert()) ZAlert::remove(theDisconnectAlert());
    theDisconnectAlert() = ZAlert::show(text, title);
}

bool isSilent(double id)
{
    return id >= Internal || std::find(std::begin(Silent), std::end(Silent), id) != std::end(Silent);
}

/// Whether a refusal with this id tells the player by itself what is wrong.
bool hasOwnWords(double id)
{
    return !isSilent(id) && Res::getValue("Error." + StringUtil::text(id)) != Res::UNDEF;
}

/// An alert about a failure has the key of its text as its name.
void forget(const QStringList& complaints)
{
    for (ZAlert* alert : ZAlert::openAlerts())
        if (complaints.contains(alert->objectName())) alert->remove();
}

/// Over the next table, where he sits, they would be read as being about that one.
void forgetWhyHeCouldNotSitDown()
{
    forget({NoSeat, NoReturn, Unreached});
}

}

MLogMediator::MLogMediator(QObject* application)
    : ErrorsLogMediator(NAME, application)
{
    const auto show = [](bool isLost) { Ui::instance().setLineLost(isLost); };
    on(NotifConst::SYSTEM::LINE_LOST, show);
    show(RemoteChannel::isLineLost());
    on(NotifConst::MODEL::GAME::JOIN_GAME_SUCCESS, &forgetWhyHeCouldNotSitDown);
    on(NotifConst::MODEL::TOURNAMENT::TOUR_TAKE_SEAT_SUCCESS, &forgetWhyHeCouldNotSitDown);
    // The server has called him to a game that runs, and the call would open underneath.
    on(COMMAND::SHOW_POPUP, [](const PopupRequest& request) {
        if (request.med == PopupMediators::TOUR_NEW_ROUND || request.med == PopupMediators::RETURN_TO_GAME)
            forget({Unreached});
    });
}

ZAlert* MLogMediator::disconnectAlert()
{
    return theDisconnectAlert();
}

void MLogMediator::onDisconnect()
{
    sayWhySignedOut(Res::getValue("Lobby.Dialog.Disconnect.Text"),
                    Res::getValue("Lobby.Dialog.Disconnect.Caption"));
    ErrorsLogMediator::onDisconnect();
}

void MLogMediator::onCallFailed(const FailedCall& call, double id)
{
    if (call.complaint.isNull() || (id != QelErrorMessage::ErrorTypes::NO_ANSWER && hasOwnWords(id))) return;
    // Settings and profile are saved by two calls.
    const auto open = ZAlert::openAlerts();
    if (std::ranges::any_of(open, [&](const ZAlert* told) { return told->objectName() == call.complaint; }))
        return;
    ZAlert* alert = ZAlert::show(Res::getValue(call.complaint));
    alert->setObjectName(call.complaint);
    alert->setUntil(call.isOfVisit && call.complaint != MayBeUsed ? Until::Deal : Until::Answered);
}

void MLogMediator::processError(double id, const QString&)
{
    const QString information = Res::getValue("Lobby.Dialog.Information");
    if (id == SessionEnded) {
        if (const QString text = getErrorById(id); !text.isNull())
            sayWhySignedOut(text, information + " (1100)");
        notify(COMMAND::LOGOUT);
    } else if (id == NotEnoughCoins) {
        notify(COMMAND::NOT_ENOUGH_SHOW, NotEnoughVO{"goldenCoin"});
    } else if (id == NotEnoughChips) {
        notify(COMMAND::NOT_ENOUGH_SHOW, NotEnoughVO{"reradeVuze"});
    } else if (id == BeltTooLow) {
        ZAlert::show(Res::getValue("Lobby.Dialog.NoBelt.Text"), information);
    } else if (!isSilent(id)) {
        if (const QString text = getErrorById(id); !text.isNull())
            ZAlert::show(text)->setObjectName("Error." + StringUtil::text(id));
    }
}

}
