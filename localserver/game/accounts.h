#pragma once

#include "remote/records/onlinegamedto.h"

namespace mj::server {

class Scoresheet;
class Stream;
struct User;

/// What a game does to ratings and balances. Nothing is booked before it ends; the caller saves the users.
namespace Accounts {

/// Books a finished game and tells the table. The winners share the fees, less the house's part.
void settle(const OnlineGameDTO& game, const Scoresheet& sheet, Stream& stream);
/// For somebody who has left a game that is then dropped.
void forfeit(const OnlineGameDTO& game, User& user);

}

}
