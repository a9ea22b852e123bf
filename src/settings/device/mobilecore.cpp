/*
 * Answers questions about the device through the current Platform. The guest identity depends on
 * os(), which decides whether the network interfaces are asked at all.
 */
#include "settings/device/mobilecore.h"

#include "base/log.h"
#include "settings/config/coresettings.h"
#include "settings/device/andnetworkinfo.h"

namespace mj {

QString MobileCore::os()
{
    static constexpr std::pair<const char*, const char*> codes[] = {
        {"AND", "AND"}, {"IOS", "IOS"}, {"QNX", "BB"}, {"WIN", "WIN"}};
    const QString version = Platform::instance().versionText();
    for (const auto& [part, code] : codes)
        if (version.contains(part)) return code;
    return "UNK";
}

QString MobileCore::hwAddress()
{
    // Every device of that system tells this same address.
    return os() == "IOS" ? "02:00:00:00:00:00" : ANDNetworkInfo::getHardwareAddress();
}

// Support is tested before the player's setting, so a device that can't vibrate is reported even
// with vibration switched off. The static flag limits this to one report in a run; the Failure is
// thrown only to reach guarded().
void MobileCore::Vibration::vibrate(int ms)
{
    Platform& device = Platform::instance();
    static bool isReported = false;
    if (device.canVibrate()) {
        if (CoreSettings::GAME.vibrationEnabled) device.vibrate(ms);
    } else if (!std::exchange(isReported, true)) {
        guarded("MobileCore", "VibrationExtension()", [] { throw Failure("Vibration is not supported"); });
    }
}

}
