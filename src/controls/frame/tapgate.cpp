#include "controls/frame/tapgate.h"

#include "controls/frame/mapplication.h"
#include "controls/frame/ui.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

namespace mj {

namespace {

/// A hurried finger taps again within this time, and nobody has read by then what the first tap has opened.
constexpr double RepeatMs = 700;
/// Who types has seen by then that the keyboard has gone.
constexpr double TypingMs = 400;
/// A held key comes up and down in less. Not every system says that it repeats itself.
constexpr double HeldMs = 50;
/// On something that has been there for so long each tap is meant, however quickly it follows others.
constexpr double InsistMs = 1500;
/// A finger slips so far and still taps. Left to itself, Qt takes ten pixels for a drag on every screen,
/// which are half a millimetre on a sharp one.
constexpr double SlipDp = 8;

bool isOnePlace(const QPointF& one, const QPointF& other)
{
    constexpr double fingerDp = 24;
    return QLineF(one, other).length() <= fingerDp * Ui::instance().dp();
}

/// Asks the views that the item belongs to: every skin calls its own the host.
template <class Takes>
bool allTake(const QQuickItem* item, Takes takes)
{
    for (; item; item = item->parentItem()) {
        const auto* view = item->property("host").value<View*>();
        if (view && !takes(*view, *item)) return false;
    }
    return true;
}

bool isList(const QQuickItem* item)
{
    return item->inherits("QQuickFlickable");
}

/// A button says it of itself when one tap too many only leads to another screen.
bool isHarmless(const QQuickItem* item)
{
    return item->parentItem() && item->parentItem()->property("isHarmless").toBool();
}

/// Whether it rolls by, in a list that was flicked.
bool isRolling(const QQuickItem* item)
{
    while (item && !(isList(item) && item->property("moving").toBool()))
        item = item->parentItem();
    return item;
}

/// The question that lies over an item; null when there is none.
PopupView* questionOver(const QQuickItem* item)
{
    for (PopupView* popup : MApplication::openPopups()) {
        const bool isOutside =
            allTake(item, [popup](const View& view, const QQuickItem&) { return &view != popup; });
        if (!isOutside) return nullptr;
        if (popup->isModal()) return popup;
    }
    return nullptr;
}

/// Whether the screen and all open popups have been there long enough to be seen.
bool isBackSeen()
{
    MApplication* app = MApplication::instance();
    const ViewExt* screen = app ? app->navigator()->activeView() : nullptr;
    return (!screen || screen->arrival.isSeen()) &&
           std::ranges::all_of(MApplication::openPopups(), &View::takesKey);
}

}

TapGate::TapGate(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFiltersChildMouseEvents(true);
    connect(&Ui::instance(), &Ui::keyboardTopChanged, this, [this] {
        const double top = Ui::instance().keyboardTop();
        // Some systems lay a keyboard that has gone below the screen.
        top < height() ? void(m_keyboardTop = top) : m_uncovered.begin(TypingMs);
    });
}

bool TapGate::isForWhatHasGone(const QQuickItem* item, const QPointF& at) const
{
    // Another open question is read first. A screen's buttons have been there all the time, and a second tap
    // would hit them.
    const bool isSoonOver = MApplication::isAsking() || isHarmless(item);
    if (m_lastTap.isPast(isSoonOver ? Arrival::EyeMs : RepeatMs) || !isOnePlace(m_tappedAt, at)) return false;
    return !m_tapped || !m_tapped->isVisible() || !m_tapped->isEnabled() ||
           !m_tapped->contains(m_tapped->mapFromScene(at));
}

bool TapGate::isRepeated(const QPointF& at) const
{
    return !m_lastRepeat.isPast(RepeatMs) && isOnePlace(m_tappedAt, at);
}

bool TapGate::isOpen(QQuickItem* item, const QPointF& at) const
{
    Arrival now;
    now.begin();
    return takesTap(item, at, now);
}

bool TapGate::takesTap(const QQuickItem* item, const QPointF& at, const Arrival& press) const
{
    const bool isForKeyboard =
        MApplication::isMoveAwaited() && at.y() >= m_keyboardTop && !m_uncovered.isOver();
    if (isForKeyboard || isForWhatHasGone(item, at)) return false;
    const bool isAgain = !isHarmless(item) && isRepeated(at);
    return allTake(item, [&](const View& view, const QQuickItem& skin) {
        const Arrival& arrival = view.arrivalAt(at);
        // Whether something on its way takes a tap already is for its view to say.
        const bool wasThere = arrival.isBefore(press) || !arrival.isOver();
        const bool isMeant =
            wasThere && (!isAgain || arrival.isBefore(m_lastTap) || arrival.isPast(InsistMs));
        // Some skins also hear the presses outside of themselves.
        return (view.takesTap(at) && isMeant) || !skin.contains(skin.mapFromScene(at));
    });
}

void TapGate::itemChange(ItemChange change, const ItemChangeData& value)
{
    QQuickItem::itemChange(change, value);
    if (change != ItemSceneChange || !value.window) return;
    value.window->installEventFilter(this);
    QGuiApplication::styleHints()->setStartDragDistance(qRound(SlipDp * Ui::instance().dp()));
}

bool TapGate::childMouseEventFilter(QQuickItem* item, QEvent* event)
{
    if (!event->isPointerEvent()) return false;
    auto* pointer = static_cast<QPointerEvent*>(event);
    if (!pointer->isBeginEvent() && !pointer->isEndEvent()) return false;
    const QPointF at = pointer->point(0).scenePosition();
    // A list that the press has stopped can still be dragged.
    if (pointer->isBeginEvent()) m_stopsList = isRolling(item);
    // Judged when the finger is lifted: the eye has had the time of the press, too.
    if (pointer->isBeginEvent() && isHarmless(item)) return false;
    if (!takesTap(item, at, m_lastPress) || (pointer->isEndEvent() && m_stopsList && !isList(item)))
        return true;
    if (pointer->isEndEvent()) {
        m_tapped = item;
        m_tappedAt = at;
        m_lastTap.begin();
        m_lastRepeat.begin();
    }
    return false;
}

void TapGate::makeWay(const QTouchEvent& touch)
{
    if (!touch.touchPointStates().testFlag(QEventPoint::Pressed)) return;
    const bool isDragged = std::ranges::any_of(touch.points(), [](const QEventPoint& point) {
        return !isOnePlace(point.globalPressPosition(), point.globalPosition());
    });
    if (touch.type() == QEvent::TouchUpdate && m_lastPress.isSeen() && !isDragged) {
        QTouchEvent end(QEvent::TouchCancel, touch.pointingDevice());
        QCoreApplication::sendEvent(window(), &end);
    }
}

bool TapGate::eventFilter(QObject* /*window*/, QEvent* event)
{
    if (window() && (event->type() == QEvent::TouchBegin || event->type() == QEvent::TouchUpdate))
        makeWay(*static_cast<QTouchEvent*>(event));
    // Taps on a disabled button or on nothing count among the quick ones, too.
    if (event->isPointerEvent()) {
        auto* pointer = static_cast<QPointerEvent*>(event);
        const bool isPress = std::ranges::any_of(pointer->points(), [](const QEventPoint& point) {
            return point.state() == QEventPoint::Pressed;
        });
        if (isPress) m_lastPress.begin();
        const bool isTap = pointer->isBeginEvent() || pointer->isEndEvent();
        if (isTap && isRepeated(pointer->point(0).position())) m_lastRepeat.begin();
    }
    const bool isPress = event->type() == QEvent::KeyPress;
    if (!window() || (!isPress && event->type() != QEvent::KeyRelease)) return false;
    const auto* key = static_cast<QKeyEvent*>(event);
    // The back key is for what lies on top, and acts when it is let go.
    if (key->key() == Qt::Key_Back || key->key() == Qt::Key_Escape) {
        if (isPress || key->isAutoRepeat()) return false;
        if (!m_lastBack.isSeen() || !isBackSeen()) return true;
        m_lastBack.begin();
        return false;
    }
    if (m_keptKeys.contains(key->key())) {
        if (!isPress) m_lastKept.begin();
        if (!isPress || key->isAutoRepeat() || !m_lastKept.isPast(HeldMs)) return true;
        m_keptKeys.remove(key->key());
    }
    if (!isPress) return false;
    QQuickItem* holder = window()->activeFocusItem();
    const bool isForward = key->key() == Qt::Key_Tab;
    const bool isTab = isForward || key->key() == Qt::Key_Backtab;
    PopupView* question = questionOver(isTab && holder ? holder->nextItemInFocusChain(isForward) : holder);
    const bool isForQuestion = question && (key->key() == Qt::Key_Return || key->key() == Qt::Key_Enter);
    const bool isAnswer =
        isForQuestion && !key->isAutoRepeat() && m_lastKey.isPast(RepeatMs) && question->takesKey();
    // An Enter that came too early doesn't put off the next.
    if (isAnswer || !isForQuestion) m_lastKey.begin();
    if (question && (isForQuestion || !key->isAutoRepeat())) m_keptKeys.insert(key->key());
    if (isAnswer) Q_EMIT question->entered();
    if (question) return true;
    if (!holder || holder->flags().testFlag(ItemAcceptsInputMethod)) return false;
    // A key that is held was pressed for what was there before.
    return key->isAutoRepeat() ||
           !allTake(holder, [](const View& view, const QQuickItem&) { return view.takesKey(); });
}

}
