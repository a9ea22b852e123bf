#pragma once

namespace mj {

/// Makes the skins, screens and popups of all rooms known. A second call changes nothing.
void registerRooms();

}
