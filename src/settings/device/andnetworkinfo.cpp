/*
 * Asks the current Platform anew at each call and turns null and all-zero addresses into "", so
 * that the lookup can skip them with one emptiness test.
 */
#include "settings/device/andnetworkinfo.h"

namespace mj {

QList<Platform::NetworkInterface> ANDNetworkInfo::getInterfacesList()
{
    auto list = Platform::instance().networkInterfaces();
    for (auto& interface : list)
        if (interface.hwAddress.isNull() || interface.hwAddress == "00:00:00:00:00:00")
            interface.hwAddress = "";
    return list;
}

// Only a null name asks for the first usable address; an empty one is compared like any other.
QString ANDNetworkInfo::getHardwareAddress(const QString& interfaceName)
{
    for (const auto& interface : getInterfacesList())
        if (interfaceName.isNull() ? !interface.hwAddress.isEmpty() : interface.name == interfaceName)
            return interface.hwAddress;
    return {};
}

}
