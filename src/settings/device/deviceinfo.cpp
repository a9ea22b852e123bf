/*
 * Derives both names by searching the current Platform's texts for known codes. The first match in
 * table order wins, and a fallback name stands for no match.
 */
#include "settings/device/deviceinfo.h"

#include "base/log.h"
#include "settings/device/platform.h"

namespace mj {

QString DeviceInfo::os()
{
    static constexpr std::pair<const char*, Name> codes[] = {
        {"AND", OS::AND}, {"Apple", OS::IOS}, {"IOS", OS::IOS}, {"QNX", OS::QNX}, {"WIN", OS::WIN}};
    const QString version = Platform::instance().versionText();
    for (const auto& [code, name] : codes)
        if (version.contains(code)) return name;
    return OS::UNK;
}

QString DeviceInfo::deviceModel()
{
    QString model = DEVICE_MODEL::UNKNOWN;
    guarded("DeviceInfo", "deviceModel()", [&] {
        // Such as "iPhone OS 9.3 iPhone5,2".
        const QString word = Platform::instance().deviceModel().split(' ').value(3);
        // "iPhone5,2" contains none of the particular iPhone entries and ends at the family
        // "iPhone". A text of fewer than four words gives an empty word, which matches nothing and
        // leaves "unknown".
        for (const Name device : DEVICE_MODEL::IOS_DEVICES)
            if (word.contains(device.str())) {
                model = device;
                return;
            }
    });
    return model;
}

}
