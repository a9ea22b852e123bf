#pragma once

#include "localserver/play/board.h"
#include "localserver/play/teller.h"
#include "remote/records/gamesnapshotdto.h"

namespace mj::server {

/// The deal as one viewer may see it: every tile that has left the wall, and whose move it is.
std::shared_ptr<GameSnapshotDTO> snapshotOf(const Board& board, const Teller& seats, int viewer);

}
