#pragma once

#include "localserver/game/orders.h"

#include <functional>

namespace mj::server {

class Table;
class Users;

/// What all tables share.
struct House {
    Users& users;
    Orders& orders;
    /// Hear of every game that begins, and of every one that was played to its end.
    std::function<void(const Table&)> gameBegun = {}, gameEnded = {};
};

}
