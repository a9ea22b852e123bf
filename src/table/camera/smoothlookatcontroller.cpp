/*
 * Eases the point a camera looks at toward a target, one step per frame. Requests go through
 * notifyUpdate(), which starts a single frame callback; it calls update() when asked and cancels
 * itself once nothing is asked and no object is followed.
 */
#include "table/camera/smoothlookatcontroller.h"

#include "table/space/repaint.h"

namespace mj {

SmoothLookAtController::SmoothLookAtController(Camera* targetObject, const Point3D& lookAt)
    : m_targetObject(targetObject)
    , m_currentLookAt(lookAt)
    , m_lookAt(lookAt)
{
    notifyUpdate();
}

void SmoothLookAtController::setLookAtPosition(const Point3D& point)
{
    m_lookAtObject = nullptr;
    m_lookAt = point;
    notifyUpdate();
}

void SmoothLookAtController::setLookAtObject(const TableObject* object)
{
    // Null ends the following but keeps the last target. The object is stored afterwards, since
    // setLookAtPosition() clears it.
    if (object) setLookAtPosition(object->position);
    m_lookAtObject = object;
}

void SmoothLookAtController::aim(double& coordinate, double to)
{
    if (coordinate != to) m_lookAtObject = nullptr;
    change(coordinate, to);
}

void SmoothLookAtController::notifyUpdate()
{
    m_asked = true;
    if (m_frames) return;
    m_frames = Scheduler::everyFrame(this, [this] {
        // An object doesn't tell when it moves.
        if (m_lookAtObject) change(m_lookAt, m_lookAtObject->position);
        // The flag is cleared before the call, because update() sets it again while there is way
        // left.
        if (std::exchange(m_asked, false))
            update();
        else if (!m_lookAtObject)
            Scheduler::cancel(std::exchange(m_frames, 0));
    });
}

void SmoothLookAtController::update(bool interpolate)
{
    const auto rest = [this] { return m_lookAt - m_currentLookAt; };
    if (dot(rest(), rest()) > 0) {
        notifyUpdate();
        // With 8 steps, a way of 90 shrinks by 10 to 80 in the first frame.
        m_currentLookAt = interpolate ? m_currentLookAt + rest() * (1.0 / (m_steps + 1)) : m_lookAt;
        const Point3D left = rest();
        if (std::abs(left.x) <= 0.1 && std::abs(left.y) <= 0.1 && std::abs(left.z) <= 0.1)
            m_currentLookAt = m_lookAt;
    }
    // Needed even when the point rests, as a subclass may have moved the camera.
    m_targetObject->lookAt(m_currentLookAt);
    Repaint::request();
}

}
