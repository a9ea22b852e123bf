#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"
#include "table/space/tableobject.h"

#include <QStringList>

namespace mj {

/// The row of words before the player with the moves that he can make now. A tapped one raises an ActionEvent
/// of type ACTION_CLICKED with the action MENU_CLICK and the move. Nothing is shown yet.
class ActionMenu : public EventDispatcher, public TableObject
{
    Q_OBJECT
public:
    static constexpr Name ACTION_CLICKED{u"actionClicked"};
    static constexpr Name MENU_CLICK{u"actionMenuClick"};

    struct ActionType {
        QString id;
        QString label;
        /// 0xRRGGBB
        unsigned color;
    };

    /// Only the moves of the moment are in the row.
    static inline bool flexible = false;

    ActionMenu() { visible = false; }

    void setActionTypes(const QList<ActionType>&) {}
    void showActionButtons(const QStringList&) {}
    int selectedIndex = -1;
    int totalWidth() const { return 0; }
};

}
