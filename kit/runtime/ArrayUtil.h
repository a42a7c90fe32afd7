#pragma once

#include <algorithm>
#include <optional>
#include <span>
#include <utility>
#include <vector>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

// Sorting and searching with a comparison that answers below 0, 0 or above 0, and arrays of another
// length.
namespace brothwick::ArrayUtil {

// The comparison for whoever gives none: texts as a dictionary in the player's language has them,
// and what is absent first.
struct NaturalOrder {
  int operator()(StringView a, StringView b) const;
  template <class T>
  int operator()(const T& a, const T& b) const {
    if constexpr (std::convertible_to<T, StringView>) {
      return (*this)(StringView(a), StringView(b));
    } else {
      return (a > b) - (a < b);
    }
  }
  template <class T>
  int operator()(const std::optional<T>& a, const std::optional<T>& b) const {
    return a && b ? (*this)(*a, *b) : a.has_value() - b.has_value();
  }
};

// The place of the first item that compares as equal to the key, or -1. A comparison may also just
// say whether the two match.
template <class T, class Key, class Compare = NaturalOrder>
int Search(std::span<T> list, const Key& key, Compare compare = {}) {
  const auto found = std::ranges::find_if(list, [&](const T& item) {
    if constexpr (std::is_same_v<decltype(compare(item, key)), bool>) return compare(item, key);
    return compare(item, key) == 0;
  });
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

// What compares as equal keeps its order.
template <class T, class Compare = NaturalOrder>
void Sort(std::span<T> list, Compare compare = {}) {
  std::ranges::stable_sort(list, [&](const T& a, const T& b) { return compare(a, b) < 0; });
}

// Takes the same steps everywhere, so what compares as equal always ends in the same order.
template <class T, class Compare = NaturalOrder>
void QuickSort(std::span<T> list, Compare compare = {}) {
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

// Copies within one array as if by way of another. Copies nothing when a range is wrong.
template <class From, class To>
void Arraycopy(const Array<From>& from, int fromIndex, Array<To>& to, int toIndex, int length) {
  const std::span<const From> source = from.Span(fromIndex, length);
  const std::span<To> target = to.Span(toIndex, length);
  if (static_cast<const void*>(source.data()) < target.data()) {
    std::ranges::copy_backward(source, target.end());
  } else {
    std::ranges::copy(source, target.begin());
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
