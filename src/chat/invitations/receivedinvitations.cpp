/*
 * Takes each invitation through one of three ways: an immediate refusal, a place in the queue
 * behind the open question, or a question of its own. The answer comes back to take(), which also
 * settles what has queued up meanwhile. An accepted invitation isn't answered yet but goes into
 * m_accepted, where a timer lets lookForSeats() check until the player has a seat or no longer
 * tries for one.
 */
#include "chat/invitations/receivedinvitations.h"

#include "bus/applicationfacade.h"
#include "chat/routing/chatbasemediator.h"
#include "models/requests/popuprequests.h"
#include "models/requests/sendinvitationlvo.h"
#include "session/game/gameproxy.h"
#include "session/social/friendsmanager.h"
#include "session/social/ignoremanager.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

constexpr int MostWaiting = 5;
/// Who has been refused so often within this time isn't heard any more; once may have been a slip of the
/// finger, and a friend may ask between two games.
constexpr int MostRefusals = 2, MostOfFriend = 6;
// Five minutes, counted for each refusal separately.
constexpr int PatienceMs = 300000;

GameProxy& games()
{
    return *Notifier::need<GameProxy>();
}

/// Why he doesn't come, when he hasn't said no himself.
QString hindrance()
{
    return games().whereabouts.playedGame() ? StandardText::PLAYING : StandardText::NO_SEAT;
}

/// An empty reason is the player's own no.
void reply(int inviter, bool isAccepted, const QString& reason = hindrance())
{
    const auto answer = std::make_shared<SendInvitationLVO>();
    answer->targetPlayerId = inviter;
    answer->message = reason;
    Notifier::notify(
        isAccepted ? NotifConst::MEDIATOR::INVITE_ACC_SEND : NotifConst::MEDIATOR::INVITE_DECL_SEND, answer);
}

// In two editions no invitation is put to the player at all; elsewhere only those of ignored users
// are held back.
bool isHeard(int inviter)
{
    const int edition = CoreSettings::partnerId();
    return edition != Enum::Partner::SELUNE && edition != Enum::Partner::MIRADEN &&
           !IgnoreManager::hasUser(inviter);
}

}

void ReceivedInvitations::receive(const std::shared_ptr<InvitationLVO>& invitation)
{
    const int inviter = invitation->fromPlayerId;
    // The reply gives the usual hindrance as its reason, so an ignored inviter can't tell that he
    // is ignored.
    if (!isHeard(inviter)) return reply(inviter, false);
    // This has to come before the checks below: the player already wants a seat at this very
    // table, so the inviter waits for the outcome instead of being refused or causing a question.
    if (games().seats.isWanted(int(invitation->gameID))) return awaitSeat(*invitation);
    if (ChatBaseMediator::isAtGame()) {
        const bool watches = games().whereabouts.place() == Whereabouts::Watching;
        return reply(inviter, false, watches ? StandardText::NO_SEAT : StandardText::PLAYING);
    }

    const int most = FriendsManager::hasUser(inviter) ? MostOfFriend : MostRefusals;
    // With the limits above, a stranger's third invitation within five minutes of two refusals is
    // turned down unasked, a friend's only after six.
    if (m_refusals.value(inviter) >= most) return reply(inviter, false);
    // A question may not change under his finger: the next table may cost more.
    if (m_asked && Notifier::facade().hasMediator(PopupMediators::INVITATION)) {
        // His older invitation goes before the limit is checked, so replacing it works even with a
        // full queue. It gets no reply of its own.
        m_waiting.removeIf([=](const auto& other) { return other->fromPlayerId == inviter; });
        // The same question is on the screen already, and its answer will serve for this one.
        if (m_asked->fromPlayerId == inviter && m_asked->gameID == invitation->gameID) return;
        if (m_waiting.size() >= MostWaiting) return reply(inviter, false);
        return m_waiting.append(invitation);
    }
    // Stays set after the answer, so whether a question is still open can only be told together
    // with the popup's mediator, as above.
    m_asked = invitation;
    // Connected before the popup is asked for, so that no answer can be missed. The lambda holds a
    // plain pointer because the connection belongs to the invitation itself: a shared pointer in
    // it would keep the invitation alive for good.
    connect(invitation.get(), &InvitationLVO::answered, this,
            [this, asked = invitation.get()](InvitationLVO::Answer answer) { take(*asked, answer); });
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = PopupMediators::INVITATION, .params = QVariant::fromValue(invitation)});
}

void ReceivedInvitations::take(const InvitationLVO& invitation, InvitationLVO::Answer answer)
{
    const int inviter = invitation.fromPlayerId;
    // By his name there the inviter can be ignored.
    if (answer != InvitationLVO::NotAsked)
        ChatBaseMediator::note({inviter, invitation.fromPlayerName},
                               StringUtil::replace2(Res::getValue("Lobby.Dialog.Invite.HasInvitedYou"),
                                                    {{"%%playerName%%", invitation.fromPlayerName}}));
    // He may have found the table himself.
    const bool comes = answer == InvitationLVO::Accepted || games().seats.isWanted(int(invitation.gameID));
    const bool isDeclined = answer == InvitationLVO::Declined;
    const bool isBusy = answer == InvitationLVO::Unanswered || games().whereabouts.playedGame();
    // The queue is emptied first, since receive() may fill it again. Say a stranger's invitation
    // to table 7 is declined: another stranger's to table 7 is refused with it, while a friend's
    // to table 7 is asked next, unless the player is in a game. Another invitation from the
    // declined inviter himself matches no branch then, as the refusal at the end answers him.
    for (const auto& other : std::exchange(m_waiting, {})) {
        const bool isToSameTable = other->gameID == invitation.gameID;
        // A no to a stranger is none to a friend.
        const bool isDeclinedToo =
            isDeclined && isToSameTable &&
            (FriendsManager::hasUser(inviter) || !FriendsManager::hasUser(other->fromPlayerId));
        if (comes && isToSameTable)
            m_accepted[other->fromPlayerId] = int(other->gameID);
        else if (comes || isDeclinedToo || isBusy)
            reply(other->fromPlayerId, false, isDeclinedToo ? QString() : hindrance());
        else if (other->fromPlayerId != inviter || !isDeclined)
            // The question is just closing.
            Scheduler::after(this, 0, [=, this] { receive(other); });
    }
    if (comes) return awaitSeat(invitation);
    // A question that was never answered or never shown is refused with a reason and doesn't count
    // towards the limit.
    if (!isDeclined) return reply(inviter, false);
    ++m_refusals[inviter];
    Scheduler::after(this, PatienceMs, [=, this] { --m_refusals[inviter]; });
    reply(inviter, false, "");
}

void ReceivedInvitations::awaitSeat(const InvitationLVO& invitation)
{
    // One entry per inviter: a later table of his replaces the earlier one.
    m_accepted[invitation.fromPlayerId] = int(invitation.gameID);
    m_arrival.start();
}

void ReceivedInvitations::lookForSeats()
{
    const Whereabouts& here = games().whereabouts;
    const bool isJoining =
        games().isJoining() || Notifier::facade().hasMediator(PopupMediators::JOIN_CONFIRMATION);
    const bool waits = here.place() == Whereabouts::OnTheWay || here.place() == Whereabouts::Waiting;
    // keys() returns a copy, so entries can be removed inside the loop.
    for (const int inviter : m_accepted.keys()) {
        const bool isAtTable = here.isAt(m_accepted[inviter]);
        const bool isSeated = isAtTable && here.hasSeat();
        // No answer yet while any joining is under way, or while he is coming to or waiting at
        // this table. Otherwise the matter is decided: yes with a seat there, no without.
        if (!isSeated && (isJoining || (isAtTable && waits))) continue;
        m_accepted.remove(inviter);
        reply(inviter, isSeated);
    }
    if (m_accepted.isEmpty()) m_arrival.stop();
}

}
