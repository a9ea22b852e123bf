/*
 * Sums up a series of pings without keeping the single values.
 */
#pragma once

#include <algorithm>
#include <limits>

namespace mj {

/// The round trips of one period, in milliseconds.
struct PingStatistics {
    int min = std::numeric_limits<int>::max();
    int max = std::numeric_limits<int>::min();
    double average = 0;
    int count = 0;
    int failed = 0;

    void add(int roundTrip)
    {
        // Needs the old count: after 100 and 200, a 60 gives (150 * 2 + 60) / 3 = 120.
        average = (average * count + roundTrip) / (count + 1);
        ++count;
        min = std::min(min, roundTrip);
        max = std::max(max, roundTrip);
    }
    // Rounded down: one failure beside two answers gives 33.
    int failedPercentage() const { return count + failed ? failed * 100 / (count + failed) : 0; }
};

}
