/*
 * Polls the server for tables of one game type and moves the player to a better one. A round asks
 * for the list, picks the best table from the answer and either joins it or sets a timer for the
 * next round. The timer starts after the answer, so one search has one request out at a time. A
 * round that ends without a join or a timer ends the search.
 */
#include "play/waiting/tablesearch.h"

#include "base/log.h"
#include "remote/services/gamelistservice.h"
#include "session/calls.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"

namespace mj {

namespace {

constexpr int NextCheckMs = 3000;
constexpr Name SearchCategory{u"net.kelstrom.game.mahjong.view.mediators.WaitingGameMobileMediator"};

int allButOne(int gameTypeId)
{
    // With four seats this gives three: a table that lacks one player.
    return GameTypeInfo::of(gameTypeId).seats - 1;
}

}

bool TableSearch::isWanted(const OnlineGameModel& current)
{
    const int edition = CoreSettings::partnerId();
    return (edition == Enum::Partner::MIRADEN || edition == Enum::Partner::SELUNE) && !current.tourId() &&
           !current.isMoney();
}

std::shared_ptr<OnlineGameModel> TableSearch::best(const ModelList<OnlineGameModel>& tables, int gameTypeId)
{
    std::shared_ptr<OnlineGameModel> best;
    for (const auto& table : tables) {
        if (!canBeTaken(*table, gameTypeId) || table->playersCount() != allButOne(gameTypeId)) continue;
        if (!best || table->entryFee() < std::trunc(best->entryFee())) best = table;
    }
    return best;
}

TableSearch::TableSearch(const OnlineGameModel& current)
    : gameTypeId(current.gameTypeId())
    , m_currentGameId(current.gameID())
    , m_currentFee(current.entryFee())
{
    // The player may be counted already: who fills a table must not be led on to the next one.
    if (current.playersCount() < allButOne(gameTypeId)) checkForAGameToJump();
}

void TableSearch::checkForAGameToJump()
{
    const auto user = Notifier::need<UserProxy>();
    // A table without a type falls back to the one in the player's settings, which is kept for the
    // later rounds.
    if (!gameTypeId) gameTypeId = required(required(user->playerInfo())->settings())->ratingID();
    if (gameTypeId <= 0) return;
    const Responder responder{
        this, [this](const SResult& answer) { processGames(answer); },
        [](const SFault& fault) { Log::warn(SearchCategory, "{0}", {fault.faultString}); }};
    GameListService(responder).getGames(user->sessionKey(), Enum::GameMode::Fun, gameTypeId, 0, false);
}

void TableSearch::processGames(const SResult& answer)
{
    if (answer.error()) return Log::warn(SearchCategory, "not valid response!");
    // Others have sat down meanwhile.
    if (Notifier::need<GameProxy>()->playersCount() >= allButOne(gameTypeId)) return;
    // The choice is made before the comparison with the current table, so when the best one costs
    // too much, no second best is tried and the next round decides.
    const auto table = best(modelsOf<OnlineGameModel>(answer), gameTypeId);
    if (table && table->gameID() != m_currentGameId && table->entryFee() <= m_currentFee)
        return joinTable(*table);
    Scheduler::after(this, NextCheckMs, [this] { checkForAGameToJump(); });
}

}
