#pragma once

#include <QObject>
#include <QString>

#include <memory>

namespace mj {

class EventDispatcher;

/// An event of the view tree: delivered at once, bubbling to the parents when asked to.
class Event
{
public:
    explicit Event(QString type, bool bubbles = false, bool cancelable = false)
        : m_type(std::move(type))
        , m_bubbles(bubbles)
        , m_cancelable(cancelable)
    {
    }
    virtual ~Event() = default;

    /// A fresh event of the same class and content, for dispatching it again.
    virtual std::unique_ptr<Event> clone() const
    {
        return std::make_unique<Event>(m_type, m_bubbles, m_cancelable);
    }

    const QString& type() const { return m_type; }
    bool bubbles() const { return m_bubbles; }
    bool cancelable() const { return m_cancelable; }

    /// Where it was dispatched; null when that has vanished on the way.
    EventDispatcher* target() const { return m_target; }

    /// The other listeners of this object still hear it, its parents don't.
    void stopPropagation() { m_stopped = true; }
    /// Nobody hears it after the running listener.
    void stopImmediatePropagation() { m_stopped = m_stoppedAtOnce = true; }

private:
    friend class EventDispatcher;
    QString m_type;
    bool m_bubbles;
    bool m_cancelable;
    bool m_stopped = false;
    bool m_stoppedAtOnce = false;
    EventDispatcher* m_target = nullptr;
};

}
