/*
 * Extends the plain list of memberships by a second label for the free one, which callers choose
 * through getLabelWithCash().
 */
#pragma once

#include "base/failure.h"
#include "settings/collections/enumcollection.h"

namespace mj {

/// The memberships. The free one has another name where people play for money.
class MembershipCollection final : public EnumCollection<EnumLabels::Membership>
{
public:
    MembershipCollection() { refreshData(); }

    QVariantList generateSource() const override
    {
        QVariantList items = EnumCollection::generateSource();
        for (QVariant& item : items) {
            QVariantMap fields = item.toMap();
            if (fields["data"].toInt() != Enum::Membership::Free) continue;
            fields["labelCash"] = Res::getValue("Enum.Membership.10-Cash");
            // toMap() returns a copy, so the changed fields have to be put back into the list.
            item = fields;
        }
        return items;
    }
    QString getLabel(const QVariant&) const override
    {
        throw Failure("getLabel method is not applicable for MemberShipCollection. Please, use "
                      "getLabelWithCash instead.");
    }
    QString getLabelWithCash(int membership, bool cash) const
    {
        // generateSource() gives "labelCash" to the free membership alone, so the others use
        // "label" even when cash is true.
        return text(membership, cash && membership == Enum::Membership::Free ? "labelCash" : "label");
    }
};

}
