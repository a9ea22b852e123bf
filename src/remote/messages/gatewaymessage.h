#pragma once

#include "remote/record.h"

namespace mj {

/// What all messages between the gateway and its clients have.
class GatewayMessage : public Record
{
    Q_OBJECT
    FIELD(QVariant, body)
    FIELD(QString, clientId)
    FIELD(QString, destination)
    FIELD(QVariantMap, headers)
    FIELD(QString, messageId)
    FIELD(double, timestamp)
    FIELD(double, timeToLive)
};

}
