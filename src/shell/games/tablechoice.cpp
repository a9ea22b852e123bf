#include "shell/games/tablechoice.h"

#include "session/game/jointable.h"

namespace mj {

namespace {

bool fits(const OnlineGameModel& table, const PlayGameVO& wish)
{
    if (wish.playAgain.name.isEmpty()) return canBeTaken(table, wish.gameTypeId);
    return table.name() == wish.playAgain.name &&
           table.playersCount() < GameTypeInfo::of(wish.gameTypeId).seats;
}

/// The cheaper table is better, then the one with more players.
auto standing(const OnlineGameModel& table)
{
    return std::pair(-table.entryFee(), table.playersCount());
}

/// Whether a table is taken rather than an earlier one that is as good.
bool winsTies(const OnlineGameModel& table, const PlayGameVO& wish)
{
    const auto names = GameTypeInfo::of(wish.gameTypeId).tableNames;
    return !wish.playAgain.name.isEmpty() || (!names.empty() && table.name() == names.front());
}

}

std::shared_ptr<OnlineGameModel> chooseTable(const PlayGameVO& wish,
                                             const QList<std::shared_ptr<OnlineGameModel>>& tables)
{
    std::shared_ptr<OnlineGameModel> best;
    for (const auto& table : tables) {
        if (!fits(*table, wish)) continue;
        const auto lead = best ? standing(*table) <=> standing(*best) : std::partial_ordering::greater;
        if (lead > 0 || (lead == 0 && winsTies(*table, wish))) best = table;
    }
    return best;
}

}
