#pragma once

#include <QImage>
#include <QQuickPaintedItem>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// The grey snow of a lost signal. It changes with every frame for as long as it exists.
class Noise : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
public:
    explicit Noise(QQuickItem* parent = nullptr);
    void paint(QPainter* painter) override;

private:
    QImage m_snow{50, 80, QImage::Format_Grayscale8};
};

}
