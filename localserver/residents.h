#pragma once

namespace mj::server {

class Users;

/// The server's own players, who fill the lobby.
void addResidents(Users& users);

}
