#pragma once

#include <QImage>
#include <QQuick3DTextureData>

namespace mj {

/// A picture for a material, its first row at v = 0. Colours are multiplied by their alpha, so that nothing
/// dark creeps into the edges when it is drawn small.
class StagePicture : public QQuick3DTextureData
{
    Q_OBJECT
public:
    void setImage(const QImage& image);
    /// Without a copy of its pixels. Only for a picture that is set once: the renderer may still read it
    /// later.
    void shareImage(const QImage& image);

protected:
    void markAllDirty() override;

private:
    void setPixels(const QImage& pixels, const QByteArray& bytes);

    QImage m_shared;
};

}
