#pragma once

#include "table/space/stageinfo.h"

#include <optional>

namespace mj {

/// What the client runs on, as the server wants to hear it when a table is left. Without a stage the graphics
/// are unknown.
QString systemDetails(const std::optional<StageInfo>& stage);

}
