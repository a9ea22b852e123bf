#pragma once

#include <QVariant>

namespace mj {

/// A request to show an information tab.
struct InfoTabLVO {
    /// One of MenuConst::InfoTab.
    int tabID = 0;
    QVariant viewComponent;
    /// The user id for a player's tab; for a table's tab nothing or a GameDataLVO with its ids.
    QVariant data;
};

}
