#pragma once

#include "play/controller/viewfields.h"

namespace mj {

/// A speech balloon beside a seat. Its style name says on which side of its anchor it stands: "tipLeft",
/// "tipRight", "tipAbove" or "tipBelow".
class PlayerTip : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(QString, text, setText)
    HOLDS(double, positionX, setPositionX)
    HOLDS(double, positionY, setPositionY)

public:
    using View::View;

Q_SIGNALS:
    void changed();
};

}
