#pragma once

namespace brothwick::data {

// Whether two things are the pair that a row of a table describes, in either order. The question
// takes the place in the pair, 0 or 1, and one of the things.
template <class T, class Matches>
bool IsPair(const T& a, const T& b, Matches matches) {
  return (matches(0, a) && matches(1, b)) || (matches(0, b) && matches(1, a));
}

}  // namespace brothwick::data
