#pragma once

#include <QString>

namespace mj {

/// Whether players are offered a screen that is still being built.
bool isYetToCome(const QString& name);

}
