/*
 * Collects the benchmarks as they are constructed and measures each one's lines in turn. A count
 * travels through the same path as a time, as a number of seconds, until the unit decides how to
 * print it.
 */
#include "tools/benchmarks/Benchmark.h"

#include <algorithm>
#include <cstdio>

namespace brothwick {
namespace {

std::vector<const Benchmark*>& Registry() {
  // Made at the first call, so it exists in time for constants of other files, whatever order they
  // are constructed in.
  static std::vector<const Benchmark*> all;
  return all;
}

}  // namespace

Benchmark::Benchmark(Unit unit, std::vector<Line> lines) : unit_(unit), lines_(std::move(lines)) {
  // The address is kept, so a benchmark must stay where it was constructed.
  Registry().push_back(this);
}

const std::vector<const Benchmark*>& Benchmark::GetAll() { return Registry(); }

bool Benchmark::Has(const std::string& name) const {
  return std::ranges::any_of(lines_, [&](const Line& line) { return line.name == name; });
}

std::string Benchmark::GetNames() const {
  std::string names;
  for (const Line& line : lines_) names += (names.empty() ? "" : ", ") + line.name;
  return names;
}

void Benchmark::Run() const {
  constexpr int kFewestRounds = 3;
  constexpr Seconds kEnough(0.5);
  std::vector<Seconds> quickest(lines_.size(), Seconds::max());
  const auto start = std::chrono::steady_clock::now();
  // Goes on until both are reached: three rounds and half a second.
  for (int round = 0; round < kFewestRounds || std::chrono::steady_clock::now() - start < kEnough;
       ++round) {
    for (size_t i = 0; i < lines_.size(); ++i) {
      quickest[i] = std::min(quickest[i], lines_[i].measure());
    }
  }

  for (size_t i = 0; i < lines_.size(); ++i) {
    const double seconds = quickest[i].count();
    const auto [value, unit] = [&]() -> std::pair<double, const char*> {
      switch (unit_) {
        case Unit::Nanoseconds: return {seconds * 1e9, "ns"};
        case Unit::Microseconds: return {seconds * 1e6, "us"};
        case Unit::Milliseconds: return {seconds * 1e3, "ms"};
        // A rate is the inverse: 0.02 seconds are 50 frames/s.
        case Unit::FramesPerSecond: return {1 / seconds, "frames/s"};
        case Unit::Kilobytes: return {seconds, "KB"};
        case Unit::Pieces: break;
      }
      return {seconds, "pieces"};
    }();
    std::printf("%s %.3g %s\n", lines_[i].name.c_str(), value, unit);
  }
  std::fflush(stdout);
}

}  // namespace brothwick
