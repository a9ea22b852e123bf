#pragma once

#include <QHash>
#include <QList>
#include <QString>

namespace mj {

/// The triangles of a body, ready to be copied into a vertex buffer.
struct Geometry {
    struct Vertex {
        float x, y, z;
        float normalX, normalY, normalZ;
        /// 0 to 1, v upwards.
        float u, v;
    };

    QList<Vertex> vertices;
    QList<quint32> indexes;

    /// The named objects of a model in the OBJ format.
    static QHash<QString, Geometry> readObj(const QByteArray& model);
};

}
