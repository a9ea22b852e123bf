/*
 * Hands an image to Qt Quick 3D as premultiplied RGBA bytes, either copied or shared with
 * m_shared.
 */
#include "table/stage/stagepicture.h"

namespace mj {

static const char* bytesOf(const QImage& image)
{
    return reinterpret_cast<const char*>(image.constBits());
}

void StagePicture::setImage(const QImage& image)
{
    // Four bytes a pixel leave no padding between rows, so the whole block can be taken at once.
    const QImage pixels = image.convertToFormat(QImage::Format_RGBA8888_Premultiplied);
    setPixels(pixels, QByteArray(bytesOf(pixels), pixels.sizeInBytes()));
}

void StagePicture::shareImage(const QImage& image)
{
    m_shared = image.convertToFormat(QImage::Format_RGBA8888_Premultiplied);
    // The byte array only points at the pixels: m_shared has to outlive it, unchanged.
    setPixels(m_shared, QByteArray::fromRawData(bytesOf(m_shared), m_shared.sizeInBytes()));
}

void StagePicture::markAllDirty()
{
    setTextureData(textureData());
    QQuick3DTextureData::markAllDirty();
}

void StagePicture::setPixels(const QImage& pixels, const QByteArray& bytes)
{
    setFormat(RGBA8);
    setSize(pixels.size());
    setHasTransparency(pixels.hasAlphaChannel());
    setTextureData(bytes);
}

}
