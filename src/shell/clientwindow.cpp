#include "shell/clientwindow.h"

#include "base/scheduler.h"
#include "controls/frame/ui.h"
#include "settings/device/platform.h"

#include <QQmlComponent>
#include <QQmlEngine>

namespace mj {

ClientWindow::ClientWindow(MobileApp& application)
{
    engine()->addImportPath("qrc:/qml");
    setTitle("Mahjong");
    // The ground of the splash picture.
    setColor(QColor(0x0b, 0x2e, 0x25));
    setResizeMode(QQuickView::SizeRootObjectToView);
    resize(Platform::instance().resolution());
    setInitialProperties({{"host", QVariant::fromValue<QObject*>(&application)}});

    // Another thread reads the skin while this one opens the window and the graphics driver.
    auto* skin = new QQmlComponent(engine(), application.skin(), QQmlComponent::Asynchronous, this);
    afterNextFrame([this, skin, &application] {
        setSource(skin->url());
        if (status() == QQuickView::Error)
            qFatal("The window cannot be drawn: %s", qPrintable(errors().value(0).toString()));
        afterNextFrame([&application] { application.start(); });
    });
}

void ClientWindow::resizeEvent(QResizeEvent* event)
{
    Ui::instance().setWindowSize(size());
    QQuickView::resizeEvent(event);
}

void ClientWindow::afterNextFrame(std::function<void()> work)
{
    // Frames are shown by another thread. Whoever else waits for this one hears of it first.
    connect(
        this, &QQuickWindow::frameSwapped, this,
        [this, work = std::move(work)] { Scheduler::after(this, 0, work); },
        Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection));
}

}
