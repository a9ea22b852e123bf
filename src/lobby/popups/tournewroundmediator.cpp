#include "lobby/popups/tournewroundmediator.h"

#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/loginstate.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace {

/// The game that would go on without him; none at a table of the same tournament, where it is over.
QString gameToLeave(const SendLVO& round)
{
    const auto table = Notifier::need<GameProxy>()->whereabouts.playedGame();
    if (!table || table->tourId() == round.tourId) return {};
    const auto tournament = table->tourId() ? Notifier::need<TournamentProxy>()->joinedTournament() : nullptr;
    return tournament ? tournament->Name() : table->name();
}

}

TourNewRoundMediator::TourNewRoundMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host)
{
    using namespace NotifConst;
    // The seat is on offer on every screen, but the popup steps aside while he plays a game.
    connect(&popup(), &PopupView::modalChanged, this, &TourNewRoundMediator::follow);
    popup().setKind(PopupKind::StepsAside);
    popup().setUntil(Until::Answered);
    onAction(TourNewRoundConfirmation::JOIN, [this] {
        if (need<GameProxy>()->isJoining()) return;
        // The popup stays until he has the seat or is refused: the answer may be lost.
        m_asked = m_rounds.first();
        notify(COMMAND::TAKE_SEAT_TOURNAMENT, m_asked);
    });
    on(MODEL::CALL_FAILED, {TournamentProxy::NAME, "TakeSeat"}, [this](const FailedCall& failed) {
        const SendLVOPtr asked = std::exchange(m_asked, nullptr);
        if (!failed.refusal || !m_rounds.removeOne(asked)) return;
        offerNext();
        need<GameProxy>()->seats.doubt(asked->gameId);
    });
    onAction(TourNewRoundConfirmation::CANCEL, [this] {
        LoginState::getInstance().declinedGames << m_rounds.first()->gameId;
        m_rounds.removeFirst();
        offerNext();
    });
    on(COMMAND::GAMES::ENTER_GAME, [this] {
        const auto table = need<GameProxy>()->_joinedGame;
        withdraw(table ? table->gameID() : 0);
    });
    // A seat that he has lost is on offer no longer.
    on(COMMAND::GAMES::LOST_SEAT, [this](const std::shared_ptr<OnlineGameModel>& table) {
        if (isFor(table->gameID())) withdraw(table->gameID());
    });
    on(COMMAND::GAMES::ENTER_GAME_JOINED, &TourNewRoundMediator::showNames);
    on(COMMAND::GAMES::EXIT_GAME, &TourNewRoundMediator::showNames);
    on(COMMAND::SHOW_END_GAME_POPUP, &TourNewRoundMediator::showNames);
    on(MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS, &TourNewRoundMediator::showNames);
    on(COMMAND::SHOW_POPUP, [this](const PopupRequest& request) {
        if (request.med == NAME) add(request.params.value<SendLVOPtr>());
    });
    add(params.value<SendLVOPtr>());
    watchOffer(
        this, [this] { return m_rounds.first(); },
        [this](const OnlineGameModel& table) {
            if (table.stateID() < States::Game::STOPPED) return;
            withdraw(table.gameID());
            // Should the game run all the same, he is called to it.
            need<GameProxy>()->seats.doubt(table.gameID());
        });
}

bool TourNewRoundMediator::isFor(int gameId) const
{
    return std::ranges::find(m_rounds, gameId, &SendLVO::gameId) != m_rounds.end();
}

void TourNewRoundMediator::add(const SendLVOPtr& round)
{
    if (!round) throw Failure("there is no seat to offer");
    const auto same = std::ranges::find(m_rounds, round->tourId, &SendLVO::tourId);
    same == m_rounds.end() ? m_rounds.append(round) : void(*same = round);
    showNames();
    need<TournamentProxy>()->askForName(round->roomId, round->tourId);
}

void TourNewRoundMediator::withdraw(int gameId)
{
    m_rounds.removeIf([=](const auto& round) { return round->gameId == gameId; });
    offerNext();
}

/// While the popup steps aside for his own game, a notice leads back to it.
void TourNewRoundMediator::follow()
{
    if (popup().isHeldBack() == bool(m_notice)) return;
    if (m_notice) return std::exchange(m_notice, nullptr)->close();
    m_notice = BubbleTip::show(notice(), 0, {}, {}, {}, false);
    connect(m_notice, &BubbleTip::chosen, &popup(), &PopupView::bringBack);
}

/// The first line alone: it names the tournament, which may not be the one that he plays.
QString TourNewRoundMediator::notice() const
{
    return popup().text().section('\n', 0, 0).toHtmlEscaped();
}

void TourNewRoundMediator::onLeaving()
{
    if (m_notice) m_notice->close();
}

void TourNewRoundMediator::offerNext()
{
    if (m_rounds.isEmpty()) return closePopup();
    // A second tap on the answer to the last offer isn't meant for the next.
    popup().arrive();
    showNames();
}

void TourNewRoundMediator::showNames()
{
    if (m_rounds.isEmpty()) return;
    const SendLVO& round = *m_rounds.first();
    popup().setNames(need<TournamentProxy>()->nameOf(round.tourId), gameToLeave(round));
    if (m_notice) m_notice->setProperty("message", notice());
}

}
