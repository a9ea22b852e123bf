#pragma once

#include "bus/proxy.h"
#include "session/calls.h"

namespace mj {

/// The base of the proxies that hold what the server tells.
class BaseProxy : public Proxy
{
    Q_OBJECT
public:
    using Proxy::Proxy;

    /// Whether a wish with that key has left and isn't answered yet: MODEL::WISHES_CHANGED says when to ask.
    bool isOut(const QString& wish) const { return m_wishes.isOut(wish); }

protected:
    Wishes m_wishes;
};

}
