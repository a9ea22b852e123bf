#include "table/stage/stagepicture.h"

namespace mj {

void StagePicture::setImage(const QImage& image)
{
    const QImage pixels = image.convertToFormat(QImage::Format_RGBA8888_Premultiplied);
    setFormat(RGBA8);
    setSize(pixels.size());
    setHasTransparency(pixels.hasAlphaChannel());
    setTextureData(
        QByteArray(reinterpret_cast<const char*>(pixels.constBits()), qsizetype(pixels.sizeInBytes())));
}

}
