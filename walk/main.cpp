#include "controls/homeview.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "walk.h"

#include <QGuiApplication>

#include <cstdio>

using namespace mj;

namespace {

void mainRoad(Walk& walk)
{
    walk.picture("start");
}

}

int main(int argc, char** argv)
{
    prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-walk");
    const QStringList arguments = application.arguments();
    if (!prepareClient(arguments)) return 2;
    const QString folder = arguments.value(arguments.indexOf("--pictures") + 1, "pictures");

    MApplication root;
    ClientWindow window(root);
    window.show();
    Walk walk(window, folder);
    try {
        mainRoad(walk);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "The walk ended early: %s\n", e.what());
        return 1;
    }
    return 0;
}
