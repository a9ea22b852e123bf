#include "shell/clientwindow.h"

#include "base/failure.h"
#include "base/scheduler.h"
#include "settings/device/platform.h"

#include <QQmlEngine>

namespace mj {

ClientWindow::ClientWindow(MobileApp& application)
{
    engine()->addImportPath("qrc:/qml");
    setTitle("Mahjong");
    setColor(Qt::black);
    setResizeMode(QQuickView::SizeRootObjectToView);
    resize(Platform::instance().resolution());
    setInitialProperties({{"host", QVariant::fromValue<QObject*>(&application)}});
    setSource(application.skin());
    if (status() != QQuickView::Ready)
        throw Failure("The window cannot be drawn: " + errors().value(0).toString());
    // Frames are shown by another thread. Whoever else waits for the first one hears of it before the
    // start-up.
    connect(
        this, &QQuickWindow::frameSwapped, &application,
        [&application] { Scheduler::after(&application, 0, [&application] { application.start(); }); },
        Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection));
}

}
