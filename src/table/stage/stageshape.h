#pragma once

#include "table/tiles/geometry.h"

#include <QQuick3DGeometry>

namespace mj {

/// Triangles of the table's plain data as the drawing takes them.
class StageShape : public QQuick3DGeometry
{
    Q_OBJECT
public:
    StageShape() = default;
    explicit StageShape(const Geometry& geometry) { setGeometry(geometry); }
    void setGeometry(const Geometry& geometry);

protected:
    void markAllDirty() override;
};

}
