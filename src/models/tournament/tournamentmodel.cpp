/*
 * Stamps a tournament's record with the current time when a model is made.
 */
#include "models/tournament/tournamentmodel.h"

#include "base/clock.h"
#include "models/derived.h"

namespace mj {

TournamentModel::TournamentModel(std::shared_ptr<TournamentDTO> dto)
    : Model(required(std::move(dto)))
{
    // The stamp goes into the record, so other models of it see the new time too.
    setResponceTime(Clock::dateTime());
}

}
