#pragma once

#include "remote/delivery.h"

#include <QByteArray>
#include <QString>

#include <functional>

namespace mj {

/// Carries the bytes of a request to the server and those of its answer back.
class RemoteTransport
{
public:
    /// The answer, or why there is none: a fault that is not null.
    using Done = std::function<void(const QByteArray& answer, const QString& fault)>;

    virtual ~RemoteTransport() = default;
    /// Ends in exactly one call of done, on the thread of the caller.
    virtual void send(const QByteArray& request, const Delivery& delivery, Done done) = 0;
};

}
