#pragma once

#include "table/camera/smoothlookatcontroller.h"

namespace mj {

/// Carries a camera around the point that it looks at. Pan and tilt ease, the distance does not.
class SmoothHoverController : public SmoothLookAtController
{
    Q_OBJECT
    Q_PROPERTY(double panAngle READ panAngle WRITE setPanAngle)
    Q_PROPERTY(double tiltAngle READ tiltAngle WRITE setTiltAngle)
    Q_PROPERTY(double distance READ distance WRITE setDistance)
public:
    static constexpr double Unlimited = std::numeric_limits<double>::infinity();

    struct Settings {
        double panAngle = 0;
        double tiltAngle = 90;
        double distance = 1000;
        double minTiltAngle = -90;
        double maxTiltAngle = 90;
        /// 0 and NaN both mean no limit.
        double minPanAngle = 0;
        double maxPanAngle = 0;
        int steps = 8;
        double yFactor = 2;
        /// The camera turns the short way.
        bool wrapPanAngle = false;
    };
    SmoothHoverController(Camera* targetObject, const Settings& settings);

    /// Where it goes to, in degrees.
    double panAngle() const { return m_panAngle; }
    void setPanAngle(double angle) { change(m_panAngle, std::clamp(angle, m_minPanAngle, m_maxPanAngle)); }
    double tiltAngle() const { return m_tiltAngle; }
    void setTiltAngle(double angle)
    {
        change(m_tiltAngle, std::clamp(angle, m_minTiltAngle, m_maxTiltAngle));
    }
    double distance() const { return m_distance; }
    void setDistance(double distance) { change(m_distance, distance); }

    void setMinPanAngle(double angle);
    void setMaxPanAngle(double angle);
    void setMinTiltAngle(double angle);
    void setMaxTiltAngle(double angle);
    /// Stretches the height.
    double yFactor() const { return m_yFactor; }
    void setYFactor(double factor) { change(m_yFactor, factor); }
    void setWrapPanAngle(bool on) { change(m_wrapPanAngle, on); }

    void update(bool interpolate = true) override;

    /// The way from the point that is looked at to the camera.
    static Point3D orbit(double panAngle, double tiltAngle, double distance, double yFactor);

private:
    double m_panAngle;
    double m_tiltAngle;
    double m_distance;
    double m_minPanAngle;
    double m_maxPanAngle;
    double m_minTiltAngle;
    double m_maxTiltAngle;
    double m_yFactor;
    bool m_wrapPanAngle;
    double m_currentPanAngle;
    double m_currentTiltAngle;
};

}
