#pragma once

#include "table/camera/tablefit.h"
#include "table/camera/tableposition.h"
#include "table/space/spaceparts.h"

namespace mj {

/// The table with its camera: where it stands, and how it turns to the seats.
class SpaceCamera : public SpaceParts
{
    Q_OBJECT
public:
    /// The name of the camera's place; unknown ones become the first. A new one fits the board into the view.
    const QString& tablePositionActive() const { return m_tablePositionActive; }
    void setTablePositionActive(const QString& name);
    /// Gives the camera the distance that fills the view with the board; returns the point to look at.
    Point3D adjustTable();

    /// What is drawn over so many pixels at the lower edge hides no tile.
    void keepClearBelow(double pixels);

    /// Where a point is on the view, in pixels.
    QPointF project(const Point3D& point) const;

    // Turns end at the fitted view. Angles: 0 south, 90 west, 180 north, 270 east.

    /// Turns the view to a seat; with animateHand the camera flies along that seat's hand.
    void rotateTable(int angle, bool animateHand = false);
    int tableRotation() const { return m_tableRotation; }
    /// A quick look across the board from the left for "left", else from the right.
    void rotateTableQView(const QString& direction = "left");
    void rotateTableHand(int angle);
    void rotateTableSide(int angle);
    void rotateTableToTile(const GameTile* tile);

protected:
    /// The first preset serves for all names without one.
    explicit SpaceCamera(const QList<TablePosition>& positionPresets);

    void setPositionPresets(const QList<TablePosition>& presets);
    TablePosition tablePosition() const;
    void updateViewSize() override;

private:
    /// The fitted view of the active position, from an angle.
    TablePosition fitted(int angle) const;
    TableFit findFit() const;
    void fit();
    /// Moves the camera to a position, panning the short way round.
    void turn(TablePosition to, double seconds, const QEasingCurve& ease, const TablePosition* by = nullptr);
    void fly(const TablePosition& to, double seconds, const QEasingCurve& ease,
             const QList<TablePosition>& by, bool panBy);
    void flyAlongHand(int angle);

    QList<TablePosition> m_positionPresets;
    QString m_tablePositionActive;
    std::optional<Point3D> m_lookAtActive;
    double m_controllerDistance;
    double m_below = 0;
    int m_tableRotation = 0;
    /// The last turn ends somewhere else than at the fitted view.
    bool m_looksAside = false;
};

}
