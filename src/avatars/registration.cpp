/*
 * Registers the AvatarLoader control with its skin under "Avatars".
 */
#include "avatars/registration.h"

#include "controls/frame/skins.h"

namespace mj {

void registerAvatars()
{
    Skins::add("Avatars", {{"AvatarLoader", "", "AvatarLoaderSkin"}});
}

}
