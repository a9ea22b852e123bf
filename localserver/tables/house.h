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
    /// Hears of every game that was played to its end.
    std::function<void(const Table&)> gameEnded = {};
};

}
