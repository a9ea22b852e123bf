#pragma once

#include "remote/record.h"

namespace mj {

/// A tip, and where it is worth showing.
class HelpTipInfoDTO : public Record
{
    Q_OBJECT
    FIELD(QString, Message)
    FIELD(bool, AllGameTypes, true)
    FIELD(mj::ListOf<int>, FilteredGameTypes)
    FIELD(int, Screen)
};

}
