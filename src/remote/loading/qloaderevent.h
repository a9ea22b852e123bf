#pragma once

#include "base/event.h"
#include "base/name.h"

#include <QVariant>

namespace mj {

class LoaderCore;

/// Why a loader failed: the data of its "fail".
struct LoaderFailure {
    /// "ioError" or "securityError"
    QString type;
    QString text;
};

class QLoaderEvent : public Event
{
public:
    static constexpr Name CHILD_OPEN{u"childOpen"};
    static constexpr Name CHILD_PROGRESS{u"childProgress"};
    static constexpr Name CHILD_COMPLETE{u"childComplete"};
    static constexpr Name CHILD_FAIL{u"childFail"};
    static constexpr Name OPEN{u"open"};
    static constexpr Name PROGRESS{u"progress"};
    static constexpr Name COMPLETE{u"complete"};
    static constexpr Name FAIL{u"fail"};
    static constexpr Name SCRIPT_ACCESS_DENIED{u"scriptAccessDenied"};

    QLoaderEvent(QString type, LoaderCore* loader, QVariant data = {})
        : Event(std::move(type))
        , loader(loader)
        , data(std::move(data))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<QLoaderEvent>(type(), loader, data);
    }

    /// The loader that the event is about: for the events of a queue's children, the child.
    LoaderCore* loader;
    /// Where a queue passes on an event that has none, that event as a std::shared_ptr<Event>.
    QVariant data;
};

}
