#pragma once

#include <QString>

namespace mj {

/// Under which the user proxy's files log. Not to be included by headers.
const QString Category = "UserProxy";

}
