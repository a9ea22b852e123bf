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
};

}
