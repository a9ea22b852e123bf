/*
 * Turns the fetched bytes of one guild picture into a ready image and tells those who show it.
 */
#include "controls/badges/iconcontainer.h"

#include "base/log.h"
#include "remote/foreign/foreignpicture.h"

namespace mj {

void IconContainer::setImageBytes(const QByteArray& bytes)
{
    m_loadInProgress = true;
    // Replacing the owner ends the wait for earlier bytes, so a late older picture can't overwrite
    // the newer one.
    m_decoding = std::make_unique<QObject>();
    ForeignPicture::decode(m_decoding.get(), bytes, ForeignPicture::Icon, [this](const QImage& picture) {
        if (picture.isNull()) return Log::warn("IconContainer", "guild {0}: no picture", {m_id});
        m_loadInProgress = false;
        imageBitmapData = picture.convertToFormat(QImage::Format_ARGB32_Premultiplied);
        dispatch(Event(Events::IMAGE_LOADED));
    });
}

void IconContainer::destroy()
{
    m_decoding = nullptr;
    imageBitmapData = {};
}

}
