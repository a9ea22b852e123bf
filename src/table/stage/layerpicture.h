#pragma once

#include "table/stage/effectlayer.h"

#include <QPointer>
#include <QQuickPaintedItem>

namespace mj {

/// The texture of an effect's layer, its first row at v = 0. A painted item fills one and the same texture
/// again. Texture data would make a new one for each picture, and Qt Quick 3D keeps what it has set up for
/// every texture that it has ever drawn: half a megabyte a deal.
class LayerPicture : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::EffectLayer* source READ source WRITE setSource NOTIFY sourceChanged)
public:
    explicit LayerPicture(QQuickItem* parent = nullptr);
    ~LayerPicture() override;

    EffectLayer* source() const { return m_source; }
    void setSource(EffectLayer* source);
    void paint(QPainter* painter) override;
    /// The inherited one answers nothing in Qt 6.4 when frames are drawn by a thread of their own.
    QSGTextureProvider* textureProvider() const override;

Q_SIGNALS:
    void sourceChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData* data) override;

private:
    class Provider;

    void follow();

    QPointer<EffectLayer> m_source;
    /// Lives on the thread that draws.
    mutable QPointer<Provider> m_provider;
};

}
