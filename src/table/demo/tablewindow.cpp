/*
 * Sets up the shared table, a view of it and the QML skin, then keeps the table as large as the
 * window. Construction throws when the skin can't be loaded.
 */
#include "table/demo/tablewindow.h"

#include "base/failure.h"
#include "settings/device/platform.h"
#include "table/space/spacemobileflex.h"
#include "table/tiles/geometrypack.h"

#include <QQmlEngine>

namespace mj {

TableWindow::TableWindow()
{
    GeometryPack::init();
    TableView::registerTypes();
    SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    table.setBackground(QImage(Platform::instance().dataDir() + "/assets/gameBgs/1/bg0.png"));
    m_application.setBgVisible(false);
    m_application.setStage(&m_view);

    engine()->addImportPath("qrc:/qml");
    setTitle("Mahjong table");
    setColor(Qt::black);
    setResizeMode(QQuickView::SizeRootObjectToView);
    resize(Platform::instance().resolution());
    // Initial properties reach the root object only while it is being created, so the host must be
    // set before setSource().
    setInitialProperties({{"host", QVariant::fromValue<QObject*>(&m_application)}});
    setSource(m_application.skin());
    if (status() != QQuickView::Ready)
        throw Failure("The window cannot be drawn: " + errors().value(0).toString());
    table.setSizeAndPosition(0, 0, width(), height());
    table.setTablePositionActive(TablePosition::ZoomX0);
}

TableWindow::~TableWindow()
{
    // The skins go before the views that they draw.
    setSource({});
}

void TableWindow::resizeEvent(QResizeEvent* event)
{
    // The table is a singleton outside the item tree, so it has to be told the new size
    // separately.
    SpaceMobileFlex::getInstance().setSizeAndPosition(0, 0, event->size().width(), event->size().height());
    QQuickView::resizeEvent(event);
}

}
