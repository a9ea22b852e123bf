/*
 * Places a camera on an orbit around the point it looks at. Setters change the target angles and
 * ask for a frame; update() then eases the current angles toward them, sets the camera's position
 * and lets the base class turn it toward the point. The position has to come first, because
 * Camera::lookAt() takes its direction from it.
 */
#include "table/camera/smoothhovercontroller.h"

#include <numbers>

namespace mj {

// Serves the settings alone: setMinPanAngle() and setMaxPanAngle() take 0 as a real limit.
static double limit(double angle, double unlimited)
{
    return std::isnan(angle) || angle == 0 ? unlimited : angle;
}

SmoothHoverController::SmoothHoverController(Camera* targetObject, const Settings& settings)
    : SmoothLookAtController(targetObject)
    , m_distance(settings.distance)
    , m_minPanAngle(limit(settings.minPanAngle, -Unlimited))
    , m_maxPanAngle(limit(settings.maxPanAngle, Unlimited))
    , m_minTiltAngle(settings.minTiltAngle)
    , m_maxTiltAngle(settings.maxTiltAngle)
    , m_yFactor(settings.yFactor)
    , m_wrapPanAngle(settings.wrapPanAngle)
{
    setSteps(settings.steps);
    m_currentPanAngle = m_panAngle = std::clamp(settings.panAngle, m_minPanAngle, m_maxPanAngle);
    m_currentTiltAngle = m_tiltAngle = std::clamp(settings.tiltAngle, m_minTiltAngle, m_maxTiltAngle);
}

// Clamps the target again under the new limit; a frame is asked for only if that moves it.
void SmoothHoverController::setMinPanAngle(double angle)
{
    m_minPanAngle = angle;
    setPanAngle(m_panAngle);
}
void SmoothHoverController::setMaxPanAngle(double angle)
{
    m_maxPanAngle = angle;
    setPanAngle(m_panAngle);
}
void SmoothHoverController::setMinTiltAngle(double angle)
{
    m_minTiltAngle = angle;
    setTiltAngle(m_tiltAngle);
}
void SmoothHoverController::setMaxTiltAngle(double angle)
{
    m_maxTiltAngle = angle;
    setTiltAngle(m_tiltAngle);
}

Point3D SmoothHoverController::orbit(double panAngle, double tiltAngle, double distance, double yFactor)
{
    const double pan = panAngle * std::numbers::pi / 180;
    const double tilt = tiltAngle * std::numbers::pi / 180;
    return {distance * std::sin(pan) * std::cos(tilt), distance * std::sin(tilt) * yFactor,
            distance * std::cos(pan) * std::cos(tilt)};
}

void SmoothHoverController::update(bool interpolate)
{
    if (m_tiltAngle != m_currentTiltAngle || m_panAngle != m_currentPanAngle) {
        notifyUpdate();
        if (m_wrapPanAngle) {
            m_panAngle = std::fmod(m_panAngle, 360) + (m_panAngle < 0 ? 360 : 0);
            const double turn = m_panAngle - m_currentPanAngle;
            // Shifts the current angle by a circle so that easing takes the short way: from 350 to
            // 10 the turn is -340, so the current angle becomes -10 and eases up by 20.
            if (turn < -180) m_currentPanAngle -= 360;
            if (turn > 180) m_currentPanAngle += 360;
        }
        m_currentTiltAngle = interpolate ? eased(m_currentTiltAngle, m_tiltAngle) : m_tiltAngle;
        m_currentPanAngle = interpolate ? eased(m_currentPanAngle, m_panAngle) : m_panAngle;
        // Easing only ever closes a part of the way; the snap makes both angles equal and so ends
        // the requests for frames.
        if (std::abs(m_tiltAngle - m_currentTiltAngle) < 0.01 &&
            std::abs(m_panAngle - m_currentPanAngle) < 0.01) {
            m_currentTiltAngle = m_tiltAngle;
            m_currentPanAngle = m_panAngle;
        }
    }
    m_targetObject->setPosition(m_currentLookAt +
                                orbit(m_currentPanAngle, m_currentTiltAngle, m_distance, m_yFactor));
    SmoothLookAtController::update();
}

}
