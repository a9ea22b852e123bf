#include "table/furniture/furniturepiece.h"

namespace mj {

void FurniturePiece::follow(const MeshData& mesh)
{
    if (mesh == m_mesh) return;
    if (mesh.geometry != m_mesh.geometry) m_shape.setGeometry(*mesh.geometry);
    if (mesh.view != m_mesh.view) {
        // The game screen may end before the next frame; its skin here must not outlive it.
        disconnect(m_viewEnds);
        if (mesh.view) m_viewEnds = connect(mesh.view, &QObject::destroyed, this, &FurniturePiece::followed);
    }
    m_mesh = mesh;
    m_pose = StagePose::of(mesh.position, mesh.degrees);
    Q_EMIT followed();
}

}
