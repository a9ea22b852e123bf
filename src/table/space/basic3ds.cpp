/*
 * Keeps a scene's view, rectangle and visibility, asks for a frame when the last two are set, and
 * hands camera moves to the controller.
 */
#include "table/space/basic3ds.h"

#include "controls/frame/view.h"
#include "table/space/repaint.h"

namespace mj {

View* Basic3DS::getView() const
{
    // Null again once the view is destroyed, as m_view is a QPointer.
    return qobject_cast<View*>(m_view);
}

void Basic3DS::setView(View* view)
{
    m_view = view;
}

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
    // The controller must have been set before.
    controller->setPanAngle(panAngle);
    controller->setTiltAngle(tiltAngle);
}

void Basic3DS::changeCameraDistance(double notches)
{
    controller->setDistance(controller->distance() + notches * 25);
}

}
