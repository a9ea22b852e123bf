/*
 * Passes the vertices and indexes of a Geometry to Qt Quick 3D as raw bytes, so the attributes
 * declared here have to agree with the layout of Vertex.
 */
#include "table/stage/stageshape.h"

#include <QVector3D>

namespace mj {

void StageShape::setGeometry(const Geometry& geometry)
{
    using Vertex = Geometry::Vertex;
    // Drops the attributes of an earlier call, which would otherwise stay beside the new ones.
    clear();
    setStride(sizeof(Vertex));
    setPrimitiveType(PrimitiveType::Triangles);
    addAttribute(Attribute::PositionSemantic, offsetof(Vertex, x), Attribute::F32Type);
    addAttribute(Attribute::NormalSemantic, offsetof(Vertex, normalX), Attribute::F32Type);
    addAttribute(Attribute::TexCoordSemantic, offsetof(Vertex, u), Attribute::F32Type);
    addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);

    // The byte arrays copy the data, so the geometry may be a temporary.
    setVertexData(QByteArray(reinterpret_cast<const char*>(geometry.vertices.constData()),
                             geometry.vertices.size() * qsizetype(sizeof(Vertex))));
    setIndexData(QByteArray(reinterpret_cast<const char*>(geometry.indexes.constData()),
                            geometry.indexes.size() * qsizetype(sizeof(quint32))));
    // Both corners start at the origin, so the box takes that in as well: vertices with x from 3
    // to 5 give a box from 0 to 5.
    QVector3D low, high;
    for (const Vertex& at : geometry.vertices) {
        low = {std::min(low.x(), at.x), std::min(low.y(), at.y), std::min(low.z(), at.z)};
        high = {std::max(high.x(), at.x), std::max(high.y(), at.y), std::max(high.z(), at.z)};
    }
    setBounds(low, high);
    update();
}

// Comes after the graphics were lost, and Qt uploads only what was set since.
void StageShape::markAllDirty()
{
    setVertexData(vertexData());
    setIndexData(indexData());
    QQuick3DGeometry::markAllDirty();
}

}
