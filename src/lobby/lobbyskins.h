/*
 * Declares the one call that enters the lobby's skins in the registry.
 */
#pragma once

namespace mj {

void registerLobbySkins();

}
