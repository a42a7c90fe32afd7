#pragma once

#include <algorithm>
#include <span>
#include <utility>
#include <vector>

#include "runtime/compat/Vector.h"

// Sorting with a comparison that answers below 0, 0 or above 0, and arrays of another length.
namespace brothwick::ArrayUtil {

// What compares as equal keeps its order.
template <class T, class Compare>
void Sort(std::span<T> list, Compare compare) {
  std::ranges::stable_sort(list, [&](const T& a, const T& b) { return compare(a, b) < 0; });
}

// Takes the same steps everywhere, so what compares as equal always ends in the same order.
template <class T, class Compare>
void QuickSort(std::span<T> list, Compare compare) {
  std::vector<std::span<T>> pending{list};
  while (!pending.empty()) {
    const std::span<T> range = pending.back();
    pending.pop_back();
    const auto other =
        std::ranges::find_if(range, [&](const T& item) { return compare(range[0], item) != 0; });
    if (other == range.end()) continue;

    // The larger of two different items, so that neither part stays empty.
    const T pivot = compare(range[0], *other) < 0 ? *other : range[0];
    int low = 0, high = static_cast<int>(range.size()) - 1;
    while (true) {
      while (low <= high && compare(range[low], pivot) < 0) ++low;
      while (low <= high && compare(range[high], pivot) >= 0) --high;
      if (low > high) break;
      std::swap(range[low++], range[high--]);
    }
    pending.push_back(range.subspan(low));
    pending.push_back(range.first(low));
  }
}

// The first items of the array, followed by empty ones if the new one is longer.
template <class T>
Array<T> Expand(const Array<T>& array, int length) {
  Array<T> expanded(length);
  std::copy_n(array.begin(), std::min(length, array.Length()), expanded.begin());
  return expanded;
}

}  // namespace brothwick::ArrayUtil
