#include "models/game/jackpotinfostoremodel.h"

namespace mj {

namespace {

template <class T, class Dto>
QList<std::shared_ptr<T>> wrap(const RecordList<Dto>& records)
{
    // What is no record of the list's kind was read as null.
    for (const auto& record : records)
        required(record);
    return modelsOf<T>(records);
}

}

JackpotInfoStoreModel::JackpotInfoStoreModel(const std::shared_ptr<JackpotInfoStoreDTO>& dto)
{
    if (!dto) return;
    m_jackPotInfo = wrap<JackpotInfoModel>(dto->JackpotInfo);
    m_participants = wrap<ParticipantModel>(dto->Participants);
    m_recentWinners = wrap<RecentWinnerModel>(dto->RecentWinner);
}

}
