#include "session/game/jointable.h"

#include "bus/notifier.h"
#include "remote/sendlvo.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj {

void joinTable(const OnlineGameModel& table)
{
    const auto request = std::make_shared<SendLVO>();
    request->roomId = table.roomID();
    request->gameId = table.gameID();
    request->tourId = table.tourId();
    if (table.tourId()) return Notifier::notify(NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT, request);
    request->entryFee = int(table.entryFee());
    request->isMoney = table.isMoney();
    request->isMyGame = table.isMyGame();
    Notifier::notify(NotifConst::COMMAND::JOIN_GAME, request);
}

std::shared_ptr<OnlineGameModel> gameInProgress(const QList<std::shared_ptr<OnlineGameModel>>& myTables)
{
    const auto last = std::find_if(myTables.rbegin(), myTables.rend(), [](const auto& table) {
        return table->stateID() == States::Game::PLAYING && table->practiceLevel() == 0;
    });
    return last == myTables.rend() ? nullptr : *last;
}

}
