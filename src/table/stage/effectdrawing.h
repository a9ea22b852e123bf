/*
 * Keeps a fixed pool of layers and one copier for each board of the results. follow() first lets
 * the copiers start, then deals runs of sprites with the same picture out to the layers.
 */
#pragma once

#include "table/effects/gameresults.h"
#include "table/stage/boardcopier.h"
#include "table/stage/effectlayer.h"
#include "table/stage/stageshape.h"

namespace mj {

/// All that Effects.qml draws, and the pictures that the boards of the results ask for.
class EffectDrawing : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QQuick3DGeometry* square READ square CONSTANT)
    Q_PROPERTY(QList<QObject*> layers READ layers CONSTANT)
    Q_PROPERTY(QList<QObject*> copiers READ copiers CONSTANT)
public:
    explicit EffectDrawing(GameResults& results);

    void follow(const QList<Sprite>& sprites);

    QQuick3DGeometry* square() { return &m_square; }
    /// EffectLayers.
    QList<QObject*> layers() const { return {m_layers.begin(), m_layers.end()}; }
    /// BoardCopiers.
    QList<QObject*> copiers() const { return {m_copiers.begin(), m_copiers.end()}; }

private:
    StageShape m_square;
    // follow() reorders the list: layers in use first, by drawing order, then the idle ones, with
    // the longest idle at the end, where a new picture takes its layer from.
    QList<EffectLayer*> m_layers;
    QList<BoardCopier*> m_copiers;
};

}
