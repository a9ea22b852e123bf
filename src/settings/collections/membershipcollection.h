#pragma once

#include "settings/collections/enumcollection.h"

namespace mj {

/// The memberships. The free one has another name where people play for money.
class MembershipCollection final : public EnumCollection<EnumLabels::Membership>
{
public:
    QString getLabelWithCash(int membership, bool cash) const
    {
        if (cash && membership == Enum::Membership::Free) return Res::getValue("Enum.Membership.10-Cash");
        return getLabel(membership);
    }
};

}
