#pragma once

#include "models/tournament/tournamentmodel.h"

namespace mj {

/// A holder that the client fills itself; no answer is read as this record.
struct TournamentListDTO {
    ModelList<TournamentModel> tournaments;
};

/// The tournaments that the lobby shows.
class TournamentListModel
{
public:
    /// Null until an answer has come.
    const ModelList<TournamentModel>& list() const { return m_dto.tournaments; }
    void setList(const ModelList<TournamentModel>& list) { m_dto.tournaments = list; }

    std::shared_ptr<TournamentModel> getTournamentByID(int id) const
    {
        for (const auto& tournament : list())
            if (tournament->TourId() == id) return tournament;
        return nullptr;
    }

private:
    TournamentListDTO m_dto;
};

}
