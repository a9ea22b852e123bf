#pragma once

#include "base/event.h"
#include "base/name.h"

#include <QVariant>

namespace mj {

class ZAlert;

/// The answer to an alert, handed to its callback.
class ZAlertEvent : public Event
{
public:
    static constexpr Name SUBMIT{u"ZAlertEvent.SUBMIT"};

    ZAlertEvent(QString type, unsigned buttonClicked, QVariant data, ZAlert* mobAlert)
        : Event(std::move(type))
        , buttonClicked(buttonClicked)
        , data(std::move(data))
        , mobAlert(mobAlert)
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<ZAlertEvent>(type(), buttonClicked, data, mobAlert);
    }

    const unsigned buttonClicked; ///< the flag of the pressed button
    const QVariant data;
    ZAlert* const mobAlert;
};

}
