/*
 * Derives layout measures from the window, the resolution and the dots per inch that Platform
 * reports, and from the DPI class of MRuntimeDPIProvider. The ratios compare these with a
 * reference screen of 160 dots an inch and 320 pixels. diagonalRatio() feeds both sspx() and spt,
 * but spt keeps its value until init() runs again.
 */
#include "settings/device/screencore.h"

#include "settings/device/mruntimedpiprovider.h"
#include "settings/device/platform.h"

#include <cmath>

namespace mj {

double ScreenCore::screenWidth()
{
    const QSize size = Platform::instance().windowSize();
    return std::max(size.width(), size.height());
}

double ScreenCore::screenHeight()
{
    const QSize size = Platform::instance().windowSize();
    return std::min(size.width(), size.height());
}

double ScreenCore::screenDiagonal()
{
    const QSize size = Platform::instance().resolution();
    // A screen of 2048 by 1536 at 264 dots has a diagonal of 2560 pixels, or 9.7 inches, which
    // isTablet() accepts.
    return std::hypot(size.width(), size.height()) / screenDPI();
}

bool ScreenCore::isTablet()
{
    return screenDiagonal() > 6;
}

bool ScreenCore::isSquareScreen()
{
    // A 4:3 window gives 1.33 and counts as square; 16:9 gives 1.78 and does not.
    return screenWidth() / screenHeight() < 1.5;
}

double ScreenCore::screenDPI()
{
    return Platform::instance().dpi();
}

double ScreenCore::applicationDPI()
{
    return MRuntimeDPIProvider::runtimeDPI();
}

double ScreenCore::runtimeDPI()
{
    return MRuntimeDPIProvider::runtimeDPI();
}

double ScreenCore::dp()
{
    return DEFAULT_SCREEN_DPI / screenDPI();
}

double ScreenCore::dpiRatio()
{
    return applicationDPI() / DEFAULT_SCREEN_DPI;
}

double ScreenCore::densityRatio()
{
    return screenDPI() / DEFAULT_SCREEN_DPI;
}

double ScreenCore::screenRatio()
{
    return screenHeight() / DEFAULT_SCREEN_SIZE;
}

double ScreenCore::screenRatioHalf()
{
    // For a shorter side of 480 screenRatio() is 1.5, and this is (80 + 320) / 320 = 1.25.
    return ((screenHeight() - DEFAULT_SCREEN_SIZE) * 0.5 + DEFAULT_SCREEN_SIZE) / DEFAULT_SCREEN_SIZE;
}

double ScreenCore::fullScreenWidth()
{
    return Platform::instance().windowSize().width();
}

double ScreenCore::fullScreenHeight()
{
    return Platform::instance().windowSize().height();
}

const ScreenCore::Sizes& ScreenCore::CONST()
{
    // The window should have its size before the first call, since later changes do not reach
    // these values.
    static const Sizes sizes = [px = densityRatio(), pxs = screenRatio()] {
        return Sizes{2 * px,  4 * px,  6 * px,  8 * px,  32 * px, //
                     2 * pxs, 4 * pxs, 6 * pxs, 8 * pxs, 16 * pxs, 32 * pxs};
    }();
    return sizes;
}

/// How much larger than a 5-inch screen of 160 dots an inch the device is.
static double diagonalRatio()
{
    // The density cancels out, leaving the diagonal in pixels over 800: 2560 pixels give 3.2.
    return ScreenCore::densityRatio() * ScreenCore::screenDiagonal() / 5;
}

int sspx(double value)
{
    // Halves go up for negative values too: -2.5 becomes -2, where std::round would give -3.
    return static_cast<int>(std::floor(diagonalRatio() * value + 0.5));
}

double dpipx(double value)
{
    return ScreenCore::dpiRatioScreen() * value;
}

spt& spt::instance()
{
    static spt self;
    return self;
}

void spt::init()
{
    // Set before the signal, because bindings read the spacings again as soon as it arrives.
    s_scale = diagonalRatio();
    Q_EMIT instance().changed();
}

}
