#include "avatars/parts/partsloader.h"

#include "avatars/parts/fetch.h"

#include <QBuffer>
#include <QImageReader>

namespace mj {

namespace {

/// A small file can hold a huge picture, and a player's is shown at 70 by 90.
constexpr int LargestSide = 2048;

QImage pictureIn(QByteArray bytes)
{
    QBuffer buffer(&bytes);
    QImageReader reader(&buffer);
    // Other formats can refer to files, or take long to draw.
    if (!QByteArrayList{"png", "jpeg", "gif"}.contains(reader.format())) return {};
    const QSize size = reader.size();
    return size.isValid() && std::max(size.width(), size.height()) <= LargestSide ? reader.read() : QImage();
}

}

PartsLoader::PartsLoader(const QUrl& address, QObject* parent)
    : EventDispatcher(parent)
{
    fetch(this, address, [this](const Network::Answer& answer) {
        const QByteArray bytes = answer.error.isNull() ? answer.body : QByteArray();
        inBackground(
            this, [bytes] { return pictureIn(bytes); },
            [this](const QImage& picture) {
                m_content = picture;
                dispatch(Event(picture.isNull() ? ERROR : DONE));
            });
    });
}

}
