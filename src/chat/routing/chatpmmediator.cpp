#include "chat/routing/chatpmmediator.h"

#include "bus/applicationfacade.h"
#include "controls/popups/zalert.h"
#include "models/requests/invitationlvo.h"
#include "models/requests/popuprequests.h"
#include "remote/sendlvo.h"
#include "session/social/ignoremanager.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

void showPopup(const QString& mediator, const QVariant& params = {})
{
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP, {.med = mediator, .params = params});
}

void decline(int userId, const QString& reason = "")
{
    const auto answer = std::make_shared<SendInvitationLVO>();
    answer->targetPlayerId = userId;
    answer->message = reason;
    Notifier::notify(NotifConst::MEDIATOR::INVITE_DECL_SEND, answer);
}

/// Not while he sits in the waiting room.
bool isPlaying(bool isGamRunning)
{
    return isGamRunning && !Notifier::facade().hasMediator(PopupsMobile::WAITING_GAME_MOBILE);
}

}

ChatPmMediator::ChatPmMediator(QObject* view, const QString& name)
    : ChatBaseMediator(view, name.isEmpty() ? NAME.str() : name)
{
    on(NotifConst::MEDIATOR::INVITE_SEND, [this](const std::shared_ptr<SendInvitationLVO>& invitation) {
        if (invitation) m_invited.insert(invitation->targetPlayerId);
    });
}

void ChatPmMediator::handlePrivateMessagesUpdated(const ModelList<PrivateChatMessageModel>& messages)
{
    m_answered.clear();
    ChatBaseMediator::handlePrivateMessagesUpdated(messages);
}

void ChatPmMediator::pmSysInvite(int senderId, const QString& sender, const QString& message)
{
    // Who writes a hundred of them is answered once.
    if (m_answered.contains(senderId)) return;
    m_answered.insert(senderId);
    const int edition = CoreSettings::partnerId();
    if (edition == Enum::Partner::SELUNE || edition == Enum::Partner::MIRADEN ||
        IgnoreManager::hasUser(senderId))
        return decline(senderId);
    if (isPlaying(isGamRunning())) return decline(senderId, StandardText::PLAYING);
    // He is asked one thing at a time.
    if (facade().hasMediator(PopupMediators::INVITATION)) return decline(senderId);

    const ControlMessage fields(message);
    const auto invitation = std::make_shared<InvitationLVO>();
    invitation->fromPlayerId = senderId;
    invitation->fromPlayerName = sender;
    invitation->roomID = uint(fields.number(0));
    invitation->gameID = uint(fields.number(1));
    invitation->gameName = fields.field(2);
    invitation->message = fields.field(3) == StandardText::INVITATION
                              ? Res::getValue("Lobby.Dialog.Invite.InvMessage")
                              : fields.field(3);
    showPopup(PopupMediators::INVITATION, QVariant::fromValue(invitation));
    notify(NotifConst::MODEL::CHAT::PUBLIC_MESSAGE_ADD_TEXT,
           StringUtil::replace2(Res::getValue("Lobby.Dialog.Invite.HasInvitedYou"),
                                {{"%%playerName%%", sender}}));
}

void ChatPmMediator::pmSysAccept(int senderId, const QString& sender)
{
    tellAnswer(senderId, sender, "Chat.Invite.Accepted");
}

void ChatPmMediator::pmSysDecline(int senderId, const QString& sender, const QString& reason)
{
    tellAnswer(senderId, sender,
               reason == StandardText::PLAYING ? "Chat.Invite.Playing" : "Chat.Invite.Declined");
}

void ChatPmMediator::tellAnswer(int senderId, const QString& sender, const char* text)
{
    // Anybody can write such an answer, also without having been asked.
    if (m_invited.remove(senderId))
        notify(NotifConst::SYSTEM::SHOW_BUBBLE_TIP,
               StringUtil::replace2(Res::getValue(text), {{"%%userName%%", sender.toHtmlEscaped()}}));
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
    // A form would hide the game.
    if (!isPlaying(isGamRunning())) showPopup(PopupMediators::EMAIL_CONFIRM);
}

}
