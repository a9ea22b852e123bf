#include "shell/games/tablechoice.h"

#include "settings/vocabulary/states.h"

namespace mj {

namespace {

namespace Type = Enum::GameType;

int seatsOf(int gameType)
{
    return gameType == Type::SM ? 3 : gameType == Type::AS ? 2 : 4;
}

/// The names of the tables at which Japanese rules are played.
constexpr Name european{u"European"};
constexpr Name ariAri{u"Ari Ari"};

bool fits(const OnlineGameModel& table, const PlayGameVO& wish)
{
    if (table.playersCount() >= seatsOf(wish.gameTypeId)) return false;
    if (!wish.playAgain.name.isEmpty()) return table.name() == wish.playAgain.name;
    const bool isOpen = table.stateID() == States::Game::EMPTY || table.stateID() == States::Game::WAITING;
    if (!isOpen || table.tourId()) return false;
    switch (wish.gameTypeId) {
    case Type::JM:
    case Type::RCR:
        return table.name() == european || table.name() == ariAri;
    case Type::AS:
        return true;
    default:
        return table.gameTypeId() == wish.gameTypeId;
    }
}

/// Whether a table is taken rather than an earlier one with as many players.
bool winsTies(const OnlineGameModel& table, const PlayGameVO& wish)
{
    const bool isJapanese = wish.gameTypeId == Type::JM || wish.gameTypeId == Type::RCR;
    return !wish.playAgain.name.isEmpty() || (isJapanese && table.name() == european);
}

}

std::shared_ptr<OnlineGameModel> chooseTable(const PlayGameVO& wish,
                                             const QList<std::shared_ptr<OnlineGameModel>>& tables)
{
    std::shared_ptr<OnlineGameModel> best;
    for (const auto& table : tables) {
        if (!fits(*table, wish)) continue;
        const int lead = best ? table->playersCount() - best->playersCount() : 1;
        if (lead > 0 || (lead == 0 && winsTies(*table, wish))) best = table;
    }
    return best;
}

}
