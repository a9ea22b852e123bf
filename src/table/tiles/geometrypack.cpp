/*
 * Fills the shared tile shapes from one OBJ model in the data directory.
 */
#include "table/tiles/geometrypack.h"

#include "base/failure.h"
#include "settings/device/platform.h"

#include <QFile>

namespace mj {

void GeometryPack::init()
{
    QFile file(Platform::instance().dataDir() + "/models/tiles.obj");
    if (!file.open(QIODevice::ReadOnly)) throw Failure("cannot read " + file.fileName());
    const QHash<QString, Geometry> objects = Geometry::readObj(file.readAll());
    // The hash is const, so a name that the model lacks gives an empty Geometry and no error.
    tileClassicFace = objects["HK-Face_HK-Face-Mesh"];
    tileClassicBody = objects["HK-Body_HK-Body-Mesh"];
    tileJMFace = objects["JM-Face_JM-Face-Mesh"];
    tileJMBody = objects["JM-Body_JM-Body-Mesh"];
}

}
