/*
 * Copies the fields of a player's record into members once, so the constructor doesn't hold on to
 * the record.
 */
#include "models/game/gameuserinfomodel.h"

namespace mj {

GameUserInfoModel::GameUserInfoModel(const std::shared_ptr<GameUserInfoDTO>& dto)
{
    // Without a record the members keep their initial values.
    if (!dto) return;
    m_userId = dto->UserId;
    m_userName = dto->Name;
    m_belt = dto->Belt;
    m_gender = dto->Gender;
    m_stateId = dto->StateId;
    m_isInGame = dto->IsInGame;
    m_isOnline = dto->IsOnline;
    m_Guild = dto->Guild;
    m_Rating = dto->Rating;
    m_Country = dto->Country;
    m_sideServer = dto->Side;
    m_timeBank = dto->TimeBankSec;
    m_Chips = dto->Chips;
    m_FacebookUid = dto->FacebookUid;
    m_MatchmoveUid = dto->MatchmoveUid;
    m_isHiddenBot = dto->IsHiddenBot;
}

}
