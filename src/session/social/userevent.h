#pragma once

#include "base/event.h"
#include "base/name.h"

namespace mj {

/// What the events of the cached user lists have in common: whom they are about, if it is one user.
template <class Self, class Who>
class UserEvent : public Event
{
public:
    explicit UserEvent(QString type, std::shared_ptr<Who> who = {}, QString changedProperty = {})
        : Event(std::move(type))
        , property(std::move(changedProperty))
        , m_who(std::move(who))
    {
    }
    std::unique_ptr<Event> clone() const override { return std::make_unique<Self>(type(), m_who, property); }

    /// The name of what changed about him.
    QString property;

protected:
    const std::shared_ptr<Who> m_who;
};

}
