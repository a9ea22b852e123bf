#pragma once

#include "bus/mediator.h"
#include "controls/frame/view.h"

namespace mj {

/// What the mediators of screens and popups share: they answer the actions of a view.
class ViewMediator : public Mediator
{
    Q_OBJECT
protected:
    using Mediator::Mediator;

    /// Answers an action of the view or of one of its parts, whether that tells it with act() or click().
    /// The handler is a member function or a lambda that takes nothing or the action's data.
    template <class Handler>
    void onAction(const QString& action, Handler handler)
    {
        if constexpr (std::is_member_function_pointer_v<Handler>)
            onAction(action, std::bind_front(handler, owner(handler)));
        else if constexpr (std::is_invocable_v<Handler&>)
            m_actions.insert(action, [handler](const QVariant&) mutable { handler(); });
        else
            m_actions.insert(action, std::move(handler));
    }

    /// From now on the view's actions reach their handlers, after all other listeners, until
    /// view.unlisten(this).
    void hearActions(View& view);

private:
    template <class Function, class Class>
    Class* owner(Function Class::*)
    {
        return static_cast<Class*>(this);
    }
    void answer(const QString& action, const QVariant& data);

    QHash<QString, std::function<void(const QVariant&)>> m_actions;
};

}
