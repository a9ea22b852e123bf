#pragma once

#include "settings/collections/enumcollection.h"

namespace mj {

/// The reward crowns with their pictures.
class CrownCollection final : public BaseCollection, public SharedInstance<CrownCollection>
{
public:
    CrownCollection() { refreshData(); }

    QVariantList generateSource() const override;
    /// The name of the crown's skin picture, empty for an unknown crown.
    QString getIcon(const QVariant& id) const { return text(id, "icon"); }
};

}
