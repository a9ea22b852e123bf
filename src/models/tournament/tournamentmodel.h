#pragma once

#include "models/model.h"
#include "remote/records/tournamentdto.h"

namespace mj {

/// Like READS, and writes into the record, which tells its own listeners: models of one record share it.
#define WRITES(Type, name, setName, Field)                                                                   \
    READS(Type, name, Field)                                                                                 \
    void setName(const Type& value)                                                                          \
    {                                                                                                        \
        m_dto->set(m_dto->Field, value, #Field);                                                             \
    }

/// A tournament, or one round of an official one. A fresh answer makes a fresh model.
class TournamentModel : public Model<TournamentDTO>
{
    Q_OBJECT
    READS(int, roomID, RoomId)
    WRITES(int, TourId, setTourId, TourId)
    READS(QString, Name, Name)
    WRITES(int, StateId, setStateId, StateId)
    READS(int, TourTypeId, TourTypeId)
    READS(int, TourModeId, TourModeId)
    READS(int, GameTypeId, GameTypeId)
    READS(int, TablesCount, TablesCount)
    READS(int, CurrentRound, CurrentRound)
    READS(int, TourRoundsCount, TourRoundsCount)
    READS(int, GameRoundsCount, GameRoundsCount)
    READS(bool, Flowers, Flowers)
    READS(int, MinBelt, MinBelt)
    READS(int, PlayTimeSec, PlayTimeSec)
    READS(int, TimeLimit, TimeLimit)
    READS(bool, Spectators, Spectators)
    READS(int, DeclarePoints, DeclarePoints)
    READS(double, EntryFee, EntryFee)
    READS(double, PrizeFund, PrizeFund)
    READS(bool, IsMoney, IsMoney)
    READS(int, PlayersCount, PlayersCount)
    READS(int, TotalPlayers, TotalPlayers)
    READS(QDateTime, StartDate, StartDate)
    READS(QDateTime, FinishDate, FinishDate)
    READS(QString, Distribution, Distribution)
    WRITES(bool, imPlayer, setImPlayer, imPlayer)
    WRITES(bool, canJoin, setCanJoin, canJoin)
    WRITES(bool, canWatch, setCanWatch, canWatch)
    READS(QDateTime, RegStartDate, RegStartDate)
    READS(QDateTime, RegEndDate, RegEndDate)
    WRITES(int, RefOfficialTourId, setRefOfficialTourId, RefOfficialTourId)
    WRITES(int, RefOfficialTourRound, setRefOfficialTourRound, RefOfficialTourRound)
    WRITES(QString, PrizeHeading, setPrizeHeading, PrizeHeading)
    WRITES(QString, PrizeDescr, setPrizeDescr, PrizeDescr)
    READS(RecordList<TournamentWinnerDTO>, Winners, Winners)
    READS(int, MarathonType, MarathonType)
    READS(int, EntryFeeCurrencyId, EntryFeeCurrencyId)
    READS(int, PrizeCurrencyId, PrizeCurrencyId)
    WRITES(bool, IsJoined, setIsJoined, IsJoined)
    READS(int, StartSecLeft, StartSecLeft)
    READS(int, RegStartSecLeft, RegStartSecLeft)
    WRITES(QDateTime, responceTime, setResponceTime, responceTime)

public:
    /// Needs a record, and stamps it with the time of day.
    explicit TournamentModel(std::shared_ptr<TournamentDTO> dto);
};

#undef WRITES

}
