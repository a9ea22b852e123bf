#pragma once

#include <QQuickWindow>

/// A place of the window that takes a finger and isn't covered by another one.
struct Spot {
    /// The class of the view that it belongs to, and the nearest objectName above it.
    QString view;
    QString name;
    /// Tells it from the other spots, also on the next visit.
    QString key;
    QPointF point;
    bool isField = false;
    /// It is as large as the window: the ground around a popup, or the table.
    bool isGround = false;
};

QList<Spot> spotsOf(const QQuickWindow& window);
