#pragma once

#include "models/model.h"

namespace mj {

/// A notice that the server hid in a private system message.
class ServerNotifDTO : public Observable
{
    Q_OBJECT
    /// One of Enum::ServerNotif.
    FIELD(QString, name)
    /// For some notices several texts, joined by "@$@".
    FIELD(QString, body)
};

}
