#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

namespace mj {

/// Moves elements of a list to `gone`, so that they are destroyed only when the list is consistent again:
/// their destructors may use it.
template <class T, class Test>
void moveOut(std::vector<T>& list, std::vector<T>& gone, Test test)
{
    const auto first =
        std::stable_partition(list.begin(), list.end(), [&](const T& element) { return !test(element); });
    std::move(first, list.end(), std::back_inserter(gone));
    list.erase(first, list.end());
}

}
