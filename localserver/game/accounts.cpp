/*
 * Books the result of a game into ratings, balances and statistics, and posts the changes to the
 * stream. settle() takes the places from the score sheet, rates first if the game is rated, then
 * counts and pays chair by chair. forfeit() books a lost game for one user without rating it.
 * Changes are made in the users' records in memory.
 */
#include "localserver/game/accounts.h"

#include "localserver/game/scoresheet.h"
#include "localserver/play/teller.h"
#include "localserver/users.h"

#include <cmath>

namespace mj::server::Accounts {

namespace {

constexpr int RakePercent = 5;
/// What the house adds for each winner at a table with a fee.
constexpr int BonusType = 1, BonusChips = 10;
/// The most that a rating moves against one other player, and the lead that makes a win ten times as likely.
constexpr double RatingStep = 12, RatingSpread = 400;

double toCents(double amount)
{
    return std::round(amount * 100) / 100;
}

// A negative amount is a debit. The balance stops at zero while the statistics take the full
// amount: 3 chips less 10 leave 0, but the day's earnings fall by 10.
void credit(User& user, double amount, bool isMoney)
{
    UserAccountDTO& account = user.account();
    UserStatisticsDTO& statistics = *user.info->Statistics;
    if (isMoney) {
        account.MoneyAmt = std::max(0.0, toCents(account.MoneyAmt + amount));
        statistics.TodayMoneyEarn += amount;
        statistics.Last7dMoneyEarn += amount;
    } else {
        account.Chips = std::max(0, account.Chips + int(amount));
        statistics.TodayChipEarn += int(amount);
        statistics.Last7dChipEarn += int(amount);
    }
}

// A draw goes before a win, since in a draw everybody is in first place.
void count(User& user, bool isWinner, bool isDraw)
{
    UserStatisticsDTO& s = *user.info->Statistics;
    ++user.account().PlayedGames;
    ++(isDraw ? s.TodayGmDraw : isWinner ? s.TodayGmWon : s.TodayGmLost);
    ++(isDraw ? s.Last7dGmDraw : isWinner ? s.Last7dGmWon : s.Last7dGmLost);
    ++(isDraw ? s.LastMonthGmDraw : isWinner ? s.LastMonthGmWon : s.LastMonthGmLost);
}

void rate(int gameType, const Scoresheet& sheet, Stream& stream)
{
    // Ratings are copied first, so that changes to earlier chairs do not affect the later ones.
    QList<double> before;
    for (const User* player : sheet.players())
        before.append(player->info->Rating->getRating(gameType)->Rating);
    for (int chair = 0; chair < before.size(); ++chair) {
        double change = 0;
        // Compares the chair with itself too, which adds 0.5 - 0.5 = 0. Among four equal players
        // the places bring +18, +6, -6 and -18.
        for (int other = 0; other < before.size(); ++other) {
            const int lead = sheet.placeOf(other) - sheet.placeOf(chair);
            // A lead of 400 points gives 10/11, so a win then brings about 1 point and a loss
            // costs about 11.
            const double expected = 1 / (1 + std::pow(10, (before[other] - before[chair]) / RatingSpread));
            change += RatingStep * ((lead > 0 ? 1 : lead < 0 ? 0 : 0.5) - expected);
        }
        const User& player = *sheet.players()[chair];
        double& rating = player.info->Rating->getRating(gameType)->Rating;
        rating += qRound(change);
        stream.post(Msg::INC_RATING, player.id(), QString::number(qRound(change)));
        stream.post(Msg::NEW_RATING, player.id(), QString::number(rating));
    }
}

}

void settle(const OnlineGameDTO& game, const Scoresheet& sheet, Stream& stream)
{
    if (game.IsRated) rate(game.GameTypeId, sheet, stream);
    const int players = int(sheet.players().size());
    int winners = 0;
    for (int chair = 0; chair < players; ++chair)
        winners += sheet.placeOf(chair) == 1;
    const bool isDraw = winners == players;
    // Fees were not taken beforehand, so this is pure gain: at a fee of 100, one winner of four
    // gets 300 less 5%, 285, and two winners get 95 each. In a draw it is 0. Somebody must be in
    // first place, or this divides by zero.
    const double share = game.EntryFee * (players - winners) * (100 - RakePercent) / 100 / winners;

    for (int chair = 0; chair < players; ++chair) {
        User& player = *sheet.players()[chair];
        const bool isWinner = sheet.placeOf(chair) == 1;
        if (!game.PracticeLevel) count(player, isWinner, isDraw);
        if (game.EntryFee <= 0) continue;
        // Money is rounded to cents, chips are rounded down to whole ones.
        const double won = !isWinner ? -game.EntryFee : game.IsMoney ? toCents(share) : std::floor(share);
        credit(player, won, game.IsMoney);
        stream.post(game.IsMoney ? Msg::WON_USD : Msg::WON_CHIP, player.id(),
                    QString("%1|%2").arg(won).arg(RakePercent));
        if (!isWinner || isDraw) continue;
        // Paid in chips at money tables too.
        credit(player, BonusChips, false);
        stream.postTo(player.id(), Msg::WON_BONUS_CHIP, player.id(),
                      QString("%1|%2").arg(BonusType).arg(BonusChips));
    }
}

void forfeit(const OnlineGameDTO& game, User& user)
{
    credit(user, -game.EntryFee, game.IsMoney);
    if (!game.PracticeLevel) count(user, false, false);
}

}
