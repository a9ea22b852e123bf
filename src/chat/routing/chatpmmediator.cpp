#include "chat/routing/chatpmmediator.h"

#include "bus/applicationfacade.h"
#include "controls/popups/zalert.h"
#include "models/requests/invitationlvo.h"
#include "models/requests/popuprequests.h"
#include "remote/sendlvo.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

/// What other clients write when the player adds no words of his own.
const QString StandardInvitation = "Please join our game!";

void showPopup(const QString& mediator, const QVariant& params = {})
{
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP, {.med = mediator, .params = params});
}

}

ChatPmMediator::ChatPmMediator(QObject* view, const QString& name)
    : ChatBaseMediator(view, name.isEmpty() ? NAME.str() : name)
{
}

void ChatPmMediator::pmSysInvite(int senderId, const QString& sender, const QString& message)
{
    const int edition = CoreSettings::partnerId();
    if (edition == Enum::Partner::SELUNE || edition == Enum::Partner::MIRADEN) return;
    const bool isPlaying = isGamRunning() && !facade().hasMediator(PopupsMobile::WAITING_GAME_MOBILE);
    if (isPlaying) return;

    const ControlMessage fields(message);
    const auto invitation = std::make_shared<InvitationLVO>();
    invitation->fromPlayerId = senderId;
    invitation->fromPlayerName = sender;
    invitation->roomID = uint(fields.number(0));
    invitation->gameID = uint(fields.number(1));
    invitation->gameName = fields.field(2);
    invitation->message = fields.field(3) == StandardInvitation
                              ? Res::getValue("Lobby.Dialog.Invite.InvMessage")
                              : fields.field(3);
    showPopup(PopupMediators::INVITATION, QVariant::fromValue(invitation));
    notify(NotifConst::MODEL::CHAT::PUBLIC_MESSAGE_ADD_TEXT,
           StringUtil::replace2(Res::getValue("Lobby.Dialog.Invite.HasInvitedYou"),
                                {{"%%playerName%%", sender}}));
}

void ChatPmMediator::pmTourNewRound(const QString& field)
{
    const QStringList ids = field.split(ControlMessage::PART);
    const auto request = std::make_shared<SendLVO>();
    ITakeSeat& seat = *request;
    seat.roomId = ids.value(0).toInt();
    seat.tourId = ids.value(1).toInt();
    seat.gameId = ids.value(2).toInt();
    showPopup(PopupMediators::TOUR_NEW_ROUND, QVariant::fromValue(request));
}

void ChatPmMediator::pmSysInf(const QString& field)
{
    ZAlert::show(field.split(ControlMessage::PART).first(), {}, ZAlert::OK, {}, {}, false, true);
}

void ChatPmMediator::sysnotif_EmailUnverified()
{
    showPopup(PopupMediators::EMAIL_CONFIRM);
}

}
