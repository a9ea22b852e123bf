#pragma once

#include <QObject>

namespace mj {

/// The device's screen, as far as the application's window fills it. Everything but CONST is worked out anew
/// on each read; nothing is rounded.
class ScreenCore
{
public:
    ScreenCore() = delete;

    static constexpr int DEFAULT_SCREEN_DPI = 160;
    static constexpr int DEFAULT_SCREEN_SIZE = 320;

    /// The longer side in pixels, however the device is held.
    static double screenWidth();
    /// The shorter side in pixels.
    static double screenHeight();
    /// Of the whole device, in inches.
    static double screenDiagonal();
    static bool isTablet();
    static bool isSquareScreen();
    static double screenDPI();

    /// The DPI class that the application is laid out for: 160, 240, 320, 480 or 640.
    static double applicationDPI();
    /// The DPI class of the device.
    static double runtimeDPI();

    static double dp();
    static double dpiRatio();
    static double dpiRatioScreen() { return dpiRatio(); }
    static double densityRatio();
    static double screenRatio();
    /// Half of the growth of screenRatio above 1.
    static double screenRatioHalf();

    static double fullScreenWidth();
    static double fullScreenHeight();

    /// Sizes scaled by densityRatio (px) and by screenRatio (pxs).
    struct Sizes {
        double px2, px4, px6, px8, px32;
        double pxs2, pxs4, pxs6, pxs8, pxs16, pxs32;
    };
    /// Worked out at the first read and kept.
    static const Sizes& CONST();
};

/// A design size grown with the screen's diagonal, in whole pixels.
int sspx(double value);
/// A design size in pixels of the application's DPI class, not rounded.
double dpipx(double value);

/// Spacings grown with the screen's diagonal. Plain numbers until init().
class spt : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double spt2 READ spt2 NOTIFY changed)
    Q_PROPERTY(double spt4 READ spt4 NOTIFY changed)
    Q_PROPERTY(double spt8 READ spt8 NOTIFY changed)
    Q_PROPERTY(double spt16 READ spt16 NOTIFY changed)
public:
    static spt& instance();
    static void init();

    static double spt2() { return 2 * s_scale; }
    static double spt4() { return 4 * s_scale; }
    static double spt8() { return 8 * s_scale; }
    static double spt16() { return 16 * s_scale; }

Q_SIGNALS:
    void changed();

private:
    spt() = default;
    inline static double s_scale = 1;
};

}
