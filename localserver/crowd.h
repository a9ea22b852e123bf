#pragma once

#include "remote/records/onlineuserdto.h"

namespace mj::server {

/// So many players who are online and no more than that: nobody meets them. Every few seconds a hundredth of
/// them are others, and a tenth have gone to another table.
RecordList<OnlineUserDTO> crowd(int size);

}
