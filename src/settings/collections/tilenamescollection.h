#pragma once

#include "settings/collections/enumcollection.h"

namespace mj {

/// The names of the tiles, by their kind.
class TileNamesCollection final : public BaseCollection, public SharedInstance<TileNamesCollection>
{
public:
    TileNamesCollection() { refreshData(); }

    QVariantList generateSource() const override;
    /// Empty for an unknown kind. In American games all flowers have one name.
    QString getTileName(int kind, bool american = false) const;
};

}
