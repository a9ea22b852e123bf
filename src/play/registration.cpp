/*
 * registerPlay() has an empty body, so a call to it does nothing.
 */
#include "play/registration.h"

namespace mj {

void registerPlay() {}

}
