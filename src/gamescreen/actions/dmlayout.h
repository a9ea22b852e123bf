#pragma once

#include "settings/device/dm.h"

#include <QObject>
#include <QPointF>
#include <QSizeF>
#include <QVariant>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// Lays the items of a side menu in a line that grows out of one edge, the last item nearest to it.
class DMLayout : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// How far the items are out, from 0 to 1.
    Q_PROPERTY(double step MEMBER step NOTIFY changed)
    Q_PROPERTY(int gap MEMBER gap NOTIFY changed)
    Q_PROPERTY(double targetAlpha MEMBER targetAlpha NOTIFY changed)
    // For a skin, whose items have one size.
    Q_PROPERTY(int count MEMBER m_count NOTIFY changed)
    Q_PROPERTY(QSizeF itemSize MEMBER m_itemSize NOTIFY changed)
    Q_PROPERTY(QSizeF size READ size NOTIFY changed)
    Q_PROPERTY(QVariantList places READ places NOTIFY changed)
public:
    using QObject::QObject;

    QString direction = DM::Direction::LEFT;
    double step = 0;
    int gap = 0;
    double targetAlpha = 1;

    QSizeF measure(const QList<QSizeF>& items) const;
    QList<QPointF> arrange(const QList<QSizeF>& items, const QSizeF& group) const;

Q_SIGNALS:
    void changed();

private:
    QList<QSizeF> items() const { return QList<QSizeF>(m_count, m_itemSize); }
    QSizeF size() const { return measure(items()); }
    QVariantList places() const;
    bool isVertical() const { return direction == DM::Direction::UP || direction == DM::Direction::DOWN; }

    int m_count = 0;
    QSizeF m_itemSize;
};

}
