#pragma once

#include <QImage>
#include <QStringList>

class QQuickItem;

/// What a player would stumble over in a picture, found in the picture itself and in the items that made it.
class Blemishes
{
public:
    /// Notes what is needed of the items below `root`; `picture` shows them as they are now.
    Blemishes(const QQuickItem& root, QImage picture);

    /// One line each: texts of ours that are cut off (names and messages of other people may be), texts that
    /// are too small, too faint for what lies behind them or on top of each other, and things to tap that are
    /// too small for a finger. It takes its time and needs no item any more.
    QStringList find() const;

private:
    struct Label {
        QString text, skin;
        QRectF place;
        QColor ink;
        double opacity, points;
        bool isResting, isCutOff;
    };
    struct Target {
        QString skin;
        QRectF place;
    };
    void collect(const QQuickItem& item, double opacity, QRectF clip);
    void addLabel(const QQuickItem& item, double opacity, const QRectF& clip);
    /// What has been collected so far is painted before it.
    void cover(const QRectF& place);

    double m_dp;
    QImage m_picture;
    QList<Label> m_labels;
    QList<Target> m_targets;
};
