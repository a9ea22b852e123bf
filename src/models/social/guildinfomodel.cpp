/*
 * Finds a guild's owner while the model is built, and answers membership by searching the record's
 * members.
 */
#include "models/social/guildinfomodel.h"

#include <algorithm>

namespace mj {

GuildInfoModel::GuildInfoModel(std::shared_ptr<GuildInfoDTO> dto)
    : Model(required(std::move(dto)))
{
    // Entries that are null are skipped; if several are marked as owner, the last one counts.
    for (const auto& member : m_dto->Members) {
        if (!member || !member->IsOwner) continue;
        m_OwnerId = member->UserId;
        m_OwnerName = member->UserName;
    }
}

bool GuildInfoModel::hasMember(int userId) const
{
    return std::any_of(m_dto->Members.begin(), m_dto->Members.end(),
                       [&](const auto& member) { return member && member->UserId == userId; });
}

}
