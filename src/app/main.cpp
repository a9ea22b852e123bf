/*
 * Prepares the process, builds the client and runs its event loop; the exit code is 2 if
 * prepareClient() returns false.
 */
#include "settings/device/platform.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"

#include <QGuiApplication>

int main(int argc, char** argv)
{
    mj::prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong");
    if (!mj::prepareClient(application.arguments())) return 2;

    // Declared before the window that uses it, so it is destroyed after it.
    mj::MobileApp root;
    mj::ClientWindow window(root);
    mj::Platform::instance().show(window);
    return application.exec();
}
