#pragma once

#include "table/stage/stageshape.h"
#include "table/stage/tileinstances.h"
#include "table/tiles/tilerow.h"

#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// All tiles of the table in a few draws: the bodies, the faces on them, and their soft shadows.
class TileDrawing : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQuick3DGeometry* bodyShape READ bodyShape CONSTANT)
    Q_PROPERTY(QQuick3DGeometry* faceShape READ faceShape CONSTANT)
    Q_PROPERTY(QQuick3DGeometry* shadowShape READ shadowShape CONSTANT)
    Q_PROPERTY(mj::TileInstances* bodies READ bodies CONSTANT)
    Q_PROPERTY(mj::TileInstances* faces READ faces CONSTANT)
    Q_PROPERTY(mj::TileInstances* glassBodies READ glassBodies CONSTANT)
    Q_PROPERTY(mj::TileInstances* glassFaces READ glassFaces CONSTANT)
    Q_PROPERTY(mj::TileInstances* shadows READ shadows CONSTANT)
public:
    TileDrawing();

    /// Follows the tiles to where they are now. Faces that the eye cannot see are left out.
    void follow(const TileRow& tiles, const QVector3D& eye, double lightOnDiscards = 1);
    /// One tile of no size, so that a frame needs all that tiles are drawn with.
    void rehearse();

    QQuick3DGeometry* bodyShape() { return &m_bodyShape; }
    QQuick3DGeometry* faceShape() { return &m_faceShape; }
    QQuick3DGeometry* shadowShape() { return &m_shadowShape; }
    TileInstances* bodies() { return &m_bodies; }
    TileInstances* faces() { return &m_faces; }
    /// Translucent tiles.
    TileInstances* glassBodies() { return &m_glassBodies; }
    TileInstances* glassFaces() { return &m_glassFaces; }
    TileInstances* shadows() { return &m_shadows; }

private:
    void takeShape(int geometryType);

    /// TileGeometryType; all tiles of a game have the same.
    int m_shape = 0;
    StageShape m_bodyShape;
    StageShape m_faceShape;
    StageShape m_shadowShape;
    TileInstances m_bodies;
    TileInstances m_faces;
    TileInstances m_glassBodies;
    TileInstances m_glassFaces;
    TileInstances m_shadows;
};

}
