#pragma once

#include <QColor>
#include <QQuickPaintedItem>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// The shape of a corner button: square in the screen's corner, round towards the table.
class CornerTab : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    /// One of DM::Position; nothing is drawn for another.
    Q_PROPERTY(QString position MEMBER m_position NOTIFY lookChanged)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY lookChanged)
public:
    explicit CornerTab(QQuickItem* parent = nullptr);
    void paint(QPainter* painter) override;

Q_SIGNALS:
    void lookChanged();

private:
    QString m_position;
    QColor m_color;
};

}
