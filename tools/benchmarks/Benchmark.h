#pragma once

#include <chrono>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

namespace brothwick {

using Seconds = std::chrono::duration<double>;

// Figures of the project that tools/bench prints: how long something takes and, beside it, what it
// is measured against. Each lives in a file of its own here, as a constant; that is all it takes to
// be found.
class Benchmark {
 public:
  struct Line {
    std::string name;
    std::function<Seconds()> measure;  // one go; the quickest of several counts
  };
  struct NotHere : std::runtime_error {  // thrown when this machine can't do it: it is left out
    using runtime_error::runtime_error;
  };
  enum class Unit {
    Nanoseconds,
    Microseconds,
    Milliseconds,
    FramesPerSecond,
    Pieces,  // counted, not timed: a piece is a second
    Kilobytes,
  };

  Benchmark(Unit unit, std::vector<Line> lines);

  bool Has(const std::string& name) const;
  std::string GetNames() const;
  void Run() const;  // the lines take turns, so that a busy machine is fair to all

  static const std::vector<const Benchmark*>& GetAll();

 private:
  Unit unit_;
  std::vector<Line> lines_;
};

template <class Work>
Seconds Time(Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::steady_clock::now() - start;
}

// Keeps the compiler from leaving out work whose result nobody reads.
template <class T>
void Use(const T& result) {
  asm volatile("" : : "r,m"(result) : "memory");
}

}  // namespace brothwick
