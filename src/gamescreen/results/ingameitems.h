#pragma once

#include "play/controller/viewfields.h"

namespace mj {

/// The bar of the game items that may be used after a deal.
class InGameItems : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(bool, isVisibleGameItems, setIsVisibleGameItems)
    HOLDS(bool, isVisibleOpenWall, setIsVisibleOpenWall)
    HOLDS(bool, isVisibleCoffeeBreak, setIsVisibleCoffeeBreak)

public:
    /// The items' actions, and that for the game's link, are told again as clicks of the bar itself.
    explicit InGameItems(View* parent = nullptr);

    /// Tells the results' controller, through the panel.
    Q_INVOKABLE void use(const QString& item);

Q_SIGNALS:
    void changed();
};

}
