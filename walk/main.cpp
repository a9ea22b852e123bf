/*
 * Runs one named walk through the client and turns its outcome into the exit status. With --list
 * it prints the registered ways and ends before an application is made. Otherwise the last
 * argument chooses the way, whose steps drive the window through a Walk until they return or
 * throw.
 */
#include "opengles.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "walk.h"

#include <QCursor>
#include <QGuiApplication>

#include <cstdio>

using namespace mj;

int main(int argc, char** argv)
{
    if (argc == 2 && !qstrcmp(argv[1], "--list")) {
        for (const Way* way : Way::all())
            std::printf("%s %s %s %s\n", way->name, way->options.config, way->options.language,
                        way->options.devices);
        return 0;
    }
    prepareProcess();
    drawWithOpenGLES();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-walk");
    const QStringList arguments = application.arguments();
    // An unknown name yields a null pointer here, and the program ends with 2, while a walk that
    // broke off gives 1.
    const Way* way = Way::all().value(arguments.last());
    if (!way || !prepareClient(arguments)) return 2;
    const QString folder = arguments.value(arguments.indexOf("--pictures") + 1, "pictures");

    MobileApp root;
    ClientWindow window(root);
    window.show();
    // A phone has no pointer that lights up what it rests on.
    QCursor::setPos(0, 0);
    Walk walk(window, folder);
    int status = 0;
    try {
        way->steps(walk);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "The walk ended early: %s\n", e.what());
        status = 1;
    }
    // A frame that is still being drawn would outlive what it shows.
    window.close();
    return status;
}
