#pragma once

#include "models/clampedsum.h"
#include "models/derived.h"
#include "remote/records/gameitemdto.h"

namespace mj {

/// A kind of game item for sale. Its packs learn which item they belong to.
class GameItemModel : public Model<GameItemDTO>
{
    Q_OBJECT
    READS(int, Id, Id)
    READS(QString, Name, Name)
    READS(RecordList<GameItemPackDTO>, Packs, Packs)
    /// The items of all packs together.
    DERIVES(int, Count)

public:
    explicit GameItemModel(const std::shared_ptr<GameItemDTO>& dto = nullptr)
        : Model(dto)
    {
        if (!dto) return;
        for (const auto& pack : dto->Packs) {
            if (!pack) continue;
            m_Count = clampedSum(m_Count, pack->ItemsCount);
            pack->set(pack->ItemId, dto->Id, "ItemId");
        }
    }
};

}
