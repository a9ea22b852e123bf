#pragma once

#include "remote/recordregistry.h"

namespace mj {

/// One request or answer as it crosses the wire: an envelope around one value. A request's value is a list of
/// one message, an answer's is the message itself.
struct AmfPacket {
    QString target;
    QString response;
    QVariant content;
    /// Those of an answer are known once it is read; a request's classes go out under theirs.
    WireNames names = {};

    QByteArray encode() const;
    /// Throws a Failure for anything but a whole packet.
    static AmfPacket decode(QByteArrayView bytes);
};

}
