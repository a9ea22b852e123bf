#pragma once

#include "remote/messages/gatewaymessage.h"

namespace mj {

/// Calls one method of one service; body is the list of its arguments.
class RemotingMessage : public GatewayMessage
{
    Q_OBJECT
    FIELD(QString, operation)
    FIELD(QString, source)
};

}
