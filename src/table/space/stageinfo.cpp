/*
 * Turns the driver text into a record for diagnostics, adding an explanation when the text names a
 * known reason for software rendering.
 */
#include "table/space/stageinfo.h"

#include <QRegularExpression>

namespace mj {

StageInfo StageInfo::of(const QString& driverInfo)
{
    static const std::pair<const char*, const char*> reasons[] = {
        {"oldDriver",
         "There are known problems with the hardware graphics driver. Updating the graphics driver "
         "may fix this problem."},
        {"unavailable",
         "Known problems with the hardware graphics driver or hardware graphics initialization "
         "failure."},
        {"userDisabled", "Hardware acceleration is switched off in the settings of the graphics system."},
        {"explicit", "The application itself asked for software rendering."},
    };
    static const QRegularExpression disabled("^Software Hw_disabled=([a-z]+)",
                                             QRegularExpression::CaseInsensitiveOption);
    // The details start as a null string and stay so if the text does not match or the reason is
    // not listed.
    StageInfo info{driverInfo, {}};
    // "Software Hw_disabled=oldDriver" captures "oldDriver"; without the case-insensitive option
    // the capture would end at "old".
    const QString reason = disabled.match(driverInfo).captured(1);
    for (const auto& [name, text] : reasons)
        if (reason == name) info.driverDetails = text;
    return info;
}

}
