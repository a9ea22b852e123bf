#pragma once

#include "base/event.h"
#include "base/name.h"

#include <QVariant>

namespace mj::utils {

/// A choice with its data, as the join confirmation reports it. The screens' own EventExt is another class.
class EventExt : public Event
{
public:
    static constexpr Name CLICK{u"EventExt_CLICK_event"};

    explicit EventExt(QString type, QVariant data = {}, bool bubbles = false, bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , m_data(std::move(data))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<EventExt>(type(), m_data, bubbles(), cancelable());
    }
    const QVariant& data() const { return m_data; }

private:
    QVariant m_data;
};

}
