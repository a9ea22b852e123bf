/*
 * Declares the call that adds the chat's skins to Skins.
 */
#pragma once

namespace mj {

void registerChatSkins();

}
