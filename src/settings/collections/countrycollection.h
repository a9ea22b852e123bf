#pragma once

#include "settings/collections/enumcollection.h"

namespace mj {

/// The countries of a profile; the first entry is no country.
class CountryCollection final : public BaseCollection, public SharedInstance<CountryCollection>
{
public:
    CountryCollection() { refreshData(); }

    QVariantList generateSource() const override;
};

}
