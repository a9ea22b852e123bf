#pragma once

#include "settings/device/platform.h"

namespace mj {

/// The device's network interfaces. An address of nothing but zeros, as a loopback has, counts as empty.
class ANDNetworkInfo
{
public:
    ANDNetworkInfo() = delete;

    static QList<Platform::NetworkInterface> getInterfacesList();
    /// The first address that is not empty; with a name, that interface's, even an empty one. Else null.
    static QString getHardwareAddress(const QString& interfaceName = {});
};

}
