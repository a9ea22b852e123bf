#pragma once

#include "remote/record.h"

namespace mj {

/// The answer to a login. Both keys are secrets: never log them.
class LoginModelDTO : public Record
{
    Q_OBJECT
    FIELD(uint, UserId)
    FIELD(uint, ExtUserId)
    FIELD(QString, SessionKey)
    FIELD(QString, GameCreatorSessionKey)
};

}
