/*
 * Paints the picture of an effect's layer into a texture and offers that texture to whoever
 * samples the item. A new picture in the layer runs through follow(), which sizes the item and
 * asks for a repaint. paint() then fills the texture, and updatePaintNode() passes it on through
 * the provider.
 */
#include "table/stage/layerpicture.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGGeometryNode>
#include <QSGOpaqueTextureMaterial>
#include <QSGTextureProvider>

namespace mj {

class LayerPicture::Provider : public QSGTextureProvider
{
public:
    QSGTexture* texture() const override { return painted; }
    QPointer<QSGTexture> painted;
};

LayerPicture::LayerPicture(QQuickItem* parent)
    : QQuickPaintedItem(parent)
{
    setMipmap(true);
    // An item without a size gets no paint node and so no texture; follow() keeps to the same
    // minimum for an empty picture.
    setSize({1, 1});
}

LayerPicture::~LayerPicture()
{
    // The provider belongs to another thread, so its deletion is left to that thread's event loop.
    if (m_provider) m_provider->deleteLater();
}

QSGTextureProvider* LayerPicture::textureProvider() const
{
    if (!m_provider) m_provider = new Provider;
    return m_provider;
}

QSGNode* LayerPicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData* data)
{
    QSGNode* node = QQuickPaintedItem::updatePaintNode(old, data);
    // Without a graphics driver nothing is drawn in 3D, and a node's material is no real pointer.
    if (!QSGRendererInterface::isApiRhiBased(window()->rendererInterface()->graphicsApi())) return node;
    const auto* shape = dynamic_cast<QSGGeometryNode*>(node);
    const auto* material = shape ? dynamic_cast<QSGOpaqueTextureMaterial*>(shape->material()) : nullptr;
    if (!material || !material->texture()) return node;
    // The node that would ask for the smaller copies is never drawn.
    material->texture()->setMipmapFiltering(QSGTexture::Linear);
    // Makes the provider if nobody has asked for it yet.
    textureProvider();
    m_provider->painted = material->texture();
    Q_EMIT m_provider->textureChanged();
    return node;
}

void LayerPicture::setSource(EffectLayer* source)
{
    if (m_source == source) return;
    if (m_source) m_source->disconnect(this);
    m_source = source;
    if (source) connect(source, &EffectLayer::pictureChanged, this, &LayerPicture::follow);
    follow();
    Q_EMIT sourceChanged();
}

void LayerPicture::follow()
{
    if (m_source) setSize(m_source->picture().size().expandedTo({1, 1}));
    update();
}

void LayerPicture::paint(QPainter* painter)
{
    // Pixels go in with their alpha as they are, instead of being blended with what is beneath.
    painter->setCompositionMode(QPainter::CompositionMode_Source);
    if (m_source) painter->drawImage(boundingRect(), m_source->picture());
}

}
