/*
 * Adds two skins for ChatDGS to Skins, one of them under "inGame".
 */
#include "chat/chatskins.h"

#include "controls/frame/skins.h"

namespace mj {

void registerChatSkins()
{
    Skins::add("Chat", {
                           {"ChatDGS", "", "ChatSmallSkin"},
                           {"ChatDGS", "inGame", "ChatInGameSkin"},
                       });
}

}
