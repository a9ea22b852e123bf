#pragma once

#include "settings/collections/gametypesbasiccollection.h"

namespace mj {

/// The tree of the header menu: a node has a "label" and either the id of its command as "data" or
/// "children".
class HeaderMenuCollection final : public BaseCollection, public SharedInstance<HeaderMenuCollection>
{
public:
    /// Without rule variants the help has no entries.
    explicit HeaderMenuCollection(const GameTypesBasicCollection* gameTypes = nullptr)
        : m_gameTypes(gameTypes)
    {
        refreshData();
    }

    QVariantList generateSource() const override;
    /// A tree has no positions and labels by id: both throw.
    int getIndex(const QVariant& id) const override;
    QString getLabel(const QVariant& id) const override;

private:
    QPointer<const GameTypesBasicCollection> m_gameTypes;
};

}
