/*
 * Plays the person at a window: finds items by name or text, waits until they can be tapped, and
 * sends mouse and key events straight to the window. find() searches the item tree once, waitFor()
 * repeats that until the item has come to rest, and click() taps its middle. The waits between
 * inputs run the event loop and move a manual clock on, so that the client can react before the
 * next step.
 */
#include "support/windowdriver.h"

#include "support/until.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QTimer>

namespace {

// Searches the children before the item itself and the topmost child first, so of two matches the
// one in front wins. An invisible or fully transparent item rules out all that it contains. The
// sort is stable because siblings of equal z are stacked in their own order. A match without a
// size gives null, and the search goes on among the siblings below it.
QQuickItem* findIn(QQuickItem* item, const QString& name, bool byText)
{
    if (!item->isVisible() || item->opacity() == 0) return nullptr;
    QList<QQuickItem*> children = item->childItems();
    std::stable_sort(children.begin(), children.end(), [](auto* a, auto* b) { return a->z() < b->z(); });
    for (auto it = children.rbegin(); it != children.rend(); ++it)
        if (auto* found = findIn(*it, name, byText)) return found;
    if (byText ? item->property("text").toString() == name : item->objectName() == name)
        return item->width() > 0 && item->height() > 0 ? item : nullptr;
    return nullptr;
}

QPointF middle(const QQuickItem* item)
{
    return item->mapToScene({item->width() / 2, item->height() / 2});
}

/// A person taps what he has seen; the client loses taps on what has only just appeared.
bool takesTap(QQuickItem* item)
{
    QObject* gate = item;
    // Climbs to the nearest TapGate, which may be the item itself. The cast holds because each
    // object on the way is an item.
    while (gate && !gate->inherits("mj::TapGate"))
        gate = static_cast<QQuickItem*>(gate)->parentItem();
    // An item with no gate above it takes taps at once.
    bool isOpen = true;
    if (gate)
        QMetaObject::invokeMethod(gate, "isOpen", Q_RETURN_ARG(bool, isOpen), Q_ARG(QQuickItem*, item),
                                  Q_ARG(QPointF, middle(item)));
    return isOpen;
}

}

// "=Yes" looks for an item whose text is "Yes", while "btnOk" looks for that object name.
QQuickItem* WindowDriver::find(const QString& name) const
{
    const bool byText = name.startsWith('=');
    return findIn(m_window.contentItem(), byText ? name.mid(1) : name, byText);
}

void WindowDriver::wait(int ms) const
{
    // The end is a time of the Scheduler's clock, while the limit given to until() is real time.
    // Events are delivered once beforehand, so even wait(0) lets them through.
    const double end = mj::Scheduler::now() + ms;
    mj::deliverEvents();
    std::ignore = mj::until([end] { return mj::Scheduler::now() >= end; }, {.ms = ms + 20000});
}

// When the time is up it gives whatever find() sees then, at rest or not, and null if there is
// nothing.
QQuickItem* WindowDriver::waitFor(const QString& name, int ms) const
{
    QPointF last(-1, -1);
    const QRectF inside(QPointF(), QSizeF(m_window.size()));
    const auto isAtRest = [&] {
        if (!find(name)) return false;
        // What moves is elsewhere a frame later.
        wait(20);
        // Looked up again, since the item may have been deleted during the wait.
        QQuickItem* item = find(name);
        if (!item) return false;
        const QPointF now = middle(item);
        // The exchange comes first so that each round leaves its position for the next, whatever
        // the other conditions say. The first round compares with (-1, -1), so an item needs at
        // least two rounds.
        return std::exchange(last, now) == now && inside.contains(now) && item->isEnabled() && takesTap(item);
    };
    std::ignore = mj::until(isAtRest, {.ms = ms});
    return find(name);
}

// What is given as meanwhile runs while the button is down, between press and release.
void WindowDriver::clickAt(QPointF point, const std::function<void()>& meanwhile) const
{
    const QPointF global = m_window.position() + point;
    for (const auto& [type, buttons] : {std::pair(QEvent::MouseButtonPress, Qt::MouseButtons(Qt::LeftButton)),
                                        std::pair(QEvent::MouseButtonRelease, Qt::MouseButtons())}) {
        QMouseEvent event(type, point, point, global, Qt::LeftButton, buttons, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_window, &event);
        // By the real clock one slow frame would turn the tap into a long press.
        if (type == QEvent::MouseButtonRelease || mj::Scheduler::isManual()) wait(30);
        if (type == QEvent::MouseButtonPress && meanwhile) meanwhile();
    }
}

bool WindowDriver::click(const QString& name, int ms) const
{
    const QQuickItem* item = waitFor(name, ms);
    if (!item) return false;
    clickAt(middle(item));
    return true;
}

// With both kinds of persistence off, hiding the window lets it give up its graphics resources,
// and showing it builds them anew. The settings stay off afterwards.
void WindowDriver::renewGraphics() const
{
    m_window.setPersistentGraphics(false);
    m_window.setPersistentSceneGraph(false);
    m_window.hide();
    m_window.show();
}

void WindowDriver::drag(QPointF from, QPointF to, int steps) const
{
    const auto send = [&](QEvent::Type type, QPointF point, Qt::MouseButton button,
                          Qt::MouseButtons buttons) {
        QMouseEvent event(type, point, point, m_window.position() + point, button, buttons, Qt::NoModifier);
        // A list at its end takes no drag without times.
        event.setTimestamp(quint64(mj::Scheduler::now()));
        QCoreApplication::sendEvent(&m_window, &event);
        // Time has to pass between the events, or their timestamps would be equal.
        wait(16);
    };
    send(QEvent::MouseButtonPress, from, Qt::LeftButton, Qt::LeftButton);
    // The last move ends exactly at the target: four steps from x = 0 to 100 go to 25, 50, 75 and
    // 100.
    for (int i = 1; i <= steps; ++i)
        send(QEvent::MouseMove, from + (to - from) * i / steps, Qt::NoButton, Qt::LeftButton);
    send(QEvent::MouseButtonRelease, to, Qt::LeftButton, Qt::NoButton);
}

void WindowDriver::type(const QString& text) const
{
    // The events carry the character as text and no key code; for keys known by their code there
    // is key().
    for (const QChar c : text)
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, 0, Qt::NoModifier, c);
            QCoreApplication::sendEvent(&m_window, &event);
        }
    wait(20);
}

void WindowDriver::key(Qt::Key key) const
{
    for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_window, &event);
    }
    // Two quick back keys are one.
    wait(key == Qt::Key_Back ? 300 : 20);
}

QImage WindowDriver::picture() const
{
    return m_window.grabWindow();
}

// A relative file goes into the folder named by MAHJONG_PICTURES; if that isn't set, nothing is
// written and the result is still true. An absolute path is used as it is.
bool WindowDriver::savePicture(const QString& file) const
{
    QString path = file;
    if (QFileInfo(file).isRelative()) {
        if (!qEnvironmentVariableIsSet("MAHJONG_PICTURES")) return true;
        path = qEnvironmentVariable("MAHJONG_PICTURES") + '/' + file;
    }
    QDir().mkpath(QFileInfo(path).path());
    return picture().save(path);
}
