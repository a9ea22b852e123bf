#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QUrl>

namespace mj {

/// Opens a further library of pictures: a folder on this device. It holds data only, nothing in it is run.
class ClassLoader : public EventDispatcher
{
    Q_OBJECT
public:
    static constexpr Name CLASS_LOADED{u"classLoaded"};
    static constexpr Name LOAD_ERROR{u"loadError"};

    /// Ends in one of the two events, never within the call.
    void load(const QString& address);
    /// The picture of that name in the library; empty on any failure.
    QUrl getClass(const QString& className) const;

private:
    QString m_folder;
};

}
