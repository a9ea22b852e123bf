#pragma once

#include "controls/frame/view.h"

#include <QPointF>

namespace mj {

/// The game's short notices. The first stands at the start point, each further one above the one before.
class BubbleGameTip : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF startPosition READ startPosition NOTIFY startPositionChanged)
    /// Maps of {id, text, icon}, the oldest first.
    Q_PROPERTY(QVariantList tips READ tips NOTIFY tipsChanged)
public:
    using View::View;

    /// The top right corner of the first tip.
    QPointF startPosition() const { return m_start; }
    void setStartPosition(double x, double y);
    /// A notice that is shown already starts anew, so that impatient taps don't bury the table.
    void show(const QString& text, int ms = 6000, const QString& icon = {});
    const QVariantList& tips() const { return m_tips; }
    Q_INVOKABLE void removeBubble(int id);
    void remove(const QString& text);

Q_SIGNALS:
    void startPositionChanged();
    void tipsChanged();

private:
    QPointF m_start;
    QVariantList m_tips;
    int m_lastId = 0;
};

}
