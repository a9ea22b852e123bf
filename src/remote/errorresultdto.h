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
    /// For an error that came in another form: whatever isn't null is a failure.
    static std::shared_ptr<ErrorResultDTO> standIn(const QVariant& wire)
    {
        const auto error = std::make_shared<ErrorResultDTO>();
        error->Message =
            wire.canConvert<QString>() ? wire.toString() : QString("an error of an unknown form");
        return error;
    }

    uint id() const { return Id; }
    const QString& message() const { return Message; }
    QString toString() const
    {
        return QString("%1|%2").arg(Id).arg(Message.isNull() ? QString("null") : Message);
    }
};

}
