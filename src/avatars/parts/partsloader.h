#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QImage>
#include <QUrl>

namespace mj {

/// Fetches one picture and raises DONE or ERROR; it is cancelled by being deleted.
class PartsLoader : public EventDispatcher
{
public:
    static constexpr Name DONE{u"done_load"};
    static constexpr Name ERROR{u"error loading file"};

    PartsLoader(const QUrl& address, QObject* parent);

    const QImage& content() const { return m_content; }

private:
    QImage m_content;
};

}
