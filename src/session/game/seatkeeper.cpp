#include "session/game/seatkeeper.h"

#include "base/log.h"
#include "models/requests/gamerequests.h"
#include "models/requests/popuprequests.h"
#include "remote/services/gamelistservice.h"
#include "remote/services/gameservice.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj {

static const QString keeperCategory = "SeatKeeper";

bool SeatKeeper::Seat::isWaiting() const
{
    return table && table->stateID() < States::Game::PLAYING;
}

void SeatKeeper::plan(int gameId, Seat::Plan plan)
{
    Seat& seat = m_seats[gameId];
    seat.plan = plan;
    seat.lookBefore = m_looks;
}

bool SeatKeeper::anyPlans(Seat::Plan plan) const
{
    return std::ranges::any_of(m_seats, [=](const auto& entry) { return entry.second.plan == plan; });
}

void SeatKeeper::goTo(int roomId, int gameId, bool isNew, int from)
{
    const auto waited = m_game.whereabouts.waitingSeat();
    m_way = {roomId, gameId, isNew, waited ? waited->gameID() : from};
    plan(gameId, Seat::Stays);
    Seat& seat = m_seats[gameId];
    if (seat.notice != Seat::Doubtful) seat.notice = Seat::Known;
    seat.isForestalled = false;
}

int SeatKeeper::waitedAt() const
{
    return m_game.whereabouts.isAt(m_way.from) ? m_way.from : 0;
}

bool SeatKeeper::isWanted(int gameId) const
{
    return m_game.whereabouts.isAt(gameId) || (m_game.isJoining() && m_way.gameId == gameId);
}

bool SeatKeeper::has(int gameId) const
{
    const auto found = m_seats.find(gameId);
    if (found == m_seats.end() || !found->second.table) return false;
    const Seat& seat = found->second;
    // A game that has begun may still be his to return to.
    return seat.plan < Seat::WantsToGo || (seat.plan != Seat::IsLeaving && !seat.isWaiting());
}

ModelList<OnlineGameModel> SeatKeeper::learn(const SResult& answer)
{
    auto mine = modelsOf<OnlineGameModel>(answer);
    const bool isFirst = !std::exchange(m_isListed, true);
    const bool mayMissCall = std::exchange(m_mayMissCall, false);
    QSet<int> listed;
    ModelList<OnlineGameModel> calls, lost;
    for (const auto& table : mine) {
        Seat& seat = m_seats[table->gameID()];
        listed << table->gameID();
        // Who has declined its call finds it in the lobby.
        const bool isAwaited =
            seat.notice == Seat::Doubtful || (seat.isWaiting() && seat.notice != Seat::Called);
        const bool hasBegun = isAwaited && States::Game::isPlayed(table->stateID());
        // A tournament gives him a seat and calls him there only once, before the game.
        const bool isMissed = mayMissCall && table->tourId() && table->stateID() < States::Game::STOPPED &&
                              seat.notice < Seat::Known;
        // Also when he is on the way: he may not get there.
        if ((hasBegun || isMissed) && table->type().isPlayable && !m_game.whereabouts.isAt(table->gameID()))
            calls << table;
        seat.table = table;
        seat.roomId = table->roomID();
        // Of a seat that he is given later the tournament tells him itself.
        if (isFirst && seat.notice == Seat::None && table->tourId() && seat.isWaiting())
            seat.notice = Seat::BeforeLogin;
    }
    for (auto& [gameId, seat] : m_seats) {
        if (seat.notice == Seat::Doubtful) seat.notice = Seat::Known;
        if (listed.contains(gameId)) continue;
        const auto table = std::exchange(seat.table, nullptr);
        if (table && States::Game::isPlayed(table->stateID()) && !table->isPractice() &&
            seat.plan == Seat::Stays && !isWanted(gameId))
            lost << table;
        if (seat.plan == Seat::HasLeft) seat.plan = Seat::Resigned;
    }
    m_nextCheck.stop();
    watch();
    for (const auto& table : calls)
        call(table);
    for (const auto& table : lost)
        tellIfPlayedOn(table->roomID(), table->gameID(), shownName(*table));
    mine.removeIf([this](const auto& table) { return !has(table->gameID()); });
    return mine;
}

void SeatKeeper::tellIfPlayedOn(int roomId, int gameId, const QString& name)
{
    const auto valid = [=, this](const SResult& answer) {
        const auto table = required(answer.record<OnlineGameDTO>());
        // He may have found back meanwhile.
        if (isWanted(gameId) || !States::Game::isPlayed(table->StateId)) return;
        table->Name = name;
        Notifier::notify(NotifConst::COMMAND::GAMES::LOST_SEAT, std::make_shared<OnlineGameModel>(table));
    };
    const auto failed = [](const CallFailure& failure) {
        Log::warn(keeperCategory, "tellIfPlayedOn(): {0} {1}", {failure.id, failure.message});
    };
    // Nobody asks a second time: the table has gone from the list.
    sendRepeatedly(this, {.valid = valid, .failed = failed}, [=, this](const Responder& heard, int attempt) {
        GameService(heard, std::make_shared<SendLVO>(attempt))
            .getSettings(m_game.userProxy().sessionKey(), roomId, gameId);
    });
}

std::shared_ptr<OnlineGameModel> SeatKeeper::forgottenSeat() const
{
    for (const auto& [gameId, seat] : m_seats)
        if (seat.isWaiting() && seat.notice == Seat::BeforeLogin && seat.table->type().isPlayable)
            return seat.table;
    return nullptr;
}

void SeatKeeper::keep(const std::shared_ptr<OnlineGameModel>& table)
{
    Seat& seat = m_seats[table->gameID()];
    seat.table = table;
    seat.roomId = table->roomID();
    watch();
}

void SeatKeeper::leaveUnlessBegun(int roomId, int gameId)
{
    plan(gameId, Seat::WantsToGo);
    m_seats[gameId].roomId = roomId;
    look();
}

void SeatKeeper::doubt(int gameId)
{
    m_seats[gameId].notice = Seat::Doubtful;
    watch();
}

bool SeatKeeper::callOnce(int gameId)
{
    Seat& seat = m_seats[gameId];
    seat.notice = Seat::Called;
    return !std::exchange(seat.isForestalled, false);
}

void SeatKeeper::markOffered(int gameId)
{
    Seat& seat = m_seats[gameId];
    seat.notice = std::max(seat.notice, Seat::Known);
}

void SeatKeeper::missNews()
{
    ++m_missedNews;
    // On a bad line the next look would be put off for ever.
    if (!std::exchange(m_mayMissCall, true)) watch();
}

void SeatKeeper::forget(int gameId)
{
    Seat& seat = m_seats[gameId];
    seat.table = nullptr;
    if (seat.notice == Seat::Doubtful) seat.notice = Seat::Known;
}

void SeatKeeper::stay(int gameId)
{
    // He may have come back meanwhile.
    if (m_seats[gameId].plan == Seat::HasLeft) plan(gameId, Seat::Resigned);
}

bool SeatKeeper::waitsElsewhere() const
{
    const auto isOpen = [this](const auto& entry) {
        const auto& [gameId, seat] = entry;
        return seat.notice == Seat::Doubtful || seat.plan == Seat::WantsToGo ||
               (seat.isWaiting() && !m_game.whereabouts.isAt(gameId));
    };
    return m_mayMissCall || std::ranges::any_of(m_seats, isOpen);
}

/// Whoever else asks for his tables spares the next look.
void SeatKeeper::watch()
{
    Scheduler::cancel(std::exchange(m_next, 0));
    if (waitsElsewhere() && !m_isLooking) m_next = Scheduler::after(this, LookMs, [this] { look(); });
}

void SeatKeeper::look()
{
    m_isLooking = true;
    const int number = ++m_looks;
    const auto valid = [=, this, here = m_settledAt](const SResult& answer) {
        if (number == m_looks) m_isLooking = false;
        // If the game has begun, he is called in place of leaving it.
        for (auto& [gameId, seat] : m_seats)
            if (seat.plan == Seat::WantsToGo && seat.lookBefore < number) seat.notice = Seat::Doubtful;
        learn(answer);
        leaveAsWished(number);
        const bool isSettled = !here.expired();
        if (isSettled) m_settledAt = {};
        giveUpWaiting(number, isSettled);
        tellIfSaid();
    };
    const auto failed = [=, this](const CallFailure& failure) {
        Log::warn(keeperCategory, "look(): {0} {1}", {failure.id, failure.message});
        if (number == m_looks) m_isLooking = false;
        // A lost look has found nothing out, and the next one decides. Who quits has no other.
        if (failure.kind == CallFailure::Refused || m_said) leaveAsWished(number);
        watch();
        tellIfSaid();
    };
    sendRepeatedly(this, {.valid = valid, .failed = failed}, [this](const Responder& heard, int attempt) {
        GameListService(heard, std::make_shared<SendLVO>(attempt))
            .lookForSeats(m_game.userProxy().sessionKey());
    });
}

/// A seat that isn't listed may be on its way to him.
void SeatKeeper::leaveAsWished(int look)
{
    for (auto& [gameId, seat] : m_seats) {
        if (seat.plan != Seat::WantsToGo || seat.lookBefore >= look) continue;
        seat.plan = Seat::Stays;
        if (!seat.table || seat.isWaiting())
            giveBack(seat.roomId, gameId);
        else if (seat.notice != Seat::Called)
            seat.notice = Seat::Doubtful;
    }
}

/// All seats that wait, or those that he has left: a `Leave` may be lost, or overtaken by his joining.
void SeatKeeper::giveUpWaiting(int look, bool all)
{
    for (auto& [gameId, seat] : m_seats)
        if (seat.isWaiting() && !seat.table->tourId() && seat.plan != Seat::IsLeaving &&
            (all || seat.plan == Seat::HasLeft) && seat.lookBefore < look)
            giveBack(seat.roomId, gameId);
}

/// On every screen. A tournament is named by who offers its rounds.
void SeatKeeper::call(const std::shared_ptr<OnlineGameModel>& table)
{
    const PopupRequest toTournament{.med = PopupMediators::TOUR_NEW_ROUND,
                                    .params = QVariant::fromValue(joinRequest(*table))};
    const PopupRequest toGame{.med = PopupMediators::RETURN_TO_GAME, .params = QVariant::fromValue(table)};
    Seat& seat = m_seats[table->gameID()];
    seat.notice = Seat::Called;
    seat.isForestalled = true;
    AudioManager::playSound(Audio::Sounds::Main::INVITE);
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP, table->tourId() ? toTournament : toGame);
}

void SeatKeeper::giveBack(int roomId, int gameId)
{
    // He may sit there now without knowing it, and then goes with a `Leave`.
    if (isWanted(gameId)) return m_game.whereabouts.askForSeat();
    const auto quietly = [=, this](const CallFailure& failure) {
        Log::warn(keeperCategory, "giveBack(): {0} {1}", {failure.id, failure.message});
        doubt(gameId);
    };
    // His joining may still be under way. What is lost is sent again only after the next look.
    untilHeard(gameId, leaving(roomId, gameId))(
        heardBy(this, {.valid = [=, this](const SResult&) { doubt(gameId); }, .failed = quietly}), 0);
}

void SeatKeeper::check()
{
    if (m_game.whereabouts.place() == Whereabouts::Away && !m_game.isJoining())
        Notifier::notify(NotifConst::COMMAND::GAMES::CHECK_GAME_IN_PROGRESS, {});
}

void SeatKeeper::leaveOthers()
{
    forget(m_game._joinedGame->gameID());
    if (!waitsElsewhere()) return;
    // One of their games may have begun since the last look.
    m_settledAt = m_game.visit();
    look();
}

void SeatKeeper::giveUpWay()
{
    const Way way = std::exchange(m_way, {});
    if (m_game.isJoining() && way.isNew) giveBack(way.roomId, way.gameId);
}

void SeatKeeper::giveUpAll()
{
    giveUpWay();
    // There will be no other look.
    leaveAsWished(m_looks + 1);
    giveUpWaiting(m_looks + 1, true);
}

void SeatKeeper::quit(const QSet<int>& declinedGames, const std::function<void()>& said)
{
    m_said = said;
    giveUpWay();
    bool hasDeclined = false;
    for (const auto& [gameId, seat] : m_seats) {
        if (!seat.isWaiting() || seat.table->tourId() || !declinedGames.contains(gameId)) continue;
        // Not WantsToGo: should the look be lost, the game may have begun, and the seat stays his.
        plan(gameId, Seat::HasLeft);
        hasDeclined = true;
    }
    hasDeclined || anyPlans(Seat::WantsToGo) ? look() : tellIfSaid();
}

void SeatKeeper::tellIfSaid()
{
    if (m_said && !m_isLooking && !anyPlans(Seat::WantsToGo) && !anyPlans(Seat::IsLeaving))
        std::exchange(m_said, nullptr)();
}

SendAttempt SeatKeeper::untilHeard(int gameId, const SendAttempt& sendLeave)
{
    forget(gameId);
    // He may have asked for a seat there, and gone before the answer.
    if (m_way.gameId == gameId) m_way = {};
    return [=, this](const Responder& heard, int attempt) {
        // Should he not get there, he may still sit there.
        if (isWanted(gameId)) return doubt(gameId);
        plan(gameId, Seat::IsLeaving);
        // He may have come back meanwhile.
        const auto end = [=, this](Seat::Plan next) {
            if (m_seats[gameId].plan == Seat::IsLeaving) plan(gameId, next);
        };
        const auto answered = [=, this](const SResult& answer) {
            end(answer.isValid() ? Seat::HasLeft : Seat::Resigned);
            tellIfSaid();
            // That may end the session, and with it this object.
            heard.result(answer);
        };
        const auto lost = [=](const SFault& fault) {
            end(Seat::HasLeft);
            heard.fault(fault);
        };
        sendLeave({this, answered, lost}, attempt);
    };
}

SendAttempt SeatKeeper::leaving(int roomId, int gameId)
{
    return [=, this](const Responder& heard, int attempt) {
        GameService(heard, std::make_shared<SendLVO>(attempt))
            .leave(m_game.userProxy().sessionKey(), roomId, gameId);
    };
}

}
