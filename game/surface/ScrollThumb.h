#pragma once

#include <algorithm>

namespace brothwick::Lib {

// Where on the track of a scroll bar the thumb lies that stands for the visible rows of a list.
struct Thumb {
  int start, length;
};
constexpr Thumb GetThumb(int track, int first, int visible, int total) {
  const int rows = std::max({total, visible, 1});
  const int start = track * first / rows;
  return {start, std::min(track * visible / rows, track - start)};
}

}  // namespace brothwick::Lib
