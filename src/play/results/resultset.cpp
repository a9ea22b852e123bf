#include "play/results/resultset.h"

#include "base/log.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/enum.h"

namespace mj {

namespace {

void addWinnings(PlayerGameResultsLVO& row, const GameDataLVO& gameData)
{
    const auto& wins = gameData.wonUSDArray ? gameData.wonUSDArray : gameData.wonCHIPSArray;
    if (!wins) return;
    row.winCurrency = gameData.wonUSDArray ? Enum::CurrencyTypes::Usd : Enum::CurrencyTypes::ReradeVuze;
    const QStringList won = wins->value(row.id).split('|');
    row.winnings = won.value(0).toDouble();
    row.rakePercent = won.value(1).toDouble();
}

PlayerGameResultsLVO rowOf(const PointsDescriptionModel& scoring, const DealSnapshotModel& snapshot,
                           const GameProxy& table)
{
    const GameUserPtr player = table.getPlayerByID(scoring.UserId());
    const auto total = required(snapshot.getTotalPointsByPlayerId(scoring.UserId()));
    const PointsDescriptionDetialesDTO& details = *scoring.Descr();
    PlayerGameResultsLVO row;
    row.id = scoring.UserId();
    row.name = player->userName();
    row.location = player->location();
    row.setPoints(total->Points);
    row.setGetPoints(details.Total);
    row.isDealWinner = scoring.IsWinner();
    row.isGameWinner = total->IsWinner;
    row.dealPlace = scoring.Place();
    row.gamePlace = total->Place;
    row.combBefore = details.BfrTblCmns;
    row.combAdditional = details.Additional;
    row.combDescriptive = details.Descriptive;
    if (table._joinedGame->gameTypeId() == Enum::GameType::AS) {
        row.isDealWinner = row.isGameWinner;
        row.setPoints(details.beforeFans() + details.wrongMahjongPointsFromAdditional());
        row.setGetPoints(row.points());
        row.dealPlace = row.gamePlace;
    }
    return row;
}

/// In the game for two, the points of the players' own hands decide. The other rows are their second hands.
void rankTheTwo(QList<PlayerGameResultsLVO>& rows)
{
    PlayerGameResultsLVO *first = nullptr, *second = nullptr;
    for (PlayerGameResultsLVO& row : rows)
        if (row.id > 0) (first ? second : first) = &row;
    if (!second)
        return Log::warn("EndGamePopupBasicMediator",
                         "handleDealSnapshotSuccess(): [AS] there in no p1 or p2 players.");
    for (const auto& [row, other] : {std::pair(first, second), std::pair(second, first)}) {
        row->isDealWinner = row->isGameWinner = row->points() >= other->points();
        row->dealPlace = row->gamePlace = row->isGameWinner ? 1 : 2;
    }
}

}

std::shared_ptr<EndGameDTO> resultSetOf(const DealSnapshotModel& snapshot, const GameDataLVO& gameData,
                                        const GameProxy& table, const QVariantMap& sidesVisibility)
{
    const OnlineGameModel& game = *table._joinedGame;
    QList<PlayerGameResultsLVO> rows;
    for (const auto& scoring : snapshot.PtsDescr()) {
        if (!sidesVisibility.value(scoring->Side(), true).toBool()) continue;
        PlayerGameResultsLVO row = rowOf(*scoring, snapshot, table);
        row.setRating(gameData.newRatingArray.value(row.id).toDouble());
        addWinnings(row, gameData);
        rows << row;
    }
    if (game.gameTypeId() == Enum::GameType::AS) rankTheTwo(rows);

    const auto set = std::make_shared<EndGameDTO>();
    set->gameResultsList = rows;
    set->sidesVisibility = sidesVisibility;
    set->slot = snapshot.Slot();
    set->dealState = snapshot.StateId();
    set->dealFinished = gameData.dealIsEnded;
    set->gameIsEnded = gameData.gameIsEnded;
    set->endGameTimerStamp = gameData.endGameTimerStamp;
    set->totalDealCount = gameData.totalDealsCount;
    set->imPlayer = table.whereabouts.hasSeat();
    set->hasPlayAgain = set->gameIsEnded && set->imPlayer;
    set->gameTypeId = game.gameTypeId();
    set->isPractice = game.practiceLevel() != 0;
    set->isMoney = game.isMoney();
    set->replayReserveSeatTimeout = game.ReplayReserveSeatTimeout();
    return set;
}

}
