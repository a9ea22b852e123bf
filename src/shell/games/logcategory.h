#pragma once

#include <QString>

namespace mj {

/// Under which this folder's commands log. Not to be included by headers.
const QString category = "net.kelstrom.game.mobile.controller.game";

}
