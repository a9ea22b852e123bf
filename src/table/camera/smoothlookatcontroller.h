#pragma once

#include "base/scheduler.h"
#include "table/camera/camera.h"
#include "table/space/tableobject.h"

namespace mj {

/// Turns a camera toward a point, a part of the way with each frame. It rests when it has arrived.
class SmoothLookAtController : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double lookAtPositionX READ lookAtPositionX WRITE setLookAtPositionX)
    Q_PROPERTY(double lookAtPositionY READ lookAtPositionY WRITE setLookAtPositionY)
    Q_PROPERTY(double lookAtPositionZ READ lookAtPositionZ WRITE setLookAtPositionZ)
public:
    explicit SmoothLookAtController(Camera* targetObject, const Point3D& lookAt = {});

    const Point3D& lookAtPosition() const { return m_lookAt; }
    void setLookAtPosition(const Point3D& point);
    /// Follows an object until it is given a point again, or null; the object has to live that long.
    void setLookAtObject(const TableObject* object);
    const TableObject* lookAtObject() const { return m_lookAtObject; }
    double lookAtPositionX() const { return m_lookAt.x; }
    double lookAtPositionY() const { return m_lookAt.y; }
    double lookAtPositionZ() const { return m_lookAt.z; }
    void setLookAtPositionX(double x) { aim(m_lookAt.x, x); }
    void setLookAtPositionY(double y) { aim(m_lookAt.y, y); }
    void setLookAtPositionZ(double z) { aim(m_lookAt.z, z); }

    /// Each frame closes 1/(steps + 1) of the way that is left.
    int steps() const { return m_steps; }
    void setSteps(int steps) { change(m_steps, std::max(steps, 1)); }

    /// One step; without interpolation it jumps where it can.
    virtual void update(bool interpolate = true);

protected:
    /// Takes a value over and has the camera follow it.
    template <class T>
    void change(T& value, T to)
    {
        if (value == to) return;
        value = to;
        notifyUpdate();
    }
    /// Asks for an update in the next frame.
    void notifyUpdate();
    double eased(double from, double to) const { return from + (to - from) / (m_steps + 1); }

    Camera* const m_targetObject;
    /// Where the camera looks now.
    Point3D m_currentLookAt;

private:
    void aim(double& coordinate, double to);

    Point3D m_lookAt;
    const TableObject* m_lookAtObject = nullptr;
    int m_steps = 8;
    bool m_asked = false;
    Scheduler::Id m_frames = 0;
};

}
