#include "barescene.h"
#include "film.h"

#include <QDataStream>
#include <QFile>
#include <QGuiApplication>

#include <cstdio>

// What the client's memory is measured against: reads a layout, draws it for a while and prints its
// megabytes.
int main(int argc, char** argv)
{
    qputenv("QT_ENABLE_HIGHDPI_SCALING", "0");
    QGuiApplication application(argc, argv);
    QFile input;
    if (!input.open(stdin, QIODevice::ReadOnly)) return 2;
    QVariantMap layout;
    QDataStream stream(input.readAll());
    stream >> layout;

    BareScene scene(layout);
    scene.show();
    Film film(scene);
    for (int frame = 0; frame < 60; ++frame)
        film.take([&] { scene.sway(frame); });
    std::printf("%f\n", residentMb());
    std::fflush(stdout);
    std::_Exit(0);
}
