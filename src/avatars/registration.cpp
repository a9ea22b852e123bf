#include "avatars/registration.h"

namespace mj {

void registerAvatars() {}

}
