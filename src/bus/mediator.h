#pragma once

#include "base/held.h"
#include "base/name.h"
#include "bus/notification.h"
#include "bus/notifier.h"

#include <QObject>
#include <QPointer>

#include <functional>
#include <memory>

namespace mj {

/// A long-lived participant that owns a view or a task and reacts to notifications.
/// Lives in a shared pointer: one that is dropped inside its own handler stays until the handler returns.
class Mediator : public QObject, public Notifier, public Held, public std::enable_shared_from_this<Mediator>
{
    Q_OBJECT
public:
    explicit Mediator(QString name, QObject* view = nullptr)
        : m_name(std::move(name))
        , m_view(view)
    {
    }

    const QString& name() const { return m_name; }
    std::shared_ptr<const void> hold() const override { return weak_from_this().lock(); }
    QObject* view() const { return m_view; }
    template <class View>
    View* view() const
    {
        return qobject_cast<View*>(m_view.data());
    }

    virtual void onAdded() {}
    virtual void onDropped() {}

protected:
    void setView(QObject* view) { m_view = view; }

    /// Subscribes, from the constructor: the bus reads the subscriptions once, when the mediator is added.
    /// The handler is a member function or a lambda that takes nothing, the body, or the body and the type
    /// text. Several handlers of one topic run in the order in which they were given.
    template <class B, class Handler>
    void on(const Topic<B>& topic, Handler handler)
    {
        if constexpr (std::is_member_function_pointer_v<Handler>)
            on(topic, std::bind_front(handler, as(handler)));
        else
            onName(topic, [=, handler = std::move(handler)](Notification& notification) mutable {
                if constexpr (std::is_invocable_v<Handler&>)
                    handler();
                else if constexpr (std::is_invocable_v<Handler&, const B&>)
                    handler(notification.body(topic));
                else
                    handler(notification.body(topic), notification.type());
            });
    }
    /// Hears only the notifications with this body.
    template <class B, class Handler>
    void on(const Topic<B>& topic, const std::type_identity_t<B>& only, Handler handler)
    {
        on(topic, std::move(handler));
        auto& heard = m_subscriptions.last().handler;
        heard = [=, all = std::move(heard)](Notification& notification) {
            if (notification.body(topic) == only) all(notification);
        };
    }
    /// For a name that only comes at run time.
    void onName(const QString& name, std::function<void(Notification&)> handler)
    {
        m_subscriptions.append({name, std::move(handler)});
    }

private:
    friend class ApplicationFacade;
    struct Subscription {
        QString name;
        std::function<void(Notification&)> handler;
    };

    template <class Function, class Class>
    Class* as(Function Class::*)
    {
        return static_cast<Class*>(this);
    }

    QList<Subscription> m_subscriptions;
    QString m_name;
    QPointer<QObject> m_view;
};

/// The base of the game controllers.
class MediatorBase : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.MediatorBase"};

    explicit MediatorBase(const QString& name = {}, QObject* view = nullptr)
        : Mediator(name.isEmpty() ? NAME.str() : name, view)
    {
    }
};

}
