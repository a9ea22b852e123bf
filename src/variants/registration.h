#pragma once

namespace mj {

/// Makes the room's game controllers known.
void registerVariants();

}
