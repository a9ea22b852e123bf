#pragma once

#include "settings/collections/enumcollection.h"

#include <QUrl>

namespace mj {

/// The reward crowns with their pictures.
class CrownCollection final : public BaseCollection, public SharedInstance<CrownCollection>
{
public:
    CrownCollection() { refreshData(); }

    QVariantList generateSource() const override;
    /// The crown's picture, empty for an unknown crown.
    QUrl getIcon(const QVariant& id) const { return item(id).value("icon").toUrl(); }
};

}
