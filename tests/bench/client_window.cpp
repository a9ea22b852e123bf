#include "shell/clientwindow.h"
#include "shell/startoptions.h"

#include <QGuiApplication>

#include <cstdlib>

// The client as main() starts it, gone with its first frame.
int main(int argc, char** argv)
{
    mj::prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong");
    if (!mj::prepareClient({"client_window", "--device", "phone"})) return 2;
    mj::MobileApp root;
    mj::ClientWindow window(root);
    QObject::connect(&window, &QQuickWindow::frameSwapped, &application, [] { std::_Exit(0); });
    window.show();
    return application.exec();
}
