#pragma once

#include "models/game/gameuserinfomodel.h"
#include "models/game/playergameresultslvo.h"

namespace mj {

/// What the results panel shows after a deal or a game.
class EndGameDTO : public Observable
{
    Q_OBJECT
    FIELD(QString, caption)
    FIELD(bool, isTournamentGame, true)
    /// The official tournament that the game's tournament belongs to; 0 for none.
    FIELD(int, RefOfficialTourId)
    FIELD(bool, tourIsFinished)
    FIELD(bool, imTourWinner)
    FIELD(int, currentDealNumber)
    FIELD(int, totalDealCount)
    FIELD(bool, gameIsEnded)
    FIELD(bool, imPlayer)
    FIELD(int, myMembershipID)
    FIELD(bool, hasPlayAgain)
    FIELD(mj::ListOf<mj::PlayerGameResultsLVO>, gameResultsList)
    FIELD(int, slot)
    /// How the deal ended, one of Enum::DealState; below 0 when nobody knows.
    FIELD(int, dealState, -1)
    FIELD(bool, isDraw)
    FIELD(bool, isPractice)
    FIELD(bool, isArchiveGame)
    FIELD(bool, dealFinished)
    FIELD(QString, bonusText)
    FIELD(int, gameTypeId)
    FIELD(bool, isMoney)
    /// Milliseconds of the application's clock when the game ended.
    FIELD(double, endGameTimerStamp)
    /// Seconds for which the seat stays reserved for a replay.
    FIELD(double, replayReserveSeatTimeout)
    FIELD(QStringList, tourWinners)
    /// Whether each seat, "e" to "n", has a player to show.
    FIELD(QVariantMap, sidesVisibility)
    FIELD(QList<std::shared_ptr<mj::GameUserInfoModel>>, players)
    /// The wind that each of them had in this deal.
    FIELD(QStringList, seatWinds)
};

}
