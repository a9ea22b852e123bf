#pragma once

#include "bus/proxy.h"

namespace mj {

/// The base of the proxies that hold what the server tells.
class BaseProxy : public Proxy
{
    Q_OBJECT
public:
    using Proxy::Proxy;
};

}
