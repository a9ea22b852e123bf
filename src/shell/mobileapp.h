#pragma once

#include "controls/frame/mapplication.h"

namespace mj {

/// The root application: the splash picture first, and the start-up behind it.
class MobileApp : public MApplication
{
    Q_OBJECT
public:
    static constexpr int MinimumSplashMs = 1000;

    MobileApp();
    /// Once the window has shown its first frame: nothing before it waits for the start-up.
    void start();

private:
    void endSplash();

    bool m_hasScreen = false;
    bool m_splashIsOver = false;
};

}
