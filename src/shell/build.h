#pragma once

#include "base/name.h"

/// Which build of the client this is.
namespace mj::Build {
inline constexpr Name VERSION{u"2.4.7"};
inline constexpr Name DATE{u"20171115"};
inline constexpr Name REVISION{u"5292"};
}
