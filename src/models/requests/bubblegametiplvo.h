#pragma once

#include "base/name.h"

namespace mj {

/// A tip that pops up in the game for a while.
struct BubbleGameTipLVO {
    static constexpr Name ICON_QUESTION{u"iconQuestion"};
    static constexpr Name ICON_LAMP{u"iconLamp"};
    static constexpr Name ICON_EXCLAMATION{u"iconExclamation"};
    static constexpr Name ICON_UNDER_CONSTRUCTION{u"iconUnderConstruction"};

    QString message;
    int delay = 6000;
    QString iconName = "";
};

}
