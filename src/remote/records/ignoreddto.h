/*
 * Carries one ignored user with a status text; Id is -1 until filled.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class IgnoredDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(QString, Name)
    FIELD(QString, Status)
};

}
