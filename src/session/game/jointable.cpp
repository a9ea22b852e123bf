/*
 * Decides which tables a player may be offered, asks him about the fee, and sends off the wish to
 * sit down or to return. A table becomes a SendLVO through joinRequest(), and joinTable() sends
 * that as a command; askToJoin() and joinOrPlayAgain() work on such a request later. The functions
 * keep no state of their own: player, chips and current game are looked up at each call.
 * gameInProgress() picks the table to return to, and offerToReturn() words the question.
 */
#include "session/game/jointable.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "models/game/gamedatalvo.h"
#include "models/requests/playgamevo.h"
#include "models/requests/popuprequests.h"
#include "remote/sendlvo.h"
#include "remote/services/gameservice.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj {

/// Whoever has never played this game type wears white.
static int myBelt(int gameTypeId)
{
    const auto player = Notifier::need<UserProxy>()->playerInfo();
    const auto ratings = player ? player->rating() : nullptr;
    // A missing player or rating counts as 0, which the maximum lifts to White.
    return std::max(Enum::BeltTypes::White, ratings ? ratings->getValueByType(gameTypeId)->belt() : 0);
}

bool canBeTaken(const OnlineGameModel& table, int gameTypeId)
{
    const GameTypeInfo type = GameTypeInfo::of(gameTypeId);
    const bool waits = table.stateID() == States::Game::EMPTY || table.stateID() == States::Game::WAITING;
    // A type that lists table names is matched by name alone, so the table's own type id may
    // differ from gameTypeId.
    const bool fits = type.tableNames.empty()
                          ? table.gameTypeId() == gameTypeId
                          : std::ranges::find(type.tableNames, table.name()) != type.tableNames.end();
    // One seat must still be free: with 4 seats, 3 players pass and 4 don't. The belt is that of
    // the table's own type, and is only looked up when the table asks for more than White.
    return waits && fits && table.isJoin() && table.playersCount() < type.seats && !table.tourId() &&
           !table.isMoney() && !table.hostSeat() &&
           (table.minBelt() <= Enum::BeltTypes::White || table.minBelt() <= myBelt(table.gameTypeId()));
}

SendLVOPtr joinRequest(const OnlineGameModel& table)
{
    const auto request = std::make_shared<SendLVO>();
    request->roomId = table.roomID();
    request->gameId = table.gameID();
    request->tourId = table.tourId();
    // The fraction is cut off, so a fee of 2.5 travels as 2.
    request->entryFee = int(table.entryFee());
    request->isMoney = table.isMoney();
    request->isMyGame = table.isMyGame();
    return request;
}

void joinTable(const OnlineGameModel& table)
{
    using namespace NotifConst::COMMAND;
    Notifier::notify(table.tourId() ? TAKE_SEAT_TOURNAMENT : JOIN_GAME, joinRequest(table));
}

bool isHighFee(double fee)
{
    // With 1000 chips a fee of 500 is high and 499 is not; with no chips even a fee of 0 is.
    return 2 * fee >= Notifier::need<UserProxy>()->chips();
}

void askToJoin(const SendLVOPtr& request)
{
    // The request's fee is in whole chips: what a table for money costs, it tells itself.
    GameDataLVO table;
    table.gameId = request->gameId;
    table.roomId = request->roomId;
    const PopupRequest aboutMoney{.med = PopupMediators::TABLE_INFO, .params = QVariant::fromValue(table)};
    const PopupRequest aboutChips{.med = PopupMediators::JOIN_CONFIRMATION,
                                  .params = QVariant::fromValue(request)};
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP, request->isMoney ? aboutMoney : aboutChips);
}

void joinOrPlayAgain(const SendLVO& request)
{
    if (!request.playAgaing)
        return Notifier::need<GameProxy>()->join(request.roomId, request.gameId, request.isMyGame);
    PlayGameVO wish;
    // The game comes before the room here, the other way round than in join().
    wish.playAgain.setData(request.gameId, request.roomId);
    Notifier::notify(NotifConst::COMMAND::GAMES::PLAY_AGAIN, wish);
}

void watchOffer(QObject* question, const std::function<SendLVOPtr()>& offered,
                const std::function<void(const OnlineGameModel&)>& seen)
{
    constexpr double PeriodMs = 60000;
    const auto valid = [=](const SResult& answer) {
        seen(OnlineGameModel(required(answer.record<OnlineGameDTO>())));
    };
    Scheduler::every(question, PeriodMs, [=] {
        const auto game = Notifier::need<GameProxy>();
        if (game->whereabouts.isAtGame()) return;
        // Asked anew each time, as the question may have moved on to another table. It must not be
        // null. The failure handler keeps this one, so a late refusal ends the table that was
        // asked for.
        const SendLVOPtr table = offered();
        const auto failed = [=](const CallFailure& failure) {
            Log::warn("watchOffer", "{0} {1}", {failure.id, failure.message});
            if (failure.kind != CallFailure::Refused) return;
            // The server knows of no such table any more.
            const auto gone = std::make_shared<OnlineGameDTO>();
            // Only the id and the state are filled in, so `seen` can't rely on a name or room for
            // a table that is over.
            gone->GameId = table->gameId;
            gone->StateId = States::Game::COMPLETED;
            seen(OnlineGameModel(gone));
        };
        GameService(heardBy(question, {.valid = valid, .failed = failed}))
            .getSettings(game->userProxy().sessionKey(), table->roomId, table->gameId);
    });
}

/// How much a table needs him; 0 for one that doesn't.
static int urgency(const OnlineGameModel& table)
{
    if (table.practiceLevel() || !table.type().isPlayable) return 0;
    // This comes before the test for tournaments, so a tournament's table counts once it is
    // played, but not while it waits.
    if (States::Game::isPlayed(table.stateID()))
        return table.gameID() == LoginState::getInstance().playedAt.gameId ? 3 : 2;
    return table.stateID() < States::Game::PLAYING && !table.tourId();
}

std::shared_ptr<OnlineGameModel> gameInProgress(const QList<std::shared_ptr<OnlineGameModel>>& myTables)
{
    std::shared_ptr<OnlineGameModel> game;
    // The threshold of 1 keeps out tables with 0, and on a tie the later one wins: of 1, 2, 2, 1
    // the third is taken. Without a fitting table the result is null.
    for (const auto& table : myTables)
        if (urgency(*table) >= (game ? urgency(*game) : 1)) game = table;
    return game;
}

QString shownName(const OnlineGameModel& table)
{
    // The tournament proxy may be absent; then, as with an empty tournament name, the table's own
    // name serves.
    const auto tournaments = Notifier::facade().getProxy<TournamentProxy>();
    const QString tournament = tournaments ? tournaments->nameOf(table.tourId()) : QString();
    return tournament.isEmpty() ? table.name() : tournament;
}

QString offerToReturn(const OnlineGameModel& table)
{
    const bool waits = table.stateID() < States::Game::PLAYING;
    return Res::getStringP(waits ? "Lobby.MainTabs.Games.SeatMsg" : "Lobby.MainTabs.Games.ReturnMsg",
                           {{"%%gameName%%", shownName(table)}});
}

}
