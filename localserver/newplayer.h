#pragma once

#include "remote/records/userinfostoredto.h"

namespace mj::server {

/// What the server knows of a player who has just come.
std::shared_ptr<UserInfoStoreDTO> newPlayer(int id, const QString& name, int gender);

}
