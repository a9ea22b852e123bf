/*
 * Construction starts the download, and the decoded picture is stored before DONE or ERROR is
 * raised, so a listener can read content() at once.
 */
#include "avatars/parts/partsloader.h"

#include "avatars/parts/fetch.h"
#include "remote/foreign/foreignpicture.h"

namespace mj {

PartsLoader::PartsLoader(const QUrl& address, QObject* parent)
    : EventDispatcher(parent)
{
    fetch(this, address, ForeignPicture::Photo.bytes, [this](const Network::Answer& answer) {
        // A failed request goes on as empty bytes, leaving one place that reports the outcome.
        const QByteArray bytes = answer.error.isNull() ? answer.body : QByteArray();
        ForeignPicture::decode(this, bytes, ForeignPicture::Photo, [this](const QImage& picture) {
            m_content = picture;
            dispatch(Event(picture.isNull() ? ERROR : DONE));
        });
    });
}

}
