/*
 * Keeps the listeners of each event type sorted by priority and passes events to them, then to the
 * parents if the event bubbles. Handlers may add or remove listeners or destroy dispatchers
 * meanwhile. So deliver walks a copy of the list that shares the Listener objects, and their
 * active flag and owner pointer tell at each turn who may still hear.
 */
#include "base/eventdispatcher.h"

#include "base/held.h"
#include "base/log.h"
#include "base/moveout.h"

#include <algorithm>

namespace mj {

struct EventDispatcher::Listener {
    ListenerId id;
    QPointer<QObject> owner;
    Handler handler;
    int priority;
    bool active = true;
};

EventDispatcher::EventDispatcher(QObject* parent)
    : QObject(parent)
{
}

EventDispatcher::~EventDispatcher()
{
    // A delivery that is still running holds these listeners in its copy; the flag makes it skip
    // the rest.
    for (auto& list : m_listeners)
        for (auto& listener : list)
            listener->active = false;
}

EventDispatcher::ListenerId EventDispatcher::listen(const QString& type, QObject* owner, Handler handler,
                                                    int priority)
{
    static ListenerId lastId = 0;
    // Takes the removed listeners, so that their handlers are destroyed on return, when the list
    // is whole again. What a handler has captured may run code of its own as it dies.
    std::vector<std::shared_ptr<Listener>> gone;
    auto& list = m_listeners[type];
    moveOut(list, gone, [](const auto& l) { return !l->owner; });
    // The place before the first lower priority: in 5, 0, 0 a new 5 becomes the second and a new 0
    // the last.
    auto place =
        std::find_if(list.begin(), list.end(), [&](const auto& l) { return l->priority < priority; });
    // Without an owner the listener lives as long as the dispatcher.
    list.insert(place, std::make_shared<Listener>(
                           Listener{++lastId, owner ? owner : this, std::move(handler), priority}));
    return lastId;
}

void EventDispatcher::unlisten(ListenerId id)
{
    std::vector<std::shared_ptr<Listener>> gone;
    // The predicate also clears the flag of a match, and the negated assignment is true. A running
    // delivery thus skips the listener at once, though its copy still has it.
    for (auto& list : m_listeners)
        moveOut(list, gone, [&](const auto& l) { return l->id == id && !(l->active = false); });
}

void EventDispatcher::unlisten(QObject* owner, const QString& type)
{
    std::vector<std::shared_ptr<Listener>> gone;
    for (auto it = m_listeners.begin(); it != m_listeners.end(); ++it)
        if (type.isEmpty() || it.key() == type)
            moveOut(*it, gone, [&](const auto& l) { return l->owner == owner && !(l->active = false); });
}

bool EventDispatcher::hasListener(const QString& type) const
{
    const auto list = m_listeners.constFind(type);
    // Listeners with dead owners stay in the list until the next listen for that type, so finding
    // a list isn't enough.
    return list != m_listeners.constEnd() &&
           std::any_of(list->begin(), list->end(), [](const auto& l) { return bool(l->owner); });
}

void EventDispatcher::deliver(Event& event)
{
    const auto found = m_listeners.constFind(event.type());
    if (found == m_listeners.constEnd()) return;
    // NOLINTNEXTLINE(performance-unnecessary-copy-initialization): a listener may change the list
    const auto receivers = *found;
    for (const auto& listener : receivers) {
        if (event.m_stoppedAtOnce) return;
        if (!listener->active || !listener->owner) continue;
        const auto held = Held::owner(listener->owner);
        guarded(listener->owner->metaObject()->className(), "event handler",
                [&] { listener->handler(event); });
    }
}

void EventDispatcher::dispatch(Event& event)
{
    // The way is fixed before the first handler runs, so a later change of parents doesn't alter
    // it. The weak pointers let dispatchers that die on the way be skipped, this one included; the
    // loop therefore uses no members.
    std::vector<QPointer<EventDispatcher>> road{this};
    if (event.bubbles())
        for (auto* next = eventParent(); next; next = next->eventParent())
            road.emplace_back(next);

    event.m_target = this;
    // Reset so that an event stopped earlier can be dispatched again.
    event.m_stopped = event.m_stoppedAtOnce = false;
    for (const auto& stop : road) {
        if (event.m_stopped) break;
        if (!road.front()) event.m_target = nullptr;
        if (stop) stop->deliver(event);
    }
}

}
