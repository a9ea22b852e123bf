/*
 * Handles the private control messages about invitations, tournament rounds and notices, and keeps
 * the invitations that the player himself has sent. pmSysInvite only gathers incoming invitations
 * in m_news; they go on to m_received once the base class has worked through the batch. Sent ones
 * live in m_sent by friend id, from INVITE_SEND until they time out, fail, are replaced, or are
 * answered and the friend sits at the game. An entry's empty answer means that it is still open,
 * and the timer, the failure and the answer all check that before they act.
 */
#include "chat/routing/chatpmmediator.h"

#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "controls/popups/zalert.h"
#include "models/requests/popuprequests.h"
#include "models/requests/sendinvitationlvo.h"
#include "remote/foreign/foreigntext.h"
#include "remote/sendlvo.h"
#include "session/game/gameproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

/// Some clients drop an invitation without a word.
constexpr int AnswerMs = 60000;
/// Of a crowd that invites him together, most get no word: each would be a call.
constexpr int MostInvitations = 5;

void showPopup(const QString& mediator, const QVariant& params = {})
{
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP, {.med = mediator, .params = params});
}

}

ChatPmMediator::ChatPmMediator(QObject* view, const QString& name)
    : ChatBaseMediator(view, name.isEmpty() ? NAME.str() : name)
{
    on(NotifConst::MEDIATOR::INVITE_SEND, [this](const std::shared_ptr<SendInvitationLVO>& invitation) {
        if (invitation) invited(invitation);
    });
    on(NotifConst::MODEL::GAME::JOINED_USERS_LIST_UPD, &ChatPmMediator::forgetWhoHasCome);
}

void ChatPmMediator::handlePrivateMessagesUpdated(const ModelList<PrivateChatMessageModel>& messages)
{
    ChatBaseMediator::handlePrivateMessagesUpdated(messages);
    // Emptied before the loop, so that whatever comes in meanwhile starts a new batch with its own
    // limit. The map yields the inviters by id, not by arrival.
    for (const auto& invitation : std::exchange(m_news, {}))
        m_received.receive(invitation);
}

void ChatPmMediator::invited(const std::shared_ptr<SendInvitationLVO>& invitation)
{
    const int friendId = invitation->targetPlayerId;
    // Each invitation gets its own object, even to the same friend: the timer below tells by the
    // pointer whether its invitation is still the current one.
    const auto sent = std::make_shared<SentInvitation>(SentInvitation{invitation});
    m_sent[friendId] = sent;
    Q_EMIT invitationsChanged();
    // Asked at 0 s and again at 40 s, a friend has a new entry when the first timer fires at 60 s,
    // so it does nothing; the second one removes the entry at 100 s. An answered entry is left to
    // forgetWhoHasCome.
    Scheduler::after(this, AnswerMs, [this, friendId, sent] {
        if (m_sent.value(friendId) != sent || !sent->answer.isEmpty()) return;
        m_sent.remove(friendId);
        Q_EMIT invitationsChanged();
    });
}

void ChatPmMediator::invitationFailed(const std::shared_ptr<SendInvitationLVO>& invitation)
{
    const int friendId = invitation->targetPlayerId;
    // With an entry, the failure counts only for this very invitation and while it is unanswered.
    // Without one, it counts unless the friend is in the game.
    const auto sent = m_sent.value(friendId);
    // It has arrived all the same, or he was asked again since.
    if (sent ? sent->asked != invitation || !sent->answer.isEmpty() : bool(gameProxy().getUserByID(friendId)))
        return;
    m_sent.remove(friendId);
    Q_EMIT invitationsChanged();
    ChatBaseMediator::invitationFailed(invitation);
}

std::shared_ptr<const SentInvitation> ChatPmMediator::sentTo(int userId) const
{
    // An invitation to another table is hidden, not removed: it shows again if the player returns
    // there before it runs out.
    const auto sent = m_sent.value(userId);
    return sent && gameProxy().whereabouts.isAt(int(sent->asked->gameID)) ? sent : nullptr;
}

void ChatPmMediator::pmSysInvite(int senderId, const QString& sender, const QString& message)
{
    // Once five inviters are in the batch a sixth is dropped, but one of the five may still
    // replace his own invitation.
    if (m_news.size() >= MostInvitations && !m_news.contains(senderId)) return;
    // Field 0 is the piece after the kind: "sysInv#$#3#$#17#$#Ann" gives room 3 and game 17. A
    // field that is missing or no number gives 0.
    const ControlMessage fields(message);
    const auto invitation = std::make_shared<InvitationLVO>();
    invitation->fromPlayerId = senderId;
    invitation->fromPlayerName = sender;
    invitation->roomID = uint(fields.number(0));
    invitation->gameID = uint(fields.number(1));
    invitation->gameName = foreignName(fields.field(2));
    // The standard text travels as a marker and is shown in this player's language; other text is
    // taken as the sender wrote it.
    invitation->message = fields.field(3) == StandardText::INVITATION
                              ? Res::getValue("Lobby.Dialog.Invite.InvMessage")
                              : fields.field(3);
    m_news[senderId] = invitation;
}

void ChatPmMediator::pmSysAccept(int senderId, const QString& sender)
{
    tellAnswer(senderId, sender, "Chat.Invite.Accepted");
}

void ChatPmMediator::pmSysDecline(int senderId, const QString& sender, const QString& reason)
{
    // An unknown or empty reason counts as a plain refusal.
    tellAnswer(senderId, sender,
               reason == StandardText::PLAYING   ? "Chat.Invite.Playing"
               : reason == StandardText::NO_SEAT ? "Chat.Invite.NoSeat"
                                                 : "Chat.Invite.Declined");
}

void ChatPmMediator::tellAnswer(int senderId, const QString& sender, const char* text)
{
    // Anybody can write such an answer, also without having been asked, and it may come too late.
    const auto sent = m_sent.value(senderId);
    // sentTo gives null also when there is no entry at all, so it has to be asked before sent is
    // used. The first answer stands; later ones are ignored.
    if (!sentTo(senderId) || !sent->answer.isEmpty()) return;
    sent->answer = StringUtil::replace2(Res::getValue(text), {{"%%userName%%", sender}});
    // Comes before forgetWhoHasCome, which may drop the entry at once and sends no signal itself.
    Q_EMIT invitationsChanged();
    // The list of friends tells it itself, a game that has begun needs nobody, and who sits there is seen.
    if (!facade().hasMediator(PopupMediators::INVITE_FRIENDS) && !isAtGame() &&
        !gameProxy().getUserByID(senderId))
        notify(NotifConst::SYSTEM::SHOW_BUBBLE_TIP, sent->answer.toHtmlEscaped());
    forgetWhoHasCome();
}

/// Some clients answer before they come, others once they sit there.
void ChatPmMediator::forgetWhoHasCome()
{
    m_sent.removeIf([](const decltype(m_sent)::iterator& sent) {
        return !(*sent)->answer.isEmpty() && gameProxy().getUserByID(sent.key());
    });
}

void ChatPmMediator::pmTourNewRound(const QString& field)
{
    // "4@$@12@$@88" means room 4, tour 12 and game 88; parts that are missing become 0.
    const QStringList ids = field.split(ControlMessage::PART);
    const auto request = std::make_shared<SendLVO>();
    ITakeSeat& seat = *request;
    seat.roomId = ids.value(0).toInt();
    seat.tourId = ids.value(1).toInt();
    seat.gameId = ids.value(2).toInt();
    // It may have waited until he signed in, and he has found his seat by himself.
    const auto game = need<GameProxy>();
    // callOnce is asked only when the player isn't at that game yet; if it refuses, no popup
    // opens.
    if (game->whereabouts.isAt(seat.gameId) || !game->seats.callOnce(seat.gameId)) return;
    showPopup(PopupMediators::TOUR_NEW_ROUND, QVariant::fromValue(request));
}

void ChatPmMediator::pmSysInf(const QString& field)
{
    // Only the first part is shown. Splitting yields at least one piece even from an empty field,
    // so first() has something to return.
    ZAlert::show(field.split(ControlMessage::PART).first(), {}, ZAlert::OK, {}, {}, false, true);
}

void ChatPmMediator::sysnotif_EmailUnverified()
{
    showPopup(PopupMediators::EMAIL_CONFIRM);
}

}
