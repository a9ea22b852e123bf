#pragma once

#include "models/game/jackpotinfomodel.h"
#include "models/game/participantmodel.h"
#include "models/social/recentwinnermodel.h"
#include "remote/records/jackpotinfostoredto.h"

namespace mj {

/// The jackpots with those who play for them and those who won lately.
class JackpotInfoStoreModel
{
public:
    /// Throws when an element of a list is no record of its kind.
    explicit JackpotInfoStoreModel(const std::shared_ptr<JackpotInfoStoreDTO>& dto = nullptr);

    const QList<std::shared_ptr<JackpotInfoModel>>& jackPotInfo() const { return m_jackPotInfo; }
    const QList<std::shared_ptr<ParticipantModel>>& participants() const { return m_participants; }
    const QList<std::shared_ptr<RecentWinnerModel>>& recentWinners() const { return m_recentWinners; }

private:
    QList<std::shared_ptr<JackpotInfoModel>> m_jackPotInfo;
    QList<std::shared_ptr<ParticipantModel>> m_participants;
    QList<std::shared_ptr<RecentWinnerModel>> m_recentWinners;
};

}
