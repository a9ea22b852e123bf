#pragma once

#include <QHash>
#include <QRectF>
#include <QString>

namespace mj {

/// The named pictures within one large one.
class TextureAtlas
{
public:
    TextureAtlas() = default;
    /// Takes the file of the picture and its description, an XML list of SubTexture elements.
    TextureAtlas(const QString& texture, const QByteArray& description);

    const QString& texture() const { return m_texture; }
    QSize size() const { return m_size; }
    bool isEmpty() const { return m_regions.isEmpty(); }
    /// In pixels. Throws for a name that it lacks.
    QRectF region(const QString& name) const;
    /// The same as a part of the picture, 0 to 1.
    QRectF part(const QString& name) const;

private:
    QString m_texture;
    QSize m_size;
    QHash<QString, QRectF> m_regions;
};

}
