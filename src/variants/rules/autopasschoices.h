#pragma once

#include "play/controller/itableview.h"

namespace mj {

/// What a player of this game type can have passed for him, in the language of the moment.
QList<MenuOption> autoPassChoices(int gameType);

}
