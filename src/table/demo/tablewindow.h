/*
 * Shows the table in a window of its own, holding the application object and the view that it uses
 * as stage.
 */
#pragma once

#include "controls/frame/mapplication.h"
#include "table/stage/tableview.h"

#include <QQuickView>

namespace mj {

/// A window with nothing but the table.
class TableWindow : public QQuickView
{
public:
    TableWindow();
    ~TableWindow() override;

protected:
    void resizeEvent(QResizeEvent* event) override;

private:
    MApplication m_application;
    TableView m_view;
};

}
