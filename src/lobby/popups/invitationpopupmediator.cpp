/*
 * Leads an invitation from its arrival to its answer. The constructor asks for the table's
 * settings; onGameSettings checks the table, builds the record and opens the popup. A plain
 * table's record is shown at once, a tournament's only after its settings were sought. m_answer
 * holds what the inviter will be told and goes out in onLeaving, so each path that means a certain
 * answer sets it before closePopup().
 */
#include "lobby/popups/invitationpopupmediator.h"

#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

InvitationPopUpMediator::InvitationPopUpMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host, Opening::Later)
    , m_invitation(required(params.value<std::shared_ptr<InvitationLVO>>()))
{
    namespace MODEL = NotifConst::MODEL;
    if (!host) throw Failure("there is nowhere to show the invitation");
    onAction(InvitationPopup::ACCEPT, [this] { accept(); });
    // Closing the popup without a choice counts as declining.
    for (const Name no : {InvitationPopup::DECLINE, InvitationPopup::CLOSE})
        onAction(no, [this] {
            m_answer = InvitationLVO::Declined;
            closePopup();
        });

    on(MODEL::GAME::RET_GET_GAME_SETTINGS, &InvitationPopUpMediator::onGameSettings);
    // Failures for other tables are passed over; both the game and the room must match.
    on(MODEL::GAME::GET_GAME_SETTINGS_FAILED, [this](const SendLVOPtr& request) {
        if (request && uint(request->gameId) == m_invitation->gameID &&
            uint(request->roomId) == m_invitation->roomID)
            closePopup();
    });
    on(MODEL::GAME::JOIN_GAME_SUCCESS, [this] { closePopup(); });
    // Also while the settings of the invitation's table are awaited: the question would hide the game.
    on(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, [this] { closePopup(); });
    on(MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS, &InvitationPopUpMediator::onTourSettings);
    on(MODEL::TOURNAMENT::TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS,
       [this](const std::shared_ptr<TournamentModel>& official) {
           if (!official || official->RefOfficialTourId() != m_awaitedOfficialId) return;
           m_awaitedOfficialId = -1;
           popup().setInfo(m_info);
       });

    on(MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_FAILED, [this](const std::optional<int>& refused) {
        // A negative id means that nothing is awaited. A refusal without an id is taken as meant
        // for this tournament: while 7 is awaited, a refusal of 9 is ignored, one of 7 or of none
        // closes the popup.
        if (m_awaitedTourId < 0 || refused.value_or(m_awaitedTourId) != m_awaitedTourId) return;
        // Nobody can tell him what it costs.
        m_answer = InvitationLVO::NotAsked;
        closePopup();
    });
    on(MODEL::TOURNAMENT::TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED, [this] {
        // This failure names no tournament, so it counts whenever one is awaited; the exchange
        // keeps it from counting twice.
        if (std::exchange(m_awaitedOfficialId, -1) >= 0) popup().setInfo(m_info);
    });

    trace("asking for the table");
    // Comes last, when the handlers for both outcomes are in place.
    need<GameProxy>()->getSettings(int(m_invitation->roomID), int(m_invitation->gameID));
}

/// A table can be ready to start and still have a free seat. At one that waits, others may make room.
static bool isOpen(const OnlineGameModel& table)
{
    // With 4 places, a table that is ready to start is open at 3 players and closed at 4. For
    // EMPTY and WAITING the players are not counted.
    const int state = table.stateID();
    return state == States::Game::EMPTY || state == States::Game::WAITING ||
           (state == States::Game::READYTOSTART && table.playersCount() < table.type().places);
}

/// He is called to a game of his own, and an invitation would lie over that.
static bool isCalled()
{
    const auto isAsked = [](Name popup) { return Notifier::facade().hasMediator(popup); };
    return isAsked(PopupMediators::RETURN_TO_GAME) || isAsked(PopupMediators::TOUR_NEW_ROUND);
}

void InvitationPopUpMediator::trace(const QString& step)
{
    notify(NotifConst::ERRORS::TRACE, "InvitationPopUpMediator: " + step);
}

void InvitationPopUpMediator::onGameSettings(const std::shared_ptr<OnlineGameModel>& table)
{
    // While he sits at table 10 and is invited to 20, settings of 10 are ignored, but settings of
    // 30 close the invitation. An invitation to table 10 itself goes on to the checks below.
    const auto joined = need<GameProxy>()->_joinedGame;
    // The waiting room asks about its own table.
    if (table && joined && table->gameID() == joined->gameID() &&
        uint(table->gameID()) != m_invitation->gameID)
        return;
    if (!table || !isOpen(*table) || uint(table->gameID()) != m_invitation->gameID ||
        !table->type().isPlayable) {
        trace("the table is not open or not playable here, or is another one");
        return closePopup();
    }
    // The question is already up. Repeated settings still pass the checks above, so a table that
    // has filled up ends it, but the record is not built again.
    if (m_info) return;
    // The answer is still NotAsked here, which is true: he has seen nothing.
    if (isCalled()) return closePopup();

    trace("showing the invitation");
    const auto player = need<UserProxy>()->playerInfo();
    m_info = std::make_shared<InvitationPopupInfoLVO>();
    m_info->gameSettings = table;
    m_info->invitationMessage = m_invitation->message;
    m_info->playerNameInvited = m_invitation->fromPlayerName;
    // Without an account the balances stay as the record was created with.
    if (const auto account = player ? player->account() : nullptr) {
        m_info->myBalanceChips = account->chips();
        m_info->myBalanceMoney = account->moneyAmt();
    }
    // From here on he has been asked, so an end without a choice is reported as Unanswered.
    m_answer = InvitationLVO::Unanswered;
    openPopup();
    watchOffer(
        this, [this] { return joinRequest(*m_info->gameSettings); },
        [this](const OnlineGameModel& table) {
            // Changes that leave the table open don't disturb the question.
            if (isOpen(table)) return;
            m_answer = InvitationLVO::Closed;
            closePopup();
        });
    AudioManager::playSound(Audio::Sounds::Main::INVITE);
    // For a tournament the popup is open but has no record yet: its texts are empty and accept()
    // does nothing until the cost is known.
    if (table->tourId() <= 0) return popup().setInfo(m_info);
    // Noted before the request, since the answer is recognised by this id.
    m_awaitedTourId = table->tourId();
    need<TournamentProxy>()->GetSettings(table->roomID(), table->tourId());
}

void InvitationPopUpMediator::onTourSettings(const std::shared_ptr<TournamentModel>& tournament)
{
    if (!tournament || tournament->TourId() != m_awaitedTourId) return;
    // Nothing is awaited now, so a late refusal no longer closes the popup.
    m_awaitedTourId = -1;
    if (tournament->RefOfficialTourId() <= 0) {
        m_info->tourSettings = tournament;
        return popup().setInfo(m_info);
    }
    m_awaitedOfficialId = tournament->RefOfficialTourId();
    need<TournamentProxy>()->GetOfficialSettings(m_awaitedOfficialId);
}

// The single place where the invitation is answered, with whatever m_answer holds by then.
void InvitationPopUpMediator::onLeaving()
{
    Q_EMIT m_invitation->answered(m_answer);
}

void InvitationPopUpMediator::accept()
{
    // Before the fee is shown, and while he is on the way to another table, the button does nothing.
    if (!popup().info() || need<GameProxy>()->isJoining()) return;
    // The request is made before closing, as it is built from the mediator's own record.
    const auto request = joinRequest(*required(m_info)->gameSettings);
    // Must precede closePopup(), or the inviter would be told Unanswered.
    m_answer = InvitationLVO::Accepted;
    closePopup();
    notify(NotifConst::COMMAND::JOIN_GAME, request);
}

}
