/*
 * Paints a picture over the whole item, cropped rather than distorted, and uploads a texture only
 * when the picture or the node is new.
 */
#include "table/stage/backgroundpicture.h"

#include <QQuickWindow>
#include <QSGSimpleTextureNode>

namespace mj {

BackgroundPicture::BackgroundPicture(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

void BackgroundPicture::setPicture(const QImage& picture)
{
    if (m_picture == picture) return;
    m_picture = picture;
    m_isNew = true;
    update();
    Q_EMIT pictureChanged();
}

QSGNode* BackgroundPicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<QSGSimpleTextureNode*>(old);
    if (m_picture.isNull() || size().isEmpty()) {
        delete node;
        return nullptr;
    }
    if (!node) {
        node = new QSGSimpleTextureNode;
        // The node frees its texture, also when another replaces it.
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
        m_isNew = true;
    }
    if (std::exchange(m_isNew, false)) node->setTexture(window()->createTextureFromImage(m_picture));
    node->setRect(boundingRect());
    // The largest centred part with the item's proportions: a 1600x900 item shows 1000x562.5 of a
    // 1000x1000 picture, from y 218.75.
    QRectF shown({}, size().scaled(m_picture.size(), Qt::KeepAspectRatio));
    shown.moveCenter(QRectF(m_picture.rect()).center());
    node->setSourceRect(shown);
    return node;
}

}
