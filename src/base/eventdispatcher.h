#pragma once

#include "base/event.h"

#include <QHash>
#include <QPointer>

#include <functional>
#include <vector>

namespace mj {

/// An object that others listen to. Listeners and dispatchers may come and go during a delivery: who was
/// listening when it began hears the event, unless he has stopped listening or died since.
class EventDispatcher : public QObject
{
    Q_OBJECT
public:
    using Handler = std::function<void(Event&)>;
    using ListenerId = quint64;

    explicit EventDispatcher(QObject* parent = nullptr);
    ~EventDispatcher() override;

    /// Higher priorities hear first, equal ones in the order in which they came. The listener ends with its
    /// owner.
    ListenerId listen(const QString& type, QObject* owner, Handler handler, int priority = 0);
    /// Hears only events of class E.
    template <class E>
    ListenerId listen(const QString& type, QObject* owner, std::function<void(E&)> handler, int priority = 0)
    {
        return listen(
            type, owner,
            [handler = std::move(handler)](Event& event) {
                if (auto* typed = dynamic_cast<E*>(&event)) handler(*typed);
            },
            priority);
    }
    void unlisten(ListenerId id);
    /// Ends all listeners of an owner, or those for one type.
    void unlisten(QObject* owner, const QString& type = {});
    bool hasListener(const QString& type) const;

    void dispatch(Event& event);
    void dispatch(Event&& event) { dispatch(event); }

protected:
    /// The next dispatcher on the way of a bubbling event.
    virtual EventDispatcher* eventParent() const { return nullptr; }

private:
    struct Listener;
    void deliver(Event& event);

    QHash<QString, std::vector<std::shared_ptr<Listener>>> m_listeners;
};

}
