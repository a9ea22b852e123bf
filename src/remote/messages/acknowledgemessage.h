#pragma once

#include "remote/messages/gatewaymessage.h"

namespace mj {

/// The answer to the message correlationId; body is what the method gave.
class AcknowledgeMessage : public GatewayMessage
{
    Q_OBJECT
    FIELD(QString, correlationId)
};

}
