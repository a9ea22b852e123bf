#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The keep-alive ping and the server's clock. Needs no session.
class EchoService : public FluorineService
{
public:
    explicit EchoService(Responder responder = {})
        : FluorineService(GameServer + "Echo", std::move(responder))
    {
    }

    Operation<> ping{this, "ClientVersion"}; // text: the current version of the client
    Operation<Date> EchoDate{this, "EchoDate"};
    Operation<> ServerTime{this, "ServerTime"};
};

}
