#pragma once

#include "settings/collections/enumcollection.h"

namespace mj {

/// The game modes that an edition with the given cash mode offers.
class GameModesCollection final : public BaseCollection
{
public:
    explicit GameModesCollection(int cashMode)
        : m_cashMode(cashMode)
    {
        refreshData();
    }
    /// The list of the cash mode in force; another mode makes a new one.
    static std::shared_ptr<GameModesCollection> getInstance(int cashMode);

    QVariantList generateSource() const override;

private:
    int m_cashMode;
};

}
