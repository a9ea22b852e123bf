#include "table/furniture/furniturepiece.h"

namespace mj {

void FurniturePiece::follow(const MeshData& mesh)
{
    if (mesh == m_mesh) return;
    if (mesh.geometry != m_mesh.geometry) m_shape.setGeometry(*mesh.geometry);
    m_mesh = mesh;
    m_pose = StagePose::of(mesh.position, mesh.degrees);
    Q_EMIT followed();
}

}
