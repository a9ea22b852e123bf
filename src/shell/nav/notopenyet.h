#pragma once

#include "controls/popups/bubbletip.h"
#include "settings/texts/res.h"

#include <QPointer>

namespace mj {

/// Tells the player that what he has asked for is still being built. However often he asks, one toast is
/// enough.
inline void sayNotOpenYet()
{
    static QPointer<BubbleTip> shown;
    if (shown) shown->tapped();
    shown = BubbleTip::show(Res::getValue("Lobby.NotOpenYet"));
}

}
