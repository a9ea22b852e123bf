#pragma once

#include "remote/record.h"
#include "remote/records/tournamentwinnerdto.h"

namespace mj {

/// A tournament, or one round of an official one (RefOfficialTourId above 0).
class TournamentDTO : public Record
{
    Q_OBJECT
    FIELD(int, CurrentRound)
    FIELD(int, DeclarePoints)
    FIELD(QString, Distribution)
    FIELD(bool, EnableAutoPass)
    FIELD(double, EntryFee)
    FIELD(int, EntryFeeCurrencyId)
    FIELD(QDateTime, FinishDate)
    FIELD(bool, Flowers)
    FIELD(int, GameRoundsCount)
    FIELD(int, GameTypeId)
    FIELD(bool, IsJoined)
    FIELD(bool, IsMoney)
    FIELD(bool, IsRated)
    FIELD(int, MinBelt)
    FIELD(QString, Name)
    FIELD(int, PlayersCount)
    FIELD(int, PlayTimeSec)
    FIELD(int, PrizeCurrencyId)
    FIELD(QString, PrizeDescr)
    FIELD(double, PrizeFund)
    FIELD(QString, PrizeHeading)
    FIELD(int, RefOfficialTourId)
    FIELD(int, RefOfficialTourRound)
    FIELD(QDateTime, RegEndDate)
    FIELD(QDateTime, RegStartDate)
    FIELD(int, RegStartSecLeft)
    FIELD(int, RoomId)
    FIELD(bool, Spectators)
    FIELD(QDateTime, StartDate)
    FIELD(int, StartSecLeft)
    FIELD(int, StateId)
    FIELD(int, TablesCount)
    FIELD(int, TimeLimit)
    FIELD(int, TotalPlayers)
    FIELD(int, TourId)
    FIELD(int, TourModeId)
    FIELD(int, TourRoundsCount)
    FIELD(int, TourTypeId)
    FIELD(bool, WaitForReconnect)
    FIELD(mj::RecordList<mj::TournamentWinnerDTO>, Winners)
    FIELD(int, MarathonType)
    FIELD(bool, imPlayer)
    FIELD(bool, canJoin)
    FIELD(bool, canWatch)
    FIELD(QDateTime, responceTime)
};

}
