#include <QGuiApplication>
#include <QQuickView>

#include <cstdlib>

// What the client's launch is measured against: an empty window of the same size, gone with its first frame.
int main(int argc, char** argv)
{
    qputenv("QT_ENABLE_HIGHDPI_SCALING", "0");
    QGuiApplication application(argc, argv);
    QQuickView window;
    window.resize(1136, 640);
    window.setColor(Qt::darkGreen);
    QObject::connect(&window, &QQuickWindow::frameSwapped, &application, [] { std::_Exit(0); });
    window.show();
    return application.exec();
}
