#pragma once

#include <QtGlobal>

#include <algorithm>
#include <climits>

namespace mj {

/// Adds numbers of the server, which may be anything: the sum stops at the ends of an int.
inline int clampedSum(qint64 a, qint64 b)
{
    return int(std::clamp<qint64>(a + b, INT_MIN, INT_MAX));
}

}
