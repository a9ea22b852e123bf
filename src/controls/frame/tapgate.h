#pragma once

#include "base/arrival.h"

#include <QPointer>
#include <QQuickItem>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// Lies around all skins and swallows the taps and keys that were meant for something else:
/// - those for a view that has just appeared, or (of a tap) that has appeared since the finger came down;
/// - quick taps at one place after the first, if what it met has gone, or for what has appeared since;
/// - a tap on a rolling list, which only stops it;
/// - the second of two quick back keys;
/// - keys for what lies beneath a question, which hears the Enter key in its place unless the player was
/// writing;
/// - taps where the on-screen keyboard has just been, while the player's move is awaited.
/// A button with the property `isHarmless` takes quick taps, and typing into a field never waits.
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
    bool isForWhatHasGone(const QQuickItem* item, const QPointF& at) const;
    bool isRepeated(const QPointF& at) const;
    /// Only one finger at a time can tap. One that rests on the glass, as a thumb does that holds the device,
    /// makes way for the next.
    void makeWay(const QTouchEvent& touch);

    bool m_stopsList = false;
    QPointer<QQuickItem> m_tapped;
    QPointF m_tappedAt;
    Arrival m_lastTap;
    /// The last of the quick taps at its place, whether swallowed or not.
    Arrival m_lastRepeat;
    Arrival m_lastBack;
    Arrival m_lastKey;
    /// Keys that were swallowed for a question, until they are pressed anew, and when one of them was let go.
    QSet<int> m_keptKeys;
    Arrival m_lastKept;
    Arrival m_lastPress;
    /// The upper edge that the on-screen keyboard had last, and when taps below it count again.
    double m_keyboardTop = 0;
    Arrival m_uncovered;
};

}
