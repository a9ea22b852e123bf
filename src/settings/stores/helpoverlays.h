#pragma once

#include "settings/stores/setting.h"

namespace mj::stores {

/// Which help overlays are still to be shown.
class HelpOverlays
{
    static constexpr Name mobile{u"qf.helpOverlays.mobile"};
    static constexpr Name desktop{u"qf.helpOverlays.desktop"};

public:
    Setting<bool> gamesList{mobile, u"gamesList", true};

    Setting<bool> gameType10{desktop, u"gameType10", true};
    Setting<bool> gameType20{desktop, u"gameType20", true};
    Setting<bool> gameType30{desktop, u"gameType30", true};
    Setting<bool> gameType31{desktop, u"gameType31", true};
    Setting<bool> gameType40{desktop, u"gameType40", true};
    Setting<bool> gameType50{desktop, u"gameType50", true};
    Setting<bool> gameType60{desktop, u"gameType60", true};
    Setting<bool> gameType70{desktop, u"gameType70", true};
    Setting<bool> gameType80{desktop, u"gameType80", true};
    Setting<bool> gameType90{desktop, u"gameType90", true};

    /// The flag of a game type's waiting room. Throws for an unknown code.
    static Setting<bool> gameType(int code);

    /// Every overlay shows again.
    static void clearAll();
};

}
