#pragma once

#include "remote/messages/acknowledgemessage.h"

namespace mj {

/// Tells the gateway something, such as "are you there".
class CommandMessage : public AcknowledgeMessage
{
    Q_OBJECT
    FIELD(int, operation)

public:
    static constexpr int Ping = 5;
};

}
