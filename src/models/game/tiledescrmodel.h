#pragma once

#include "base/name.h"
#include "models/model.h"
#include "remote/records/tiledescrdto.h"

namespace mj {

/// Where one tile of a running deal lies.
class TileDescrModel : public Model<TileDescrDTO>
{
    Q_OBJECT
    READS(int, userId, UserId)
    READS(int, tileId, TileId)
    READS(QString, state, State)
    /// The meld that a melded tile belongs to.
    READS(int, group, Group)

public:
    /// The places, values of state.
    static constexpr Name CONCEALED{u"concealed"};
    static constexpr Name DISCARDS{u"discards"};
    /// Just discarded and open to claims.
    static constexpr Name SLOT{u"discard_slot"};
    static constexpr Name MELDED{u"melded"};
    static constexpr Name DORA_INDICATOR{u"doraIndicator"};

    using Model::Model;
};

}
