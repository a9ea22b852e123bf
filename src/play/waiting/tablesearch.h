#pragma once

#include "base/scheduler.h"
#include "models/game/onlinegamemodel.h"

namespace mj {

class SResult;

/// While the player waits at a table that lacks more than one player, looks for one that lacks only him and
/// costs no more, and takes him there. It ends with its object, and with the first failure.
class TableSearch : public QObject
{
public:
    /// Only some editions search, and not from a tournament's table or one for money.
    static bool isWanted(const OnlineGameModel& current);
    /// The cheapest of the tables with one free seat, the first of equal ones; null without any.
    static std::shared_ptr<OnlineGameModel> best(const ModelList<OnlineGameModel>& tables, int gameTypeId);

    explicit TableSearch(const OnlineGameModel& current);

private:
    void checkForAGameToJump();
    void processGames(const SResult& answer);

    int gameTypeId;
    const int m_currentGameId;
    const double m_currentFee;
};

}
