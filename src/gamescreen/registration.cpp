#include "gamescreen/registration.h"

namespace mj {

void registerGameScreen() {}

}
