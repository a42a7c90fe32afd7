#pragma once

#include <cmath>
#include <cstddef>
#include <vector>

namespace brothwick::compose {

constexpr int kSampleRate = 44'100;

using Samples = std::vector<float>;

// One channel, or left and right.
struct Sound {
  std::vector<Samples> channels;
  bool loop = false;  // its end is followed by its beginning

  size_t Length() const { return channels[0].size(); }
};

inline size_t ToSamples(double seconds) {
  return static_cast<size_t>(std::lround(seconds * kSampleRate));
}
inline double ToDecibels(double power) { return 10 * std::log10(power + 1e-12); }
inline float ToFactor(double decibels) { return static_cast<float>(std::pow(10, decibels / 20)); }

}  // namespace brothwick::compose
