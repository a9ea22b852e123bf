#pragma once

#include "remote/record.h"

namespace mj {

/// The server's error.
class ErrorResultDTO : public Record
{
    Q_OBJECT
    FIELD(uint, Id)
    FIELD(QString, Message)

public:
    uint id() const { return Id; }
    const QString& message() const { return Message; }
    QString toString() const
    {
        return QString("%1|%2").arg(Id).arg(Message.isNull() ? QString("null") : Message);
    }
};

}
