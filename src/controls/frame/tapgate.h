#pragma once

#include "base/arrival.h"

#include <QPointer>
#include <QQuickItem>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// Lies around all skins, and loses each tap and each key for a view that doesn't take it yet: it was meant
/// for what the eye saw before, and must not reach what lies beneath either. What has come since the finger
/// went down, however long that is ago, takes no tap when it is lifted. Typing into a field never waits. A
/// tap on a list that rolls only stops it. Quick taps at one place belong to what the first of them met: the
/// others are lost when that has gone, and for all that has come since, but for a button that says it
/// `isHarmless`. Two quick back keys are one. Who types on when the on-screen keyboard goes means nothing
/// that it has covered.
class TapGate : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
public:
    explicit TapGate(QQuickItem* parent = nullptr);

    /// Whether an item takes a tap at that point of the window.
    Q_INVOKABLE bool isOpen(QQuickItem* item, const QPointF& at) const;

protected:
    void itemChange(ItemChange change, const ItemChangeData& value) override;
    bool childMouseEventFilter(QQuickItem* item, QEvent* event) override;
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    bool takesTap(const QQuickItem* item, const QPointF& at, const Arrival& press) const;
    bool isForWhatHasGone(const QPointF& at) const;
    bool isRepeated(const QPointF& at) const;
    /// Only one finger at a time can tap. One that rests on the glass, as a thumb does that holds the device,
    /// makes way for the next.
    void makeWay(const QTouchEvent& touch);

    bool m_stopsList = false;
    QPointer<QQuickItem> m_tapped;
    QPointF m_tappedAt;
    Arrival m_lastTap;
    /// The last of those that follow it at once, also of the lost ones.
    Arrival m_lastRepeat;
    Arrival m_lastBack;
    Arrival m_lastPress;
    /// Where the on-screen keyboard was last, and when that place is free of who still types.
    double m_keyboardTop = 0;
    Arrival m_uncovered;
};

}
