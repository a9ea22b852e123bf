#pragma once

#include "base/eventdispatcher.h"
#include "table/camera/smoothhovercontroller.h"
#include "table/space/stageinfo.h"
#include "table/space/tableobject.h"

#include <QPointer>
#include <QRectF>

#include <memory>

namespace mj {

class View;

/// A scene with its camera, and the part of the screen that shows it. The stage follows it.
class Basic3DS : public EventDispatcher
{
    Q_OBJECT
public:
    Camera camera;
    /// Everything on the table lies in it: points of the table move with it.
    TableObject container;
    std::unique_ptr<SmoothHoverController> controller;

    /// What shows the scene; null while nothing does, as in a game without a window.
    View* getView() const;
    void setView(View* view);

    /// In pixels.
    const QRectF& viewRect() const { return m_viewRect; }
    void setX(double x) { setSizeAndPosition(x, m_viewRect.y(), m_viewRect.width(), m_viewRect.height()); }
    void setY(double y) { setSizeAndPosition(m_viewRect.x(), y, m_viewRect.width(), m_viewRect.height()); }
    void setWidth(double width)
    {
        setSizeAndPosition(m_viewRect.x(), m_viewRect.y(), width, m_viewRect.height());
    }
    void setHeight(double height)
    {
        setSizeAndPosition(m_viewRect.x(), m_viewRect.y(), m_viewRect.width(), height);
    }
    void setSizeAndPosition(double x, double y, double width, double height);

    /// A game is on the screen; else the stage draws nothing.
    bool isShown() const { return m_isShown; }
    void setIsShown(bool on);

    void changeCameraAngle(double panAngle, double tiltAngle);
    /// Toward the table, in notches of a wheel.
    void changeCameraDistance(double notches = 3);

    /// The stage's name for what it draws with.
    QString driverInfo;
    StageInfo systemInfo() const { return StageInfo::of(driverInfo); }

protected:
    virtual void updateViewSize() {}

private:
    QPointer<QObject> m_view;
    QRectF m_viewRect{0, 0, 200, 100};
    bool m_isShown = false;
};

}
