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

static bool isWaiting(const OnlineGameModel& table)
{
    return table.stateID() < States::Game::PLAYING;
}

void SeatKeeper::goTo(int roomId, int gameId, bool isNew)
{
    const auto seat = m_game.whereabouts.waitingSeat();
    m_way = {roomId, gameId, isNew, seat ? seat->gameID() : 0};
    m_known[gameId] = false;
    m_left.remove(gameId);
    m_toLeave.remove(gameId);
    m_leaving.remove(gameId);
    m_givenUp.remove(gameId);
}

int SeatKeeper::waitedAt() const
{
    return m_game.whereabouts.isAt(m_way.from) ? m_way.from : 0;
}

bool SeatKeeper::isWanted(int gameId) const
{
    return m_game.whereabouts.isAt(gameId) || (m_game.isJoining() && m_way.gameId == gameId);
}

const OnlineGameModel* SeatKeeper::find(int gameId) const
{
    const auto table =
        std::ranges::find_if(m_mine, [=](const auto& table) { return table->gameID() == gameId; });
    return table == m_mine.end() ? nullptr : table->get();
}

bool SeatKeeper::has(int gameId) const
{
    const auto* table = find(gameId);
    // A game that has begun may still be his to return to.
    return table && !m_leaving.contains(gameId) && !(isWaiting(*table) && m_left.contains(gameId));
}

ModelList<OnlineGameModel> SeatKeeper::learn(const SResult& answer)
{
    auto mine = modelsOf<OnlineGameModel>(answer);
    for (const auto& table : mine) {
        const auto* before = find(table->gameID());
        // Who has declined its call finds it in the lobby.
        const bool isAwaited = m_doubted.contains(table->gameID()) ||
                               (before && isWaiting(*before) && !m_known.value(table->gameID()));
        const bool hasBegun = isAwaited && States::Game::isPlayed(table->stateID());
        // A tournament gives him a seat and calls him there only once, before the game.
        const bool isMissed = m_doubted.contains(AnyTable) && table->tourId() &&
                              table->stateID() < States::Game::STOPPED && !m_known.contains(table->gameID());
        // Also when he is on the way: he may not get there.
        if ((hasBegun || isMissed) && table->type().isPlayable && !m_game.whereabouts.isAt(table->gameID()))
            call(table);
        // Of a seat that he is given later the tournament tells him itself.
        if (m_mine.isNull() && table->tourId() && isWaiting(*table) && table->type().isPlayable)
            m_forgotten.insert(table->gameID());
    }
    const auto before = std::exchange(m_mine, mine);
    for (const auto& table : before)
        if (States::Game::isPlayed(table->stateID()) && !table->isPractice() && !find(table->gameID()) &&
            !m_givenUp.contains(table->gameID()) && !isWanted(table->gameID()))
            tellIfPlayedOn(table->roomID(), table->gameID(), shownName(*table));
    m_doubted.clear();
    m_nextCheck.stop();
    watch();
    m_left.removeIf([this](int gameId) { return !find(gameId); });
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
        Notifier::notify(NotifConst::COMMAND::GAMES::CHECK_GAME_IN_PROGRESS,
                         {.lostSeat = std::make_shared<OnlineGameModel>(table)});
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
    const auto seat = std::ranges::find_if(m_mine, [this](const auto& table) {
        return isWaiting(*table) && m_forgotten.contains(table->gameID()) &&
               !m_known.contains(table->gameID());
    });
    return seat == m_mine.end() ? nullptr : *seat;
}

void SeatKeeper::keep(const std::shared_ptr<OnlineGameModel>& table)
{
    m_mine.append(table);
    watch();
}

void SeatKeeper::leaveUnlessBegun(int roomId, int gameId)
{
    m_toLeave[gameId] = roomId;
    m_left.insert(gameId);
    look();
}

void SeatKeeper::doubt(int gameId)
{
    m_doubted.insert(gameId);
    watch();
}

void SeatKeeper::missNews()
{
    ++m_missedNews;
    // On a bad line the next look would be put off for ever.
    if (!m_doubted.contains(AnyTable)) doubt(AnyTable);
}

void SeatKeeper::forget(int gameId)
{
    m_mine.removeIf([=](const auto& table) { return table->gameID() == gameId; });
    m_doubted.remove(gameId);
}

bool SeatKeeper::waitsElsewhere() const
{
    return !m_doubted.isEmpty() || !m_toLeave.isEmpty() ||
           std::ranges::any_of(m_mine, [this](const auto& table) {
               return isWaiting(*table) && !m_game.whereabouts.isAt(table->gameID());
           });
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
    const auto valid = [this, here = m_settledAt, left = m_toLeave](const SResult& answer) {
        m_isLooking = false;
        for (const int gameId : left.keys())
            if (m_toLeave.contains(gameId)) m_doubted.insert(gameId);
        learn(answer);
        for (const auto& [gameId, roomId] : left.asKeyValueRange()) {
            const OnlineGameModel* table = find(gameId);
            if (m_toLeave.remove(gameId) && (!table || isWaiting(*table))) giveBack(roomId, gameId);
        }
        const bool isSettled = !here.expired();
        if (isSettled) m_settledAt = {};
        giveUpWaiting(isSettled);
        tellIfSaid();
    };
    const auto failed = [this](const CallFailure& failure) {
        Log::warn(keeperCategory, "look(): {0} {1}", {failure.id, failure.message});
        m_isLooking = false;
        leaveUnseen();
        watch();
        tellIfSaid();
    };
    GameListService(heardBy(this, {.valid = valid, .failed = failed}))
        .lookForSeats(m_game.userProxy().sessionKey());
}

void SeatKeeper::leaveUnseen()
{
    for (const auto& [gameId, roomId] : std::exchange(m_toLeave, {}).asKeyValueRange())
        giveBack(roomId, gameId);
}

/// On every screen. A tournament is named by who offers its rounds.
void SeatKeeper::call(const std::shared_ptr<OnlineGameModel>& table)
{
    const PopupRequest toTournament{.med = PopupMediators::TOUR_NEW_ROUND,
                                    .params = QVariant::fromValue(joinRequest(*table))};
    const PopupRequest toGame{.med = PopupMediators::RETURN_TO_GAME, .params = QVariant::fromValue(table)};
    m_known[table->gameID()] = true;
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
    leaving(roomId, gameId)(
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

void SeatKeeper::giveUpWaiting(bool all)
{
    for (const auto& table : ModelList<OnlineGameModel>(m_mine))
        if (isWaiting(*table) && !table->tourId() && !m_leaving.contains(table->gameID()) &&
            (all || m_left.contains(table->gameID())))
            giveBack(table->roomID(), table->gameID());
}

void SeatKeeper::giveUpWay()
{
    const Way way = std::exchange(m_way, {});
    if (m_game.isJoining() && way.isNew) giveBack(way.roomId, way.gameId);
}

void SeatKeeper::giveUpAll()
{
    giveUpWay();
    leaveUnseen();
    giveUpWaiting();
}

void SeatKeeper::quit(const QSet<int>& declinedGames, const std::function<void()>& said)
{
    m_said = said;
    giveUpWay();
    bool hasDeclined = false;
    for (const auto& table : m_mine) {
        if (!isWaiting(*table) || table->tourId() || !declinedGames.contains(table->gameID())) continue;
        m_left.insert(table->gameID());
        hasDeclined = true;
    }
    hasDeclined || !m_toLeave.isEmpty() ? look() : tellIfSaid();
}

void SeatKeeper::tellIfSaid()
{
    if (m_said && m_leaving.isEmpty() && m_toLeave.isEmpty() && !m_isLooking)
        std::exchange(m_said, nullptr)();
}

SendAttempt SeatKeeper::untilHeard(int gameId, const SendAttempt& sendLeave)
{
    forget(gameId);
    m_givenUp.insert(gameId);
    // He may have asked for a seat there, and gone before the answer.
    if (m_way.gameId == gameId) m_way = {};
    return [=, this](const Responder& heard, int attempt) {
        // Should he not get there, he may still sit there.
        if (isWanted(gameId)) return doubt(gameId);
        m_left.insert(gameId);
        m_leaving.insert(gameId);
        const auto answered = [=, this](const SResult& answer) {
            m_leaving.remove(gameId);
            if (!answer.isValid()) m_left.remove(gameId);
            tellIfSaid();
            // That may end the session, and with it this object.
            heard.result(answer);
        };
        const auto lost = [=, this](const SFault& fault) {
            m_leaving.remove(gameId);
            heard.fault(fault);
        };
        sendLeave({this, answered, lost}, attempt);
    };
}

SendAttempt SeatKeeper::leaving(int roomId, int gameId)
{
    return untilHeard(gameId, [=, this](const Responder& heard, int attempt) {
        GameService(heard, std::make_shared<SendLVO>(attempt))
            .leave(m_game.userProxy().sessionKey(), roomId, gameId);
    });
}

}
