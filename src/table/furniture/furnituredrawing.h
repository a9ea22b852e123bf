/*
 * Holds the pieces and the two pictures that the skin draws. The lists are constant to QML and
 * filled once by the constructor; afterwards the pieces themselves change, through follow.
 */
#pragma once

#include "table/furniture/furniturepiece.h"
#include "table/stage/stagepicture.h"

#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// All that Furniture.qml draws.
class FurnitureDrawing : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QList<QObject*> solids READ solids CONSTANT)
    Q_PROPERTY(QList<QObject*> plates READ plates CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* middle READ middle CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* dice READ dice CONSTANT)
public:
    /// Needs the table's pictures (TexturePack).
    explicit FurnitureDrawing(const QList<MeshData>& meshes);

    // Takes no more meshes than the constructor got, in the same order: each goes to the piece at
    // its index.
    void follow(const QList<MeshData>& meshes);

    /// FurniturePieces.
    const QList<QObject*>& solids() const { return m_solids; }
    /// Those that show a view.
    const QList<QObject*>& plates() const { return m_plates; }
    QQuick3DTextureData* middle() { return &m_middle; }
    QQuick3DTextureData* dice() { return &m_dice; }

private:
    // In the order of the meshes; the two lists below divide the same pieces.
    QList<FurniturePiece*> m_pieces;
    QList<QObject*> m_solids;
    QList<QObject*> m_plates;
    StagePicture m_middle;
    StagePicture m_dice;
};

}
