/*
 * Holds the last mesh it was given and offers it to QML as properties. follow compares, stores and
 * emits followed, on which the bindings read the pose, brightness and view again; an equal mesh
 * emits nothing.
 */
#pragma once

#include "controls/frame/view.h"
#include "table/furniture/meshdata.h"
#include "table/stage/stagepose.h"
#include "table/stage/stageshape.h"

#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// A thing on the table that is no tile, for its model in the skin.
class FurniturePiece : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuick3DGeometry* shape READ shape CONSTANT)
    Q_PROPERTY(QVector3D position READ position NOTIFY followed)
    Q_PROPERTY(QQuaternion rotation READ rotation NOTIFY followed)
    Q_PROPERTY(bool isVisible READ isVisible NOTIFY followed)
    Q_PROPERTY(bool isDie READ isDie CONSTANT)
    Q_PROPERTY(double brightness READ brightness NOTIFY followed)
    Q_PROPERTY(mj::View* view READ view NOTIFY followed)
public:
    using QObject::QObject;

    void follow(const MeshData& mesh);

    QQuick3DGeometry* shape() { return &m_shape; }
    const QVector3D& position() const { return m_pose.position; }
    const QQuaternion& rotation() const { return m_pose.rotation; }
    bool isVisible() const { return m_mesh.visible; }
    // Constant to QML, so a piece must keep the kind of picture it got first.
    bool isDie() const { return m_mesh.picture == MeshData::Picture::Dice; }
    double brightness() const { return m_mesh.brightness; }
    View* view() const { return qobject_cast<View*>(m_mesh.view); }

Q_SIGNALS:
    void followed();

private:
    MeshData m_mesh;
    // To the destroyed signal of the present view; it is cut when the view changes, so that the
    // old one no longer triggers followed.
    QMetaObject::Connection m_viewEnds;
    StagePose m_pose;
    StageShape m_shape;
};

}
