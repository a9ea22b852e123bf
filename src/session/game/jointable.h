#pragma once

#include "models/game/onlinegamemodel.h"
#include "remote/sendlvo.h"

#include <functional>

namespace mj {

/// Whether somebody who wants to play this game type can sit down at a table without having seen it: it waits
/// for players, admits him, and is neither a tournament's nor for money.
bool canBeTaken(const OnlineGameModel& table, int gameTypeId);

/// The body of JOIN_GAME for a table.
SendLVOPtr joinRequest(const OnlineGameModel& table);

/// Asks for a seat at a table, the way that its kind wants: JOIN_GAME, or TAKE_SEAT_TOURNAMENT for that of a
/// tournament. The body is a SendLVOPtr.
void joinTable(const OnlineGameModel& table);

/// Whether a fee would take half of the player's chips or more.
bool isHighFee(double fee);

/// Names the fee of a request, and joins once the player has agreed.
void askToJoin(const SendLVOPtr& request);

/// Sits down without a further question: a plain join, or PLAY_AGAIN for a request that replays its table.
void joinOrPlayAgain(const SendLVO& request);

/// A question that offers a table may stand all night. For as long as it does, this asks for the table once a
/// minute, but never in a running game, and hands it to `seen`. A lost call says nothing, but
/// a table that the server refuses to tell of is over.
void watchOffer(QObject* question, const std::function<SendLVOPtr()>& offered,
                const std::function<void(const OnlineGameModel&)>& seen);

/// Where a player is to return to: the game that he played last or, when that is over, the last of his tables
/// at which one is played or else the last that waits for players; practice aside. A tournament calls him
/// when it is time.
std::shared_ptr<OnlineGameModel> gameInProgress(const QList<std::shared_ptr<OnlineGameModel>>& myTables);
/// What he knows a table by: those of a tournament are only numbered.
QString shownName(const OnlineGameModel& table);
/// The question whether he wants to return.
QString offerToReturn(const OnlineGameModel& table);

}
