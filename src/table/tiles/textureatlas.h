#pragma once

#include <QHash>
#include <QImage>
#include <QRectF>

namespace mj {

/// The named pictures within one large one.
class TextureAtlas
{
public:
    TextureAtlas() = default;
    /// The description is an XML list of SubTexture elements. `described` is the size of the picture that
    /// it speaks of, if the texture is a smaller copy.
    explicit TextureAtlas(const QByteArray& description, const QImage& texture = {},
                          const QImage& normalMapTexture = {}, QSize described = {});

    QImage texture;
    QImage normalMapTexture;

    bool isEmpty() const { return m_regions.isEmpty(); }
    bool has(const QString& name) const { return m_regions.contains(name); }
    /// In pixels. Throws for a name that it lacks.
    QRectF region(const QString& name) const;
    /// The same as a part of the picture, 0 to 1 from its upper left corner.
    QRectF part(const QString& name) const;

private:
    QHash<QString, QRectF> m_regions;
    QSize m_size;
};

}
