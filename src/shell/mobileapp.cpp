/*
 * Builds the root application with its splash and hands the start-up over to the facade. The
 * splash goes when two things have happened, the end of a timer and the arrival of a view other
 * than HomeView. They may come in either order, so both call endSplash(), which waits for the
 * second.
 */
#include "shell/mobileapp.h"

#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "controls/frame/ui.h"
#include "controls/popups/bubbletip.h"
#include "controls/screens/homeview.h"
#include "settings/config/coresettings.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"
#include "shell/startupcommand.h"

namespace mj {

MobileApp::MobileApp()
{
    ApplicationFacade::setStartupCommand(commandFactory<StartupCommand>());
    setStyleName("tablet");
    setSplashVisible(true);
    Scheduler::after(this, MinimumSplashMs, [this] {
        m_splashIsOver = true;
        endSplash();
    });
    navigator()->pushView(viewFactory<HomeView>());
    // The flag is judged anew at each added view, so a HomeView on top doesn't count as a screen.
    navigator()->listen(ViewNavigator::ELEMENT_ADDED, this, [this](Event&) {
        m_hasScreen = !qobject_cast<HomeView*>(navigator()->activeView());
        endSplash();
    });
}

void MobileApp::start()
{
    spt::init();
    CoreSettings::setAppStyle(ScreenCore::isTablet() ? "tablet" : "phone");
    const auto keepToastsAtTheEdge = [] { BubbleTip::setStartPosition(ScreenCore::fullScreenWidth(), 0); };
    connect(&Ui::instance(), &Ui::metricsChanged, this, keepToastsAtTheEdge);
    // The signal reports only later changes, so the first position is set by hand.
    keepToastsAtTheEdge();
    Platform::instance().keepAwake(true);
    ApplicationFacade::getInstance().startup(this);
}

void MobileApp::endSplash()
{
    if (m_hasScreen && m_splashIsOver) setSplashVisible(false);
}

}
