#pragma once

namespace mj {

/// Makes the room's skins, screens and popups known.
void registerGameScreen();

}
