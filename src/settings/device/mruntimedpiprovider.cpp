/*
 * Upper bounds are exclusive: a phone of 326 DPI gets 320, one of exactly 400 gets 480.
 */
#include "settings/device/mruntimedpiprovider.h"

#include "settings/device/screencore.h"

namespace mj {

int MRuntimeDPIProvider::runtimeDPI()
{
    const double dpi = ScreenCore::screenDPI();
    if (ScreenCore::isTablet()) return dpi < 200 ? 240 : 320;
    return dpi < 200 ? 160 : dpi < 280 ? 240 : dpi < 400 ? 320 : dpi < 560 ? 480 : 640;
}

}
