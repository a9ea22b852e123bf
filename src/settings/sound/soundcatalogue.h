#pragma once

#include <QString>

namespace mj {

/// The file of a sound, given its full dotted name ("assets.sounds.game.Tile"); null when there is none.
QString soundFile(const QString& name);

}
