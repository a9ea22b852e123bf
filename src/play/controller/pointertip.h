#pragma once

#include <QPoint>
#include <QString>

namespace mj {

class GameTile;
class GameUserInfoModel;

/// The few words beside a mouse pointer that rests on a tile or a seat. Fingers rest on nothing, so only a
/// table that reports a hovering pointer ever opens one.
class PointerTip
{
public:
    /// American sets have one kind of flower; `withCounts` adds how many such tiles are left.
    static QString textOf(const GameTile& tile, bool isAmerican, bool withCounts);
    static QString textOf(const GameUserInfoModel& player);

    /// Empty while it is closed.
    const QString& text() const { return m_text; }
    const QPoint& position() const { return m_position; }

    void open(const QString& text);
    void followPointer();
    void close() { m_text.clear(); }

private:
    QString m_text;
    QPoint m_position;
};

}
