#include "table/space/basic3ds.h"

#include "table/space/repaint.h"

namespace mj {

void Basic3DS::setSizeAndPosition(double x, double y, double width, double height)
{
    const QRectF rect(x, y, width, height);
    if (std::exchange(m_viewRect, rect) == rect) return;
    updateViewSize();
    Repaint::request();
}

void Basic3DS::setIsShown(bool on)
{
    m_isShown = on;
    Repaint::request();
}

void Basic3DS::changeCameraAngle(double panAngle, double tiltAngle)
{
    controller->setPanAngle(panAngle);
    controller->setTiltAngle(tiltAngle);
}

void Basic3DS::changeCameraDistance(double notches)
{
    controller->setDistance(controller->distance() + notches * 25);
}

}
