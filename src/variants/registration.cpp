#include "variants/registration.h"

namespace mj {

void registerVariants() {}

}
