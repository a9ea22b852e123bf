/*
 * Opens the client's window, signs in with the name and password from the command line, and
 * reports to the parent process through standard output. It waits until the button is enabled and
 * the splash is gone, prints "ready", fills in the fields, clicks, and prints the milliseconds
 * until the change of screen is requested. The exit code is 2 when the client can't be prepared
 * and 1 when a wait fails.
 */
#include "bus/applicationfacade.h"
#include "models/requests/changescreenlvo.h"
#include "settings/vocabulary/mconst.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "support/until.h"
#include "support/windowdriver.h"

#include <QElapsedTimer>
#include <QGuiApplication>

#include <cstdio>
#include <cstdlib>

using namespace mj;

namespace {

/// Hears the request for the first screen after the login.
class Listener : public Mediator
{
public:
    Listener()
        : Mediator("Bench.Listener")
    {
        on(MConst::NAVIGATION::CHANGE_SCREEN, [this] { heard = true; });
    }
    bool heard = false;
};

}

// Starts as the client does, says when a player can sign in, signs in and says how long that took.
int main(int argc, char** argv)
{
    prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-bench");
    const QStringList arguments = application.arguments();
    if (!prepareClient({arguments[0], "--device", "phone"})) return 2;
    MobileApp root;
    ClientWindow window(root);
    window.show();
    const WindowDriver driver(window);
    if (!mj::until([&] {
            const QQuickItem* button = driver.find("submitLogin");
            return button && button->isEnabled() && !driver.find("splash");
        }))
        return 1;
    std::printf("ready\n");
    // Output to a pipe is buffered, so without this the parent would see "ready" only together
    // with the login time.
    std::fflush(stdout);

    for (const auto& [field, text] :
         {std::pair("tiName", arguments.value(1)), std::pair("tiPassword", arguments.value(2))}) {
        driver.click(field);
        driver.type(text);
    }
    const auto listener = std::make_shared<Listener>();
    // The listener must be in place before the click, or it could miss the request.
    ApplicationFacade::getInstance().addMediator(listener);
    const QQuickItem* button = driver.waitFor("submitLogin");
    if (!button) return 1;
    QElapsedTimer timer;
    timer.start();
    driver.clickAt(button->mapToScene({button->width() / 2, button->height() / 2}));
    if (!mj::until([&] { return listener->heard; })) return 1;
    std::printf("%f\n", double(timer.nsecsElapsed()) / 1e6);
    std::fflush(stdout);
    // Ends the process without running destructors. It needn't flush the streams either, hence the
    // flush before it.
    std::_Exit(0);
}
