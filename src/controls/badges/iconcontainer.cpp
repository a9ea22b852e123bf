#include "controls/badges/iconcontainer.h"

#include "base/log.h"
#include "base/scheduler.h"

#include <QBuffer>
#include <QImageReader>

namespace mj {

namespace {
/// Guilds draw pictures of 100 by 100 at most; a huge one would only stop the client.
constexpr int MaxSide = 1024;
}

void IconContainer::setImageBytes(const QByteArray& bytes)
{
    m_loadInProgress = true;
    Scheduler::cancelAll(this);
    Scheduler::nextFrame(this, [this, bytes] { decode(bytes); });
}

void IconContainer::decode(const QByteArray& bytes)
{
    QBuffer buffer;
    buffer.setData(bytes);
    QImageReader reader(&buffer);
    const QSize size = reader.size();
    const QImage picture = size.width() > MaxSide || size.height() > MaxSide ? QImage() : reader.read();
    if (picture.isNull()) return Log::warn("IconContainer", "guild {0}: no picture", {m_id});
    m_loadInProgress = false;
    imageBitmapData = picture.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    dispatch(Event(Events::IMAGE_LOADED));
}

void IconContainer::destroy()
{
    Scheduler::cancelAll(this);
    imageBitmapData = {};
}

}
