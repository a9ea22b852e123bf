#pragma once

#include <QQuickPaintedItem>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// Draws the balloon of a PlayerTip, its pointer towards the seat if it stands there.
class PlayersToolTipBorder : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString borderStyle MEMBER m_borderStyle NOTIFY lookChanged)
    Q_PROPERTY(bool isAtSeat MEMBER m_isAtSeat NOTIFY pointerChanged)
    /// Pixels to a point.
    Q_PROPERTY(double unit MEMBER m_unit NOTIFY lookChanged)
    /// What the balloon itself takes at its left, top, right and bottom edge, in pixels.
    Q_PROPERTY(QList<double> borderMetrics READ borderMetrics NOTIFY lookChanged)
public:
    explicit PlayersToolTipBorder(QQuickItem* parent = nullptr);

    QList<double> borderMetrics() const;
    void paint(QPainter* painter) override;

Q_SIGNALS:
    void lookChanged();
    void pointerChanged();

private:
    QString m_borderStyle;
    bool m_isAtSeat = true;
    double m_unit = 1;
};

}
