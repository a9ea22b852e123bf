#pragma once

#include <QByteArray>

namespace mj {

// The bodies and faces of both kinds of tile as one OBJ text, in table units, each face toward +z.
QByteArray tileModel();

}
