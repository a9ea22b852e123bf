#pragma once

#include "models/tournament/tournamentmodel.h"

namespace mj {

/// The tournaments that the lobby shows.
class TournamentListModel
{
public:
    /// Null until an answer has come.
    const ModelList<TournamentModel>& list() const { return m_list; }
    void setList(const ModelList<TournamentModel>& list) { m_list = list; }

    std::shared_ptr<TournamentModel> getTournamentByID(int id) const
    {
        for (const auto& tournament : m_list)
            if (tournament->TourId() == id) return tournament;
        return nullptr;
    }

private:
    ModelList<TournamentModel> m_list;
};

}
