#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"

namespace mj {

/// A list that a schedule keeps fresh.
class IUpdatable
{
public:
    /// Raised by the dispatcher when a whole new list has come.
    static constexpr Name MANAGER_UPDATED{u"managerUpdated"};

    virtual ~IUpdatable() = default;
    /// Asks for a fresh list.
    virtual void requestUpdate() = 0;
    virtual EventDispatcher& dispatcher() = 0;
};

}
