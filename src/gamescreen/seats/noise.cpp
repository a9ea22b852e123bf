/*
 * Fills a small image with random bytes for every frame and stretches it over the whole item,
 * which makes the grain coarse.
 */
#include "gamescreen/seats/noise.h"

#include "base/scheduler.h"

#include <QPainter>
#include <QRandomGenerator>

namespace mj {

Noise::Noise(QQuickItem* parent)
    : QQuickPaintedItem(parent)
{
    m_snow.fill(0);
    Scheduler::everyFrame(this, [this] {
        // Rows of 50 bytes are padded to 52, so the 4160 bytes make 1040 whole words.
        QRandomGenerator::global()->fillRange(reinterpret_cast<quint32*>(m_snow.bits()),
                                              m_snow.sizeInBytes() / qsizetype(sizeof(quint32)));
        update();
    });
}

void Noise::paint(QPainter* painter)
{
    painter->drawImage(boundingRect(), m_snow);
}

}
