/*
 * Builds the data of the results panel from three sources: the server's snapshot, the game data
 * sent with the end of a deal, and the table's own count. resultSetOf() makes a row for each
 * player, sorts the rows, ranks them anew in the game for two and then fills the fields of the
 * whole set. In rowOf() later sources overwrite earlier ones, so an empty snapshot still gives
 * usable rows. The table must have a joined game, which is read without a test.
 */
#include "play/results/resultset.h"

#include "base/log.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/enum.h"

namespace mj {

namespace {

void addWinnings(PlayerGameResultsLVO& row, const GameDataLVO& gameData)
{
    // Dollars take precedence: if both arrays are there, the chips are ignored.
    const auto& wins = gameData.wonUSDArray ? gameData.wonUSDArray : gameData.wonCHIPSArray;
    if (!wins) return;
    row.winCurrency = gameData.wonUSDArray ? Enum::CurrencyTypes::Usd : Enum::CurrencyTypes::ReradeVuze;
    // An entry reads "winnings|rake percent": "12.5|10" gives 12.5 and 10. A player without an
    // entry gets 0 for both, as an empty text converts to 0.
    const QStringList won = wins->value(row.id).split('|');
    row.winnings = won.value(0).toDouble();
    row.rakePercent = won.value(1).toDouble();
}

/// As the table itself has counted: the server's places may be those of an earlier deal.
void addCountedTotal(PlayerGameResultsLVO& row, const GameProxy& table)
{
    const auto& totals = table.points();
    const auto mine =
        std::ranges::find_if(totals, [&](const auto& one) { return one && one->UserId == row.id; });
    // A player whom the table hasn't counted keeps the row's initial points and place.
    if (mine == totals.end()) return;
    row.setPoints((*mine)->Points);
    // The place is one more than the number of players with more points, so equals share it: 30,
    // 20, 20 give the places 1, 2, 2, and a tie at the top has several winners.
    row.gamePlace = 1 + int(std::ranges::count_if(
                            totals, [&](const auto& one) { return one && one->Points > (*mine)->Points; }));
    row.isGameWinner = row.gamePlace == 1;
}

/// Everybody has won, or nobody has won or gained anything. A hidden bot counts, too, though it has no row.
bool isDrawn(const DealSnapshotModel& snapshot, const GameDataLVO& gameData, qsizetype rows)
{
    const auto& scored = snapshot.PtsDescr();
    const bool isFalseWin = snapshot.StateId() == Enum::DealState::WRONG_MAHJONG ||
                            snapshot.StateId() == Enum::DealState::WRONG_MAHJONG_SELF;
    // Without the server's word nobody knows.
    if (scored.isNull() || isFalseWin) return false;
    // The list may be longer than the rows because of hidden bots. A shorter one doesn't cover
    // everybody, so its claim of a draw isn't taken up and the points decide.
    if (scored.size() >= rows && snapshot.isDrawDeal()) return true;
    // One positive score from either source, or one declared winner, is enough to rule out a draw.
    return std::ranges::none_of(gameData.dealPoints, [](int points) { return points > 0; }) &&
           std::ranges::none_of(
               scored, [](const auto& row) { return row && (row->IsWinner() || row->Descr()->Total > 0); });
}

PlayerGameResultsLVO rowOf(const GameUserInfoModel& player, const DealSnapshotModel& snapshot,
                           const GameDataLVO& gameData, const GameProxy& table)
{
    PlayerGameResultsLVO row;
    row.id = player.userId();
    row.name = player.userName();
    row.location = player.location();
    // These values from the game data come first and stay if the snapshot has no description of
    // the player.
    row.setGetPoints(gameData.dealPoints.value(row.id));
    row.setRating(gameData.newRatingArray.value(row.id).toDouble());
    row.isDealWinner = row.getPoints() > 0;
    addWinnings(row, gameData);
    // The snapshot's total holds if there is one. Otherwise the table's count fills the same three
    // fields.
    if (const auto total = snapshot.getTotalPointsByPlayerId(row.id)) {
        row.setPoints(total->Points);
        row.isGameWinner = total->IsWinner;
        row.gamePlace = total->Place;
    } else {
        addCountedTotal(row, table);
    }

    const auto scoring = snapshot.getPtsDescrById(row.id);
    if (!scoring) return row;
    row.isDealWinner = scoring->IsWinner();
    row.dealPlace = scoring->Place();
    // What the table has announced holds where nothing is described.
    if (!scoring->dto()->Descr.contains('<')) return row;
    const PointsDescriptionDetialesDTO& details = *scoring->Descr();
    row.setGetPoints(details.Total);
    row.combBefore = details.BfrTblCmns;
    row.combAdditional = details.Additional;
    row.combDescriptive = details.Descriptive;
    // This type is scored by the hand itself, so the total set above is replaced by the hand's
    // points. rankTheTwo() compares these points afterwards and sets the final places.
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
    // The first row with a positive id becomes the first player and a later one the second. Rows
    // with an id of 0 or less are passed over and keep their places.
    for (PlayerGameResultsLVO& row : rows)
        if (row.id > 0) (first ? second : first) = &row;
    if (!second)
        return Log::warn("EndGamePopupBasicMediator",
                         "handleDealSnapshotSuccess(): [AS] there in no p1 or p2 players.");
    for (const auto& [row, other] : {std::pair(first, second), std::pair(second, first)}) {
        // The comparison includes equality, so 40 against 40 makes both winners in place 1, while
        // 40 against 30 gives the places 1 and 2.
        row->isDealWinner = row->isGameWinner = row->points() >= other->points();
        row->dealPlace = row->gamePlace = row->isGameWinner ? 1 : 2;
    }
}

}

std::shared_ptr<EndGameDTO> resultSetOf(const DealSnapshotModel& snapshot, const GameDataLVO& gameData,
                                        const GameProxy& table,
                                        const QList<std::shared_ptr<GameUserInfoModel>>& players)
{
    const OnlineGameModel& game = *table._joinedGame;
    QList<PlayerGameResultsLVO> rows;
    for (const auto& player : players)
        rows << rowOf(*player, snapshot, gameData, table);
    // The server's order decides whose hand is shown first.
    std::ranges::stable_sort(rows, {}, [&](const PlayerGameResultsLVO& row) {
        // The key is the index of the player's description in the server's list. Rows without one
        // share the same key, and the stable sort leaves them in the order of the players, as it
        // does with all rows of an empty snapshot.
        const auto& scored = snapshot.PtsDescr();
        return std::ranges::find(scored, snapshot.getPtsDescrById(row.id)) - scored.begin();
    });
    // This has to follow rowOf() for all players, since each of the two is ranked by the other's
    // points.
    if (game.gameTypeId() == Enum::GameType::AS) rankTheTwo(rows);

    const auto set = std::make_shared<EndGameDTO>();
    set->gameResultsList = rows;
    set->players = players;
    set->slot = snapshot.Slot();
    // Without descriptions the state of the snapshot says nothing about the deal, so the set keeps
    // its initial value.
    if (!snapshot.PtsDescr().isEmpty()) set->dealState = snapshot.StateId();
    set->dealFinished = gameData.dealIsEnded;
    set->isDraw = gameData.dealIsEnded && isDrawn(snapshot, gameData, rows.size());
    set->gameIsEnded = gameData.gameIsEnded;
    set->endGameTimerStamp = gameData.endGameTimerStamp;
    set->totalDealCount = gameData.totalDealsCount;
    set->imPlayer = table.whereabouts.hasSeat();
    // Only somebody with a seat may play again after the end. The mediator takes this back for a
    // tournament.
    set->hasPlayAgain = set->gameIsEnded && set->imPlayer;
    set->gameTypeId = game.gameTypeId();
    set->isPractice = game.practiceLevel() != 0;
    set->isMoney = game.isMoney();
    set->replayReserveSeatTimeout = game.ReplayReserveSeatTimeout();
    return set;
}

}
