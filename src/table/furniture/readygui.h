#pragma once

#include "table/furniture/liftable.h"
#include "table/furniture/meshdata.h"

namespace mj {

/// The stick before a seat that has declared ready. It lies on the north edge of the centre block; the seat's
/// turn brings it to the others.
class ReadyGUI : public Liftable
{
public:
    explicit ReadyGUI(const QString& side);

    MeshData mesh() const;
    /// Keeps the place of a bar that is not on the table.
    static MeshData absent();
};

}
