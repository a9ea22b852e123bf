#pragma once

#include "controls/bubbletip.h"
#include "settings/res.h"

namespace mj {

/// Tells the player that what he has asked for is still being built.
inline void sayNotOpenYet()
{
    BubbleTip::show(Res::getValue("Lobby.NotOpenYet"));
}

}
