/*
 * Construction and later updates both take their record through setDTO().
 */
#include "models/social/onlineusermodel.h"

#include "models/derived.h"

namespace mj {

OnlineUserModel::OnlineUserModel(const std::shared_ptr<OnlineUserDTO>& dto)
{
    setDTO(dto);
}

void OnlineUserModel::setDTO(const std::shared_ptr<OnlineUserDTO>& dto)
{
    // The record passes required() before any setter runs.
    setMood(required(dto)->Mood);
    setState(dto->State);
    m_dto = dto;
}

}
