#pragma once

#include <QImage>
#include <QQuickItem>

namespace mj {

/// A picture that fills the item; what does not fit is cut off on both sides.
class BackgroundPicture : public QQuickItem
{
    Q_OBJECT
    Q_PROPERTY(QImage picture READ picture WRITE setPicture NOTIFY pictureChanged)
public:
    explicit BackgroundPicture(QQuickItem* parent = nullptr);

    const QImage& picture() const { return m_picture; }
    void setPicture(const QImage& picture);

Q_SIGNALS:
    void pictureChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    QImage m_picture;
    bool m_isNew = false;
};

}
