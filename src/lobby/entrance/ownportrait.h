#pragma once

#include "controls/badges/portrait.h"

namespace mj {

/// A new portrait for the signed-in player.
Portrait* ownPortrait();

}
