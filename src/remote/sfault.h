#pragma once

#include "remote/sendlvo.h"

namespace mj {

/// A call that got no answer, with the request that it belongs to.
struct SFault {
    QString faultString;
    SendLVOPtr data;
    /// False when there was no way to the server: it knows nothing of the call.
    bool hasLeft = true;
};

}
