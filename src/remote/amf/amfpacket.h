#pragma once

#include <QByteArray>
#include <QVariant>

namespace mj {

/// One request or answer as it crosses the wire: an envelope around one value. A request's value is a list of
/// one message, an answer's is the message itself.
struct AmfPacket {
    QString target;
    QString response;
    QVariant content;

    QByteArray encode() const;
    /// Throws a Failure for anything but a whole packet.
    static AmfPacket decode(QByteArrayView bytes);
};

}
