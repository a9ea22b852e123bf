#pragma once

#include "remote/messages/acknowledgemessage.h"

namespace mj {

/// The gateway could not have the call done.
class ErrorMessage : public AcknowledgeMessage
{
    Q_OBJECT
    FIELD(QString, faultCode)
    FIELD(QString, faultString)
    FIELD(QString, faultDetail)
    FIELD(QVariant, rootCause)
    FIELD(QVariant, extendedData)
};

}
