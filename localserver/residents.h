#pragma once

namespace mj::server {

class Users;
struct User;

/// The server's own players, who fill the lobby.
void addResidents(Users& users);
/// One more, for when all of them are busy.
User& addResident(Users& users);

}
