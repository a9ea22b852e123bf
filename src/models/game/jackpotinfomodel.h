#pragma once

#include "models/derived.h"
#include "remote/records/jackpotinfodto.h"

namespace mj {

/// One jackpot tier of a game type.
class JackpotInfoModel : public Model<JackpotInfoDTO>
{
    Q_OBJECT
    READS(int, gameTypeId, GameTypeId)
    READS(int, tierId, TierId)
    READS(double, prize, Prize)
    READS(int, secLeft, SecLeft)
    READS(double, topScore, TopScore)
    Q_PROPERTY(double userScore READ userScore NOTIFY changed)
    DERIVES(bool, imParticipant)
    DERIVES(bool, isActive)

public:
    explicit JackpotInfoModel(const std::shared_ptr<JackpotInfoDTO>& dto = nullptr)
        : Model(dto)
        , m_imParticipant(dto && dto->UserScore >= 0)
        , m_isActive(dto && dto->Prize > 0)
    {
    }

    /// Never below 0: the server marks who doesn't take part with a negative score.
    double userScore() const { return m_dto && m_dto->UserScore > 0 ? m_dto->UserScore : 0; }
};

}
